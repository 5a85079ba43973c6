/*
 * Plays two memory games built around a slot machine and checks their rounds, tokens, points,
 * levels and display. In a round the player may choose a number of frames, spins the reels, stops
 * them or lets them run out, and then puts the remembered symbols into the frames. SlotFixture
 * wraps this for both games: Spin waits for a new round and starts the reels, and AnswerAll waits
 * for the options and fills the frames, so Spin or a tap on SpinButton has to come first. A
 * perfect round earns tokens and counts towards the level in Spinvora, which is why many tests
 * differ just in whether the last answer is right.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/spinvora/game_spinvora.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/reelquin/game_reelquin.h"
#include "games/memory/spinvora/spinvora_row.h"
#include "records/rows/gamestats_class.h"
#include "shell/kit/palette.h"
#include "tests/games/game_fixture.h"
#include "tests/players/spinvora_player.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(SlotBoardTest, FramesAndOptionsDifferAndEveryFramedSymbolIsOffered) {
    // The remainders mix the settings. Deal 7 has 3 + 3 = 6 frames, 3 + 1 = 4 reels and the most
    // options; deal 10 has 5 frames and 4 reels, and since it is divisible by 5, just as many
    // options as frames.
    for (int deal = 0; deal < 3000; ++deal) {
        const size_t frames = 3 + deal % 4;
        SlotBoard board{.activeReels = 3 + deal % 3};
        board.DrawStrips();
        board.DrawStops();
        board.DrawFrames(static_cast<int>(frames));
        // Options are drawn last, because they have to include the symbols the frames ended up on.
        // With as many options as frames there is no room for any other symbol.
        board.DrawOptions(deal % 5 ? SlotBoard::MOST_OPTIONS : static_cast<int>(frames));

        // A set drops duplicates, so the expected size also proves that no symbol is offered
        // twice.
        const std::set<int> offered(board.randomAnswer.begin(), board.randomAnswer.end());
        ASSERT_EQ(offered.size(), deal % 5 ? 8 : frames);
        ASSERT_EQ(std::set(board.framePositions.begin(), board.framePositions.end()).size(), frames);
        for (int frame = 0; frame < static_cast<int>(frames); ++frame)
            ASSERT_TRUE(offered.contains(board.FrameAnswer(frame)));
        // No symbol follows itself on a strip, so neighbouring places can be told apart.
        for (const auto& strip : board.reelSymbol) ASSERT_EQ(std::ranges::adjacent_find(strip), strip.end());
    }
}

// The base class depends on the template parameter, so its members are reached through this->;
// plain names would not be looked up there.
template <class GameClass>
class SlotFixture : public GameFixture<GameClass> {
protected:
    using GameFixture<GameClass>::GameFixture;

    void Spin() {
        Ref<SlotGame> game = this->TheGame();
        // Chances filled up while answering has not begun mark the start of a round. Waiting for
        // both keeps the tap from falling into the end of the previous one.
        this->WaitUntil([&] { return game->answerChance > 0 && !game->answering; }, "a new round");
        this->Play("wait 0.5 \n tap SpinButton");
    }

    void AnswerAll(bool lastIsRight) {
        Ref<SlotGame> game = this->TheGame();
        this->UntilShown("Option0");
        // The loop follows the game's own flag instead of a count, so it fits any number of
        // frames. A wanted slip is made when one chance is left: with three frames two answers are
        // right and the third is wrong.
        for (int frame = 0; game->answering; ++frame)
            SpinvoraPlayer::Answer(*this, frame, lastIsRight || game->answerChance > 1);
    }
};

struct SpinvoraTest : SlotFixture<Game_Spinvora> {
    SpinvoraTest() : SlotFixture({9, "spinvora"}) {}
};

struct ReelquinTest : SlotFixture<Game_Reelquin> {
    ReelquinTest() : SlotFixture({9, "reelquin"}) {}
};

TEST_F(SpinvoraTest, FourFramesCostFourTokensAndPayFiveAndOneMoreForAnEarlyStop) {
    BeginLevel(2);
    Play("expect hidden Frames5 \n tap Frames4 \n expect text Prize: 5 \n tap SpinButton \n expect text Tokens: 8");
    AnswerAll(true);
    // The level starts with 12 tokens: 12 - 4 leaves the 8 shown above, and the prize of 5 makes
    // 13. The four symbols bring 280 points, 70 for each.
    EXPECT_EQ(TheGame()->tokens, 13);
    UntilText("Tokens: 13");
    EXPECT_EQ(TheGame()->sessionScore, 280);

    Spin();
    Play("expect text 2-2 \n wait 2.5 \n tap SpinButton");
    AnswerAll(true);
    // Stopping after 2.5 seconds counts as early and adds a token: 13 - 4 + 5 + 1 = 15. The next
    // round is stopped after 3.2 seconds and gets the plain prize, 15 - 4 + 5 = 16. Two of the
    // nine perfect rounds are done by now, hence 7 still needed.
    EXPECT_EQ(TheGame()->tokens, 15);
    Play("until text Tokens won: 6 \n until text still needed: 7");
    Spin();
    Play("wait 3.2 \n tap SpinButton");
    AnswerAll(true);
    EXPECT_EQ(TheGame()->tokens, 16);
}

TEST(SpinvoraRowTest, APrizeIsHigherThanItsPrice) {
    TableRow row("a row", {10, 6, 5, 2, 70, 20, 5, 1, 4, 8, 12, 4, 4, 0, 5, 300000});
    // Check corrects the row in place. Of the four cells compared below, 1 and 4 are raised to 5,
    // while 8 and 12 are left alone.
    SpinvoraRow::Check(row);
    EXPECT_THAT((std::array{row[7], row[8], row[9], row[10]}), ElementsAre(5, 5, 8, 12));
}

TEST_F(SpinvoraTest, ASpinOnCreditIsCountedInFullAndAPerfectRoundPaysItBackWithAnyNumberOfFrames) {
    BeginLevel(10);
    // Rows count from zero with ten to a level, so 90 is the first row of level 10.
    const TableRow row = TheGame()->levelSys->GetLevelData(90);
    for (int choice = 0; choice < 4; ++choice) {
        const int cost = row.Whole(SpinvoraRow::COSTS + choice);
        const int prize = row.Whole(SpinvoraRow::REWARDS + choice);
        UntilText("Choose how many");
        // One token does not cover the price, so this spin goes on credit and the balance drops
        // below zero. With a price of 5 and a prize of 7 the display would show -4 and then 3.
        TheGame()->tokens = 1;
        Tap("Frames" + std::to_string(3 + choice));
        ExpectText("Last chance");
        ExpectText("Cost: " + std::to_string(cost));
        ExpectText("Prize: " + std::to_string(prize));
        Spin();
        ExpectText("Tokens: " + std::to_string(1 - cost));
        AnswerAll(true);
        UntilText("You stay in the game");
        UntilText("Tokens: " + std::to_string(1 - cost + prize));
        // Lets the next round open with plenty of tokens, before the next pass sets them to 1
        // again.
        TheGame()->tokens = 20;
    }
}

TEST_F(SpinvoraTest, WhatIsJudgedIsWhatWasSeenInTheFrame) {
    BeginLevel(10);
    Play("tap Frames6 \n tap SpinButton");
    WaitUntil([] { return TheGame()->answering; }, "the stop");
    for (int frame = 0; frame < 6; ++frame) {
        const Rect inside = TheGame()->machine->frames[frame].object->WorldBounds();
        std::vector<std::string> seen;
        // Collects the pictures whose middle lies inside the frame on the screen. Exactly one must
        // be found, and it must be the symbol the board will judge by, so a strip drawn one place
        // off would fail.
        for (const auto& picture : Shown("Slots")->All<Picture>()) {
            if (picture->object->name == "Slot" && inside.Contains(Vec2(picture->object->WorldPosition())))
                seen.push_back(picture->image);
        }
        EXPECT_THAT(seen, ElementsAre(SlotReel::ImageOf(TheGame()->board.FrameAnswer(frame))));
    }
}

TEST_F(SpinvoraTest, TheSymbolsComeBackTogetherWhenTheNextRoundBegins) {
    const auto seenSymbols = [&] {
        // A symbol counts as seen when it is shown and fully opaque, so one that is still fading
        // in is left out.
        return std::ranges::count_if(Shown("Slots")->All<Picture>(), [](const auto& picture) {
            return picture->object->name == "Slot" && picture->object->IsShown() && picture->color.a == 1;
        });
    };
    BeginLevel(1);
    Spin();
    AnswerAll(false);
    // Looks nine times, from 0 to 4 seconds. Just the three framed symbols may be visible until
    // the next round; if the others returned one by one, some look would find a number between 3
    // and 12.
    for (float second = 0; second < 4.5f; second += 0.5f) {
        EXPECT_EQ(seenSymbols(), 3);
        Wait(0.5f);
    }
    UntilText("Choose how many");
    EXPECT_EQ(seenSymbols(), 12);
}

TEST_F(SpinvoraTest, TheReelsTickOnlyWhileTheyTurn) {
    BeginLevel(1);
    Ref<SoundSource> ticking = TheGame()->AudioSpin;
    Play("tap SpinButton \n wait 0.5 \n tap PauseButton \n wait 1");
    EXPECT_FALSE(ticking->IsPlaying());
    Play("tap ResumeButton \n wait 1");
    EXPECT_TRUE(ticking->IsPlaying());
    // The same button stops the reels, and the sound has to end within 0.1 seconds.
    Play("tap SpinButton \n wait 0.1");
    EXPECT_FALSE(ticking->IsPlaying());
}

TEST_F(SpinvoraTest, ManySlipsOnTheWayDoNotCompleteALevelByPoints) {
    BeginLevel(1);
    Tap("Frames4");
    for (int round = 0; round < 16; ++round) {
        Spin();
        Play("wait 0.2 \n tap SpinButton");
        // Eight perfect rounds, one short of the nine a level takes, are followed by eight with a
        // slip.
        AnswerAll(round < 8);
    }
    // With four frames a perfect round brings 4 × 70 = 280 and one with a slip 3 × 70 - 20 = 190,
    // so 2240 + 1520 = 3760 points in all, and the level still stays at 1.
    EXPECT_EQ(TheGame()->sessionScore, 8 * 280 + 8 * 190);
    EXPECT_EQ(Progress().level, 1);
}

// Points come only from spins, spins only from tokens, and tokens only from the nine perfect rounds of each level.
TEST_F(SpinvoraTest, NoSessionHasTheTokensToReachALevelsPoints) {
    using enum SpinvoraRow::Column;
    OpenLevel(1);
    float tokensWon = 0;
    float startTokens = 0;
    float pointsPerToken = 0;
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) {
        const TableRow row = TheGame()->levelSys->GetLevelData(Game::MAXSUBLVL * (level - 1));
        // The choices start at three frames, so this is the index of the largest one: with at most
        // 5 frames it is 2, for the choices 3, 4 and 5.
        const int dearest = row.Whole(MOST_FRAMES) - 3;
        for (int choice = 0; choice <= dearest; ++choice)
            pointsPerToken =
                std::max(pointsPerToken, static_cast<float>(3 + choice) * row[POINTS] / row[COSTS + choice]);
        // The best rate and the largest starting stock are carried along from level to level, and
        // the winnings are added up. The estimate thus leans high, and the goal has to lie even
        // above that.
        startTokens = std::max(startTokens, row[START_TOKENS]);
        // Nine perfect rounds at the highest prize, each with the extra token for an early stop: a
        // prize of 5 would give 9 × 6 = 54.
        tokensWon += 9 * (row[REWARDS + dearest] + 1);
        // The last spin may be made on credit, so its whole price is added to the tokens that can
        // be spent.
        const float lastSpinOnCredit = row[COSTS + dearest];
        EXPECT_GT(row[LEVEL_UP_POINTS], (startTokens + tokensWon + lastSpinOnCredit) * pointsPerToken) << level;
    }
}

TEST_F(SpinvoraTest, ABurstBalloonIsFollowedByAnotherAndDelaysNothing) {
    const auto secondsToNextRound = [&](bool burst) {
        Spin();
        AnswerAll(true);
        // The time is taken from the last answer on, so that the length of the spin and the
        // answering plays no part.
        const float start = Clock::Now();
        Wait(3);
        if (burst) {
            // The same picture is looked at before and after: it turns transparent when tapped and
            // is opaque again a second later, so the next balloon reuses it.
            Ref<Picture> balloon = Shown("ReelBalloon(Clone)")->Get<Picture>();
            TapAt(PlaceOf(balloon->object));
            EXPECT_EQ(balloon->color.a, 0);
            Wait(1);
            EXPECT_EQ(balloon->color.a, 1);
        }
        UntilText("Choose how many");
        ExpectHidden("ReelBalloon(Clone)");
        return Clock::Now() - start;
    };
    BeginLevel(1);
    const float usual = secondsToNextRound(false);
    EXPECT_LE(secondsToNextRound(true), usual);

    // One is burst as it leaves, after a slip.
    Spin();
    AnswerAll(false);
    Wait(4.2f);
    Ref<Picture> leaving = Shown("ReelBalloon(Clone)")->Get<Picture>();
    TapAt(PlaceOf(leaving->object));
    EXPECT_EQ(leaving->color.a, 0);
    UntilText("Choose how many");
    ExpectHidden("ReelBalloon(Clone)");
}

TEST_F(SpinvoraTest, TheLampsByTheButtonsShineWhileThePlayerIsAwaited) {
    BeginLevel(1);
    // Lit while a choice or a spin is awaited, dark while the reels turn and come to rest, lit
    // again for the answers and dark after the last one.
    Play("expect shown ButtonLights \n tap SpinButton \n wait 0.1 \n expect hidden ButtonLights");
    Play("tap SpinButton \n wait 1 \n expect hidden ButtonLights \n until shown Option0 \n expect shown ButtonLights");
    AnswerAll(true);
    Play("wait 0.1 \n expect hidden ButtonLights \n until text Choose how many \n expect shown ButtonLights");
}

TEST_F(SpinvoraTest, ATappedSymbolIsPutIntoTheFrameTappedNext) {
    BeginLevel(1);
    Play("tap SpinButton \n until shown Option0 \n wait 0.5 \n tap Frame0");
    // Also by a finger that trembles.
    const Vec2 symbol = PlaceOf(Shown("Option3"));
    // The finger moves by 20 between press and release. This must still count as a tap that picks
    // the symbol up, not as a drag that drops it somewhere.
    Press(symbol);
    Move(symbol + Vec2(20, 0));
    Release();
    Wait(1);
    // Neither the early tap on Frame0 nor picking up a symbol is an answer, so no event exists
    // yet.
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre());
    const SlotBoard board = TheGame()->board;
    Play("tap Frame0");
    // The event carries whether the answer was right. The symbol was drawn at random, so the
    // expectation is worked out from a copy of the board taken before the tap.
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre(board.FrameAnswer(0) == board.randomAnswer[3]));
    // It is put down, so that a second tap places nothing.
    Play("tap Frame1");
    // Three frames less the one filled. If the symbol had stayed in hand, Frame1 would be filled
    // too and 1 would be left.
    EXPECT_EQ(TheGame()->answerChance, 2);
}

TEST_F(SpinvoraTest, FourRoundsWithASlipUseUpTheTokens) {
    BeginLevel(2);
    for (int round = 0; round < 4; ++round) {
        Spin();
        AnswerAll(false);
    }
    Play("until text Game over \n until text No tokens left");
    // Each round has three frames and a slip at the last: 2 × 70 - 20 = 120 points, and four
    // rounds make 480. The same rounds give the 8 right and 4 wrong answers below.
    EXPECT_EQ(Plays(2).at(0).gameScore, 480);
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(8));
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(4));
    EXPECT_EQ(Progress().levelCompleted, 0);
}

TEST_F(SpinvoraTest, TheNinthPerfectRoundStoresTheLevelAtOnce) {
    const auto litLamps = [] {
        return std::ranges::count_if(TheGame()->machine->jackpotLights,
                                     [](Ref<Picture> lamp) { return lamp->color == Palette::Sun; });
    };
    BeginLevel(3);
    const Ref<SlotMachine> machine = TheGame()->machine;
    const Vec2 place = machine->cabinet->at;
    const Color livery = machine->livery[0]->color;
    for (int round = 0; round < 9; ++round) {
        EXPECT_EQ(Game::level, 3);
        Spin();
        // One lamp is lit for each perfect round so far; the check comes before this round is
        // answered.
        EXPECT_EQ(litLamps(), round);
        AnswerAll(true);
    }
    UntilText("Level passed. Play on");
    UntilText("4-1");
    EXPECT_EQ(litLamps(), 0);
    // Gives the cabinet time to settle after the change of level. It must stand exactly where it
    // was, while its colour has to be a different one.
    Wait(0.6f);
    EXPECT_EQ(machine->cabinet->at, place);
    EXPECT_FALSE(machine->livery[0]->color == livery);
    // Read from the database while the session is still running, so the level is not lost if the
    // player leaves now.
    const GamestatsClass stored = DatabaseHandler::instance->QueryGameStat(9).value();
    EXPECT_EQ(stored.levelCompleted, 3);
    EXPECT_EQ(stored.level, 4);
    Player::PlayLevel(*this, 0);
    // The play went on into level 4 and ended there without tokens, but the result still names
    // level 3 as passed.
    Play("expect text Level 3 \n expect shown PassedSign \n expect text Passed. No tokens left");
    EXPECT_EQ(Progress().levelCompleted, 3);
    EXPECT_EQ(Progress().level, 4);
}

TEST_F(SpinvoraTest, TheLastLevelIsCompletedByItsNinthPerfectRoundAndGoesOn) {
    BeginLevel(10);
    Tap("Frames4");
    for (int round = 0; round < 10; ++round) {
        Spin();
        // Checked during the spin: the tenth pass, with index 9, is the first that has nine
        // perfect rounds behind it.
        EXPECT_EQ(Progress().levelCompleted == 10, round == 9);
        Tap("SpinButton");
        AnswerAll(true);
    }
    // That it is passed has been told.
    Play("until text Tokens won \n wait 2.8 \n expect text Tokens won");
    Spin();
    Play("expect text 10-10");
    AnswerAll(false);
    Player::PlayLevel(*this, 0);
    ExpectText("Passed. No tokens left");
}

TEST_F(SpinvoraTest, TheTutorialWaitsForBothSymbolsAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        UntilText("other two go", 120);
        // While the mascot speaks, taps count for nothing.
        Play("tap Choice1 \n tap Row2 \n wait 3");
        // Choice1 takes the place of Choice2 in the hand and is put into Row1. That is the wrong
        // row, as the next script puts it into Row2, so the tutorial asks for another try.
        Play("tap Row1 \n tap Choice2 \n tap Choice1 \n tap Row1 \n until text Let's try again \n wait 0.5");
        Play(
            "tap Choice1 \n tap Row2 \n until text the last one \n wait 3 \n drag Choice2 Row1 \n until text to go on");
        Play("wait 4 \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

TEST_F(ReelquinTest, TheFramesFollowThePlayerAndTheLevelIsJudgedByThoseAsked) {
    BeginLevel(1);
    for (int round = 1; round <= 10; ++round) {
        Spin();
        AnswerAll(round != 4);
    }
    UntilText("Level passed");
    // A perfect round adds a frame up to five, and a slip takes one away: the slip in round 4
    // turns 5 into 4 for round 5.
    EXPECT_THAT(Values(ITEMREMEMBER), ElementsAre(3, 4, 5, 5, 4, 5, 5, 5, 5, 5));
    EXPECT_EQ(TheGame()->sessionScore, 3100);
    // The frames asked add up to 46, and 46 × 70 = 3220. The goal is 60 percent of that, 1932, so
    // it depends on how the player did, not on a fixed number.
    EXPECT_EQ(TheGame()->maxGameScore, 3220);
    EXPECT_EQ(TheGame()->lvlUpScore, 1932);
    EXPECT_EQ(Progress().level, 2);
}

TEST_F(ReelquinTest, AFailedLevelNamesThePointsNeeded) {
    BeginLevel(1);
    for (int round = 1; round <= 10; ++round) {
        Spin();
        AnswerAll(false);
    }
    // With a slip in every round the frames stay at three: 10 × 3 × 70 = 2100 points were
    // possible, and 60 percent of them is 1260.
    UntilText("needed 1,260");
    EXPECT_EQ(Progress().level, 1);
}

}  // namespace
