/*
 * Tests the driver on two small scenes, one that counts taps and one with a form whose events come
 * at known times. The constructor registers both scenes under the names that the scripts load. A
 * script runs through `Play` when it should succeed and through `FailureOf` when the reason of its
 * failure is what matters. Within a test the app lives on from one script to the next, so later
 * lines build on the taps, texts and sizes that earlier ones left.
 */
#include <gmock/gmock.h>

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/input/input.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "engine/storage/resources.h"
#include "tests/driver/driver_fixture.h"

namespace {

using testing::HasSubstr;

/// Counts taps, and saves the count only when the app is paused or ends.
class TapCounter : public Component {
public:
    Ref<Label> label;

    void Count() { ++taps; }
    // An exception in a click handler has to surface as the failure of the step that tapped.
    void Break() { throw std::runtime_error("broken on purpose"); }

    // A new life starts from the last saved count, which lets the kill test tell saved taps from
    // lost ones.
    void WhenCreated() override { taps = Preferences::GetInt("Taps"); }
    // The argument is ignored, so the count is saved whichever way the pause changes.
    void WhenPaused(bool) override { WhenQuit(); }
    void WhenQuit() override { Preferences::SetInt("Taps", taps); }
    void EveryFrame() override {
        // The tags are there on purpose: the scripts expect "Taps: 2", the text as shown and not
        // as written.
        label->text = "Taps: <b>" + std::to_string(taps) + "</b>";
        if (Input::KeyReleased(Key::Escape)) Platform::MoveToBackground();
    }

private:
    int taps = 0;
};

// Each object serves a kind of failure: one button throws, one lies far outside the screen, and
// the clear veil covers the whole canvas once a test shows it. It starts hidden, so that the
// buttons can be tapped before.
void BuildCounterScene(Ref<Object> scene) {
    auto canvas = AddCanvas(scene);
    auto counter = canvas->Add<TapCounter>();
    counter->label = AddLabel(canvas, "Count", "", {}, {.size = {400, 100}});
    auto addButton = [&](const char* name, float x) {
        return canvas->AddChild(name, {.at = {x, 300}, .size = {200, 100}})->Add<Button>();
    };
    addButton("CountButton", 0)->clicked += {counter, &TapCounter::Count};
    addButton("BreakButton", 400)->clicked += {counter, &TapCounter::Break};
    addButton("FarButton", 4000);
    AddBox(canvas, "Veil", Color::Clear, 0, Filling())->object->Hide();
}

/// Takes a name, and shows the counter two seconds after it has been submitted.
class Form : public Component {
public:
    Ref<InputField> field;

    // The events fall 1, 1.5 and 2 seconds after the submission, as the pauses add up. The test of
    // the waits relies on these sums.
    Routine Submit() {
        co_await Seconds(1);
        field->text = "Thank you";
        co_await Seconds(0.5f);
        field->object->Hide();
        co_await Seconds(0.5f);
        Scenes::Load("counter");
    }
};

void BuildFormScene(Ref<Object> scene) {
    auto canvas = AddCanvas(scene);
    auto form = canvas->Add<Form>();
    form->field = canvas->AddChild("Name", {.size = {600, 100}})->Add<InputField>();
    // The label sits in a window of its own because `Sight` judges the visibility of a field's
    // text by the label's parent.
    form->field->label = AddLabel(form->field->object->AddChild("Window", Filling()), "Text", "", {}, Filling());
    form->field->submitted += {form, &Form::Submit};
    canvas->AddChild("Slider", {.size = {100, 0}, .anchors = Anchors::LeftEdge})->Add<Slider>()->vertical = true;
}

class DriverTest : public DriverFixture {
protected:
    DriverTest() {
        Scenes::Add("counter", BuildCounterScene);
        Scenes::Add("form", BuildFormScene);
    }

