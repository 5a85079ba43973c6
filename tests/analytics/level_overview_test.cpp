/*
 * Checks how the levels reached in the games of a skill become the number and the three bars of
 * its gauge. The fixture signs in as a guest, Reach stores plays, and only then OpenOverview
 * builds a panel with hand-made gauges and shows it. The bars stand for the highest, the average
 * and the lowest level, in that order. A last test covers the step from a score to its
 * description.
 */
#include "analytics/gauges/gauge_analytics_panel.h"
#include "analytics/gauges/gauge_graph.h"
#include "engine/core/scenes.h"
#include "records/database_handler.h"
#include "shell/kit/kit.h"
#include "tests/gameframework/panel_fixture.h"

namespace {

Ref<GaugeGraph> AddLevelGauge(Ref<Object> parent) {
    auto gauge = parent->AddChild("Gauge")->Add<GaugeGraph>();
    gauge->postformat = "";
    gauge->scoreText = AddValue(gauge->object, "Value", "");
    gauge->barGraphParent = gauge->object->AddChild("Bars");
    for (int i = 0; i < 3; ++i) {
        gauge->barGraphs.push_back(AddBox(gauge->barGraphParent, "Bar", {}, 0)->object);
        AddValue(gauge->barGraphs.back(), "Text", "");
    }
    return gauge;
}

std::vector<float> BarHeights(Ref<GaugeGraph> gauge) {
    std::vector<float> heights;
    for (const Ref<Object>& bar : gauge->barGraphs) heights.push_back(bar->size.y);
    return heights;
}

}  // namespace

class LevelOverviewTest : public PanelFixture {
protected:
    void SetUp() override {
        Start("login");
        Play("guest \n wait 1");
        DatabaseHandler::b_update = true;
        Wait(1);
    }

    // Stores one play for each level in the order given. The open level is set apart from the
    // plays, so the two can disagree.
    static void Reach(int gameID, int openLevel, std::initializer_list<int> playedLevels) {
        MainGame::instance->StatsOf(gameID).level = openLevel;
        for (int level : playedLevels) StorePlay(level, 50, 50, 50, gameID);
    }

    Ref<GaugeAnalyticsPanel> OpenOverview() {
        // The page stays inactive until all five gauges are assigned, so the panel is not shown
        // with empty references.
        auto page = Scenes::Find<Canvas>()->object->AddChild("Overview", {.active = false});
        auto panel = page->Add<GaugeAnalyticsPanel>();
        // The loop runs over the addresses of the members, so that the assignment fills the panel
        // itself and not copies.
        for (auto* gauge : {&panel->attentionGauge, &panel->spatialGauge, &panel->decisionGauge, &panel->memoryGauge,
                            &panel->multitaskGauge})
            *gauge = AddLevelGauge(page);
        page->Show();
        Wait(1.5f);
        return panel;
    }
};

TEST_F(LevelOverviewTest, ShowsTheHighestAverageAndLowestLevelOfAComponentsGames) {
    auto games = MainGame::instance->GetGameIDsPerCategory(static_cast<int>(TarvelComponent::Memory));
    Reach(games.at(0), 5, {4, 7});
    Reach(games.at(1), 6, {6});
    Reach(games.at(2), 7, {7, 2});
    // This play is 31 days old and must not count, or the lowest level would be 1.
    MainGame::instance->SaveGameScore({.gameID = games.at(3), .level = 1, .end = DateTime::UtcNow().AddDays(-31)});
    auto gauge = OpenOverview()->memoryGauge;

    EXPECT_EQ(gauge->scoreText->text, "7");
    // The games count with levels 4, 6 and 7, whose mean of 5.67 rounds to 6. A bar is 130 + 25 *
    // level high: 305 for 7, 280 for 6, 230 for 4.
    EXPECT_EQ(BarHeights(gauge), (std::vector<float>{305, 280, 230}));
    EXPECT_EQ(gauge->GetAverageLevel(), 6);
}

TEST_F(LevelOverviewTest, OneGameHasNoLowestLevelAndNoneHasNoBars) {
    Reach(1, 5, {3, 10});
    auto panel = OpenOverview();

    // Level 10 gives 130 + 250 = 380 for both the highest and the average; 5 is the height of a
    // bar without a level.
    EXPECT_EQ(BarHeights(panel->memoryGauge), (std::vector<float>{380, 380, 5}));
    EXPECT_EQ(panel->GetQueriedList().at(0).gameSessionCount, 2);
    EXPECT_EQ(panel->multitaskGauge->scoreText->text, "-");
    EXPECT_FALSE(panel->multitaskGauge->barGraphParent->IsActive());
}

TEST(ScoreDescriptionTest, EachFifthIncludesItsUpperEnd) {
    // A score of exactly 20 stays in step 0, and 20.5 begins step 1. Scores above 100 stay in the
    // last step.
    for (auto [score, step] :
         {std::pair(0.0f, "0"), {20, "0"}, {20.5f, "1"}, {40, "1"}, {80, "3"}, {81, "4"}, {150, "4"}})
        EXPECT_EQ(GaugeAnalyticsPanel::GetScoreDescription(score), std::string("ScoreDesc_") + step) << score;
}
