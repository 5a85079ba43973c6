/*
 * Joins the belt's rules to what the player sees and taps. PrepareLevel() reads the level's row
 * into `belt` and sets up dishes and buttons; PlayLevel() then calls GameUpdate(), which steps the
 * belt, draws it and notices when a plate can be named. A tap comes in by PlatoraClick(), which
 * scores it, takes the plate off with Next() and so lets the belt go on. The loop ends by the
 * count of answers, right or wrong.
 */
#include "games/memory/platora/game_platora.h"

#include <fmt/core.h>

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/text/strings.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/platora/belt/conveyor.h"
#include "games/memory/platora/belt/game_platora_obj.h"
#include "games/memory/platora/dining/dining_room.h"
#include "games/memory/platora/platora_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/regional/edition.h"

using enum TrackEventType;
using enum PlatoraRow::Column;

namespace {

constexpr float MARK_SECONDS = 0.7f;
/// So many right answers show that both tasks are understood.
constexpr int UNDERSTOOD = 3;
/// Of the buttons, by the number of kinds, less one.
constexpr float BUTTON_SCALES[PlatoraRow::MOST_KINDS] = {1.3f, 1.3f, 1.06f, 0.88f, 0.88f, 0.88f};

/// By the number of kinds, less one.
const std::vector<Vec2> BUTTON_PLACES[PlatoraRow::MOST_KINDS] = {
    {{0, 0}},
    {{-155, 0}, {155, 0}},
    {{-310, 0}, {0, 0}, {310, 0}},
    {{-80, 90}, {230, 90}, {-230, -100}, {80, -100}},
    {{-310, 90}, {0, 90}, {310, 90}, {-155, -100}, {155, -100}},
    {{-310, 90}, {0, 90}, {310, 90}, {-310, -100}, {0, -100}, {310, -100}},
};

}  // namespace

void Game_Platora::PrepareLevel() {
    if (auto audio = AudioManager::instance()) audio->FadeMusic(audioSourceBG, true, 0.5f);
    // Comes first, as InitGame() takes the number of kinds from the belt.
    LevelUpdate();
    InitGame();
    room->Open(level);
}

// These events come before timed play: the file's header counts them, though it does not hold them.
void Game_Platora::LevelUpdate() {
    const TableRow row = LevelRow();
    belt.kinds = row.Whole(KINDS);
    belt.plateCount = row.Whole(PLATES);
    belt.hiddenAtATime = row.Whole(HIDDEN);
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);
    AdjustToAnswers();
    QueueEvent(CURRENTLVL, level);
    QueueEvent(TYPEOFPLATORA, belt.kinds);
    QueueEvent(NUMOFEMPTYPLATE, belt.hiddenAtATime);
}

void Game_Platora::InitGame() {
    startRoundTime = Clock::Now();
    // A kind is a number within the level, and this list turns it into a dish. Plates, buttons and
    // `conveyor->dishes` all go by the kind, so they must keep the same order.
    platoraUIList = PlateBelt::DrawKinds(belt.kinds);
    buttonRows->SetScale(BUTTON_SCALES[belt.kinds - 1]);
    const std::vector<std::string> platoraUI = PlatoraDishes();
    for (int kind = 0; kind < belt.kinds; ++kind) {
        conveyor->dishes.push_back(platoraUI.at(platoraUIList[kind]));
        Ref<Game_Platora_Button> button = platoraButtonList[kind];
        button->plate->dish->image = conveyor->dishes.back();
        button->object->at = BUTTON_PLACES[belt.kinds - 1][kind];
        button->object->Show();
    }
    setButtonGrey(true);
}

Routine Game_Platora::PlayLevel() {
    QueueEvent(CURRENTLVL, level);
    QueueEvent(TYPEOFPLATORA, belt.kinds);
    buttonRows->Show();
    belt.hiddenAtATime == 1 ? firstLine->Show() : instruction->Ask("Platora_Remember");
    while (Answers() < belt.plateCount) {
        if (Clock::FrameTime() > 0) GameUpdate();
        co_await NextFrame();
    }

    conveyor->Show({});
    instruction->Clear();
    // A run that is still going has not been added to the totals yet, and the scores are drawn
    // from these.
    EndCombo();
    StartRoutine(DelayedScore(servedTxt, Localized("Platora_AllServed", std::to_string(belt.plateCount))));
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
    timetoComplete = Clock::Now() - startRoundTime;
}

