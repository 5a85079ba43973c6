/*
 * Lays out the land of a level and plays the small scenes on it. AddRescueLand makes one original
 * of each part and sets it aside, and GenerateGround places copies where the RescueMap says.
 * PlacePad also collects the pads' scripts in helipads, from which LetPassengersOut later takes
 * the passengers. The solids get their names from RescueNames, and contacts are told apart by
 * these names, so a part's name decides how a touch is treated.
 */
#include "games/attention/rotorwyn/world/rescue_land.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/core/chance.h"
#include "engine/physics/body_shape.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/rescue_names.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_random_character.h"
#include "shell/kit/kit.h"

namespace {

// With this pivot a part hangs down from its position, and with BY_FOOT it stands on it. So the
// position of a pad is the height of its surface.
constexpr Vec2 BY_TOP{0.5f, 1};
constexpr Vec2 BY_FOOT{0.5f, 0};
constexpr float GROUND_DEPTH = 14;
constexpr float TURF_DEPTH = 1.4f;
// The thickness of the pad as drawn. The solid part is just SURFACE thick.
constexpr float SLAB = 1.5f;
/// Only a pad's surface is a place to land. What stands below it is a wall.
constexpr float SURFACE = 0.3f;
/// So far inside a pad's ends a building's walls are solid, so that a skid at the rim touches the pad alone.
constexpr float EAVES = 0.5f;
/// The helicopter stands as soon as a part of it is over a platform, so each is shown so much wider at both ends.
constexpr float OVERHANG = 1.8f;
/// On the base, from one of the rescued to the next, and from the helicopter's middle.
constexpr float PASSENGER_PITCH = 1.5f;
constexpr float BESIDE_THE_HELICOPTER = 4;
/// The turf reaches so far past the boundaries that no screen shows its end.
constexpr float TURF_MARGIN = 60;

/// By sky.
struct GroundLook {
    Color turf;
    Color soil;
};
// A further sky needs an entry here, and a tile picture with its number.
constexpr GroundLook GROUND_LOOKS[] = {{Color::Hex(0x7FAE35), Color::Hex(0xCF9D6C)},
                                       {Color::Hex(0x4FAF8F), Color::Hex(0xB98C6B)},
                                       {Color::Hex(0xE5BC80), Color::Hex(0xD0A05A)}};

Ref<Picture> AddLandPicture(Ref<Object> parent, std::string name, std::string image, const Placement& placement) {
    auto picture = AddShape(parent, std::move(name), Color::White, 0, placement);
    picture->image = std::move(image);
    return picture;
}

Ref<Object> AddPadTemplate(Ref<Object> land, Ref<Game_Rotorwyns> game) {
    auto shape = AddSolid(land, RescueNames::PAD, {.size = {TerrainResource::width, SURFACE}, .pivot = BY_TOP});
    auto helipad = shape->object->Add<Game_Rotorwyns_Helipad>();
    helipad->mainScript = game;
    // He starts right of the middle with his feet on the surface. Game_Rotorwyns_Helipad moves him
    // along the pad by this same position, so the anchor and the pivot must fit its ends.
    helipad->passenger =
        AddLandPicture(shape->object, "Passenger", "",
                       {.at = {3.7f, 0}, .size = {3.9f, 5.2f}, .anchors = Anchors::Top, .pivot = BY_FOOT})
            ->object;
    helipad->passenger->Add<Game_Rotorwyns_RandomCharacter>();
    AddLandPicture(shape->object, "Picture", "./art/pad.svg",
                   {.size = {TerrainResource::width + 2 * OVERHANG, SLAB}, .anchors = Anchors::Top, .pivot = BY_TOP});
    shape->contacts.began += {helipad, &Game_Rotorwyns_Helipad::Touch};
    return shape->object;
}

/// It stands at the right; mirrored, at the left.
Ref<Object> AddBoundaryTemplate(Ref<Object> land) {
    constexpr float HEIGHT = 60;
    auto cliff = land->AddChild("Cliff", {.at = {0, RescueMap::GROUND_TOP}});
    AddLandPicture(cliff, "Picture", "./art/cliff.svg", {.at = {-0.5f, -0.1f}, .size = {48, 34}, .pivot = Vec2(0, 0)});
    AddSolid(cliff, RescueNames::BOUNDARY, {.size = {4, HEIGHT}, .pivot = Vec2(0, 0)});
    // Lies 14 before the rock on the side of play, so the helicopter meets it before it meets the
    // solid wall.
    AddTrigger(cliff, RescueNames::EXIT, {.at = {-14, 0}, .size = {1, HEIGHT}, .pivot = BY_FOOT});
    return cliff;
}

}  // namespace

void RescueLand::GenerateGround(const RescueMap& map, int skyIndex) {
    LayTiles(map, skyIndex);
    Copy(boundary)->at.x = map.RightBoundary();
    Ref<Object> leftBoundary = Copy(boundary);
    leftBoundary->at.x = RescueMap::LEFT_BOUNDARY;
    // Mirroring the whole cliff turns its parts too: the rock reaches out to the left, and the
    // exit lies 14 to the right of the boundary.
    leftBoundary->scale.x = -1;
    PlaceBase(map.IsFlat());
    for (const RescueMap::Pad& dealt : map.pads) PlacePad(dealt);
}

