#include "games/traffic/crosvel/roads/farm_life.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"

namespace {

struct Animal {
    const char* image;
    Vec2 size;
    /// On which it stands and turns round.
    Vec2 foot;
    float stroll;
};
constexpr Animal SHEEP{"./art/sheep.svg", {80, 64}, {0.45f, 0.1f}, 24};
constexpr Animal COW{"./art/cow.svg", {104, 82}, {0.42f, 0.08f}, 24};
constexpr Animal DUCK{"./art/duck.svg", {52, 40}, {0.46f, 0.35f}, 30};

struct Inhabitant {
    int ground;
    Animal animal;
    /// From the ground's middle.
    Vec2 place;
    float scale = 1;
};
constexpr Inhabitant INHABITANTS[] = {
    {1, SHEEP, {-860, -435}},      {1, SHEEP, {-750, -455}},       {1, SHEEP, {-640, -425}},
    {1, DUCK, {705, -371}, 1.43f}, {1, DUCK, {784, -400}, 1},      {2, COW, {660, -455}},
    {2, COW, {850, -445}},         {3, DUCK, {-795, -371}, 1.43f}, {3, DUCK, {-716, -400}, 1},
};

struct Windmill {
    int ground;
    Vec2 hub;
};
constexpr Windmill WINDMILLS[] = {{2, {-850, -282}}, {3, {650, -282}}};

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
            Tween fall = Tween::Move(object, {}, SECONDS, {.ease = Ease::In});
            co_await fall;
        }
    }
};

void AddAnimal(Ref<Object> parent, const Animal& animal, const Placement& placement) {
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

}  // namespace

Ref<Object> AddFarmLife(Ref<Object> ground, int number) {
    auto life = ground->AddChild("FarmLife");
    for (const Inhabitant& one : INHABITANTS) {
        if (one.ground == number) AddAnimal(life, one.animal, {.at = one.place, .scale = one.scale});
    }
    for (const Windmill& mill : WINDMILLS) {
        if (mill.ground != number) continue;
        AddPicture(life, "Sails", "./art/sails.svg", {.at = mill.hub, .size = {192, 192}})
            ->object->Add<Animator>()
            ->AddState("Turn", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {16, -360, Ease::Linear}})}});
    }
    return life;
}

void AddGrazer(Ref<Object> parent, int groundNumber, const Placement& placement) {
    AddAnimal(parent, groundNumber == 2 ? COW : SHEEP, placement);
}

void LetHop(Ref<Object> land, int times) {
    constexpr float PITCH = 0.05f;
    float delay = 0;
    for (const auto& animal : land->All<HoppingAnimal>()) {
        animal->StopAllRoutines();
        animal->StartRoutine(animal->Hop(delay += PITCH, times));
    }
}
