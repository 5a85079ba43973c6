#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"

void Game_Orbitrax::ShowProgress() {
    const float flown = Clamp01(Distance / static_cast<float>(gameDistance));
    progressBead->anchors.min.y = progressBead->anchors.max.y = flown;
}

// The ring keeps its height, and its arrow turns with the path.
void Game_Orbitrax::LeadTheWay() {
    constexpr float GLANCE = 200;
    Target->at.x = CourseX(Target->at.y);
    Target->rotation = Degrees(std::atan2(Target->at.x - CourseX(Target->at.y + GLANCE), GLANCE));
}

// The ring shines and the rocket leaves stars behind while it is on its way. Its bubble trembles close to the rock.
void Game_Orbitrax::ShowCourse() {
    constexpr float ON_COURSE = 110;
    constexpr float STAR_SECONDS = 0.14f;
    const bool isOnCourse = std::abs(Target->at.x - Player->object->at.x) < ON_COURSE;
    Target->Get<Picture>()->image = isOnCourse ? "./art/marker_met.svg" : "./art/marker.svg";
    Player->FeelRock(canyon.RockTouches(ShipInCanyon(), Game_Orbitrax_Player::BUBBLE_RADIUS));
    starTime += Clock::FrameTime();
    if (isOnCourse && starTime > STAR_SECONDS) StartRoutine(LeaveStar());
}

Routine Game_Orbitrax::LeaveStar() {
    constexpr float SPREAD = 30;
    constexpr float SHINING_SECONDS = 0.9f;
    starTime = 0;
    const Ref<Object> left = Copy(star);
    left->at = Player->object->at + Vec2(Chance::Between(-SPREAD, SPREAD), -120);
    Tween::Move(left, left->at - Vec2(0, scrollSpeed * SHINING_SECONDS), SHINING_SECONDS, {.ease = Ease::Linear});
    Tween::Fade(left, 0, SHINING_SECONDS);
    co_await Seconds(SHINING_SECONDS);
    left->Destroy();
}

// Its line comes in above in time to meet the rocket at about the end of the distance, as high as the rocket flies now.
// In the middle of a row of cells, the canyon's walls end it straight.
void Game_Orbitrax::MoveFinish(float scrolled) {
    finishLine->at.x = CurrentPos.x;
    if (finishLine->IsActive()) {
        finishLine->at.y -= scrolled;
        return;
    }
    const float meeting = Player->Pos.y + static_cast<float>(gameDistance) - Distance;
    const float row = std::floor((meeting - CurrentPos.y) / CanyonLayout::SUBTILE_SIZE);
    finishLine->at.y = (row + 0.5f) * CanyonLayout::SUBTILE_SIZE + CurrentPos.y;
    finishLine->SetActive(finishLine->at.y < ContainerSize + finishLine->size.y / 2);
}

void Game_Orbitrax::PlaceStation() {
    constexpr float END_HEIGHT = 1250;
    const float height = END_HEIGHT + static_cast<float>(gameDistance) - Distance;
    station->SetActive(height < ContainerSize + station->size.y / 2);
    station->at = {CourseX(height), height};
}

// The rocket goes on along the path by itself, out of the fire.
Routine Game_Orbitrax::FlyIntoStation() {
    constexpr float ACCELERATION = 2600;
    Projectiles->Hide();
    const Ref<Object> ship = Player->object;
    for (float speed = scrollSpeed; ship->at != station->at; speed += ACCELERATION * Clock::FrameTime()) {
        const float step = speed * Clock::FrameTime();
        ship->at.y = MoveTowards(ship->at.y, station->at.y, step);
        ship->at.x = MoveTowards(ship->at.x, CourseX(ship->at.y), step);
        co_await NextFrame();
    }
    Player->Dock();
}

// The path ends with the map, a little above the container.
float Game_Orbitrax::CourseX(float height) const {
    const float inCanyon = std::min(height - CurrentPos.y, CanyonLayout::SIDE - 1);
    return InContainer({canyon.PathX(inCanyon), 0}).x;
}