void RescueLand::LayTiles(const RescueMap& map, int skyIndex) {
    for (int i = 0; i < map.tiles; ++i) {
        Ref<Object> copy = Copy(tile);
        copy->at.x = RescueMap::f_startPos + RescueMap::i_tileGap * static_cast<float>(i);
        // On flat ground the tiles hold things up. Among buildings they merely report a touch.
        copy->Get<BodyShape>()->isTrigger = !map.IsFlat();
        Ref<Object> plants = copy->Find("Plants");
        plants->Get<Picture>()->image = fmt::format("./art/tile_{}.svg", skyIndex);
        plants->scale.x = Chance::Hits(0.5f) ? -1 : 1;
    }
    Ref<Object> band = Copy(soil);
    band->SendToBack();
    // The soil starts TURF_MARGIN before the left boundary, so the margin counts twice: boundaries
    // 300 apart give a width of 420. The turf fills its parent and follows along.
    band->size.x = map.RightBoundary() - RescueMap::LEFT_BOUNDARY + 2 * TURF_MARGIN;
    band->Get<Picture>()->color = GROUND_LOOKS[skyIndex].soil;
    band->Find("Turf")->Get<Picture>()->color = GROUND_LOOKS[skyIndex].turf;
}

void RescueLand::PlaceBase(bool isFlat) {
    // The map gives the height of a helicopter that stands on the base. Taking off the depth of
    // its skids gives the deck itself.
    const float top =
        (isFlat ? RescueMap::f_position_flat : RescueMap::f_position_build) - Game_Rotorwyns_Helicopter::SKID_DEPTH;
    Ref<Object> copy = Copy(base);
    copy->at = {RescueMap::BASE_X, top};
    copy->Find("Picture")->Get<Picture>()->image = isFlat ? "./art/base.svg" : "./art/building_base.svg";
}

void RescueLand::PlacePad(const RescueMap::Pad& dealt) {
    const TerrainResource& kind = dealt.kind;
    // Nil means a pad without a building, so no walls are placed beneath it.
    if (kind.type != TerrainResource::PlatformType::Nil) {
        Ref<Object> walls = Copy(building);
        walls->at.x = dealt.x;
        // The walls stop where the solid part of the pad begins. With a pad 10 above the ground
        // they are 9.7 high.
        walls->size.y = kind.top - SURFACE - RescueMap::GROUND_TOP;
        walls->Find("Picture")->Get<Picture>()->image =
            fmt::format("./art/building_{}_{}.svg", static_cast<int>(kind.type), kind.i_buildingHeight);
    }
    Ref<Object> copy = Copy(pad);
    copy->at = {dealt.x, kind.top};
    helipads.push_back(copy->Get<Game_Rotorwyns_Helipad>());
}

// Puts the pointer above the platform, or at the edge of the view nearest to it. The clamp needs a
// view at least 3 wide, as its bounds would cross otherwise.
void RescueLand::PointAt(Vec2 platform, const Rect& seen) {
    constexpr float ABOVE = 4.2f;
    constexpr float FROM_EDGE = 1.5f;
    const float x = std::clamp(platform.x, seen.min.x + FROM_EDGE, seen.max.x - FROM_EDGE);
    pointer->at = Vec2(x, platform.y + ABOVE);
    // The clamp gives back a value within the bounds unchanged, so the exact comparison tells
    // whether the platform is in view. If it lies beyond the right edge, the pointer is turned by
    // 90, and beyond the left by -90.
    pointer->rotation = x == platform.x ? 0.0f : x < platform.x ? 90.0f : -90.0f;
}

Routine RescueLand::SendHearts(Vec2 place) {
    constexpr float RISE_SECONDS = 1.4f;
    // The hearts get a parent of their own, so that one Destroy at the end clears them away.
    const Ref<Object> hearts = object->AddChild("Hearts", {.at = place});
    for (Vec2 offset : {Vec2(-4, 2), Vec2(4.5f, 3), Vec2(0.5f, 4)}) {
        const Ref<Object> sent = Copy(heart, hearts);
        sent->at = offset;
        // Each heart rises by 5 and drifts outwards by a quarter of its offset: the first goes
        // from -4 to -5.
        Tween::Move(sent, offset + Vec2(offset.x / 4, 5), RISE_SECONDS, {.ease = Ease::Out});
        Tween::Fade(sent, 0, RISE_SECONDS, {.ease = Ease::In});
        co_await Seconds(0.2f);
    }
    // The last heart has already had 0.2 seconds by now, so its rise of 1.4 is over before the
    // parent is destroyed. The whole takes 3 * 0.2 + 1.4 = 2 seconds.
    co_await Seconds(RISE_SECONDS);
    hearts->Destroy();
}

