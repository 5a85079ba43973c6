/*
 * Checks the spare charts by what they end up drawing: sizes, positions, label texts and mesh
 * vertices. The tests mostly open a gallery page with a Play script, find a component with Shown,
 * set its values directly and wait until its animation is over. The score store and the quadrant
 * graph work on the same ScoringHandler, so a test changes the graph's data through the store. The
 * last test builds its own objects instead.
 */
#include <gmock/gmock.h>

#include "analytics/spare/analytics_update_layout.h"
#include "analytics/spare/bars/bar_graph.h"
#include "analytics/spare/lines/line_graph.h"
#include "analytics/spare/lines/line_graph_panel.h"
#include "analytics/spare/meshes/draw_pie_graph.h"
#include "analytics/spare/quadrants/quadrant_graph.h"
#include "analytics/spare/quadrants/quadrant_panel.h"
#include "analytics/spare/scoring_handler.h"
#include "engine/canvas/line_strip.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/progress/main_game.h"
#include "tests/shell/shell_fixture.h"

namespace {

class GalleryChartsTest : public ShellFixture {
protected:
    static void SetPair(const ScoringHandler::Pair& pair, float first, float second) {
        pair[0]->m_Data = first;
        pair[1]->m_Data = second;
    }

    // The tolerance lets the expected places be written with one decimal, such as 123.2 for
    // 123.22.
    static void ExpectAt(Vec2 place, Vec2 expected) {
        EXPECT_NEAR(place.x, expected.x, 0.1f);
        EXPECT_NEAR(place.y, expected.y, 0.1f);
    }
};

TEST_F(GalleryChartsTest, ABarWritesItsWholeScoreAndGrowsWithoutAnUpperLimit) {
    Play("gallery bars \n wait 1");
    const auto bar = Shown("Bar0")->Get<BarGraph>();
    bar->UpdateBar(73.9f, 100, "May");
    // A maximum of 0 leaves the bar as it was, so the texts of May are still there. The score is
    // cut, not rounded: 73.9 gives 73.
    bar->UpdateBar(10, 0, "June");
    EXPECT_EQ(bar->scoreText->text + bar->timeText->text, "73%May");
    bar->UpdateBar(-2, 100, "");
    EXPECT_EQ(bar->scoreText->text, "");
    // A share of 1.2 gives 600 units, so a whole share is 500. A negative share stops at 0.
    for (auto [share, height] : {std::pair(1.2f, 600.0f), {-0.5f, 0}}) {
        bar->StartRoutine(bar->DrawBar(share));
        Wait(0.7f);
        EXPECT_FLOAT_EQ(bar->graphBar->size.y, height);
    }
}

TEST_F(GalleryChartsTest, TheLineShowsALevelsPlaysWithTheOldestAtTheRight) {
    Play("guest \n wait 4");
    for (float score : {50.0f, 80.0f})
        MainGame::instance->SaveGameScore(
            {.gameID = 1, .behaviourscore = score, .level = 2, .end = DateTime::UtcNow()});
    Play("gallery bars \n wait 0.5");
    const auto graph = Shown("LineGraph")->Get<LineGraph>();
    const auto panel = graph->object->Add<LineGraphPanel>();
    panel->behaviorGraph = graph;
    // The plays were saved with level 2, and are asked for with 1 here.
    panel->UpdateScores(1, 1);
    Wait(1.1f);

    // Each score point is 5 units high: the older play of 50 lies at 250 on the far right, and the
    // newer one of 80 at 400 to its left. The three places without a play lie at 0.
    const std::vector<Vec2> points = {{400, 250}, {300, 400}, {200, 0}, {100, 0}, {0, 0}};
    EXPECT_EQ(graph->Get<LineStrip>()->points, points);
    EXPECT_EQ(graph->lineLabel->at.y, 400);
    std::vector<Vec2> markers;
    for (const auto& child : graph->object->Children()) {
        if (child->name == "Marker(Clone)" && child->IsShown()) markers.push_back(child->at);
    }
    // Only real plays get a marker, so the places at 0 have none.
    EXPECT_THAT(markers, testing::ElementsAre(points[0], points[1]));
}

TEST_F(GalleryChartsTest, TheStoreNumbersItsCellsAndLoadsThemApartFromItsGrids) {
    Play("guest \n wait 4 \n gallery quadrants");
    const auto store = ScoringHandler::instance();
    ASSERT_EQ(store->data.floatList.size(), 287u);
    // A grid takes 14 cells, two for each of seven days. Cell 87 is thus in grid 6, on day 1, the
    // second of its pair.
    EXPECT_EQ(store->GetScoring(1)[1][1]->id, 6 * 14 + 3);
    store->SetScoreType(static_cast<int>(ScoringType::Spatial));
    EXPECT_EQ(store->GetScoring(0)[0][0]->id, 2 * 14);
    EXPECT_EQ(store->GetScoring(3)[0][0]->id, 0);
    EXPECT_EQ(store->PairOf(ScoringType::Attention)[0]->id, 276);
    EXPECT_EQ(Shown("OverallScore")->Get<Label>()->text, std::to_string(int(store->data.floatList[286]->m_Data)));

    // Load fills the list with new cells: the saved 123 is found there, while overall_Score still
    // points to the old cell with its 7.
    store->overall_Score->m_Data = 123;
    store->Save();
    store->overall_Score->m_Data = 7;
    store->Load();
    EXPECT_EQ(store->data.floatList.at(286)->m_Data, 123);
    EXPECT_EQ(store->overall_Score->m_Data, 7);
}

TEST_F(GalleryChartsTest, TheQuadrantDotWalksThroughTheWeekInsideItsCircle) {
    Play("gallery quadrants");
    const auto graph = Shown("QuadrantGraph")->Get<QuadrantGraph>();
    const auto& days = ScoringHandler::instance()->GetScoring(0);
    SetPair(days[2], 50, 100);
    SetPair(days[6], 0, 0);
    Wait(11);
    // The last day's pair of zeros would be the lower left corner, but is drawn in to the circle.
    // With the centre at 300 and a radius of 250 that is 300 - 250 * 0.707 = 123.2.
    ExpectAt(graph->dot->at, {123.2f, 123.2f});

    graph->UpdateQuadrant();
    Play("tap Day2 \n wait 5");
    // In this graph the second score runs along x: 100 reaches the edge at 300 + 250, and the
    // first score of 50 stays in the middle.
    ExpectAt(graph->dot->at, {550, 300});

    graph->SetScoringType(static_cast<int>(ScoringType::Memory));
    EXPECT_EQ(ScoringHandler::instance()->c_scoreType, ScoringType::Memory);

    // Without its store the graph has no scores to place, and a tap on a day hides the dot.
    ScoringHandler::instance()->object->Destroy();
    Play("wait 0.1 \n tap Day1");
    ExpectHidden("QuadrantGraph/Dot");
}

TEST_F(GalleryChartsTest, TheQuadrantPanelLightsTheFieldOfItsDot) {
    Play("gallery quadrants");
    const auto panel = Shown("QuadrantPanel")->Get<QuadrantPanel>();
    // Here the first score runs along x. Exactly 50 counts as the upper half, and 49.9 already
    // falls to the left by 0.1 / 50 * 300 = 0.6. The corners are drawn in to the circle: 300 *
    // 0.707 = 212.1.
    const std::tuple<Vec2, Vec2, std::string> cases[] = {{{50, 50}, {0, 0}, "Holistic"},
                                                         {{49.9f, 50}, {-0.6f, 0}, "Potential"},
                                                         {{100, 0}, {212.1f, -212.1f}, "Robotic"},
                                                         {{0, 0}, {-212.1f, -212.1f}, "Rookie"}};
    for (const auto& [scores, place, lit] : cases) {
        panel->SetDotPosition(scores.x, scores.y);
        ExpectAt(panel->dot->at, place);
        for (std::string field : {"Rookie", "Potential", "Robotic", "Holistic"})
            EXPECT_EQ(panel->object->Find(field)->Get<Picture>()->color != Palette::Mist, field == lit) << field;
    }
}

TEST_F(GalleryChartsTest, ThePetalsGrowToTheirValuesAndThenRest) {
    Play("gallery meshes \n wait 1");
    const auto pie = Shown("Pie")->Get<DrawPieGraph>();
    EXPECT_EQ(pie->vertices.size(), 432u);
    EXPECT_EQ(pie->triangles.size(), 1230u);
    EXPECT_FALSE(pie->IsGrowing());

    pie->values = {0, 0.5f, 1, 0, 0};
    pie->UpdateDisplay();
    Wait(0.5f);
    EXPECT_FALSE(pie->IsGrowing());
    // Behind the two discs and the first petal, the second begins at the top.
    ExpectAt(100.0f * Vec2(pie->vertices[202 + 42 + 1]), {0, 62.5f});
    // A value of 0 gets no text. The overall figure is the mean of all five: 1.5 / 5 gives 30.
    EXPECT_EQ(pie->score[0]->text + "|" + pie->score[1]->text + "|" + pie->overall->text, "|50|30");
    // Exactly half counts as low here, whereas the quadrant panel counts 50 as high.
    EXPECT_EQ(DrawPieGraph::GetQuadrantText(0.5f, 0.5f), "M_Rookie");
    EXPECT_EQ(DrawPieGraph::GetQuadrantText(0.51f, 0.5f), "M_Robotic");
}

TEST_F(GalleryChartsTest, TheRadarFollowsItsValuesAndItsRingsDoNot) {
    Play("gallery meshes");
    for (const auto& chart : Shown("Radar")->All<RoundChart>()) {
        // Only two of the five values are given; the others are drawn as 0.
        chart->values = {0.5f, 1};
        chart->UpdateDisplay();
    }
    auto vertex = [&](const char* mesh, int index) {
        return 100.0f * Vec2(Shown(mesh)->Get<FlatMesh>()->vertices.at(index));
    };
    // The second of five axes points 72 degrees away from the top, so its full value lies at 100 *
    // sin 72 = 95.1 and 100 * cos 72 = 30.9.
    ExpectAt(vertex("Shape", 2), {95.1f, 30.9f});
    ExpectAt(vertex("Shape", 3), {0, 0});
    ExpectAt(vertex("Beads", 0), {0, 50});
    // The line has a width, and two neighbouring vertices lie on either side of it; their middle
    // is the line itself.
    ExpectAt((vertex("Outline", 0) + vertex("Outline", 1)) / 2.0f, {0, 50});
    // This ring stays at two thirds of the radius, although the value on that axis is 0.5.
    ExpectAt((vertex("Rings", 12) + vertex("Rings", 13)) / 2.0f, {0, 66.7f});
}

TEST_F(GalleryChartsTest, OnlyAScreenHigherThanWideTakesThePortraitPlace) {
    Open();
    // Created inactive, so that both places are set before the layout is shown for the first time.
    const auto layout = screen.content->AddChild("View", {.active = false})->Add<AnalyticsUpdateLayout>();
    layout->viewObj = layout->object;
    layout->portraitRect = screen.content->AddChild("Portrait", {.at = {1, 0}});
    layout->landscapeRect = screen.content->AddChild("Landscape", {.at = {2, 0}});
    // The square of 1080 by 1080 is the limiting case and takes the landscape place. Hiding and
    // showing again makes the layout choose anew for the next size.
    for (auto [width, x] : {std::pair(1080, 2.0f), {800, 1}}) {
        SetSize(width, 1080);
        layout->object->Show();
        EXPECT_EQ(layout->object->at.x, x);
        layout->object->Hide();
    }
}

}  // namespace
