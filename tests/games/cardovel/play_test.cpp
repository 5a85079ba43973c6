/*
 * Tests a card game in which pairs worth 13 clear a pyramid. The first tests work on PyramidBoard
 * alone: the deal, the open row that gets pushed-out cards back, and the test for a move that
 * still counts. The others play the scene through a fixture, whose Rig replaces the cards of the
 * running round and whose Taps returns the points won or lost. Rig has to come before the taps of
 * a round, since it waits for that round to begin and then lays the table again.
 */
#include <gmock/gmock.h>

#include <numeric>

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/sound/sound_source.h"
#include "gameframework/score/score_panel.h"
#include "games/decision/cardovel/game_cardovel.h"
#include "games/decision/cardovel/table/card_table.h"
#include "games/decision/cardovel/table/game_cardovel_card.h"
#include "games/decision/cardovel/tutorial/game_cardovel_tutorial.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

constexpr int NONE = PyramidBoard::NO_CARD;
// Ranks count from 0 for the ace, and a card's rank is its number modulo 13. A pair makes 13 when
// its ranks add up to 11: FIVE and EIGHT are 4 + 7, TWO and JACK 1 + 10. KING is 13 by itself.
constexpr int TWO = 1, FIVE = 4, EIGHT = 7, JACK = 10, KING = 12;

TEST(CardovelBoardTest, ADealUsesTheWholeDeckAndPutsNoCardOnItsLikeOrItsPartner) {
    std::vector<int> deck(52);
    std::iota(deck.begin(), deck.end(), 0);
    for (int deal = 0; deal < 1000; ++deal) {
        const PyramidBoard board = PyramidBoard::Deal(3, 2);
        std::vector<int> cards = board.Draw;
        for (auto [type, column, row] : PyramidBoard::PyramidPlaces()) {
            // Also collects the card, so that after the loop the list holds the pile and the
            // pyramid together.
            const int rank = cards.emplace_back(board.Pyramid[row][column]) % 13;
            ASSERT_TRUE(column == 0 || rank != board.Pyramid[row][column - 1] % 13);
            // The two cards that cover this one are in the next row, at the same column and the
            // one after it. A five there may have neither a five nor an eight on it; a king gives
            // 11 - 12 = -1, which matches no rank.
            for (int below = column; row < 6 && below <= column + 1; ++below)
                ASSERT_THAT(board.Pyramid[row + 1][below] % 13, testing::Not(testing::AnyOf(rank, 11 - rank)));
        }
        std::ranges::sort(cards);
        // Once sorted, equality with 0 to 51 shows that no card is missing or dealt twice.
        ASSERT_EQ(cards, deck);
        ASSERT_EQ(board.FreePlaces().size(), 6u);
    }
}

TEST(CardovelBoardTest, CardsPushedOutOfTheOpenRowComeBackLastFirst) {
    // Cards are drawn from the back, 0 first, and enter the row at slot 0. After six draws the row
    // is 5, 4, 3, and 0, 1, 2 have been pushed out.
    PyramidBoard board{.Draw = {5, 4, 3, 2, 1, 0}, .Open = {NONE, NONE, NONE}, .Stash = {NONE}};
    for (int draw = 0; draw < 6; ++draw) board.DrawCard();
    // 5 and 3 go, 4 moves to the front, and 2 and 1 come back behind it.
    board.ClearPair(CardPlace::InOpenRow(0), CardPlace::InOpenRow(2));
    EXPECT_THAT(board.Open, ElementsAre(4, 2, 1));
    // Storing 2 makes room for 0. Once 4 is cleared as well nothing is left to come back, so the
    // last slot stays empty.
    board.Store(CardPlace::InOpenRow(1), CardPlace::InStash(0));
    board.ClearCard(CardPlace::InOpenRow(0));
    EXPECT_THAT(board.Open, ElementsAre(1, 0, NONE));
    EXPECT_THAT(board.Stash, ElementsAre(2));
}

TEST(CardovelBoardTest, AStoredCardKeepsARoundAliveOnlyWithOneOfThePyramid) {
    struct Case {
        std::vector<int> open, stash;
        bool alive;
    };
    // The draw pile is empty here, so the open and stored cards decide. A two and a jack in the
    // open row count, but not when one or both are in storage; a stored eight still fits the
    // fives.
    for (const Case& each : std::vector<Case>{{{TWO, JACK}, {}, true},
                                              {{KING}, {}, true},
                                              {{EIGHT}, {}, true},
                                              {{NONE}, {EIGHT}, true},
                                              {{TWO}, {JACK}, false},
                                              {{NONE}, {TWO, JACK}, false}}) {
        PyramidBoard board{.Open = each.open, .Stash = each.stash};
        for (auto& row : board.Pyramid) row.fill(FIVE);
        // This king is covered by the row below it. It must not count as a move, or the last two
        // cases would be alive.
        board.Pyramid[5][0] = KING;
        EXPECT_EQ(board.HasCountedMove(), each.alive) << testing::PrintToString(std::pair(each.open, each.stash));
    }
}

