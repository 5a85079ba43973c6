/*
 * Runs decorative and display components for a set number of frames and compares positions,
 * colours and texts with worked-out values. Components are filled in first, then started with
 * Begin, and time advances through RunFrames or RunSeconds, where fifteen frames make half a
 * second. Some tests stop the clock, or hide and restart the stage, to see what carries on. The
 * highlight and tint tests call their objects directly and need no running scene.
 */
#include "shell/spare/widgets/effects/animated_scoring.h"
#include "shell/spare/widgets/effects/animation_controller.h"
#include "shell/spare/widgets/effects/bg_bubbles_animation.h"
#include "shell/spare/widgets/effects/blink_alpha.h"
#include "shell/spare/widgets/effects/move_object.h"
#include "shell/spare/widgets/effects/scroll_texture.h"
#include "shell/spare/widgets/effects/tint_element.h"
#include "shell/spare/widgets/effects/turn_toward_camera.h"
#include "shell/spare/widgets/labels/number_display.h"
#include "shell/spare/widgets/panels/object_sibling_position.h"
#include "shell/spare/widgets/panels/reset_scroll_view.h"
#include "shell/spare/widgets/panels/stroop_test_panel_manager.h"
#include "shell/widgets/effects/scale_effect.h"
#include "tests/shell/widgets/widget_fixture.h"

using EffectsTest = WidgetFixture;

TEST_F(EffectsTest, BubblesKeepDriftingAtTheirSpeedInsideTheirSquare) {
    auto bubbles = Make<BGBubblesAnimation>();
    bubbles->ParentObject = Part();
    bubbles->Arr_DifferentTypesBubbleImage = {stage->AddTemplate("Bubble")};
    bubbles->NumOfBubblesOnScreen = 3;
    bubbles->f_speedOfAnimation = 900;
    Begin();
    // Index 2 is the third bubble, so this also needs all three to have been created.
    auto bubble = bubbles->ParentObject->Child(2);
    float way = 0;
    for (int frame = 0; frame < 300; ++frame) {
        const Vec2 before = bubble->at;
        RunFrames();
        way += glm::distance(before, bubble->at);
        // ASSERT ends the test at the first frame outside the square instead of reporting
        // hundreds. The extra parentheses keep the comma inside the braces from splitting the
        // macro's arguments.
        ASSERT_TRUE((Rect{{}, Vec2(1920)}.Contains(bubble->at)));
    }
    // 300 frames are ten seconds, so 900 a second gives at most about 9000. A frame in which a
    // bubble turns round adds less than its full step, hence the lower middle value.
    EXPECT_NEAR(way, 8500, 500);
}

TEST_F(EffectsTest, APauseStopsWhatRunsOnGameTimeButNotABlink) {
    auto blink = Make<BlinkAlpha>();
    auto group = blink->object->Add<OpacityGroup>();
    auto shaken = Make<MoveObject>()->object;
    auto picture = Make<ScrollTexture>()->material = Make<Picture>();
    Begin();
    EXPECT_NEAR(group->alpha, 0.594f, 0.001f);
    const Vec2 offset = picture->textureOffset;
    RunFrames(15);
    // A full round has to bring the offset back to its old value, so it must wrap and not keep
    // growing.
    EXPECT_NEAR(picture->textureOffset.x, offset.x, 0.001f) << "one round in half a second";

    Clock::SetTimeScale(0);
    const Vec2 place = shaken->at;
    RunFrames(9);
    EXPECT_EQ(shaken->at, place);
    // Nine frames would have moved the texture by 9/15 = 0.6 of a round if it had ignored the
    // pause.
    EXPECT_NEAR(picture->textureOffset.x, offset.x, 0.001f);
    // The nine paused frames still count for the blink, which has to reach zero in them.
    EXPECT_NEAR(group->alpha, 0, 0.001f);
}

TEST_F(EffectsTest, AGaugeFillsToItsScoreInTheColourOfItsRegion) {
    auto store = scene->AddChild("Scores")->Add<ScoringHandler>();
    // The two Memory scores average (80 + 40) / 2 = 60, which is the 0.6 the gauge has to reach,
    // in the colour of region 2.
    store->PairOf(ScoringType::Memory)[0]->m_Data = 80;
    store->PairOf(ScoringType::Memory)[1]->m_Data = 40;
    store->scoreRegionColor[2] = Color::Hex(0x123456);
    // Returns the picture on the gauge's own object, since fill and colour are what the test
    // reads.
    auto addGauge = [&](ScoringType type, bool detail) {
        auto gauge = Make<AnimatedScoring>();
        gauge->scoringType = type;
        gauge->b_detailScoring = detail;
        return gauge->object->Add<Picture>();
    };
    auto memory = addGauge(ScoringType::Memory, false);
    auto notOnShow = addGauge(ScoringType::Memory, true);
    auto overall = addGauge(ScoringType::Overall, false);
    Begin();
    RunFrames(14);
    // About half a second in, the gauge is half way to 0.6. The tolerance equals one frame's
    // growth, 0.6 / 30 = 0.02.
    EXPECT_NEAR(memory->fillAmount, 0.3f, 0.02f);
    RunSeconds(0.6f);
    // An exact comparison: the fill must end on the score itself and not just close to it.
    EXPECT_EQ(memory->fillAmount, 0.6f);
    EXPECT_EQ(memory->color, Color::Hex(0x123456));
    EXPECT_EQ(notOnShow->color, Color::White);
    EXPECT_EQ(overall->fillAmount, 1);
}

