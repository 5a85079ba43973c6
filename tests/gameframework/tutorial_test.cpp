/*
 * Checks tutorials that run as coroutines while their stage is shown: parts in sequence, the
 * mascot's visit, fades and blinks, and also a heading calculation. Showing the stage starts a
 * tutorial and hiding it ends one, so tests switch the stage to begin afresh. The fixture holds
 * the time scale at 0, so these routines have to advance on time that ignores the scale.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "gameframework/tutorial/game_template_tutorial.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "tests/support/engine_fixture.h"

namespace {

class Entering : public Game_Template_Tutorial {
public:
    using Game_Template_Tutorial::Blink;

protected:
    Routine Tutorial() override { return PreTutMascotMovement(); }
};

/// Spells "abc", a letter a second.
class Spelling : public Game_Template_Tutorial {
public:
    std::string said;

protected:
    // Awaiting the lesson holds back 'c' until both letters have had their second: 'a' comes at 0,
    // 'b' at 1 and 'c' at 2.
    Routine Tutorial() override {
        Run lesson = StartInTurn(Spell('a'), Spell('b'));
        co_await lesson;
        said += 'c';
    }

private:
    Routine Spell(char letter) {
        said += letter;
        co_await PauseFor(1);
    }
};

class TutorialTest : public EngineFixture {
protected:
    TutorialTest() {
        Clock::SetTimeScale(0);
        tutorial->myMascot = mascot;
        tutorial->mascotStartPos = stage->AddChild("Start", {.at = {0, 300}});
        stage->Show();
    }

    // Members are initialised in this order, and later ones use home and stage, so those two must
    // stay ahead of them.
    Ref<Object> home = scene->AddChild("Home");
    Ref<Mascot> mascot = AddMascot(home, "Mascot", {.at = {10, 20}, .scale = 2});
    Ref<Object> stage = scene->AddChild("Stage", {.active = false});
    Ref<Entering> tutorial = stage->AddChild("Script")->Add<Entering>();
    Ref<OpacityGroup> prop = stage->AddChild("Prop", {.active = false})->Add<OpacityGroup>();
};

TEST_F(TutorialTest, PartsFollowEachOtherAndEndWithTheShowing) {
    // The constructor has already shown the stage. Hiding it lets the new script get its mascot
    // before its tutorial starts.
    stage->Hide();
    auto spelling = stage->AddChild("Spelling")->Add<Spelling>();
    spelling->myMascot = mascot;

    stage->Show();
    RunSeconds(0.5f);
    stage->Hide();
    RunSeconds(3);
    EXPECT_EQ(spelling->said, "a");

    spelling->said.clear();
    stage->Show();
    RunSeconds(1.5f);
    EXPECT_EQ(spelling->said, "ab");
    RunSeconds(1);
    EXPECT_EQ(spelling->said, "abc");
}

TEST_F(TutorialTest, TheMascotVisitsAndReturnsEveryTime) {
    for (int visit = 0; visit < 2; ++visit) {
        stage->Show();
        RunSeconds(2.1f);
        EXPECT_EQ(mascot->object->Parent(), stage);
        EXPECT_EQ(mascot->object->at, Vec2(0, -157));
        EXPECT_EQ(mascot->object->scale, Vec3(1));

        stage->Hide();
        EXPECT_EQ(mascot->object->Parent(), home);
        EXPECT_EQ(mascot->object->at, Vec2(10, 20));
        EXPECT_EQ(mascot->object->scale, Vec3(2));
        EXPECT_TRUE(mascot->object->IsShown());
    }
}

TEST_F(TutorialTest, AFadeTakesOneSecondHoweverLongItRuns) {
    tutorial->StartRoutine(tutorial->FadeInObject(prop, 0.5f));
    RunSeconds(2);
    EXPECT_TRUE(prop->object->IsShown());
    EXPECT_NEAR(prop->alpha, 0.5f, 0.04f);

    // Alpha changes by 1 a second, so it reaches 0 long before the 3 seconds are over. The global
    // qualifier is needed because testing::Test has a member called Run.
    const ::Run fade = tutorial->StartRoutine(tutorial->FadeOutObject(prop, 3));
    RunSeconds(1.1f);
    EXPECT_EQ(prop->alpha, 0);
    EXPECT_TRUE(fade.IsRunning());
}

TEST_F(TutorialTest, BlinkingEndsFullyVisible) {
    tutorial->StartRoutine(tutorial->BlinkObject(prop, 2, 0.5f));
    for (float alpha : {1.0f, 0.0f, 1.0f}) {
        RunSeconds(0.5f);
        EXPECT_NEAR(prop->alpha, alpha, 0.1f);
    }
    RunSeconds(0.7f);
    EXPECT_EQ(prop->alpha, 1);
}

TEST_F(TutorialTest, APropThatBlinksBySwitchingEndsShown) {
    tutorial->StartRoutine(tutorial->Blink(prop->object, 1, 2));
    RunSeconds(0.5f);
    // Sampled midway through each second: two rounds of off and on fill 4 seconds, and the sample
    // at 4.5 finds the prop still shown.
    for (bool shown : {false, true, false, true, true}) {
        EXPECT_EQ(prop->object->IsShown(), shown);
        RunSeconds(1);
    }
}

TEST(HeadingTest, GoesClockwiseFromStraightUp) {
    // The z of each case is the expected angle. Angles are not brought into one range: left gives
    // 270 but up-left -45, and down-right gives -225, the same heading as 135.
    const Vec3 cases[] = {{0, 1, 0}, {0, -1, 180}, {1, 0, 90}, {-1, 0, 270}, {1, 1, 45}, {-1, 1, -45}, {1, -1, -225}};
    for (Vec3 to : cases) EXPECT_NEAR(Game_GameName_Tutorial::GetAngle(0, 0, to.x, to.y), to.z, 0.01f);
}

}  // namespace
