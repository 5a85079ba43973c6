/*
 * Fills the schedule panel for the run and programme in the tracker: the cards of the day's games,
 * a bar for each day and the average score. EnableTrainingScreen needs a current run, and it sets
 * the day's session and the index of the next game before SetupActiveTrainingGames builds the
 * cards from them. What the last game has finished is told by flags in the tracker, which are
 * cleared as they are read. Days are counted from 0.
 */
#include <numeric>
#include <optional>

#include "engine/canvas/label.h"
#include "records/rows/training_record.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_game_button.h"
#include "training/widgets/training_progress_bar.h"

namespace {

/// The average brain score of that day's games, if any has been played.
std::optional<int> ScoreOfDay(const TrainingRecord& run, int day) {
    // Finished days have their score in the history, while the current one is worked out from its
    // running sums. Three games with 250 points in all give 83, as whole division drops the rest.
    if (day < run.CompletedDays) return run.BrainScores()[day];
    if (run.TotalSessionsOfToday == 0) return std::nullopt;
    return run.AccumBrainScoreOfToday / run.TotalSessionsOfToday;
}

/// The mean of all days up to `day`, which counts once it has a game.
int RunningScore(const TrainingRecord& run, int day) {
    const std::optional<int> today = ScoreOfDay(run, day);
    const int played = day + (today ? 1 : 0);
    // Before the very first game there is nothing to divide by.
    if (played == 0) return 0;
    const std::vector<int> history = run.BrainScores();
    // Today's score is the starting value of the sum. With a history of 60 and 70 and 80 today,
    // day is 2 and the result is 210 / 3 = 70. Before today's first game it is 130 / 2 = 65.
    return std::reduce(history.begin(), history.begin() + day, today.value_or(0)) / played;
}

/// How many cards lie in sight above the next game's. The list has room for four, and is scrolled only if there are
/// more.
int CardsAbove(int next, int games) {
    constexpr int IN_SIGHT = 4;
    // When all games are done, next equals games, and the last card is taken instead. Of six
    // cards, next 0 has none above it, next 3 has one, and next 5 has three, because the list
    // stops scrolling at its end.
    const int centred = std::min(next, games - 1);
    return centred - std::clamp(centred - 1, 0, std::max(games - IN_SIGHT, 0));
}

}  // namespace

void TrainingAssessmentManager::EnableTrainingScreen(bool showPrevious) {
    const TrainingRecord& run = *TrainingTracker::currentActiveTrainingRecord;
    const TrainingProgramme& programme = TrainingTracker::currentTrainingProgramme;
    // Keeps the index within the programme: after all of 10 days CompletedDays is 10, and the day
    // shown is 9. Asking for the previous day on day 0 stays at 0.
    const int day = std::clamp(run.CompletedDays - (showPrevious ? 1 : 0), 0, programme.Days() - 1);
    TrainingTracker::currentTrainingSession = programme.sessions[day];
    TrainingTracker::GameLevelIndex = run.CompletedSessionsOfToday;

    EnableSpecificPanel(SCHEDULE);
    ChangeScreenTitle(programme.Title());
    scheduleIcon->image = ProgrammeFamily{programme.FamilyTitle()}.Icon();
    trainingScheduleText->text = programme.DaysDoneText(run);
    gamesDoneText->text = programme.GamesDoneText(run.CompletedSessionsOfToday, day);
    ShowDays(day);
    StartRoutine(SetupActiveTrainingGames());
}

void TrainingAssessmentManager::ShowDays(int day) {
    const TrainingRecord& run = *TrainingTracker::currentActiveTrainingRecord;
    const std::vector<int> history = run.BrainScores();
    const int score = RunningScore(run, day);
    // The first day gets its bar with its first game. Later, day 3 has three bars: two from the
    // history, and the last at the running score, which is where today's games show.
    const int bars = day == 0 && ScoreOfDay(run, day) ? 1 : day;
    progressBar->InitProgressSlider(TrainingTracker::currentTrainingProgramme.Days());
    for (int bar = 0; bar < bars; ++bar) progressBar->SetBar(bar, bar + 1 < bars ? history[bar] : score);
    progressBar->SetIndicatorPos(bars);
    if (score > 0) progressBar->StartRoutine(progressBar->AnimateDialogue(0.3f));
    avgBrainScoreText->text = std::to_string(score);
}

