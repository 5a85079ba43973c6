/*
 * Tests the dealing of words and letter twists on its own, then the game as a player sees it. The
 * rule tests call WordDealer and TwistedWord many times, so that rare draws turn up too, and read
 * the word lists and the level table from the resources. The game tests go through VerbolinTest:
 * Answer waits for the question, reads the word off the blackboard's pictures and taps a tile that
 * does or does not match it. Scores, stars, events and the behaviour row can then be worked out by
 * hand.
 */
#include <fmt/core.h>
#include <gmock/gmock.h>

#include <cstring>
#include <numeric>
#include <set>
#include <span>

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "gameframework/tables/game_table.h"
#include "games/attention/verbolin/classroom/chalk_word.h"
#include "games/attention/verbolin/classroom/star_row.h"
#include "games/attention/verbolin/game_wrbx.h"
#include "games/attention/verbolin/verbolin_row.h"
#include "shell/localization/text_handler.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::Each;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(VerbolinRulesTest, EveryRowDealsDifferentLookAlikesAndNoQuestionTwiceInALevel) {
    using enum VerbolinRow::Column;
    const auto rows = GameTable::ReadNumbers("games/attention/verbolin/levels.csv");
    ASSERT_EQ(rows.size(), 100u);
    for (bool spanish : {false, true}) {
        const WordDealer fresh = WordDealer::Packaged(spanish);
        for (int play = 0; play < 2000; ++play) {
            // A dealer remembers what it has asked, so each play starts from a copy of the unused
            // one; the lists are loaded just once per language.
            WordDealer dealer = fresh;
            std::set<std::u32string> asked;
            // The hundred rows are ten levels of ten. Play 37 starts at 7 * 10 = 70 and so checks
            // rows 70 to 79; 2000 plays give every level 200 runs in each language.
            for (const TableRow& row : std::span(rows).subspan(play % 10 * 10, 10)) {
                const WordQuestion deal =
                    dealer.Deal({row.Whole(CHOICES), row.Whole(SHORTEST), row.Whole(LONGEST), row.Whole(MADE_UP) != 0});
                const std::u32string word = deal.questionWord();
                ASSERT_TRUE(asked.insert(word).second);
                ASSERT_TRUE(std::ssize(word) >= row.Whole(SHORTEST) && std::ssize(word) <= row.Whole(LONGEST));
                ASSERT_EQ(std::ssize(std::set(deal.options.begin(), deal.options.end())), row.Whole(CHOICES));
                for (const auto& option : deal.options)
                    ASSERT_TRUE(option.size() == word.size() && option[0] == word[0]);
            }
        }
    }
}

TEST(VerbolinRulesTest, WhereWordsRunShortAnotherFirstLetterStandsInAndThenTheNearestLength) {
    WordDealer dealer({U"CAT", U"COW", U"DOG", U"CAKE", U"CASTLE"}, false);
    // Just CAT and COW share a first letter and the length of three, so DOG fills the third place.
    // For four options the three-letter words are used up, and CAKE is nearer in length than
    // CASTLE.
    EXPECT_THAT(dealer.Deal({3, 3, 3}).options, UnorderedElementsAre(U"CAT", U"COW", U"DOG"));
    EXPECT_THAT(dealer.Deal({4, 3, 3}).options, UnorderedElementsAre(U"CAT", U"COW", U"DOG", U"CAKE"));
    // The result does not matter: after the two deals above, this one uses up the last
    // three-letter word as a question. The next question has to be longer, and CAKE comes before
    // CASTLE.
    dealer.Deal({2, 3, 3});
    EXPECT_EQ(dealer.Deal({2, 3, 3}).questionWord(), U"CAKE");
}

TEST(VerbolinRulesTest, EvenMadeUpWordsOfThreeLettersAllDiffer) {
    for (int deal = 0; deal < 1000; ++deal) {
        const auto options = WordDealer().Deal({6, 3, 3, true}).options;
        ASSERT_EQ(std::set(options.begin(), options.end()).size(), 6u);
        for (const auto& option : options) ASSERT_TRUE(option[1] >= U'L' && option[2] == options[0][2]);
    }
}

