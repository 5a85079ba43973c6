/*
 * Puts together a cat from a tail, a body and eyes. Tail and body move in endless loops by
 * themselves, while Wake swaps the picture of the eyes for two seconds.
 */
#include "games/decision/budgetta/shop/shop_cat.h"

#include "engine/animation/animator.h"
#include "shell/kit/kit.h"

namespace {

constexpr const char* ASLEEP = "./art/cat/asleep.svg";
constexpr const char* AWAKE = "./art/cat/awake.svg";

Ref<Picture> AddPart(Ref<Object> cat, const std::string& name, const std::string& image, const Placement& placement) {
    auto part = AddPicture(cat, name, image, placement);
    // Touches go past the cat to whatever lies behind it.
    part->takesTouches = false;
    return part;
}

}  // namespace

void ShopCat::Wake() {
    // Ends an earlier look first. If the cat is woken again after 1.5 seconds, the old routine
    // would otherwise shut its eyes half a second later.
    StopAllRoutines();
    StartRoutine(LookUp());
}

Routine ShopCat::LookUp() {
    eyes->image = AWAKE;
    co_await Seconds(2);
    eyes->image = ASLEEP;
}

Ref<ShopCat> AddShopCat(Ref<Object> parent, Vec2 at) {
    auto cat = parent->AddChild("Cat", {.at = at})->Add<ShopCat>();
    auto tail = AddPart(cat->object, "Tail", "./art/cat/tail.svg",
                        {.at = {60, 28}, .size = {36, 72}, .pivot = Vec2(0.3f, 0.9f)});
    tail->object->Add<Animator>()->AddState(
        "Sway", {.loop = true, .tracks = {Track::Rotation({{0, -6}, {1.6f, 16}, {3.2f, -6}, {4.4f, -6}})}});
    auto body = AddPart(cat->object, "Body", "./art/cat/body.svg", {.size = {128, 64}, .pivot = Vec2(0.5f, 0)});
    body->object->Add<Animator>()->AddState(
        "Breathe", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {2, {1, 1.05f}}, {4, {1, 1}}})}});
    // A child of the body, so that the eyes rise and sink with its breath.
    cat->eyes = AddPart(body->object, "Eyes", ASLEEP, Filling());
    return cat;
}
