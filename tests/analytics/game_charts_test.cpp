/*
 * Checks how a game's stored plays become its three gauges and the bars of its levels. The plays
 * are stored before the intro opens, and the results are read from what it then shows. Gauges and
 * Dots turn the screen back into plain numbers that can be compared with the stored scores.
 */
#include <glm/common.hpp>

#include "analytics/bars/h_bar_graph.h"
#include "analytics/gauges/gauge_graph_panel.h"
#include "tests/gameframework/panel_fixture.h"

class GameChartsTest : public PanelFixture {
protected:
    std::string Gauges() {
        return TextOf("GameGauge/Dial/Value") + " " + TextOf("BehaviourGauge/Dial/Value") + " " +
               TextOf("BrainGauge/Dial/Value");
    }

    /// The scores at which the shown dots of a bar lie.
    std::vector<int> Dots(std::string_view name) {
        auto bar = Shown(name)->Get<HBarGraph>();
        std::vector<int> scores;
        for (const Ref<Object>& dot : bar->lastScoreList) {
            // Hidden dots are skipped, so the result has one score for each dot in sight.
            if (dot->IsShown())
                scores.push_back(std::lround(100 * dot->at.x / bar->hbarMaxWidth_Transform->MeasuredSize().x));
        }
        return scores;
    }
};

TEST_F(GameChartsTest, GaugesAverageTheLastFivePlaysOfEachLevel) {
    // Level 1 keeps 50, 100, 100, 100, 100, which average 90, and level 2 averages 60; 150 over
    // ten levels is 15. A brain score of -1 still pulls level 2 down: skipped, it would give (18 +
    // 60) / 10 = 7.8.
    StorePlay(1, 0, 0, 0);
    StorePlay(1, 50, 25, 10);
    for (int i = 0; i < 4; ++i) StorePlay(1, 100, 50, 20);
    StorePlay(2, 80, 40, 60);
    StorePlay(2, 40, 20, -1);
    StorePlay(3, 100, 100, 100, 1);
    MainGame::scorePower[BareGame::ID - 1] = 1;
    OpenIntro(3);
    EXPECT_EQ(Gauges(), "15 7 4");
    const auto panel = Shown("Gauges")->Get<GaugeGraphPanel>();
    EXPECT_EQ(
        glm::trunc(Vec3(panel->GetAverageGameScore(), panel->GetAverageBehaviorScore(), panel->GetAverageBrainScore())),
        Vec3(15, 7, 4));
}

TEST_F(GameChartsTest, AGoodFirstLevelFillsNearlyAThirdOfTheGauges) {
    // 96 / 10 = 9.6, and 100 * sqrt(0.096) = 30.98 is cut to 30.
    StorePlay(1, 96, 96, 0);
    OpenIntro(2);
    EXPECT_EQ(Gauges(), "30 30 0");
}

TEST_F(GameChartsTest, GaugesRaiseTheAveragesToTheScorePower) {
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) StorePlay(level, 60, 100, 0);
    for (auto [power, shown] : {std::pair(1.0f, "60 100 0"), {0.5f, "77 100 0"}}) {
        MainGame::scorePower[BareGame::ID - 1] = power;
        OpenIntro(10);
        EXPECT_EQ(Gauges(), shown);
    }
}

TEST_F(GameChartsTest, BarsShowTheBestAndTheLastPlaysOfTheChosenScore) {
    StorePlay(1, 150, 10, -1);
    StorePlay(1, 40, 30, 70);
    StorePlay(2, 0, 0, -1);
    OpenIntro(3);

    Play("tap ProgressButton \n wait 1.5");
    EXPECT_EQ(TextOf("Bar1/Value"), "150");
    // The dot for 150 stops at the full width, while the text keeps the number.
    EXPECT_EQ(Dots("Bar1"), (std::vector{100, 40}));
    EXPECT_EQ(TextOf("Bar2/Value"), "0");
    EXPECT_EQ(Dots("Bar2"), std::vector{0});
    EXPECT_EQ(TextOf("Bar3/Value"), "");

    Play("tap BrainTab \n wait 1.5 \n expect hidden GameBars");
    EXPECT_EQ(TextOf("Bar1/Value"), "70");
    EXPECT_EQ(Dots("Bar1"), std::vector{70});
    EXPECT_TRUE(Dots("Bar2").empty());
}