class CardovelTest : public GameFixture<Game_Cardovel> {
protected:
    CardovelTest() : GameFixture({8, "cardovel"}) {}

    /// In the next round: a pyramid of one card throughout, but for the start of its bottom row.
    void Rig(int card, std::vector<int> pile, const std::vector<int>& bottom = {}) {
        // The old round may still be on its way out, and a board set before the new deal would be
        // lost.
        WaitUntil([&] { return !TheGame()->GameOver; }, "a round");
        PyramidBoard& board = TheGame()->board;
        for (auto& row : board.Pyramid) row.fill(card);
        std::ranges::copy(bottom, board.Pyramid[6].begin());
        board.Draw = std::move(pile);
        // The cards on the table were made for the dealt board, so they have to be laid out again
        // to match the changed one.
        TheGame()->table->Deal(board);
        Wait(1);
    }

    /// Gives the points that the taps made.
    int Taps(std::initializer_list<std::string> names) {
        // The difference counts, so several calls can follow each other in one session.
        const int before = TheGame()->sessionScore;
        for (const std::string& name : names) {
            Tap(name);
            Wait(0.3f);
        }
        return TheGame()->sessionScore - before;
    }

    // The first uncovered place, looked up anew at each call because every cleared card can free
    // others.
    static std::string LowestCard() { return TheGame()->table->CardAt(TheGame()->board.FreePlaces()[0])->object->name; }
};

TEST_F(CardovelTest, TheTableIsLaidOutForThreeOpenSlots) {
    BeginLevel(5);
    Taps({"DrawButton", "DrawButton", "DrawButton"});
    // The deck and the open slots are 150 apart, from -375 to 75. At this level there are three
    // open slots and two for storage.
    for (auto [name, x, y] : {std::tuple("DrawDeck", -375, -400.0f),
                              {"DrawButton", -375, -372},
                              {"Open0", -225, -400},
                              {"Open1", -75, -400},
                              {"Open2", 75, -400},
                              {"Card10", -150, 285},
                              {"Stash0", 600, -462.5f}})
        EXPECT_EQ(Shown(name)->at, Vec2(x, y)) << name;
    Play("expect hidden Open3 \n expect hidden Stash2");
}

TEST_F(CardovelTest, APairIsWorthWhatItsCardsPlacesSay) {
    BeginLevel(1);
    // The pile is drawn from its end: three eights first, then the twos.
    Rig(FIVE, {TWO, TWO, EIGHT, EIGHT, EIGHT}, {KING, EIGHT, FIVE, FIVE, FIVE, TWO});
    // Card50 is still covered, so the tap on it does nothing and the king in Card60 goes alone for
    // 35.
    EXPECT_EQ(Taps({"Card50", "Card60"}), 35);
    EXPECT_EQ(Taps({"Card61", "Card62"}), 154);
    EXPECT_EQ(Taps({"DrawButton", "Open0", "Card63"}), 70);
    // Card52 is free by now, because Card62 and Card63, which covered it, have been cleared.
    EXPECT_EQ(Taps({"DrawButton", "Open0", "Card52"}), 70);
    // 5 + 2 is wrong. Two pyramid cards cost 84, a drawn one with a pyramid card 70, and a stored
    // one with a pyramid card 35.
    EXPECT_EQ(Taps({"Card64", "Card65"}), -84);
    EXPECT_FLOAT_EQ(PlaceOf(Shown("Points")).x, PlaceOf(Shown("Card65")).x);
    EXPECT_EQ(Taps({"DrawButton", "Card65", "Open0"}), -70);
    // A pyramid card cannot be stored, so Stash0 stays empty. The drawn eight then goes to Stash1,
    // and from there into a wrong pair with the two.
    EXPECT_EQ(Taps({"Card64", "Stash0", "Open0", "Stash1", "Stash1", "Card65"}), -35);
    EXPECT_THAT(TheGame()->board.Stash, ElementsAre(NONE, EIGHT, NONE));
    // A pair without a pyramid card neither earns nor costs anything, and this wrong one is not
    // among the 3 incorrect matches below.
    EXPECT_EQ(Taps({"DrawButton", "Open0", "Stash1"}), 0);
    EXPECT_EQ(Taps({"Card50", "Stash1"}), 84);

    Taps({"DrawButton"});
    for (int round = 2; round <= 3; ++round) {
        // With fives everywhere and only a two to draw, no pair is left and the round ends at once
        // without points.
        Rig(FIVE, {TWO});
        Taps({"DrawButton"});
    }
    UntilShown("ContinueButton");
    // Memory is (0.2 + 0.4 / 2) / 3; decision is (6 cards - 3 wrong pairs) / 21 / 3.
    EXPECT_THAT(Values(MEMORY_EEG), ElementsAre(13));
    EXPECT_EQ(TheGame()->c_memoryScore, 28);
    EXPECT_EQ(TheGame()->c_decisionScore, 7);
    EXPECT_THAT(Values(CORRECTPERROUND), ElementsAre(5, 0, 0));
    EXPECT_THAT(Values(STASHDECKWRONG), ElementsAre(1, 0, 0));
    const Json row = BehaviourRow();
    // 4 right and 3 wrong give 4 / 7, or 57.14 percent.
    for (auto [column, value] : {std::pair("Correct_Matches", "4"),
                                 {"Incorrect_Matches", "3"},
                                 {"Card_Storage_Matches", "1"},
                                 {"Pct_Of_Correct_Matches", "57.14"},
                                 {"Num_Of_Stored_Cards_Used", "1"},
                                 {"Pct_Of_Stored_Cards_Used_Correctly", "33.33"},
                                 {"Open_Card_Slots", "5"},
                                 {"Card_Storage_Slots", "3"}})
        EXPECT_EQ(row[column].AsString(), value) << column;
    EXPECT_GT(std::stof(row["Time_Taken"].AsString()), 10);
}

