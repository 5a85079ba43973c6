#include <algorithm>
#include <cmath>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"

void Game_Orbitrax::PlaceRecordMark() {
    constexpr float WORTH_MARKING = 0.08f;
    const float best = MainGame::instance ? MainGame::instance->StatsOf(gameID).score[level - 1] : 0;
    const float flown = best / static_cast<float>(scorePerSec) * scrollSpeed / static_cast<float>(gameDistance);
    recordMark->anchors.min.y = recordMark->anchors.max.y = flown;
    recordMark->SetActive(flown > WORTH_MARKING && flown < 1 - WORTH_MARKING);
}

void Game_Orbitrax::ShowProgress() {
    const float flown = Clamp01(Distance / static_cast<float>(gameDistance));
    progressBead->anchors.min.y = progressBead->anchors.max.y = flown;
    if (!recordMark->IsActive() || flown < recordMark->anchors.min.y) return;
    recordMark->Hide();
    StopRoutines<&Game_Orbitrax::TellTask>();
    StartRoutine(PraiseRecord());
}

Routine Game_Orbitrax::PraiseRecord() {
    constexpr int STARS = 16;
    PlaySound(GameSounds::RIGHT);
    for (int i = 0; i < STARS; ++i) StartRoutine(LeaveStar(300));
    instruction->Ask("ORB_Record");
    co_await Seconds(2.5f);
    instruction->Clear();
}

// The ring keeps ahead of the rocket, and its arrow turns with the path.
void Game_Orbitrax::LeadTheWay() {
    constexpr float LEAD = 280;
    constexpr float LOWEST = 800;
    constexpr float HIGHEST = ContainerSize - 100;
    constexpr float GLANCE = 200;
    const float height = std::clamp(Player->object->at.y + LEAD, LOWEST, HIGHEST);
    Target->at = {CourseX(height), height};
    Target->rotation = Degrees(std::atan2(Target->at.x - CourseX(height + GLANCE), GLANCE));
}

// The ring shines and the rocket leaves stars behind while it is on its way. Its bubble trembles close to the rock.
void Game_Orbitrax::ShowCourse() {
    constexpr float ON_COURSE = 110;
    constexpr float STAR_SECONDS = 0.14f;
    const bool isOnCourse = std::abs(Target->at.x - Player->object->at.x) < ON_COURSE;
    Target->Get<Picture>()->image = isOnCourse ? "./art/marker_met.svg" : "./art/marker.svg";
    Player->FeelRock(canyon.RockTouches(ShipInCanyon(), Game_Orbitrax_Player::BUBBLE_RADIUS));
    starTime += Clock::FrameTime();
    if (isOnCourse && starTime > STAR_SECONDS) StartRoutine(LeaveStar(30));
}

Routine Game_Orbitrax::LeaveStar(float spread) {
    constexpr float SHINING_SECONDS = 0.9f;
    starTime = 0;
    const Ref<Object> left = Copy(star);
    left->at = Player->object->at + Vec2(Chance::Between(-spread, spread), -120);
    Tween::Move(left, left->at - Vec2(0, scrollSpeed * SHINING_SECONDS), SHINING_SECONDS, {.ease = Ease::Linear});
    Tween::Fade(left, 0, SHINING_SECONDS);
    co_await Seconds(SHINING_SECONDS);
    left->Destroy();
}

void Game_Orbitrax::MoveLines(float scrolled) {
    lines->at.x = CurrentPos.x;
    if (recordMark->IsActive() || recordLine->IsActive())
        MoveLine(recordLine, recordMark->anchors.min.y * static_cast<float>(gameDistance), scrolled);
    MoveLine(finishLine, static_cast<float>(gameDistance), scrolled);
    PlaceStation();
}

// It comes in above in time to meet the rocket at about that distance, as high as the rocket flies now. In the middle
// of a row of cells, the canyon's walls end it straight.
void Game_Orbitrax::MoveLine(Ref<Object> line, float distance, float scrolled) {
    if (line->IsActive()) {
        line->at.y -= scrolled;
        return;
    }
    const float meeting = Player->Pos.y + distance - Distance;
    const float row = std::floor((meeting - CurrentPos.y) / CanyonLayout::SUBTILE_SIZE);
    line->at.y = (row + 0.5f) * CanyonLayout::SUBTILE_SIZE + CurrentPos.y;
    line->SetActive(line->at.y < ContainerSize + line->size.y / 2);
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
