/*
 * Runs a spin and the recall after it, while a derived class decides what surrounds them.
 * `PlaceFrames` comes first, as `SpinAndRecall` takes the number of answers from it. That routine
 * then waits on `answering`: `EndSpin` sets it once the reels stand, and `FrameButton` clears it
 * after the last frame. The board holds the truth about the symbols, and the machine only shows
 * it.
 */
#include "games/memory/spinvora/machine/slot_game.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// More than three flashes a second are unsafe.
constexpr float SHORTEST_FLASH = 0.17f;

}  // namespace

void SlotGame::WhenStarted() {
    Input::SetMultiTouch(false);
    // The reels get copies of these strips, while answers are worked out from the board's own.
    // Drawing new ones without handing them over would make the two disagree.
    board.DrawStrips();
    for (int i = 0; i < SlotBoard::REELS; ++i) {
        machine->reel[i]->strip = board.reelSymbol[i];
        machine->reel[i]->StopAt(0);
    }
    SetReels(3);
    Game::WhenStarted();
}

void SlotGame::AfterFrame() {
    // It would show below these two panels.
    machine->deck->SetActive(!introPanel->object->IsShown() && !myscorePanel->object->IsShown());
    // The button stays during a spin, since it then stops the reels.
    spinButton->object->SetActive(!answering && answerChance > 0);
    spinButton->Get<ButtonLook>()->caption->text = Localized(spinning ? "Spinvora_Stop" : "Spinvora_Spin");

    // The reels tick while they turn, which they do not behind the pause panel.
    if (!spinning || Clock::TimeScale() == 0) {
        AudioSpin->Stop();
    } else if (!AudioSpin->IsPlaying()) {
        PlayOn(AudioSpin, "spin", true);
    }
}

void SlotGame::SetReels(int numOfReel) {
    board.activeReels = std::clamp(numOfReel, 3, SlotBoard::REELS);
    machine->ShowReels(board, level);
}

void SlotGame::PlaceFrames(int count) {
    activeFrames = count;
    answered = {};
    board.DrawFrames(count);
    machine->ShowFrames(board);
}

void SlotGame::QueueRoundStart(int itemsToRemember) {
    QueueEvent(MATRIXSIZE, std::vector<int16_t>{SlotBoard::ROWS, static_cast<int16_t>(board.activeReels)});
    QueueEvent(TOTALITEMS, SlotBoard::ROWS * board.activeReels);
    QueueEvent(ROUNDNUM, displayRound);
    QueueEvent(ROUNDSTART);
    QueueEvent(ITEMREMEMBER, itemsToRemember);
}

Routine SlotGame::SpinAndRecall(int options, float showDuration) {
    correctCount = 0;
    // This unlocks `SpinCommand`, so it has to come before the wait, which would otherwise never
    // end.
    answerChance = activeFrames;
    co_await Until([&] { return answering; });

    startRoundTime = Clock::Now();
    // Possible only now that the reels stand, because the options must include the symbols at the
    // drawn stops.
    board.DrawOptions(options);
    instruction->Ask("Spinvora_Remember");
    // With a duration of 2, the symbols are at 0.75 after half a second. The last step can end
    // short of 0, so the loop is followed by an exact 0.
    for (float time = 0; time < showDuration; time += Clock::FrameTime()) {
        machine->SetAlpha(1 - time / showDuration);
        co_await NextFrame();
    }
    machine->SetAlpha(0);

    machine->Ask(board);
    instruction->Ask("Spinvora_Put");
    co_await Until([&] { return !answering; });
    instruction->Clear();
}

void SlotGame::SpinCommand() {
    if (answering || answerChance == 0) return;
    if (!spinning) {
        BeforeSpin();
        StartRoutine(SpinReels());
        return;
    }
    // `Turn` is a routine of its own and would go on moving the reels if only `SpinReels` were
    // stopped.
    StopRoutines<&SlotGame::SpinReels>();
    StopRoutines<&SlotGame::Turn>();
    // The stops were drawn when the spin began, so the moment of the tap does not change the
    // symbols.
    for (int i = 0; i < board.activeReels; ++i) machine->reel[i]->StopAt(board.rng[i]);
    PlayOn(AudioStop, "stop");
    bonusToken = !stopping;
    EndSpin();
}

