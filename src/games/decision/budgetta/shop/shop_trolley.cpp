/*
 * Plays the goods into a trolley and rolls it off the screen. `TakeAway` dresses its own load
 * pictures as the goods and starts `RollOut`, which hides the trolley at the end, ready for the
 * next call.
 */
#include "games/decision/budgetta/shop/shop_trolley.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 PARKED{-260, -356};
/// Beyond the right edge of every screen.
constexpr Vec2 GONE{1160, PARKED.y};
constexpr float BASKET_WIDTH = 190;
constexpr float BASKET_RIM = 56;
constexpr float HOP_SECONDS = 0.4f;
constexpr float ROLL_SECONDS = 0.8f;

}  // namespace

void ShopTrolley::TakeAway(const std::vector<Ref<Picture>>& goods) {
    const int count = std::ssize(goods);
    // Parked before the load is placed: the load hangs on the trolley, so moving it later would
    // shift the pictures off the goods they start from.
    object->at = PARKED;
    object->Show();
    for (int i = 0; i < std::ssize(load); ++i) {
        const Ref<Object> good = load[i]->object;
        good->SetActive(i < count);
        if (i >= count) continue;
        load[i]->image = goods[i]->image;
        good->SetWorldPosition(goods[i]->object->WorldPosition());
        // Many goods crowd together to stay within the basket: two are 80 apart, four are 47.5.
        const float pitch = std::min(80.0f, BASKET_WIDTH / count);
        Tween::Move(good, {16 + PlaceInRow(i, count, pitch), BASKET_RIM}, HOP_SECONDS);
    }
    // A `RollOut` left from an earlier call would hide the trolley too early.
    StopAllRoutines();
    StartRoutine(RollOut());
}

Routine ShopTrolley::RollOut() {
    // Waits until the goods have landed.
    co_await Seconds(HOP_SECONDS);
    Tween roll = Tween::Move(object, GONE, ROLL_SECONDS, {.ease = Ease::In});
    co_await roll;
    object->Hide();
}

Ref<ShopTrolley> AddTrolley(Ref<Object> parent, int goods) {
    auto trolley = parent->AddChild("Trolley", {.size = {300, 220}, .active = false})->Add<ShopTrolley>();
    AddEntrance(trolley->object, 0.2f);
    for (int i = 0; i < goods; ++i) {
        trolley->load.push_back(AddPicture(trolley->object, "Load", "", {.size = {112, 112}}));
        trolley->load.back()->takesTouches = false;
    }
    // Added after the load, so the goods appear inside the cart.
    AddPicture(trolley->object, "Cart", "./art/trolley.svg", Filling())->takesTouches = false;
    return trolley;
}
