#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "records/i_save_n_load.h"
#include "records/save_n_load_data.h"

class MenuPanels;

/// The tasks of one training set, one cell a task. A cell's id is its place in the saved lists.
struct TrainingStatus {
    /// Plays counted, and plays needed.
    SaveNLoadData::Cells<int> progress;
    SaveNLoadData::Cells<int> maxProgress;
    SaveNLoadData::Cells<bool> completed;
};

/// The user's progress in the training tasks, each of which is done by playing a game after choosing it. The first one
/// lives through all scenes until the user logs out.
class Training : public Component, public ISaveNLoad {
public:
    static inline Ref<Training> instance;

    // Set in the scene; the three of the list are optional
    Ref<MenuPanels> menuPanel;
    Ref<Object> trainingMain;
    std::vector<Ref<Object>> trainingPanelObj;
    std::vector<Ref<Object>> trainingScrollObj;
    /// Which components the list shows, by `TarvelComponent`.
    std::array<bool, 5> filter{true, true, true, true, true};
    /// A resource whose first line is a list of whole numbers, and what `SeparateData` has read from it.
    std::string trainingSysData;
    std::vector<int> trainingVariableSize;

    std::vector<TrainingStatus> trainingStatus{1};
    /// A task has been chosen and its game not yet left; meanwhile the main menu is not put back as it was left.
    bool b_training = false;
    /// The chosen set and task.
    int trainingStatusID = 0;
    int trainingTrackingID = 0;

    static bool IsRunning() { return instance && instance->b_training; }

    /// Gives set 0 five tasks that need one play each.
    void Init();
    void Save() override;
    void Load() override;
    /// What is no number counts as 0.
    void SeparateData();

    void SetStatusID(int tmp);
    void SetTrackingID(int tmp) { trainingTrackingID = tmp; }
    /// Counts a level that has ended for the chosen task, if there is one.
    void CompleteTrainingTask();

    void WhenCreated() override;

private:
    /// Opens this scene's list as the kept store has left it.
    void SetToLastTrainingPanel();

    /// Where the chosen set's list was scrolled to.
    Vec2 lastPos;
};
