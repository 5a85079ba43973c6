/*
 * Waters or plants one plot in each call of Move, depending on the tool that is shown. Both cases
 * go through tapBest, which taps the plot that its rating puts highest, the first among equals.
 * The plan is held by reference, so that each look at it sees the game's current state.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "gameframework/feedback/play_card.h"
#include "games/decision/petalune/game_petalune.h"
#include "games/decision/petalune/garden/flower_bed.h"
#include "games/decision/petalune/garden/game_petalune_flower.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Plants each packet's seeds where the deal meant them to go, and waters the marks. A mistake is another plot.
class PetalunePlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Petalune> game = Scenes::Find<Game_Petalune>();
        const GardenPlan& plan = game->plan;
        const auto tapBest = [&](auto rate) {
            const auto best = std::ranges::max_element(plan.plots, {}, rate);
            Tap(driver, game->bed->soilList[best - plan.plots.begin()]->object);
        };

        if (game->waterTool->object->IsShown() && plan.water > 0) {
            const int marks = plan.order.i_waterNeeded;
            // With 12 plots and 3 marks there are 4 answers, so a forgotten mark is still guessed
            // right one time in four.
            const bool errs = Errs({.seen = marks, .answers = std::ssize(plan.plots) / marks});
            tapBest([&](const GardenPlan::Plot& plot) { return plot.b_water != errs; });
        } else if (game->seedTool->IsShown() && plan.SeedsLeft() > 0) {
            int packet = 0;
            while (plan.packets[packet].seeds == 0) ++packet;
            if (game->c_clickFlower != packet) Tap(driver, game->flowerButton[packet]->object);
            const bool errs = Errs();
            tapBest([&](const GardenPlan::Plot& plot) {
                // Tuples compare from the left: an unplanted plot beats any planted one, then the
                // soil decides, and the packet's claim only settles what is still equal.
                return std::tuple(!plot.b_planted, plan.packets[packet].Accepts(plot.mySoil) != errs,
                                  plot.claimedBy == packet);
            });
        }
    }
};

const Player::Entry<PetalunePlayer> PETALUNE("petalune");

}  // namespace
