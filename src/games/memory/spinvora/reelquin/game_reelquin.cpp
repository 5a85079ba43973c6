/*
 * Plays a level round by round, with a number of frames that follows the player's success.
 * PrepareLevel takes the limits and points from the table, and PlayRound fades the machine in,
 * starts the shared spin and recall, and then announces the result. BeforeSpin and AfterAnswers
 * are this game's own steps within that shared course.
 */
#include "games/memory/spinvora/reelquin/game_reelquin.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/reelquin/reelquin_row.h"

void Game_Reelquin::PrepareLevel() {
    using enum ReelquinRow::Column;
    const TableRow row = LevelRow();
    minItem = numOfItem = row.Whole(FEWEST_FRAMES);
    maxItem = row.Whole(MOST_FRAMES);
    itemTime = row[SECONDS_PER_FRAME];
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);
    SetReels(row.Whole(REELS));
    machine->SetAlpha(0);
}

Routine Game_Reelquin::PlayLevel() {
    for (; displayRound <= MAX_ROUND(); ++displayRound) {
        Run round = StartRoutine(PlayRound());
        co_await round;
    }
    // The table's mark is a percentage.
    lvlUpScore = PointsToPass();
    levelScore = static_cast<float>(sessionScore);
}

Routine Game_Reelquin::PlayRound() {
    QueueRoundStart(numOfItem);
    // The round keeps its own count, because AfterAnswers changes numOfItem for the next one.
    activeFrames = numOfItem;
    maxGameScore += static_cast<float>(activeFrames * increment);
    itemCountText->text = std::to_string(activeFrames);
    Run announcement = StartRoutine(AnnounceRound(displayRound));
    co_await announcement;

    for (float time = 0; time < 1; time += Clock::FrameTime()) {
        machine->SetAlpha(time);
        co_await NextFrame();
    }
    // The loop ends without having set a full 1.
    machine->SetAlpha(1);
    instruction->Ask("Spinvora_SpinNow");
    // The time grows with the frames: at 0.5 seconds each, 4 frames get 2 seconds.
    Run recall = StartRoutine(SpinAndRecall(activeFrames, itemTime * static_cast<float>(activeFrames)));
    co_await recall;

    EndRecall();
    Run jackpot = IsPerfect() ? StartRoutine(Jackpot(0.1f, 0.05f)) : Run();
    co_await jackpot;
    co_await Seconds(2);
    machine->SetAlpha(0);
    machine->HideFrames();
    QueueRoundEnd();
    Run verdict = StartRoutine(AnnounceRoundEnd(IsPerfect()));
    co_await verdict;
}

void Game_Reelquin::BeforeSpin() {
    PlaceFrames(activeFrames);
    instruction->Ask("Spinvora_Watch");
}

// With limits of 3 and 6, a perfect round at 6 stays at 6, and a miss at 3 stays at 3.
// ReelquinRow::Check keeps the lower limit from passing the upper one, as std::clamp requires.
void Game_Reelquin::AfterAnswers() { numOfItem = std::clamp(numOfItem + (IsPerfect() ? 1 : -1), minItem, maxItem); }
