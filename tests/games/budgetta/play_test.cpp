/*
 * Tests a shopping game first through its model, dealing and judging shelves without a scene, and
 * then by playing it through taps. Random deals are checked for general properties. The played
 * tests mostly need known prices, so Shelf builds a deal, Rig puts it into the game once a round
 * is open, and Buy taps a basket, checks out and returns the round's points. A fully right basket
 * earns 70 points for each good asked for.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/core/clock.h"
#include "engine/storage/resources.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/tables/game_table.h"
#include "games/decision/budgetta/budgetta_row.h"
#include "games/decision/budgetta/game_budgetta.h"
#include "games/decision/budgetta/shop/parcel_pile.h"
#include "games/decision/budgetta/shop/shop_keeper.h"
#include "games/decision/budgetta/shop/shop_place.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "shell/kit/kit.h"
#include "shell/regional/indian_version.h"
#include "tests/games/game_fixture.h"
#include "training/training_tracker.h"

namespace {

using enum TrackEventType;
using enum ShelfDeal::Question;
using testing::ElementsAre;

std::vector<ShopGood> Goods() { return ShopGood::ReadAll("games/decision/budgetta/items.csv"); }
std::vector<TableRow> Rows() { return GameTable::ReadNumbers("games/decision/budgetta/levels.csv"); }

// Draws cycle through the 100 rows 30 times. Rows come ten to a level, so draw 137 is row 37 and
// level 4.
TEST(BudgettaDealTest, EveryRowGivesAFullShelfWhoseAnswerIsWhatTheQuestionAsksFor) {
    const std::vector<ShopGood> goods = Goods();
    const std::vector<TableRow> rows = Rows();
    for (int draw = 0; draw < 3000; ++draw) {
        const ShelfDeal::Order order = BudgettaRow::OrderOf(rows.at(draw % 100));
        const int level = draw % 100 / 10 + 1;
        const ShelfDeal deal = ShelfDeal::Deal(goods, level, order);
        std::set<std::string> names;
        int labels = 0;
        for (int slot = 0; slot < std::ssize(deal.offers); ++slot) {
            const ShopOffer& offer = deal.offers[slot];
            names.insert(offer.name);
            // Labels are counted on answers only, so the number that the row orders has to be
            // found there.
            if (deal.IsAnswer(slot)) {
                labels += offer.percent != 0;
                continue;
            }
            // No single wrong good may cost the whole budget. When the dearest or cheapest goods
            // are asked for, a tie with an answer is ruled out too, which keeps the answer unique.
            ASSERT_NE(offer.Cents(), deal.BudgetCents());
            for (int answer : deal.correctItems) {
                ASSERT_TRUE(order.questionMode != Dearest || deal.offers[answer].Cents() > offer.Cents());
                ASSERT_TRUE(order.questionMode != Cheapest || deal.offers[answer].Cents() < offer.Cents());
            }
        }
        ASSERT_EQ(std::ssize(names), order.numGoods);
        ASSERT_TRUE(level <= 3 || !names.contains("apple"));
        ASSERT_EQ(deal.ItemSize(), order.itemSize);
        ASSERT_EQ(labels, order.numTaxDsc);
    }
}

TEST(BudgettaDealTest, WithoutAListOfGoodsABudgetCanStillBeMet) {
    // An empty list of goods must still yield a deal that can be solved. Its two answers at 70
    // points each give 140.
    const ShelfDeal deal = ShelfDeal::Deal({}, 5, {.numGoods = 6, .itemSize = 2});
    ASSERT_TRUE(deal.AllowsCheckout(deal.correctItems));
    EXPECT_EQ(deal.Judge(deal.correctItems, 70).points, 140);
}

TEST(BudgettaDealTest, ALabelRoundsThePriceItsWayAndThenChangesTheCost) {
    const ShopGood appliance{.category = 3};
    EXPECT_EQ(appliance.PriceFor(47), 40);
    // A tax rounds 47 up to 50 and a discount rounds it down to 40, while a discounted 7 stays 7.
    // Cents are the rounded price times 100 plus the percentage: 50 × 125 = 6250 and 40 × 80 =
    // 3200.
    for (auto [drawn, percent, shown, cents] :
         {std::array{47, 25, 50, 6250}, {47, -20, 40, 3200}, {50, 7, 50, 5350}, {7, -25, 7, 525}}) {
        ShopOffer offer{.price = drawn};
        offer.PutLabel(percent);
        EXPECT_EQ(offer.price, shown);
        EXPECT_EQ(offer.Cents(), cents);
    }
}

class BudgettaTest : public GameFixture<Game_Budgetta> {
protected:
    BudgettaTest() : GameFixture({11, "budgetta"}) {}

    static ShelfDeal Shelf(ShelfDeal::Question question, const std::vector<int>& prices, std::vector<int> answer) {
        ShelfDeal deal{.questionMode = question, .correctItems = std::move(answer)};
        for (int price : prices) deal.offers.push_back({"apple", price});
        return deal;
    }

    /// Puts this shelf into the next round.
    void Rig(const ShelfDeal& deal) {
        // A result still on screen has to be dismissed before the next round opens. The deal is
        // replaced only then, since a new round brings its own. Judging uses the deal and the
        // screen uses the shelf, so both have to change.
        if (IsShown("NextButton")) Tap("NextButton");
        WaitUntil([&] { return !TheGame()->gameOver; }, "a round");
        TheGame()->deal = deal;
        TheGame()->shelf->Show(deal.offers);
        Wait(0.5f);
    }

    /// Gives the points.
    int Buy(const ShelfDeal& deal, const std::vector<int>& basket) {
        Rig(deal);
        for (int slot : basket) Tap("Item" + std::to_string(slot));
        Play("tap CheckoutButton \n until shown NextButton");
        return TheGame()->roundScore;
    }
};

TEST_F(BudgettaTest, EveryGoodHasAPictureAndTwiceAsManyPricesAsItsLargestShelfInBothMonies) {
    const std::vector<TableRow> rows = Rows();
    // Dollars come first because the component added for rupees stays on the canvas.
    for (bool rupees : {false, true}) {
        if (rupees) Scenes::Find("Canvas")->Add<IndianVersion>();
        for (const ShopGood& good : Goods()) {
            EXPECT_TRUE(Resources::Exists("games/decision/budgetta/art/goods/" + good.name + ".svg")) << good.name;
            std::set<int> prices;
            for (float drawn = good.minPrice; drawn <= good.maxPrice; drawn += 0.25f)
                prices.insert(good.PriceFor(drawn));
            EXPECT_TRUE(!rupees || *prices.begin() >= 75 * good.minPrice);
            for (const TableRow& row : rows)
                ASSERT_TRUE(!good.IsSoldAt(row.Whole(0)) || prices.size() >= 2 * row[BudgettaRow::GOODS]) << good.name;
        }
    }
}

TEST_F(BudgettaTest, TheRightBasketMeetsItsBudgetInEveryOrder) {
    BeginLevel(1);
    const ShelfDeal deal{.offers = {{"apple", 10, 3}, {"milk", 10, 7}, {"cake", 20, 7}}, .correctItems = {0, 1, 2}};
    std::vector<int> basket = {0, 1, 2};
    // Starting from the sorted basket, next_permutation visits all six orders. The total is 10 ×
    // 1.03 + 10 × 1.07 + 20 × 1.07 = 42.40 each time.
    do {
        EXPECT_EQ(Buy(deal, basket), 210);
        ExpectText("$42.40");
    } while (std::ranges::next_permutation(basket).found);
}

TEST_F(BudgettaTest, ANearBasketEarnsAShare) {
    BeginLevel(1);
    const std::vector<int> prices = {60, 40, 35, 25, 55, 70, 30};
    // The budget is 60 + 40 = 100. A basket of 100 earns 140 even with other goods; 95 earns 52;
    // 90, 85 and 115 earn 35; 75 earns 17 and 130 nothing.
    const std::pair<std::vector<int>, int> cases[] = {{{0, 1}, 140}, {{5, 6}, 140}, {{0, 2}, 52}, {{0, 3}, 35},
                                                      {{0, 4}, 35},  {{0, 5}, 0},   {{0, 6}, 35}, {{1, 2}, 17}};
    for (const auto& [basket, points] : cases) EXPECT_EQ(Buy(Shelf(Budget, prices, {0, 1}), basket), points);
    // Two of the three dearest are in the basket, which gives 70 × 2/3, cut to 46.
    EXPECT_EQ(Buy(Shelf(Dearest, prices, {5, 0, 4}), {5, 0, 1}), 46);
    for (auto [item, sign] : {std::pair("Item4", "missed"), {"Item0", "right"}, {"Item1", "wrong"}})
        EXPECT_THAT(Shown(std::string(item) + "/Body/AnswerMark")->Get<AnswerMark>()->sign->image,
                    testing::HasSubstr(sign));
    EXPECT_EQ(Buy(Shelf(Cheapest, prices, {3}), {3}), 70);
    Play("tap NextButton \n until shown ContinueButton");

    // 3 + 0.95⁵ + 2 × 0.85⁵ + 0.7⁵ + 0.9⁵ + 0.75⁵ + (2/3)⁵ = 5.79
    EXPECT_EQ(TheGame()->c_decisionScore, 57);
    EXPECT_THAT(Values(CORRECTEXPENSIVE), ElementsAre(2));
    // Five inexact budget baskets that earned points and the dearest round make 6 partial rounds.
    // Of 20 goods asked for, 13 count as right, including both in the other basket of exactly 100.
    // Price accuracy averages the eight budget rounds: 7.0 / 8. The highest amount is 70 + 60 + 55
    // = 185, from the dearest round.
    const Json row = BehaviourRow();
    EXPECT_EQ(row["Partially_Correct_Rounds"].AsInt(), 6);
    EXPECT_EQ(row["Correct_Choices_Pct"].AsString(), "65.00");
    EXPECT_EQ(row["Accuracy_Of_Price_Calculation_Pct"].AsString(), "87.50");
    EXPECT_EQ(row["Highest_Pct_Difference_In_Price_Calculation"].AsString(), "0.30");
    EXPECT_EQ(row["Highest_Wallet_Amount"].AsString(), "185.00");
}

TEST_F(BudgettaTest, ATestMaySetWhatABasketThatIsNotExactEarns) {
    BeginLevel(1);
    TheGame()->enableCheat = true;
    TheGame()->scoreToAddThisRound = 25;
    EXPECT_EQ(Buy(Shelf(Budget, {60, 40, 5}, {0, 1}), {2}), 25);
    EXPECT_EQ(Buy(Shelf(Budget, {60, 40, 5}, {0, 1}), {0, 1}), 140);
}

TEST_F(BudgettaTest, EnoughPointsInAllPassALevelTooExceptInATraining) {
    // The training pass has to come first: it leaves the progress at level 3, whereas the second
    // pass moves it to 4.
    for (bool training : {true, false}) {
        BeginLevel(3);
        for (int pair = 0; pair < 5; ++pair) {
            Buy(Shelf(Cheapest, {1, 2, 3, 4}, {0, 1, 2}), {0, 1, 2});
            Buy(Shelf(Dearest, {1, 2, 3, 4}, {3}), {0});
        }
        TrainingTracker::instance->trainingOnGoing = training;
        Play("tap NextButton \n until shown Result");
        // Half of the ten rounds were right, hence 50. The five right ones earn 5 × 3 × 70 = 1050
        // of a possible 5 × (210 + 70) = 1400.
        EXPECT_EQ(TheGame()->levelScore, 50);
        EXPECT_EQ(TheGame()->sessionScore, 1050);
        EXPECT_EQ(TheGame()->maxGameScore, 1400);
        EXPECT_EQ(Values(NUMOFITEM), std::vector(10, 12));
        EXPECT_EQ(Progress().levelCompleted, training ? 0 : 3);
        EXPECT_EQ(Progress().level, training ? 3 : 4);
        // The flag sits on a shared instance, so it is put back before the next scene opens.
        TrainingTracker::instance->trainingOnGoing = false;
        OpenScene("main");
    }
}

TEST_F(BudgettaTest, AtTheSessionsEndTheOpenShelfTakesNoMoreAnswersAndCountsNothing) {
    BeginLevel(1);
    const ShelfDeal deal = Shelf(Cheapest, {1, 2, 3}, {0});
    for (int round = 0; round < 8; ++round) Buy(deal, {0});
    Rig(deal);
    Tap("Item0");
    // Moving the start back by the whole session length ends the session at once, with the ninth
    // basket still open.
    TheGame()->c_startTime -= Game::GAMEOVER_TIME;
    Play("wait 0.2 \n expect hidden CheckoutButton");
    // Calling the handler directly shows that the game itself refuses the item, not merely the
    // screen.
    TheGame()->OnClickItem(1);
    EXPECT_THAT(TheGame()->basket, testing::IsEmpty());
    Play("until text Level passed \n until shown ContinueButton");
    // Eight right rounds of ten make 80. The ninth adds neither points nor a wrong answer.
    EXPECT_EQ(TheGame()->gameScore, 80);
    EXPECT_EQ(TheGame()->c_decisionScore, 80);
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(0));
}

TEST_F(BudgettaTest, TheCheckoutWaitsForTheRightNumberOfGoodsAndThenFreezesTheBasket) {
    BeginLevel(1);
    Rig(Shelf(Cheapest, {1, 2, 3}, {0, 1}));
    Play("tap Item2 \n expect hidden CheckoutButton \n expect text Chosen: 1 / 2");
    Play("tap Item1 \n wait 0.5 \n expect shown CheckoutButton \n expect hidden Count");
    Play("tap Item0 \n wait 0.5 \n expect hidden CheckoutButton \n expect text Too many: 3 / 2");
    // Entries carry the slot of their good, so this takes out Item2, the first one chosen. The
    // rest keep the order of the taps, with 1 above 0.
    Play("tap Entry2 \n wait 0.5 \n expect hidden Item2/Body/Ring");
    EXPECT_LT(PlaceOf(Shown("Entry1")).y, PlaceOf(Shown("Entry0")).y);
    Play("tap CheckoutButton \n tap Item2 \n tap Entry0");
    EXPECT_THAT(TheGame()->basket, ElementsAre(1, 0));
    EXPECT_EQ(TheGame()->sessionScore, 140);
}

TEST_F(BudgettaTest, AFullRollFitsANarrowScreenAndItsEntriesStayLargeEnoughToTap) {
    Play("size 1440x1080");
    BeginLevel(10);
    Rig(Shelf(Budget, std::vector(12, 990), {0, 1}));
    for (int slot = 0; slot < 12; ++slot) Tap("Item" + std::to_string(slot));
    Play("wait 0.5 \n expect fits");
    // The slack of 0.01 absorbs float rounding in the measured places.
    EXPECT_GE(PlaceOf(Shown("Entry11")).y - PlaceOf(Shown("Entry9")).y, Measure::TOUCH - 0.01f);
    for (int slot = 11; slot > 1; --slot) Play("tap Entry" + std::to_string(slot) + " \n wait 0.2");
    EXPECT_THAT(TheGame()->basket, ElementsAre(0, 1));
}

TEST_F(BudgettaTest, TheReceiptTellsWhatATaxedGoodCostsOnlyAfterTheCheckout) {
    BeginLevel(1);
    Rig({.questionMode = Dearest, .offers = {{"apple", 50, 25}, {"milk", 40}, {"cake", 3}}, .correctItems = {0, 1}});
    Play("tap Item0 \n tap Item1 \n wait 0.5");
    // 50 plus 25% is 62.50. Working that out is the player's task until the checkout; afterwards
    // the receipt shows it and the total, 62.50 + 40 = 102.50.
    EXPECT_FALSE(ShowsText("$62.50"));
    Play("tap CheckoutButton \n expect text $62.50 \n expect text $102.50");
}

TEST_F(BudgettaTest, TheEmptyRollExplainsTheBadgesThatTheShelfHas) {
    BeginLevel(1);
    Rig({.offers = {{"apple", 50, -20}, {"milk", 30}, {"cake", 3}}, .correctItems = {0}});
    // The second tap takes the milk out again, and the legend returns with the empty roll. The
    // only label is a discount, so the legend for taxes stays hidden.
    Play("tap Item1 \n expect hidden DiscountLegend \n tap Item1");
    Play("expect shown DiscountLegend \n expect hidden TaxLegend");
}

TEST_F(BudgettaTest, AMissedBudgetIsToldByHowMuchAndWhichWayBelowTheQuestion) {
    BeginLevel(1);
    // Against a budget of 10, the 15 is 5 over and the 3 is 7 short.
    for (auto [slot, text] : {std::pair(1, "$5.00 too much"), {2, "$7.00 too little"}}) {
        Buy(Shelf(Budget, {10, 15, 3}, {0}), {slot});
        ExpectText("Spend your budget exactly");
        ExpectText(text);
    }
}

TEST_F(BudgettaTest, ARoundsQuestionCanBeReadWhileTheRoundIsAnnounced) {
    BeginLevel(1);
    Buy(Shelf(Budget, {10, 15, 3}, {0}), {0});
    Play("tap NextButton \n until text Round 2 \n expect hidden Item0");
    // This shelf is the game's own random deal, so either wording may come up.
    EXPECT_TRUE(ShowsText("Buy the") || ShowsText("Spend your"));
}

TEST_F(BudgettaTest, AnImpatientTapOnTheCheckoutLeavesTheResultInSight) {
    BeginLevel(1);
    Rig(Shelf(Budget, {10, 15, 3}, {0}));
    Play("tap Item1 \n wait 0.5");
    // The place is noted before the first tap, since the second has to land on the same spot after
    // the checkout is done, where it must not dismiss the result.
    const auto checkout = PlaceOf(Shown("CheckoutButton"));
    for (int tap = 0; tap < 2; ++tap) {
        TapAt(checkout);
        Wait(0.3f);
    }
    Play("wait 0.3 \n expect shown NextButton");
}

TEST_F(BudgettaTest, EveryRightBasketAndNoOtherLeavesAParcelBesideTheTill) {
    BeginLevel(1);
    const auto parcels = [&] {
        Wait(1.5f);
        return std::ranges::count_if(TheGame()->keeper->parcels->parcels,
                                     [](auto parcel) { return parcel->IsActive(); });
    };
    // The pile grows over the three purchases: a right one makes 1, a wrong one leaves 1, and the
    // next right one makes 2.
    for (auto [slot, pile] : {std::pair(0, 1), {1, 1}, {0, 2}}) {
        Buy(Shelf(Budget, {10, 15, 3}, {0}), {slot});
        EXPECT_EQ(parcels(), pile);
    }
}

TEST_F(BudgettaTest, EveryLevelHasAShopWhosePicturesExist) {
    for (int level = 1; level <= 10; ++level) {
        const ShopPlace& place = ShopPlace::OfLevel(level);
        for (const std::string& thing : {place.left, place.right})
            EXPECT_TRUE(Resources::Exists("games/decision/budgetta/art/places/" + thing + ".svg")) << thing;
    }
}

TEST_F(BudgettaTest, TheSpaceKeySpeedsPlayUpWithoutAHeadbandButDoesNotEndAPause) {
    BeginLevel(1);
    HoldKey(Key::Space);
    EXPECT_EQ(Clock::TimeScale(), 5);
    Tap("PauseButton");
    // Neither releasing nor pressing the key may overwrite the pause's scale of 0. Only resuming
    // brings back 1.
    ReleaseKey(Key::Space);
    EXPECT_EQ(Clock::TimeScale(), 0);
    PressKey(Key::Space);
    EXPECT_EQ(Clock::TimeScale(), 0);
    Play("wait 1 \n tap ResumeButton");
    EXPECT_EQ(Clock::TimeScale(), 1);
    Play("headband connect");
    HoldKey(Key::Space);
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(BudgettaTest, TheMascotBuysOnlyTheCakeWhateverWasTappedAtEachShowing) {
    OpenLevel(1);
    // The first taps leave two other goods chosen; the second pair picks the cake and puts it
    // back. The demonstration has to end with the cake alone in both cases.
    for (const char* taps : {"tap DemoItem0 \n tap DemoItem1", "tap DemoItem2 \n tap DemoItem2"}) {
        Play("until text Try tapping \n expect hidden DemoItem2/Body/Ring");
        Play(taps);
        Play("until text demonstration");
        const Ref<Object> shelf = Shown("Stock");
        UntilText("a receipt");
        for (int item = 0; item < 3; ++item)
            EXPECT_EQ(shelf->Find("DemoItem" + std::to_string(item) + "/Body/Ring")->IsActive(), item == 2);
        Play("until text Press done \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