TEST_F(EffectsTest, TheCameraDecidesWhatIsAnimatedAndWhichWayThingsFace) {
    // At x = 3000 the object lies outside the camera's view, so its animator has to be switched
    // off.
    auto controller = Make<AnimationController>({.at = {3000, 0}, .size = {100, 100}});
    controller->c_animator = Make<Animator>();
    auto turning = Make<TurnTowardCamera>({.at = {450, 200}, .rotation = 30})->object;
    Camera::Main()->object->z = -5;
    Begin();
    EXPECT_FALSE(controller->c_animator->IsEnabled());
    // Seen from the object's own axes, the camera must lie straight ahead: no sideways part, and a
    // positive z. The starting rotation of 30 makes sure that it really has to turn.
    EXPECT_NEAR(turning->FromWorld(Camera::Main()->object->WorldPosition()).x, 0, 0.01f);
    EXPECT_GT(turning->FromWorld(Camera::Main()->object->WorldPosition()).z, 0);
    controller->object->at = {};
    RunFrames();
    EXPECT_TRUE(controller->c_animator->IsEnabled());
}

TEST_F(EffectsTest, OnlyTheHighlightedLabelOfAListIsUndimmed) {
    scaleEffect effect;
    for (int i = 0; i < 3; ++i) effect.elementList.push_back(Make<Label>());
    effect.Init();
    // Index 2 comes once unsettled and once settled, and both must give the same colours.
    for (const auto& [index, settled] : {std::pair{1, false}, {2, false}, {2, true}}) {
        effect.UpdateUI(index, settled);
        for (int i = 0; i < 3; ++i) EXPECT_EQ(effect.elementList[i]->color.a, i == index ? 1 : 0.4f);
    }
    // Stays 0 although index 2 was highlighted last, so it can't be read as the current choice.
    EXPECT_EQ(effect.pre_Index, 0);
}

TEST_F(EffectsTest, ANumberCountsUpButNeverDownAndStaysCleared) {
    auto number = Make<NumberDisplay>();
    auto label = number->object->Add<Label>();
    Begin();
    number->UpdateNumber(50);
    // Counting to 50 takes one second: 25 after half of it, 50 at the end, and no overshoot
    // afterwards.
    for (const char* shown : {"25", "50", "50"}) {
        RunSeconds(0.5f);
        EXPECT_EQ(label->text, shown);
    }
    number->UpdateNumber(20);
    RunSeconds(1);
    EXPECT_EQ(label->text, "50");
    number->ClearNumber();
    // Running on shows that no later frame writes the old number back.
    RunSeconds(1);
    EXPECT_EQ(label->text, "");
}

TEST_F(EffectsTest, SiblingsTakeTheirOrderWhenTheyStart) {
    auto last = Make<ObjectSiblingPosition>();
    last->setAsLastSibling = last->setAsSiblingIndex = true;
    auto front = Part();
    auto back = Part();
    auto order = Make<ObjectSilbingPositions>();
    // The list reverses the order of creation, and "last" was created first, so each of the three
    // has to move.
    order->hierarchyOrder = {back, front};
    Begin();
    EXPECT_TRUE(stage->Children() == std::vector({back, front, order->object, last->object}));
}

TEST_F(EffectsTest, AScrolledPanelReturnsToItsOriginOnlyIfAskedTo) {
    auto reset = Make<ResetScrollView>({.at = {0, 50}});
    Begin();
    // Placed at 50, the panel must be at 0 after its first start, so the origin is zero and not
    // the place it was given.
    EXPECT_EQ(reset->object->at.y, 0);
    for (bool asked : {false, true}) {
        reset->ResetOnEnable = asked;
        reset->object->at.y = 70;
        stage->Hide();
        Begin();
        EXPECT_EQ(reset->object->at.y, asked ? 0 : 70);
    }
}

TEST_F(EffectsTest, PanelsAreShownBesideEachOtherAndHiddenTogether) {
    auto manager = Make<StroopTestPanelManager>();
    // The assignment yields the manager's own list, so "panels" refers to it and is no copy.
    const auto& panels = manager->listPanels = {Part(), Part(), Part()};
    Begin();
    manager->HideAllPanels();
    manager->ShowPanel(0);
    manager->ShowPanel(2);
    EXPECT_TRUE(panels[0]->IsShown() && !panels[1]->IsShown() && panels[2]->IsShown());
    // Index 3 is one past the end of three panels and must throw instead of being ignored.
    EXPECT_THROW(manager->ShowPanel(3), std::out_of_range);
}

TEST_F(EffectsTest, ATintReachesEveryPicture) {
    auto tint = Make<TintElement>();
    tint->images = {Make<Picture>(), Make<Picture>()};
    tint->Tint(Color::Black);
    for (const auto& picture : tint->images) EXPECT_EQ(picture->color, Color::Black);
}
