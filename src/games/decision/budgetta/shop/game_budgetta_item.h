#pragma once

#include "engine/core/component.h"

class AnswerMark;
class Label;
class PlayCard;
class RateBadge;
struct ShopOffer;

/// A tile on the shelf: a good, its price tag, and perhaps a badge for its tax or discount.
class Game_Budgetta_Item : public Component {
public:
    static constexpr Vec2 SIZE{228, 216};

    // Set by `AddShelfItem`
    Ref<PlayCard> look;
    Ref<Label> price;
    Ref<RateBadge> badge;
    Ref<AnswerMark> mark;

    /// Neither selected nor judged.
    void Show(const ShopOffer& offer);
    void SetSelected(bool selected);
    void Judge(bool right);
    /// It belonged in the basket, and was not there.
    void MarkMissed();
};

/// Its object has a button.
Ref<Game_Budgetta_Item> AddShelfItem(Ref<Object> parent, std::string name, Placement placement = {});