TEST_F(CardovelTest, AFullAHalfAndAnEmptyRoundScoreFifty) {
    BeginLevel(10);
    // 21 fives and an eight for each of them: 21 pairs at 70 make 1,470, the most that a round
    // brings here.
    Rig(FIVE, std::vector(22, EIGHT));
    while (!TheGame()->GameOver) Taps({"DrawButton", "Open0", LowestCard()});
    // 21 kings at 35 make 735, half of a full round.
    Rig(KING, {TWO});
    while (!TheGame()->GameOver) Taps({LowestCard()});
    Rig(FIVE, {TWO});
    Taps({"DrawButton"});
    // Three full rounds would be 4,410, of which this level needs 60 percent. The 2,205 reached
    // are 50 percent, so the level is not passed.
    Play("until text needed 2,646 \n until shown ContinueButton \n wait 5");

    EXPECT_THAT(Values(ROUNDSCORE), ElementsAre(1470, 735, 0));
    EXPECT_EQ(TheGame()->levelScore, 50);
    EXPECT_NEAR(TheGame()->difficultyScore, 56.67f, 0.01f);
    EXPECT_EQ(TheGame()->gameEvent.back().c_event, GAMEOVER);
    EXPECT_EQ(Posts().size(), 1u);
    EXPECT_EQ(TheGame()->myscorePanel->stat2Value->text, "0%");
    EXPECT_EQ(TheGame()->myscorePanel->components[1].cogValue->text, "0");
    // Only the first round had pairs, and so a speed.
    EXPECT_NEAR(std::stof(BehaviourRow()["Speed_Of_Processing"].AsString()), Values(TIMETAKEN)[0] / 21000.0f, 0.01f);
}

TEST_F(CardovelTest, TheRoundThatTheSessionsEndCutsShortCountsTowardsThePass) {
    // Plays a full round for 1,470 and then a second one until the total is reached, and leaves
    // that round unfinished.
    const auto playUntilTimeIsUp = [&](int points) {
        BeginLevel(1);
        Rig(FIVE, std::vector(22, EIGHT));
        while (!TheGame()->GameOver) Taps({"DrawButton", "Open0", LowestCard()});
        Rig(FIVE, std::vector(22, EIGHT));
        while (TheGame()->sessionScore < points) Taps({"DrawButton", "Open0", LowestCard()});
        // Moves the start back by the length of a session, so the time is up without a wait.
        TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    };
    // 1,985 are needed.
    playUntilTimeIsUp(1960);
    // 1,960 is 1,470 and 7 pairs, 25 points short. The play is not stored.
    Play("until shown TimeOutPopUp \n tap OkButton \n wait 1");
    EXPECT_TRUE(Plays(1).empty());

    // One pair more, 8 in the second round, lifts the total over the limit.
    playUntilTimeIsUp(2030);
    Play("until text Level passed \n until shown ContinueButton");
    EXPECT_EQ(Progress().levelCompleted, 1);
    EXPECT_THAT(Values(ROUNDSCORE), ElementsAre(1470, 560));
    EXPECT_NEAR(TheGame()->gameScore, 2030 / 44.1f, 0.01f);
    EXPECT_EQ(BehaviourRow()["Correct_Matches"].AsString(), "29");
}

