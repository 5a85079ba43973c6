/*
 * Judges what the player does during a search. OnClickCheck passes a tap to the handler for the
 * kind of round, which marks the animal, keeps the counts and changes the points. A handler ends
 * the round by setting roundIsDecided; the waiting Search loop sees this on its next frame and
 * does the rest. The streak runs on from round to round until a tap on a wrong animal breaks it.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/decision/herdling/field/game_herdling_button_index.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/game_herdling.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// From this streak on the bonus is doubled.
constexpr int LONG_STREAK = 11;
constexpr int STREAK_BONUS = 10;
/// What a wrong tap costs while time is left, and a right one after that, where one animal of its kind is looked for.
constexpr int TIMED_PENALTY = 10;
/// So many misses end an untimed search for a hidden animal.
constexpr int MISSES_ALLOWED = 3;

}  // namespace

void Game_Herdling::OnClickCheck(Animal animal) {
    // A tap may still come between the decision and the frame in which Search empties sought, so
    // both are tested.
    if (sought.empty() || roundIsDecided) return;
    // This comes before the switch because currentSubState keeps its first value in this game type
    // and would lead to the wrong handler.
    if (rules.GameType == HerdlingLevel::ONE_OF_A_KIND) return FindSpecificAnimalPerRound_Click(animal);
    switch (currentSubState) {
        case SpawnPerRound:
            return SpawnAnimalPerRound_Click(animal);
        case SwapPerRound:
            return SwapsAnimalPerRound_Click(animal);
        case HidePerRound:
            return HidesAnimalPerRound_Click(animal);
    }
}

void Game_Herdling::SpawnAnimalPerRound_Click(Animal animal) {
    // A second tap on an animal already found counts as wrong.
    if (!IsSought(animal) || animal->Clicked) return WrongTap(animal);
    animal->Clicked = true;
    RightTap(animal);
    animal->tick->Show(true);
    if (!AllAreFound()) {
        GameTypeInfoText->Say(SearchInstruction());
        return PlaySound(GameSounds::TICK);
    }

    // Counts solved rounds, not animals: three new animals found in one round add 1.
    ++totalCorrectNew;
    if (uS_RoundNo == 0) responseTimes.push_back(Clock::Now() - displayTime);
    SolveRound();
}

// Points and streak come with the second animal of the pair. Tapping the first one again costs
// nothing and finds nothing.
void Game_Herdling::SwapsAnimalPerRound_Click(Animal animal) {
    if (!IsSought(animal)) return WrongTap(animal);
    animal->Clicked = true;
    animal->ring->Show();
    if (!AllAreFound()) {
        animal->Hop();
        return animal->PlaySound();
    }
    RightTap(animal);
    ++totalCorrectSwap;
    SolveRound();
}

void Game_Herdling::HidesAnimalPerRound_Click(Animal animal) {
    if (!IsSought(animal)) {
        // Tapping a visible animal breaks the streak but costs no points; a tap beside the animals
        // goes to OnMiss.
        comboStreakCount = 0;
        return animal->ShakeHead();
    }
    animal->SetInvisible(false);
    RightTap(animal);
    ++totalCorrectHidden;
    SolveRound();
}

void Game_Herdling::FindSpecificAnimalPerRound_Click(Animal animal) {
    currentNoInputTime = NoInputTimeLimit;
    const Vec3 place = animal->object->WorldPosition();
    if (!IsSought(animal)) {
        comboStreakCount = 0;
        animal->ShakeHead();
        Score(roundTimeLimit > 0 ? -TIMED_PENALTY : -rules.DeductScore, place);
        // Read after Score has taken the points off: the game ends when none are left.
        b_isGameOver = sessionScore <= 0;
        return;
    }
    RaiseStreak();
    animal->Hop();
    // Set before the test for lateness, so a late find ends the round too, though it costs points.
    roundIsDecided = true;
    if (roundTimeLimit < 0) return Score(-TIMED_PENALTY, place);
    Score(rules.IncrementScore, place, {Localized("Herdling_Combo", std::to_string(comboStreakCount))});
}

void Game_Herdling::OnMiss(const Pointer& pointer) {
    if (sought.empty() || roundIsDecided || currentSubState != HidePerRound) return;
    PlaySound("./sounds/knock.wav");
    Score(-rules.DeductScore, pointer.WorldPosition());
    // On a timed level a miss is a wrong tap and lowers P2, and the search goes on. On an untimed
    // one the third miss loses the round.
    if (rules.IsTimed()) {
        ++rounds[uS_RoundNo].wrongTaps;
    } else if (++rounds[uS_RoundNo].misses == MISSES_ALLOWED) {
        GameHeadband::MarkGraph(Localized("BrainEvent_WrongGuess"), GameHeadband::WRONG_MARK);
        GameTypeInfoText->Ask("Herdling_NotFound");
        ++totalWrong;
        rounds[uS_RoundNo].lost = roundIsDecided = true;
    }
}

void Game_Herdling::GetHint() {
    // The answer is shown first, because the instruction for a hidden animal changes once its
    // picture is visible. The animals still have to be tapped.
    ShowAnswer();
    GameTypeInfoText->Say(SearchInstruction());
    // The count is not tested here; ShowHints turns the button off when it reaches 0.
    --rules.numberOfHintsPerLevel;
    ShowHints();
}

bool Game_Herdling::IsSought(Animal animal) const { return std::ranges::count(sought, animal->ButtonIndex) > 0; }

bool Game_Herdling::AllAreFound() const {
    return std::ranges::all_of(sought, [&](int index) { return field->DisplayShapes_List[index]->Clicked; });
}

// The streak is raised first, so the best one includes this tap.
void Game_Herdling::RaiseStreak() { lvl_CorrectCombo = std::max(lvl_CorrectCombo, ++comboStreakCount); }

void Game_Herdling::RightTap(Animal animal) {
    RaiseStreak();
    QueueEvent(CLICKDOWN_1, 1);
    animal->Hop();
    animal->PlaySound();

    const Vec3 place = animal->object->WorldPosition();
    // Reached where the search goes on after the time is up: the tap still raises the streak, but
    // costs points.
    if (roundTimeLimit < 0) return Score(-rules.DeductScore, place);
    if (comboStreakCount == 1) return Score(rules.IncrementScore, place);
    // With 10 points a tap, the first of a streak earns 10, the second to the tenth 20 each, and
    // those from the eleventh on 30.
    const int bonus = comboStreakCount < LONG_STREAK ? STREAK_BONUS : 2 * STREAK_BONUS;
    AddPoints(bonus);
    Score(rules.IncrementScore, place,
          {Localized("Herdling_Combo", std::to_string(comboStreakCount)),
           Localized("Herdling_Bonus", std::to_string(bonus))});
}

void Game_Herdling::WrongTap(Animal animal) {
    comboStreakCount = 0;
    ++rounds[uS_RoundNo].wrongTaps;
    ++totalWrong;
    QueueEvent(CLICKDOWN_1, 0);
    GameHeadband::MarkGraph(Localized("BrainEvent_WrongGuess"), GameHeadband::WRONG_MARK);
    animal->ShakeHead();
    PlaySound("./sounds/knock.wav");
    Score(-rules.DeductScore, animal->object->WorldPosition());
}

void Game_Herdling::SolveRound() {
    // Rounds that do not end here keep a timeLeft of 0. A find after the time is up is also held
    // at 0.
    rounds[uS_RoundNo].timeLeft = std::max(roundTimeLimit, 0.0f);
    roundIsDecided = true;
    GameHeadband::MarkGraph(Localized("BrainEvent_RightGuess"), GameHeadband::RIGHT_MARK);
    TellNews("Game_RoundSolved");
    PlaySound("./sounds/fanfare.wav");
}

void Game_Herdling::Score(int change, Vec3 place, const std::vector<std::string>& lines) {
    AddPoints(change);
    mistakes += change < 0;
    mark->object->SetWorldPosition(place);
    // The offset is added to the place just set, so it has to come second.
    mark->object->at += Game_Herdling_ButtonIndex::MARK_OFFSET;
    mark->Flash(change > 0);
    points->Show(change, place, lines);
}

void Game_Herdling::ShowAnswer() {
    for (int index : sought) {
        const Animal animal = field->DisplayShapes_List[index];
        // Where a pair is sought, a ring that stays would look like a tap.
        if (!animal->Clicked) animal->Reveal(currentSubState == HidePerRound);
    }
}