TEST(VerbolinRulesTest, TwistsGoToLettersThatShowThemAsFarAsTheseReach) {
    // In HOUSE only three letters can show the second kind of twist, so the five asked for become
    // three. In PLANT the counts share five letters: the first two kinds get two each, and one
    // letter is left for the third.
    EXPECT_THAT(TwistedWord::Deal(U"HOUSE", {0, 5, 0}).counts, ElementsAre(0, 3, 0));
    EXPECT_THAT(TwistedWord::Deal(U"PLANT", {2, 2, 2}).counts, ElementsAre(2, 2, 1));
    std::set<float> waysOfC;
    for (int deal = 0; deal < 100; ++deal) {
        const auto letters = TwistedWord::Deal(U"ÑÁÓC", {0, 0, 3}).letters;
        // With three twists for four letters the Ó is left out: it keeps scale (1, 1) and form 0.
        // Ñ is turned upside down and Á is mirrored, while C may go either way, so its x is
        // collected over a hundred deals to find both signs.
        ASSERT_TRUE(letters[0].scale == Vec2(1, -1) && letters[1].scale == Vec2(-1, 1) &&
                    letters[2].scale == Vec2(1, 1));
        ASSERT_TRUE(letters[0].form > 0 && letters[2].form == 0);
        waysOfC.insert(letters[3].scale.x);
    }
    EXPECT_THAT(waysOfC, ElementsAre(-1, 1));
}

TEST(VerbolinRulesTest, TheListsHoldOnlyLettersThatCanBeDrawn) {
    for (const char* list : {"en", "es"}) {
        const auto text = Resources::ReadText(fmt::format("games/attention/verbolin/words/{}.txt", list));
        // The newline is allowed because it separates the words; a lower-case letter, a space or a
        // carriage return would fail.
        EXPECT_EQ(Strings::CodePoints(text.value()).find_first_not_of(U"ABCDEFGHIJKLMNOPQRSTUVWXYZÑÁÉÍÓ\n"),
                  std::u32string::npos);
    }
}

TEST(VerbolinRulesTest, NoTwistMakesAWordReadLikeOneThatIsOfferedWithIt) {
    // Letters that, turned or with pieces missing, pass for each other.
    const std::set<std::u32string> alike = {U"MW", U"AV", U"EF", U"EL", U"FL", U"FP", U"JL", U"LT", U"IL",
                                            U"IT", U"SZ", U"CO", U"CG", U"GQ", U"OQ", U"DO", U"BE", U"BR",
                                            U"BP", U"PR", U"DP", U"KR", U"MN", U"HN", U"JU", U"NU", U"OU",
                                            U"CD", U"KX", U"VY", U"UV", U"BD", U"IJ"};
    for (const char* list : {"en", "es"}) {
        const auto text = Resources::ReadText(fmt::format("games/attention/verbolin/words/{}.txt", list)).value();
        std::vector<std::u32string> words;
        for (const std::string& line : Strings::Lines(text)) words.push_back(Strings::CodePoints(line));
        for (const auto& word : words) {
            for (const auto& other : words) {
                // The options of a packaged level share their length and first letter, so other
                // pairs need no check. The comparison word >= other drops the word itself and lets
                // each pair through once.
                if (word >= other || word.size() != other.size() || word[0] != other[0]) continue;
                bool differ = false;
                for (size_t i = 0; i < word.size(); ++i) {
                    // The pair is looked up with the smaller letter first, so entries in alike
                    // must be written in that order. CAT and CAL would fail: they differ just in L
                    // and T, and LT is in the set.
                    const auto [low, high] = std::minmax(word[i], other[i]);
                    differ |= low != high && !alike.contains({low, high});
                }
                EXPECT_TRUE(differ) << Strings::FromCodePoints(word) << " " << Strings::FromCodePoints(other);
            }
        }
    }
}

class VerbolinTest : public GameFixture<Game_WRBX> {
protected:
    VerbolinTest() : GameFixture({4, "verbolin"}) {}

    void UntilAsked() {
        WaitUntil([] { return TheGame()->canAnswer; }, "a word");
    }

