/*
 * Runs one set of checks on each built game, with a simulated player whose skill goes from 0 to 1
 * in place of knowledge of the game's rules. The fixture reads the game's traits, opens its scene,
 * lets the player play, and then compares what the banner, result page, sounds, stored progress
 * and database say of the same play. Where a game's random deal can defeat even a faultless
 * player, traits.deals bounds how many plays a test may take to pass. Tests that leave or restart
 * a game must wait for the new scene before they ask for TheGame again.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <random>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/sounds/game_sounds.h"
#include "shell/localization/text_handler.h"
#include "tests/games/game_fixture.h"
#include "tests/support/logged.h"
#include "training/training_tracker.h"

namespace {

/// What holds for every game. A game takes part by having a scene, and fails without a player.
class EveryGameTest : public testing::WithParamInterface<BuiltGame>, public GameFixture<Game> {
protected:
    EveryGameTest() : GameFixture(GetParam()) { tapSeconds = 0.1f; }

    void TapAndReload(std::string_view button) {
        // This reference turns false once the old game is gone. The scene's name would not do as a
        // sign, because a restart loads the same scene again.
        Ref<Game> old = TheGame();
        Wait(0.5f);
        Tap(button);
        WaitUntil([&] { return !old; }, "a new scene");
        Wait(0.5f);
    }

    void OpenFromTheMenu() {
        if (traits.needsHeadband) Play("headband connect");
        Wait(1);
        const char* categories[] = {"Attention", "Spatial", "Decision", "Memory", "Multitask"};
        // Only the first of the game's categories is used to find its card.
        Tap(std::string("Category") + categories[MainGame::instance->GetCategory(built.id).at(0)]);
        Wait(2);
        const std::string card = "Game" + std::to_string(built.id);
        const Vec2 middle = Screen::Size() / 2.0f;
        // Leaving the menu ends the loop. If the card is not reached in 30 turns, the loop ends
        // too and ExpectScene reports it.
        for (int turn = 0; turn < 30 && Scenes::CurrentName() == "main"; ++turn) {
            // A card can be on show yet not tappable, so both are asked before the tap; otherwise
            // the row of cards is dragged 315 further to the left.
            IsShown(card) && CanTap(Shown(card)) ? Tap(card) : Swipe(middle, middle - Vec2(315, 0), 1);
            Wait(2);
        }
        ExpectScene(built.scene);
    }

    /// All that can be seen or counted of the play.
    static std::string State() {
        // Points and queued events are included so that a tap with no visible effect still changes
        // the text. A string also lets a failed comparison show which object differs.
        std::string state = fmt::format("{} points, {} events\n", TheGame()->sessionScore, TheGame()->gameEvent.size());
        for (const Ref<Graphic>& graphic : Scenes::Find("PlayArea")->All<Graphic>()) {
            const Ref<Object> thing = graphic->object;
            if (!thing->IsShown()) continue;
            const Rect place = thing->WorldBounds();
            const Ref<Label> label = graphic.As<Label>();
            // A graphic can fade through a group above it while its own colour stays as it was, so
            // both alphas are noted; 1 stands in where there is no group.
            const Ref<OpacityGroup> group = thing->GetAbove<OpacityGroup>();
            state += fmt::format("{} {} {} {} {} {} {}\n", thing->Path(), place.min.x, place.max.y, thing->rotation,
                                 graphic->color.a, group ? group->alpha : 1, label ? label->text : "");
        }
        return state;
    }

    void ExpectACleanStart(int points = 0) {
        // The caller must have opened level 2, which is expected below. A pause that left its mark
        // on the clock would show in the time scale.
        Player::BeginPlay(*this);
        EXPECT_EQ(Clock::TimeScale(), 1);
        EXPECT_EQ(Game::level, 2);
        EXPECT_EQ(TheGame()->sessionScore, points);
        EXPECT_LT(Game::elapsedDuration, 1);
    }

    /// On the result page.
    bool HasOnlyPoints() { return !IsShown("Gauges"); }

    void ExpectSoundScores() {
        const Ref<Game> game = TheGame();
        // Rejects NaN and both infinities, as a division by zero in a score would give.
        for (float score : {game->levelScore, game->gameScore, game->behaviourScore, game->difficultyScore,
                            game->eegScore, game->statistic1, game->statistic2})
            EXPECT_TRUE(std::isfinite(score));
        if (HasOnlyPoints()) return;
        // The row stores numbers as text, so a bad one appears as a quoted word such as "-inf",
        // and a missing one as null.
        EXPECT_THAT(BehaviourRow().ToText(), testing::Not(testing::ContainsRegex("\"-?(NaN|nan|Infinity|inf)\"|null")));
    }

    /// Plays the level on show to its end, and finds that all who tell or store how it went agree. Gives what was told.
    bool PlayAndCompareVerdicts(float skill) {
        // A copy, not a reference, because the play changes the progress that it is compared with.
        const MainGame::GameStats before = Progress();
        Player::PlayLevel(*this, skill);
        const Ref<Game> game = TheGame();
        const int level = game->myscorePanel->GetCurrentLevel();
        const Gamescore play = Plays(level).back();

        const std::string& banner = game->banner->countdownText->text;
        const std::string& verdict = Shown("Verdict")->Get<Label>()->text;
        // The banner decides what counts as passed here, and all that follows is held against it.
        const bool passed = banner.starts_with("Well done!\n");
        const std::string failure = HasOnlyPoints() ? "Game over" : "Not quite.\n" + verdict;
        EXPECT_EQ(banner, passed ? "Well done!\n" + verdict : failure);
        // There a level that was only reached counts.
        EXPECT_EQ(IsShown("PassedSign"), passed && built.scene != "crosvel");
        const std::vector<SoundSource::Played>& sounds = SoundSource::Recent();
        // Searched from the newest sound backwards, since others may have followed the verdict's.
        const auto verdictSound = std::ranges::find_if(sounds.rbegin(), sounds.rend(), [](const auto& sound) {
            return sound.clip == GameSounds::LEVEL_PASSED || sound.clip == GameSounds::GAME_OVER;
        });
        EXPECT_EQ(verdictSound->clip, passed ? GameSounds::LEVEL_PASSED : GameSounds::GAME_OVER);

        EXPECT_EQ(Progress().levelCompleted, passed ? level : before.levelCompleted);
        // Passing level 3 leads to level 4, but passing the last level stays there. A failure
        // leaves the level as it was.
        EXPECT_EQ(Progress().level, passed ? std::min(level + 1, Game::MAX_LEVEL) : before.level);
        EXPECT_EQ(play.gameScore, game->sessionScore);

        const Game::Outcome& outcome = game->outcome;
        // Only a failure without a line of its own is explained by numbers: what was reached must
        // fall short of what was needed and match the stored score that the verdict names.
        if (passed || !outcome.line.empty()) return passed;
        EXPECT_LT(outcome.reached, outcome.needed);
        EXPECT_EQ(outcome.reached, verdict.starts_with("Game score") ? play.behaviourGameScore : play.gameScore);
        return passed;
    }

    // built belongs to the base class, so it is ready when this member is initialised.
    const GameTraits traits = Player::TraitsOf(built.scene);
};

TEST_P(EveryGameTest, IsOpenedFromTheMenuWithItsHelpWhichCanBeShownAgain) {
    OpenFromTheMenu();
    Play("until shown HelpPanel \n wait 20 \n tap CloseHelpButton \n wait 1 \n expect hidden HelpPanel");
    Play("tap HelpButton \n wait 20 \n expect shown HelpPanel \n key Escape \n wait 1 \n expect shown PlayButton");
    Player::BeginPlay(*this);
    Play("tap PauseButton \n wait 1 \n tap HelpButton \n wait 20 \n tap ResumeButton \n expect hidden PausePanel");
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_P(EveryGameTest, ATrainingOffersTheRulesBesideTheTapThatStartsIt) {
    TrainingTracker::instance->trainingOnGoing = true;
    // Each tap is followed by a second one, which must neither start the game nor close the rules
    // that the first tap opened.
    secondTapAfter = 0.17f;
    OpenScene(built.scene);
    Wait(2);
    // Its play counts for no training.
    if (IsShown("HelpPanel")) return;
    Play(
        "tap RulesButton \n wait 1 \n expect shown HelpPanel \n tap ResumeButton \n wait 1 \n expect shown "
        "RulesButton");
    EXPECT_FALSE(TheGame()->gameOngoing);
    TapAt({300, 400});
    Play("wait 1 \n expect hidden RulesButton");
}

TEST_P(EveryGameTest, AFaultlessPlayerCompletesAllLevelsAndEachPlayIsStoredAndPostedOnce) {
    OpenLevel(1);
    size_t plays = 0;
    for (int failures = 0; Progress().levelCompleted < Game::MAX_LEVEL; ++plays) {
        SCOPED_TRACE(Progress().levelCompleted + 1);
        // Counts failures in a row, so a pass sets it back to 0. With deals at 3, two failed plays
        // of a level are let through and a third stops the test.
        failures = PlayAndCompareVerdicts(1) ? 0 : failures + 1;
        ExpectSoundScores();
        ASSERT_LT(failures, traits.deals);
        TapAndReload("ContinueButton");
    }
    // The long wait gives the posts time to go out before they are counted.
    Play("wait 1 \n tap QuitButton \n until scene main \n wait 30");

    std::map<std::string, int> once;
    for (int level = 1; level <= Game::MAX_LEVEL; ++level) {
        for (const Gamescore& play : Plays(level)) ++once[play.completionDate];
    }
    // Plays are told apart by completion date, so a play stored twice gives a count of 2 and a
    // play not stored makes the map too small.
    EXPECT_EQ(once.size(), plays);
    EXPECT_THAT(once, testing::Each(testing::Pair(testing::_, 1)));
    EXPECT_EQ(Posts(), once);
    EXPECT_EQ(Logged("Missing resource"), 0);
}

TEST_P(EveryGameTest, WhoeverTapsEverythingTwiceWhileAThumbRestsOnTheScreenPassesAllTheSame) {
    constexpr int THUMB = 7;
    for (const auto& [level, pause] : std::map<int, float>{{1, 0.07f}, {5, 0.17f}, {10, 0.07f}}) {
        SCOPED_TRACE(level);
        secondTapAfter = pause;
        int plays = 0;
        do {
            ASSERT_LT(plays++, traits.deals);
            OpenLevel(level);
            // The thumb has a finger number of its own and stays down through the whole play, so a
            // game that heeds just one touch at a time would get stuck.
            Press({30, 700}, THUMB);
            Player::PlayLevel(*this, 1);
            Release(THUMB);
        } while (!TheGame()->outcome.passed);
        secondTapAfter = 0;
        OpenScene("main");
    }
}

TEST_P(EveryGameTest, WhoeverTapsWithTwoFingersHeldTogetherPasses) {
    secondFinger = {50, 0};
    int plays = 0;
    do {
        ASSERT_LT(plays++, traits.deals);
        OpenLevel(5);
        Player::PlayLevel(*this, 1);
    } while (!TheGame()->outcome.passed);
}

TEST_P(EveryGameTest, TheWorstPlayerEndsALevel) {
    OpenLevel(1);
    // One of the two must be true: a game that can be failed must be failed at skill 0, and one
    // that cannot must be passed.
    EXPECT_NE(PlayAndCompareVerdicts(0), traits.canBeFailed);
    ExpectSoundScores();
}

TEST_P(EveryGameTest, APauseHaltsAllAndRestartAndANewVisitStartClean) {
    OpenLevel(2);
    // At several moments, so that a pause meets each phase of a round.
    for (float seconds : {0.5f, 1.7f, 3.1f, 4.3f, 5.9f}) {
        Player::PlayLevel(*this, 1, seconds);
        ASSERT_TRUE(TheGame()->gameOngoing);
        Play("tap PauseButton \n wait 0.5");
        const std::string before = State();
        // Taps a grid over the whole width. Neither these touches nor the 5 seconds after them may
        // change anything while the game is paused.
        for (float x = 100; x < Screen::Size().x; x += 215) {
            for (float y : {200.0f, 480.0f, 900.0f}) TapAt({x, y});
        }
        Wait(5);
        ASSERT_EQ(State(), before);
        Tap("ResumeButton");
    }

    Tap("PauseButton");
    TapAndReload("RestartButton");
    ExpectACleanStart();
    Player::PlayLevel(*this, 1, 10);
    Tap("PauseButton");
    // Read before quitting, because the game is gone afterwards.
    const int points = TheGame()->sessionScore;
    TapAndReload("QuitButton");
    EXPECT_EQ(Clock::TimeScale(), 1);
    OpenLevel(2);
    ExpectACleanStart(traits.isResumed ? points : 0);
    // Neither the restarted play nor the abandoned one may be stored.
    EXPECT_TRUE(Plays(2).empty());
}

TEST_P(EveryGameTest, RandomTouchesRaiseNoFault) {
    // The fixed seed gives the same row of numbers in each run, so a fault can be met again.
    std::mt19937 chance(1);
    const auto anywhere = [&] { return Vec2(chance() % Screen::Width(), 130 + chance() % (Screen::Height() - 130)); };
    const auto fumble = [&](float seconds) {
        // Real time bounds the loop, so it ends even if a touch halts the game's own clock.
        for (const float end = Clock::RealNow() + seconds; Clock::RealNow() < end && TheGame()->gameOngoing;) {
            const Vec2 place = anywhere();
            const auto whim = chance() % 8;
            if (whim == 0) Press(anywhere(), 1);
            // Of 8 whims, 0 to 2 swipe and the other 5 tap; whim 0 also holds a second finger down
            // meanwhile.
            whim < 3 ? Swipe(place, anywhere()) : TapAt(place);
            if (whim == 0) Release(1);
            RunFrames(static_cast<int>(chance() % 8));
        }
    };
    for (int level : {1, 5, 10}) {
        BeginLevel(level);
        fumble(60);
        OpenScene("main");
    }
}

TEST_P(EveryGameTest, ItsScreensFitAtFourToThreeInEveryLanguage) {
    SetSize(1440, 1080);
    for (int language = static_cast<int>(Language::EN); language <= static_cast<int>(Language::TR); ++language) {
        SCOPED_TRACE(language);
        // SetLanguage counts from one less than the enum's value, which the assertion below
        // confirms.
        TextHandler::instance->SetLanguage(language - 1);
        // Makes this a first visit, so that the help is on show and can be looked at for a minute.
        Progress().guide = false;
        // The language's number serves as the level too, so that different levels are seen without
        // a run for each pair.
        OpenLevel(language);
        ASSERT_EQ(TextHandler::GetLanguage(), static_cast<Language>(language));
        for (int look = 0; look < 30; ++look) Play("wait 2 \n expect fits");
        Play("tap CloseHelpButton \n wait 1 \n expect fits");
        do {
            // Plays 2 seconds at a time and looks after each stretch, the last of which also
            // covers the moment when the play is over.
            Player::PlayLevel(*this, 0.8f, 2);
            ExpectFits();
        } while (TheGame()->gameOngoing);
        OpenScene("main");
    }
}

INSTANTIATE_TEST_SUITE_P(Built, EveryGameTest, testing::ValuesIn(BuiltGame::All()), testing::PrintToStringParamName());

}  // namespace
