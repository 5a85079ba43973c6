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
/// A finger that stays longer than this on an arrow holds it.
constexpr float HOLD_TIME = 0.5f;
/// From one step of a held arrow to the next, as quick as good tapping.
constexpr float STEP_INTERVAL = 0.35f;

}  // namespace

void Game_Vaultrek::Hold(bool held, TrackEventType event, int quartersLeft) {
    LetGo();
    if (!held) return;
    DoorBlocking = false;
    StartRoutine(KeepWalking(event, quartersLeft));
}

Routine Game_Vaultrek::KeepWalking(TrackEventType event, int quartersLeft) {
    const Maze& maze = view->maze;
    for (bool isFirst = true;; isFirst = false) {
        while (moving) co_await NextFrame();
        const int direction = (Facing + quartersLeft) % 4;
        const Maze::Cell next = PlayerPos + Maze::Movements[direction];
        if (!isFirst && (IsBarred(next) || maze.At(next) == Maze::TYPE_MONSTER)) co_return;
        const bool arrives =
            maze.HoldsThing(next) || (maze.OpensAside(next, direction) && !maze.OpensAside(PlayerPos, direction));
        Step(event, direction);
        if (arrives) co_return;
        co_await Seconds(isFirst ? HOLD_TIME : STEP_INTERVAL);
    }
}

bool Game_Vaultrek::IsBarred(Maze::Cell cell) const {
    return view->maze.At(cell) == Maze::TYPE_BLANK || (view->maze.IsDoor(cell) && !HasKey);
}

void Game_Vaultrek::Step(TrackEventType event, int direction) {
    if (!Running) return;
    QueueEvent(event);
    const Maze& maze = view->maze;
    const Maze::Cell target = PlayerPos + Maze::Movements[direction];
    DoorBlocking = maze.IsDoor(target);
    if (DoorBlocking && !HasKey) Tell("Vaultrek_Locked", 5);
    if (maze.At(target) == Maze::TYPE_BLANK) Tell("Vaultrek_Wall", 2);
    if (IsBarred(target)) {
        StartRoutine(view->Bump(Maze::Movements[direction]));
        return;
    }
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
    for (float time = Clock::FrameTime(); time <= MOVEMENT_TIME; time += Clock::FrameTime()) {
        view->place = Lerp(Vec2(PlayerPos), Vec2(MoveTo), time / MOVEMENT_TIME);
        co_await NextFrame();
    }
    const Maze::Cell ahead = MoveTo + (MoveTo - PlayerPos);
    view->place = PlayerPos = MoveTo;
    moving = false;
    if (view->maze.At(ahead) == Maze::TYPE_MONSTER) Tell("Vaultrek_MonsterAhead", 3);
    Land();
}

Routine Game_Vaultrek::Rotate(int quartersLeft) {
    moving = true;
    Facing = (Facing + 4 + quartersLeft) % 4;
    map->TurnMarker(Facing);
    const float to = 90 * static_cast<float>(Facing);
    for (float time = Clock::FrameTime(); time <= ROTATION_TIME; time += Clock::FrameTime()) {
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
            Running = false;
            return Teleport();
        case Maze::TYPE_CHEST:
            maze.Set(PlayerPos, Maze::TYPE_PATH);
            EndTime += CHEST_BONUS;
            Tell("Vaultrek_Chest", 3);
            return PlaySound("./sounds/open_chest.wav");
        case Maze::TYPE_MONSTER:
            QueueEvent(COLLIDEMONSTER);
            ReturnToStart();
            Tell("Vaultrek_Monster", 5);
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
    if (ShowingMap || !(Running || Touching)) return;
    Touching = true;
    view->glance = (pointer.position.x - pointer.pressPosition.x) / Screen::Size().x * 360;
}

void Game_Vaultrek::EndDrag() {
    Touching = false;
    view->glance = 0;
}
