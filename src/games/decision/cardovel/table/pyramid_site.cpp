/*
 * Builds the scenery behind the cards and moves the camel and the flags in it. `Celebrate` sends
 * the camel to the pyramid while the near flag rises, and `Leave` undoes both and sets a flag
 * flying in the distance. Whether the near flag is active is the state that links the two: without
 * a celebration before it, `Leave` does nothing. `Walk` is the routine behind both ways, and ends
 * in grazing.
 */
#include "games/decision/cardovel/table/pyramid_site.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "gameframework/helpers/drift_across.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 LAND{1360, 960};
constexpr Vec2 PASTURE{273, 32};
constexpr Vec2 AT_THE_PYRAMID{60, -110};
constexpr Vec2 SUMMIT{-196, 346};
constexpr Vec2 FAR_SUMMITS[] = {{390, 282}, {526, 232}};
constexpr float FAR_SCALE = 0.8f;
constexpr float NEAR_SCALE = 1.2f;
constexpr float WALK_SECONDS = 1.2f;
constexpr const char* CLOUD = "gameframework/things/white_cloud.svg";

/// Crosses the land.
void AddDrifting(Ref<Object> sky, const std::string& image, Vec2 size, float height, float seconds, float start) {
    // The way is longer than the land by one picture width, so that the picture begins and ends
    // just outside it. A cloud 190 wide travels 1360 + 190 = 1550, from -775 to 775.
    const float way = LAND.x + size.x;
    DriftAcross(AddPicture(sky, "Drifting", image, {.at = {-way / 2, height}, .size = size})->object, way, seconds,
                start);
}

void AddPalm(Ref<Object> site, Vec2 foot, float scale) {
    // The pivot is at the foot, so the crown sways while the trunk stays on its spot. The first
    // and last angles are equal, which lets the loop run on without a jerk.
    AddPicture(site, "Palm", "./art/palm.svg", {.at = foot, .size = {200, 240}, .pivot = Vec2(0.5f, 0), .scale = scale})
        ->object->Add<Animator>()
        ->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -2}, {3, 2}, {6, -2}})}});
}

Ref<Object> AddCamel(Ref<Object> site) {
    auto camel = site->AddChild("Camel", {.at = PASTURE, .size = {170, 100}, .scale = FAR_SCALE});
    auto animator = camel->Add<Animator>();
    // The path has to match the names given to the body and its head further down.
    const auto nod = [](const Track::Keys<float>& angles) { return Track::Rotation(angles).On("Body/Head"); };
    animator->AddState("Graze", {.loop = true, .tracks = {nod({{0, 0}, {2, 0}, {3, -44}, {6, -44}, {7, 0}, {9, 0}})}});
    animator->AddState("LookUp", {.next = "Graze", .tracks = {nod({{0, 0}, {0.2f, 16}, {0.9f, 16}, {1.3f, 0}})}});
    std::vector<Track> strides;
    for (int leg = 0; leg < 4; ++leg) {
        const std::string name = "Leg" + std::to_string(leg);
        constexpr float HIPS[] = {42, 26, -20, -36};
        // The pivot is at the upper end, so that a leg swings from the hip.
        AddBox(camel, name, Color::Hex(0xC9A468), Picture::ROUND,
               {.at = {HIPS[leg], -34}, .size = {10, 58}, .pivot = Vec2(0.5f, 1)});
        // Legs 0 and 2 swing against legs 1 and 3, so in the front pair and in the rear pair one
        // leg goes forward as the other goes back.
        const float swing = leg % 2 == 0 ? 16 : -16;
        strides.push_back(Track::Rotation({{0, 0}, {0.15f, swing}, {0.45f, -swing}, {0.6f, 0}}).On(name));
    }
    animator->AddState("Walk", {.loop = true, .tracks = strides});
    auto body = AddPicture(camel, "Body", "./art/camel.svg", Filling())->object;
    // The body is mirrored and not the camel, whose own scale is tweened by `Walk`.
    body->scale.x = -1;
    AddPicture(body, "Head", "./art/camel_head.svg", {.anchors = Anchors::Fill, .pivot = Vec2(0.65f, 0.3f)});
    return camel;
}

Ref<Object> AddFlag(Ref<Object> site, Vec2 summit, float scale) {
    // The pivot is at the foot of the pole, so that a flag growing in height rises from the
    // summit.
    return AddPicture(site, "Flag", "./art/flag.svg",
                      {.at = summit, .size = {110, 120}, .pivot = Vec2(0.1f, 0), .scale = scale, .active = false})
        ->object;
}

}  // namespace

void PyramidSite::CheerUp() { camel->Get<Animator>()->Play("LookUp"); }

void PyramidSite::Celebrate() {
    StartRoutine(Walk(AT_THE_PYRAMID, NEAR_SCALE));
    // Flattened before it is shown, or it would be seen at full height first. The width is 1
    // already, so the tween to 1 changes the height alone.
    flag->scale.y = 0;
    flag->Show();
    Tween::Scale(flag, 1, WALK_SECONDS);
}

void PyramidSite::Leave() {
    if (!flag->IsActive()) return;
    // The first cleared pyramid raises `farFlags[0]` and the second `farFlags[1]`. After that both
    // are flying, and further ones change nothing.
    flag->Hide();
    (farFlags[0]->IsActive() ? farFlags[1] : farFlags[0])->Show();
    StartRoutine(Walk(PASTURE, FAR_SCALE));
}

Routine PyramidSite::Walk(Vec2 place, float scale) {
    auto animator = camel->Get<Animator>();
    animator->Play("Walk");
    // Takes as long as the move, so that the camel grows as it comes nearer and shrinks as it goes
    // away.
    Tween::Scale(camel, scale, WALK_SECONDS);
    // An even pace suits the legs, which swing evenly too.
    Tween walk = Tween::Move(camel, place, WALK_SECONDS, {.ease = Ease::Linear});
    co_await walk;
    animator->Play("Graze");
}

Ref<PyramidSite> AddPyramidSite(Ref<Object> playArea) {
    auto site = playArea->AddChild("Site")->Add<PyramidSite>();
    auto sky = site->object->AddChild("Sky", {.size = LAND});
    sky->Add<Clip>();
    AddDrifting(sky, CLOUD, {190, 80}, 330, 70, 0.1f);
    AddDrifting(sky, CLOUD, {150, 63}, 230, 90, 0.75f);
    AddDrifting(sky, "./art/boat.svg", {120, 120}, 150, 60, 0.62f);
    AddPicture(site->object, "Land", "./art/land.svg", {.size = LAND});
    AddPalm(site->object, {600, 60}, 0.95f);
    AddPalm(site->object, {530, 70}, 0.65f);
    site->flag = AddFlag(site->object, SUMMIT, 1);
    // `farFlags` has room for two, so another summit needs a larger array.
    for (int i = 0; i < std::ssize(FAR_SUMMITS); ++i) site->farFlags[i] = AddFlag(site->object, FAR_SUMMITS[i], 0.4f);
    site->camel = AddCamel(site->object);
    return site;
}
