/*
 * Drives input fields with made-up keys, text and taps, and checks their text, caret, selection
 * and events. Input::Feed calls only hand input over, and the field deals with it when frames run,
 * so a test can put many strokes into one frame. Text comes as typed, as composing, which is
 * provisional and replaced by the next piece, or as composed, which is final. Several tests go
 * through a table of ways or cases with the same field, and reset its text at the start of each
 * round.
 */
#include "engine/controls/input_field.h"

#include <functional>

#include "engine/canvas/label.h"
#include "engine/core/frame.h"
#include "engine/input/input.h"
#include "tests/support/event_journal.h"
#include "tests/support/touch_fixture.h"

namespace {

class InputFieldTest : public TouchFixture {
protected:
    Ref<InputField> AddField(float y) {
        // The object stays inactive until the label and the placeholder are assigned, so the field
        // does not become active without them. It is 400 wide around x = 0, so its edges are at
        // -200 and 200, on which the positions of the taps below rely.
        auto object = canvas->AddChild("Field", {.at = {0, y}, .size = {400, 80}, .active = false});
        auto made = object->Add<InputField>();
        made->label = AddLabel(object->AddChild("Window", Filling()), "Text", "", {.align = TextAlign::Left});
        made->placeholder = object->AddChild("Placeholder");
        object->Show();
        return made;
    }

