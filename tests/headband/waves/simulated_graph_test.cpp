/*
 * Lets the graphs invent their own signal and checks its shape, pace and range against known
 * points of a sine or against chance. A graph is added to a hidden object and set up there;
 * showing the object starts it. The raw graph draws 1000 points, in blocks of 250 samples that
 * arrive once a second. The last test concerns a placeholder that needs a status display before it
 * draws anything.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/frame.h"
#include "headband/displays/graphs/draw_eeg_graph_ex.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_abdt.h"
#include "headband/displays/graphs/draw_eeg_graph_ex_wave.h"
#include "headband/displays/graphs/draw_eeg_graph_freq.h"
#include "headband/displays/panel/eeg_status_ui.h"
#include "headband/spare/displays/graphs/draw_eeg_graph_abdt.h"
#include "tests/headband/eeg_fixture.h"

namespace {

/// Graphs that make up their values, without a headband.
class SimulatedGraphTest : public EegFixture {
protected:
    // Without a link, whatever appears on a graph must be made up.
    SimulatedGraphTest() { BluetoothLE::btStatus = BluetoothLE::NOT_CONNECTED; }

    /// It starts when its object is shown.
    template <class Graph>
    Ref<Graph> AddSimulated() {
        // The object is still hidden here, so the flag and the no-signal group are in place before
        // the graph starts.
        const auto graph = mesh->object->Add<Graph>();
        graph->simulateSignal = true;
        graph->nosignalObj = scene->AddChild("NoSignal")->Add<OpacityGroup>();
        return graph;
    }

    /// Of the point that ends a segment.
    Vec2 Point(size_t index) const {
        return Vec2(mesh->vertices.at(4 * index + 2) + mesh->vertices[4 * index + 3]) / 2.0f;
    }

    Ref<FlatMesh> mesh = scene->AddChild("Graph", {.active = false})->Add<FlatMesh>();
};

TEST_F(SimulatedGraphTest, TheRawSignalIsOneFullSineABlockInWholeDegrees) {
    const auto graph = AddSimulated<DrawEEGGraphEX>();
    graph->freqNo = scene->AddChild("Frequency")->Add<Label>();
    mesh->object->Show();
    EXPECT_EQ(graph->nosignalObj->alpha, 0);
    // The newest block begins at point 750. Its samples 1, 63 and 188 lie at 1, 90 and 270 degrees.
    for (const auto& [sample, height] : {std::pair(1, 0.675f), {63, 10.5f}, {188, -9.5f}})
        EXPECT_NEAR(Point(750 + sample).y, height, 0.01f) << sample;

    // The made-up spectrum spans a tenth of a turn, and its peak passes through it every few seconds.
    std::set<std::string> labels;
    for (int frame = 0; frame < 100; ++frame) {
        RunFrames();
        labels.insert(graph->freqNo->text);
    }
    EXPECT_THAT(labels, testing::IsSupersetOf({"", "1 Hz", "100 Hz"}));
}

TEST_F(SimulatedGraphTest, InLongFramesABlockStillComesEachSecondAndNothingOldComesBackBeforeIt) {
    AddSimulated<DrawEEGGraphEX>();
    mesh->object->Show();
    // 5.5 seconds in steps of a tenth, which stops halfway through a block.
    for (int frame = 0; frame < 55; ++frame) Frame::Run(0.1f);
    size_t last = 999;
    while (std::abs(Point(last).y - 0.5f) < 0.001f) --last;
    EXPECT_NEAR(last, 999 - 125, 25) << "half a block is still to arrive, give or take a frame";
}

TEST_F(SimulatedGraphTest, TheWaveIsClippedAlmostEverywhere) {
    AddSimulated<DrawEEGGraphEX_Wave>();
    mesh->object->Show();
    // Sample 1 of the raw signal stood at 0.675; here it is at the upper limit already, and the
    // last sample is at the lower one.
    EXPECT_NEAR(Point(751).y, 10.5f, 0.01f);
    EXPECT_NEAR(Point(999).y, -9.5f, 0.01f);
}

TEST_F(SimulatedGraphTest, TheSpectrumHasTwoHumpsThatMove) {
    AddSimulated<DrawEEGGraph_Freq>();
    mesh->object->Show();
    const float first = Point(0).y;
    EXPECT_NEAR(Point(50).y, first, 0.01f);
    // Fifty points are half a turn, after which the hump repeats. Twenty-five are a quarter, so
    // the two heights are sine and cosine of one angle, and their hypotenuse is the amplitude of
    // 10 in any phase.
    EXPECT_NEAR(std::hypot(first, Point(25).y), 10, 0.01f);
    RunFrames(10);
    EXPECT_NE(Point(0).y, first);
}

TEST_F(SimulatedGraphTest, ASmoothedGraphDrawsByChanceFromItsWholeRange) {
    const auto graph = AddSimulated<DrawEEGGraphEX_ABDT>();
    graph->maxValue = 300;
    graph->showGraph = false;
    mesh->object->Show();
    // One value a second for sixty seconds fills all the slots read below.
    RunFrames(60 * EEGGraph::FRAME_RATE);
    std::vector<float> shares;
    for (int slot = 0; slot < 60; ++slot) shares.push_back(graph->GetGraphValue(slot) / graph->amplitude);
    // With evenly spread draws, the chance that none of sixty falls below 0.3 is 0.7^60, less than
    // one in a billion.
    EXPECT_THAT(std::ranges::min(shares), testing::AllOf(testing::Ge(0), testing::Lt(0.3f)));
    EXPECT_THAT(std::ranges::max(shares), testing::AllOf(testing::Gt(0.7f), testing::Le(1)));
    // The average at slot 10 covers slots 7 to 9 and leaves out slot 10 itself.
    const float threeBefore = graph->GetGraphValue(7) + graph->GetGraphValue(8) + graph->GetGraphValue(9);
    EXPECT_NEAR(graph->GetRollingAvg(10), threeBefore / 3, 0.001f);
}

TEST_F(SimulatedGraphTest, ThePlaceholderDrawsOnlyWithItsLightsAndThenOutOfSight) {
    const auto graph = mesh->object->Add<DrawEEGGraphABDT>();
    graph->UpdateDisplay();
    EXPECT_THAT(mesh->vertices, testing::IsEmpty());

    graph->statusUI = scene->AddChild("Lights", {.active = false})->Add<EEG_Status_UI>();
    // Drawn twice to show that a new drawing replaces the old: 40 segments of four vertices are
    // 160, not 320.
    for (int again = 0; again < 2; ++again) graph->UpdateDisplay();
    EXPECT_EQ(mesh->vertices.size(), 160u);
    EXPECT_EQ(Point(39).x, 390);
    // Even the lowest vertex lies more than a million units up, far outside the screen.
    EXPECT_GT(std::ranges::min(mesh->vertices, {}, [](Vec3 vertex) { return vertex.y; }).y, 1e6f);
}

}  // namespace
