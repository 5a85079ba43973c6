/*
 * Flies the rocket towards the finger and shows how it fares. Steer changes Pos and the speed, and
 * passes the movement to Pose for the lean and the flame. The bubble's colour is shared: FeelRock
 * sets its tint, while BlinkShield and FadeShield change its alpha.
 */
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "shell/kit/palette.h"

namespace {

// Compared with a squared length, so a way of about 4.5 units counts as arrived.
constexpr float ARRIVED_SQUARED = 20;
constexpr float TURNING_SPEED = 0.5f;
constexpr float BUBBLE_FADE_RATE = 2;
constexpr float MOST_LEAN = 20;
/// Degrees a second.
constexpr float LEAN_RATE = 90;

}  // namespace

// Call it once a frame. The early return also keeps a way of zero from being normalized. With an
// acceleration of 2, full speed takes half a second.
void Game_Orbitrax_Player::Steer(Vec2 way) {
    if (glm::dot(way, way) <= ARRIVED_SQUARED) {
        c_speed = 0;
        Pose({});
        return;
    }
    const float change = f_acceleration * Clock::FrameTime();
    if (b_decelerate) {
        c_speed = std::max(c_speed - change, TURNING_SPEED);
        b_decelerate = c_speed > TURNING_SPEED;
    } else if (c_speed < 1) {
        c_speed += change;
    }

    const Vec2 heading = glm::normalize(way);
    // The product is negative when the side changes, and zero on the first move.
    if (heading.x * c_direction < 0) b_decelerate = true;
    // Flying straight up keeps the last side, so a later change is still noticed.
    if (heading.x != 0) c_direction = heading.x;
    Pos += heading * Clock::FrameTime() * MOVE_VELOCITY * c_speed;
    const float reach = (CanyonLayout::SIDE - SIZE.x) / 2;
    Pos = glm::clamp(Pos, Vec2(-reach, SIZE.y / 2), Vec2(reach, Game_Orbitrax::ContainerSize - SIZE.y / 2));
    Pose(heading * c_speed);
}

// It leans into a turn, and its flame grows as it climbs.
void Game_Orbitrax_Player::Pose(Vec2 speed) {
    player->rotation = MoveTowards(player->rotation, -MOST_LEAN * speed.x, LEAN_RATE * Clock::FrameTime());
    // The flame aims at 1.8 in a full climb and 0.2 in a full descent.
    burn = MoveTowards(burn, 1 + 0.8f * speed.y, 4 * Clock::FrameTime());
    flame->SetScale(burn + 0.08f * std::sin(40 * Clock::Now()));
}

void Game_Orbitrax_Player::FeelRock(bool touches) {
    alarm = MoveTowards(alarm, touches ? 1 : 0, 6 * Clock::FrameTime());
    const Color tint = Color::White + (Palette::Wrong - Color::White) * alarm;
    shield->color = tint.WithAlpha(shield->color.a);
    shield->object->SetScale(1 + 0.05f * alarm * std::sin(40 * Clock::Now()));
}

void Game_Orbitrax_Player::ShowHit() {
    spark->color.a = 1;
    Tween::Fade(spark->object, 0, 0.4f);
    // A new hit restarts the blinking, so that two fades don't pull at the same alpha.
    StopAllRoutines();
    StartRoutine(BlinkShield());
}

void Game_Orbitrax_Player::Explosion() {
    player->Hide();
    shield->object->Hide();
    explosion->Show();
    Tween::Scale(explosion, 1, 0.3f, {.ease = Ease::Out});
    Tween::Fade(explosion, 0, 1.5f, {.ease = Ease::In});
}

void Game_Orbitrax_Player::Dock() {
    constexpr float SECONDS = 0.3f;
    flame->Hide();
    Tween::Fade(shield->object, 0, SECONDS);
    Tween::Rotate(player, 0, SECONDS);
    Tween::Scale(player, 0.7f, SECONDS);
}

// From full alpha, one blink takes 0.5 + 0.5 + 0.2 seconds, and the last one ends with the bubble
// visible.
Routine Game_Orbitrax_Player::BlinkShield() {
    for (int blink = 0; blink < 3; ++blink) {
        for (int alpha = 0; alpha <= 1; ++alpha) {
            Run fade = StartRoutine(FadeShield(static_cast<float>(alpha)));
            co_await fade;
        }
        co_await Seconds(0.2f);
    }
}

Routine Game_Orbitrax_Player::FadeShield(float alpha) {
    // MoveTowards stops exactly on its target, so the comparison of floats ends the loop.
    while (shield->color.a != alpha) {
        shield->color.a = MoveTowards(shield->color.a, alpha, BUBBLE_FADE_RATE * Clock::FrameTime());
        co_await NextFrame();
    }
}
