/*
 * Lets components do random things to one another from inside their own notices, and checks that
 * each still gets its notices in a valid order. Each Meddler keeps flags of what it has been told
 * and compares every new notice with them. The random choices come from Chance, seeded anew for
 * each round, so a failing seed can be run again.
 */
#include "engine/core/chance.h"
#include "engine/core/component.h"
#include "engine/core/scenes.h"
#include "tests/support/engine_fixture.h"

namespace {

/// In every notice and routine it may do something to some object, and it checks what it is told in turn.
class Meddler : public Component {
public:
    // Shared by all meddlers. One deed can cause notices that lead to further deeds, and this
    // budget ends the chain.
    static inline int deedsLeft = 0;
    static inline Ref<Object> pattern;

    Meddler() = default;
    Meddler(const Meddler&) = default;
    // One that was never created, such as a template's, must not have been told of its destruction
    // either.
    ~Meddler() override { EXPECT_TRUE(!shown && destroyed == created); }

    void CheckAtRest() const { EXPECT_EQ(shown, IsEnabled() && object->IsShown()); }

    void WhenCreated() override { Notice(!std::exchange(created, true)); }
    // The exchange sets the flag and returns its old value, so a second "shown" without a "hidden"
    // between them fails.
    void WhenShown() override { Notice(created && !destroyed && !std::exchange(shown, true) && object->IsShown()); }
    void WhenStarted() override { Notice(shown && !std::exchange(started, true)); }
    void EveryFrame() override { Notice(shown && started && object->IsShown()); }
    void WhenHidden() override { Notice(std::exchange(shown, false)); }
    void WhenDestroyed() override { Notice(!shown && !std::exchange(destroyed, true)); }

private:
    void Notice(bool inOrder, std::source_location where = std::source_location::current()) {
        // The check comes first, because Meddle may change this very object. The default argument
        // names the notice that called.
        EXPECT_TRUE(inOrder) << where.function_name();
        if (deedsLeft > 0 && Chance::Hits(0.6f)) Meddle();
    }

    void Meddle() {
        --deedsLeft;
        const auto all = Scenes::FindAll<Meddler>();
        auto anyone = [&] { return Chance::Hits(0.3f) ? Ref<Meddler>(this) : all[Chance::Below(std::ssize(all))]; };
        const Ref<Meddler> other = anyone();
        const Ref<Object> target = other->object;
        const int deed = Chance::Below(16);
        if (deed < 3) target->Hide();
        // Deed 2 passes both conditions, so it hides and shows the target within one notice.
        if (deed >= 2 && deed < 7) target->Show();
        if (deed == 7) other->SetEnabled(!other->IsEnabled());
        if (deed == 8) Chance::Hits(0.5f) ? target->Destroy() : other->DestroyComponent();
        if (deed == 9 || deed == 10) Copy(pattern, target);
        // An object may not go below its own descendant, which would close a loop in the tree.
        if (deed == 11 && !object->IsWithin(target)) target->SetParent(object);
        if (deed == 12) other->StopAllRoutines();
        // Starts a routine on one meddler that waits for the run of another, or even for its own
        // earlier one.
        if (deed > 12) other->run = other->StartRoutine(other->Live(anyone()->run));
    }

    // After these waits the object must be shown, as hiding it has to keep its routines from going
    // on.
    Routine Live(Run before) {
        Notice(object->IsShown());
        co_await NextFrame();
        Notice(object->IsShown());
        co_await before;
        co_await EndOfFrame();
        Notice(object->IsShown());
    }

    Run run;
    bool created = false;
    bool shown = false;
    bool started = false;
    bool destroyed = false;
};

using MeddlingTest = EngineFixture;

TEST_F(MeddlingTest, NoticesKeepTheirOrderWhateverIsDoneInsideThem) {
    Meddler::pattern = scene->AddTemplate("Family");
    // The pattern is listed twice, so each family has two meddlers on one object and a third on
    // its child.
    for (auto member : {Meddler::pattern, Meddler::pattern, Meddler::pattern->AddChild("Child")})
        member->Add<Meddler>();

    for (uint32_t seed = 0; seed < 1000 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        Chance::Seed(seed);
        for (int family = 0; family < 3; ++family) Copy(Meddler::pattern);
        for (int frame = 0; frame < 8; ++frame) {
            Meddler::deedsLeft = 20;
            RunFrames();
            for (const auto& meddler : scene->All<Meddler>()) meddler->CheckAtRest();
        }
        // Deeds may still be left here, so the clearing up is meddled with too. The template is no
        // child of the scene and stays for the next round.
        scene->DestroyChildren();
        RunFrames();
        Meddler::deedsLeft = 0;
    }
}

}  // namespace
