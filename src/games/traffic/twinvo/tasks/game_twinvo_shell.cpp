/*
 * Shows a pearl, covers it with three shells, swaps shells at random and then lets the player tap
 * one. BeginTask drives the whole sequence as a routine and awaits each stage, so Answer, which
 * Shuffle updates after each swap, is final before the pearl is shown again. Only then does
 * takesAnswer open the way for OnShellClick, which lifts shells and hands the verdict to Judge. If
 * Running is cleared midway, the swaps cut short and no tap is taken.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_shell.h"

#include "engine/animation/tween.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "shell/kit/kit.h"

namespace {

constexpr float LOWER_WAIT = 1, LOWER_TIME = 0.5f, SHUFFLE_WAIT = 0.5f, SHUFFLE_INTERVAL = 0.5f;
constexpr float ARC_HEIGHT = 150;
/// The tint of shells that take no tap yet.
constexpr Color IN_PLAY = Color::Hex(0xC9C3CF);

// Index 1 is the middle: places 0, 1 and 2 lie at x = -175, 0 and 175.
Vec2 ShellPlace(int index, float height) {
    return {static_cast<float>(index - 1) * Game_Twinvo_Shell::SHELL_SPACING, height};
}

}  // namespace

void Game_Twinvo_Shell::Furnish() {
    AddPicture(object, "Beach", "./art/beach.svg", {.size = {1400, 900}});
    auto board = object->AddChild("Board");
    auto fit = board->Add<FitToParent>();
    // Holds the widest reach of a swap: the lower shell sinks to -50 - 150 = -200, and half its
    // height of 160 takes it to -280. A larger ARC_HEIGHT or SHELL_SPACING needs a larger box.
    fit->content = {{-290, -280}, {290, 280}};
    fit->largestScale = 1.4f;

    Ball = AddPicture(board, "Pearl", "./art/pearl.svg", {.at = ShellPlace(Answer, BALL_HEIGHT), .size = {64, 64}})
               ->object;
    for (int i = 0; i < std::ssize(Shells); ++i) {
        Shells[i] =
            AddPicture(board, "Shell", "./art/shell.svg", {.at = ShellPlace(i, SHELL_UP_HEIGHT), .size = {168, 160}})
                ->object;
        Shells[i]->Add<Button>()->clicked += {this, &Game_Twinvo_Shell::OnShellClick, i};
    }
}

void Game_Twinvo_Shell::InitTask(int Difficulty) {
    // Difficulty 6 gives swaps of 1 - 6/30 = 0.8 seconds, and 6/2 + 1 = 4 of them unless
    // MAX_ROTATIONS is lower.
    ShuffleSpeed = 1 - static_cast<float>(Difficulty) / 30;
    Rotations = std::min(Difficulty / 2 + 1, TaskLoad::MAX_ROTATIONS);
    gameScript->load.shell_numRotation = Rotations;
    gameScript->AddEvent(TrackEventType::ITEMREMEMBERMUTLI, Rotations);
    StartRoutine(BeginTask());
}

Routine Game_Twinvo_Shell::BeginTask() {
    Prompt->Ask("Twinvo_FollowPearl");
    co_await Seconds(LOWER_WAIT);
    // The waits that MoveShell returns are dropped, so the three sink together and the one wait
    // below covers them.
    for (int i = 0; i < std::ssize(Shells); ++i) MoveShell(i, SHELL_DOWN_HEIGHT);
    co_await Seconds(LOWER_TIME);
    Ball->Hide();
    for (const Ref<Object>& shell : Shells) Tween::CrossFade(shell, IN_PLAY, SHUFFLE_WAIT);
    co_await Seconds(SHUFFLE_WAIT);

    for (int swap = 0; swap < Rotations; ++swap) {
        Run shuffle = StartRoutine(Shuffle());
        co_await shuffle;
        if (swap + 1 < Rotations) co_await Seconds(SHUFFLE_INTERVAL);
    }
    Run settling = StartRoutine(SwayToRest());
    co_await settling;
    // The time may have run out during the swaps; from here on taps would count.
    if (!Running) co_return;

    Ball->at = ShellPlace(Answer, BALL_HEIGHT);
    Ball->Show();
    Prompt->Ask("Twinvo_FindPearl");
    takesAnswer = true;
    for (const Ref<Object>& shell : Shells) {
        shell->Get<Picture>()->color = Color::White;
        shell->SetScale(1.12f);
        Tween::Scale(shell, 1, 0.25f);
    }
}

Routine Game_Twinvo_Shell::Shuffle() {
    const std::vector<int> places = Chance::Order(3);
    const int left = std::min(places[0], places[1]);
    const int right = std::max(places[0], places[1]);
    const Vec2 leftHome = ShellPlace(left, SHELL_DOWN_HEIGHT);
    const Vec2 rightHome = ShellPlace(right, SHELL_DOWN_HEIGHT);
    const Vec2 middle = (leftHome + rightHome) / 2.0f;

    for (float time = 0; Running && time < ShuffleSpeed; time += Clock::FrameTime()) {
        const float angle = PI * time / ShuffleSpeed;
        // At angle 0 the left shell stands at the right home, and at PI it is back at its own,
        // while the other mirrors it. As the shells look alike, this reads as a trade. Halfway
        // they are 150 above and below the middle, so they pass without touching.
        const Vec2 swing{std::cos(angle) * (rightHome.x - middle.x), std::sin(angle) * ARC_HEIGHT};
        Shells[left]->at = middle + swing;
        Shells[right]->at = middle - swing;
        co_await NextFrame();
    }
    // The loop stops short of the last angle, or early when the task ends, so both are set exactly
    // home.
    Shells[left]->at = leftHome;
    Shells[right]->at = rightHome;
    // The sum of both places less the old one gives the other: with 0 and 2 swapped, a pearl at 0
    // moves to 0 + 2 - 0 = 2.
    if (Answer == left || Answer == right) Answer = left + right - Answer;
}

Routine Game_Twinvo_Shell::SwayToRest() {
    constexpr float WIDEST = 10;
    for (float time = 0; time < SHUFFLE_INTERVAL; time += Clock::FrameTime()) {
        const float left = 1 - time / SHUFFLE_INTERVAL;
        // Two full swings that die away: the sine is 0 at the start, so nothing jumps, and with
        // 0.875 of the time left the tilt is -8.75.
        for (const Ref<Object>& shell : Shells) shell->rotation = WIDEST * left * std::sin(4 * PI * left);
        co_await NextFrame();
    }
    for (const Ref<Object>& shell : Shells) shell->rotation = 0;
}

Seconds Game_Twinvo_Shell::MoveShell(int index, float height) {
    Tween::Move(Shells[index], ShellPlace(index, height), LOWER_TIME, {.ease = Ease::Linear});
    return Seconds(LOWER_TIME);
}

Routine Game_Twinvo_Shell::OnShellClick(int Index) {
    // The exchange lets one tap through; later taps find the flag cleared while the shells are
    // still rising.
    if (!std::exchange(takesAnswer, false)) co_return;
    PlaySound("./sounds/lift.wav");
    co_await MoveShell(Index, SHELL_UP_HEIGHT);
    // After a wrong tap the right shell rises too, so the verdict comes half a second later.
    if (Index != Answer) co_await MoveShell(Answer, SHELL_UP_HEIGHT);
    Judge(Index == Answer);
}

void Game_Twinvo_Shell::AddEndTaskEvent() {
    gameScript->AddEvent(TrackEventType::SHELL_ROTATION, Rotations);
    gameScript->AddEvent(TrackEventType::SHELL_MAXROTATION, TaskLoad::MAX_ROTATIONS);
}
