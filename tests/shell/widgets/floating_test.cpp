/*
 * Sends buttons to a target and home again, and checks what travels with them: the caption that
 * fades, the panel behind, its heading and its content. Most tests set the jitter to zero so that
 * places can be compared exactly, while one measures the jitter itself. Since a move takes time,
 * each check depends on how many frames have run since the last tap or call.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/spare/widgets/floating/button_animation.h"
#include "shell/spare/widgets/floating/fade_icon_text.h"
#include "shell/spare/widgets/floating/fade_panel.h"
#include "shell/spare/widgets/floating/float_to_target.h"
#include "tests/shell/widgets/widget_fixture.h"

using FloatingTest = WidgetFixture;

TEST_F(FloatingTest, AButtonTakesItsCaptionAndPanelThereAndBackEvenInAPause) {
    auto mover = Make<ButtonAnimation>({.size = {100, 100}});
    auto button = mover->object->Add<Button>();
    button->clicked += {mover, &ButtonAnimation::DoMove};
    mover->jitterAmount = 0;
    // Index 1 selects the second entry of both lists below: white for the ground, and the content
    // object. The null entry before it belongs to index 0.
    mover->buttonIndex = 1;
    mover->target = Part({.at = {400, 200}, .size = {200, 200}});
    mover->iconText = Make<FadeIconText>()->object;
    auto caption = mover->iconText->Add<Label>();
    auto panel = Make<FadePanel>();
    mover->backPanel = panel->object;
    auto ground = panel->object->Add<Picture>();
    ground->color = Color::Clear;
    panel->colors = {Color::Black, Color::White};
    panel->headingText = Make<Label>({.at = {50, 0}, .size = {300, 50}})->object;
    auto content = Make<OpacityGroup>({.active = false});
    panel->subElements = {nullptr, content->object};
    Begin();
    // Stopped after the start, so from here on the whole trip has to run without game time.
    Clock::SetTimeScale(0);

    Tap({});
    RunSeconds(0.5f);
    EXPECT_NEAR(mover->object->at.x, 200, 1);
    // A tap on the moving button at half way, x = 200 of 400, must not turn it back.
    Tap(mover->object->at);
    RunFrames(13);
    EXPECT_EQ(mover->object->at, Vec2(400, 200));
    EXPECT_EQ(mover->object->size.x, 200);
    EXPECT_EQ(mover->object->SiblingIndex(), stage->ChildCount() - 1);
    EXPECT_FALSE(caption->IsEnabled());
    EXPECT_NEAR(ground->color.r, 1, 0.001f);
    EXPECT_EQ(panel->headingText->at.x, -300) << "the heading comes after the panel";
    RunSeconds(1.1f);
    EXPECT_EQ(panel->headingText->at.x, 50);
    EXPECT_EQ(content->alpha, 1);

    mover->target->at.x = 500;
    // The target has moved while the button rests on it. The next tap is aimed at the new centre,
    // so the button must have followed.
    mover->UpdateLayout();
    Tap({500, 200});
    EXPECT_FALSE(content->object->IsActive());
    // Index and content are cleared as soon as the way back begins, not when it ends; -1 means
    // that no panel is open.
    EXPECT_EQ(panel->currentIndex, -1);
    RunSeconds(1.1f);
    EXPECT_EQ(mover->object->at, Vec2());
    EXPECT_EQ(caption->color, Color::Black);
    EXPECT_EQ(panel->headingText->at.x, -300);
    EXPECT_FALSE(ground->IsEnabled());
}

TEST_F(FloatingTest, ALateCaptionWaitsBeforeItComesBack) {
    auto fader = Make<FadeIconText>();
    auto caption = fader->object->Add<Label>();
    fader->fadeInAfterLerp = true;
    fader->lerpScale = Vec3(0.5f);
    Begin();
    fader->FadeState(true, 0);
    RunSeconds(1.1f);
    fader->Fade(0);
    RunSeconds(0.5f);
    // The caption is still invisible half a second after being called back, and half visible after
    // a full second, when the scale has already returned to 1.
    EXPECT_NEAR(caption->color.a, 0, 0.001f);
    RunSeconds(0.5f);
    EXPECT_NEAR(caption->color.a, 0.5f, 0.06f);
    EXPECT_NEAR(fader->object->scale.x, 1, 0.01f);
}

TEST_F(FloatingTest, FloatingStaysWithinItsRadius) {
    auto jitter = Make<FloatingJitter>({.at = {100, 0}});
    jitter->jitterAmount = 10;
    Begin();
    float farthest = 0;
    for (int second = 0; second < 13; ++second) {
        RunSeconds(1);
        farthest = std::max(farthest, std::abs(jitter->object->at.x - 100));
    }
    // Accepts 8.999 to 10.001: the jitter has to come close to its radius of 10 but may pass it by
    // no more than rounding.
    EXPECT_NEAR(farthest, 9.5f, 0.501f);

    jitter->SetCenterPosition({-300, 40, 7});
    RunFrames();
    // One frame is enough, so the centre jumps. With up to 10 on each axis the distance can reach
    // about 14.1, which is under 15.
    EXPECT_LT(glm::distance(jitter->object->at, Vec2(-300, 40)), 15);
}

TEST_F(FloatingTest, ADriftingButtonRefusesPressesOnItsWay) {
    auto mover = Make<FloatToTarget>();
    auto button = mover->object->Add<Button>();
    mover->jitterAmount = 0;
    mover->target = Part({.at = {600, 0}});
    Begin();
    // Waiting first shows that the button does not leave before DoMove is called.
    RunSeconds(2);
    EXPECT_EQ(mover->object->at, Vec2());
    for (float x : {600.0f, 0.0f}) {
        mover->DoMove();
        EXPECT_FALSE(button->interactable);
        RunSeconds(3);
        EXPECT_NEAR(mover->object->at.x, x, 1);
        EXPECT_TRUE(button->interactable);
    }
}

TEST_F(FloatingTest, ButtonsThatAreToldToGoHomeDoNotSetOffForTheirTarget) {
    auto drifter = Make<FloatToTarget>();
    auto mover = Make<ButtonAnimation>();
    for (Ref<Object> button : {drifter->object, mover->object}) button->Add<Button>();
    drifter->jitterAmount = mover->jitterAmount = 0;
    drifter->target = mover->target = Part({.at = {600, 0}});
    Begin();
    drifter->MoveTo(false);
    drifter->DoMove();
    mover->MoveTo(false);
    mover->DoMove();
    // Three seconds are enough for a trip to 600, as the test before this shows, so a button still
    // at the origin never set off.
    RunSeconds(3);
    EXPECT_EQ(drifter->object->at, Vec2());
    EXPECT_EQ(mover->object->at, Vec2());
}
