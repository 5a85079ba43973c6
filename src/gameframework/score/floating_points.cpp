#include "gameframework/score/floating_points.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/score/score_animation.h"
#include "shell/kit/kit.h"

Ref<ScoreAnimation> AddFloatingPoints(Ref<Object> parent) {
    const TypeStyle style = TypeStyle::Heading.Sized(88).In(Palette::Right).OneLine();
    Ref<Object> points = AddLabel(parent, "Points", "", style, {.size = {360, 128}})->object;
    points->Add<OpacityGroup>();
    return points->Add<ScoreAnimation>();
}
