#include "games/decision/budgetta/shop/shop_cat.h"

#include "engine/animation/animator.h"
#include "shell/kit/kit.h"

void AddShopCat(Ref<Object> parent, const Placement& placement) {
    auto cat = parent->AddChild("Cat", placement);
    const auto part = [&](const std::string& name, const Placement& place, const Track& doze) {
        auto picture = AddPicture(cat, name, "./art/cat/" + name + ".svg", place);
        picture->takesTouches = false;
        picture->object->Add<Animator>()->AddState("Doze", {.loop = true, .tracks = {doze}});
    };
    part("tail", {.at = {60, 28}, .size = {36, 72}, .pivot = Vec2(0.3f, 0.9f)},
         Track::Rotation({{0, -6}, {1.6f, 16}, {3.2f, -6}, {4.4f, -6}}));
    part("body", {.size = {128, 64}, .pivot = Vec2(0.5f, 0)},
         Track::Stretch({{0, {1, 1}}, {2, {1, 1.05f}}, {4, {1, 1}}}));
}
