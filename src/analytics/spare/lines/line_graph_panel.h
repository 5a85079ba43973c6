#pragma once

#include "engine/core/component.h"

class LineGraph;

/// The behaviour and the brain scores of a level's last plays, each on a line under its best.
class LineGraphPanel : public Component {
public:
    /// Both optional.
    Ref<LineGraph> behaviorGraph, eegGraph;

    /// `level` counts from 0.
    void UpdateScores(int gameID, int level);
};
