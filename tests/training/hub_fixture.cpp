/*
 * Carries tests through the training hub by taps and driver steps: signing in, opening the hub,
 * starting a programme, ending an assessment or playing a game. Two shortcuts save real play:
 * assessments are handed over as finished results, and a bare game stands in for the real scenes.
 * The remaining helpers read rows, labels and signs, or ask the server directly. Most steps expect
 * the hub to be open already.
 */
#include "tests/training/hub_fixture.h"

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/text/strings.h"
#include "headband/eeg_handler.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "shell/menu/games/game_info.h"
#include "tests/gameframework/bare_game.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_game_button.h"

void EnterCapsule(Driver& driver, const std::string& capsule) {
    const auto wanted = driver.Shown(capsule)->Get<TrainingCapsule>();
    const auto list = wanted->infiniteScroll;
    // Taps the neighbour of the middle capsule on the side of the wanted one until that is
    // selected: from 1 to 4 it taps 2, 3 and 4. The number of buttons limits the tries.
    for (int tries = std::ssize(list->buttons); !wanted->isSelected && tries > 0; --tries) {
        driver.Tap(list->buttons[list->minButtonNum + (wanted->scrollIndex > list->minButtonNum ? 1 : -1)]->object);
        driver.Wait(0.4f);
    }
    // The capsule is in the middle now, and this tap opens it.
    driver.Tap(capsule);
    driver.Wait(0.7f);
}

// Carries the headers of the user who is signed in, so the answer is what the app itself would
// get.
ServerRequest QueryOf(const std::string& path) {
    ServerRequest query{.method = "GET", .path = path};
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) query.headers[Strings::Lower(name)] = value;
    return query;
}

std::vector<Json> ItemsOf(const std::string& reply) {
    // A reply that is no JSON throws here instead of passing for an empty list.
    const Json body = Json::Parse(reply).value();
    return body["data"].Items();
}

// The date comes first, so that whatever the log-in stores already bears it.
void HubFixture::SignIn() { Play("date 2027-03-17 12:00 \n guest \n wait 2"); }

void HubFixture::Offer(const std::string& programmes) {
    // Replaces the whole file. The text goes between the brackets as it is, so several programmes
    // need commas between them.
    Files::WriteUtf16(Files::InDataFolder("TrainingProgrammeData.dat"), R"({"data":[)" + programmes + "]}");
}

void HubFixture::OfferMemory(const std::string& days) {
    Offer(R"({"id":7,"name":"Memory-Relaxed","sessions":[)" + days + "]}");
}

void HubFixture::OpenHub() {
    Tap("TabTraining");
    UntilShown("Carousel");
    Wait(0.5f);
}

void HubFixture::LogInAnew() {
    Push("TabGames");
    OpenAccountPage();
    Push("LogoutButton");
    Push("YesButton");
    Play("until shown GuestButton \n wait 1 \n tap GuestButton \n until scene main \n wait 3");
    OpenHub();
}

void HubFixture::StartMemory() {
    Enter("ProgrammeMemory");
    Tap("StartProgrammeButton");
    UntilShown("Schedule");
    Wait(0.5f);
}

void HubFixture::EndAssessment(const std::array<int, 7>& slots) {
    // No exam is played, so nothing else would take the intro away before the result comes.
    Hub()->adultAssessmentIntroPanel->Hide();
    Hub()->FinishAssessment({0, DateTime::UtcNow().Format(UTC_TIME_FORMAT), "TARVEL_01", 0, slots[0], slots[1],
                             slots[2], slots[3], slots[4], slots[5], slots[6]});
    WaitUntil([] { return !Hub()->isUpdatingRecords; }, "the saved assessment");
    Wait(0.5f);
}

void HubFixture::StartGame(int id) {
    // Ids count from 1 and the list from 0: game 1 is element 0.
    const std::string scene = GameInfo::instance->gameScenes.at(id - 1);
    // Registers the bare game under the name of the real scene, so the hub's button opens it.
    for (const std::string& name : {scene, std::string("bare")}) Scenes::Add(name, BareGame::BuildScene);
    Tap("TrainingGame_" + std::to_string(id));
    UntilScene(scene, 2);
}

void HubFixture::PlayGame(int id, int brainScore) {
    StartGame(id);
    EndLevel(brainScore);
}

void HubFixture::EndLevel(int brainScore) {
    Play("wait 1 \n tap at 400 600");
    WaitUntil([] { return Scenes::Find<BareGame>()->gameOngoing; }, "the play");
    // Set while the play is on, before the answers below bring it to its end.
    EEGHandler::instance->SVM_Attention_counter = 100;
    EEGHandler::instance->SVM_Attention_total = brainScore;
    for (int i = 0; i < BareGame::ANSWERS; ++i) Scenes::Find<BareGame>()->Answer(true);
    UntilShown("ContinueButton");
    Wait(1);
}

void HubFixture::LeaveBy(const std::string& button) {
    Tap(button);
    UntilScene("main");
    UntilShown("Carousel");
    Wait(3.5f);
}

std::vector<TrainingRecord> HubFixture::Rows() { return DatabaseHandler::instance->QueryTrainingRecord(); }

// With several rows the expectation fails and the first is returned; with none, `at` throws
// instead of reading past the end.
TrainingRecord HubFixture::Row() {
    EXPECT_EQ(Rows().size(), 1u);
    return Rows().at(0);
}

std::string HubFixture::TextAt(const std::string& name) { return Shown(name)->Get<Label>()->text; }

// Lists the shown signs in the order of the games. A game without one leaves no gap, so the text
// alone does not tell which game a sign belongs to.
std::string HubFixture::Signs() {
    std::vector<std::string> signs;
    for (const auto& game : Hub()->gameInfiniteScroll->buttons) {
        for (const auto& sign : game->Get<TrainingGameButton>()->statusSigns) {
            if (sign->IsShown()) signs.push_back(sign->name);
        }
    }
    return Strings::Join(signs, " ");
}
