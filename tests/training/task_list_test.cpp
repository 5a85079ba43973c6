/*
 * Drives the training task list through scripted taps and text checks, then reads the training
 * store directly to confirm what the screen showed. Each test opens a scene, acts on it and checks
 * the result, and levels are played through one shared helper. The task chosen before a level
 * decides which entry that level completes, so the choice has to come first.
 */
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "records/user_folder.h"
#include "server/profile.h"
#include "shell/kit/kit.h"
#include "tests/gameframework/play_fixture.h"
#include "training/training.h"

namespace {

class TaskListTest : public PlayFixture {
protected:
    void PlayALevel() {
        BeginPlay();
        AnswerAll(true);
    }
};

}  // namespace

TEST_F(TaskListTest, ASetIsListedWhileOneOfItsComponentsIsOn) {
    Play("gallery tasks \n wait 0.2 \n expect text From level 5 \n tap FilterAttention \n expect text First steps");
    Tap("FilterMemory");
    EXPECT_FALSE(ShowsText("First steps"));
    Play("expect text Finding the way \n tap FilterSpatialSkills \n expect hidden SetList");
    Play("tap FilterAttention \n expect text First steps");
}

TEST_F(TaskListTest, ALevelCompletesTheChosenTaskAndTheListOpensWhereItWasLeft) {
    SignIn();
    Play("gallery tasks \n tap FilterSpatialSkills \n tap TrainingSet(Clone) \n wait 0.2");
    Play("expect text 0% completed \n tap Task1 \n expect hidden ConfirmationPopup");
    PlayALevel();

    // One finished task moves the set from 0% to 20%, and the ring shows the same share as a fill
    // of 0.2.
    Play("gallery tasks \n wait 0.2 \n expect hidden Sets \n expect text 20% completed \n expect shown Task1/Tick");
    ExpectHidden("Task0/Tick");
    EXPECT_FLOAT_EQ(Shown("SetDetail/Ring")->Get<Picture>()->fillAmount, 0.2f);
    EXPECT_FALSE(Training::IsRunning());
    // Task1 is now complete, so tapping it asks for confirmation, unlike the first tap.
    Play("tap Task1 \n wait 0.3 \n expect shown ConfirmationPopup");
    EXPECT_TRUE(Training::IsRunning());
}

TEST_F(TaskListTest, TheStoreIsSavedInTheUsersFolderAndTheMenuReturnsToTheTrainingTab) {
    Scenes::Add("bare", BareGame::BuildScene);
    Play("guest \n wait 1");
    // These two numbers pick the entry checked below: set 0, task 3.
    Training::instance->SetStatusID(0);
    Training::instance->SetTrackingID(3);
    PlayALevel();
    const std::string email = Profile::instance->d_email->m_Data;
    EXPECT_TRUE(Files::Exists(Files::Join(UserFolder::Of(email), email + "_Training.dat")));
    Play("scene main \n until shown AssessmentCapsule 5");

    // A level without a chosen task counts for none.
    PlayALevel();
    Training::instance->object->Destroy();
    Play("wait 0.1 \n scene main");
    // The instance is fetched again because the earlier one was destroyed. Progress is 1 after two
    // levels, since the second had no chosen task.
    const TrainingStatus& set = Training::instance->trainingStatus[0];
    EXPECT_EQ(set.progress[3]->m_Data, 1);
    EXPECT_TRUE(set.completed[3]->m_Data);
    EXPECT_FALSE(set.completed[2]->m_Data);
}

TEST_F(TaskListTest, TheSizesAreTheNumbersOfTheFirstLine) {
    Play("gallery tasks");
    Resources::SetRoot(Path());
    const Ref<Training> store = Training::instance;
    // The 9 sits on the second line and is ignored, x reads as 0, and empty text gives no sizes.
    const std::pair<const char*, std::vector<int>> CASES[] = {{"5,12,3\r\n9\n", {5, 12, 3}}, {"4,x", {4, 0}}, {"", {}}};
    for (int file = 0; const auto& [text, sizes] : CASES) {
        store->trainingSysData = "own/" + std::to_string(file++);
        Files::Write(Path(store->trainingSysData), text);
        store->SeparateData();
        EXPECT_EQ(store->trainingVariableSize, sizes) << text;
    }
}
