/*
 * Moves the player through the maze. `Step` checks the target cell and either bumps or starts
 * `Walk`, which slides the view there and hands over to `Land` for what lies on the cell; `Turn`
 * does the same for the heading through `Rotate`. `moving` locks out further steps and turns
 * meanwhile. The logical place and facing, the view and the marker on the map are separate copies,
 * so each change has to reach all three. Dragging merely adds a glance to the view and leaves the
 * facing alone.
 */
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/spatial/vaultrek/game_vaultrek.h"
#include "games/spatial/vaultrek/view/maze_map.h"
#include "games/spatial/vaultrek/view/maze_view.h"

using enum TrackEventType;

namespace {

// Seconds
constexpr float MOVEMENT_TIME = 0.25f;
constexpr float ROTATION_TIME = 0.25f;
constexpr float TELEPORT_TIME = 0.9f;

/// Degrees. A thumb that holds the tablet rolls by less, and leaves the arrows where they are.
constexpr float LEAST_GLANCE = 5;

}  // namespace

void Game_Vaultrek::Step(TrackEventType event, int direction) {
    // Cleared even if the step is then refused, which drops a door sound still to come.
    DoorBlocking = false;
    if (moving || !Running) return;
    QueueEvent(event);
    const Maze& maze = view->maze;
    const Maze::Cell target = PlayerPos + Maze::Movements[direction];
    DoorBlocking = maze.IsDoor(target);
    if (DoorBlocking && !HasKey) Tell("Vaultrek_Locked", 5);
    if (maze.At(target) == Maze::TYPE_BLANK) Tell("Vaultrek_Wall", 2);
    if (maze.At(target) == Maze::TYPE_BLANK || (DoorBlocking && !HasKey)) {
        StartRoutine(view->Bump(Maze::Movements[direction]));
        return;
    }
    // The marker goes ahead of the walk. For a monster it stays, as `Land` sends the player back
    // to the start anyway.
    if (maze.At(target) != Maze::TYPE_MONSTER) map->MoveMarker(target, Facing);
    StartRoutine(Walk(target));
}

void Game_Vaultrek::Turn(TrackEventType event, int quartersLeft) {
    if (moving || !Running) return;
    QueueEvent(event);
    StartRoutine(Rotate(quartersLeft));
}

Routine Game_Vaultrek::Walk(Maze::Cell MoveTo) {
    moving = true;
    // Begins one frame in, so the view moves at once. The loop may end short of the target, which
    // is then set exactly.
    for (float time = Clock::FrameTime(); time <= MOVEMENT_TIME; time += Clock::FrameTime()) {
        view->place = Lerp(Vec2(PlayerPos), Vec2(MoveTo), time / MOVEMENT_TIME);
        co_await NextFrame();
    }
    // The next cell in the direction of the step, from (2, 3) to (2, 4) that is (2, 5). It needs
    // the old `PlayerPos`, which the next line overwrites.
    const Maze::Cell ahead = MoveTo + (MoveTo - PlayerPos);
    view->place = PlayerPos = MoveTo;
    moving = false;
    // Before `Land`, so that a chest or a key found here has the last word.
    if (view->maze.At(ahead) == Maze::TYPE_MONSTER) Tell("Vaultrek_MonsterAhead", 3);
    Land();
}

Routine Game_Vaultrek::Rotate(int quartersLeft) {
    moving = true;
    // The 4 keeps the remainder from going negative: a right turn from 0 gives (0 + 4 - 1) % 4 =
    // 3.
    Facing = (Facing + 4 + quartersLeft) % 4;
    map->TurnMarker(Facing);
    const float to = 90 * static_cast<float>(Facing);
    for (float time = Clock::FrameTime(); time <= ROTATION_TIME; time += Clock::FrameTime()) {
        // Starts from the end angle less the turn, so it goes the short way round: from facing 0
        // to 3 it runs from 360 down to 270, and not from 0 up.
        view->heading = Lerp(to - 90 * static_cast<float>(quartersLeft), to, time / ROTATION_TIME);
        co_await NextFrame();
    }
    view->heading = to;
    moving = false;
}

void Game_Vaultrek::Land() {
    Maze& maze = view->maze;
    switch (maze.At(PlayerPos)) {
        case Maze::TYPE_END:
            QueueEvent(INVOKEMAP, c_invoke);
            QueueEvent(ROUNDEND);
            QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
            ++c_correct;
            // Ends the loop of `PlayRound`, which leads on to the grade.
            Running = false;
            return Teleport();
        case Maze::TYPE_CHEST:
            // Turned into plain path, so that a chest pays once.
            maze.Set(PlayerPos, Maze::TYPE_PATH);
            EndTime += CHEST_BONUS;
            Tell("Vaultrek_Chest", 3);
            return PlaySound("./sounds/open_chest.wav");
        case Maze::TYPE_MONSTER:
            QueueEvent(COLLIDEMONSTER);
            // Sends the player back, but the key and the opened chests are kept.
            ReturnToStart();
            Tell("Vaultrek_Monster", 5);
            // `Teleport` hides both sights, so the burst has to follow it.
            Teleport();
            return Burst(roaringMonster);
        case Maze::TYPE_KEY:
            QueueEvent(FOUNDKEY);
            maze.Set(PlayerPos, Maze::TYPE_PATH);
            HasKey = true;
            KeyIndicator->Show();
            ShowTask();
            return PlaySound("./sounds/get_key.wav");
        default:
            return PlaySound("./sounds/footstep.wav");
    }
}

void Game_Vaultrek::ReturnToStart() {
    view->place = PlayerPos = view->maze.StartPos;
    Facing = view->maze.StartFacing;
    view->heading = 90 * static_cast<float>(Facing);
    map->MoveMarker(PlayerPos, Facing);
}

void Game_Vaultrek::Teleport() {
    PlaySound("./sounds/teleport.wav");
    TeleportPS->alpha = 1;
    Tween::Fade(TeleportPS->object, 0, TELEPORT_TIME, {.ease = Ease::In});
    sparkles->Hide();
    roaringMonster->Hide();
}

void Game_Vaultrek::Burst(Ref<Object> sight) {
    sight->Show();
    sight->SetScale(0.7f);
    Tween::Scale(sight, 1.2f, TELEPORT_TIME, {.ease = Ease::Out});
}

void Game_Vaultrek::Drag(Pointer pointer) {
    // A glance that has begun may go on after the round ends, until the finger lifts.
    if (ShowingMap || !(Running || Touching)) return;
    // A drag across the full width looks around once. On a screen 1200 wide, 50 make 15 degrees.
    const float glance = (pointer.position.x - pointer.pressPosition.x) / Screen::Size().x * 360;
    // Stays set until `EndDrag`, so the view still follows when the finger comes back near its
    // start.
    if (std::abs(glance) >= LEAST_GLANCE) Touching = true;
    if (Touching) view->glance = glance;
}

void Game_Vaultrek::EndDrag() {
    Touching = false;
    view->glance = 0;
}
