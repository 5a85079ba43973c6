/*
 * Paints the sky for a given time of day and moves its clouds and stars. AddSky builds the parts
 * once; UpdateBackgroundToTime then derives from the time the mesh colours, the place of sun and
 * moon, the tints, the lit windows and whether the stars are on. DrawBackground::EveryFrame only
 * fades the stars towards the state that was set last, and the clouds drift by themselves whatever
 * the time.
 */
#include "games/spatial/zonivar/clock/draw_background.h"

#include <fmt/core.h>

#include <algorithm>
#include <span>

#include "engine/animation/named_path.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/spatial/zonivar/rules/time_question.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SKY_SCALE = 9.6f;
constexpr Vec2 MESH_REACH{300, 100};
constexpr Vec2 SKYLINE_SIZE{250, 62.5f};
constexpr int numSides = 5;
/// Where clouds and stars are scattered.
constexpr float MIN_X = -118, MAX_X = 115, MIN_Y = 45, MAX_Y = 90;
constexpr int SUNRISE = TimeQuestion::SUNRISE;
constexpr int SUNSET = TimeQuestion::SUNSET;
constexpr int NIGHT_LENGTH = TimeQuestion::DAY - (SUNSET - SUNRISE);

/// A colour at an hour of the day. Between two of them it is blended.
struct HourColor {
    float hour;
    Color color;
};

// Every second vertex has twice the blue, which these allow for. Dawn leans to red and day to violet, or the blend
// of gold and blue would be a dull green.
constexpr Color NIGHT_LOW{0.15f, 0.18f, 0.32f}, NIGHT_HIGH{0.03f, 0.07f, 0.18f};
constexpr Color DAWN_LOW{1, 0.77f, 0.3f}, DAWN_HIGH{1, 0.87f, 0.5f};
constexpr Color DAY_LOW{0.87f, 0.93f, 1}, DAY_HIGH{0.56f, 0.74f, 1};
constexpr Color DUSK_LOW{1, 0.58f, 0.4f}, DUSK_HIGH{0.56f, 0.4f, 0.52f};
// Two neighbours with the same colour hold it between them, as from 8 to 17. ColorAt needs
// ascending hours and at least two entries.
constexpr HourColor HORIZON[] = {{5, NIGHT_LOW}, {6, DAWN_LOW},  {7, DAWN_LOW},  {8, DAY_LOW},
                                 {17, DAY_LOW},  {18, DUSK_LOW}, {19, DUSK_LOW}, {20, NIGHT_LOW}};
constexpr HourColor ZENITH[] = {{5, NIGHT_HIGH}, {6, DAWN_HIGH},  {7, DAWN_HIGH},  {8, DAY_HIGH},
                                {17, DAY_HIGH},  {18, DUSK_HIGH}, {19, DUSK_HIGH}, {20, NIGHT_HIGH}};

constexpr Color nightCloud = Color::Hex(0xE4ECFF).WithAlpha(0.22f);
constexpr Color sunriseCloud = Color::Hex(0xFFF7E2).WithAlpha(0.8f);
constexpr Color dayCloud = Color::White.WithAlpha(0.8f);
constexpr Color sunsetCloud = Color::Hex(0xFBC4D6).WithAlpha(0.6f);
constexpr HourColor CLOUDS[] = {{6, nightCloud},   {7, sunriseCloud}, {8, dayCloud},   {17, dayCloud},
                                {18, sunsetCloud}, {19, sunsetCloud}, {20, nightCloud}};

constexpr Color nightbuilding = Color::Hex(0x3D4C78);
constexpr HourColor SKYLINE[] = {{6, nightbuilding}, {7, Color::White}, {17, Color::White}, {18, nightbuilding}};
constexpr Color sunset = Color::Hex(0xFFAA78);
constexpr HourColor SUN_TINT[] = {{7, sunset}, {8, Color::White}, {17, Color::White}, {18, sunset}};

Color ColorAt(std::span<const HourColor> table, float hour) {
    // The search leaves out the first and the last entry, so next has a neighbour before it and is
    // never the end, even for an hour outside the table. In HORIZON, 7.5 finds the entry for 8 and
    // blends DAWN_LOW and DAY_LOW half and half.
    const auto next = std::ranges::upper_bound(table.begin() + 1, table.end() - 1, hour, {}, &HourColor::hour);
    return Lerp(next[-1].color, next->color, InverseLerp(next[-1].hour, next->hour, hour));
}

// Stacks numSides bands of two triangles from the bottom up. The lowest row goes from left to
// right, the later ones from right to left: the second band joins vertices 2 and 3 with 4 and 5.
void CreateMesh(Ref<FlatMesh> mesh) {
    mesh->vertices = {{-MESH_REACH.x, 0, 0}, {MESH_REACH.x, 0, 0}};
    mesh->triangles = {0, 1, 2, 0, 2, 3};
    for (int k = 1; k <= numSides; ++k) {
        for (float x : {MESH_REACH.x, -MESH_REACH.x}) mesh->vertices.emplace_back(x, MESH_REACH.y * k / numSides, 0);
        if (k < numSides)
            mesh->triangles.insert(mesh->triangles.end(),
                                   {2 * k, 2 * k + 1, 2 * k + 2, 2 * k + 1, 2 * k + 2, 2 * k + 3});
    }
}

Ref<Picture> AddSkyPicture(Ref<Object> parent, const std::string& name, const Placement& placement, int variants = 0) {
    auto picture = AddShape(parent, name, Color::White, 0, placement);
    picture->image =
        variants > 0 ? fmt::format("./art/{}_{}.svg", name, Chance::Below(variants) + 1) : "./art/" + name + ".svg";
    return picture;
}

