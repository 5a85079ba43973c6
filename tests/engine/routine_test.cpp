/*
 * Checks when routines go on, who owns them and what becomes of those that wait for them.
 * StartRoutine runs a routine at once up to its first wait; later stretches run within frames. The
 * component on which it is called owns the routine, even if the operation belongs to another
 * component. Each operation of Actor adds a word to one shared trace, so the order of the words is
 * the order of the stretches, and the fixture empties the trace for each test.
 */
#include <gmock/gmock.h>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> trace;

struct Job {
    bool IsDone() const { return *done; }
    // Shared by all copies, so a test can finish a job that routines hold by value.
    std::shared_ptr<bool> done = std::make_shared<bool>(false);
};

class Actor : public Component {
public:
    Routine Say(std::string word, float after) {
        co_await Seconds(after);
        trace.push_back(word);
    }
    Routine SayReally(std::string word, float after) {
        co_await RealSeconds(after);
        trace.push_back(word);
    }
    Routine SayAtTheEnd(std::string word) {
        co_await EndOfFrame();
        trace.push_back(word);
    }
    Routine WaitFor(Run other) {
        co_await other;
        trace.push_back(other.Failed() ? "waited in vain" : "waited");
    }
    Routine Watch(Job job) {
        co_await job;
        trace.push_back("watcher");
    }
    Routine Call(Job job) {
        // The watcher begins to wait before the caller does, and so must go on first.
        StartRoutine(Watch(job));
        co_await job;
        trace.push_back("caller");
    }
    Routine WaitUntilShown(Ref<Object> other) {
        // The reference stays valid across the wait because the parameter is stored with the
        // suspended routine.
        co_await Until([&] { return other->IsShown(); });
        trace.push_back("seen");
    }
    Routine Throw() {
        co_await NextFrame();
        throw std::runtime_error("stumbled");
    }
    // The text lives on the heap: the sanitisers see it if the routine is freed while it runs.
    Routine EndItself(bool byHiding) {
        std::string text(100, 'x');
        co_await NextFrame();
        // Either way the routine ends itself while it runs. The rest of the stretch still executes
        // and reads the text; the next wait is where it ends, although its condition already
        // holds.
        byHiding ? object->Hide() : StopAllRoutines();
        trace.push_back(text.substr(99) + " finished its stretch");
        co_await Until([] { return true; });
        trace.push_back("went on");
    }
    Routine Stop(Ref<Actor> other) {
        co_await NextFrame();
        other->StopAllRoutines();
        co_await NextFrame();
        trace.push_back("stopper ended");
    }
};

class Routines : public EngineFixture {
protected:
    Routines() { trace.clear(); }

    Ref<Actor> a = scene->AddChild("A")->Add<Actor>();
    Ref<Actor> b = scene->AddChild("B")->Add<Actor>();
};

}  // namespace

