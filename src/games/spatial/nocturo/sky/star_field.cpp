/*
 * Builds the night field once and fills it anew for each sky by copying templates that are set
 * aside. `Show` deals the copies and keeps the stars in `stars`, in the sky's order, so the other
 * methods address a star by its index there. Shooting stars, the joining line and the crosses run
 * on top of that. `Show` appends to `stars`, so `ClearStars` has to come before the next sky, or
 * the indices would still point at the old one.
 */
#include "games/spatial/nocturo/sky/star_field.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/spatial/nocturo/sky/game_nocturo_star.h"
#include "games/spatial/nocturo/sky/lanterns.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"

namespace {

/// A missed star fits into the smallest ring.
constexpr float MISSED_SIZE = 0.8f;

/// For a moment
void Swell(Ref<Object> star) {
    // The scale jumps to 1.6 and shrinks back to 1, so a swell also ends the growing-in that
    // `Show` gave the star at full size.
    star->SetScale(1.6f);
    Tween::Scale(star, 1, 0.5f);
}

/// The Milky Way, and two layers of far stars that twinkle in turn.
Ref<Object> AddDust(Ref<Object> night) {
    constexpr float SECONDS = 3.2f;
    auto dust = night->AddChild("Dust", Filling());
    dust->Add<OpacityGroup>()->alpha = 0.5f;
    AddShape(dust, "MilkyWay", Color::White, 0, Filling())->image = "./art/milky_way.svg";
    for (float turn : {0, 180}) {
        auto layer = AddShape(dust, "Layer", Color::White, 0, Filling());
        layer->image = "./art/dust.svg";
        layer->object->rotation = turn;
        auto twinkling = layer->object->Add<Animator>();
        twinkling->AddState("Twinkle",
                            {.loop = true, .tracks = {Track::Alpha({{0, 0.15f}, {SECONDS / 2, 1}, {SECONDS, 0.15f}})}});
        // The start is 0 for the first layer and 0.5 for the second, half a cycle apart: one is
        // brightest while the other is dimmest. The half turn keeps the shared picture from lying
        // on itself.
        twinkling->Play("Twinkle", turn / 360);
    }
    return dust;
}

}  // namespace

// Kinds count from 0 and the pictures from 1, so kind 4 is planet_5.svg.
std::string StarField::PlanetImage(int kind) { return fmt::format("./art/planet_{}.svg", kind + 1); }

void StarField::Show(const NightSky& sky) {
    for (const NightSky::Star& dealt : sky.StarMap) {
        auto star = stars.emplace_back(Copy(Star)->Get<Game_Nocturo_Star>());
        star->object->at = dealt.place;
        star->object->rotation = Chance::Between(-2, 2);
        star->multiplier = Chance::Between(0.8f, 1.2f);
        star->seed = Chance::Between(0.0f, 1.0f);
        star->picture->image = Game_Nocturo_Star::ImageOf(dealt.shape);
        star->picture->color = Game_Nocturo_Star::ColorOf(dealt.color);
        // What is left between the star's centre and the nearest edges, less a hairline for the
        // rim. The ring takes the smallest radius of the three, so that it is not cut off: with a
        // selection radius of 60 and 45 left at the side, it is 90 wide.
        const Vec2 room = NightSky::FIELD / 2.0f - glm::abs(dealt.place) - Measure::HAIRLINE;
        star->SelectionRadius->size = Vec2(2 * std::min({sky.SelectionRadius(), room.x, room.y}));
        // One after the other
        star->object->SetScale(0);
        // The new star is already counted in `stars`. All start growing together, but the first
        // takes 0.36 seconds and the fifth 0.6, so they finish in turn.
        Tween::Scale(star->object, 1, 0.3f + 0.06f * static_cast<float>(stars.size()), {.ease = Ease::Out});
    }
    for (const NightSky::Planet& dealt : sky.planets) {
        Ref<Object> planet = Copy(Planet);
        planet->at = dealt.place;
        planet->SetScale(Chance::Between(1.0f, 1.25f));
        planet->Get<Picture>()->image = PlanetImage(dealt.kind);
    }
    // `HideSky` leaves this group at 0, and fading in `content` alone would not bring the planets
    // back.
    PlanetsContainer->alpha = 1;
    Tween::Fade(lanterns->object, 0, 0.3f);
    Tween::Fade(content, 1, 0.3f);
    Tween::Fade(Grid, 1, 0.3f);
}

