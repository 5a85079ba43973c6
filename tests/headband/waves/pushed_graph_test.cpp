/*
 * Feeds samples by hand into three kinds of graph and reads the result back from the mesh or from
 * the stored slots. The graphs keep a ring of samples: new ones overwrite the oldest, and a reset
 * of the window start moves the place where writing or drawing begins. A NaN counts as zero
 * throughout.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "engine/canvas/flat_mesh.h"
#include "headband/displays/graphs/draw_eeg_graph_ex.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_abdt.h"
#include "headband/spare/displays/graphs/draw_eeg_graph.h"
#include "tests/support/engine_fixture.h"

namespace {

class PushedGraphTest : public EngineFixture {
protected:
    /// Of the point that ends a segment.
    float HeightOf(size_t point) const {
        // A segment has four vertices, the last two at its end, so their mean is the height of the
        // curve without its thickness.
        return (mesh->vertices.at(4 * point + 2).y + mesh->vertices[4 * point + 3].y) / 2;
    }

    Ref<FlatMesh> mesh = scene->AddChild("Graph")->Add<FlatMesh>();
};

TEST_F(PushedGraphTest, ThePlainGraphWrapsAndDrawsTheNewestSampleLast) {
    const auto graph = mesh->object->Add<DrawEEGGraph>();
    for (float sample = 0; sample < 100; ++sample) graph->UpdateEEGSignal(sample);
    graph->UpdateEEGSignal(NAN);
    graph->UpdateGraph();
    // Heights are ten times the sample plus 0.5, so point 0 shows sample 11, point 88 sample 99
    // and point 89 the NaN.
    EXPECT_NEAR(HeightOf(0), 110.5f, 0.01f);
    EXPECT_NEAR(HeightOf(88), 990.5f, 0.01f);
    EXPECT_NEAR(HeightOf(89), 0.5f, 0.01f);

    graph->ResetWindowStart();
    graph->UpdateGraph();
    // Sample 90 was the first to return to slot 0, where drawing now starts.
    EXPECT_NEAR(HeightOf(0), 900.5f, 0.01f) << "the sample that wrapped first";
}

TEST_F(PushedGraphTest, TheDemonstrationAddsOneSampleAFrameWithinItsRange) {
    const auto graph = mesh->object->Add<DrawEEGGraph>();
    RunSeconds(1);
    graph->StartRoutine(graph->UpdateWave());
    // Ten samples arrive, one at the start of the routine and nine with the frames: points 80 to
    // 89.
    RunFrames(9);
    graph->UpdateGraph();
    EXPECT_NEAR(HeightOf(79), 0.5f, 0.001f);
    for (size_t point = 80; point < 90; ++point)
        EXPECT_THAT(std::abs(HeightOf(point) - 0.5f), testing::AllOf(testing::Gt(0), testing::Le(15))) << point;
}

TEST_F(PushedGraphTest, TheSmoothedGraphFillsItsSlotsInTurnFromWhereItWasReset) {
    const auto graph = mesh->object->Add<DrawEEGGraphEX_ABDT>();
    graph->maxValue = graph->amplitude;
    for (float value : {1.0f, 2.0f, 3.0f}) graph->UpdateEEGSignal(value);
    graph->ResetWindowStart();
    for (float value : {4.0f, NAN}) graph->UpdateEEGSignal(value);
    // The 4 and the NaN overwrite slots 0 and 1, slot 2 keeps its 3, and slot 100 reads the same
    // as slot 0.
    for (auto [slot, value] : {std::pair(0, 4), {1, 0}, {2, 3}, {100, 4}}) EXPECT_EQ(graph->GetGraphValue(slot), value);
}

TEST_F(PushedGraphTest, TheRawGraphClipsFromFullScaleOn) {
    const auto graph = mesh->object->Add<DrawEEGGraphEX>();
    graph->baseColors = {Color::Black, Color::White};
    for (float share : {0.99f, 1.0f, -3.0f}) graph->UpdateEEGSignal(share);
    graph->UpdateDisplay();
    // The newest three of 1000 points. A share of 0.99 gives 0.5 + 9.9 = 10.4 in the plain colour;
    // 1.0 already takes the clip colour, and -3 is held at -1.
    for (size_t point = 997; const auto& [height, color] : {std::pair(10.4f, 0), {10.5f, 1}, {-9.5f, 1}}) {
        EXPECT_NEAR(HeightOf(point), height, 0.01f);
        EXPECT_EQ(mesh->colors[4 * point++], graph->baseColors[color]);
    }

    graph->ResetWindowStart();
    graph->UpdateDisplay();
    EXPECT_NEAR(HeightOf(0), 10.4f, 0.01f);
}

}  // namespace