void Game_Platora::GameUpdate() {
    // Both are noted before the step, so that what follows happens once, on the frame in which
    // they change.
    const bool hadStopped = belt.FrontIsAtEnd();
    const bool tookAnswer = belt.TakesAnswer();
    belt.Step(Clock::FrameTime());
    conveyor->Show(belt.platoraList);
    if (belt.IsRunning()) conveyor->Advance(belt.playerSpeed * PlateBelt::c_timerRate * Clock::FrameTime());
    // The buttons light up when the plate arrives. For the first plate that is a second before its
    // lid comes down, and PlatoraClick() ignores taps until then.
    if (!hadStopped && belt.FrontIsAtEnd()) setButtonGrey(false);
    if (tookAnswer || !belt.TakesAnswer()) return;
    if (Answers() == 0) PlaySound("./sounds/click.wav");
    instruction->Ask("Platora_Which");
    firstLine->Hide();
    // There must be an open plate behind the hidden ones: with two hidden at a time, the line
    // stays away once two plates are left.
    nextLine->SetActive(c_correct < UNDERSTOOD && std::ssize(belt.platoraList) > belt.hiddenAtATime);
}

void Game_Platora::PlatoraClick(int index) {
    // After an answer the next plate is still on its way, so a second quick tap ends here.
    if (!belt.TakesAnswer()) return;
    const int kind = belt.platoraList.front().platoraID;
    const bool right = index == kind;
    const int points = right ? increment : -decrement;
    QueueEvent(PLATORATYPEANS, platoraUIList[kind]);
    QueueEvent(SELPLATORATYPE, platoraUIList[index]);
    AddPoints(points);
    CountAnswer(right);
    QueueEvent(CLICKDOWN_1, right ? 1 : 0);
    for (int hidden : belt.Next()) QueueEvent(NUMOFEMPTYPLATE, hidden);
    nextLine->Hide();
    AdjustToAnswers();

    PlaySound("./sounds/click.wav");
    incrementTxt->Show(points, conveyor->MatPosition());
    // `right` is needed, as a broken run has a count of 0, which 5 divides too.
    const bool cheers = right && (comboCount % 5 == 0 || c_correct % DiningRoom::DISHES_A_GUEST == 0);
    room->Serve(right, cheers);
    if (comboCount > 1) StartRoutine(DelayedScore(comboTxt, fmt::format("x{}", comboCount)));
    mark->Flash(right, MARK_SECONDS);
    if (!right) platoraButtonList[index]->mark->Flash(false, MARK_SECONDS);
    // Comes before the buttons turn grey, because the pressed one is to stay bright.
    platoraButtonList[index]->pseudoScale(true);
    setButtonGrey(true);
    GameHeadband::MarkGraph(Localized(right ? "Correct" : "Wrong"), GameHeadband::AnswerColor(right));
}

void Game_Platora::setButtonGrey(bool grey) {
    for (const auto& button : platoraButtonList) button->setGrey(grey);
}

void Game_Platora::CountAnswer(bool right) {
    if (right) {
        ++c_correct;
        maxComboCount = std::max(maxComboCount, ++comboCount);
        // `lastTapTime` still holds the answer before this one, so it must not be renewed until
        // the end.
        if (comboCount % 2 == 0) avgTimeBetweenTwoCorrectTaps.push_back(Clock::Now() - lastTapTime);
    } else {
        ++c_wrong;
        EndCombo();
    }
    lastTapTime = Clock::Now();
}

void Game_Platora::EndCombo() {
    // A single right answer is no run: 4, 1 and 3 right in a row give a total of 7 in 2 runs.
    if (comboCount > 1) {
        totalCombo += comboCount;
        ++totalComboCounter;
    }
    comboCount = 0;
}

void Game_Platora::AdjustToAnswers() {
    const std::string count = OutOf(Answers(), belt.plateCount);
    platoraAmtText->text = Strings::Upper(Localized(Edition::IsIndian() ? "Plates" : "Platora", count));
    progress->fillAmount = static_cast<float>(Answers()) / static_cast<float>(belt.plateCount);

    const TableRow row = LevelRow();
    // The later mark is tested first. If the marks were 10 and 20, nine answers would keep the
    // first speed, ten bring the second and twenty the third.
    const auto speed = Answers() >= row.Whole(THIRD_FROM)    ? THIRD_SPEED
                       : Answers() >= row.Whole(SECOND_FROM) ? SECOND_SPEED
                                                             : FIRST_SPEED;
    belt.playerSpeed = row[FIRST_SPEED] == 0 ? PlatoraRow::TOP_SPEED : row[speed];
}

// The text is taken by value, since the routine goes on after the caller's string is gone.
Routine Game_Platora::DelayedScore(Ref<ScoreAnimation> scoreText, std::string scoreString) {
    co_await Seconds(0.2f);
    scoreText->UpdateText(scoreString);
}

Routine Game_Platora::GameOverBanner() {
    if (b_pass) room->Cheer();
    co_await Seconds(PlateBelt::DELAYTIME);
    Run verdict = StartRoutine(AnnounceVerdict());
    co_await verdict;
}
