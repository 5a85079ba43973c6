/*
 * Draws a belt along one path that bands, dashes and plates share, with places given as a fraction
 * from 0 at the hatch to 1 at the mat. `AddConveyor` works out the path first, since the rest
 * reads it. `Show` places plates from a list it is given and `Advance` moves the dashes; neither
 * touches the other's objects, so the caller keeps them in step.
 */
#include "games/memory/platora/belt/conveyor.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/animation/named_path.h"
#include "engine/canvas/line_strip.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/angle_of.h"
#include "games/memory/platora/belt/game_platora_obj.h"
#include "shell/kit/kit.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version_images_localization.h"

namespace {

constexpr int DASHES = 20;
constexpr int BELT_STRETCHES = 80;
constexpr float scaleMinSize = 0.6f;
constexpr float scaleMaxSize = 1.2f;
constexpr float FULL_SIZE_FROM = 0.7f;

/// At equal distances, so that a plate keeps its pace in the bend.
std::vector<Vec2> PathNodes(Vec2 hatch, float bendX, Vec2 mat) {
    // The hatch has to lie above the mat, as this is divided by below, and `bendX` to the left of
    // both.
    const float radius = (hatch.y - mat.y) / 2;
    const float outward = hatch.x - bendX;
    const float bend = std::numbers::pi_v<float> * radius;
    const float length = outward + bend + mat.x - bendX;
    std::vector<Vec2> nodes;
    for (int i = 0; i <= BELT_STRETCHES; ++i) {
        // `past` is the distance beyond the start of the bend, below zero on the way out. What the
        // clamp cuts off lies on a straight and moves the node to the right of `bendX`. With hatch
        // {400, 300}, bendX −200 and mat {300, 100}, the radius is 100 and the length 600 + 314 +
        // 500 = 1414; step 40 is at 707, so `past` is 107, the angle 1.07 and the node about
        // {−288, 248}.
        const float past = length * static_cast<float>(i) / BELT_STRETCHES - outward;
        const float inBend = std::clamp(past, 0.0f, bend);
        const float angle = inBend / radius;
        nodes.emplace_back(bendX - radius * std::sin(angle) + std::abs(past - inBend),
                           mat.y + radius * (1 + std::cos(angle)));
    }
    return nodes;
}

void AddBand(Ref<Conveyor> conveyor, std::string name, Color color, float y) {
    auto band = conveyor->object->AddChild(std::move(name), {.at = {0, y}})->Add<LineStrip>();
    band->color = color;
    band->width = 132;
    band->points = conveyor->path->points;
}

void AddHatch(Ref<Object> belt, Vec2 at) {
    auto hatch = AddPicture(belt, "Hatch", "./art/hatch.svg", {.at = at, .size = {208, 240}})->object;
    AddPicture(hatch, "Sill", "./art/sill.svg", {.at = {0, -58}, .size = {208, 54}, .pivot = Vec2(0.5f, 1)});
}

}  // namespace

void Conveyor::Show(const std::deque<Plate>& onBelt) {
    for (int slot = 0; slot < PlateBelt::MOST_PLATES; ++slot) {
        // The last of them is drawn in front.
        Ref<Game_Platora_obj> view = plates[PlateBelt::MOST_PLATES - 1 - slot];
        // A plate at 0 has not come out yet and is hidden, as are views without a plate. The next
        // line keeps those from reading past the end of the list.
        view->object->SetActive(slot < std::ssize(onBelt) && onBelt[slot].pathPosition > 0);
        if (!view->object->IsActive()) continue;
        const Plate& plate = onBelt[slot];
        view->Show(plate, dishes.at(plate.platoraID));
        view->object->at = path->PointAt(plate.pathPosition);
        // Grows from 0.6 at the hatch to 1.2 at 0.7 of the way; at 0.35 it is 0.9.
        view->object->SetScale(Lerp(scaleMinSize, scaleMaxSize, plate.pathPosition / FULL_SIZE_FROM));
    }
}

void Conveyor::Advance(float distance) {
    travelled += distance;
    for (int i = 0; i < DASHES; ++i) {
        // With 0.98 travelled, dash 1 comes to 1.03 and so starts again at 0.03.
        const float fraction = Repeat(travelled + static_cast<float>(i) / DASHES, 1);
        const Vec2 along = path->PointAt(fraction + 0.01f) - path->PointAt(fraction - 0.01f);
        dashes[i]->at = path->PointAt(fraction);
        dashes[i]->rotation = AngleOf(along);
    }
}

Vec3 Conveyor::MatPosition() const { return object->ToWorld(Vec3(path->PointAt(1), 0)); }

Ref<Conveyor> AddConveyor(Ref<Object> parent, Vec2 hatch, float bendX, Vec2 mat) {
    auto belt = parent->AddChild("Conveyor");
    auto conveyor = belt->Add<Conveyor>();
    conveyor->path = belt->Add<NamedPath>();
    conveyor->path->points = PathNodes(hatch, bendX, mat);
    const bool isIndian = Edition::IsIndian();
    AddBand(conveyor, "Shadow", Palette::Shadow, -32);
    AddBand(conveyor, "Edge", isIndian ? Color::Hex(0x3F6212) : Palette::Deep, -16);
    AddBand(conveyor, "Belt", isIndian ? Color::Hex(0x55801C) : Palette::BaseDark, 0);
    for (int i = 0; i < DASHES; ++i)
        conveyor->dashes.push_back(
            AddShape(belt, "Dash", Color::White.WithAlpha(0.2f), Picture::ROUND, {.size = {8, 100}})->object);
    conveyor->Advance(0);

    AddPicture(belt, "Mat", "./art/mat.svg", {.at = mat - Vec2(0, 8), .size = {400, 170}});
    for (Ref<Game_Platora_obj>& plate : conveyor->plates) plate = AddPlate(belt);
    // Added after the plates and so drawn over them, which lets them come out from behind it.
    AddHatch(belt, hatch + Vec2(24, 22));
    conveyor->Show({});
    return conveyor;
}

// `Show` finds a picture by its index in such a list, so the order decides which dish a
// `platoraID` stands for.
std::vector<std::string> PlatoraDishes() {
    if (Edition::IsIndian()) return IndianVersionImagesLocalization::instance->GetLocalizedImages();
    std::vector<std::string> images;
    for (const char* dish : {"cupcake", "cheese", "fish", "apple", "burger", "carrot", "grapes", "ice_cream", "pizza",
                             "broccoli", "drumstick", "tea"})
        images.push_back(std::string("./art/") + dish + ".svg");
    return images;
}
