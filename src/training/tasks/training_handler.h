#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "records/tarvel_component.h"

class Label;
class Picture;
class TrainingElement;

/// A group of training tasks, as the list shows it.
struct TrainingSet {
    std::string icon;
    std::string title;
    std::string description;
    /// What opens it, while `b_lock` shows it as locked.
    std::string requirement;
    bool b_lock = false;
    Ref<Object> trainingDetail;
    std::vector<TarvelComponent> components;

    /// Made by the list.
    Ref<Object> button;
};

/// The list of the training sets, with a toggle for each component: a set is listed while one that it trains is on.
class TrainingHandler : public Component {
public:
    struct Toggle {
        Ref<Picture> bg;
        Ref<Picture> icon;
        Ref<Label> text;
    };

    /// The index (id − 1) of the game that was tapped last.
    static inline int i_GAME_ID = 0;

    std::vector<TrainingSet> trainingset;
    Ref<Object> mainTrainingPanel;
    /// By `TarvelComponent`.
    std::vector<Toggle> toggles;
    /// The ground and the ink of a toggle that is on; one that is off has them the other way round.
    std::array<Color, 2> color;
    /// Has a `TrainingElement`, and below it "TrainingIcon", "Title", "Text", "TrainingLock" and "lockTxt".
    Ref<Object> trainingBtnTemplate;
    Ref<Object> scrollView;

    /// Opens the set's detail panel.
    void ButtonClick(Ref<TrainingElement> tmp);
    void FilterTask(int filterTaskIndex);

    void WhenStarted() override;

private:
    void ApplyFilters();
};
