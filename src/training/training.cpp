/*
 * Keeps the progress of the training tasks in one instance that outlives the scenes, and stores it
 * in a file for each user. The first instance makes its cells in Init and then lets Load fill
 * them. Choosing a task sets `b_training`, and while that is set CompleteTrainingTask counts for
 * the chosen task and saves. An instance made later hands over its scroll objects, returns to the
 * training tab if a task had been chosen, and destroys itself.
 */
#include "training/training.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "records/user_folder.h"
#include "server/profile.h"
#include "shell/colors/set_image_color_button_menu.h"
#include "shell/menu/load_saved_ui_state.h"
#include "shell/menu/menu_panels.h"

namespace {

constexpr int TASKS_OF_FIRST_SET = 5;

// Needs a profile, which Save and Load check for before they call it.
std::string TaskFile() {
    const std::string& email = Profile::instance->d_email->m_Data;
    return Files::Join(UserFolder::Of(email), email + "_Training.dat");
}

// Matches by id and copies values into the existing cells. A cell whose id lies past the end of a
// shorter stored list keeps the value it has.
template <class Cells>
void TakeValues(const Cells& cells, const Cells& stored) {
    for (const auto& cell : cells) {
        if (cell->id < std::ssize(stored)) cell->m_Data = stored[cell->id]->m_Data;
    }
}

}  // namespace

void Training::WhenCreated() {
    if (instance) {
        instance->trainingScrollObj = trainingScrollObj;
        // The flag is cleared as it is read, so one chosen task leads to one return. Until the
        // next choice, CompleteTrainingTask then does nothing.
        if (std::exchange(instance->b_training, false)) SetToLastTrainingPanel();
        return object->Destroy();
    }
    instance = this;
    object->KeepAcrossScenes();
    // Must come before Load, which fills existing cells but makes none.
    Init();
    Load();
}

void Training::Init() {
    TrainingStatus& set = trainingStatus.at(0) = {};
    for (int task = 0; task < TASKS_OF_FIRST_SET; ++task) {
        // The ids are places in the saved lists, where the whole numbers alternate between maximum
        // and progress: task 3 has 6 and 7 there, and 3 among the flags. Save has to add them in
        // this same order.
        set.maxProgress.push_back(CData<int>::Make(1, 2 * task));
        set.progress.push_back(CData<int>::Make(0, 2 * task + 1));
        set.completed.push_back(CData<bool>::Make(false, task));
    }
}

void Training::Save() {
    if (!Profile::instance) return;
    SaveNLoadData data;
    for (const TrainingStatus& set : trainingStatus) {
        for (size_t task = 0; task < set.progress.size(); ++task)
            data.AddIntList({set.maxProgress[task], set.progress[task]});
        data.AddBoolList(set.completed);
    }
    if (data.Save(TaskFile())) Log::Info("Training Side -> Save Successfully");
}

void Training::Load() {
    if (!Profile::instance) return;
    const std::optional<SaveNLoadData> data = SaveNLoadData::Load(TaskFile());
    if (!data) return Log::Info("No Save Data Found :: INITIAL_ATTEMPT (Training)");
    for (const TrainingStatus& set : trainingStatus) {
        TakeValues(set.maxProgress, data->intList);
        TakeValues(set.progress, data->intList);
        TakeValues(set.completed, data->boolList);
    }
    Log::Info("Training data -> Load Successfully");
}

void Training::SeparateData() {
    trainingVariableSize.clear();
    const std::vector<std::string> lines = Strings::Lines(Resources::ReadText(trainingSysData).value_or(""));
    if (lines.empty()) return;
    // Only the first line counts. A cell that is no number becomes 0 and so keeps its place:
    // "5,x,3" gives 5, 0, 3.
    for (const std::string& cell : Strings::Split(lines[0], ','))
        trainingVariableSize.push_back(Numbers::ParseInt(cell).value_or(0));
}

void Training::SetStatusID(int tmp) {
    b_training = true;
    trainingStatusID = tmp;
    // Remembers how far the list was scrolled, for SetToLastTrainingPanel to restore. An id
    // without a scroll object leaves the earlier position.
    if (tmp < std::ssize(trainingScrollObj)) lastPos = trainingScrollObj[tmp]->at;
}

void Training::CompleteTrainingTask() {
    if (!b_training) return;
    const TrainingStatus& set = trainingStatus.at(trainingStatusID);
    // Counts first and compares afterwards, so with the initial maximum of 1 a single level
    // completes the task.
    if (++set.progress.at(trainingTrackingID)->m_Data >= set.maxProgress.at(trainingTrackingID)->m_Data)
        set.completed.at(trainingTrackingID)->m_Data = true;
    Save();
}

// Runs on the new scene's instance, whose references point to that scene's menu and panels, while
// the chosen set and the scroll position come from the lasting `instance`.
void Training::SetToLastTrainingPanel() {
    if (menuPanel) {
        menuPanel->started = MenuPanels::TRAINING_TAB;
        menuPanel->Get<SetImageColorButton_Menu>()->SetButton(MenuPanels::TRAINING_TAB);
    }
    if (trainingMain && instance->trainingStatusID == 0) {
        trainingMain->Hide();
        trainingPanelObj.at(0)->Show();
        trainingScrollObj.at(0)->at = instance->lastPos;
    }
    if (LoadSavedUIState::instance) LoadSavedUIState::instance->Reset();
}
