/*
 * Sets the text, size and place of a points pill, and leaves its growing and fading to
 * `ScoreAnimation`.
 */
#include "gameframework/score/floating_points.h"

#include <fmt/core.h>

#include <glm/common.hpp>

#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"

void FloatingPoints::Show(int points, Vec3 worldPlace, const std::vector<std::string>& lines) {
    std::string text = fmt::format("{:+}", points);
    for (const std::string& line : lines) text += "\n<size=48>" + line + "</size>";
    UpdateText(text);
    Ref<Label> label = Get<Label>();
    label->color = points < 0 ? Palette::Wrong : Palette::Right;
    // The size depends on the new text, so `UpdateText` comes first.
    object->size = label->PreferredSize() + Vec2(80, 16);

    const Rect room = object->Parent()->Bounds();
    // The scale grows from 0.3 to nearly 1.3, where half the size is 0.65 of the original; 0.7
    // leaves room for that. In a parent that is too small, the lower bound wins.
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
