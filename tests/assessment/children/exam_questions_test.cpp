/*
 * Checks the questions that four kinds of exam deal from rows of their tables. Deal builds a row
 * from bare numbers, lets the exam check it and has a question generated. As dealing is random,
 * most tests repeat it DEALS times and look either for what must hold in each deal or for the set
 * of values that turned up over all of them.
 */
#include <gmock/gmock.h>

#include <set>

#include "assessment/children/exams/counting.h"
#include "assessment/children/exams/exhaustive_serial_processing.h"
#include "assessment/children/exams/free_recall.h"
#include "assessment/children/exams/visual_search.h"

namespace ChildrenAssessment {

namespace {

constexpr int DEALS = 300;

// Kind is an exam class with a static Check and GenerateRandomQuestion. Check comes first, so a
// row that it refuses never gets as far as a question.
template <class Kind>
auto Deal(std::vector<float> cells) {
    TableRow row("a test", std::move(cells));
    Kind::Check(row);
    return Kind::GenerateRandomQuestion(row);
}

// Goes by the first character alone, which is enough because digits come before 'A' in ASCII; "10"
// counts as a number too.
bool IsLetter(const std::string& item) { return item[0] >= 'A'; }

}  // namespace

TEST(ExamQuestions, TheSoughtItemIsShownAsOftenAsTheAnswerSaysAmongOthersOfOneKind) {
    struct Case {
        float mode, numbers, letters;
        // What the question must show: the number of items, and how many of them are letters.
        int items, lettersAmongThem;
    };
    // In the fifth case no numbers are asked for beside the 5 letters, yet only 3 of the 5 items
    // are letters; the other 2 are as many as the sought item has to appear.
    for (const Case& c :
         {Case{0, 5, 9, 5, 0}, {1, 9, 6, 6, 6}, {2, 3, 4, 7, 0}, {3, 3, 4, 7, 7}, {2, 0, 5, 5, 3}, {3, 5, 0, 5, 2}}) {
        for (int i = 0; i < DEALS; ++i) {
            const auto question = Deal<Counting>({1, c.mode, 2, c.numbers, c.letters, 2, 10, 0, 0, 0, 0, 3, 1, 15});
            ASSERT_EQ(question.correctAns, 2);
            ASSERT_EQ(std::ranges::count(question.thingsToShow, question.sought), 2);
            ASSERT_EQ(std::ssize(question.thingsToShow), c.items);
            ASSERT_EQ(std::ranges::count_if(question.thingsToShow, IsLetter), c.lettersAmongThem) << c.mode;
            // The pattern has to match the whole item, so an item is one character, and 0, 1 and Z
            // are ruled out.
            ASSERT_THAT(question.thingsToShow, testing::Each(testing::MatchesRegex("[2-9A-Y]")));
        }
    }
}

TEST(ExamQuestions, WhereAKindIsCountedNoNumberIsZeroOrTheAnswerAndNoLetterLooksLikeZero) {
    // Both modes deal the same mixture of 4 numbers and 3 letters, 7 items in all; the mode
    // decides which of the two counts is the answer.
    for (auto [mode, answer] : {std::pair(4.0f, 4), {5.0f, 3}}) {
        for (int i = 0; i < DEALS; ++i) {
            const auto question = Deal<Counting>({1, mode, 0, 0, 0, 0, 6, 4, 5, 3, 4, 0, 1, 15});
            ASSERT_EQ(question.correctAns, answer);
            ASSERT_EQ(question.thingsToShow.size(), 7u);
            ASSERT_EQ(std::ranges::count_if(question.thingsToShow, IsLetter), 3);
            ASSERT_THAT(question.thingsToShow,
                        testing::Each(testing::Not(testing::AnyOf("0", std::to_string(answer), "O"))));
        }
    }
}

TEST(ExamQuestions, NumbersAreAnsweredInOrderOfSizeAndJoinedAsTheyAre) {
    using Serial = ExhaustiveSerialProcessing;
    // The 10 tells order by size from order as text: sorted as text, the ascending answer would be
    // "1034" and the biggest would be 4.
    for (auto [mode, answer] : {std::pair(Serial::Ascending, "3410"),
                                {Serial::Descending, "1043"},
                                {Serial::Find_Biggest, "10"},
                                {Serial::Find_Smallest, "3"}})
        EXPECT_EQ((Serial::Question{{4, 10, 3}, mode}.Answer()), answer);
}

TEST(ExamQuestions, TrianglesComeInTheirRangesWithGapsThatAreNeverFirst) {
    std::set<int> upsideDownRed;
    std::set<int> gaps;
    for (int i = 0; i < DEALS; ++i) {
        auto question = Deal<VisualSearch>({1, 3, 5, 1, 1, 2, 2, 6, 6, 1, 0, 10, 15});
        upsideDownRed.insert(question.Answer());
        gaps.insert(std::ranges::count(question.cells, Triangle::None));
        ASSERT_NE(question.cells.front(), Triangle::None);
        // The same cells are asked about in another way without a new deal. The red ones stay at 6
        // while the upside-down ones among them vary between 3 and 4.
        question.mode = VisualSearch::FindRedTriangles;
        ASSERT_EQ(question.Answer(), 6);
    }
    // A set keeps each value once and in order, so this demands that both 3 and 4 turned up and
    // nothing else did. It takes many deals to make that dependable.
    EXPECT_THAT(upsideDownRed, testing::ElementsAre(3, 4));
    EXPECT_THAT(gaps, testing::ElementsAre(4, 5, 6));
}

TEST(ExamQuestions, ARowThatAsksForMoreThanThereIsGetsWhatThereIs) {
    for (int i = 0; i < DEALS; ++i) {
        // Seven digits are asked for, but from 4 up to and without 7 there are only three, and
        // none is dealt twice.
        EXPECT_THAT(Deal<ExhaustiveSerialProcessing>({1, 7, 0, 4, 7, 1, 15}).digitsToArrange,
                    testing::UnorderedElementsAre(4, 5, 6));
        // The blank cell is no word, so two are left of the five asked for.
        EXPECT_THAT(FreeRecall::GenerateRandomQuestion({"a", " b ", "", "5", "1", "15"}).correctWords,
                    testing::UnorderedElementsAre(0, 1));
        // The answer should be 9, but only 4 items are shown, so it becomes 4.
        EXPECT_EQ(Deal<Counting>({1, 0, 9, 4, 0, 2, 10, 0, 0, 0, 0, 12, 1, 15}).correctAns, 4);
        // Here the items themselves must not run short: six are shown although the range from 5 to
        // 6 is so narrow.
        EXPECT_EQ(Deal<Counting>({1, 0, 1, 6, 0, 5, 6, 0, 0, 0, 0, 2, 1, 15}).thingsToShow.size(), 6u);
        EXPECT_LE(std::ssize(Deal<VisualSearch>({1, 9, 15, 9, 15, 9, 15, 9, 15, 1, 0, 10, 15}).cells),
                  TriangleBoard::CELLS);
    }
}

}  // namespace ChildrenAssessment
