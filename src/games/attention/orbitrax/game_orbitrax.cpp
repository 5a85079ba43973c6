/*
 * Runs the flight from the first tile to the clearing or the crash. `PlayLevel` calls `PlayStep`
 * once a frame, which scores, steers, scrolls the canyon and then tests for rock, until the shield
 * is gone or the distance is covered. Pointer events only set the finger and its goal, which the
 * next `Steer` uses. Shots and pickups change the shield between steps through
 * `OnPlayerCollision`. `CurrentPos` ties the canyon to the container, so it must be up to date
 * before anything is placed or tested.
 */
#include "games/attention/orbitrax/game_orbitrax.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/canvas/label.h"
#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/input/pointer.h"
#include "engine/math/maths.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/angle_of.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"
#include "games/attention/orbitrax/orbitrax_row.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// How far a finger that rests on the screen may stray, in map units.
constexpr float TREMBLE = 60;
/// How far in from the screen's left or right edge a thumb that holds the tablet lies, as a share of the width.
constexpr float THUMB_REACH = 0.125f;

bool IsAtEdge(const Pointer& pointer) {
    // On a screen 1000 wide, the edges are below 125 and above 875.
    const float share = pointer.position.x / static_cast<float>(Screen::Width());
    return std::min(share, 1 - share) < THUMB_REACH;
}

}  // namespace

void Game_Orbitrax::PrepareLevel() {
    Levels = CanyonLayout::OfLevel(level);
    Player->Pos = Player->object->at;
    LevelUpdate();
    ShowPlace();
    // The score grows in each frame, and would always be shown late if it were counted up.
    topUI->scoreText->duration = Clock::STEP;
    BuildStart();
    PlaceTurrets();
    PlaceMap();
}

void Game_Orbitrax::LevelUpdate() {
    using enum OrbitraxRow::Column;
    const TableRow row = RoundRow(gameRound);
    // These hold for the whole flight. Reading them again in a later round would give back lost
    // shield points.
    if (gameRound == 1) {
        scorePerSec = row.Whole(POINTS_A_SECOND);
        gameDistance = row.Whole(DISTANCE);
        Shield = row.Whole(SHIELD);
    }
    distancePerRound = row.Whole(ROUND_DISTANCE);
    NumTurrets = row.Whole(TURRETS);
    Player->f_acceleration = row[ACCELERATION];
    topUI->UpdateLevel(level, gameRound);
    UpdateShield();
}

Routine Game_Orbitrax::PlayLevel() {
    QueueEvent(NUMOFSHIELD, Shield);
    QueueEvent(ROUNDNUM, 1);
    QueueEvent(ROUNDSTART);
    Target->Show();
    StartRoutine(TellTask());

    while (Shield > 0 && !DistanceIsCovered()) {
        co_await NextFrame();
        // A hit during the wait may have taken the last point, and a lost rocket must neither
        // score nor move.
        if (Shield > 0) PlayStep();
    }
    // Otherwise its `Clear` could wipe the closing line of a flight that ends within six seconds.
    StopRoutines<&Game_Orbitrax::TellTask>();
    Target->Hide();

    if (Shield > 0) {
        instruction->Clear();
        c_correct = 1;
        // Above it the rocket flies into the station.
        banner->band->at.y = -240;
        banner->countdownText->text = Localized("ORB_RoundClear");
        banner->FadeIn();
        PlaySound(GameSounds::RIGHT);
        StartRoutine(FlyIntoStation());
    } else {
        // Rock sets the shield to 0 too, so only the ship's place tells the two endings apart.
        failureKey = ShipTouchesRock() ? "ORB_HitWall" : "ORB_ShieldGone";
        instruction->Ask(failureKey);
        Player->Explosion();
        PlaySound("./sounds/burst.wav");
    }
    co_await Seconds(1);
    instruction->Clear();
    QueueEvent(ROUNDEND);
}

// The line goes again, as it lies over a part of the canyon.
Routine Game_Orbitrax::TellTask() {
    instruction->Ask("ORB_Ask");
    co_await Seconds(6);
    instruction->Clear();
}

void Game_Orbitrax::PlayStep() {
    // Adds just what is missing from the total for the time played, so fractions are not lost: at
    // 100 a second, 2.345 seconds make 234, and a score of 230 gets 4.
    AddPoints(Truncate(SecondsPlayed() * static_cast<float>(scorePerSec)) - sessionScore);
    Steer();
    const float scrolled = scrollSpeed * Clock::FrameTime();
    CurrentPos.y -= scrolled;
    Distance += scrolled;
    travelDistanceCurrentRound += scrolled;
    // The top tile's upper edge has come down into view, which happens once `CurrentPos.y` is
    // below −400.
    if (!DistanceIsCovered() && CurrentPos.y + CanyonLayout::SIDE < ContainerSize) NextTile();
    PlaceMap();
    ScrollCliffs(scrolled);
    MoveFinish(scrolled);
    PlaceStation();
    ShowProgress();
    ShowCourse();
    // Comes last, so that it tests this frame's place. Rock does no harm once the distance is
    // covered.
    if (!DistanceIsCovered() && ShipTouchesRock()) SetShield(0);
}