    /// By the pictures on the blackboard.
    static std::string ChalkedWord() {
        std::string word;
        // The letter is the first character of the picture's name after the folder, so the word is
        // read from what is drawn and not from the question's text.
        for (const Ref<Object>& letter : TheGame()->chalkWord->questionLettersCanvas->object->Children())
            word += Strings::Upper(letter->Get<Picture>()->image.substr(std::strlen("./art/letters/"), 1));
        return word;
    }

    void Answer(bool rightly, float afterSeconds = 0.5f) {
        UntilAsked();
        Wait(afterSeconds);
        const auto fits = [&](const OptionTile& tile) { return (tile.text->text == ChalkedWord()) == rightly; };
        const auto tile = std::ranges::find_if(TheGame()->options, fits);
        ASSERT_NE(tile, TheGame()->options.end());
        Tap(tile->text->object->Parent()->Parent());
    }

    void PlaySevenOfTen(int mark) {
        BeginLevel(3);
        TheGame()->lvlUpScore = mark;
        // Rounds 0 to 2 are answered wrongly and 3 to 9 rightly, which gives 7 * 100 of 1000
        // points, or 70 percent.
        for (int round = 0; round < 10; ++round) Answer(round >= 3);
        UntilShown("ContinueButton");
    }
};

TEST_F(VerbolinTest, ThreeWrongAndSevenQuickAnswersScoreAsByHand) {
    PlaySevenOfTen(70);
    EXPECT_EQ(Progress().levelCompleted, 3);
    EXPECT_EQ(TheGame()->sessionScore, 700);
    EXPECT_EQ(TheGame()->maxGameScore, 1000);
    EXPECT_EQ(TheGame()->c_spatialScore, 70);
    EXPECT_THAT(Values(ROUNDSCORE), ElementsAre(0, 0, 0, 100, 100, 100, 100, 100, 100, 100));
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(3));
    const auto isFull = [](const Ref<Picture>& star) { return star->image.ends_with("/star.svg"); };
    EXPECT_EQ(std::ranges::count_if(TheGame()->stars->stars, isFull), 7);
    EXPECT_FALSE(isFull(TheGame()->stars->stars[2]));

    const auto total = [](const std::vector<int>& values) { return std::reduce(values.begin(), values.end()); };
    const Json row = BehaviourRow();
    EXPECT_EQ(row["Num_Of_Correct_Answers"].AsInt(), 7);
    EXPECT_EQ(row["Average_Num_Of_Options"].AsInt(), 4);
    EXPECT_EQ(row["Total_Num_Of_Letters"].AsInt(), total(Values(NUM_OF_LETTERS)) + 10);
    EXPECT_EQ(row["Total_Num_Of_Distorted_Letters"].AsInt(), 20);
    EXPECT_EQ(row["Total_Num_Of_Broken_Letters"].AsInt(), 10);
    EXPECT_NEAR(row["Average_Time_Taken"].AsFloat(), 0.5f, 0.2f);
    Wait(2);
    ExpectText(fmt::format("{:.2f}s", row["Speed_Of_Processing"].AsFloat()));
}

TEST_F(VerbolinTest, SevenHundredPointsMissAMarkOfSeventyOne) {
    PlaySevenOfTen(71);
    EXPECT_LT(Progress().levelCompleted, 3);
}

TEST_F(VerbolinTest, WithoutATimerThereIsNoBarAndNoHurry) {
    BeginLevel(1);
    ExpectHidden("TimerBar");
    // After 30 s the answer earns the plain 70 points. The level still ends with 100, so the best
    // possible score cannot include a speed bonus here.
    Answer(true, 30);
    EXPECT_EQ(TheGame()->sessionScore, 70);
    for (int round = 1; round < 10; ++round) Answer(true, 2);
    UntilShown("ContinueButton");
    EXPECT_EQ(TheGame()->c_spatialScore, 100);
    EXPECT_EQ(TheGame()->levelScore, 100);
    Play("wait 2 \n expect text 2 / 4");
}

