#include <algorithm>
#include <optional>

#include "engine/core/chance.h"
#include "engine/core/scenes.h"
#include "games/spatial/cabrivo/game_cabrivo.h"
#include "games/spatial/cabrivo/view/town_view.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Drives each stage's route until the level is passed, and then wastes its fuel. A mistake is a stage driven
/// aimlessly.
class CabrivoPlayer : public Player {
    void Move(Driver& driver) override {
        const auto game = Scenes::Find<Game_Cabrivo>();
        if (!game->TakesTaps()) return;
        const TaxiRide& ride = game->ride;
        if (ride.PlayerPos == ride.town.StartPos && ride.Fuel == game->stage.StartFuel) aimless = aimless || Errs();

        const bool wastes = aimless || game->sessionScore >= game->lvlUpScore;
        std::optional<Town::Place> next = wastes ? std::nullopt : NextOnRoute(game->stage, ride);
        if (!next) next = Detour(ride);
        Tap(driver, next ? game->view->At(*next).object : game->ResetButton);
    }

    static std::optional<Town::Place> NextOnRoute(const TaxiStage& stage, const TaxiRide& ride) {
        TaxiRide planned = TaxiRide::Begin(stage);
        for (size_t i = 1; i < stage.route.size(); ++i) {
            if (planned.PlayerPos == ride.PlayerPos && planned.Fuel == ride.Fuel &&
                planned.Passengers == ride.Passengers)
                return stage.route[i];
            planned.Depart();
            planned.Arrive(stage.route[i]);
        }
        return std::nullopt;
    }

    /// If it can, along a road that leads back, and not to the end of the stage.
    static std::optional<Town::Place> Detour(const TaxiRide& ride) {
        const std::vector<Town::Place> exits = ride.town.Exits(ride.PlayerPos);
        if (exits.empty()) return std::nullopt;
        const auto idle = std::ranges::find_if(exits, [&](Town::Place next) {
            return ride.town.Leads(next, ride.PlayerPos) && (ride.Passengers > 0 || next != ride.town.destination);
        });
        return idle != exits.end() ? *idle : Chance::OneOf(exits);
    }

    bool aimless = false;
};

const Player::Entry<CabrivoPlayer> CABRIVO("cabrivo");

}  // namespace
