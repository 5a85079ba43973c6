#include "gameframework/score/floating_points.h"

#include <fmt/core.h>

#include <glm/common.hpp>

#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

// It is full-grown after the first of these shares of its life, and stays opaque until the second is left.
constexpr float POPPING_SHARE = 0.12f;
constexpr float FADING_SHARE = 0.3f;
constexpr float FULL_SCALE = 0.85f;

}  // namespace

void FloatingPoints::EveryFrame() {
    float& alpha = Get<OpacityGroup>()->alpha;
    alpha = life;
    ScoreAnimation::EveryFrame();
    life = alpha;
    if (life == 0) return;
    alpha = Clamp01(life / FADING_SHARE);
    object->SetScale(FULL_SCALE * Lerp(0.4f, 1, (1 - life) / POPPING_SHARE));
}

void FloatingPoints::Show(int points, Vec3 worldPlace, const std::vector<std::string>& lines) {
    std::string text = fmt::format("{:+}", points);
    for (const std::string& line : lines) text += "\n<size=48>" + line + "</size>";
    UpdateText(text);
    life = 1;
    Ref<Label> label = Get<Label>();
    label->color = points < 0 ? Palette::Wrong : Palette::Right;
    object->size = label->PreferredSize() + Vec2(80, 16);

    const Rect room = object->Parent()->Bounds();
    const Vec2 margin = object->size * 0.7f;
    const Vec2 wanted = Vec2(object->Parent()->FromWorld(worldPlace)) + Vec2(0, 48);
    object->SetLocalPosition(Vec3(glm::max(glm::min(wanted, room.max - margin - Vec2(0, 32)), room.min + margin), 0));
}

Ref<FloatingPoints> AddFloatingPoints(Ref<Object> parent) {
    Ref<Object> points = AddShape(parent, "Points", Palette::White, 56, {.size = {264, 112}})->object;
    points->Add<Label>()->SetStyle(TypeStyle::Heading.Sized(80).In(Palette::Right).OneLine().Spaced(1.2f));
    points->Add<OpacityGroup>();
    return points->Add<FloatingPoints>();
}