    Ref<EventJournal> journal = scene->Add<EventJournal>();
    Ref<InputField> field = AddField(0);
};

TEST_F(InputFieldTest, EditingKeysWorkOnCharactersAndNotOnBytes) {
    struct Case {
        std::string typed;
        std::vector<Key> keys;
        // The text after an x was typed behind the keys, which shows where they left the caret and
        // what they had selected.
        std::string afterAnX;
    };
    // In the third case Backspace at the start and Delete at the end do nothing, and the first
    // Delete takes the a. In the fourth, the x replaces the two selected characters. In the last,
    // one step to the left passes a Thai letter together with its vowel and tone mark, three code
    // points in all.
    const Case cases[] = {
        {"añ語", {Key::Backspace}, "añx"},
        {"añ語", {Key::Left, Key::Left}, "axñ語"},
        {"añ語", {Key::Home, Key::Backspace, Key::Delete, Key::End, Key::Delete}, "ñ語x"},
        {"añ語", {Key::Shift, Key::Left, Key::Left}, "ax"},
        {"añ語", {Key::Control, Key::A}, "x"},
        {"กที่", {Key::Left}, "กxที่"},
    };
    field->Select();
    for (const Case& edit : cases) {
        field->SetText("");
        Type(edit.typed);
        for (Key key : edit.keys) {
            Input::FeedKeyDown(key);
            // Shift and Control stay down until the keys are through, or they would not act on
            // those that follow them.
            if (key != Key::Shift && key != Key::Control) Input::FeedKeyUp(key);
        }
        Input::FeedKeyUp(Key::Shift);
        Input::FeedKeyUp(Key::Control);
        RunFrames(10);
        Type("x");
        EXPECT_EQ(field->text, edit.afterAnX);
    }
}

TEST_F(InputFieldTest, WhatIsPastedIsFilteredAndCutToTheLimit) {
    field->content = InputField::Content::Email;
    field->characterLimit = 8;
    field->Select();
    Type("\uFEFF <a+b\u00A0@c.\u00AD\u200Bde\u202C>\r\nmore");
    EXPECT_EQ(field->text, "a+b@c.de");

    field->content = InputField::Content::Plain;
    field->SetText("");
    // Plain content keeps the joiner U+200D, which the filter for an address would not need, and
    // still drops the tab.
    Type("क्\u200Dष\t");
    EXPECT_EQ(field->text, "क्\u200Dष") << "there it shapes the letters";
}

TEST_F(InputFieldTest, AMaskedFieldShowsADotForEachCharacter) {
    field->content = InputField::Content::Masked;
    EXPECT_TRUE(field->placeholder->IsShown());
    field->SetText("pä語");
    // The text has three characters in six bytes, so counting bytes would give six dots.
    EXPECT_EQ(field->label->text, "•••");
    EXPECT_FALSE(field->placeholder->IsShown());
}

TEST_F(InputFieldTest, WhatIsTypedTakesThePlaceOfAMaskedTextHoweverItsFieldIsEntered) {
    auto other = AddField(-100);
    field->content = InputField::Content::Masked;
    const Vec2 end(150, 0);
    // The field is entered by code, by Tab from the other field, by a second press, by a double
    // tap and by dragging over the text from its end.
    const std::function<void()> ways[] = {
        [&] { field->Select(); },
        [&] { other->Select(), Strike(Key::Tab); },
        [&] { Tap(end), Press(end), Release(end); },
        [&] { Tap(end), Tap(end); },
        [&] { Tap(end), Press(end), Move({-175, 0}), Release({-175, 0}); },
    };
    for (const auto& enter : ways) {
        SCOPED_TRACE(&enter - ways);
        field->SetText("wrong");
        enter();
        EXPECT_EQ(field->text, "wrong");
        // The composed r takes the place of the composing one. Together they replace "wrong" once,
        // and "ight" is then added as usual.
        Input::FeedText("r", TextSource::Composing);
        Input::FeedText("r", TextSource::Composed);
        Type("ight");
        EXPECT_EQ(field->text, "right");
        // A tap at the left edge puts the caret before the text. By now the text is no longer
        // replaced as a whole, so the b is inserted.
        Tap({-199, 0});
        Type("b");
        EXPECT_EQ(field->text, "bright") << "what has just been typed can be mended";
        field->Deselect();
    }
}

TEST_F(InputFieldTest, ItTellsOfSelectingChangingAndSubmitting) {
    field->selected += {journal, &EventJournal::Note, "selected"};
    field->deselected += {journal, &EventJournal::Note, "deselected"};
    field->submitted += {journal, &EventJournal::Note, "submitted"};
    field->changed += {journal, &EventJournal::NoteValue<std::string>};

    field->SetText("A");
    Tap({150, 0});
    Type("nn");
    Strike(Key::Left);
    EXPECT_TRUE(Input::WantsText());
    Strike(Key::Return);
    Type("lost");
    // SetText reports a change as typing does, and "nn" makes one change, not two. Moving the
    // caret reports nothing. Return leaves the field before it submits, so "lost" finds no field.
    EXPECT_EQ(journal->Take(), "A, selected, Ann, deselected, submitted");

    Tap({});
    Tap({0, 300});
    EXPECT_EQ(journal->Take(), "selected, deselected");
    EXPECT_FALSE(Input::WantsText());
}

TEST_F(InputFieldTest, TheBackKeyLeavesTheFieldAndNotTheScreen) {
    field->Select();
    Strike(Key::Escape);
    EXPECT_FALSE(field->IsSelected());
    EXPECT_FALSE(Input::KeyReleased(Key::Escape));
}

TEST_F(InputFieldTest, ManyStrokesInOneFrameAreTakenAtOnceAndNoneByTheWrongField) {
    // Feeds a whole stroke without running a frame, so that the strokes below gather in one.
    const auto strike = [](Key key, const std::string& text = "") {
        Input::FeedKeyDown(key);
        if (!text.empty()) Input::FeedText(text);
        Input::FeedKeyUp(key);
    };
    auto next = AddField(-100);
    field->submitted += {next, &InputField::Select};
    field->Select();
    strike(Key::A, "a");
    for (int i = 0; i < 4; ++i) strike(Key::N, "n");
    for (int i = 0; i < 2; ++i) strike(Key::Backspace);
    // Of "annnn" two letters were taken back, which leaves "ann". Return then selects the next
    // field through the event, and the strokes after it must wait for that field rather than end
    // up in this one.
    strike(Key::Return);
    strike(Key::A, "a");
    strike(Key::A, "a");
    for (int i = 0; i < 2; ++i) strike(Key::Escape);
    RunFrames();
    EXPECT_EQ(field->text, "ann");
    RunFrames();
    EXPECT_EQ(next->text, "aa");
    EXPECT_FALSE(next->IsSelected());

    int backs = 0;
    // The first Escape is used up by leaving the field. The second finds none selected and is
    // reported as a released key, in just one of these frames.
    for (int frame = 0; frame < 5; ++frame, RunFrames()) backs += Input::KeyReleased(Key::Escape);
    EXPECT_EQ(backs, 1) << "the first only left the field";
}

TEST_F(InputFieldTest, WhatIsBeingComposedStaysInItsFieldHoweverThatIsLeft) {
    const auto compose = [](const std::string& text) { Input::FeedText(text, TextSource::Composing); };
    auto next = AddField(-100);
    field->submitted += {next, &InputField::Select};
    const std::function<void()> ways[] = {
        [] { Tap({0, -100}); },
        [] { Strike(Key::Tab); },
        [] { Strike(Key::Return); },
        [&] { Tap({0, 300}), next->Select(); },
    };
    for (const auto& leave : ways) {
        // Some input methods still commit the syllable after the field was left and others do not.
        // In both cases it must stand once in the old field and not at all in the new one.
        for (const bool methodCommits : {true, false}) {
            field->SetText("김");
            next->SetText("");
            field->Select();
            for (const char* syllable : {"ㅅ", "수"}) compose(syllable);
            RunFrames();
            EXPECT_EQ(field->text, "김수");
            // Takes any request that is still waiting, so that the one found after leaving must
            // come from the leaving itself.
            Input::TakeTextRequest();

            leave();
            EXPECT_TRUE(next->IsSelected());
            EXPECT_TRUE(Input::TakeTextRequest()) << "or the input method goes on there";
            compose("");
            if (methodCommits) Input::FeedText("수", TextSource::Composed);
            Type("jo");
            EXPECT_EQ(field->text, "김수");
            EXPECT_EQ(next->text, "jo");
        }
    }
}

TEST_F(InputFieldTest, ACompositionDoesNotGoOnBehindALockedScreen) {
    field->Select();
    Input::FeedText("수", TextSource::Composing);
    RunFrames();
    Input::TakeTextRequest();
    // Calls the event by hand. The unfinished syllable stays as ordinary text, and the input
    // method is asked to start afresh.
    Frame::leaving();
    EXPECT_TRUE(Input::TakeTextRequest()) << "or the next syllable brings this one again";
    EXPECT_EQ(field->text, "수");
}

TEST_F(InputFieldTest, ACompositionGivesWayToWhatComesOfIt) {
    using enum TextSource;
    struct Case {
        std::vector<std::pair<std::string, TextSource>> pieces;
        std::string text;
    };
    const Case cases[] = {
        {{{"か", Composing}, {"かん", Composing}, {"缶", Composing}, {"缶", Composed}, {"", Composing}}, "[缶]"},
        {{{"민", Composing}, {"미", Composed}, {"나", Composing}}, "[미나]"},
        {{{"か", Composing}, {"", Composing}}, "[]"},
        // The blank ended the syllable, which comes after it all the same.
        {{{"수", Composing}, {" ", Typed}, {"", Composing}, {"수", Composed}}, "[수 ]"},
        {{{"たなかたろう", Composing}, {"たなか", Composed}, {"たろう", Composed}}, "[たなかた]"},
    };
    // The limit counts the brackets too, so four characters fit between them. In the last case
    // "たなか" leaves room for one more, and of "たろう" only the first is taken.
    field->characterLimit = 6;
    field->Select();
    for (const Case& composition : cases) {
        field->SetText("[]");
        // The caret goes between the brackets, so that text put in the wrong place or taken from
        // the surroundings would show.
        field->SetCaret(1);
        for (const auto& [text, source] : composition.pieces) Input::FeedText(text, source);
        RunFrames();
        EXPECT_EQ(field->text, composition.text);
    }
}

// The hidden field and the one that is not interactable lie between the two others, so Tab goes
// from the first straight to the last and from there back to the first.
TEST_F(InputFieldTest, TabSkipsFieldsThatCannotBeUsedAndWrapsAround) {
    AddField(-100)->object->Hide();
    AddField(-200)->interactable = false;
    auto last = AddField(-300);
    field->Select();
    Strike(Key::Tab);
    EXPECT_TRUE(last->IsSelected());
    Strike(Key::Tab);
    EXPECT_TRUE(field->IsSelected());

    for (int repeat = 0; repeat < 3; ++repeat) Input::FeedKeyDown(Key::Tab);
    RunFrames();
    EXPECT_TRUE(last->IsSelected()) << "held, it may repeat more often than a slow machine draws";
}

TEST_F(InputFieldTest, ALongTextScrollsToKeepTheCaretInSight) {
    // Scrolling moves the label, so its own position is added to that of the caret within the
    // text. The sum is where the caret is seen, between -200 and 200.
    auto caretX = [&] { return field->label->CaretAt(field->Caret()).min.x + field->label->object->at.x; };
    field->Select();
    Type(std::string(60, 'w'));
    EXPECT_NEAR(caretX(), 200, 5);
    Tap({});
    EXPECT_NEAR(caretX(), 0, 20);
    // The tap in the middle must reckon with the scrolling: about half of what is in sight lies
    // behind the caret, and the many letters scrolled out on the left still count before it.
    EXPECT_GT(field->Caret(), 45);
    Strike(Key::Home);
    EXPECT_NEAR(caretX(), -200, 5);
}

}  // namespace
