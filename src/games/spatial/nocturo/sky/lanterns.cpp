/*
 * Places a row of paper lanterns below the field and sends them up across it, with one table
 * giving each its column, scale and duration.
 */
#include "games/spatial/nocturo/sky/lanterns.h"

#include "engine/animation/tween.h"
#include "games/spatial/nocturo/rules/night_sky.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 SIZE{120, 140};
/// Just outside the field.
constexpr float LOW = -(NightSky::FIELD.y + SIZE.y) / 2;

struct Lantern {
    float x;
    float scale;
    /// The way up takes it longer, the further off it is.
    float seconds;
};

constexpr Lantern LANTERNS[] = {{-500, 1, 2.7f},   {-330, 0.7f, 3.1f}, {-190, 1.1f, 2.5f}, {-20, 0.6f, 3.3f},
                                {150, 0.9f, 2.9f}, {330, 1.2f, 2.4f},  {480, 0.75f, 3}};

}  // namespace

void Lanterns::Rise() {
    Tween::Fade(object, 1, 0);
    // Child i takes row i of the table, as `AddLanterns` adds them in that order. Any further
    // child would read past its end.
    for (int i = 0; i < object->ChildCount(); ++i) {
        const Ref<Object> lantern = object->Child(i);
        lantern->at = {LANTERNS[i].x, LOW};
        // The first drifts from x -500 to -440 in 2.7 seconds.
        Tween::Move(lantern, {LANTERNS[i].x + 60, -LOW}, LANTERNS[i].seconds, {.ease = Ease::Linear});
    }
}

Ref<Lanterns> AddLanterns(Ref<Object> field) {
    auto lanterns = field->AddChild("Lanterns")->Add<Lanterns>();
    for (const Lantern& lantern : LANTERNS) {
        AddShape(lanterns->object, "Lantern", Color::White, 0,
                 {.at = {lantern.x, LOW}, .size = SIZE, .scale = lantern.scale})
            ->image = "./art/lantern.svg";
    }
    return lanterns;
}
