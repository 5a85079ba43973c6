#pragma once

#include <vector>

#include "engine/core/component.h"

class HBarGraph;
class LocalizeText;

/// One kind of score in one game, as a bar for each level. It fills itself whenever it is shown.
class HBarGraphPanel : public Component {
public:
    enum class ScoreType { Game, Behaviour, Brain };

    /// By level − 1.
    std::vector<Ref<HBarGraph>> hbars;
    ScoreType scoreType = ScoreType::Game;
    int gameID = 0;
    /// Where its page names the game.
    Ref<LocalizeText> gameTitle;

    /// Draws the bars of the open levels, and once more when the progress has finished loading.
    void UpdateScores();

    void WhenShown() override { StartRoutine(UpdateWhenLaidOut()); }

private:
    Routine UpdateWhenLaidOut();
    Routine UpdateWhenLoaded();
};

/// Ten bars over their legend. They share the placement's height, which is at least 520.
Ref<HBarGraphPanel> AddBarPanel(Ref<Object> parent, std::string name, HBarGraphPanel::ScoreType scoreType,
                                const Placement& placement);
