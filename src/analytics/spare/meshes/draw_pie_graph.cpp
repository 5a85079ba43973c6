/*
 * Draws a pie whose petals show their values by radius, and animates it. `UpdateDisplay` sets the
 * captions and starts `Grow`, which on each frame advances `growth`, writes the score labels and
 * rebuilds the mesh; `Build` reads `growth` for the radii. They share `updating`: it keeps a
 * second routine from starting, and `WhenHidden` clears it to end the loop.
 */
#include "analytics/spare/meshes/draw_pie_graph.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "shell/localization/localize_text.h"

namespace {

constexpr float HUB_RADIUS = 0.25f;
constexpr float RIM_RADIUS = 1.04f;
constexpr float SEPARATOR_HALF_WIDTH = 0.0025f;
/// From front to back.
constexpr float PETAL_Z = 0, SEPARATOR_Z = 0.5f, DISC_Z = 1, RIM_Z = 1.5f;

/// Takes a frame's step, which is the larger the smaller the value, and writes the score reached.
void GrowScore(float& grown, float value, Ref<Label> label) {
    // A value of 1 grows by 4 a second and is done in a quarter of a second; a value of 0 grows by
    // 8 and needs half that time.
    grown = MoveTowards(grown, 1, Clock::RealFrameTime() * 4 * (2 - Clamp01(value)));
    label->text = Numbers::Format(value * grown * 100, "#.");
}

}  // namespace

// Exactly 0.5 counts as low, so 0.5 and 0.6 give "M_Potential".
std::string DrawPieGraph::GetQuadrantText(float actionScore, float brainScore) {
    if (actionScore <= 0.5f) return brainScore <= 0.5f ? "M_Rookie" : "M_Potential";
    return brainScore <= 0.5f ? "M_Robotic" : "M_Holistic";
}

void DrawPieGraph::UpdateDisplay() {
    for (int petal = 0; petal < numSides; ++petal)
        quadrantText.at(petal)->UpdateKey(GetQuadrantText(ValueOf(petal), Chance::Between(0.0f, 1.0f)));
    overallQuadrantText->UpdateKey(GetQuadrantText(Mean(), Chance::Between(0.0f, 1.0f)));
    if (!updating) StartRoutine(Grow());
}

Routine DrawPieGraph::Grow() {
    // Finished petals keep their growth of 1 here, so a repeat without hiding in between counts
    // just the overall score up again.
    growth.resize(numSides);
    float overallGrowth = 0;
    for (updating = true; updating;) {
        for (int petal = 0; petal < numSides; ++petal) GrowScore(growth[petal], ValueOf(petal), score.at(petal));
        GrowScore(overallGrowth, Mean(), overall);
        Rebuild();
        // Tested after the rebuild, so that the fully grown frame is drawn before the loop ends.
        updating = overallGrowth < 1 || std::ranges::min(growth) < 1;
        if (updating) co_await NextFrame();
    }
}

void DrawPieGraph::WhenHidden() {
    growth.clear();
    updating = false;
    Clear();
}

void DrawPieGraph::Build() {
    // The chart is also built when it starts, before any `Grow`. New entries are 0, which leaves
    // the petals at the hub's radius.
    growth.resize(numSides);
    AddDisc({0, 0, DISC_Z}, 1, numSides * division, discColor);
    AddDisc({0, 0, RIM_Z}, RIM_RADIUS, numSides * division, rimColor);
    for (int petal = 0; petal < numSides; ++petal) AddPetal(petal);
    for (int boundary = 0; boundary < numSides; ++boundary) AddSeparator(boundary);
}

void DrawPieGraph::AddPetal(int petal) {
    const float radius = Lerp(HUB_RADIUS, 1, ValueOf(petal) * growth[petal]);
    std::vector<Vec2> edges;
    for (int step = 0; step <= division; ++step) {
        // With five petals of 20 steps, petal 0 runs from step -20 to step 0 of 100, that is from
        // 288 degrees to the top.
        const Vec2 direction = Direction((petal - 1) * division + step, numSides * division);
        edges.insert(edges.end(), {HUB_RADIUS * direction, radius * direction});
    }
    AddBand(edges, PETAL_Z, pieColors.at(petal));
}

void DrawPieGraph::AddSeparator(int boundary) {
    const Vec2 outer = Direction(boundary, numSides);
    const Vec2 inner = HUB_RADIUS * outer;
    const Vec2 aside = SEPARATOR_HALF_WIDTH * Vec2(outer.y, -outer.x);
    AddBand({inner - aside, inner + aside, outer - aside, outer + aside}, SEPARATOR_Z, separatorColor);
}

float DrawPieGraph::Mean() const {
    float sum = 0;
    for (int petal = 0; petal < numSides; ++petal) sum += ValueOf(petal);
    return sum / static_cast<float>(numSides);
}