TEST_F(Routines, SecondsEndAtTheNearestFrameAndNeverInTheirOwn) {
    // Takes the clock to about 3333 seconds first, so that rounding in a late clock would show. At
    // 30 frames a second 0.04 s is 1.2 frames and ends after 1, 0.06 s is 1.8 and ends after 2,
    // and 0 still takes 1.
    RunFrames(100'000);
    for (auto [seconds, frames] : {std::pair{1.5f, 45}, {0.1f, 3}, {0.04f, 1}, {0.06f, 2}, {0.0f, 1}}) {
        auto run = a->StartRoutine(a->Say("", seconds));
        RunFrames(frames - 1);
        EXPECT_TRUE(run.IsRunning()) << seconds;
        RunFrames();
        EXPECT_FALSE(run.IsRunning()) << seconds;
    }
}

TEST_F(Routines, OnlyRealSecondsPassAtTimeScaleZero) {
    Clock::SetTimeScale(0);
    a->StartRoutine(a->Say("scaled", 0.5f));
    a->StartRoutine(a->SayReally("real", 0.5f));
    RunSeconds(5);
    EXPECT_THAT(trace, ElementsAre("real"));

    Clock::SetTimeScale(5);
    // Three frames at five times the speed are 3 * 5 / 30 = 0.5 seconds, all that the scaled wait
    // needs.
    RunFrames(3);
    EXPECT_THAT(trace, ElementsAre("real", "scaled"));
}

TEST_F(Routines, TheEndOfTheFrameComesAfterItsOtherRoutines) {
    a->StartRoutine(a->SayAtTheEnd("end"));
    a->StartRoutine(a->Say("next", 0));
    RunFrames();
    EXPECT_THAT(trace, ElementsAre("next", "end"));
}

TEST_F(Routines, GoOnInTheOrderInWhichTheyBeganToWait) {
    Job job;
    a->StartRoutine(a->Call(job));
    RunFrames(3);
    *job.done = true;
    RunFrames();
    EXPECT_THAT(trace, ElementsAre("watcher", "caller"));
}

TEST_F(Routines, BelongToTheComponentTheyWereStartedOnAndAreStoppedByOperation) {
    a->StartRoutine(a->Say("first", 1));
    a->StartRoutine(b->Say("second", 1));
    a->StartRoutine(a->SayReally("other operation", 1));
    b->StartRoutine(a->Say("other owner", 1));
    // Stops what runs on this component and came from Say, whichever actor's Say it was. Another
    // operation here, or Say started on the other component, goes on.
    a->StopRoutines<&Actor::Say>();
    RunSeconds(1);
    EXPECT_THAT(trace, ElementsAre("other operation", "other owner"));
}

TEST_F(Routines, EndForGoodWithHidingButNotWithSwitchingOff) {
    a->StartRoutine(a->Say("hidden", 1));
    b->StartRoutine(b->Say("switched off", 1));
    a->object->Hide();
    // Showing the object again does not bring the routine back.
    a->object->Show();
    b->SetEnabled(false);
    RunSeconds(1);
    EXPECT_THAT(trace, ElementsAre("switched off"));
}

TEST_F(Routines, DoNotRunOnAHiddenObjectAndAWaitForThemEndsAtOnce) {
    a->object->Hide();
    // No frame runs here: a routine that never started counts as over and not as failed, so its
    // waiter goes straight on.
    b->StartRoutine(b->WaitFor(a->StartRoutine(a->Say("hidden", 0))));
    EXPECT_THAT(trace, ElementsAre("waited"));
}

TEST_F(Routines, OneThatEndsItselfFinishesItsStretchAndTakesItsWaiterAlong) {
    // Hiding comes last because a hidden object would not start the next routine.
    for (bool byHiding : {false, true}) {
        trace.clear();
        auto waiter = b->StartRoutine(b->WaitFor(a->StartRoutine(a->EndItself(byHiding))));
        RunFrames(3);
        EXPECT_THAT(trace, ElementsAre("x finished its stretch"));
        EXPECT_FALSE(waiter.IsRunning());
    }
}

TEST_F(Routines, OneThatStopsItsWaiterGoesOnAlone) {
    b->StartRoutine(b->WaitFor(a->StartRoutine(a->Stop(b))));
    RunFrames(3);
    EXPECT_THAT(trace, ElementsAre("stopper ended"));
}

TEST_F(Routines, WaitingForOneThatWasStoppedEarlierEndsTheWaiter) {
    auto run = a->StartRoutine(a->Say("stopped", 1));
    run.Stop();
    // Unlike a routine that never started, one that was stopped takes the waiter with it, so
    // nothing is traced.
    EXPECT_FALSE(b->StartRoutine(b->WaitFor(run)).IsRunning());
    EXPECT_THAT(trace, IsEmpty());
}

TEST_F(Routines, AnErrorIsLoggedAndTheWaiterGoesOnInTheSameFrame) {
    b->StartRoutine(b->WaitFor(a->StartRoutine(a->Throw())));
    RunFrames();
    expectedFaults = 1;
    EXPECT_THAT(trace, ElementsAre("waited in vain"));
    EXPECT_EQ(Logged("Actor::Throw(): stumbled"), 1);
}

TEST_F(Routines, FailWhenTheComponentWhoseOperationTheyAreHasGone) {
    // The second actor owns the routine, but its code belongs to the first. Once that is destroyed
    // the routine fails, and its waiter goes on.
    b->StartRoutine(b->WaitFor(b->StartRoutine(a->Say("ghost", 1))));
    a->DestroyComponent();
    RunSeconds(2);
    expectedFaults = 1;
    EXPECT_THAT(trace, ElementsAre("waited in vain"));
}

TEST_F(Routines, AConditionThatHoldsCostsNoFrameAndOneThatThrowsFailsItsRoutine) {
    a->StartRoutine(a->WaitUntilShown(b->object));
    EXPECT_THAT(trace, ElementsAre("seen"));

    b->object->Hide();
    auto run = a->StartRoutine(a->WaitUntilShown(b->object));
    // The condition now asks an object that is gone; the error this raises fails the routine.
    b->object->Destroy();
    RunFrames(2);
    expectedFaults = 1;
    EXPECT_TRUE(run.Failed());
}
