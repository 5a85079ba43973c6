/*
 * Draws a dial from two line strips along the same arc, one for the whole track and one for the
 * filled share, with a bead at the end of the fill. `AddGaugeArc` builds the parts, and `SetFill`
 * recomputes the points whenever the share changes.
 */
#include "analytics/gauges/gauge_arc.h"

#include <cmath>

#include "engine/canvas/line_strip.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

constexpr float START_DEGREES = 210;
constexpr float SWEEP_DEGREES = 240;
constexpr int SEGMENTS = 48;
constexpr float TRACK_WIDTH = 12;

std::vector<Vec2> ArcPoints(float share) {
    std::vector<Vec2> points;
    for (int i = 0; i <= SEGMENTS; ++i) {
        // The angle falls as the share grows: the arc starts at 210°, passes 90° at one half and
        // ends at -30° when full.
        float angle = Radians(START_DEGREES - SWEEP_DEGREES * share * static_cast<float>(i) / SEGMENTS);
        points.push_back(GaugeArc::RADIUS * Vec2(std::cos(angle), std::sin(angle)));
    }
    return points;
}

Ref<LineStrip> AddTrack(Ref<Object> dial, std::string name, Color color) {
    auto track = dial->AddChild(std::move(name))->Add<LineStrip>();
    track->points = ArcPoints(1);
    track->width = TRACK_WIDTH;
    track->color = color;
    return track;
}

}  // namespace

void GaugeArc::SetFill(float share) {
    fill->points = ArcPoints(Clamp01(share));
    // At 0 all points coincide at the start, so the strip is switched off, while the bead still
    // takes its place from them.
    fill->SetEnabled(share > 0);
    bead->at = fill->points.back();
}

Ref<GaugeArc> AddGaugeArc(Ref<Object> parent, const Placement& placement) {
    auto dial = parent->AddChild("Dial", placement);
    auto arc = dial->Add<GaugeArc>();
    AddTrack(dial, "Track", Palette::Line);
    arc->fill = AddTrack(dial, "Fill", Palette::Base);
    arc->bead = AddShape(dial, "Bead", Palette::Base, Picture::ROUND, {.size = {36, 36}})->object;
    AddShape(arc->bead, "Hole", Palette::White, Picture::ROUND, {.size = {20, 20}});
    // Needs both the fill and the bead, and replaces the full arc that `AddTrack` gave the fill.
    arc->SetFill(0);
    return arc;
}
