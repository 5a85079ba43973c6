#pragma once

#include <string>

#include "engine/core/object.h"
#include "engine/math/color.h"

class DrawEEGAttention;
class KBRBrain;

/// Fills `frame`, whose height is fixed, with bars; the newest stands at the right.
Ref<DrawEEGAttention> AddBarGraph(Ref<Object> frame, Color below, Color above);

/// A disc, a ring or a cross on a small deep blue ground, for the corner of a bead.
void AddContactLight(Ref<Object> parent, const Placement& placement);
/// The same signs for light ground, each with its words.
Ref<Object> AddContactLine(Ref<Object> parent, std::string name, const Placement& placement);

/// Puts a brain behind all that `chart` holds, and the result's dot with its lines in front. All of it keeps within an
/// area of the size `plot` in the chart's middle.
Ref<KBRBrain> AddBrainDisplay(Ref<Object> chart, Vec2 plot);
