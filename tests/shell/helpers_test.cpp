/*
 * Checks small helpers that need no screen: rounding, sines, rupee prices and usage events. Most
 * cases are tables of inputs and exact results. The usage events also depend on the global wall
 * time and time zone, which are set before the recorder is asked for its properties.
 */
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/date_time.h"
#include "shell/maths/math_misc.h"
#include "shell/regional/indian_version.h"
#include "shell/spare/maths/math_c.h"
#include "shell/usage/analytics_event.h"
#include "tests/support/engine_fixture.h"

using ShellHelpersTest = EngineFixture;

TEST_F(ShellHelpersTest, RoundingAndRanges) {
    // Halves go to the even neighbour: 2.5 gives 2, -3.5 gives -4, and 25 in steps of 10 gives 20
    // while 35 gives 40. In the range cases, 5 between 0 and 10 is 50 percent and the upper end
    // still counts as 100. Being outside gives -1, and so does a last argument of 0.
    const std::pair<float, float> CASES[] = {
        {MathMisc::Round(2.5f, 0), 2},
        {MathMisc::Round(-3.5f, 0), -4},
        {MathMisc::Round(1.25f, 1), 1.2f},
        {MathMisc::Round_i(25, 10), 20},
        {MathMisc::Round_i(35, 10), 40},
        {MathMisc::isWithinPercentage(5, 0, 10, 2), 50},
        {MathMisc::isWithinPercentage(10, 0, 10, 2), 100},
        {MathMisc::isWithinPercentage(11, 0, 10, 2), -1},
        {MathMisc::isWithinPercentage(5, 0, 10, 0), -1},
    };
    for (const auto& [result, expected] : CASES) EXPECT_EQ(result, expected);
}

TEST_F(ShellHelpersTest, SinesComeInWholeDegreesAndWrapAround) {
    // The fraction of a degree is dropped, not rounded: 30.9 counts as 30, whose sine is 0.5.
    // 780.5 becomes 780, which is 60 after two full turns, and -30.5 becomes -30.
    EXPECT_NEAR(MathC::instance()->Sin(Radians(30.9f)), 0.5f, 1e-5f);
    EXPECT_NEAR(MathC::instance()->Cos(Radians(780.5f)), 0.5f, 1e-5f);
    EXPECT_NEAR(MathC::instance()->Sin(Radians(-30.5f)), -0.5f, 1e-4f);
}

TEST_F(ShellHelpersTest, RupeePricesGoUpToTheNextRoundOne) {
    auto india = scene->Add<IndianVersion>();
    // Price, category and expected rupees. The category matters: 4 costs 400 in category 0 but 350
    // in category 2.
    const std::tuple<float, int, int> CASES[] = {
        {2.5f, 0, 200}, {2.5f, 3, 190}, {2.5f, 2, 200}, {4, 0, 400}, {4, 2, 350}};
    for (const auto& [price, category, rupees] : CASES) EXPECT_EQ(india->ConvertToRupee(price, category), rupees);
}

TEST_F(ShellHelpersTest, UsageEventsCarryTheUtcHourAndTheWholeHoursOfTheZone) {
    using Properties = AnalyticsEvent::Properties;
    // At 09:30 UTC it is 06:00 in this zone, so "09" proves that the hour is not local. The half
    // hour of the zone is cut off, leaving "-3".
    DateTime::SetTimeZone("-03:30");
    Clock::SetWallTime(DateTime(2024, 3, 7, 9, 30).UnixMilliseconds());
    auto recorder = scene->AddChild("Recorder")->Add<AnalyticsEvent>();

    EXPECT_EQ(recorder->GameEvent(AnalyticsEvent::GAME_END, 7, 3, 1.5f),
              (Properties{{"GameID", "7"}, {"Level", "3"}, {"Duration", 1.5f}, {"Time", "09"}, {"Timezone", "-3"}}));
    // Quitting names its duration differently and carries neither time nor zone.
    EXPECT_EQ(recorder->GameEvent(AnalyticsEvent::GAME_QUIT, 7, 3, 1.5f),
              (Properties{{"GameID", "7"}, {"Level", "3"}, {"DurationPlayedBeforeQuit", 1.5f}}));
    EXPECT_TRUE(recorder->GameEvent(3, 7, 3, 0).empty());
    EXPECT_EQ(recorder->SocialEvent(6, 7), (Properties{{"GameID", "7"}, {"Time", "09"}, {"Timezone", "-3"}}));
    // 6 is still a valid social event, while -1 and 7 lie outside the range and give no
    // properties.
    for (int none : {-1, 7}) EXPECT_TRUE(recorder->SocialEvent(none, 7).empty());
}

TEST_F(ShellHelpersTest, AUsageEventGoesToAClientWithTheCommonPropertiesAndWithoutOneNowhere) {
    auto recorder = scene->AddChild("Recorder")->Add<AnalyticsEvent>();
    // No client is set yet, so this event must vanish without an error and must not turn up later
    // in the map.
    recorder->SendEvent("lost", {});
    std::map<std::string, AnalyticsEvent::Properties> sent;
    recorder->client.send = [&](const std::string& name, const auto& properties) { sent[name] = properties; };
    recorder->SendEvent("start", {{"Level", "3"}});
    EXPECT_EQ(sent, (decltype(sent){{"start", {{"Level", "3"}, {"platform", "Linux"}}}}));
}
