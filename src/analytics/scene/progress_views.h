#pragma once

#include <array>
#include <vector>

#include "engine/core/object.h"
#include "shell/kit/palette.h"

// The parts of the progress tab, which `AddProgressTab` joins.

class AnalyticsGraph;
class AnalyticsGraphPanel;
class Button;
class ChartAnalyticsPanel;
class GaugeAnalyticsPanel;
class GaugeGraph;

/// By component: what the names of a skill's controls end in.
inline constexpr std::array SKILL_NAMES = {"Attention", "Spatial", "Decision", "Memory", "Multitask"};

/// The line above either view, between the screen's margins.
inline constexpr Placement PROGRESS_TITLE_LINE{.size = {-2 * Measure::MARGIN, 128}, .anchors = Anchors::TopEdge};

struct ProgressOverview {
    Ref<GaugeAnalyticsPanel> panel;
    /// By component. Each stands on a card that is a button.
    std::vector<Ref<GaugeGraph>> gauges;
    /// The row of buttons at the right of the title line.
    Ref<Object> actions;
};

/// Its help goes onto the overlay.
ProgressOverview AddProgressOverview(Ref<Object> tab, Ref<Object> overlay);

struct SkillView {
    Ref<AnalyticsGraphPanel> panel;
    Ref<ChartAnalyticsPanel> list;
};

/// Hidden.
SkillView AddSkillView(Ref<Object> tab);
Ref<AnalyticsGraph> AddChartPanel(Ref<Object> view, const Placement& placement);
Ref<ChartAnalyticsPanel> AddGameLevelList(Ref<Object> view, const Placement& placement);
