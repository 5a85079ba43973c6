/*
 * Builds the mascot from stacked pictures with small animators, and can hang a speech bubble on
 * it. A part that moves has two poses and switches between them by a boolean parameter, so a
 * gesture is driven through the animators kept in `Mascot`. The swaying `Figure` carries all the
 * pictures but the shadow, so gestures add to the sway.
 */
#include "shell/mascot/mascot_figure.h"

#include <utility>

#include "engine/animation/animator.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"

namespace {

constexpr Vec2 USUAL_SIZE{520, 440};
constexpr Vec2 TIP{0.5f, 0.045f};
constexpr float GESTURE_SECONDS = 0.2f;

/// A picture of a part, which comes to `angle` from `startAngle`.
struct PartPose {
    std::string layer;
    float startAngle = 0;
    float angle = 0;
};

// Each layer fills the whole figure, so a pivot is a fraction of the figure and not of the visible
// part: the left arm's (0.265, 0.441) is about (138, 194) at 520 by 440.
Ref<Picture> AddLayer(Ref<Object> figure, std::string name, const std::string& layer, Vec2 pivot = Vec2(0.5f)) {
    Ref<Picture> picture =
        AddPicture(figure, std::move(name), MascotLayer(layer), {.anchors = Anchors::Fill, .pivot = pivot});
    picture->takesTouches = false;
    return picture;
}

Animator::State StateOf(const PartPose& pose) {
    // The lambda keeps its own copy of the finished path, as the `PartPose` is a temporary that is
    // gone when the animator runs.
    return {
        .tracks = {Track::Rotation({{0, pose.startAngle}, {GESTURE_SECONDS, pose.angle}})},
        .pose = [image = MascotLayer(pose.layer)](Ref<Object> part, float) { part->Get<Picture>()->image = image; }};
}

/// A part that holds one pose while `parameter` is false and another while it is true.
Ref<Animator> AddPart(Ref<Object> figure, std::string name, Vec2 pivot, const std::string& parameter,
                      const PartPose& off, const PartPose& on) {
    Ref<Animator> animator = AddLayer(figure, std::move(name), off.layer, pivot)->object->Add<Animator>();
    animator->unscaled = true;
    animator->AddState("Off", StateOf(off));
    animator->AddState("On", StateOf(on));
    animator->AddTransition("Off", "On", When::Bool(parameter));
    animator->AddTransition("On", "Off", When::Bool(parameter, false));
    return animator;
}

Ref<Object> AddSwayingFigure(Ref<Object> parent) {
    Ref<Object> figure = parent->AddChild("Figure", {.anchors = Anchors::Fill, .pivot = TIP});
    Ref<Animator> animator = figure->Add<Animator>();
    animator->unscaled = true;
    animator->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -1.5f}, {1.25f, 1.5f}, {2.5f, -1.5f}})}});
    return figure;
}

}  // namespace

std::string MascotLayer(const std::string& layer) { return "shell/mascot/art/" + layer + ".svg"; }

Ref<Mascot> AddMascot(Ref<Object> parent, std::string name, Placement placement) {
    // The object stays inactive until its parts and controllers are in place, and takes the state
    // the caller asked for at the end.
    const bool active = std::exchange(placement.active, false);
    Ref<Object> object = parent->AddChild(std::move(name), WithUsualSize(placement, USUAL_SIZE));
    Ref<Mascot> mascot = object->Add<Mascot>();

    // Stands outside the swaying figure, so the shadow doesn't rock with it. Each pose starts
    // where the other ends: 0 to −6 when `waveR` turns true, −6 to 0 when it turns false.
    mascot->mascotBottomCtrl = AddPart(object, "Bottom", TIP, "waveR", {"shadow", -6, 0}, {"shadow", 0, -6});
    Ref<Object> figure = AddSwayingFigure(object);
    // The arms swap pictures and swing in to 0, the default `angle`. Both use the name `moveD`,
    // but on animators of their own, so one can move alone.
    mascot->mascotLeftCtrl =
        AddPart(figure, "LeftArm", {0.265f, 0.441f}, "moveD", {"arm_left_pointing", 80}, {"arm_left", -80});
    mascot->mascotRightCtrl =
        AddPart(figure, "RightArm", {0.735f, 0.441f}, "moveD", {"arm_right_pointing", -80}, {"arm_right", 80});
    mascot->mascotTopCtrl = AddPart(figure, "Top", {0.5f, 0.777f}, "waveL", {"top", 20, 0}, {"top", 0, 20});
    AddLayer(figure, "Body", "body");
    mascot->mascotExpressionCtrl = AddPart(figure, "Eyes", Vec2(0.5f), "blink", {"eyes_open"}, {"eyes_closed"});
    mascot->mouth = AddLayer(figure, "Mouth", "mouth_closed");

    object->SetActive(active);
    return mascot;
}

Ref<Mascot> AddSpeakingMascot(Ref<Object> parent, std::string name, const Placement& placement, float bubbleWidth,
                              Color bubbleColor) {
    Ref<Mascot> mascot = AddMascot(parent, std::move(name), placement);
    Ref<SpeechBubble> bubble = AddSpeechBubble(mascot->object, "SpeechBubble",
                                               {.at = {24, -32}, .size = {bubbleWidth, 160}, .anchors = Anchors::Right},
                                               {.color = bubbleColor});
    mascot->ChangeSpeechBubble(bubble->object, bubble->text);
    return mascot;
}
