/*
 * Checks which notices components get, and in what order, as objects are created, shown, hidden,
 * moved, kept, paused and destroyed. Witness components write each notice to one shared trace,
 * which the tests compare with the expected sequence. Loading only asks for a scene and
 * Frame::ChangeScene switches to it, while starting, frame steps and pending destruction need
 * RunFrames. Because the trace is global, it has to be emptied before the part a test looks at.
 */
#include <gmock/gmock.h>

#include "engine/core/component.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

std::vector<std::string> notices;

// Hands out the trace and leaves it empty, so the next check sees only what came after this one.
std::vector<std::string> TakeTrace() { return std::exchange(notices, {}); }

// Writes lines such as "parent1 created". The suffix tells apart two witnesses on the same object.
class Witness : public Component {
public:
    void WhenCreated() override { Note("created"); }
    void WhenShown() override { Note("shown"); }
    void WhenStarted() override { Note("started"); }
    void EveryFrame() override { Note("frame"); }
    void AfterFrame() override { Note("late"); }
    void WhenHidden() override { Note("hidden"); }
    void WhenDestroyed() override { Note("destroyed"); }
    void WhenSceneLoaded() override { Note("loaded"); }
    void WhenPaused(bool paused) override { Note(paused ? "paused" : "resumed"); }
    void WhenQuit() override { Note("quit"); }

    std::string suffix;

private:
    void Note(const std::string& notice) { notices.push_back(object->name + suffix + " " + notice); }
};

class Singleton : public Component {
public:
    void WhenCreated() override {
        // A second instance destroys its own object and returns before it can take over
        // `instance`, be kept or start a routine. A Ref to something destroyed reads as false, so
        // a leftover one does not block a new instance.
        if (instance) return object->Destroy();
        instance = this;
        object->KeepAcrossScenes();
        StartRoutine(Count());
    }

    static inline Ref<Singleton> instance;
    int frames = 0;

private:
    Routine Count() {
        // Counts only when resumed, so `frames` grows by one per frame and not at the start.
        for (;; ++frames) co_await NextFrame();
    }
};

class Thrower : public Component {
public:
    void EveryFrame() override { throw std::runtime_error("tripped"); }
};

class Tidier : public Component {
public:
    // Hides the child while the parent's own hiding is still under way, so the child is reached in
    // two ways.
    void WhenHidden() override { object->Child(0)->Hide(); }
};

// The child gets its witness before the parent does, yet the parent is expected first: the order
// follows the tree. The suffixes are set after Add but show up in "created", so creation must wait
// until the scene is built.
void BuildFamily(Ref<Object> scene) {
    auto parent = scene->AddChild("parent");
    parent->AddChild("child")->Add<Witness>();
    parent->Add<Witness>()->suffix = "1";
    parent->Add<Witness>()->suffix = "2";
    scene->AddChild("shy", {.active = false})->Add<Witness>();
}

void BuildService(Ref<Object> scene) {
    auto service = scene->AddChild("service");
    service->Add<Singleton>();
    service->AddChild("part")->Add<Witness>();
}

class Lifecycles : public EngineFixture {
protected:
    Lifecycles() {
        Scenes::Add("family", BuildFamily);
        Scenes::Add("service", BuildService);
        notices.clear();
    }

    static void Load(std::string_view name) {
        Scenes::Load(name);
        Frame::ChangeScene();
    }

    // Runs one frame so that the witness has started, then drops those notices. Tests begin with a
    // component in steady use.
    Ref<Witness> AddStartedWitness() {
        auto witness = scene->AddChild("it")->Add<Witness>();
        RunFrames();
        notices.clear();
        return witness;
    }
};

}  // namespace

TEST_F(Lifecycles, ASceneIsCreatedShownLoadedAndStartedInOrder) {
    Load("family");
    // Each object is created and shown before its children are, but "loaded" waits until the whole
    // scene is there. "shy" is inactive and gets no notice.
    EXPECT_THAT(TakeTrace(),
                ElementsAre("parent1 created", "parent2 created", "parent1 shown", "parent2 shown", "child created",
                            "child shown", "parent1 loaded", "parent2 loaded", "child loaded"));
    RunFrames();
    // Each step runs through all components before the next step begins, so no frame step meets a
    // component that has not started.
    EXPECT_THAT(TakeTrace(), ElementsAre("parent1 started", "parent2 started", "child started", "parent1 frame",
                                         "parent2 frame", "child frame", "parent1 late", "parent2 late", "child late"));
    Load("empty");
    EXPECT_THAT(TakeTrace(), ElementsAre("parent1 hidden", "parent2 hidden", "child hidden", "parent1 destroyed",
                                         "parent2 destroyed", "child destroyed"));
}

TEST_F(Lifecycles, AHiddenObjectIsFoundCreatedAtItsFirstShowingAndStartedOnlyIfStillShown) {
    Load("family");
    Scenes::Find("parent")->Hide();
    // IsActive reads the object's own switch, while IsShown also depends on its parents.
    EXPECT_TRUE(Scenes::Find("child")->IsActive());
    EXPECT_FALSE(Scenes::Find("child")->IsShown());
    notices.clear();

    Ref<Object> shy = Scenes::Find("shy");
    shy->Show();
    // Creating and showing happen at once inside Show, but starting waits for a frame. Hidden
    // again before that, the object starts only after its second showing, and is not created
    // twice.
    shy->Hide();
    RunFrames();
    EXPECT_THAT(TakeTrace(), ElementsAre("shy created", "shy shown", "shy hidden"));
    shy->Show();
    RunFrames();
    EXPECT_THAT(TakeTrace(), ElementsAre("shy shown", "shy started", "shy frame", "shy late"));
}

