/*
 * Shows a fuel count on a pump picture: the builder makes the label empty, so nothing can be read
 * until the first Show.
 */
#include "games/spatial/cabrivo/view/fuel_pump.h"

#include <fmt/core.h>

#include "engine/animation/tween.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

// Inclusive: a fuel of 2 is already red, and 3 still has the colour of ink.
constexpr int LOW_FUEL = 2;

}  // namespace

void FuelPump::Show(int fuel) {
    FuelText->text = Localized("Cabrivo_Fuel", fmt::format("<size=104>{}</size>", fuel));
    FuelText->color = fuel <= LOW_FUEL ? Palette::Wrong : Palette::Ink;
    // Set at once to give the tween a size to shrink from.
    FuelText->object->SetScale(1.15f);
    Tween::Scale(FuelText->object, 1, 0.2f, {.unscaled = unscaled});
}

Ref<FuelPump> AddFuelPump(Ref<Object> parent, Placement placement) {
    placement.size = {280, 480};
    auto picture = AddPicture(parent, "Pump", "./art/pump.svg", placement);
    picture->takesTouches = false;
    auto pump = picture->object->Add<FuelPump>();
    pump->FuelText = AddValue(picture->object, "FuelText", "", TypeStyle::Strong.Spaced(1.15f),
                              {.at = {-20, 104}, .size = {184, 200}});
    return pump;
}
