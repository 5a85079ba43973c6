/*
 * Plays a lesson in four parts: a greeting, a pair taken off by the mascot, a try by the player
 * and closing words about time. The parts are routines that run one after another, and each waits
 * for its own speech, walks and fades. The three tiles are used twice, so LayOut restores place,
 * look and opacity each time. The player's taps reach the lesson through tapped, which is filled
 * only while playersTurn is set.
 */
#include "games/memory/tilvane/tutorial/game_tilvane_tutorial.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "games/memory/tilvane/board/tile_look.h"
#include "shell/kit/palette.h"

namespace {

constexpr std::array PAIR = {0, 1};
constexpr int ODD_TILE = 2;
/// From a tile to where the mascot reaches it.
constexpr Vec2 TAPPING_POST{100, 0};
constexpr float SYMBOL_FADE_SECONDS = 10;
constexpr TweenOptions STEADILY{.ease = Ease::Linear, .unscaled = true};

void FadeTo(Ref<Object> object, float alpha, float seconds) { Tween::Fade(object, alpha, seconds, STEADILY); }

}  // namespace

// Brings back the starting state, wherever an earlier run stopped.
void Game_Tilvane_Tutorial::ReInit() {
    UseMainBubble();
    playersTurn = false;
    timer->Hide();
    tilesObj->object->Hide();
    for (const Ref<TileLook>& tile : tiles) tile->object->Hide();
}

Routine Game_Tilvane_Tutorial::Tutorial() {
    co_await PauseFor(1);
    co_await Enter(2);
    StartInTurn(RunPart1(), RunPart2(), RunPart3(), RunPart4());
}

Routine Game_Tilvane_Tutorial::RunPart1() {
    co_await Say("Tilvane_Welcome", 4);
    co_await Say("Tilvane_TrainMemory", 6);
    co_await Say("Tilvane_LetMeTeach", 6);
}

Routine Game_Tilvane_Tutorial::Explain() {
    UseSubBubble();
    // The tiles themselves are still hidden at this point. The group has to be visible before
    // LayOut can show any of them.
    Run fade = StartRoutine(FadeInObject(tilesObj, 1));
    co_await fade;
    for (int tile : PAIR) LayOut(tile, 1);
    co_await StepAside(SIDE_POST, 1);
    MascotLookOppositeDir();
    co_await PauseFor(0.5f);

    co_await Say("Tilvane_TapPair", 4);
    for (int tile : PAIR) FadeTo(tiles[tile]->symbol->object, 0, SYMBOL_FADE_SECONDS);
    co_await Say("Tilvane_TheyFade", 3);
    co_await Say("Tilvane_RememberThem", 3);
    co_await Say("Tilvane_LikeThis", 3);
    TurnBubbleSpeech(false);
}

Routine Game_Tilvane_Tutorial::RunPart2() {
    Run showing = StartInTurn(Explain(), TapTile(0, 2, 2), TapTile(1, 1, 1.5f));
    co_await showing;
    FlyPairOff(1);
    // As long as the flight, which FlyPairOff starts but doesn't wait for.
    co_await PauseFor(1);
    co_await Walk(SIDE_POST, 1.5f, 3);
}

Routine Game_Tilvane_Tutorial::TapTile(int tile, float wayTime, float arrivalTime) {
    // Tile 0 lies at (-366, 18), so the mascot stops at (-266, 18), just to its right.
    co_await Walk(TILE_PLACES[tile] + TAPPING_POST, wayTime, arrivalTime);
    co_await Express(MascotAction::R_UP, 0.5f);
    co_await Express(MascotAction::R_DOWN, 0.5f);
    PlaySound("./sounds/select.wav");
    // Follows the lowered arm, so the tile answers when the hand comes down. It bypasses TakeTap,
    // which ignores taps outside the player's turn.
    Select(tile);
    co_await Express(MascotAction::R_UP, 0.5f);
}

Routine Game_Tilvane_Tutorial::RunPart3() {
    RunPart3a();
    Run turn = StartRoutine(RunPart3b());
    co_await turn;
}

void Game_Tilvane_Tutorial::RunPart3a() {
    TurnBubbleSpeech(true);
    // Not awaited, so the player can begin while the words are still there.
    Say("Tilvane_YourTurn", 0);
}

