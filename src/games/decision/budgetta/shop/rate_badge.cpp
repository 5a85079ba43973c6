/*
 * Draws the badge for a tax or a discount. Show sets colour, corners and text together on each
 * call, so one badge can switch between the two kinds, and nothing of its last use remains.
 */
#include "games/decision/budgetta/shop/rate_badge.h"

#include "shell/kit/kit.h"

void RateBadge::Show(bool discount, const std::string& text) {
    Get<Picture>()->color = discount ? Palette::Sun : Palette::Deep;
    Get<Picture>()->radius = discount ? Picture::ROUND : 16;
    rate->color = discount ? Palette::Ink : Palette::White;
    rate->text = text;
}

Ref<RateBadge> AddRateBadge(Ref<Object> parent, Placement placement) {
    placement.size = RateBadge::SIZE;
    auto badge = AddShape(parent, "Badge", Palette::Sun, 0, placement)->object->Add<RateBadge>();
    badge->rate = AddValue(badge->object, "Rate", "", TypeStyle::Strong.Sized(40).OneLine(), Filling());
    return badge;
}
