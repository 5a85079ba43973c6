/*
 * Finds the spacing that spreads the points `first` to `last` between the corners: with corners at
 * x 0 and 200 and points 1 to 101 it is 2, and the origin goes to −2.
 */
#include "headband/displays/panel/eeg_graph_anchored.h"

#include <utility>

#include "engine/math/maths.h"
#include "headband/displays/graphs/eeg_graph.h"

void EEG_Graph_Anchored::UpdateScale() {
    const Vec3 low = bottomleft->LocalPosition();
    const Vec3 high = topright->LocalPosition();
    const float interval = Ratio(high.x - low.x, last - first);
    object->SetLocalPosition({low.x - first * interval, Lerp(low.y, high.y, baseline), 0});
    // A graph that has stopped would not draw itself again.
    const auto graph = Get<EEGGraph>();
    if (std::exchange(graph->interval, interval) != interval) graph->UpdateGraph();
}
