/*
 * Tests buttons, toggles and sliders by touching them on a canvas and reading from a journal what
 * their events told. Places count from the middle of the canvas, where the controls stand, so an
 * empty place hits them.
 */
#include "engine/controls/slider.h"
#include "engine/controls/toggle.h"
#include "tests/support/event_journal.h"
#include "tests/support/touch_fixture.h"

namespace {

class ControlsTest : public TouchFixture {
protected:
    Ref<EventJournal> journal = scene->Add<EventJournal>();
};

TEST_F(ControlsTest, AButtonThatIsSwitchedOffUnderTheFingerDoesNotClickButCodeCanClickIt) {
    auto button = canvas->AddChild("Button", {.size = {200, 100}})->Add<Button>();
    button->clicked += {journal, &EventJournal::Note, "click"};
    Press({});
    button->interactable = false;
    Release({});
    EXPECT_EQ(journal->Take(), "");
    EXPECT_FALSE(button->IsPressed());

    // The button is now both hidden and switched off, and a click from code still counts.
    button->object->Hide();
    button->Click();
    EXPECT_EQ(journal->Take(), "click");
}

TEST_F(ControlsTest, ACopiedToggleSwitchesItsOwnMark) {
    auto original = canvas->AddTemplate("Toggle", {.size = {100, 100}})->Add<Toggle>();
    original->mark = original->object->AddChild("Mark");
    original->changed += {journal, &EventJournal::NoteValue<bool>};
    auto copy = Copy(original->object);
    EXPECT_FALSE(copy->Find("Mark")->IsActive());

    Tap({});
    // The tap has already switched it on, so this changes nothing and is not told.
    copy->Get<Toggle>()->SetOn(true);
    EXPECT_TRUE(copy->Find("Mark")->IsActive());
    Tap({});
    EXPECT_EQ(journal->Take(), "true, false");
}

TEST_F(ControlsTest, ASliderFollowsTheFingerWithinItsRange) {
    auto slider = canvas->AddChild("Slider", {.size = {400, 80}})->Add<Slider>();
    slider->minValue = slider->value = 10;
    slider->maxValue = 20;
    slider->wholeNumbers = true;
    slider->fill = slider->object->AddChild("Fill", Filling());
    slider->handle = slider->object->AddChild("Handle");
    slider->changed += {journal, &EventJournal::NoteValue<float>};

    Press({-75, 0});
    // The finger is at 125 of 400, which gives 13.125 and is rounded to 13. Fill and handle follow
    // the rounded value: 0.3 * 400 = 120, and 120 - 200 = -80.
    EXPECT_NEAR(slider->fill->MeasuredSize().x, 120, 0.01);
    EXPECT_NEAR(slider->handle->LocalPosition().x, -80, 0.01);
    // This is 13.45, again 13, so no event follows.
    Move({-62, 0});
    Move({700, 300});
    Release({700, 300});
    // Held to the minimum of 10, and told although it comes from code.
    slider->SetValue(-5);
    EXPECT_EQ(journal->Take(), "13, 20, 10");
}

}  // namespace