bool Game_Orbitrax::ShipTouchesRock() const { return canyon.RockTouches(ShipInCanyon(), Game_Orbitrax_Player::RADIUS); }

// The view follows the ship sideways, as far as the map is wider than the container.
void Game_Orbitrax::Steer() {
    constexpr float SLACK = (CanyonLayout::SIDE - ContainerSize) / 2;
    Player->Steer(steeringFinger ? MovePlayerTo - Player->object->at : Vec2());
    // The slack is 200 units. At 150 the view makes up the whole way and the ship stays in the
    // middle; at 300 it stops at 200 and the ship is drawn at 100.
    CurrentPos.x = std::clamp(-Player->Pos.x, -SLACK, SLACK);
    Player->object->at = Player->Pos + Vec2(CurrentPos.x, 0);
}

// Undoes `InContainer` for the ship. The sideways shift of the view cancels out, which leaves only
// the scrolling.
Vec2 Game_Orbitrax::ShipInCanyon() const { return Player->Pos + Vec2(CanyonLayout::SIDE / 2, -CurrentPos.y); }

void Game_Orbitrax::PointerDown(const Pointer& pointer) {
    // Noted even for a finger that may not steer, since `Drag` measures from here.
    restingPlaces[pointer.finger] = pointer.PositionIn(Container);
    if (steeringFinger && !steersFromEdge && IsAtEdge(pointer)) return;
    steeringFinger = pointer.finger;
    steersFromEdge = IsAtEdge(pointer);
    MovePlayerTo = restingPlaces[pointer.finger];
}

void Game_Orbitrax::Drag(const Pointer& pointer) {
    const Vec2 place = pointer.PositionIn(Container);
    // A finger that moves more than 60 units counts as newly down, so it can take over the
    // steering and gets a new resting place.
    if (glm::distance(place, restingPlaces[pointer.finger]) > TREMBLE) PointerDown(pointer);
    if (steeringFinger == pointer.finger) MovePlayerTo = place;
}

void Game_Orbitrax::PointerUp(const Pointer& pointer) {
    // Another finger still on the screen takes over only when it moves.
    if (steeringFinger == pointer.finger) steeringFinger.reset();
}

void Game_Orbitrax::SpawnProjectile(Vec2 position, Vec2 velocity) {
    if (DistanceIsCovered()) return;
    const auto shot = Copy(Projectile)->Get<Game_Orbitrax_Projectile>();
    shot->Position = position;
    shot->Velocity = velocity;
    shot->object->at = InContainer(position);
    shot->object->rotation = AngleOf(velocity);
    PlayShotSound("./sounds/shot.wav");
}

void Game_Orbitrax::PlayShotSound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(turretSound, clip, false);
}

void Game_Orbitrax::OnPlayerCollision(Ref<OverlapShape> other) {
    // Several things may be met before the next step, and a further shot would take the shield
    // below 0.
    if (DistanceIsCovered() || Shield <= 0) return;
    other->object->Destroy();
    if (other->Get<Game_Orbitrax_Projectile>()) {
        QueueEvent(TURRETHIT);
        PlaySound("./sounds/hit.wav");
        Player->ShowHit();
        SetShield(Shield - 1);
    } else {
        QueueEvent(PICKUPSHIELD);
        PlaySound("./sounds/pickup.wav");
        SetShield(Shield + 1);
    }
}

void Game_Orbitrax::SetShield(int points) {
    Shield = points;
    UpdateShield();
    if (Shield == 0) QueueEvent(ROUNDEND);
}

void Game_Orbitrax::UpdateShield() {
    while (ShieldIndicator->ChildCount() < Shield) Copy(shieldPoint);
    // Signs are only ever added. Those beyond the count are hidden, and come back with the next
    // pickup.
    for (int i = 0; const Ref<Object>& sign : ShieldIndicator->Children()) sign->SetActive(i++ < Shield);
}

Game::Outcome Game_Orbitrax::Judge() const {
    // `PlayLevel` stops either without shield or at the full distance, so any point left means
    // that the level is cleared.
    if (Shield > 0) return {.passed = true, .level = level};
    return {.level = level, .line = Localized(failureKey)};
}

void Game_Orbitrax::EventEnd() {
    QueueEvent(NUMCORRECT, c_correct);
    QueueEvent(GAMEOVER);
}
