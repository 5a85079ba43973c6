/*
 * Lays goods out on a shelf that changes its size with their number. `AddShopShelf` makes all
 * items and boards once; `Show` then has `MakeRoom` set the size, the boards and the places, and
 * fills and shows as many items as there are offers. `FitToParent` scales the whole to the
 * placement, so lengths here are in the shelf's own units.
 */
#include "games/decision/budgetta/shop/shop_shelf.h"

#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/decision/budgetta/rules/shelf_deal.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 SLOT_PITCH{256, 272};
constexpr float PLANK = 20;
constexpr int MOST_BOARDS = 3;
constexpr float LEG_INSET = 60;
constexpr Vec2 LEG{28, 112};
constexpr Color WOOD = Color::Hex(0xD9A66B);
constexpr Color MINT = Color::Hex(0x74CBBF);

// Four goods make two rows of two; ten or more need a fourth column to stay within three boards,
// which suffices for up to twelve.
int ColumnsFor(int count) { return count == 4 ? 2 : count < 10 ? 3 : 4; }

}  // namespace

void ShopShelf::MakeRoom(int count) {
    const int columns = ColumnsFor(count);
    // Rounds up, so that 7 goods in 3 columns get 3 rows.
    const int rows = (count + columns - 1) / columns;
    // Two columns still get the width of three. Three goods make 828 by 292.
    object->size = SLOT_PITCH * Vec2(std::max(columns, 3), rows) + Vec2(3 * PLANK, PLANK);
    Get<FitToParent>()->content = object->Bounds();

    // The top of a row's board. With one row it is 146 - 272 = -126, which leaves just the 20 of
    // the plank above the lower edge at -146.
    const auto floorOf = [&](int row) { return object->size.y / 2 - (row + 1) * SLOT_PITCH.y; };
    for (int row = 0; row < MOST_BOARDS; ++row) {
        boards[row]->SetActive(row < rows);
        boards[row]->at.y = floorOf(row) - PLANK / 2;
    }
    for (int slot = 0; slot < count; ++slot) {
        itemOnSale[slot]->object->at = {PlaceInRow(slot % columns, columns, SLOT_PITCH.x),
                                        floorOf(slot / columns) + Game_Budgetta_Item::SIZE.y / 2 + 12};
    }
}

void ShopShelf::Show(const std::vector<ShopOffer>& offers) {
    MakeRoom(std::ssize(offers));
    for (size_t slot = 0; slot < itemOnSale.size(); ++slot) {
        itemOnSale[slot]->object->SetActive(slot < offers.size());
        if (slot < offers.size()) itemOnSale[slot]->Show(offers[slot]);
    }
}

Ref<ShopShelf> AddShopShelf(Ref<Object> parent, const std::string& itemName, const Placement& placement) {
    auto back = AddShape(parent->AddChild("ShelfRoom", placement), "Shelf", MINT, PLANK, {})->object;
    back->Add<FitToParent>()->largestScale = 1.35f;
    for (float side : {-1.0f, 1.0f}) {
        // Legs hang below the lower edge, 60 in from the corners: side -1 gives anchor 0 and +60,
        // side 1 gives anchor 1 and -60.
        AddShape(back, "Leg", WOOD, 8,
                 {.at = {-side * LEG_INSET, LEG.y / -2},
                  .size = LEG,
                  .anchors = Anchors::At((side + 1) / 2, 0),
                  .pivot = Vec2(0.5f, 0.5f)});
    }
    AddShape(back, "Frame", WOOD, PLANK, Filling())->stroke = PLANK;
    auto shelf = back->Add<ShopShelf>();
    for (int row = 0; row < MOST_BOARDS; ++row)
        shelf->boards.push_back(
            AddShape(back, "Plank", WOOD, 8, {.size = {0, PLANK}, .anchors = Anchors::Across})->object);
    shelf->stock = back->AddChild("Stock");
    for (int slot = 0; slot < ShelfDeal::MAX_ITEMSIZE; ++slot)
        shelf->itemOnSale.push_back(AddShelfItem(shelf->stock, itemName + std::to_string(slot), {.active = false}));
    return shelf;
}