TEST_F(Lifecycles, SwitchingOffAndMovingBelowAHiddenParentHide) {
    auto witness = AddStartedWitness();
    witness->SetEnabled(false);
    RunFrames();
    witness->SetEnabled(true);
    // Moving below an inactive parent hides at once, without a frame. Switching on again earlier
    // gave "shown" but no second "created".
    witness->object->SetParent(scene->AddChild("hidden", {.active = false}));
    EXPECT_THAT(notices, ElementsAre("it hidden", "it shown", "it hidden"));
}

TEST_F(Lifecycles, DestroyingWaitsForTheFramesEndAndThenEveryReferenceReadsAsGone) {
    auto witness = AddStartedWitness();
    witness->object->Destroy();
    // Destroy only marks the object, which still counts as a child and still gets its steps in the
    // coming frame.
    EXPECT_EQ(scene->ChildCount(), 1);
    RunFrames();
    EXPECT_THAT(notices, ElementsAre("it frame", "it late", "it hidden", "it destroyed"));
    EXPECT_EQ(scene->ChildCount(), 0);

    // The new witness may take up what the old one left free, and the old reference must not come
    // to point at it.
    AddStartedWitness();
    EXPECT_FALSE(witness);
    EXPECT_TRUE(witness.IsGone());
    // A reference that was never set is empty, but not gone.
    EXPECT_FALSE(Ref<Witness>().IsGone());
    EXPECT_THAT([&] { witness->SetEnabled(true); }, ThrowsMessage<std::runtime_error>(HasSubstr("Witness has gone")));
}

TEST_F(Lifecycles, AKeptObjectLivesOnWithItsRoutinesAndItsDuplicateNeverWakes) {
    Load("service");
    RunFrames(2);
    notices.clear();
    Load("service");
    // The new service destroys itself when created, before its own part is reached, so only the
    // kept part is told.
    EXPECT_THAT(notices, ElementsAre("part loaded"));
    EXPECT_EQ(Scenes::FindAll<Singleton>().size(), 1u);
    RunFrames(2);
    // Two frames before the second load and two after it: the routine went on and did not start
    // over.
    EXPECT_EQ(Singleton::instance->frames, 4);
}

TEST_F(Lifecycles, AHeldLoadWaitsForItsReleaseAndAnUnknownSceneChangesNothing) {
    Scenes::LoadHeld("family");
    // The unknown name is only logged and must not push out the load that is being held.
    Scenes::Load("nowhere");
    RunFrames(5);
    EXPECT_EQ(Scenes::CurrentName(), "empty");
    EXPECT_EQ(Logged("no scene \"nowhere\""), 1);
    Scenes::Release();
    RunFrames();
    EXPECT_EQ(Scenes::CurrentName(), "family");
}

TEST_F(Lifecycles, AnErrorInOneStepSparesTheOthers) {
    scene->AddChild("thrower")->Add<Thrower>();
    AddStartedWitness();
    RunFrames();
    // The thrower fails once per frame: one frame ran in AddStartedWitness and one here.
    expectedFaults = 2;
    EXPECT_THAT(notices, ElementsAre("it frame", "it late"));
}

TEST_F(Lifecycles, NoFrameRunsDuringAPauseAndQuittingTellsBeforeItDestroys) {
    AddStartedWitness();
    Frame::SetPaused(true);
    // Pausing twice gives a single notice, and the frame asked for meanwhile adds none.
    Frame::SetPaused(true);
    RunFrames();
    Frame::SetPaused(false);
    Frame::Quit();
    EXPECT_THAT(notices, ElementsAre("it paused", "it resumed", "it quit", "it hidden", "it destroyed"));
}

TEST_F(Lifecycles, WhenTheAppEndsTheSceneIsToldAndDestroyedBeforeTheKeptObjects) {
    Scenes::Kept()->AddChild("service")->Add<Witness>();
    AddStartedWitness();
    Frame::Quit();
    // All are told to quit before the first is hidden. The kept service goes last, so scene
    // objects can still use it while they are destroyed.
    EXPECT_THAT(notices, ElementsAre("it quit", "service quit", "it hidden", "it destroyed", "service hidden",
                                     "service destroyed"));
}

TEST_F(Lifecycles, ATemplateIsNeverCreatedCountedOrFound) {
    scene->AddTemplate("card")->Add<Witness>();
    RunFrames();
    EXPECT_THAT(notices, IsEmpty());
    EXPECT_EQ(scene->ChildCount(), 0);
    EXPECT_FALSE(Scenes::Find("card"));
    EXPECT_FALSE(Scenes::Find<Witness>());
}

TEST_F(Lifecycles, AChildThatItsParentHidesWhileBeingHiddenIsToldOnce) {
    auto parent = scene->AddChild("parent");
    parent->Add<Tidier>();
    parent->AddChild("child")->Add<Witness>();
    notices.clear();
    parent->Hide();
    // The hiding that Tidier causes and the one coming from the parent must add up to one notice.
    EXPECT_THAT(TakeTrace(), ElementsAre("child hidden"));
}