    // Only a `DriveFailure` is turned into text; any other exception escapes and fails the test.
    // The words "no failure" match none of the expected reasons, so a script that wrongly succeeds
    // is noticed.
    std::string FailureOf(std::string_view lines) {
        try {
            Play(lines);
        } catch (const DriveFailure& failure) {
            return failure.what();
        }
        return "no failure";
    }
};

TEST_F(DriverTest, AStepThatDoesNotHoldFailsWithItsLineAndTheReason) {
    // The button is tapped once by its path and once by its place, which makes two. It lies 300
    // above the centre, and places count downwards: 540 - 300 = 240.
    Play("scene counter \n tap Canvas/CountButton  # once \n tap at 960 240 \n expect text Taps: 2 \n expect fits");
    const std::pair<const char*, const char*> cases[] = {
        {"# nothing\n\nfly away", "line 3: fly away: there is no such step"},
        {"wait soon", "\"soon\" is no number"},
        {"tap Button", "no Button is shown"},
        {"tap FarButton", "is out of sight"},
        {"tap Count", "takes no touches"},
        {"tap BreakButton", "broken on purpose"},
        {"type Ann", "no field is selected"},
        {"expect text Taps: 3", "Taps: 2"},
        {"expect scene main", "the scene is \"counter\""},
        {"expect shown Veil", "Veil is not shown"},
        {"expect hidden Count", "Count is shown"},
        {"until shown Veil 2", "waited 2 s in vain"},
        {"until hidden Count 2", "Count to be hidden"},
        {"until scene form 2", "for the scene \"form\""},
        {"until text Taps: 3", "waited 60 s in vain"},
        {"size 0x0", "needs pixels"},
        {"shot /proc/picture.png", "can't be saved"},
        {"release", "is not down"},
        {"language de", "before the app starts"},
        {"kill", "must start within the same steps"},
    };
    // All cases run on the same app, with the count still at 2, so their order matters where a
    // step changes something. The first case shows that comments and blank lines count towards the
    // line number.
    for (auto [lines, reason] : cases) EXPECT_THAT(FailureOf(lines), HasSubstr(reason));

    // The missing resource isn't reported by this call but by the next step that is played.
    Resources::Locate("shell/nothing.svg");
    EXPECT_THAT(FailureOf("wait 0.1"), HasSubstr("there is no resource shell/nothing.svg"));

    // Far too small for the text, so the label overflows.
    Shown("Count")->size = {40, 20};
    EXPECT_THAT(FailureOf("expect fits"), HasSubstr("Canvas/Count"));
    EXPECT_THAT(List(), HasSubstr("960   240  Canvas/CountButton"));
    // `Shown` would not find the veil, as it looks among active objects only. Once shown, the veil
    // takes the touches meant for the buttons, which also empties the list.
    Scenes::Find("Veil")->Show();
    EXPECT_THAT(FailureOf("tap CountButton"), HasSubstr("is covered by Canvas/Veil"));
    EXPECT_EQ(List(), "");
}

TEST_F(DriverTest, KeysEditAFieldAndEachWaitLastsUntilItsEvent) {
    // Left with Shift held selects the last letter, and the typed "a" replaces it: "Ann Lee"
    // becomes "Ann Lea".
    Play("scene form \n tap Name \n type Ann Lee \n key down Shift \n key Left \n key up Shift \n type a");
    EXPECT_EQ(Shown("Name")->Get<InputField>()->text, "Ann Lea");

    Play("key Return");
    // Read once, so the expected times below are all counted from the submission and not from the
    // previous wait. The tolerance allows for the few frames in between.
    const float start = Clock::Now();
    for (auto [line, seconds] :
         {std::pair("until text Thank you", 1.0f), {"until hidden Name", 1.5f}, {"until scene counter", 2.0f}}) {
        Play(line);
        EXPECT_NEAR(Clock::Now() - start, seconds, 0.07) << line;
    }
}

TEST_F(DriverTest, PlacesAndPicturesFollowTheSizeOfTheScreen) {
    pictureFolder = Path("pictures");
    // The swipe ends 150 pixels below the top of a screen 600 high, so the slider stands at (600 -
    // 150) / 600 = 0.75.
    Play("scene form \n size 800x600 \n swipe 20 590 20 150 \n shot form.png");
    EXPECT_NEAR(Shown("Slider")->Get<Slider>()->value, 0.75, 0.01);
    // A PNG holds its width and height in bytes 16 to 23, highest byte first: 0x0320 is 800 and
    // 0x0258 is 600. The length is given because the string contains zero bytes.
    const std::string widthAndHeight("\0\0\x03\x20\0\0\x02\x58", 8);
    EXPECT_EQ(Files::Read(Path("pictures/form.png")).value().substr(16, 8), widthAndHeight);
}

TEST_F(DriverTest, AKillLosesWhatWasNotSavedAndTheWallClockGoesOn) {
    int64_t before = Clock::WallTime();
    // The first tap makes 11, which the pause saves. The second makes 12 and is never saved, so
    // the life after the kill starts at 11.
    Play(R"(preference Taps 10
            scene counter
            tap CountButton
            pause
            wait 60
            resume
            tap CountButton
            expect text Taps: 12
            kill
            scene counter
            expect text Taps: 11)");
    // The minute was spent in the killed process, and its wall time has to reach this one.
    EXPECT_NEAR(Clock::WallTime() - before, 60'000, 1000);
}

TEST_F(DriverTest, AFailureBeforeAKillIsNotLost) {
    // The failure happens in the process that is killed, so its message must come back from there
    // with the line number intact.
    EXPECT_THAT(FailureOf("scene counter \n expect text Nothing \n kill"), HasSubstr("line 2"));
}

TEST_F(DriverTest, AnAppThatMinimisesItselfTakesNoTouchesUntilItIsResumed) {
    Play("scene counter \n key Escape \n expect minimised");
    EXPECT_THAT(FailureOf("tap CountButton"), HasSubstr("minimised"));
    // The refused tap was not counted, so this one is the first.
    Play("resume \n tap CountButton \n expect text Taps: 1");
}

}  // namespace
