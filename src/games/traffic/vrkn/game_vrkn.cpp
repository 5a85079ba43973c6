/*
 * Runs a level from its table row to the verdict. PrepareLevel turns the row into parameters and
 * goals, and PlayLevel then loops once per frame until `b_isGameOver` is set, by reached goals or
 * by the last lost life. In between, the town reports taps, crossings, waits and lost lives
 * through the public methods, which update the tally and `nextScore`. The loop passes changes of
 * that score on to the session's score and keeps the instruction and the jam sound up to date.
 */
#include "games/traffic/vrkn/game_vrkn.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/traffic/small_points.h"
#include "games/traffic/vrkn/crossing_strip.h"
#include "games/traffic/vrkn/rules/patience.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/vrkn_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

namespace {

/// Until so many taps, the lines explain and a beginner is shown when to tap.
constexpr int GUIDED_SWITCHES = 3;

}  // namespace

void Game_VRKN::PrepareLevel() {
    // Testing layout 3 counts as level 4, for example, and the speeds, goals and points still come
    // from a row.
    if (TestRoadType) level = RoadTypeToTest + 1;
    // Has to come before the strip and the road are set up, since they read the lives, the goals
    // and the road type from it.
    AssignDifficulty();
    topUI->scoreText->ShowNeeded(PointsToPass());
    strip->Begin(levelParameters.playerLives, tally);
    roadManager->ShowLayout(levelParameters.roadType);
    if (level == 1) strip->Explain(roadManager->currentJunctions[0]->trafficLight->object);
    ShowInstruction();
}

void Game_VRKN::AssignDifficulty() {
    using enum VrknRow::Column;
    const TableRow row = LevelRow();
    // Reads a pair from a column and the one after it, so in the table the greatest value must
    // directly follow the least.
    const auto range = [&](int least) { return Vec2(row[least], row[least + 1]); };
    levelParameters = {.playerLives = TestRoadType ? 1000 : row.Whole(LIVES),
                       .roadType = TestRoadType ? RoadTypeToTest : row.Whole(ROAD_TYPE),
                       .carSpawnRate = range(MIN_CAR_INTERVAL),
                       .pedSpawnRate = range(MIN_PED_INTERVAL),
                       .scoreDecrement = row.Whole(DEDUCTION),
                       .scoreIncrement = row.Whole(POINTS),
                       .AICarSpeed = range(MIN_AI_CAR_SPEED),
                       .carSpeed = range(MIN_CAR_SPEED),
                       .pedSpeed = range(MIN_PED_SPEED),
                       .carPatience = row[CAR_PATIENCE],
                       .pedPatience = row[PED_PATIENCE],
                       .scoreIncrement2 = row.Whole(POINTS_AFTER_WAIT),
                       .PenaltyIncrement = row.Whole(DEDUCTION_GROWTH),
                       .phases = {range(PHASE1_MIN), range(PHASE2_MIN), range(PHASE3_MIN)}};
    const int carGoal = tally.cars.goal = row.Whole(CAR_GOAL);
    tally.pedestrians.goal = row.Whole(PED_GOAL);
    lvlUpScore = row.Whole(PASS_PERCENT);
    // What crossing without a wait earns when both goals are just met: 30 cars and 10 people at 20
    // points give 800. The final score is measured against it.
    maxGameScore = static_cast<float>(levelParameters.scoreIncrement * (carGoal + tally.pedestrians.goal));
    phasingTrigger = {carGoal / 4, carGoal / 3, carGoal * 5 / 8};
    currentPhasing = levelParameters.phases[0];
}

// The road's parameters are set before the road is started. All changes made by the town during a
// frame are picked up after NextFrame.
Routine Game_VRKN::PlayLevel() {
    QueueEvent(TrackEventType::STARTFADE);
    QueueEvent(TrackEventType::STARTGAME);
    tally.LivesAtStart = levelParameters.playerLives;
    roadManager->InitializeRoadParameters();
    roadManager->startRoad = true;
    while (!b_isGameOver) {
        co_await NextFrame();
        // Gains and deductions may both fall into one frame, so their sum is added as one
        // difference, which can be negative.
        if (nextScore != sessionScore) AddPoints(nextScore - sessionScore);
        tally.switches.CheckPreviousChangeUsefulness(roadManager->HasTrafficAtLights());
        if (level == 1 && tally.switches.i_ClickedCounter < GUIDED_SWITCHES) PointAtLights();
        // The game can end while the loop waits for the frame. The rest of the body still runs
        // once then, and the second condition fades the jam out before the loop is left.
        SoundTrafficJam(carsWaitingCount >= trafficJamThreshold && !b_isGameOver);
        trafficJamAudioSource->WhenPaused(Clock::TimeScale() == 0);
        ShowInstruction();
    }
    strip->instruction->Clear();
    QueueEvent(TrackEventType::GAMEOVER);
}

void Game_VRKN::PointAtLights() {
    for (const auto& junction : roadManager->currentJunctions) {
        if (roadManager->HoldsCars(junction)) junction->trafficLight->hand->Show();
    }
}

