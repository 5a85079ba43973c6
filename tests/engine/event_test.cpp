/*
 * Binds a listener's methods to an event, calls the event and compares the words that the listener
 * noted, in order, with what is expected. A binding names an object, a method and, where given,
 * fixed arguments that come before those of the event. The bindings run in the order in which they
 * were added, while a routine goes on in a later frame, so the tests run frames before they look
 * at what it noted.
 */
#include "engine/core/event.h"

#include <gmock/gmock.h>

#include "engine/core/component.h"
#include "tests/support/engine_fixture.h"

using testing::ElementsAre;

namespace {

class Listener : public Component {
public:
    void Note(const std::string& word) { heard.push_back(word); }
    void NoteNumber(const std::string& word, int number) { Note(word + std::to_string(number)); }
    void Throw() { throw std::runtime_error("deaf"); }
    void ClearEvent() { event.Clear(); }
    Routine NoteLater(int number) {
        co_await NextFrame();
        NoteNumber("later", number);
    }

    Event<int> event;
    std::vector<std::string> heard;
};

class Events : public EngineFixture {
protected:
    Ref<Listener> listener = scene->AddChild("Listener")->Add<Listener>();
};

}  // namespace

TEST_F(Events, PassFixedArgumentsThenTheirOwnAndStartRoutines) {
    listener->event += {listener, &Listener::NoteLater};
    // Note takes a single word, which the fixed argument fills, so the event's own 7 is left out.
    listener->event += {listener, &Listener::Note, "plain"};
    listener->event += {listener, &Listener::NoteNumber, "number"};
    listener->event(7);
    RunFrames();
    EXPECT_THAT(listener->heard, ElementsAre("plain", "number7", "later7"));
}

TEST_F(Events, RemoveTheLastEqualBindingWhateverItsArguments) {
    listener->event += {listener, &Listener::Note, "first"};
    listener->event += {listener, &Listener::Note, "second"};
    // Object and method decide what is equal: "any" was never bound, yet "second" goes, being the
    // last. Removing Throw, which is not bound, changes nothing.
    listener->event -= {listener, &Listener::Note, "any"};
    listener->event -= {listener, &Listener::Throw};
    listener->event(0);
    EXPECT_THAT(listener->heard, ElementsAre("first"));
}

TEST_F(Events, ReachAllThatWereBoundAtTheCallDespiteChangesErrorsAndTheGone) {
    Ref<Object> other = scene->AddChild("Other");
    listener->event += {other, &Object::SetActive, false};
    listener->event += {listener, &Listener::ClearEvent};
    listener->event += {listener, &Listener::Throw};
    listener->event += {listener, &Listener::Note, "reached"};
    other->Destroy();
    RunFrames();
    EXPECT_EQ(listener->event.Count(), 3);

    // ClearEvent empties the event in the middle of this call, but Throw and Note still get their
    // turn.
    listener->event(0);
    expectedFaults = 1;
    EXPECT_THAT(listener->heard, ElementsAre("reached"));
    EXPECT_EQ(listener->event.Count(), 0);
}