// `count` may not exceed the number of stars dealt, as the index is not checked.
void StarField::PointOut(int count) {
    for (int star = 0; star < count; ++star) Swell(stars[star]->object);
}

void StarField::SetStarsAlpha(float alpha, int first) {
    for (size_t i = first; i < stars.size(); ++i) stars[i]->picture->color.a = alpha;
}

// The flights are taken by value, since the routine goes on after its caller's list may be gone.
Routine StarField::MoveShootingStars(std::vector<NightSky::ShootingStar> flights, float interval) {
    for (size_t i = 0; i < flights.size(); ++i) {
        StartRoutine(Fly(flights[i]));
        // The last wait is the length of a flight and not the interval. Three flights 2 seconds
        // apart start at 0, 2 and 4, and the routine ends at 4.5. An interval below 0.5 makes
        // flights overlap.
        co_await Seconds(i + 1 < flights.size() ? interval : SHOOTING_STARS_SHOW_TIME);
    }
}

Routine StarField::Fly(NightSky::ShootingStar flight) {
    const Ref<Picture> star = Copy(ShootingStar)->Get<Picture>();
    // Turns the picture along its way: a flight up and to the right by equal amounts gives 45
    // degrees.
    star->object->rotation = Degrees(std::atan2(flight.end.y - flight.start.y, flight.end.x - flight.start.x));
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(star->Get<SoundSource>(), "./sounds/shooting_star.wav", false);
    for (float t = 0; t < 1; t += Clock::FrameTime() / SHOOTING_STARS_SHOW_TIME) {
        star->object->at = Lerp(flight.start, flight.end, t);
        // Fades in and out along the way: 0 at the start, 0.75 after a quarter, 1 halfway, and
        // back towards 0.
        star->color.a = 4 * t * (1 - t);
        co_await NextFrame();
    }
    star->object->Destroy();
}

void StarField::HideSky() {
    StopAllRoutines();
    // A flight that was stopped halfway does not reach its own `Destroy`, so its copy is removed
    // here. The routines must be stopped first, or they would go on moving destroyed stars.
    ShootingStar->Parent()->DestroyChildren();
    SetStarsAlpha(0);
    PlanetsContainer->alpha = 0;
}

// A missed star shows its ring and takes a fixed multiplier, the lowest that `Show` deals. A found
// one swells instead, without a ring.
void StarField::Reveal(int star, bool missed) {
    stars[star]->picture->color.a = 1;
    stars[star]->SelectionRadius->SetActive(missed);
    if (missed) {
        stars[star]->multiplier = MISSED_SIZE;
    } else {
        Swell(stars[star]->object);
    }
}

// `count` must be at least 1, as the line begins at the first star of the path. With 1 there is
// just that point, and nothing swells.
Routine StarField::JoinStars(int count) {
    constexpr float SECONDS = 1;
    std::vector<Ref<Object>> path;
    for (int star = 0; star < count; ++star) path.push_back(stars[star]->object);
    std::ranges::sort(path, {}, [](const Ref<Object>& star) { return star->at.x; });
    constellation->points = {path.front()->at};
    for (size_t next = 1; next < path.size(); ++next) {
        const Vec2 from = path[next - 1]->at;
        // Sorts the stars not yet joined by their distance from the last one, which puts the
        // nearest at `next`. From (0, 0), a star at (100, 0) comes before one at (50, 300), though
        // that lies further left.
        std::ranges::sort(path.begin() + next, path.end(), {},
                          [&](const Ref<Object>& star) { return glm::distance(from, star->at); });
        const Vec2 to = path[next]->at;
        // This second point on the same spot is the moving end, which the loop pulls over to the
        // next star.
        constellation->points.push_back(from);
        // The legs share one second evenly, whatever their length: five stars make four legs of a
        // quarter second each.
        for (float way = 0; way < 1; way += Clock::FrameTime() * static_cast<float>(count - 1) / SECONDS) {
            constellation->points.back() = Lerp(from, to, way);
            co_await NextFrame();
        }
        // The loop stops short of 1, so the end is set exactly onto the star.
        constellation->points.back() = to;
        Swell(path[next]);
    }
}

