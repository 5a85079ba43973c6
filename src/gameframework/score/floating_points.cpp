#include "gameframework/score/floating_points.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/score/score_animation.h"
#include "shell/kit/kit.h"

Ref<ScoreAnimation> AddFloatingPoints(Ref<Object> parent) {
    const Placement above{.size = {264, 112}, .pivot = Vec2(0.5f, -0.3f)};
    Ref<Object> points = AddShape(parent, "Points", Palette::White, Picture::ROUND, above)->object;
    points->Add<Label>()->SetStyle(TypeStyle::Heading.Sized(80).In(Palette::Right).OneLine());
    points->Add<OpacityGroup>();
    return points->Add<ScoreAnimation>();
}
