#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_Budgetta_ReceiptItem;
class Label;
struct ShopOffer;

/// The receipt: what has been chosen, in the order of the taps, and after the checkout its total. It grows with
/// them, and takes a second column when the first is full.
class TillRoll : public Component {
public:
    static constexpr float WIDTH = 480;

    // Set by `AddTillRoll`
    /// One for each slot of the shelf.
    std::vector<Ref<Game_Budgetta_ReceiptItem>> entries;
    /// The hint at how to take an entry off.
    Ref<Object> tapItem;
    /// What the badges on the shelf mean, while the roll is empty.
    Ref<Object> taxLegend;
    Ref<Object> discountLegend;
    Ref<Object> totalRow;
    Ref<Label> totalText;

    void Show(const std::vector<ShopOffer>& offers, const std::vector<int>& basket);
    void ShowTotal(int cents, bool exact);
};

/// It hangs from `top`, and has room for so many entries.
Ref<TillRoll> AddTillRoll(Ref<Object> parent, Vec2 top, int entries);
