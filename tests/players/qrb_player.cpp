#include <set>
#include <utility>

#include "engine/core/scenes.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Has the lamp lit while the bus that comes down the hill is wanted. A mistake is a bus misjudged.
class QrbPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_QRB> game = Scenes::Find<Game_QRB>();
        if (game->trafficList.empty()) return;
        const Ref<Game_QRB_Bus> front = game->trafficList.front();
        if (!front->b_Hill || front->i_busNum == 0 || front->b_reached) return;
        if (front->object->at.y < front->lane.end.at.y) return;

        if (std::exchange(judged, front) != front) {
            std::set<int> wanted;
            for (const auto& passenger : game->passengerList) wanted.insert(passenger->i_busTaking);
            // A number is two things to keep, like a date.
            errs = Errs({.told = 2 * std::ssize(wanted), .answers = 2, .steps = 1});
        }
        const auto wantsIt = [&](const auto& passenger) { return passenger->i_busTaking == front->i_busNum; };
        if ((std::ranges::any_of(game->passengerList, wantsIt) != errs) == game->b_stopPress) return;
        driver.Wait(person.reachSeconds);
        driver.TapAt(driver.PlaceOf(driver.Shown("StopButton")));
    }

    Ref<Game_QRB_Bus> judged;
    bool errs = false;
};

// Now and then the wanted buses come too seldom for the mark.
const Player::Entry<QrbPlayer> QRB("qrb", {.deals = 3});

}  // namespace