TEST_F(CardovelTest, ARefusedMoveIsExplainedWithoutGivingAStoredCardAway) {
    BeginLevel(1);
    Rig(FIVE, {TWO, TWO, JACK});
    Taps({"Card10"});
    ExpectText("still covered");
    Taps({"Card60", "Stash0"});
    ExpectText("a drawn one first");
    Taps({"Card60", "DrawButton"});
    ExpectText("the card that makes it 13");
    Taps({"Open0"});
    ExpectText("5 + 11 does not");
    // The jack was drawn from three cards, and the refused pair gave none back.
    EXPECT_EQ(TheGame()->table->cardsLeft->text, "×2");
    Taps({"Open0", "Stash0"});
    ExpectText("Remember the card");
    // For an open card the hint named the sum, 5 + 11. Here it must not, because the player is
    // meant to remember what was stored.
    Taps({"Card60", "Stash0"});
    ExpectText("Tap two cards");
    // There are five open slots at this level. The first five draws fill them, and only the sixth
    // pushes a card out and brings the hint.
    Rig(FIVE, std::vector(7, TWO));
    for (int draw = 0; draw < 6; ++draw) {
        EXPECT_FALSE(ShowsText("comes back"));
        Taps({"DrawButton"});
    }
    ExpectText("comes back");
}

TEST_F(CardovelTest, OnceThePileIsEmptyARoundGoesOnForAStoredCardThatFitsThePyramid) {
    BeginLevel(10);
    Rig(FIVE, {TWO, EIGHT});
    // The eight is stored and the two drawn last. The pile is empty and the two fits nothing, but
    // the stored eight still fits the fives.
    Taps({"DrawButton", "Open0", "Stash0", "DrawButton"});
    ExpectText("card in storage");
    Taps({"Stash0", "Card60"});
    ExpectText("No pair left for the pyramid");
}

TEST_F(CardovelTest, ADragPicksADrawnCardOnlyWhileNoneIsPicked) {
    BeginLevel(1);
    // Drawn from the end, so the king lies in Open0, the eight behind it and the two last.
    Rig(FIVE, {KING, EIGHT, TWO});
    Taps({"DrawButton", "DrawButton", "DrawButton"});
    ExpectText("A king is 13");
    // A finger that slips while it taps a king still takes it away.
    const auto slip = [&](const char* card) { Swipe(PlaceOf(Shown(card)), PlaceOf(Shown(card)) + Vec2(30, 0)); };
    slip("Open0");
    // With the king gone the eight has moved to Open0. The drag selects it but does not store it:
    // the slot has to be tapped.
    Drag(Shown("Open0"), Shown("Stash0"));
    ExpectText("empty storage slot");
    EXPECT_EQ(TheGame()->Selection, CardPlace::InOpenRow(0));
    Taps({"Card60"});
    // Only the eight with the five brought points. The drawn king gave none.
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(CardovelTest, ASelectionDoesNotOutliveItsRound) {
    BeginLevel(1);
    Rig(FIVE, {TWO});
    // Leaves Card60 selected while the last draw ends the round.
    Taps({"Card60", "DrawButton"});
    Rig(FIVE, {TWO, TWO});
    Taps({"Card61"});
    // With the old selection still there, this tap would have been recorded as the second card of
    // a pair.
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre());
    EXPECT_TRUE(Shown("Card61")->Get<Game_Cardovel_Card>()->Selected);
}

TEST_F(CardovelTest, TheTutorialFaultsOnlyWrongPairsAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        UntilText("three times", 90);
        // Each showing has its own count, so a sound from the first cannot hide a fault in the
        // second.
        SoundSource::ForgetRecent();
        // Five and Seven make 12, the single wrong pair. Neither the fourth tap on the pile nor
        // the pairs that make 13 may sound as a fault.
        Taps({"DemoPile", "DemoPile", "DemoPile", "DemoPile", "Five", "Seven", "Eight", "Five", "Six", "Seven"});
        UntilText("Click on Q");
        Taps({"Queen", "Ace"});
        UntilText("Lastly");
        Taps({"Ten", "Three"});
        EXPECT_EQ(std::ranges::count(SoundSource::Recent(), "games/decision/cardovel/sounds/wrong.wav",
                                     &SoundSource::Played::clip),
                  1);
        UntilText("now prepared", 90);
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

TEST_F(CardovelTest, TheTutorialIgnoresAThirdTapInOneFrame) {
    OpenLevel(1);
    UntilText("three times", 90);
    Taps({"DemoPile", "DemoPile", "DemoPile"});
    using Script = Game_Cardovel_Tutorial;
    // Calls the script directly, because Taps would let frames pass between the cards. Five and
    // Eight complete the pair, and Seven comes before the script has moved on.
    for (auto card : {Script::FIVE, Script::EIGHT, Script::SEVEN}) Scenes::Find<Script>()->Click(card);
    UntilText("do the same", 5);
    EXPECT_FALSE(Shown("Seven")->Get<Game_Cardovel_Card>()->Selected);
}

}  // namespace