Ref<Picture> CreateObject(Ref<Object> parent, const std::string& name, Vec2 size, int variants) {
    const Vec2 place{Chance::Between(MIN_X, MAX_X), Chance::Between(MIN_Y, MAX_Y)};
    return AddSkyPicture(parent, name, {.at = place, .size = size / Chance::Between(0.5f, 2.0f)}, variants);
}

}  // namespace

// At one unit a second, the way from MINX to MAXX takes five minutes.
void Game_Zonivar_Cloud::EveryFrame() { object->at.x = object->at.x < MAXX ? object->at.x + Clock::FrameTime() : MINX; }

void DrawBackground::ShowSkyline(const City& city) {
    building->image = fmt::format("./art/skyline_{}.svg", city.skyline);
    buildingLight->image = fmt::format("./art/windows_{}.svg", city.skyline);
    // It grows to fill a very wide screen.
    const float scale = std::max(object->Parent()->MeasuredSize().x / (SKY_SCALE * SKYLINE_SIZE.x), 1.0f);
    // A parent 3000 wide gives 3000 / (9.6 * 250) = 1.25, and up to 2400 it stays 1. Both layers
    // need the same scale, or the windows would leave their buildings.
    for (const auto& layer : {building, buildingLight}) layer->object->SetScale(scale);
}

void DrawBackground::UpdateBackgroundToTime(int hours, int mins) {
    const int minutes = 60 * hours + mins;
    const float hour = static_cast<float>(minutes) / 60;
    ChangeColor(ColorAt(HORIZON, hour), ColorAt(ZENITH, hour));
    PlaceSunOrMoon(minutes);
    sunObj->color = ColorAt(SUN_TINT, hour);
    building->color = ColorAt(SKYLINE, hour);
    buildingLight->object->SetActive(hour <= 6.5f || hour >= 17.5f);
    for (const auto& cloud : cloudGenerated) cloud->color = ColorAt(CLOUDS, hour);
    starsAreOn = hours < 6 || hours >= 20;
}

void DrawBackground::ChangeColor(Color horizon, Color above) {
    mesh->colors.clear();
    // The colours must match the vertices of CreateMesh in number and order: two for each of the
    // six rows, twelve in all.
    for (int k = 0; k <= numSides; ++k) {
        const float height = static_cast<float>(k) / numSides;
        const Color color = Lerp(horizon, above, 2 * height);
        mesh->colors.push_back(color);
        // The blue is blended over the full height and then doubled: the night horizon's 0.32
        // becomes 0.64, while the 1 of the day is cut back to 1.
        mesh->colors.push_back({color.r, color.g, Clamp01(2 * Lerp(horizon.b, above.b, height))});
    }
}

void DrawBackground::PlaceSunOrMoon(int minutes) {
    const bool isDay = TimeQuestion::IsByDay(minutes);
    sunObj->object->SetActive(isDay);
    moonObj->object->SetActive(!isDay);
    // After sunset the next sunrise is tomorrow's, and SUNSET + NIGHT_LENGTH equals DAY + SUNRISE.
    // What is left of the night falls from 1 to 0, as what is left of the day does for the sun, so
    // both travel controlPath from its last point, on the left, to its first.
    const int untilSunrise = minutes < SUNRISE ? SUNRISE - minutes : SUNSET + NIGHT_LENGTH - minutes;
    sunObj->object->at = controlPath->PointAt(Ratio(SUNSET - minutes, SUNSET - SUNRISE));
    moonObj->object->at = controlPath->PointAt(Ratio(untilSunrise, NIGHT_LENGTH));
}

void DrawBackground::EveryFrame() {
    // A full fade takes half a second.
    stars->alpha = MoveTowards(stars->alpha, starsAreOn ? 1 : 0, 2 * Clock::FrameTime());
}

Ref<DrawBackground> AddSky(Ref<Object> parent) {
    auto object = parent->AddChild("Sky", {.anchors = Anchors::Bottom, .scale = SKY_SCALE});
    auto sky = object->Add<DrawBackground>();
    sky->mesh = object->Add<FlatMesh>();
    CreateMesh(sky->mesh);

    sky->stars = object->AddChild("Stars")->Add<OpacityGroup>();
    sky->stars->alpha = 0;
    // All stars hang below one group, so that a single alpha fades them together. Their number is
    // drawn once, when the loop starts.
    for (int left = Chance::Between(20, 35); left > 0; --left) CreateObject(sky->stars->object, "star", {2, 2}, 2);
    for (int left = Chance::Between(10, 15); left > 0; --left) {
        sky->cloudGenerated.push_back(CreateObject(object, "cloud", {18, 8}, 3));
        sky->cloudGenerated.back()->object->Add<Game_Zonivar_Cloud>();
    }

    // It keeps above the clock and the panel, so that sun and moon are always seen.
    sky->controlPath = object->AddChild("SunPath")->Add<NamedPath>();
    sky->controlPath->points = {{66, 89}, {36, 91}, {0, 91}, {-36, 91}, {-66, 83}};
    sky->sunObj = AddSkyPicture(object, "sun", {.size = {18, 18}});
    sky->moonObj = AddSkyPicture(object, "moon", {.size = {14, 14}}, 3);

    // The pivot on the lower edge keeps the skyline on the ground when ShowSkyline enlarges it.
    const Placement skyline{.size = SKYLINE_SIZE, .pivot = Vec2(0.5f, 0)};
    sky->building = AddShape(object, "Skyline", Color::White, 0, skyline);
    sky->buildingLight = AddShape(object, "Windows", Color::White, 0, skyline);
    return sky;
}
