/*
 * Checks a game in which people introduce themselves and their names or faces must then be
 * matched. Two plain tests cover the dealing of a party and the counting of answers; the others
 * play levels through the fixture. A typical round goes through Listen, which notes the name for
 * each hairstyle while the tags are shown, and then DropName, which looks the name up and drags an
 * option to a person. Scores, tracked events and the stored behaviour row are compared with sums
 * that follow from how many people each round seats.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/people/distinct_looks.h"
#include "gameframework/people/game_nmra_character.h"
#include "games/memory/namora/game_nmra.h"
#include "games/memory/namora/stage/game_nmra_answer_character.h"
#include "games/memory/namora/stage/game_nmra_answer_item.h"
#include "games/memory/namora/stage/person_speech.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

// Goes through all party sizes in turn and checks that names, jobs and countries don't repeat
// within a party, and that the options are the seated people plus one stranger. A name counts
// together with the sex, so the same number may occur once for each.
TEST(NamoraPartyTest, EveryPhaseOffersEachSeatedPersonOnceAndOneWhoIsNotSeated) {
    int strangersOfTheOtherSex = 0;
    for (int deal = 0; deal < 4000; ++deal) {
        const Party party = Party::Deal(deal % Party::MOST_PEOPLE + 1, 3);
        std::set<std::pair<bool, int>> names;
        std::set<int> jobs, countries;
        for (const Party::Person& person : party.people) {
            ASSERT_TRUE(names.emplace(person.isMale, person.name).second && jobs.insert(person.job).second &&
                        countries.insert(person.country).second);
        }
        const Party::Questions questions = party.AskNames(false);
        std::vector<int> offered = questions.answerIndex;
        // EXTRA takes the place of a person's index for the stranger, so the options can be
        // compared as one list in which order doesn't matter.
        offered.push_back(Party::Questions::EXTRA);
        ASSERT_THAT(questions.choiceIndex, testing::UnorderedElementsAreArray(offered));
        ASSERT_EQ(std::ssize(std::set(offered.begin(), offered.end())), party.Seated() + 1);

        const std::pair extra(questions.extra.isMale, questions.extra.name);
        // A party of more than three has someone without a seat, and that person serves as the
        // stranger. In a smaller party the stranger must come from outside it.
        ASSERT_EQ(names.contains(extra), party.Count() > 3);
        for (int seated : questions.answerIndex)
            ASSERT_NE(extra, std::pair(party.people[seated].isMale, party.people[seated].name));
        // True if nobody in the party has the stranger's sex. With one person that would give the
        // answer away, so it is forbidden there, while the final check wants it to occur among
        // larger parties.
        const bool isOfTheOtherSex = std::ranges::count(party.people, extra.first, &Party::Person::isMale) == 0;
        ASSERT_FALSE(isOfTheOtherSex && party.Count() == 1);
        strangersOfTheOtherSex += isOfTheOtherSex;
    }
    EXPECT_GT(strangersOfTheOtherSex, 0);
}

TEST(NamoraPartyTest, OneWrongFaceAmongFourPeopleWithJobsWhoChangeSeats) {
    RecallTally tally(Party::Deal(4, Party::JOB));
    // The first list is asked for names, the second for faces, with the bool as index. People 0
    // and 2 are asked twice, 1 and 3 once, so six answers concern four people.
    const std::vector<int> seats[] = {{0, 1, 2}, {2, 3, 0}};
    for (bool aboutFaces : {false, true}) {
        tally.Seat(seats[aboutFaces]);
        for (int person : seats[aboutFaces]) tally.Answer(person, aboutFaces, !aboutFaces || person != 2);
    }
    // Four people with three items each make 12. Six items are asked and five are right; four
    // people are asked, and three of them are without a mistake, since person 2 fails on the face.
    EXPECT_THAT(tally.TrackingCounts(), ElementsAre(12, 4, 6, 4, 5, 3));
    EXPECT_NEAR(tally.TrackingScore(0.5f, 0.5f), 0.831f, 0.001f);
}

// Plays by what is on the screen: names are learnt from tags and kept by hairstyle, because the
// people in the slots change. Listen has to come before DropName in each round, or the look has no
// name yet.
class NamoraTest : public GameFixture<Game_NMRA> {
protected:
    NamoraTest() : GameFixture({13, "namora"}) {}

    /// Learns the names from the tags that stand below the faces, until the options come.
    void Listen() {
        // The condition also does the learning: it runs again and again while the people speak, so
        // tags that are shown at different times are all noted. The name is the tag's first line,
        // or the whole tag if it has no line break.
        WaitUntil(
            [&] {
                for (const auto& slot : TheGame()->speechHolder) {
                    const std::string& tag = slot->profile->text;
                    if (slot->profile->object->IsShown())
                        nameOfLook[HairstyleOf(slot->avatar)] = tag.substr(0, tag.find('\n'));
                }
                return IsShown("Option0");
            },
            "the options");
        Wait(0.5f);
    }

    void DropName(int slot, bool right = true) {
        const Ref<Game_NMRA_AnswerCharacter> target = TheGame()->speechHolder[slot];
        for (const auto& option : TheGame()->answerHolder) {
            // One comparison serves both cases: it picks the option that has the person's name, or
            // with right set to false the first shown one that hasn't. Hidden options are passed
            // over, and finding none fails the test.
            if (option->object->IsShown() &&
                (option->card->label->text == nameOfLook[HairstyleOf(target->avatar)]) == right)
                return Drag(option->object, target->object);
        }
        FAIL() << "No option for slot " << slot;
    }

    void AnswerNames(bool right = true) {
        Listen();
        for (int slot = 0; slot < TheGame()->party.Seated(); ++slot) DropName(slot, right);
        Wait(0.2f);
    }

    std::map<std::string, std::string> nameOfLook;
};

// The rounds seat 1, 2, 2, 3 and 3 people, 11 in all. Missing the first leaves 10 right answers at
// 70 points, so 700, and 4 perfect rounds of 5, so 80. 10 of 11 is 90.9 percent, cut to 90, and
// two items for each person make 22.
TEST_F(NamoraTest, ALevelWithOnlyItsFirstRoundWrong) {
    BeginLevel(1);
    for (int round = 1; round <= 5; ++round) AnswerNames(round > 1);
    Play("until shown ContinueButton \n expect text 10/11 \n expect text 4/5");

    const Ref<Game> game = TheGame();
    EXPECT_EQ(game->sessionScore, 700);
    EXPECT_EQ(game->levelScore, 80);
    EXPECT_EQ(game->c_memoryScore, 80);
    EXPECT_THAT((std::array{game->statistic1, std::floor(game->statistic2)}), ElementsAre(10, 90));
    EXPECT_THAT(Values(NUMOFPERSON), ElementsAre(1, 2, 2, 3, 3));
    EXPECT_THAT(Values(NUM_OF_PEOPLE_CORRECT), ElementsAre(0, 2, 2, 3, 3));
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    EXPECT_EQ(BehaviourRow()["Num_Of_Items_To_Remember"].AsInt(), 22);
}

TEST_F(NamoraTest, WithoutARightAnswerTheSpeedIsMinusOne) {
    OpenLevel(1);
    Player::PlayLevel(*this, 0);
    EXPECT_THAT(BehaviourRow()["Speed_Of_Processing"].ToText(), testing::HasSubstr("-1"));
}

TEST_F(NamoraTest, AnOptionLetGoElsewhereReturnsAndCountsNothing) {
    BeginLevel(1);
    Listen();
    Drag(Shown("Option0"), Shown("Option1"));
    Wait(0.5f);
    // The position is relative to the option's own place, so zero means that it has come home.
    EXPECT_EQ(TheGame()->answerHolder[0]->card->body->at, Vec2());
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());
}

// A tap on a person without a chosen option does nothing, and a second tap on the chosen option
// keeps it chosen. Another option takes the ring over, and the next person tapped gets that one.
TEST_F(NamoraTest, TheLastOptionTappedIsGivenToThePersonTappedNext) {
    BeginLevel(1);
    Listen();
    Play("tap Slot0 \n tap Option0 \n wait 1 \n expect shown Option0/Body/Ring \n expect text Now tap the person");
    Play("tap Option0 \n expect shown Option0/Body/Ring");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre());
    Play("tap Option1 \n expect hidden Option0/Body/Ring \n tap Slot0");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1));
    // The options are dealt in random order, so Option1 may be right or wrong. It earns 70 if it
    // stands for person 0, who sits in the first slot.
    EXPECT_EQ(TheGame()->sessionScore, TheGame()->questions.choiceIndex[1] == 0 ? 70 : 0);
}

TEST_F(NamoraTest, TheRowTellsNamesFromFacesAndItemsFromPeople) {
    BeginLevel(5);
    std::set<int> asked;
    for (int round = 1; round <= 5; ++round) {
        // Emptied at each round, so that after the loop it holds the people of the last round
        // alone.
        asked.clear();
        for (bool aboutFaces : {false, true}) {
            Play("until shown Option0 \n wait 0.5");
            const Party::Questions questions = TheGame()->questions;
            for (int slot : {0, 1, 2}) {
                const int person = questions.answerIndex[slot];
                asked.insert(person);
                // Person 0 is missed on the face in round 1 and on both name and face in round 2.
                // That makes one wrong name, two wrong faces and two imperfect rounds.
                const bool errs = person == 0 && (round == 2 || (round == 1 && aboutFaces));
                const auto option = std::ranges::find(questions.choiceIndex, errs ? Party::Questions::EXTRA : person) -
                                    questions.choiceIndex.begin();
                Tap("Option" + std::to_string(option));
                Tap("Slot" + std::to_string(slot));
            }
            Wait(0.5f);
        }
    }
    UntilShown("ContinueButton");
    const Json row = BehaviourRow();
    std::vector<int> counts;
    for (const char* column : {"Names_Recalled", "Faces_Recalled", "Perfect_Rounds", "Information_Remembered",
                               "Num_Of_Items_To_Remember", "Num_Of_People_Introduced", "Num_Of_Items_Asked",
                               "Num_Of_People_Asked", "Num_Of_Correct_Items", "Num_Of_Correct_People"})
        counts.push_back(row[column].AsInt());
    // The last round has four people, and asks for three or for all of them.
    const int last = static_cast<int>(asked.size());
    // Five rounds ask 15 names and 15 faces, so 14 + 13 = 27 of 30 are right, which is 90 percent.
    // The parties have 3 + 3 + 3 + 3 + 4 = 16 people with three items each, so 48. The first four
    // rounds ask 12 people, of whom person 0 fails in two.
    EXPECT_THAT(counts, ElementsAre(14, 13, 3, 27, 48, 16, 30, 12 + last, 27, 10 + last));
    EXPECT_EQ(row["Information_Recall_Accuracy"].AsString(), "90.00");
}

TEST_F(NamoraTest, AWrongNameCostsTheSmileOfWhoeverGotItAndTellsNothingOfTheOthers) {
    BeginLevel(6);
    Listen();
    const auto& slots = TheGame()->speechHolder;
    // Copied as text, since the image changes with the wrong answer and is compared with this one
    // again after the right one.
    const std::string mouth = slots[0]->avatar->mouth->image;
    const std::string neighbour = TheGame()->party.people[TheGame()->questions.answerIndex[1]].Name();
    for (const auto& option : TheGame()->answerHolder) {
        if (option->card->label->text == neighbour) Drag(option->object, slots[0]->object);
    }
    EXPECT_NE(slots[0]->avatar->mouth->image, mouth);
    Play("expect shown Slot0/NameWanted \n expect shown Slot1/NameWanted \n expect shown Slot2/NameWanted");
    // The name given to the wrong person belongs to the one beside them. It must not stay on view,
    // or it would help with the answer still to come.
    EXPECT_FALSE(ShowsText(neighbour));

    DropName(0);
    EXPECT_EQ(slots[0]->avatar->mouth->image, mouth);
    Play("expect hidden Slot0/NameWanted \n expect shown Slot1/NameWanted");
}

TEST_F(NamoraTest, BetweenTheQuestionsAllThatWasToldStandsBelowTheFaces) {
    BeginLevel(6);
    const std::string country = TheGame()->party.people[0].Country();
    AnswerNames();
    UntilShown("Slot0/Profile");
    EXPECT_TRUE(ShowsText(country));
}

TEST_F(NamoraTest, TheFourthPersonSpeaksFromTheFirstSlot) {
    BeginLevel(10);
    const Ref<Game_NMRA_AnswerCharacter> first = TheGame()->speechHolder[0];
    const std::string name = TheGame()->party.people.at(3).Name();
    // There are three slots for four people, so the fourth speaks from the first one. The tag is
    // the sign that it has changed hands; only then can the hairstyle and the side of the speech
    // be compared.
    WaitUntil([&] { return first->profile->text == name; }, "the fourth name in the first slot");
    EXPECT_EQ(HairstyleOf(first->avatar), HairstyleOf(TheGame()->characters[3]));
    EXPECT_LT(TheGame()->speech->object->at.x, 0);
}

// The helpers tell people apart by their hair alone, so two equal hairstyles in a round would make
// one name overwrite the other.
TEST_F(NamoraTest, NoTwoPeopleOfARoundHaveTheSameHair) {
    BeginLevel(1);
    for (int round = 1; round <= 5; ++round) {
        AnswerNames();
        std::set<std::string> hairstyles;
        for (int slot = 0; slot < TheGame()->party.Seated(); ++slot)
            EXPECT_TRUE(hairstyles.insert(HairstyleOf(TheGame()->speechHolder[slot]->avatar)).second) << round;
    }
}

TEST_F(NamoraTest, HighAttentionShowsTheNamesWhileFacesAreAskedAndNoLonger) {
    // The headband is connected before the level begins, so attention is already high when the
    // names are asked and the hint still has to stay hidden.
    Play("headband connect \n headband attention 90");
    BeginLevel(3);
    Listen();
    const Ref<Game_NMRA_AnswerCharacter> slot = TheGame()->speechHolder[0];
    Wait(3);
    EXPECT_EQ(slot->hintTextAlpha->alpha, 0);
    for (int index : {0, 1}) DropName(index);
    Play("until shown Slot0/Room/Question \n wait 4");
    EXPECT_EQ(slot->hintTextAlpha->alpha, 1);
    EXPECT_EQ(slot->hintText->text, nameOfLook[HairstyleOf(slot->avatar)]);

    // Whether these two answers are right doesn't matter; they end the question about faces, and
    // the hint must fade with it.
    Play("drag Option0 Slot0 \n drag Option1 Slot1 \n wait 1.5");
    EXPECT_EQ(slot->hintTextAlpha->alpha, 0);
}

TEST_F(NamoraTest, TheTutorialTakesAWrongAndARightTapAtEachShowing) {
    OpenLevel(1);
    // The second showing takes the same taps as the first, so answers left over from an earlier
    // showing would make it fail.
    for (int showing = 0; showing < 2; ++showing) {
        Play("until shown NameChoice0 120 \n tap NameChoice0 \n until text The right answer is Sarah");
        Play(
            "until shown PortraitChoice2 120 \n until text Click on her \n wait 2.1 \n tap PortraitChoice2 \n until "
            "text Wow \n "
            "until text Press done");
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