TEST_F(VerbolinTest, ALateAnswerEarnsNoBonusAndATimeOutCostsItsPenalty) {
    // 15 s, of which the first 6 earn the bonus.
    BeginLevel(3);
    Answer(true, 8);
    // Once an answer is given, further taps must change nothing: 70 stays 70. The time-out then
    // takes 20, and the quick answer after it adds 70 + 30, for 150.
    TapAt(PlaceOf(Shown("Option0")));
    TapAt(PlaceOf(Shown("Option1")));
    EXPECT_EQ(TheGame()->sessionScore, 70);
    Play("until text Time is up \n until text Round 3");
    EXPECT_EQ(TheGame()->sessionScore, 50);
    EXPECT_THAT(Values(SPATIAL_EEG), ElementsAre(49, 0));
    EXPECT_THAT(Values(TIME_TAKEN), ElementsAre(8, 0));
    Answer(true);
    Play("expect text +70 \n expect text Speed +30");
    EXPECT_EQ(TheGame()->sessionScore, 150);
}

TEST_F(VerbolinTest, AnAnswerCutsTheAidShortAndTheLettersTurnBack) {
    BeginLevel(1);
    const Ref<ChalkWord> word = TheGame()->chalkWord;
    const auto letters = word->questionLettersCanvas->object->Children();
    const auto flipped = [&] {
        return std::ranges::count_if(letters, [](auto letter) { return letter->scale != Vec3(1); });
    };
    EXPECT_EQ(word->assistancePanel->object->ChildCount(), 1);
    Answer(false, 0.2f);
    // The aid has to be gone two frames after the answer, while the letter is still flipped; the
    // letter has another 1.6 s to turn back.
    RunFrames(2);
    EXPECT_EQ(word->assistancePanel->object->ChildCount(), 0);
    EXPECT_EQ(flipped(), 1);
    Wait(1.6f);
    EXPECT_EQ(flipped(), 0);
    EXPECT_EQ(word->hintLettersParent->alpha, 1);
}

TEST_F(VerbolinTest, TheLastSpanishLevelHasLongRealWordsAndTodaysDate) {
    TextHandler::instance->SetLanguage(static_cast<int>(Language::ES) - 1);
    Play("date 2026-12-26 12:00");
    BeginLevel(10);
    Play("expect text La clase de hoy \n expect text 26 Dec 2026");
    Player::PlayLevel(*this, 1);
    EXPECT_THAT(Values(NUM_OF_LETTERS), ElementsAre(11, 11, 9, 9, 9, 9, 9, 9, 14, 14));
}

TEST_F(VerbolinTest, AMadeUpStringIsNotCalledAWord) {
    BeginLevel(10);
    UntilText("Which word is this?", 1);
    Answer(true);
    UntilText("Which letters are these?", 10);
}

TEST_F(VerbolinTest, TheFirstLevelsLessonIsThirtySixYearsAgo) {
    Play("date 2026-12-26 12:00");
    // Thirty-six years before 2026 is 1990, when 26 December was a Wednesday. In 2026 it is a
    // Saturday, so the weekday must come from the shifted date.
    BeginLevel(1);
    Play("expect text A lesson 36 years ago \n expect text Wednesday \n expect text 26 Dec 1990");
}

TEST_F(VerbolinTest, OnlyTheHelpPageThatStaysIsSetInMotion) {
    OpenLevel(1);
    // The second page is left after 0.2 s, so its motion must not start and the book has to be
    // idle again. Staying on it for a full second brings Instruction_2Anim.
    Play("wait 1 \n tap NextButton \n wait 0.2 \n tap PreviousButton \n wait 1");
    const Ref<Animator> animator = Shown("Book")->Get<Animator>();
    EXPECT_EQ(animator->StateName(), "Idle");
    Play("tap NextButton \n wait 1 \n expect fits");
    EXPECT_EQ(animator->StateName(), "Instruction_2Anim");
    Swipe({1200, 400}, {900, 400});
    Play("wait 1 \n expect fits \n expect hidden NextButton");
    EXPECT_EQ(animator->StateName(), "Instruction_3Anim");
}

}  // namespace
