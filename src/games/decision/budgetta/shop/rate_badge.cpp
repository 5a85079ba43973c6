#include "games/decision/budgetta/shop/rate_badge.h"

#include "shell/kit/kit.h"

namespace {

constexpr Vec2 DISCOUNT_BADGE{112, 112};
constexpr Vec2 TAX_BADGE{124, 64};

}  // namespace

void RateBadge::Show(bool discount, const std::string& text) {
    object->size = discount ? DISCOUNT_BADGE : TAX_BADGE;
    Get<Picture>()->color = discount ? Palette::Sun : Palette::Deep;
    Get<Picture>()->radius = discount ? Picture::ROUND : 16;
    rate->color = discount ? Palette::Ink : Palette::White;
    rate->text = text;
}

Ref<RateBadge> AddRateBadge(Ref<Object> parent, Placement placement) {
    placement.size = DISCOUNT_BADGE;
    auto badge = AddShape(parent, "Badge", Palette::Sun, 0, placement)->object->Add<RateBadge>();
    badge->rate = AddValue(badge->object, "Rate", "", TypeStyle::Strong.Sized(32).OneLine(), Filling());
    return badge;
}
