#pragma once

#include <string>
#include <vector>

#include "engine/core/object.h"
#include "engine/math/color.h"

// The parts that `AddBrainWaves` joins, and what the timeline shares with them.

class EEG_Graph_Panel;
class GenericPlayPauseButton;

struct GraphPages {
    Ref<EEG_Graph_Panel> panel;
    /// Mind, Bands, Signal and Spectrum.
    std::vector<Ref<Object>> pages;
};

/// Fills `area` with the four pages, one over the other, and the sign that there is no signal.
GraphPages AddGraphPages(Ref<Object> area);

/// The controls that record and play back all graphs below `graphs`.
Ref<GenericPlayPauseButton> AddRecorder(Ref<Object> deck, Ref<EEG_Graph_Panel> graphs);

/// A row for the entries of a legend.
Ref<Object> AddGraphLegend(Ref<Object> parent, const Placement& placement, Anchors alignment);
/// Gives the entry's sign, for the caller to draw in.
Ref<Object> AddLegendEntry(Ref<Object> legend, const std::string& key, float signWidth);
void AddLegendLine(Ref<Object> legend, const std::string& key, Color color, float thickness);
