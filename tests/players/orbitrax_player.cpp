#include <glm/geometric.hpp>

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Leads the rocket along the path, and at each glance chooses the place beside it that keeps clear of rock and shots.
/// A mistake is a stretch flown towards the wall.
class OrbitraxPlayer : public Player {
    static constexpr float GLANCE_AHEAD = 1.5f;

    /// A berth is an offset from the path and a height on the screen. This is where it will be in the canyon.
    static Vec2 Spot(Ref<Game_Orbitrax> game, Vec2 berth, float seconds) {
        const float y = berth.y - game->CurrentPos.y + Game_Orbitrax::scrollSpeed * seconds;
        return {game->canyon.PathX(y) + berth.x, y};
    }

    static float Danger(Ref<Game_Orbitrax> game, Vec2 berth) {
        constexpr float STEP = 0.1f;
        const auto shots = game->Projectiles->All<Game_Orbitrax_Projectile>();
        float danger = glm::distance(berth, Vec2(0, 500)) / 100;
        Vec2 ship = game->ShipInCanyon();
        for (float t = STEP; t < GLANCE_AHEAD; t += STEP) {
            ship.y += Game_Orbitrax::scrollSpeed * STEP;
            ship = MoveTowards(ship, Spot(game, berth, t), 0.85f * Game_Orbitrax_Player::MOVE_VELOCITY * STEP);
            if (game->canyon.RockTouches(ship, 80)) danger += 1000;
            for (const auto& shot : shots)
                danger += std::max(110 - glm::distance(ship, shot->Position + shot->Velocity * t), 0.0f);
        }
        return danger;
    }

    static Vec2 SafestBerth(Ref<Game_Orbitrax> game) {
        std::vector<std::pair<float, Vec2>> berths;
        for (float x : {-140.0f, 0.0f, 140.0f}) {
            for (float y : {200.0f, 350.0f, 500.0f, 650.0f, 800.0f}) berths.push_back({Danger(game, {x, y}), {x, y}});
        }
        return std::ranges::min(berths, {}, [](const auto& berth) { return berth.first; }).second;
    }

    void Move(Driver& driver) override {
        Ref<Game_Orbitrax> game = Scenes::Find<Game_Orbitrax>();
        const Vec2 berth = Errs() ? Vec2(-900, 500) : SafestBerth(game);
        const auto finger = [&] {
            const Vec2 pixel = Camera::Main()->WorldToScreen(
                game->Container->ToWorld(Vec3(game->InContainer(Spot(game, berth, 0.1f)), 0)));
            return Vec2(pixel.x, Screen::Size().y - pixel.y);
        };
        driver.Press(finger());
        for (const float end = Clock::Now() + person.reachSeconds; Clock::Now() < end && game->gameOngoing;)
            driver.Move(finger());
        driver.Release();
    }
};

const Player::Entry<OrbitraxPlayer> ORBITRAX("orbitrax", {.deals = 2});

}  // namespace
