/*
 * Holds what the tutorials of attention games share: a window for the pictures, a bar that shows
 * attention, and the scenes at the start and the end. `Greet` speaks from the main bubble, then
 * changes to the sub bubble and moves the mascot aside, and `TakeLeave` undoes both. The bar's
 * helpers need `AddAttentionBar` to have run, since they resize the object that it stores.
 */
#include "gameframework/attention/attention_tutorial.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "shell/kit/kit.h"

Ref<Object> AttentionTutorial::AddWindow(Ref<OpacityGroup> props, Color sky) {
    auto window =
        AddShape(props->object, "Window", sky, Measure::PANEL_RADIUS, {.at = {-225, 0}, .size = PICTURE_SIZE})->object;
    window->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    return window;
}

void AttentionTutorial::AddAttentionBar(Ref<Object> window) {
    // The badge fills 12 to 72 from the card's lower edge, so a level that starts at 84 stays
    // clear of it.
    constexpr float FOOT = 84;
    auto card = AddShape(window, "AttentionBar", Palette::Deep, Measure::INNER_RADIUS,
                         {.at = {24, -24}, .size = {88, FOOT + FOCUSED + 20}, .anchors = Anchors::TopLeft})
                    ->object;
    AddBadge(card, "Badge", TarvelComponent::Attention, {.at = {0, 12}, .size = {60, 60}, .anchors = Anchors::Bottom});
    attention_lvl =
        AddShape(card, "Level", Palette::TextLight, 8, {.at = {0, FOOT}, .size = {40, 0}, .anchors = Anchors::Bottom})
            ->object;
    // The clip makes the second colour appear by itself: that piece starts 130 above the level's
    // foot, so a level of 100 shows none of it and one of 200 shows all 70.
    attention_lvl->Add<Clip>()->radius = 8;
    AddShape(attention_lvl, "AboveThreshold", LookOf(TarvelComponent::Attention).face, 0,
             {.at = {0, THRESHOLD}, .size = {40, FOCUSED - THRESHOLD}, .anchors = Anchors::Bottom});
    AddShape(card, "Threshold", Palette::White, Picture::ROUND,
             {.at = {0, FOOT + THRESHOLD}, .size = {68, Measure::THREAD}, .anchors = Anchors::Bottom});
}

// The key is taken by value because the routine reads it only after several waits, when a caller's
// string may be gone.
Routine AttentionTutorial::Greet(std::string aimKey, Ref<OpacityGroup> first) {
    co_await PauseFor(2);
    co_await Enter(2);
    co_await Welcome(4);
    co_await Say("Tutorial_TrainFocus", 6);
    co_await Say("Tutorial_Guide", 6);
    co_await Say("Tutorial_NeedsHeadband", 6);
    co_await Say(aimKey.c_str(), 6);

    Hush();
    UseSubBubble();
    co_await FadeIn(first);
    co_await StepAside(SIDE_POST, 1, MIRRORED);
}

Routine AttentionTutorial::TakeLeave(Ref<OpacityGroup> last) {
    Hush();
    // This fade isn't waited for. It runs while the mascot walks back, and the group is hidden
    // only after that.
    FadeOut(last);
    co_await ReturnToPost(2, MIRRORED);
    last->object->Hide();
    UseMainBubble();
    co_await Say("Tutorial_Ready", 6);
    ChangeExitText(true);
    co_await Say("Tutorial_TapDone", 2);
}

// The move runs by itself and the result is only a wait of the same length, so a caller can start
// other things beside it. The two times must stay equal.
RealSeconds AttentionTutorial::MoveBar(float height) {
    StartRoutine(MoveDeltaSize(attention_lvl, attention_lvl->size, {attention_lvl->size.x, height}, 1));
    return PauseFor(1);
}

RealSeconds AttentionTutorial::Waver(int least) {
    return MoveBar(static_cast<float>(Chance::Between(least, THRESHOLD)));
}

// Both ends are taken from the place at the call: from (10, 0) by (50, 0) it goes to (60, 0). A
// second shift begun on the way would start from there and miss the sum.
RealSeconds AttentionTutorial::Shift(Ref<Object> thing, Vec2 by, float seconds) {
    StartRoutine(MovePosition(thing, thing->LocalPosition(), thing->LocalPosition() + Vec3(by, 0), seconds));
    return PauseFor(seconds);
}
