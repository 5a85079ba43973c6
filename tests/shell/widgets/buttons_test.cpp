/*
 * Drives the small button components through simulated taps and direct calls, and checks what they
 * leave on the scene. The fixture wires a central button to a checkbox, so a tap that gets through
 * shows as a flipped checkmark. Tests add their components before Begin, which starts the scene
 * and also brings it back after Hide.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "shell/colors/set_image_color.h"
#include "shell/navigation/esc_button_handler.h"
#include "shell/spare/widgets/buttons/browse_web.h"
#include "shell/spare/widgets/buttons/button_cooldown.h"
#include "shell/spare/widgets/buttons/button_hack.h"
#include "shell/spare/widgets/buttons/button_press.h"
#include "shell/spare/widgets/buttons/button_reset_panel.h"
#include "shell/spare/widgets/buttons/button_toggle.h"
#include "shell/spare/widgets/buttons/button_trigger.h"
#include "shell/spare/widgets/buttons/checkbox.h"
#include "shell/spare/widgets/buttons/generic_image_swap.h"
#include "shell/spare/widgets/effects/stop_signal.h"
#include "tests/shell/widgets/widget_fixture.h"

/// A button in the middle of the screen that ticks a box.
class ButtonWidgetsTest : public WidgetFixture {
protected:
    // Both members below are built by their own initialisers before this body runs, so they can be
    // wired here.
    ButtonWidgetsTest() {
        box->checkmark = Part();
        button->clicked += {box, &Checkbox::ToggleCheck};
    }

    // Compares the mark with its state before the tap, so it can be called repeatedly in one test.
    // Two clicks from one tap would cancel out and count as none.
    bool TapIsDelivered() {
        const bool before = box->checkmark->IsActive();
        Tap({});
        return box->checkmark->IsActive() != before;
    }

    Ref<Button> button = Make<Button>({.size = {200, 200}});
    Ref<Checkbox> box = Make<Checkbox>();
};

TEST_F(ButtonWidgetsTest, ACoolingButtonTakesNoPressAndIsNotLeftDeadByHiding) {
    button->object->Add<ButtonCooldown>();
    Begin();
    EXPECT_TRUE(TapIsDelivered());
    RunSeconds(0.6f);
    EXPECT_FALSE(TapIsDelivered());
    // The refused tap at 0.6 seconds must not restart the wait, or the button would still be dead
    // at 0.8.
    RunSeconds(0.2f);
    EXPECT_TRUE(TapIsDelivered());
    // The last tap has just begun a new wait, so hiding now interrupts it halfway.
    stage->Hide();
    Begin();
    EXPECT_TRUE(TapIsDelivered());
}

TEST_F(ButtonWidgetsTest, AToggledButtonIsFaintAndDeadUntilSwitchedOnAndAFormCanResetIt) {
    auto face = button->object->Add<Picture>();
    auto group = button->object->Add<OpacityGroup>();
    auto toggle = button->object->Add<ButtonToggle>();
    toggle->startState = false;
    toggle->ButtonColor = button->object->Add<SetImageColor>();
    toggle->ButtonColor->colors = {Color::Black, Color::White, Color::White};
    Begin();
    EXPECT_FALSE(TapIsDelivered());
    EXPECT_EQ(face->color, Color::Black.WithAlpha(0.25f));
    EXPECT_EQ(group->alpha, 0.3f);

    toggle->Toggle();
    EXPECT_TRUE(toggle->GetActiveState() && TapIsDelivered());
    EXPECT_EQ(face->color, Color::Black);
    // Calling the start methods by hand plays the form's reset: the toggle returns to startState
    // and the box loses the tick it has just gained.
    toggle->WhenStarted();
    box->WhenStarted();
    EXPECT_FALSE(TapIsDelivered() || box->GetCheckState() || toggle->GetActiveState());
}

TEST_F(ButtonWidgetsTest, PressesSwitchAnAnimationAndTwoPicturesByTurns) {
    auto animator = button->object->Add<Animator>();
    animator->AddState("Off", {.trigger = "TriggerOff"});
    animator->AddState("On", {.trigger = "TriggerOn"});
    button->object->Add<stop>()->state = "On";
    button->object->Add<stop2>()->state = "Off";
    auto swap = Make<GenericImageSwap>();
    swap->img1 = Part();
    swap->img2 = Part();
    button->clicked += {button->object->Add<ButtonTrigger>(), &ButtonTrigger::ButtonPressed};
    button->clicked += {swap, &GenericImageSwap::startStop};
    Begin();
    for (bool on : {true, false, true}) {
        Tap({});
        EXPECT_EQ(animator->GetBool("stop"), on);
        EXPECT_EQ(swap->img2->IsActive(), on);
        EXPECT_NE(swap->img1->IsActive(), on);
    }
    // The loop ends with img2 on show, so this call has something to change.
    swap->swap2With1();
    EXPECT_TRUE(swap->img1->IsActive() && !swap->img2->IsActive());
    swap->swap1With2();
    EXPECT_TRUE(swap->img2->IsActive() && !swap->img1->IsActive());
}

TEST_F(ButtonWidgetsTest, APressEnlargesFromTheScenesScaleHoweverOftenItComes) {
    auto press = Make<ButtonPress>({.scale = 2});
    Begin();
    press->Pressed();
    // A second press without a release must still give 2 * 1.1 = 2.2; growing from the current
    // scale would give 2.42.
    press->Pressed();
    EXPECT_FLOAT_EQ(press->object->scale.x, 2.2f);
    press->Released();
    EXPECT_EQ(press->object->scale.x, 2);
}

TEST_F(ButtonWidgetsTest, APanelIsResetToItsFirstStateOnly) {
    auto first = Part({.active = false});
    auto second = Part();
    auto reset = Make<Button_ResetPanel>();
    Begin();
    // The list is still empty, so this call has no first entry to work from.
    reset->Reset_EEGPanel();
    // Applying the second entry too would hide "first" again and click the button twice, leaving
    // the box unticked.
    reset->resetList = {{"First", {second}, {first}, button}, {"Second", {first}, {second}, button}};
    reset->Reset_EEGPanel();
    EXPECT_TRUE(first->IsActive() && !second->IsActive() && box->GetCheckState());
}

TEST_F(ButtonWidgetsTest, ThePanelThatTheBackKeyClosesLeavesTheChain) {
    auto hack = Make<ButtonHack>();
    // The object lists itself, so the back key hides the very component that is handling it.
    hack->InactiveList = {hack->object};
    hack->ActiveList = {Part({.active = false})};
    Begin();
    EscButtonHandler::EscFunction();
    EXPECT_TRUE(hack->ActiveList[0]->IsActive());
    EXPECT_EQ(EscButtonHandler::EscFunction.Count(), 0);
}

TEST_F(ButtonWidgetsTest, TheHomePageOfTheSettingsCanBeOpened) {
    Make<BrowseWeb>()->BrowseURL();
    EXPECT_EQ(Platform::OpenedUrls().size(), 1);
}
