/*
 * Takes a plot through its states: bare, marked, soaked, sprouting and in flower. The layers all
 * exist from `AddPlot` on, and the methods swap their images and fade, scale, show or hide them. A
 * round starts with `Reset`; `Plant` must come before `Grow`, since it is `Plant` that gives the
 * flower its picture.
 */
#include "games/decision/petalune/garden/game_petalune_soil.h"

#include "engine/animation/animator.h"
#include "games/decision/petalune/garden/garden_images.h"
#include "shell/kit/kit.h"

void Game_Petalune_Soil::Reset(SoilType soil, bool marked) {
    water->SetActive(marked);
    soilImage->image = ImageOf(soil);
    // With zero seconds the soil and the wet layer clear at once, so that nothing of the last
    // round lingers over the mark.
    FadeSoil(0, 0);
    Tween::Fade(wet, 0, 0);
    seed->Hide();
    flower->object->Hide();
}

void Game_Petalune_Soil::FadeSoil(float alpha, float seconds) {
    Tween::Fade(soilImage->object, alpha, seconds, motion);
}

void Game_Petalune_Soil::Soak() { Tween::Fade(wet, 1, 1, motion); }

void Game_Petalune_Soil::ShowMissedMark() {
    FadeSoil(0, 0.3f);
    // Only the scale goes to 0: the sprout stays active, so `IsSprouting` holds until `Grow` or
    // `Reset` hides it. `Plant` sets the scale anew for the next one.
    Tween::Scale(seed, 0, 0.3f, motion);
}

void Game_Petalune_Soil::Plant(const SeedPacket& packet) {
    flower->image = seedKind->image = ImageOf(packet);
    seed->Show();
    seed->SetScale(0.3f);
    Tween::Scale(seed, 1, 0.25f, motion);
}

void Game_Petalune_Soil::Grow() {
    seed->Hide();
    flower->object->Show();
    flower->object->SetScale(0.4f);
    Tween::Scale(flower->object, 1, 0.7f, motion);
}

Ref<Game_Petalune_Soil> AddPlot(Ref<Object> parent, std::string name) {
    auto ground = AddBox(parent, std::move(name), Color::Hex(0xFBF1DC), 56, {.size = Vec2(Game_Petalune_Soil::SIDE)});
    auto plot = ground->object->Add<Game_Petalune_Soil>();
    plot->object->Add<Button>();
    const auto addLayer = [&](const char* layer, const char* image, const Placement& placement) {
        auto picture = AddShape(plot->object, layer, Palette::White, 0, placement);
        picture->image = image;
        return picture;
    };
    plot->water = addLayer("Water", "./art/drop.svg", {.size = {290, 290}})->object;
    plot->soilImage = addLayer("Soil", "", Filling(Margins::All(-2)));
    plot->wet = addLayer("Wet", "./art/wet.svg", Filling(Margins::All(-2)))->object;
    // The pivot at the bottom middle keeps the sprout's foot in place while its scale changes.
    plot->seed =
        addLayer("Sprout", "./art/sprout.svg", {.at = {-30, -150}, .size = {330, 330}, .pivot = Vec2(0.5f, 0)})->object;
    auto tag = AddShape(plot->seed, "Tag", Color::Hex(0xBFE3F7), 28, {.at = {144, -124}, .size = {156, 156}});
    plot->seedKind = AddShape(tag->object, "Kind", Palette::White, 0, Filling(Margins::All(4)));
    plot->flower = addLayer("Flower", "", {.at = {0, -200}, .size = {410, 410}, .pivot = Vec2(0.5f, 0)});
    // In the wind, and no two neighbours alike.
    const float beat = 1.3f + 0.12f * static_cast<float>(parent->ChildCount() % 7);
    // A full sway takes four beats, from 5.2 s to about 8.1 s. The child count differs by 1
    // between plots side by side and by the number of columns, at most 6, between rows, so its
    // remainder by 7 is never the same for direct neighbours.
    plot->flower->object->Add<Animator>()->AddState(
        "Sway", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {beat, 4}, {3 * beat, -4}, {4 * beat, 0}})}});
    return plot;
}
