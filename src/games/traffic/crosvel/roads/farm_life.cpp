/*
 * Places farm animals that stroll in an endless loop and hop on demand. Three nested objects share
 * the work, so that no movement overwrites another: the placed one holds the mirroring, the one
 * inside it hops, and the picture strolls and turns. LetHop finds the hopping ones below a given
 * object.
 */
#include "games/traffic/crosvel/roads/farm_life.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"

namespace {

struct Look {
    const char* image;
    Vec2 size;
    /// On which it stands and turns round.
    Vec2 foot;
    float stroll;
};
/// By animal.
constexpr Look LOOKS[] = {
    {"./art/sheep.svg", {80, 64}, {0.45f, 0.1f}, 24},
    {"./art/cow.svg", {104, 82}, {0.42f, 0.08f}, 24},
    {"./art/duck.svg", {52, 40}, {0.46f, 0.35f}, 30},
};

/// Hops where it stands.
class HoppingAnimal : public Component {
public:
    Routine Hop(float delay, int times) {
        constexpr float HEIGHT = 22;
        constexpr float SECONDS = 0.16f;
        co_await Seconds(delay);
        for (int hop = 0; hop < times; ++hop) {
            Tween rise = Tween::Move(object, {0, HEIGHT}, SECONDS, {.ease = Ease::Out});
            co_await rise;
            // Ends at zero, so an animal that was interrupted in mid-hop still lands where it
            // stood with its next one.
            Tween fall = Tween::Move(object, {}, SECONDS, {.ease = Ease::In});
            co_await fall;
        }
    }
};

}  // namespace

void AddAnimal(Ref<Object> parent, Animal kind, const Placement& placement) {
    const Look& animal = LOOKS[static_cast<int>(kind)];
    // A stroll of 24 at 6 units a second takes 4 seconds. With a rest of 4, the animal arrives at
    // 4, leaves at 8, is back at 12 and starts again at 16; it turns round at 6 and 14, midway
    // through each rest.
    const float there = animal.stroll / 6;
    const float rest = Chance::Between(3.0f, 6.0f);
    const float back = there + rest;
    const float end = 2 * back;
    const float turn = rest / 2;
    const Vec2 away(animal.stroll, 0);
    constexpr Vec2 MIRRORED(-1, 1);
    auto place = parent->AddChild("Animal", placement);
    if (Chance::Hits(0.5f)) place->scale.x *= -1;
    const Ref<Object> hopping = place->AddChild("Hopping")->Add<HoppingAnimal>()->object;
    AddPicture(hopping, "Picture", animal.image, {.size = animal.size, .pivot = animal.foot})
        ->object->Add<Animator>()
        ->AddState("Stroll", {.loop = true,
                              .tracks = {Track::Offset({{0, {}}, {there, away}, {back, away}, {back + there, {}}}),
                                         Track::Stretch({{0, Vec2(1)},
                                                         {back - turn, Vec2(1)},
                                                         {back - turn + 0.2f, MIRRORED},
                                                         {end - turn, MIRRORED},
                                                         {end - turn + 0.2f, Vec2(1)},
                                                         {end, Vec2(1)}})}});
}

void LetHop(Ref<Object> land, int times) {
    constexpr float PITCH = 0.05f;
    float delay = 0;
    for (const auto& animal : land->All<HoppingAnimal>()) {
        // A second call would otherwise leave two routines moving the same animal.
        animal->StopAllRoutines();
        animal->StartRoutine(animal->Hop(delay += PITCH, times));
    }
}
