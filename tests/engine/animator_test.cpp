/*
 * Tests how an animator picks its state and poses its object, on a duck with four states. The
 * constructor adds states and transitions while the duck is hidden and shows it last, which enters
 * the first state, Idle. The tests then set parameters, run frames of a thirtieth of a second and
 * compare the pose or the list of entered states. Where frames are written as 1 + n, the first one
 * takes up the parameter and the other n move the state's time.
 */
#include "engine/animation/animator.h"

#include <gmock/gmock.h>

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "tests/support/engine_fixture.h"

using testing::ElementsAre;

namespace {

class StateWitness : public Component {
public:
    void Note(std::string state) { entered.push_back(state); }

    std::vector<std::string> entered;
};

class Animation : public EngineFixture {
protected:
    Animation() {
        duck->AddChild("Glow");
        animator->AddState("Idle");
        // It has no length of its own, so it ends with its last key, at half a second, and goes on
        // to Idle.
        animator->AddState("Hop",
                           {.trigger = "Click",
                            .next = "Idle",
                            .tracks = {Track::Offset({{0, {0, 0}}, {0.2f, {0, 60}, Ease::Linear}, {0.5f, {0, 0}}}),
                                       Track::Scale({{0, 2}}), Track::Alpha({{0, 1}, {0.2f, 0}}).On("Glow")}});
        animator->AddState("Fly", {.length = 1, .loop = true, .pose = [](Ref<Object> self, float progress) {
                                       self->rotation = 360 * progress;
                                   }});
        animator->AddState("Hit", {.length = 0.5f, .tracks = {Track::Rotation({{0, 0}, {0.3f, 90}})}});
        animator->AddTransition("Idle", "Fly", When::Bool("flying"));
        animator->AddTransition("Fly", "Idle", When::Bool("flying", false).AndEnded());
        // The number stays at 2 in the tests, yet Hit is not entered again from itself.
        animator->AddTransition(Animator::ANY, "Hit", When::Int("state", 2));
        animator->stateEntered += {witness, &StateWitness::Note};
        duck->scale.x = -1;
        // Shown after the witness is connected, or the first Idle would go unnoted.
        duck->Show();
    }

    Ref<Object> duck = scene->AddChild("Duck", {.at = {10, 20}, .active = false});
    Ref<Animator> animator = duck->Add<Animator>();
    Ref<StateWitness> witness = duck->Add<StateWitness>();
};

}  // namespace

TEST_F(Animation, ATriggerPlaysTracksFromTheRestingPoseAndReturnsToIt) {
    animator->SetTrigger("Click");
    RunFrames(1 + 2);
    // Two frames are a third of the way to the key at 0.2 seconds: 20 + 60 / 3 = 40, counted from
    // the resting place.
    EXPECT_NEAR(duck->at.y, 40, 0.01f);
    // The track's 2 multiplies the resting scale, so the duck stays mirrored, and the depth is
    // left alone.
    EXPECT_EQ(duck->scale, Vec3(-2, 2, 1));

    animator->SetTrigger("Click");
    // Fourteen frames are 0.47 seconds, just short of the end. The next one reaches 0.5.
    RunFrames(1 + 14);
    EXPECT_EQ(animator->StateName(), "Hop");
    EXPECT_EQ(duck->Find("Glow")->Get<OpacityGroup>()->alpha, 0);
    RunFrames();
    EXPECT_THAT(witness->entered, ElementsAre("Idle", "Hop", "Hop", "Idle"));
    EXPECT_EQ(duck->at, Vec2(10, 20));
    EXPECT_EQ(duck->scale, Vec3(-1, 1, 1));
    EXPECT_EQ(duck->Find("Glow")->Get<OpacityGroup>()->alpha, 1);
}

TEST_F(Animation, AStateThatDoesNotLoopStaysCurrentPastItsEnd) {
    animator->SetInt("state", 2);
    RunFrames(1 + 30);
    EXPECT_THAT(witness->entered, ElementsAre("Idle", "Hit"));
    // One second in a state half a second long gives 2. The rotation keeps the value of its last
    // key, at 0.3 seconds.
    EXPECT_NEAR(animator->NormalisedTime(), 2, 0.001f);
    EXPECT_EQ(duck->rotation, 90);
}

TEST_F(Animation, ABoolSetForOneFrameIsSeenAndTheWayBackWaitsForTheEnd) {
    animator->SetBool("flying", true);
    RunFrames();
    animator->SetBool("flying", false);
    // With 29 frames the flight of one second is not over, though its condition already holds. The
    // thirtieth frame ends it.
    RunFrames(29);
    EXPECT_EQ(animator->StateName(), "Fly");
    RunFrames();
    EXPECT_EQ(animator->StateName(), "Idle");
}

TEST_F(Animation, FollowsItsSpeedAndTheTimeScaleUnlessUnscaled) {
    animator->SetBool("flying", true);
    animator->Play("Fly", 0.25f);
    Clock::SetTimeScale(0);
    RunFrames(5);
    EXPECT_EQ(duck->rotation, 90);

    animator->unscaled = true;
    animator->speed = 2;
    RunSeconds(0.5f);
    // Half a second at double speed is one full loop. The normalised time goes from 0.25 to 1.25,
    // while the pose gets the part within the loop, 0.25 of 360 degrees.
    EXPECT_NEAR(duck->rotation, 90, 0.01f);
    EXPECT_NEAR(animator->NormalisedTime(), 1.25f, 0.001f);
}

TEST_F(Animation, SwitchingOffFreezesItAndHidingStartsItAfresh) {
    animator->SetInt("state", 2);
    RunSeconds(1);
    animator->SetEnabled(false);
    EXPECT_EQ(duck->rotation, 90);
    animator->SetEnabled(true);
    EXPECT_EQ(animator->StateName(), "Hit");

    duck->Hide();
    duck->Show();
    RunFrames(2);
    // The number 2 would lead to Hit again within these frames, so hiding has to clear the
    // parameters too.
    EXPECT_EQ(animator->StateName(), "Idle");
    EXPECT_EQ(duck->rotation, 0);
}

TEST_F(Animation, ACopyOfATemplateMovesItsOwnChildren) {
    auto bee = scene->AddTemplate("Bee");
    auto wing = bee->AddChild("Wing");
    bee->Add<Animator>()->AddState(
        "Buzz", {.tracks = {Track::Rotation({{0, 30}}).On(wing)}, .pose = [wing](Ref<Object>, float) { wing->z = 5; }});
    // Track and pose both name the template's wing, and the copy has to turn them to its own,
    // without a frame being run.
    auto copiedWing = Copy(bee)->Find("Wing");
    EXPECT_EQ(copiedWing->rotation, 30);
    EXPECT_EQ(copiedWing->z, 5);
    EXPECT_EQ(wing->rotation + wing->z, 0);
}

TEST_F(Animation, MisspeltNamesAreFaults) {
    animator->Play("Hopp");
    EXPECT_EQ(animator->StateName(), "Idle");
    animator->AddState("Wave", {.tracks = {Track::Scale({{0, 2}}).On("Nobody")}});
    animator->Play("Wave");
    RunFrames(3);
    // One fault for the unknown state and one for the missing child, which is not reported again
    // in each of the three frames.
    expectedFaults = 2;
}