void StarField::AddCross(Vec2 place) {
    auto cross = Copy(CrossIndicator)->Get<AnswerMark>();
    // How far the centre may lie from the middle, so that the whole cross stays 8 inside the edge.
    // On a side of 600, a cross of 80 gets as far as 252.
    const Vec2 reach = (NightSky::FIELD - cross->object->size) / 2.0f - 8.0f;
    cross->object->at = glm::clamp(place, -reach, reach);
    cross->Show(false);
}

void StarField::ClearStars() {
    // Must come first: a line still being drawn writes to the last of the points, which are
    // cleared next, and holds on to stars about to be destroyed.
    StopRoutines<&StarField::JoinStars>();
    constellation->points.clear();
    stars.clear();
    for (const auto& each : {Star, Planet, CrossIndicator}) each->Parent()->DestroyChildren();
    Tween::Fade(content, 0, 0);
    Tween::Fade(Grid, 0, 0.3f);
}

Ref<StarField> AddStarField(Ref<Object> parent, Vec2 at) {
    auto night =
        AddBox(parent, "StarField", Palette::Deeper, Measure::PANEL_RADIUS, {.at = at, .size = NightSky::FIELD})
            ->object;
    night->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    night->Add<TouchArea>();
    auto field = night->Add<StarField>();
    field->BGStars = AddDust(night);
    auto grid = AddShape(night, "Grid", Color::White.WithAlpha(0), 0, Filling());
    grid->image = "./art/grid.svg";
    field->Grid = grid->object;

    field->lanterns = AddLanterns(night);
    auto sky = field->content = night->AddChild("Sky");
    // Nothing of the sky is seen until `Show` fades it in.
    sky->Add<OpacityGroup>()->alpha = 0;
    field->PlanetsContainer = sky->AddChild("Planets")->Add<OpacityGroup>();
    field->Planet = AddShape(field->PlanetsContainer->object, "Planet", Color::White, 0, {.size = {108, 108}})->object;

    field->constellation = sky->AddChild("Constellation")->Add<LineStrip>();
    field->constellation->color = Color::White.WithAlpha(0.8f);
    field->constellation->width = 6;
    auto star = sky->AddChild("Stars")->AddChild("Star")->Add<Game_Nocturo_Star>();
    auto ring = AddShape(star->object, "Ring", Color::White.WithAlpha(0.25f), Picture::ROUND, {.active = false});
    AddShape(ring->object, "Rim", Color::White, Picture::ROUND, Filling())->stroke = Measure::HAIRLINE;
    star->SelectionRadius = ring->object;
    star->picture = AddShape(star->object, "Picture", Color::White, 0, {.size = Vec2(NightSky::STAR_SIZE)});
    field->Star = star->object;

    auto shooting = AddShape(sky->AddChild("ShootingStars"), "ShootingStar", Color::White, 0, {.size = {360, 72}});
    shooting->image = "./art/shooting_star.svg";
    // Sits on the template so that each copy brings the source through which `Fly` plays.
    shooting->object->Add<SoundSource>();
    field->ShootingStar = shooting->object;
    field->CrossIndicator = AddAnswerMark(sky->AddChild("Indicators"), {.size = {80, 80}})->object;

    // Comes last, when the templates are complete. `Show`, `Fly` and `AddCross` work on copies and
    // leave these as they are.
    for (const auto& each : {field->Star, field->Planet, field->ShootingStar, field->CrossIndicator}) each->SetAside();
    return field;
}
