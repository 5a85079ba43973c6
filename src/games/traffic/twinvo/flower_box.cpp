/*
 * Builds a wooden box with a row of leaves and a row of buds, and turns the buds into flowers one
 * by one from the left. `opened` counts on without end and alone decides both the place and the
 * kind of the next flower. `AddFlowerBox` must have filled `flowers` before `Open`, which divides
 * by their number.
 */
#include "games/traffic/twinvo/flower_box.h"

#include <fmt/core.h>

#include <array>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"

void FlowerBox::Open() {
    constexpr std::array KINDS = {"pink", "white", "violet"};
    constexpr float OPENING_SECONDS = 0.4f;
    // When all are open, others take their places.
    const size_t round = opened / flowers.size();
    const Ref<Picture> flower = flowers[opened % flowers.size()];
    // The eleventh opening returns to the first of ten places with `round` 1: (10 + 1) % 3 gives
    // violet, where pink stood.
    flower->image = fmt::format("./art/flower_box/{}.svg", KINDS[(opened + round) % KINDS.size()]);
    flower->object->SetScale(0.2f);
    Tween::Scale(flower->object, 1.1f, OPENING_SECONDS, {.ease = Ease::Out});
    ++opened;
}

Ref<FlowerBox> AddFlowerBox(Ref<Object> card) {
    constexpr int PLACES = 10;
    constexpr Color WOOD = Color::Hex(0xD99E6B), WOOD_EDGE = Color::Hex(0xB87C4B);
    auto object = card->AddChild("FlowerBox", {.at = {0, -36}, .size = {-64, 30}, .anchors = Anchors::BottomEdge});
    object->Add<OpacityGroup>()->blocksInput = false;
    AddShape(object, "Edge", WOOD_EDGE, 12, Filling({.top = 6, .bottom = -6}));
    AddShape(object, "Wood", WOOD, 12, Filling());

    auto box = object->Add<FlowerBox>();
    const auto addRow = [object](const std::string& name, Vec2 size) {
        std::vector<Ref<Picture>> row;
        for (int i = 0; i < PLACES; ++i) {
            // The middle of each tenth of the width, from 0.05 to 0.95.
            const Anchors place = Anchors::At((static_cast<float>(i) + 0.5f) / PLACES, 1);
            row.push_back(AddPicture(object, "Plant", fmt::format("./art/flower_box/{}.svg", name),
                                     {.at = {0, -6}, .size = size, .anchors = place, .pivot = Vec2(0.5f)}));
        }
        return row;
    };
    addRow("leaves", {90, 48});
    box->flowers = addRow("bud", {44, 44});
    return box;
}