// With the default times the first reel stops after 3 seconds, the second after 3.75 and the third
// after 4.5. Between stops, `Turn` moves only the reels that are still free.
Routine SlotGame::SpinReels() {
    board.DrawStops();
    spinning = true;
    stopping = bonusToken = false;
    machine->StartRoutine(machine->PullLever());
    Run all = StartRoutine(Turn(0, spinDuration));
    co_await all;

    stopping = true;
    instruction->Ask("Spinvora_Watch");
    for (int i = 0; i < board.activeReels; ++i) {
        machine->reel[i]->StopAt(board.rng[i]);
        PlayOn(AudioStop, "stop");
        if (i + 1 == SlotBoard::REELS) break;
        Run rest = StartRoutine(Turn(i + 1, stopDelay));
        co_await rest;
    }
    EndSpin();
}

Routine SlotGame::Turn(int firstReel, float seconds) {
    for (const float end = Clock::Now() + seconds; Clock::Now() < end;) {
        // No time passes in a frame while the game is paused, and the reels then stand still.
        for (int i = firstReel; i < board.activeReels && Clock::FrameTime() > 0; ++i) machine->reel[i]->Spin();
        co_await NextFrame();
    }
}

// Both ways of stopping end here. `SpinAndRecall` is waiting for `answering` and goes on with the
// fading.
void SlotGame::EndSpin() {
    spinning = false;
    answering = true;
}

void SlotGame::AnswerButton(int index) {
    currAnswer = index;
    machine->Pick(index);
}

void SlotGame::FrameButton(int index) {
    // While the symbols fade `answering` is already true, but no option is picked yet, so taps on
    // the frames are ignored.
    if (!answering || currAnswer < 0 || answered.at(index)) return;
    const bool right = board.FrameAnswer(index) == board.randomAnswer[currAnswer];
    const int points = right ? increment : -decrement;
    ++(right ? i_correctCount : i_wrongCount);
    correctCount += right;
    answered[index] = true;
    QueueEvent(CLICKDOWN_2, right ? 1 : 0);
    AddPoints(points);

    machine->Reveal(board, index, board.randomAnswer[currAnswer]);
    mScoreText->Show(points, machine->frames[index].object->WorldPosition());
    // Puts the option down only after `Reveal` has used it, because this resets `currAnswer`.
    AnswerButton(-1);
    PlaySound(GameSounds::Answer(right));
    if (--answerChance > 0) return;
    // Runs while `answering` is still true, so its changes are in place before `SpinAndRecall`
    // continues.
    AfterAnswers();
    answering = false;
}

Routine SlotGame::Jackpot(float secondsOn, float secondsOff) {
    co_await Seconds(0.5f);
    PlayOn(AudioDing, "ding");
    // At the least, on and off take 0.34 seconds together, which is just under three flashes a
    // second.
    secondsOn = std::max(secondsOn, SHORTEST_FLASH);
    secondsOff = std::max(secondsOff, SHORTEST_FLASH);
    machine->wheel->speed = 8;
    for (int flash = 0; flash < 5; ++flash) {
        machine->FlashLamps(true);
        // The framed symbols take turns: three frames give 0, 1, 2, 0, 1.
        machine->Pop(board, flash % activeFrames);
        co_await Seconds(secondsOn);
        machine->FlashLamps(false);
        co_await Seconds(secondsOff);
    }
    machine->wheel->speed = 1;
}

void SlotGame::EndRecall() {
    AnswerButton(-1);
    machine->ShowButtons();
}

void SlotGame::QueueRoundEnd() {
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void SlotGame::EventEnd() { QueueGameOver(i_correctCount, i_wrongCount); }

void SlotGame::PlayOn(Ref<SoundSource> source, const std::string& sound, bool loop) {
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(source, "games/memory/spinvora/sounds/" + sound + ".wav", loop);
}