// The first case that fits wins: someone impatient comes before the slider's explanation, and that
// before the standing advice. It may be called each frame, because Ask leaves a text alone that is
// shown already.
void Game_VRKN::ShowInstruction() {
    if (roadManager->IsSomeoneImpatient()) return strip->Ask("VRKN_AskHurry");
    const bool hasSlider = bool(roadManager->RoadLayoutUI[levelParameters.roadType]);
    if (hasSlider && tally.switches.i_ClickedCounter < GUIDED_SWITCHES) return strip->Ask("VRKN_AskSlider");
    if (tally.pedestrians.goal > 0) return strip->Ask("VRKN_AskBoth");
    const bool carsAreHeld = std::ranges::any_of(
        roadManager->currentJunctions, [&](const auto& junction) { return roadManager->HoldsCars(junction); });
    strip->Ask(carsAreHeld ? "VRKN_AskCars" : "VRKN_AskAhead");
}

void Game_VRKN::SoundTrafficJam(bool on) {
    // Stores the new state and goes on only when it differs from the old one, so that a fade
    // starts once per change and not in each frame.
    if (std::exchange(trafficJamSoundInitiated, on) == on) return;
    if (auto audio = AudioManager::instance()) audio->FadeMusic(trafficJamAudioSource, on, 0.5f);
}

void Game_VRKN::ClickCounter(bool isPedestrian, bool currentLight) {
    // The brackets choose the kind first, and then its counter is raised.
    ++(isPedestrian ? tally.pedestrians : tally.cars).lightSwitches;
    tally.switches.Click(currentLight);
    QueueEvent(TrackEventType::CLICKDOWN_1, 1);
}

// Scores someone who got across. Points are given for crossings beyond the goal too, but these no
// longer touch the strip or the round's progress.
void Game_VRKN::CountCrossing(CrossingTally::Kind& kind, bool waited, Vec3 place) {
    if (!gameOngoing) return;
    const int points = waited ? levelParameters.scoreIncrement2 : levelParameters.scoreIncrement;
    nextScore += points;
    ShowPoints(points, place);
    PlaySound("./sounds/chime.wav");
    // The count is raised before the comparison: with a goal of 10, the tenth crossing goes on and
    // the eleventh returns here.
    if (++kind.crossed > kind.goal) return;
    strip->ShowGoals(tally);
    CheckRoundProgress();
}

void Game_VRKN::CheckRoundProgress() {
    // Both kinds must be through, so a finished car goal alone does not end the round.
    if (tally.cars.ToCross() == 0 && tally.pedestrians.ToCross() == 0) b_isGameOver = true;
    if (tally.cars.ToCross() < phasingTrigger[currentPhasingTrigger]) return;
    currentPhasing = levelParameters.phases[currentPhasingTrigger];
    currentPhasingTrigger = std::min(currentPhasingTrigger + 1, 2);
}

Ref<FloatingPoints> Game_VRKN::ShowPoints(int points, Vec3 place) {
    const Ref<FloatingPoints> pill = scoreFeedbackPool->Show(points, place);
    pill->Get<Picture>()->color = points < 0 ? Palette::Wrong : Palette::White;
    if (points < 0) pill->Get<Label>()->color = Palette::White;
    return pill;
}

// Asks the patience whether a deduction is due now; an empty answer means none. It is asked even
// when the game is not under way, but then nothing is charged.
void Game_VRKN::DeductForWaiting(Patience& patience, Vec3 place) {
    const std::optional<int> due =
        patience.TakeDeduction(Clock::Now(), levelParameters.scoreDecrement, levelParameters.PenaltyIncrement);
    if (!due || !gameOngoing) return;
    // Counts the deductions, not the points lost.
    ++tally.waitingPenalty;
    // The score stops at 0: a deduction of 50 from 30 points leaves 0, though the pill still shows
    // -50.
    nextScore = std::max(nextScore - *due, 0);
    ShowPoints(-*due, place);
}

// True means that a life was really taken. After the end of the game nothing more is taken, so the
// lives cannot fall below 0.
bool Game_VRKN::LoseLife(Vec3 place) {
    if (!banner->done || b_isGameOver) return false;
    ++tally.LivesDeducted;
    // Lowered first, because the strip expects the number of lives left.
    strip->ShowLives(--levelParameters.playerLives);
    // The -1 is there for the look of a loss; the text replaces it at once, and the pill is
    // widened to fit. No points are taken.
    const Ref<FloatingPoints> news = ShowPoints(-1, place);
    news->UpdateText(Localized("VRKN_LostLife"));
    news->object->size.x = news->Get<Label>()->PreferredSize().x + 80;
    BrainChartGameEvents(false);
    PlaySound("./sounds/life_lost.wav");
    if (levelParameters.playerLives == 0) {
        roadManager->startRoad = false;
        b_isGameOver = true;
    }
    return true;
}

void Game_VRKN::BrainChartGameEvents(bool passed) const {
    if (!gameOngoing) return;
    GameHeadband::MarkGraph(Localized(passed ? "BrainEvent_CarPed_Passed" : "BrainEvent_LoseLife"),
                            GameHeadband::AnswerColor(passed));
}

// Without lives, the usual judgement is skipped whatever the score, and the outcome names the same
// level.
Game::Outcome Game_VRKN::Judge() const {
    if (levelParameters.playerLives > 0) return Game::Judge();
    return {.level = level, .line = Localized("VRKN_NoLives")};
}

Routine Game_VRKN::GameOverBanner() {
    Run verdict = StartRoutine(AnnounceVerdict());
    co_await verdict;
    // Waits for the verdict, so the town stays as it was until the announcement is over.
    roadManager->Reset();
}