void RescueLand::LetPassengersOut(Vec2 skids) {
    std::vector<float> places;
    // The deck is drawn wider than it is solid by OVERHANG, and the rescued may stand there too,
    // up to 1 from its drawn end.
    const float end = RescueMap::BASE_WIDTH / 2 + OVERHANG - 1;
    for (float x = -end; x <= end; x += PASSENGER_PITCH) {
        if (std::abs(RescueMap::BASE_X + x - skids.x) > BESIDE_THE_HELICOPTER) places.push_back(RescueMap::BASE_X + x);
    }
    // The nearest places come first, so a small group gathers by the helicopter and not at one end
    // of the deck.
    std::ranges::sort(places, {}, [&](float x) { return std::abs(x - skids.x); });
    // With more passengers than places, the rest are not brought out. The pads are taken in the
    // order of the map, without asking whether their passengers were rescued.
    for (size_t i = 0; i < std::min(helipads.size(), places.size()); ++i) {
        const Ref<Object> passenger = helipads[i]->passenger;
        // In front of the helicopter, whose tail would hide some of them.
        passenger->SetParent(object->Parent());
        // Set after the change of parent, because a position counts from the parent.
        passenger->at = skids;
        Tween::Move(passenger, {places[i], skids.y}, 0.6f);
        // RescueSuccess has faded the passenger to 0, so he has to be faded in again.
        Tween::Fade(passenger, 1, 0.3f);
    }
}

Ref<RescueLand> AddRescueLand(Ref<Object> world, Ref<Game_Rotorwyns> game) {
    constexpr Vec2 ON_THE_GROUND{0, RescueMap::GROUND_TOP};
    auto land = world->AddChild("Land")->Add<RescueLand>();
    land->tile = AddSolid(land->object, RescueNames::GROUND,
                          {.at = ON_THE_GROUND, .size = {RescueMap::i_tileGap, GROUND_DEPTH}, .pivot = BY_TOP})
                     ->object;
    AddLandPicture(land->tile, "Plants", "",
                   {.at = {0, -0.1f}, .size = {RescueMap::i_tileGap, 5}, .anchors = Anchors::Top, .pivot = BY_FOOT});
    AddLandPicture(land->tile, "Stones", "./art/stones.svg",
                   {.at = {0, -2}, .size = {RescueMap::i_tileGap, 8}, .anchors = Anchors::Top, .pivot = BY_TOP});
    // The width stays 0 until LayTiles knows the length of the map. The pivot is at the upper
    // left, so the band then grows to the right.
    land->soil = AddShape(land->object, "Soil", Color::White, 0,
                          {.at = {RescueMap::LEFT_BOUNDARY - TURF_MARGIN, RescueMap::GROUND_TOP},
                           .size = {0, GROUND_DEPTH},
                           .pivot = Vec2(0, 1)})
                     ->object;
    // The inset from below leaves a strip of TURF_DEPTH at the top of the soil.
    AddShape(land->soil, "Turf", Color::White, 0, Filling({.bottom = GROUND_DEPTH - TURF_DEPTH}));

    auto base = AddSolid(land->object, std::string("Base") + RescueNames::PAD,
                         {.size = {RescueMap::BASE_WIDTH, 2}, .pivot = BY_TOP});
    base->contacts.began += {game, &Game_Rotorwyns::CheckRoundEnd};
    AddLandPicture(base->object, "Picture", "",
                   {.at = {0, 2},
                    .size = {RescueMap::BASE_WIDTH + 2 * OVERHANG, 10},
                    .anchors = Anchors::Top,
                    .pivot = Vec2(0.5f)});
    land->base = base->object;

    // PlacePad sets the height, which differs from pad to pad.
    land->building = AddSolid(land->object, RescueNames::BUILDING,
                              {.at = ON_THE_GROUND, .size = {TerrainResource::width - 2 * EAVES, 0}, .pivot = BY_FOOT})
                         ->object;
    // The negative insets widen the picture to the full width of the pad. Its top lies 0.7 below
    // the walls' top and so 1 below the pad's surface, where the drawn slab of 1.5 covers the
    // edge.
    AddLandPicture(land->building, "Picture", "", Filling({.left = -EAVES, .top = 1 - SURFACE, .right = -EAVES}));
    land->pad = AddPadTemplate(land->object, game);
    land->boundary = AddBoundaryTemplate(land->object);
    land->heart = AddLandPicture(land->object, "Heart", "./art/heart.svg", {.size = {1.9f, 1.75f}})->object;
    // Has to come after the last template and before the pointer, which is used itself and not
    // copied.
    for (const Ref<Object>& original : land->object->Children()) original->SetAside();

    land->pointer = land->object->AddChild("Pointer", {.active = false});
    // The hop is on the picture and not on the pointer, so it does not disturb the position and
    // rotation that PointAt sets.
    AddLandPicture(land->pointer, "Picture", "./art/here.svg", {.size = {2.4f, 2.8f}, .pivot = BY_FOOT})
        ->object->Add<Animator>()
        ->AddState("Hop", {.loop = true, .tracks = {Track::Offset({{0, {}}, {0.5f, {0, 0.8f}}, {1, {}}})}});
    return land;
}
