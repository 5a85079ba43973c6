/*
 * Checks the star memory game first as bare rules, with skies dealt or written by hand, and then
 * as played levels through the fixture. A played round runs in a fixed order: the sky is shown
 * until Done, the stars are tapped from memory, and questions about planets and shooting stars may
 * follow. Several tests overwrite the round's data between these steps, so the expected scores
 * rest on known numbers and not on the deal. Results are read from three places that must agree:
 * the running scores, the logged event values and the stored behaviour row.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>
#include <set>

#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/tables/game_table.h"
#include "games/spatial/nocturo/game_nocturo.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/game_nocturo_star.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(NocturoRulesTest, EverySkyHasItsStarsInCellsOfTheirOwnAndRoomForItsPlanets) {
    for (const TableRow& row : GameTable::ReadNumbers("games/spatial/nocturo/levels.csv", NightSky::Check)) {
        for (int deal = 0; deal < 20; ++deal) {
            const NightSky sky = NightSky::Deal(row);
            std::set<int> cells;
            for (const NightSky::Star& star : sky.StarMap) {
                // A repeated cell makes insert return false, so two stars in one cell stop the
                // test at once.
                ASSERT_TRUE(cells.insert(NightSky::CellOf(star.place)).second);
                // For the first star the right side is true, so this also demands that StarMap[0]
                // has type 0. Stars of type 0 share its shape and colour, and the other types must
                // differ from it in both.
                ASSERT_EQ(star.Type == 0, star.shape == sky.StarMap[0].shape);
                ASSERT_EQ(star.Type == 0, star.color == sky.StarMap[0].color);
                for (const NightSky::Planet& planet : sky.planets)
                    ASSERT_GT(glm::distance(planet.place, star.place), 110);
            }
            ASSERT_EQ(std::ssize(cells), row.Whole(NightSky::ALL_STARS));
        }
    }
}

TEST(NocturoRulesTest, ASkyWithoutRoomStillGetsItsPlanets) {
    // Only the number of planets is checked here, not the distance of 110 that the skies of the
    // real table must keep.
    EXPECT_EQ(NightSky::Deal({"crowded", {0, 1, 20, 20, 3, 4, 2, 0, 1, 0, 70, 60}}).planets.size(), 3u);
}

TEST(NocturoRulesTest, ATapFindsTheNearestStarOrTheOneOfItsCell) {
    // Two stars to find, both of type 0, and a distracting one of type 1 at -240.
    SkyRecall recall{.sky = {.StarMap = {{.place = {0, 0}}, {.place = {240, 0}}, {.Type = 1, .place = {-240, 0}}},
                             .NumStars = 2,
                             .percentageOfTolerance = 0.5f},
                     .BufferTolerance = 0.5f};
    EXPECT_TRUE(recall.TapAt({0, 0}).IsRight());
    // This tap is 100 to the side and 60 up from the star at 240, about 117 away. That is too far
    // for an exact find but still in the star's cell, so it names the star and has no distance.
    const SkyRecall::Guess half = recall.TapAt({340, 60});
    EXPECT_TRUE(half.byCell && half.star == 1 && !half.distance);
    EXPECT_FALSE(recall.b_wrongRound);
    // One of two stars was found exactly and one by its cell: 0.75 x 1/2 + 0.25 x 1/2 = 0.5.
    EXPECT_EQ(recall.MemoryScore({"weights", {0, 0.75f, 0.25f, 0, 0}}), 0.5f);

    EXPECT_FALSE(recall.TapAt({-240, 0}).star);
    // Star 0 was found by the first tap. A tap near it again gives a distance but no star, so a
    // find cannot be claimed twice.
    const SkyRecall::Guess again = recall.TapAt({10, 0});
    EXPECT_TRUE(!again.star && again.distance);
    EXPECT_TRUE(recall.b_wrongRound);
}

class NocturoTest : public GameFixture<Game_Nocturo> {
protected:
    NocturoTest() : GameFixture({16, "nocturo"}) {}

    // Leaves the round with all stars to remember found. The places are collected while the sky is
    // still shown, before Done, because the taps come when the player has to work from memory. A
    // star belongs to the wanted kind if its picture has the same image as GuessIcon.
    void FindStars() {
        Play("until shown DoneButton \n wait 0.5");
        std::vector<Vec2> places;
        for (const auto& star : TheGame()->field->stars) {
            if (star->picture->image == TheGame()->GuessIcon->image) places.push_back(PlaceOf(star->object));
        }
        Play("tap DoneButton \n wait 0.2");
        for (Vec2 place : places) TapAt(place);
    }

    // Kinds count from 0 and tiles from 1, so a planet of kind 0 is answered on PlanetTile1.
    void TapPlanet(int index) {
        Tap("PlanetTile" + std::to_string(TheGame()->rounds.back().sky.planets[index].kind + 1));
    }
};

TEST_F(NocturoTest, TenPerfectRoundsOfFiveStarsAndTwoPlanets) {
    BeginLevel(4);
    for (int round = 1; round <= 10; ++round) {
        FindStars();
        UntilShown("GuessPlanet");
        // The second tap on planet 0 repeats an answer already given and must change nothing: five
        // stars and two planets at 70 points each make 490.
        for (int planet : {0, 0, 1}) TapPlanet(planet);
        ASSERT_EQ(TheGame()->sessionScore, 490 * round);
    }
    Play("until shown ContinueButton \n expect text 50/50 \n expect text 20/20");
    EXPECT_EQ(TheGame()->levelScore, 100);
    EXPECT_THAT((std::array{TheGame()->c_memoryScore, TheGame()->c_spatialScore}), testing::Each(100));
    EXPECT_EQ(BehaviourRow()["Perfect_Rounds"].AsInt(), 10);
    EXPECT_TRUE(std::ranges::all_of(TheGame()->village, [](Ref<Object> hut) { return hut->IsActive(); }));
    EXPECT_EQ(Values(ROUNDNUM).front(), 2);
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(70));
}

TEST_F(NocturoTest, TheRoundThatTheSessionsEndCutsShortCountsTowardsThePass) {
    // 65 % are needed, and six whole rounds make 60.
    const auto playSixRounds = [&] {
        // The loop stops as soon as the seventh round is dealt, so six rounds are complete and the
        // seventh is untouched.
        BeginLevel(6);
        while (TheGame()->rounds.size() < 7) Player::PlayLevel(*this, 1, 1);
    };
    playSixRounds();
    // Moving the start back by the whole session length lets the time run out at once. Nothing was
    // answered in the seventh round, and the level is left without a stored play.
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    Play("until shown TimeOutPopUp \n tap OkButton \n wait 1");
    EXPECT_TRUE(Plays(6).empty());

    playSixRounds();
    FindStars();
    UntilShown("GuessPlanet");
    // Counted before the time runs out, to show further down that the tap on PlanetTile1 comes too
    // late to be logged as an answer.
    const size_t answers = Values(CLICKDOWN_1).size();
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    Play("wait 0.2 \n tap PlanetTile1 \n until text Level passed \n until shown ContinueButton");
    EXPECT_EQ(Progress().levelCompleted, 6);
    EXPECT_EQ(Values(CLICKDOWN_1).size(), answers);
    // A whole round is worth 10. The cut one earns its share for six right answers, 10 x 6 /
    // Questions(), which lifts the score over the 65 needed.
    EXPECT_NEAR(TheGame()->gameScore, 60 + 60.0f / TheGame()->rounds.back().Questions(), 0.01f);
    EXPECT_LT(TheGame()->c_memoryScore, 70);
    // The cut round counts neither as a correct round nor as a wrong one.
    EXPECT_THAT(Values(NUMOFCORRECTROUND), ElementsAre(6));
    EXPECT_THAT(Values(NUMOFWRONGROUND), ElementsAre(0));
}

TEST_F(NocturoTest, TheRowTellsEachCountOfTheRoundsInItsOwnColumn) {
    BeginLevel(4);
    std::vector<SkyRecall>& rounds = TheGame()->rounds;
    while (rounds.size() < 10) Player::PlayLevel(*this, 1, 1);
    // Nine rounds are complete here and the tenth is only dealt. Each of the nine gets five taps
    // at distance 1, and the tenth is played exactly afterwards, so the average is 45 / 50 = 0.9.
    for (int round = 0; round < 9; ++round) rounds[round].distances = {1, 1, 1, 1, 1};
    rounds[0].sky.NumStars = 7;
    for (int round : {1, 2, 3}) {
        rounds[round].sky.shootingStars.resize(1);
        rounds[round].countedRightly = true;
    }
    // Two rounds lose both planets and round 7 loses one, which leaves 20 - 4 - 1 = 15 correct
    // planets.
    for (int round : {4, 5}) rounds[round].correctAnswers.clear();
    rounds[6].c_correctStars = 1;
    rounds[7].correctAnswers.pop_back();
    Player::PlayLevel(*this, 1);

    const Json row = BehaviourRow();
    // Round 6 keeps one star, so 9 x 5 + 1 = 46 are correct out of 7 + 9 x 5 = 52, or 88.46 %.
    // Rounds 0, 4, 5, 6 and 7 are spoilt, which leaves five perfect ones. The accuracy is (71.4 +
    // 9 x 100) / 10.
    for (auto [column, value] : {std::pair("Correct_Stars", 46.0f),
                                 {"Correct_Planets", 15},
                                 {"Correct_Shooting_Stars", 3},
                                 {"Perfect_Rounds", 5},
                                 {"Total_Num_Stars_To_Remember", 52},
                                 {"Pct_Of_Correct_Stars_In_Level", 88.46f},
                                 {"Max_Rounds", 10},
                                 // Five near taps are 5 / 7 of the first round, and all of each other.
                                 {"Average_Spatial_Accuracy", 97.1f},
                                 {"Average_Distance_Between_Tapped_Point_And_Star", 0.9f},
                                 {"Highest_Num_Of_Stars_Required_To_Remember_In_A_Round", 7},
                                 {"Highest_Num_Of_Stars_In_A_Round_Including_Distraction_Stars", 7},
                                 {"Highest_Num_Of_Correct_Stars_In_A_Round", 5}})
        EXPECT_NEAR(std::stof(row[column].AsString()), value, 0.03f) << column;
}

TEST_F(NocturoTest, ATapInAnEmptyCellLeavesACrossAndUsesAGuess) {
    BeginLevel(1);
    Play("until shown DoneButton \n wait 0.5 \n tap DoneButton \n wait 0.2");
    // All stars are moved into one far cell after Done, so both taps on StarField land in a cell
    // without a star.
    for (NightSky::Star& star : TheGame()->rounds.back().sky.StarMap) star.place = {480, 320};
    Play("tap StarField \n wait 0.2 \n expect text (1/2)");
    EXPECT_EQ(TheGame()->field->CrossIndicator->Parent()->ChildCount(), 1);
    Play("tap StarField \n until shown Star(Clone)/Ring \n until text Round finished");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(0, 0));
    EXPECT_THAT(Values(SUBCALCULATE_P7), ElementsAre());
}

TEST_F(NocturoTest, ASecondTapOnAFindIsAWrongOneAndAllStarsFoundAreJoined) {
    BeginLevel(1);
    Play("until shown DoneButton \n wait 0.5");
    const Vec2 found = PlaceOf(TheGame()->field->stars[0]->object);
    Play("tap DoneButton \n wait 0.2");
    for (int tap = 0; tap < 2; ++tap) TapAt(found);
    EXPECT_EQ(TheGame()->sessionScore, 70);
    // The second tap on the same star is logged as 0 and uses up the second guess, so the round
    // ends with one star missing and no constellation is drawn.
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1, 0));
    Wait(1.5f);
    EXPECT_TRUE(TheGame()->field->constellation->points.empty());

    FindStars();
    Wait(1.5f);
    EXPECT_EQ(TheGame()->field->constellation->points.size(), 2u);
    UntilShown("DoneButton");
    EXPECT_TRUE(TheGame()->field->constellation->points.empty());
}

TEST_F(NocturoTest, HalfCreditAWrongPlanetAndAWrongCountAreScoredByTheirWeights) {
    BeginLevel(5);
    Play("until shown DoneButton \n wait 0.5 \n tap DoneButton \n wait 0.2");
    NightSky& sky = TheGame()->rounds.back().sky;
    // Set before the questions come up, so that the right answers are known: planets of kinds 0
    // and 1, and two shooting stars.
    sky.shootingStars.resize(2);
    sky.planets = {{.kind = 0}, {.kind = 1}};
    // Each star stands in the middle of a cell of the middle row. The last tap is in a corner of its cell.
    for (int star = 0; star < 5; ++star) sky.StarMap[star].place = {240 * star - 480, 0};
    // A child placed in the field's own coordinates turns each of them into a screen place to tap.
    for (Vec2 place : {Vec2(-480, 0), Vec2(-240, 0), Vec2(0, 0), Vec2(240, 0), Vec2(580, 60)})
        TapAt(PlaceOf(TheGame()->field->object->AddChild("Aim", {.at = place})));
    EXPECT_EQ(TheGame()->sessionScore, 4 * 70 + 35);
    // PlanetTile1 is right and PlanetTile8 wrong. CountTile3 is wrong and closes the question, so
    // the right CountTile2 tapped after it must be neither marked nor logged.
    Play("until shown GuessPlanet \n wait 0.5 \n tap PlanetTile1 \n tap PlanetTile8");
    Play("until shown GuessShootingStars \n wait 0.5 \n tap CountTile3 \n tap CountTile2");
    EXPECT_FALSE(TheGame()->GuessShootingStars->marks[1]->object->IsShown());
    Play("until text Round finished");
    EXPECT_FALSE(TheGame()->village[0]->IsActive());

    // Five stars, two planets and one count. The half credit for the star in the corner of its
    // cell is logged as 0 although it brings 35 points.
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1, 1, 1, 1, 0, 1, 0, 0));
    // 385 of 560 points; 0.375 x 4/5 + 0.125 x 1/5 + 0.25 x 1/2; four exact taps of five.
    EXPECT_THAT(Values(GAMESCORE_EEG), ElementsAre(68));
    EXPECT_THAT(Values(MEMORY_EEG), ElementsAre(45));
    EXPECT_THAT(Values(SPATIAL_EEG), ElementsAre(80));
}

TEST_F(NocturoTest, ARoundWithoutTheShootingStarsThatMightHaveComeSaysSo) {
    BeginLevel(6);
    UntilShown("DoneButton");
    // Removed while the sky is still shown, so the round has no shooting stars at a level where
    // the player is told they may come.
    TheGame()->rounds.back().sky.shootingStars.clear();
    FindStars();
    UntilShown("GuessPlanet");
    for (int planet : {0, 1}) TapPlanet(planet);
    Play("until text No shooting star came \n until text If shooting stars come");
}

TEST_F(NocturoTest, HighAttentionHidesTheOtherKindsAndHoldsThePlanetsAndDoneStillComes) {
    Play("headband connect \n headband attention 90");
    BeginLevel(4);
    Play("until shown DoneButton \n wait 8 \n expect text before it fades");
    const Ref<StarField> field = TheGame()->field;
    // At high attention the first star, of the wanted kind, and the planets stay visible while the
    // last star, of another kind, is hidden. At low attention the last star is back and the
    // planets have faded.
    EXPECT_EQ(field->stars.front()->picture->color.a, 1);
    EXPECT_EQ(field->stars.back()->picture->color.a, 0);
    EXPECT_EQ(field->PlanetsContainer->alpha, 1);
    Play("headband attention 20 \n wait 8 \n expect text then tap Done");
    EXPECT_EQ(field->stars.back()->picture->color.a, 1);
    EXPECT_EQ(field->PlanetsContainer->alpha, 0);
}

TEST_F(NocturoTest, TheTutorialTakesARightCountAndAWrongPlanetAtEachShowing) {
    OpenLevel(1);
    // The second showing must run just like the first, so nothing of the answers given before may
    // be left when HelpButton opens the tutorial again.
    for (int showing = 0; showing < 2; ++showing) {
        Play("until shown CountTile3 150 \n until text Please click \n tap CountTile3 \n until text Such strong");
        Play("until text Click on the right \n tap PlanetTile1 \n until text Oh no \n until text Good luck");
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
