/*
 * Builds the ride's round buttons by laying a picture and a word on the face of a silent bead.
 */
#include "games/attention/wheelix/ride_buttons.h"

#include "shell/kit/kit.h"

Ref<Button> AddRideButton(Ref<Object> parent, std::string name, const std::string& art, std::string key,
                          ButtonColors colors, Placement placement) {
    // Overwrites the caller's size, so a placement only decides where the button stands.
    placement.size = {200, 200};
    // The bead's own label stays empty, because the word is added to its face below.
    auto button = AddBead(parent, std::move(name), "", placement, colors, ButtonLook::SILENT);
    auto face = button->Get<ButtonLook>()->face->object;
    AddShape(face, "Sign", colors.ink, 0, {.at = {0, 30}, .size = {104, 104}})->image = "./art/" + art + ".svg";
    AddText(face, "Word", std::move(key), TypeStyle::Strong.Sized(34).In(colors.ink).OneLine(),
            {.at = {0, -42}, .size = {168, 52}});
    return button;
}

Ref<Button> AddJumpButton(Ref<Object> parent, std::string name, const Placement& placement) {
    return AddRideButton(parent, std::move(name), "jump_icon", "Jump", ButtonColors::Sun, placement);
}