Routine Game_Tilvane_Tutorial::RunPart3b() {
    while (true) {
        Run pick = StartRoutine(AwaitTwoTaps());
        co_await pick;
        // Tapping tiles 0 and 2 leaves tapped[1] false, so the tiles are laid out anew for another
        // try. Only finding the pair ends the loop.
        if (tapped[0] && tapped[1]) break;
        PlaySound("./sounds/wrong.wav");
        co_await Say("Tilvane_NotDifferent", 1.5f);
        co_await Say("Tutorial_LetsTryAgain", 0.5f);
    }

    FlyPairOff(0.5f);
    co_await PauseFor(0.5f);
    for (int tile : PAIR) tiles[tile]->object->Hide();
    FadeTo(tiles[ODD_TILE]->object, 0, 1);
    co_await PauseFor(1);
    tiles[ODD_TILE]->object->Hide();
}

Routine Game_Tilvane_Tutorial::AwaitTwoTaps() {
    tapped = {};
    // Set before the tiles have faded in, so an early tap counts too.
    playersTurn = true;
    for (int tile = 0; tile < std::ssize(tiles); ++tile) LayOut(tile, 0.5f);
    co_await PauseFor(0.5f);
    for (int tile = 0; tile < std::ssize(tiles); ++tile) {
        // A tile tapped during the fade-in shows its symbol as chosen, and a fade would take it
        // away again.
        if (!tapped[tile]) FadeTo(tiles[tile]->symbol->object, 0, SYMBOL_FADE_SECONDS);
    }
    co_await PauseFor(1);
    // All three tiles may be tapped before this check first runs, and a test for exactly 2 would
    // then wait forever. A second tap on the same tile adds nothing.
    co_await Until([&] { return std::ranges::count(tapped, true) >= 2; });
    playersTurn = false;
}

Routine Game_Tilvane_Tutorial::RunPart4() {
    UseMainBubble();
    ScaleMascot(MIRRORED, 1);
    co_await Walk(Vec2(MASCOT_POST), 1, 1);
    co_await Say("Tilvane_GoodJob", 5);
    co_await Say("Tilvane_BeFast", 5);

    ChangeExitText(true);
    timer->Show();
    timerText->text = "00:10";
    Say("Tilvane_Timer", 0);
    for (int second = 0; second < 5; ++second) {
        // Seconds 0, 2 and 4 turn the text to the warning colour, 1 and 3 back to white. The last
        // one ends on the warning colour, hence the fade to white after the loop.
        Tween::CrossFade(timerText->object, second % 2 == 0 ? Palette::WrongLight : Palette::White, 1, STEADILY);
        co_await PauseFor(1);
    }
    Tween::CrossFade(timerText->object, Palette::White, 1, STEADILY);
    timerText->text = "00:00";
    co_await Say("Tilvane_ThatsIt", 5);
}

void Game_Tilvane_Tutorial::TakeTap(int tile) {
    PlaySound("./sounds/select.wav");
    // The sound above answers any tap, but outside the player's turn nothing else happens.
    if (!playersTurn) return;
    tapped[tile] = true;
    Select(tile);
}

void Game_Tilvane_Tutorial::LayOut(int tile, float seconds) {
    Ref<TileLook> look = tiles[tile];
    look->SetState(TileLook::State::Free);
    look->object->at = TILE_PLACES[tile];
    look->object->Show();
    // Zero seconds sets the value at once. The symbol may have faded and the tile flown off in the
    // round before.
    FadeTo(look->symbol->object, 1, 0);
    FadeTo(look->object, 0, 0);
    FadeTo(look->object, 1, seconds);
}

void Game_Tilvane_Tutorial::Select(int tile) {
    tiles[tile]->SetState(TileLook::State::Selected);
    // Brings back a symbol that has partly or wholly faded.
    FadeTo(tiles[tile]->symbol->object, 1, 0);
}

void Game_Tilvane_Tutorial::FlyPairOff(float seconds) {
    PlaySound("./sounds/remove.wav");
    for (int tile : PAIR) {
        const Vec3 place(TILE_PLACES[tile], 0);
        StartRoutine(MovePosition(tiles[tile]->object, place, TileFlightDirection(place) * 1000.0f, seconds));
    }
}
