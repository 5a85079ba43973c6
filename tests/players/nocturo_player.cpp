/*
 * Answers questions about a night sky by reading the latest round's sky and tapping what the
 * current phase asks for. One call of Move goes through the stars, or through the planets, while
 * the count of shooting stars takes a single tap. In the None and Showing phases it does nothing,
 * unless the Done button is up.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "gameframework/feedback/play_card.h"
#include "games/spatial/nocturo/game_nocturo.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/game_nocturo_star.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Taps Done as soon as it may, then the stars, the planets and the count. A mistake is a tap in a cell without a star
/// to remember, or on another tile.
class NocturoPlayer : public Player {
    void Move(Driver& driver) override {
        using enum Game_Nocturo::Phase;
        Ref<Game_Nocturo> game = Scenes::Find<Game_Nocturo>();
        if (game->doneButton->IsShown()) return Tap(driver, game->doneButton);
        if (game->phase == None || game->phase == Showing) return;

        const NightSky sky = game->rounds.back().sky;
        if (game->phase == GuessingStars) {
            const Vec2 middle = driver.PlaceOf(game->field->object);
            // The phase is tested again before each star, so that the tapping stops as soon as the
            // guessing is over.
            for (int star = 0; star < sky.NumStars && game->phase == GuessingStars; ++star) {
                driver.Wait(person.reachSeconds);
                const Vec2 place = driver.PlaceOf(game->field->stars[star]->object);
                driver.TapAt(Errs({.seen = sky.NumStars}) ? middle + EmptyPlace(sky) * Vec2(0.9f, -0.9f) : place);
            }
        } else if (game->phase == GuessingPlanet) {
            // The lowest kind that the sky lacks serves as the wrong answer: with kinds 0 and 1
            // present it is 2.
            int absent = 0;
            while (sky.HasPlanet(absent)) ++absent;
            for (const NightSky::Planet& planet : sky.planets)
                Tap(driver, game->GuessPlanet->tiles[Errs() ? absent : planet.kind]->object);
        } else {
            // A count of one is tile 0. A mistake takes the next tile, and from the last it wraps
            // round to the first.
            const size_t tile = (sky.shootingStars.size() - 1 + Errs()) % NightSky::MOST_SHOOTING_STARS;
            Tap(driver, game->GuessShootingStars->tiles[tile]->object);
        }
    }

    // The search has no upper bound, so the sky must leave at least one cell free. Columns 0, 2
    // and 4 come out at -0.4, 0 and 0.4 of the field, measured from its middle.
    static Vec2 EmptyPlace(const NightSky& sky) {
        for (int cell = 0;; ++cell) {
            const auto first = sky.StarMap.begin();
            if (std::none_of(first, first + sky.NumStars,
                             [&](auto star) { return NightSky::CellOf(star.place) == cell; }))
                return (Vec2(cell % NightSky::divisions, cell / NightSky::divisions) / 5.0f - 0.4f) * NightSky::FIELD;
        }
    }
};

const Player::Entry<NocturoPlayer> NOCTURO("nocturo");

}  // namespace
