/*
 * Builds and updates the strip that shows lives, open goals and the current instruction.
 * AddCrossingStrip creates the parts and stores them, Begin fits them to a level, and then the
 * game reports changes through ShowLives, ShowGoals and Ask. The instruction's place or width is
 * renewed every frame, depending on whether Explain has named a light.
 */
#include "games/traffic/vrkn/crossing_strip.h"

#include <utility>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/instruction.h"
#include "games/traffic/vrkn/rules/crossing_tally.h"
#include "games/traffic/vrkn/vrkn_row.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

/// Of the hearts and the goals.
constexpr float COUNTERS_WIDTH = 864;

// Puts the new text in and compares it with the old one, so an unchanged count is left alone. A
// changed one jumps to 1.15 times its size and shrinks back in 0.3 s.
void ShowCount(Ref<Label> label, int count) {
    const std::string text = Localized("VRKN_ToGo", std::to_string(count));
    if (std::exchange(label->text, text) == text) return;
    label->object->SetScale(1.15f);
    Tween::Scale(label->object, 1, 0.3f);
}

// Returns the label of the count. Its parent is the whole goal, which Begin relies on to hide a
// goal of zero.
Ref<Label> AddGoal(Ref<Object> strip, std::string name, std::string image, float x, Vec2 pictureSize) {
    auto goal = AddShape(strip, std::move(name), Palette::Mist, Picture::ROUND,
                         {.at = {x, 0}, .size = {pictureSize.x + 192, 88}, .anchors = Anchors::Left})
                    ->object;
    AddPicture(goal, "Picture", std::move(image), {.at = {20, 0}, .size = pictureSize, .anchors = Anchors::Left});
    return AddValue(goal, "Count", "", TypeStyle::Strong.Sized(36).OneLine(),
                    {.at = {-90, 0}, .size = {164, 80}, .anchors = Anchors::Right, .pivot = Vec2(0.5f)});
}

}  // namespace

void CrossingStrip::Begin(int lives, const CrossingTally& tally) {
    // The parent is the pale heart, so hearts beyond the level's lives vanish entirely, while a
    // lost life leaves its pale one behind.
    for (int i = 0; i < std::ssize(hearts); ++i) hearts[i]->Parent()->SetActive(i < lives);
    pedestrianCountText->object->Parent()->SetActive(tally.pedestrians.goal > 0);
    ShowGoals(tally);
}

void CrossingStrip::Ask(const std::string& key) { instruction->Keep(Localized(key)); }

void CrossingStrip::Explain(Ref<Object> light) {
    explainedLight = light;
    instruction->label->fontSize = 40;
    instruction->widest = 480;
}

// Follows the explained light, if there is one. Otherwise the text may take what the counters
// leave of the strip's present width.
void CrossingStrip::EveryFrame() {
    if (explainedLight) {
        instruction->object->SetWorldPosition(explainedLight->ToWorld({56, 132, 0}));
    } else {
        instruction->widest = object->MeasuredSize().x - COUNTERS_WIDTH;
    }
}

// Takes the lives that are left, which is also the index of the heart just lost: with 2 left, the
// third heart, hearts[2], swells and shrinks away. With more lives than hearts, as in a test with
// 1000, nothing is shown.
void CrossingStrip::ShowLives(int lives) {
    if (lives >= std::ssize(hearts)) return;
    hearts[lives]->SetScale(2);
    Tween::Scale(hearts[lives], 0, 1.2f, {.ease = Ease::In});
}

void CrossingStrip::ShowGoals(const CrossingTally& tally) {
    ShowCount(carsCountText, tally.cars.ToCross());
    ShowCount(pedestrianCountText, tally.pedestrians.ToCross());
}

Ref<CrossingStrip> AddCrossingStrip(Ref<Object> parent) {
    auto object = AddShape(parent, "Strip", Palette::White, 0,
                           {.size = {0, CrossingStrip::HEIGHT}, .anchors = Anchors::BottomEdge})
                      ->object;
    auto strip = object->Add<CrossingStrip>();
    for (int i = 0; i < VrknRow::MOST_LIVES; ++i) {
        auto place = AddPicture(object, "Life", "./art/heart.svg",
                                {.at = {32 + 56 * i, 0}, .size = {52, 52}, .anchors = Anchors::Left});
        place->color = Palette::Line;
        auto heart = AddPicture(place->object, "Heart", "./art/heart.svg", Filling());
        heart->color = LookOf(TarvelComponent::Memory).edge;
        strip->hearts.push_back(heart->object);
    }
    strip->carsCountText = AddGoal(object, "CarGoal", "./art/goal_car.svg", 320, {76, 56});
    strip->pedestrianCountText = AddGoal(object, "PedestrianGoal", "./art/person_1.svg", 600, {48, 72});
    strip->instruction = AddInstruction(object, {.at = {-16, 0}, .anchors = Anchors::Right});
    strip->instruction->label->fontSize = 32;
    return strip;
}