/// The pop-up that tells what the last game has finished, if anything. It is given only once.
Ref<Object> TrainingAssessmentManager::TakeDaysNews() {
    const Ref<TrainingTracker> tracker = TrainingTracker::instance;
    // Unless a day is complete, trainingIsComplete isn't looked at and keeps its value for a later
    // call.
    if (!std::exchange(tracker->sessionIsComplete, false)) return nullptr;
    if (std::exchange(tracker->trainingIsComplete, false)) {
        trainingCompleteText->text = Localized("Training_Complete", TrainingTracker::currentTrainingProgramme.Title());
        return PopUp_TrainingComplete;
    }
    return DayIsOverPopUp();
}

// Needs the tracker's current run, so it must be called before that is cleared. It writes the text
// but leaves showing the pop-up to the caller.
Ref<Object> TrainingAssessmentManager::DayIsOverPopUp() {
    daysDoneText->text =
        TrainingTracker::currentTrainingProgramme.DaysDoneText(*TrainingTracker::currentActiveTrainingRecord);
    return PopUp_TrainingSessionComplete;
}

Routine TrainingAssessmentManager::SetupActiveTrainingGames() {
    using enum TrainingGameButton::Status;
    const int next = TrainingTracker::GameLevelIndex;
    // The flag is cleared even if next is 0, where there is no card before it to celebrate.
    const bool celebrates = std::exchange(TrainingTracker::instance->gameComplete, false) && next > 0;
    // Before the animation, which the user may not stay for.
    const Ref<Object> news = TakeDaysNews();

    for (const auto& old : gameInfiniteScroll->buttons) {
        old->includeInScroll = false;
        old->object->Destroy();
    }
    std::vector<Ref<TrainingGameButton>> games;
    for (const GameSession& session : TrainingTracker::currentTrainingSession.gameSessions) {
        const int index = static_cast<int>(games.size());
        games.push_back(Copy(baseGameButton)->Get<TrainingGameButton>());
        games.back()->SetGameButton(session);
        // With next at 2, cards 0 and 1 are done, 2 is next and the others are later. If next
        // equals the number of cards, all are done.
        games.back()->SetStatus(index < next ? Done : index == next ? Next : Later);
    }
    // The distance from the top of the window to the middle of the centred card: the cards above
    // it, half a card and the extra room. With one card above, a spacing of 200 and a room of 20,
    // that is 320. In a window 800 high the anchor becomes 1 - 0.4 = 0.6, as anchors count from
    // the bottom.
    const float depth = (static_cast<float>(CardsAbove(next, std::ssize(games))) + 0.5f) * gameInfiniteScroll->spacing +
                        gameInfiniteScroll->selectedRoom;
    const float height = gameInfiniteScroll->object->Parent()->MeasuredSize().y;
    gameInfiniteScroll->object->Place({.anchors = Anchors::At(0.5f, 1 - depth / height)});
    gameInfiniteScroll->AwakeInit();
    // To celebrate, the list starts at the card just played and moves on to the next one after the
    // animation.
    gameInfiniteScroll->MoveToCenter(celebrates ? next - 1 : next, true);

    if (celebrates) {
        const Ref<TrainingGameButton> played = games[gameInfiniteScroll->minButtonNum];
        played->SetStatus(Next);
        // Touches stay off while the list moves by itself, so a way out added before they are
        // turned on again would leave it locked.
        gameInfiniteScroll->TakeTouches(false);
        co_await Seconds(0.5f);
        Run filling = played->StartRoutine(played->AnimateGameButton());
        co_await filling;
        co_await Seconds(1);
        gameInfiniteScroll->MoveToCenter(next);
        co_await Seconds(0.5f);
        gameInfiniteScroll->TakeTouches(true);
    }
    if (!news) co_return;
    // Comparing each child also hides a pop-up that was still open.
    for (const auto& popUp : popUpParent->Children()) popUp->SetActive(popUp == news);
}
