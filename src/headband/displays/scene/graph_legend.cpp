/*
 * Lays out a legend as a row of entries, where AddLegendEntry returns the empty room for a sign
 * and the caller draws into it, as AddLegendLine does with a stroke that fills the room's whole
 * width of 40.
 */
#include "headband/displays/scene/wave_parts.h"
#include "shell/kit/kit.h"

Ref<Object> AddGraphLegend(Ref<Object> parent, const Placement& placement, Anchors alignment) {
    return AddRow(parent, "Legend", placement, {.spacing = 36, .alignment = alignment});
}

Ref<Object> AddLegendEntry(Ref<Object> legend, const std::string& key, float signWidth) {
    auto entry = AddRow(legend, key, {}, {.spacing = 12});
    auto sign = entry->AddChild("Sign", {.size = {signWidth, 24}});
    AddText(entry, "Text", key, TypeStyle::Caption.Sized(30));
    return sign;
}

void AddLegendLine(Ref<Object> legend, const std::string& key, Color color, float thickness) {
    AddShape(AddLegendEntry(legend, key, 40), "Line", color, Picture::ROUND, {.size = {40, thickness}});
}
