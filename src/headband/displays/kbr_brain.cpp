/*
 * Turns two stored scores into positions, line lengths and colours, and grows them from nothing
 * with a routine that draws one step in each frame. The routine reads the stored scores again in
 * each step, so scores that change while it runs take effect at once. Placing and painting both
 * get the action score already scaled by the growth, so the colours change along with the
 * movement.
 */
#include "headband/displays/kbr_brain.h"

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

constexpr float LINE_WIDTH = 5;

}  // namespace

void KBRBrain::UpdateBrainParameters(float action, float brain) {
    dispActionScore = action;
    dispBrainScore = brain;
}

Routine KBRBrain::RedrawBrain() {
    for (float time = 0; time < 1;) {
        time += Clock::RealFrameTime();
        float share = SmoothStep(time);
        PlaceParts(share * dispActionScore, share * dispBrainScore);
        PaintParts(share * dispActionScore);
        co_await NextFrame();
    }
}

void KBRBrain::PlaceParts(float action, float brain) {
    const Vec2 half(quadrantSizeH, quadrantSizeV);
    const Vec2 fromCorner = Vec2(action, brain) * half * 2.0f;
    // Positions count from the chart's centre, lengths from its corner. With the default sizes, an
    // action of 0.5 and a brain score of 1 give 265 and 450 from the corner, and the point (0,
    // 225).
    const Vec2 point = fromCorner - half;
    quadrantDot->SetLocalPosition(Vec3(point, 0) + quadrantDotOffset);
    actionDot->object->SetLocalPosition({point.x, actionDot->object->LocalPosition().y, 0});
    // Close to the axis the two dots would run into one another.
    actionDot->SetEnabled(fromCorner.y > quadrantDot->size.y / 2);
    quadrantDotLineH->object->size = {fromCorner.x + AXIS_GAP.x, LINE_WIDTH};
    quadrantDotLineV->object->size = {LINE_WIDTH, fromCorner.y + AXIS_GAP.y};
    quadrantDotLineH->object->at.y = quadrantDot->at.y;
    quadrantDotLineV->object->at.x = quadrantDot->at.x;
    brainFill->size = {2 * half.x, fromCorner.y};
}

void KBRBrain::PaintParts(float action) {
    brainGlow->color = Lerp(glowColorL, glowColorH, action);
    brainFill->GetBelow<Picture>()->color = Lerp(fillColorL, fillColorH, action);
    const Color dot = action < 0.5f ? dotColorL : dotColorH;
    quadrantDotImage->color = actionDot->color = dot;
    quadrantDotLineH->color = quadrantDotLineV->color = dot.WithAlpha(0.5f);
}
