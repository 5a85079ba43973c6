#pragma once

#include "engine/core/component.h"

class ChartAnalyticsPanel;
class Label;
class Picture;

/// One game in a skill's list. Its level and its sessions count up in a second of unscaled time.
class ChartListElement : public Component {
public:
    // Set in the scene
    Ref<ChartAnalyticsPanel> list;
    Ref<Picture> gameIcon;
    Ref<Label> gameName;
    /// Stretches along its track as far as the level.
    Ref<Picture> gameBarLevel;
    /// The game's mark in the chart.
    Ref<Picture> diamond;
    Ref<Label> gameLevel;
    Ref<Label> gameSessionCount;

    void AddToList(int category, int gameID, int level, int sessions);

private:
    /// The tint of the gauge's bar that stands for this level.
    void AssignBarColor(int category, int level);
    Routine Increment(float level, float sessions);
};
