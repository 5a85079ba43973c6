/*
 * Builds the room behind the calendar and changes it with the level and the month. AddStudy adds
 * the parts from back to front and stores in the Study component those that change later, so it
 * has to run before ShowLevel or ShowMonth. The sun, the land and the flakes start without an
 * image, and AddStudy ends by calling both methods to fill them. From then on ShowLevel sets the
 * sky, the clock and the light, while ShowMonth and HideSeason touch only the season group in the
 * window.
 */
#include "games/decision/calendro/room/study.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"

namespace {

constexpr Placement CAT{.at = {-636, -384}, .size = {168, 112}, .pivot = Vec2(0.5f, 0)};
constexpr Vec2 GLASS{190, 350};
constexpr int FLAKES = 7;

struct Daytime {
    int hour;
    Color sky;
    float sunHeight;
    Color dusk;
    bool isDark = false;
};

// Ordered by hour, as ShowLevel moves through them with the rising level; the last entry serves
// all higher levels too.
constexpr std::array<Daytime, 4> DAYTIMES = {{
    {.hour = 8, .sky = Color::Hex(0xFFE6D2), .sunHeight = -40, .dusk = Color::Hex(0xFFDCA8).WithAlpha(0.16f)},
    {.hour = 14, .sky = Color::Hex(0xBFE4FA), .sunHeight = 110, .dusk = Color::Clear},
    {.hour = 18, .sky = Color::Hex(0xFFB79B), .sunHeight = -60, .dusk = Color::Hex(0xE8806A).WithAlpha(0.24f)},
    {.hour = 22,
     .sky = Color::Hex(0x35548A),
     .sunHeight = 100,
     .dusk = Color::Hex(0x2B2F86).WithAlpha(0.42f),
     .isDark = true},
}};
constexpr int LEVELS_OF_A_DAYTIME = 3;
constexpr float SEASON_FADE_SECONDS = 0.5f;

struct Season {
    const char* land;
    const char* flake;
};

/// From December on.
constexpr std::array<Season, 4> SEASONS = {{
    {"./art/room/winter.svg", "./art/room/snow.svg"},
    {"./art/room/spring.svg", "./art/room/petal.svg"},
    {"./art/room/summer.svg", "./art/room/seed.svg"},
    {"./art/room/autumn.svg", "./art/room/tree_leaf.svg"},
}};

// Children of the glass are clipped to it. Their order puts the stars behind the sun, and the land
// and flakes in front of both.
void AddWindow(Ref<Object> room, Ref<Study> study) {
    auto glass = AddShape(room, "Window", Color::White, 0, {.at = {-847, 174}, .size = GLASS});
    glass->object->Add<Clip>();
    study->sky = glass;
    study->stars = AddPicture(glass->object, "Stars", "./art/room/stars.svg", {.size = GLASS})->object;
    study->sun = AddPicture(glass->object, "Sun", "", {.at = {-46, 0}, .size = {90, 90}});
    study->season = glass->object->AddChild("Season");
    study->season->Add<OpacityGroup>();
    study->land = AddPicture(study->season, "Land", "", {.size = GLASS});
    for (int i = 0; i < FLAKES; ++i) {
        // As 3 and 7 share no divisor, i * 3 % 7 gives each flake a column of its own. Flake 0
        // gets 190 * (0.5 / 7 - 0.5), about -81, flake 1 gets 0 and flake 2 about 81, so flakes
        // that follow each other are spread out.
        const float column = GLASS.x * ((i * 3 % FLAKES + 0.5f) / FLAKES - 0.5f);
        auto flake = AddPicture(study->season, "Flake", "", {.at = {column, GLASS.y / 2 + 12}, .size = {22, 22}});
        const float seconds = 9 + static_cast<float>(i % 3);
        auto fall = flake->object->Add<Animator>();
        // The fall starts 187 above the middle of the glass, where a flake of 22 is just out of
        // sight, and ends 187 below it, so the jump back to the start of the loop isn't seen.
        fall->AddState("Fall", {.loop = true,
                                .tracks = {Track::Offset({{0, {}},
                                                          {seconds / 2, {24, -GLASS.y / 2}, Ease::Linear},
                                                          {seconds, {0, -GLASS.y - 24}, Ease::Linear}}),
                                           Track::Rotation({{0, -40}, {seconds / 2, 50}, {seconds, -40}})}});
        fall->Play("Fall", static_cast<float>(i) / FLAKES);
        study->flakes.push_back(flake);
    }
    AddPicture(room, "WindowFrame", "./art/room/window_frame.svg", {.at = {-847, 174}, .size = {214, 374}});
    for (const float side : {-1.0f, 1.0f}) {
        auto curtain = AddPicture(room, "Curtain", "./art/room/curtain.svg",
                                  {.at = {-847 + side * 142, 380}, .size = {80, 450}, .pivot = Vec2(1, 1)})
                           ->object;
        curtain->scale.x = side;
        curtain->Add<Animator>()->AddState(
            "Sway", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {3, {1.22f, 1}}, {7, {1, 1}}})}});
    }
    AddShape(room, "Rod", Color::Hex(0xC7B8F3), 8, {.at = {-847, 382}, .size = {320, 16}});
}

