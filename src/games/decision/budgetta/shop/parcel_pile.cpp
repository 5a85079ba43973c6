/*
 * Piles up parcels, one for each call of Grow. AddParcelPile creates all of them hidden, from the
 * bottom row up, and their order in the list is the order in which they appear. Deliver shows the
 * first that is still hidden, so the parcels' own visibility is the only count of how far the pile
 * has grown.
 */
#include "games/decision/budgetta/shop/parcel_pile.h"

#include <algorithm>
#include <array>

#include "engine/animation/tween.h"
#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 PARCEL{40, 36};
/// Each lies on the lids of two others, whose bows it presses down.
constexpr Vec2 PITCH{42, 29};
// Each row has one parcel less than the one below: 4 + 3 + 2 + 1 make 10 in all.
constexpr int LOWEST_ROW = 4;
constexpr std::array PAPERS = {Color::Hex(0xFFB36B), Color::Hex(0x62D9C7), Color::Hex(0xF9A1BC), Color::Hex(0xFFD971),
                               Color::Hex(0xA98FF3), Color::Hex(0x8CCBF0), Color::Hex(0xB4D67A)};
/// Until the trolley with the goods comes by.
constexpr float TROLLEY_SECONDS = 0.8f;
constexpr float FALL = 60;
constexpr float FALL_SECONDS = 0.35f;

}  // namespace

void ParcelPile::Clear() {
    // Otherwise a delivery that is still waiting would put a parcel on the emptied pile.
    StopAllRoutines();
    for (const auto& parcel : parcels) parcel->Hide();
}

void ParcelPile::Grow() { StartRoutine(Deliver()); }

Routine ParcelPile::Deliver() {
    co_await Seconds(TROLLEY_SECONDS);
    // Looked up after the wait, so two deliveries that overlap take different parcels. On a full
    // pile nothing happens.
    const auto next = std::ranges::find_if_not(parcels, [](Ref<Object> parcel) { return parcel->IsActive(); });
    if (next == parcels.end()) co_return;
    // The resting place is read before the parcel is lifted by FALL, as the fall has to end there.
    const Vec2 place = (*next)->at;
    (*next)->Show();
    (*next)->at.y += FALL;
    Tween::Move(*next, place, FALL_SECONDS, {.ease = Ease::In});
}

Ref<ParcelPile> AddParcelPile(Ref<Object> parent, Vec2 at) {
    auto pile = parent->AddChild("Parcels", {.at = at})->Add<ParcelPile>();
    for (int row = 0; row < LOWEST_ROW; ++row) {
        const int count = LOWEST_ROW - row;
        for (int i = 0; i < count; ++i) {
            auto parcel = AddPicture(pile->object, "Parcel", "./art/parcel.svg",
                                     {.at = {PlaceInRow(i, count, PITCH.x), row * PITCH.y},
                                      .size = PARCEL,
                                      .pivot = Vec2(0.5f, 0),
                                      .active = false});
            // There are fewer papers than parcels, so the eighth starts again with the first
            // colour.
            parcel->color = PAPERS.at(pile->parcels.size() % PAPERS.size());
            parcel->takesTouches = false;
            pile->parcels.push_back(parcel->object);
        }
    }
    return pile;
}
