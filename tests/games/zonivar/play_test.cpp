/*
 * Tests a game of setting a clock to a given time, at home or after a trip to another time zone.
 * The first tests check the dealing, grading and wording of questions without a running level; the
 * others play rounds, turn the clock's knobs and compare the time, texts, map and sky. Many of
 * them overwrite the game's current question, so that the right answer is known, and must do so
 * before the submit button is tapped. Expected times count minutes from midnight, and a round's
 * clock starts at 6:00.
 */
#include <fmt/core.h>
#include <gmock/gmock.h>

#include <glm/geometric.hpp>
#include <set>

#include "engine/canvas/line_strip.h"
#include "engine/canvas/marked_text.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/storage/resources.h"
#include "games/spatial/zonivar/clock/draw_background.h"
#include "games/spatial/zonivar/clock/setting_clock.h"
#include "games/spatial/zonivar/game_zonivar.h"
#include "games/spatial/zonivar/map/draw_curveline.h"
#include "games/spatial/zonivar/map/travel_stamps.h"
#include "games/spatial/zonivar/map/world_map.h"
#include "tests/games/game_fixture.h"
#include "tests/players/zonivar_player.h"

namespace {

using testing::ElementsAre;

TEST(ZonivarRulesTest, EachLevelDrawsItsOwnFormsAndAnyHourAndATripAlwaysChangesTheZone) {
    // The header and the broken line must not become cities. B and C share a zone, so a trip has
    // to join A with one of them: 2.5 h apart, which Difference() gives as 2. A trip from B to C
    // would give 0.
    const std::vector<City> cities = City::LoadCitiesData("header\nA,,0,0,5.5\nB,,1,1,8\nbroken\nC,,2,2,8\n");
    const std::map<int, std::pair<std::set<bool>, std::set<int>>> expected = {{1, {{false}, {0}}},
                                                                              {2, {{false}, {1}}},
                                                                              {3, {{false}, {1, 2}}},
                                                                              {4, {{false}, {1, 2, 3}}},
                                                                              {5, {{false, true}, {1, 2, 3}}},
                                                                              {9, {{false, true}, {1, 2, 3}}},
                                                                              {10, {{true}, {1, 2, 3}}}};
    for (const auto& [level, forms] : expected) {
        std::pair<std::set<bool>, std::set<int>> drawn;
        std::set<int> hours;
        for (int deal = 0; deal < 500; ++deal) {
            const TimeQuestion question = TimeQuestion::Deal(cities, level);
            drawn.first.insert(question.b_travelCountry);
            drawn.second.insert(question.format);
            ASSERT_EQ(std::abs(question.Difference()), question.b_travelCountry ? 2 : 0);
            hours.insert(question.departure / 60);
        }
        EXPECT_EQ(drawn, forms) << "level " << level;
        // 23 different hours means that one of the 24 is never dealt; 500 deals make it very
        // unlikely that another is missed by chance.
        EXPECT_EQ(hours.size(), 23u) << "level " << level;
    }
}

TEST(ZonivarRulesTest, AnAnswerIsGradedByItsDistanceAcrossMidnightToo) {
    // 14:00 less the 14 h between the offsets 9 and -5 is 0:00. So 1439 is one minute off and
    // earns 100, while 1431 is nine off and earns 70.
    const TimeQuestion trip{.from = {.offset = 9}, .to = {.offset = -5}, .b_travelCountry = true, .departure = 14 * 60};
    for (const auto& [time, points] :
         std::map<int, int>{{0, 100}, {1439, 100}, {2, 70}, {1431, 70}, {10, 30}, {15, -50}, {720, -50}})
        EXPECT_EQ(trip.GradeOf(time).points, points) << time;
}

TEST(ZonivarRulesTest, WhoeverTurnsTheLongHandAsToldGetsToTheAnswerFromAnywhere) {
    for (int answer = 0; answer < TimeQuestion::DAY; ++answer) {
        const TimeQuestion question{.departure = answer};
        for (int time = 0; time < TimeQuestion::DAY; ++time) {
            const bool forward = question.LongHandMustGoForward(time);
            if (!forward && !question.ShorterWayIsRight(time)) continue;
            // ahead is how far the long hand must go forward to reach the answer's minute. For
            // 20:40 from 20:58 it is 42; if forward is not demanded, 42 - 60 = -18 leads back to
            // 20:40. From 20:00 it is 40, and the hand goes forward. turned is not wrapped into
            // the day, so MinutesOff has to cope with values outside it.
            const int ahead = (answer - time + TimeQuestion::DAY) % 60;
            const int turned = time + (forward || ahead < 30 ? ahead : ahead - 60);
            ASSERT_EQ(question.MinutesOff(turned), 0) << "from " << time << " to " << answer;
        }
    }
}

class ZonivarTest : public GameFixture<Game_Zonivar> {
protected:
    ZonivarTest() : GameFixture({26, "zonivar"}) {}
};

TEST_F(ZonivarTest, EachCityHasPicturesOfItsOwn) {
    std::set<std::string> skylines;
    for (const City& city : City::LoadCitiesData(Resources::ReadText("games/spatial/zonivar/cities.csv").value())) {
        // insert reports false in second when another city already uses the same skyline.
        EXPECT_TRUE(skylines.insert(city.skyline).second) << city.name;
        for (const char* kind : {"skyline", "windows", "stamp"}) {
            const std::string image = fmt::format("games/spatial/zonivar/art/{}_{}.svg", kind, city.skyline);
            EXPECT_TRUE(Resources::Exists(image)) << image;
        }
    }
}

TEST_F(ZonivarTest, TimesAreWrittenInTheirFormat) {
    using enum TimeQuestion::TimeFormat;
    const auto text = [](TimeQuestion::TimeFormat format, int time) {
        return MarkedText::Parse(TimeQuestion{.format = format}.TextOf(time)).plain;
    };
    EXPECT_THAT((std::array{text(HOUR12, 15), text(HOUR12, 0), text(HOUR12, 725), text(HOUR24, 545), text(OCLOCK, 0),
                            text(MINTOHOUR, 780)}),
                ElementsAre("0 : 15 AM", "12 Midnight", "12 : 05 PM", "09 : 05", "Midnight", "1 PM"));
}

class ZonivarInGermanTest : public DriverFixture {};

TEST_F(ZonivarInGermanTest, AnHourIsToldWithItsPartOfTheDay) {
    Play("language de \n guest");
    const std::map<int, std::string> parts = {{4, "nachts"},   {5, "morgens"},      {11, "vormittags"},
                                              {12, "mittags"}, {17, "nachmittags"}, {23, "abends"}};
    // The ">" ties the word to the end of a tag, so "mittags" is not found inside "vormittags" or
    // "nachmittags".
    for (const auto& [hour, part] : parts)
        EXPECT_THAT(TimeQuestion{}.TextOf(60 * hour), testing::HasSubstr(">" + part)) << hour;
}

TEST_F(ZonivarTest, TenExactAnswersGiveAThousandPointsAtLevelTen) {
    // Moves the clock well away from zero, so that a start time that was never set cannot pass for
    // the level's start.
    Wait(100);
    BeginLevel(1);
    const float start = Clock::Now();
    Player::PlayLevel(*this, 1);
    EXPECT_EQ(TheGame()->sessionScore, 1000);
    ASSERT_EQ(Plays(10).size(), 1u);
    EXPECT_EQ(Plays(10)[0].fileName, "");
    EXPECT_NEAR(TheGame()->c_startTime, start, 1);
    EXPECT_EQ(Game::startlevel, 1);
    ExpectText("Up from level 1");
    for (const auto& place : TheGame()->map->stamps->places) EXPECT_TRUE(place->Find("Stamp")->IsShown());
}

TEST_F(ZonivarTest, TheMapShadesACityExactlyWhenItsCardShowsTheMoon) {
    BeginLevel(1);
    const Ref<WorldMap> map = TheGame()->map;
    for (const City& city : City::LoadCitiesData(Resources::ReadText("games/spatial/zonivar/cities.csv").value())) {
        // Apart from 0:15, the times lie ten minutes to either side of 6:00 and 19:00, where day
        // and night change.
        for (const int departure : {15, 5 * 60 + 50, 6 * 60 + 10, 18 * 60 + 50, 19 * 60 + 10}) {
            map->SetUp({.from = city, .to = city, .departure = departure});
            Wait(2.1f);
            bool isShaded = false;
            for (const auto& shade : map->night->Children()) {
                // Brings the city's pin into the shade's coordinates. The night can have several
                // shades, and one that covers the pin is enough.
                const float fromMiddle = map->countryA->at.x - map->night->at.x - shade->at.x;
                isShaded |= std::abs(fromMiddle) < shade->size.x / 2;
            }
            EXPECT_EQ(isShaded, !TimeQuestion::IsByDay(departure)) << city.name << " at " << departure;
        }
    }
}

TEST_F(ZonivarTest, HandsAndSkyFollowOneTimeOfDay) {
    BeginLevel(1);
    UntilShown("SubmitButton");
    const Ref<Game_Zonivar> game = TheGame();
    // A minute is 6 degrees on the long hand, so -90 gives 5:45. A full turn of the short hand
    // adds 12 h, which makes 18:00. The next full turn of the long hand gives 19:00, still with
    // the sun; one minute more brings the moon.
    TurnHand(*this, "MinuteKnob", -90);
    EXPECT_EQ(game->clock->Time(), 5 * 60 + 45);
    TurnHand(*this, "MinuteKnob", 90);
    TurnHand(*this, "HourKnob", 360);
    EXPECT_EQ(game->clock->Time(), 18 * 60);
    TurnHand(*this, "MinuteKnob", 360);
    EXPECT_TRUE(game->c_background->sunObj->object->IsShown());
    TurnHand(*this, "MinuteKnob", 6);
    EXPECT_TRUE(game->c_background->moonObj->object->IsShown());
    EXPECT_FALSE(game->c_background->sunObj->object->IsShown());
}

TEST_F(ZonivarTest, TheLongHandIsAskedForOnceTheHourIsRight) {
    const std::string hands = "Drag the hands to this time. The clock must say PM";
    const std::string minutes = "Set the minutes with the long hand";
    const std::string forward = "Turn the long hand forward to set the minutes";
    struct Turn {
        const char* knob;
        float degrees;
        int time;
        std::string line;
    };
    BeginLevel(1);
    const Ref<Game_Zonivar> game = TheGame();
    game->question.departure = 20 * 60 + 40;
    Play("until shown SubmitButton \n wait 0.5");
    // The answer is 20:40, and each turn starts where the last one ended, so the order matters.
    // The short hand moves 2 minutes per degree: -31 takes 20:58 to 19:56. From there the long
    // hand must go forward 44 minutes, as 16 back would end at 19:40. At 19:40 the minutes already
    // fit and the hour is wrong, so the line asks for both hands again.
    for (const auto& [knob, degrees, time, line] :
         {Turn{"HourKnob", 60, 8 * 60, "Drag the hands past 12, until the clock says PM"},
          Turn{"HourKnob", 300, 18 * 60, hands}, Turn{"HourKnob", 60, 20 * 60, forward},
          Turn{"HourKnob", 45, 21 * 60 + 30, hands}, Turn{"HourKnob", -16, 20 * 60 + 58, minutes},
          Turn{"HourKnob", -31, 19 * 60 + 56, forward}, Turn{"MinuteKnob", 300, 20 * 60 + 46, minutes},
          Turn{"HourKnob", -23, 20 * 60, forward}, Turn{"MinuteKnob", -120, 19 * 60 + 40, hands},
          Turn{"HourKnob", 26, 20 * 60 + 32, minutes}, Turn{"MinuteKnob", 48, 20 * 60 + 40, minutes}}) {
        TurnHand(*this, knob, degrees);
        EXPECT_EQ(game->clock->Time(), time);
        ExpectText(line);
    }
    Play("tap SubmitButton \n until text Impressive \n wait 3");
    // Set after the wait, when the next round's question is in place. From 6:00 the shorter way to
    // 45 would end at 5:45, so forward is demanded.
    game->question.departure = 6 * 60 + 45;
    Play("until shown SubmitButton");
    ExpectText(forward);
}

TEST_F(ZonivarTest, ARoundTakesOneAnswerAndTwelveHoursOffArePoor) {
    BeginLevel(1);
    for (const auto& [departure, score] : {std::pair(18 * 60, 0), std::pair(6 * 60, 100), std::pair(18 * 60, 50)}) {
        Play("until shown SubmitButton \n wait 0.5");
        TheGame()->question.departure = departure;
        const Vec2 submit = PlaceOf(Shown("SubmitButton"));
        // Only the first tap may count. The untouched clock shows 6:00, so 18:00 is twelve hours
        // off: the score stays at 0, rises to 100 with the exact answer and falls to 50, not
        // further.
        for (int tap = 0; tap < 3; ++tap) TapAt(submit);
        ExpectText(departure == 6 * 60 ? "Impressive" : "Poor");
        EXPECT_EQ(TheGame()->sessionScore, score);
    }
    EXPECT_EQ(Game::level, 2);
}

TEST_F(ZonivarTest, APoorAnswerIsToldWhatIsWrongWithIt) {
    BeginLevel(1);
    const City london{.name = "City_London", .offset = 0};
    const City paris{.name = "City_Paris", .offset = 1};
    const City nairobi{.name = "City_Nairobi", .offset = 3};
    constexpr int SIX = 6 * 60;
    // Each case holds a question, the time to set and the expected hint. The last two are both 60
    // minutes off, but 6:00 is London's own departure time in the last one, so the hint names the
    // forgotten hour to Paris instead of the distance.
    const std::vector<std::tuple<TimeQuestion, int, std::string>> cases = {
        {{.from = london, .departure = 7 * 60 + 12}, SIX, "72 minutes off"},
        {{.from = london, .departure = 4 * 60 + 40}, SIX, "The hands turn to the right time"},
        {{.from = london, .departure = 18 * 60}, SIX, "The clock must say PM"},
        {{.from = london, .departure = 0}, 11 * 60 + 52, "The hands turn to the right time"},
        {{.from = london, .to = nairobi, .b_travelCountry = true, .departure = 4 * 60}, SIX, "60 minutes off"},
        {{.from = london, .to = paris, .b_travelCountry = true, .departure = SIX}, SIX, "later in Paris: add 1 h"}};
    for (const auto& [question, time, line] : cases) {
        UntilShown("SubmitButton");
        Wait(0.5f);
        TheGame()->question = question;
        // HOUR_HAND converts minutes into degrees of the short hand.
        if (time != SIX) TurnHand(*this, "HourKnob", static_cast<float>(time - SIX) / SettingClock::HOUR_HAND);
        Play("tap SubmitButton \n wait 0.5 \n expect text Poor");
        ExpectText(line);
    }
}

TEST_F(ZonivarTest, AnEveningAsksToPassNoonAndANearAnswerIsPutRightAndEarnsAStampAndALevel) {
    BeginLevel(1);
    const Ref<Game_Zonivar> game = TheGame();
    game->question.departure = 18 * 60;
    // b_travelCountry stays false, so 18:00 remains the answer and the offsets serve only for the
    // time told afterwards: 18 - 14 = 4 AM in Lima. The hands are turned to 18:05 and must be put
    // back to 18:00.
    game->question.from.offset = 9;
    game->question.to = {.name = "City_Lima", .offset = -5};
    Play("until shown SubmitButton \n wait 0.5 \n expect text until the clock says PM");
    TurnHand(*this, "HourKnob", 360);
    TurnHand(*this, "MinuteKnob", 30);
    Play("tap SubmitButton \n until text 5 minutes off \n expect text 4 AM \n until text Level 2 \n wait 1.3");
    EXPECT_EQ(game->clock->Time(), 18 * 60);
    Wait(3);
    EXPECT_TRUE(game->map->stamps->places[0]->Find("Stamp")->IsShown());
    EXPECT_FALSE(game->map->stamps->places[1]->Find("Stamp")->IsShown());
    game->question = {.from = {.name = "City_Tokyo"}, .departure = 4 * 60 + 20, .format = TimeQuestion::HOUR24};
    Play("until shown SubmitButton \n expect text The clock must say AM");
}

TEST_F(ZonivarTest, ATripLeavesTheDirectionToThePlayerAndTellsTheTimeThereAfterwards) {
    BeginLevel(10);
    // 8:30 less 14 h falls on the day before, at 18:30.
    TheGame()->question = {.from = {.name = "City_Tokyo", .offset = 9, .skyline = "tokyo"},
                           .to = {.name = "City_Lima", .offset = -5, .skyline = "lima"},
                           .b_travelCountry = true,
                           .departure = 8 * 60 + 30,
                           .format = TimeQuestion::HOUR12};
    Play("until text 8 : 30 AM in Tokyo (GMT +9). What time is it here?");
    // Before the answer only the size of the difference may be told; "take away" appears once the
    // answer is in.
    Play("until shown SubmitButton \n wait 0.5 \n expect text is 14 h \n expect text ? \n tap SubmitButton");
    EXPECT_EQ(TheGame()->c_background->building->image, "./art/skyline_lima.svg");
    Play("expect text Poor \n expect text 6 : 30 PM");
    Wait(1.3f);
    EXPECT_EQ(TheGame()->clock->Time(), 18 * 60 + 30);
    Play("expect text take away 14 h \n expect text PM \n expect text ROUND: 1 \n wait 1.2");
    Play("expect hidden Clock \n expect text ROUND: 2 \n expect text Follow the flight \n wait 4 \n expect shown Card");
    Play("until shown SubmitButton \n expect text AM");
}

TEST_F(ZonivarTest, ThePlanePointsAlongItsLineAndLandsOnThePin) {
    BeginLevel(10);
    const Ref<DrawCurveline> flight = TheGame()->map->drawLine;
    Play("until shown Plane \n wait 1.9");
    // Both vectors have length 1, so their product is the cosine of the angle between them; above
    // 0.95 the plane points within about 18 degrees of the line's last piece.
    const Vec2 way = glm::normalize(flight->line->points.end()[-1] - flight->line->points.end()[-2]);
    const float heading = Radians(flight->endpoint->rotation);
    EXPECT_GT(glm::dot(way, Vec2(std::cos(heading), std::sin(heading))), 0.95f);
    Wait(3);
    EXPECT_LT(glm::distance(flight->GetPosition(), TheGame()->map->countryB->at), 0.01f);
}

}  // namespace