Ref<Object> AddClockHand(Ref<Object> clock, Color color, Vec2 size) {
    return AddShape(clock, "Hand", color, size.x / 2, {.at = {0, -size.x / 2}, .size = size, .pivot = Vec2(0.5f, 0)})
        ->object;
}

void AddClock(Ref<Object> room, Ref<Study> study) {
    auto clock = room->AddChild("Clock", {.at = {860, 280}});
    study->hourHand = AddClockHand(clock, Color::Hex(0xC7B8F3), {12, 46});
    AddClockHand(clock, Color::Hex(0xC7B8F3), {10, 60});
    auto seconds = AddClockHand(clock, Color::Hex(0xF5BFCB), {6, 62});
    seconds->Add<Animator>()->AddState("Tick",
                                       {.length = 60, .loop = true, .pose = [](Ref<Object> self, float progress) {
                                            // Rounding down makes the hand jump once a second:
                                            // after 15.7 seconds it stands at -6 * 15 = -90
                                            // degrees, a quarter turn clockwise.
                                            self->rotation = -6 * std::floor(progress * 60);
                                        }});
}

/// It sleeps on the desk beside the calendar, where narrow screens show it too, and moves its tail.
void AddCat(Ref<Object> room, Ref<Study> study) {
    auto cat = AddPicture(room, "Cat", "./art/room/cat.svg", CAT)->object;
    AddPicture(cat, "Tail", "./art/room/cat_tail.svg", {.at = {66, -46}, .size = {60, 100}, .pivot = Vec2(0.2f, 0.1f)})
        ->object->Add<Animator>()
        ->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -8}, {2.5f, 10}, {5, -8}})}});
    study->catsEyes = AddPicture(cat, "Eyes", "./art/room/cat_eyes.svg", {.size = CAT.size, .active = false})->object;
    cat->Add<Animator>()->AddState(
        "Breathe", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {1.6f, {1.01f, 1.05f}}, {4, {1, 1}}})}});
}

// The steam is transparent at both ends of its rise, which hides the jump back down.
void AddSteam(Ref<Object> room) {
    AddPicture(room, "Steam", "./art/room/steam.svg", {.at = {835, -298}, .size = {60, 50}})
        ->object->Add<Animator>()
        ->AddState("Rise", {.loop = true,
                            .tracks = {Track::Offset({{0, {0, -12}}, {3, {0, 26}, Ease::Linear}}),
                                       Track::Alpha({{0, 0}, {1, 0.7f}, {3, 0}})}});
}

}  // namespace

void Study::ShowLevel(int level) {
    // Levels count from 1. Levels 1 to 3 give index 0, 4 to 6 give 1, 7 to 9 give 2, and from 10
    // on the result is held at 3, the night.
    const Daytime& now = DAYTIMES[std::min<size_t>((level - 1) / LEVELS_OF_A_DAYTIME, DAYTIMES.size() - 1)];
    sky->color = now.sky;
    stars->SetActive(now.isDark);
    sun->image = now.isDark ? "./art/room/moon.svg" : "./art/room/sun.svg";
    sun->object->at.y = now.sunHeight;
    // An hour is 30 degrees, so 14 gives -420, which looks the same as 2 o'clock.
    hourHand->rotation = -30.0f * static_cast<float>(now.hour);
    dusk->color = now.dusk;
    lamplight->SetActive(now.isDark);
}

void Study::ShowMonth(int month) {
    // The remainder turns December into 0, so that it shares winter with 1 and 2. Months 3 to 5
    // give 1, spring, and 11 gives 3, autumn.
    const Season& look = SEASONS[month % 12 / 3];
    land->image = look.land;
    for (const auto& flake : flakes) flake->image = look.flake;
    // Needed after HideSeason, which leaves the group transparent.
    Tween::Fade(season, 1, SEASON_FADE_SECONDS);
}

// The sun and the stars are outside the faded group and stay as they are.
void Study::HideSeason() { Tween::Fade(season, 0, SEASON_FADE_SECONDS); }

Ref<Study> AddStudy(const GameScene& kit) {
    auto room = AddScenery(kit)->object;
    auto study = room->Add<Study>();
    AddWindow(room, study);
    AddClock(room, study);
    AddSteam(room);
    AddPicture(room, "Lamp", "./art/room/lamp.svg", {.at = {640, -259}, .size = {130, 250}});
    // Tints what was added before it. The lamplight and the cat come later, so they lie above the
    // tint.
    study->dusk = AddShape(room, "Dusk", Color::Clear, 0, Filling());
    study->lamplight =
        AddPicture(room, "Lamplight", "./art/room/lamplight.svg", {.at = {640, -232}, .size = {420, 420}})->object;
    AddCat(room, study);
    study->ShowLevel(1);
    study->ShowMonth(1);
    return study;
}
