/*
 * Makes the kit's small pictures and plain shapes. Both AddDrawing and AddShape switch touches
 * off, so that a picture lying on a button leaves the tap to the button. Icons take the colour
 * they are given, while drawings of signs and the logo's mark are left untinted.
 */
#include "shell/kit/icons.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/type_style.h"

namespace {

constexpr Vec2 SIGN_SIZE{72, 72};

Ref<Picture> AddDrawing(Ref<Object> parent, std::string name, std::string image, const Placement& placement) {
    auto picture = AddPicture(parent, std::move(name), std::move(image), placement);
    picture->takesTouches = false;
    return picture;
}

}  // namespace

// Takes the bare name: "help" becomes "shell/art/icons/help.svg".
std::string IconImage(const std::string& icon) { return "shell/art/icons/" + icon + ".svg"; }

Ref<Picture> AddIcon(Ref<Object> parent, std::string name, const std::string& icon, Color color, Placement placement) {
    auto picture = AddDrawing(parent, std::move(name), IconImage(icon), WithUsualSize(placement, {56, 56}));
    picture->color = color;
    return picture;
}

Ref<Picture> AddSign(Ref<Object> parent, std::string name, Sign sign, Placement placement) {
    // Filled in before the branches, or a question or info sign would get the 56 of AddIcon
    // instead of 72.
    placement = WithUsualSize(placement, SIGN_SIZE);
    if (sign == Sign::Question || sign == Sign::Info) {
        return AddIcon(parent, std::move(name), sign == Sign::Info ? "info" : "help", Palette::BaseDark, placement);
    }
    // Whatever is not matched by name ends as the warning, and so would a new kind of sign.
    const std::string file = sign == Sign::Right ? "right" : sign == Sign::Wrong ? "wrong" : "warning";
    return AddDrawing(parent, std::move(name), "shell/art/signs/" + file + ".svg", placement);
}

Ref<Picture> AddBadge(Ref<Object> parent, std::string name, TarvelComponent component, Placement placement) {
    const ComponentLook look = LookOf(component);
    auto disc = AddShape(parent, std::move(name), look.face, Picture::ROUND, WithUsualSize(placement, SIGN_SIZE));
    // Anchored by shares, the icon keeps 0.62 of the disc at any size, about 45 of 72.
    AddIcon(disc->object, "Icon", look.icon, Palette::Ink, {.anchors = {{0.19f, 0.19f}, {0.81f, 0.81f}}});
    return disc;
}

Ref<Picture> AddShape(Ref<Object> parent, std::string name, Color color, float radius, const Placement& placement) {
    auto shape = AddBox(parent, std::move(name), color, radius, placement);
    shape->takesTouches = false;
    return shape;
}

Ref<Object> AddLogo(Ref<Object> parent, std::string name, Placement placement) {
    // Replaces any size from the caller, since the parts inside have fixed sizes. The name's box
    // of 560 is wider than the logo and sticks out by 60 on either side, so leave room there.
    placement.size = {440, 640};
    auto logo = parent->AddChild(std::move(name), placement);
    AddDrawing(logo, "Mark", "shell/art/mark.svg", {.size = {448, 448}, .anchors = Anchors::Top});
    AddLabel(logo, "Name", "Tarvel", TypeStyle::Number.Sized(168).Spaced(1.2f).OneLine(),
             {.size = {560, 208}, .anchors = Anchors::Bottom});
    return logo;
}
