/*
 * Runs a task in which bubbles rise from the panel's foot and must be popped in time. InitTask
 * fixes their number and starts two routines side by side: SpawnBubbles adds to `Bubbles`, and
 * FloatBubbles moves what is in there. A press takes its bubble out of that list and fills a ring
 * of the tally. The task ends in success with the last pop, or otherwise when a bubble gets to the
 * top, so the routines check `Running` after they have waited.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_bubble.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

constexpr int MIN_BUBBLES = 3;
constexpr float MIN_INTERVAL = 1, MAX_INTERVAL = 2;
/// Shares of the smaller side of the room in which they rise.
constexpr float SMALLEST_BUBBLE = 0.1f, LARGEST_BUBBLE = 0.25f;
/// Panel heights a second.
constexpr float FLOAT_SPEED = 0.25f;
constexpr float BURST_SECONDS = 0.15f;
/// So long before a bubble tiny ones rise at its place.
constexpr float FORETOLD_SECONDS = 0.5f;

/// Scenery that swims round and round. It starts at a share of the way and at a height; mirrored, it swims to the
/// right.
void AddFish(Ref<Object> water, Vec2 start, float scale) {
    constexpr float WAY = 1100, SECONDS = 45;
    auto fish = AddPicture(water, "Fish", "./art/fish.svg", {.at = {0, start.y}, .size = {120, 56}})->object;
    fish->scale = {scale, std::abs(scale), 1};
    const auto swim = [start, scale](Ref<Object> self, float progress) {
        // Repeat wraps the place into one lap, so a fish that leaves at one end comes back at the
        // other. With start -0.25, a positive scale and half the way done, the sum is -0.25, wraps
        // to 0.75 and gives x = 275.
        self->at.x = (Repeat(start.x - std::copysign(progress, scale) + 0.5f, 1) - 0.5f) * WAY;
    };
    fish->Add<Animator>()->AddState("Swim", {.length = SECONDS, .loop = true, .pose = swim});
}

}  // namespace

void Game_Twinvo_Bubble::Furnish() {
    AddPicture(object, "Reef", "./art/reef.svg", {.size = {1400, 900}});
    AddFish(object, {-0.25f, 30}, 0.9f);
    AddFish(object, {0.2f, 150}, -0.7f);
    AddFish(object, {0.3f, -110}, -0.9f);
    AddPicture(object, "Surface", "./art/surface.svg", {.size = {1400, 60}, .anchors = Anchors::Top});
    auto water = object->AddChild("Water", Filling());
    bubbleTemplate = water->AddChild("Bubble", {.pivot = Vec2(0.5f, 1)});
    bubbleTemplate->Add<TouchArea>();
    // Presses must reach the touch area of the parent, which is larger than the picture.
    AddPicture(bubbleTemplate, "Image", "./art/bubble.svg")->takesTouches = false;
    bubbleTemplate->SetAside();
}

// Expects a fresh task: `tally` and `poppedBubbles` are built upon here and not reset.
void Game_Twinvo_Bubble::InitTask(int Difficulty) {
    // Difficulty 4 gives 5 bubbles, and from 10 on the limit of 8 holds.
    NumBubblesStart = std::min(Difficulty / 2 + MIN_BUBBLES, TaskLoad::MAX_BUBBLES);
    gameScript->load.bubble_amt = NumBubblesStart;

    Prompt->Say(Localized("Twinvo_Bubbles", std::to_string(NumBubblesStart)));
    // No bubble may hide behind the prompt.
    bubbleTemplate->Parent()->BringToFront();
    // The rising bubbles set the time limit here, not the bar.
    Timer->Hide();
    for (int i = 0; i < NumBubblesStart; ++i) {
        const Vec2 at = 44.0f * PlaceInRows(i, NumBubblesStart, 1) - Vec2(0, 10);
        tally
            .emplace_back(AddShape(object, "Tally", Palette::BaseDark, Picture::ROUND,
                                   {.at = at, .size = {32, 32}, .anchors = Anchors::Top}))
            ->stroke = 4;
    }
    StartRoutine(SpawnBubbles());
    StartRoutine(FloatBubbles());
}

Routine Game_Twinvo_Bubble::SpawnBubbles() {
    for (int spawned = 0; spawned < NumBubblesStart; ++spawned) {
        // The warning's time is taken off the pause, so bubbles still come 1 to 2 seconds apart.
        // MIN_INTERVAL must therefore not be less than FORETOLD_SECONDS.
        co_await Seconds(Chance::Between(MIN_INTERVAL, MAX_INTERVAL) - FORETOLD_SECONDS);
        const Vec2 room = 0.9f * object->MeasuredSize();
        const float side = std::min(room.x, room.y);
        const float diameter = side * Chance::Between(SMALLEST_BUBBLE, LARGEST_BUBBLE);
        // How far from the middle a bubble may come, as a share of the width. In a panel of 1000
        // by 1000, `side` is 900 and `reach` is (450 - 225) / 1000 = 0.225; even the largest
        // bubble, 225 wide, then stays within the panel.
        const float reach = (room.x / 2 - side / 4) / object->MeasuredSize().x;
        const Anchors place = Anchors::At(0.5f + Chance::Between(-reach, reach), 0);
        StartRoutine(Foretell(place));
        co_await Seconds(FORETOLD_SECONDS);
        // The task may have ended during the waits, and no bubble may join it after that.
        if (!Running) co_return;

        // All bubbles start at the foot and rise at one speed, so appending keeps the highest
        // first.
        Ref<Object> bubble = Bubbles.emplace_back(Copy(bubbleTemplate));
        bubble->Get<TouchArea>()->pressed += {this, &Game_Twinvo_Bubble::OnButtonClick, bubble};
        bubble->anchors = place;
        // A small bubble still gets a touch area of full size; only the picture keeps the drawn
        // diameter.
        bubble->size = Vec2(std::max(diameter, Measure::TOUCH) + Measure::GAP);
        bubble->Child(0)->size = Vec2(diameter);
    }
}

Routine Game_Twinvo_Bubble::Foretell(Anchors place) {
    constexpr int BUBBLES = 6;
    constexpr float PITCH = 30, RISE = 420, RISING_SECONDS = 1.2f;
    auto stream = object->AddChild("Stream", {.anchors = place});
    // The stream lies in the way of bubbles and must not catch their presses.
    stream->Add<OpacityGroup>()->blocksInput = false;
    for (int i = 0; i < BUBBLES; ++i) {
        const auto step = static_cast<float>(i);
        // The tiny bubbles start below the panel's foot, from -15 to -165, swaying sideways, with
        // sizes of 18, 24 and 30 in turn.
        AddPicture(stream, "Tiny", "./art/bubble.svg",
                   {.at = {12 * std::sin(2 * step), -PITCH * (step + 0.5f)}, .size = Vec2(18 + 6 * (i % 3))});
    }
    Tween::Fade(stream, 0, RISING_SECONDS, {.ease = Ease::In});
    Tween rising = Tween::Move(stream, Vec2(0, RISE), RISING_SECONDS, {.ease = Ease::Linear});
    // Fade and move last equally long, so the stream is invisible when it is destroyed. It lives
    // on for 0.7 seconds after its bubble has come.
    co_await rising;
    stream->Destroy();
}

Routine Game_Twinvo_Bubble::FloatBubbles() {
    while (Running) {
        const float height = object->MeasuredSize().y;
        for (const Ref<Object>& bubble : Bubbles) {
            // A quarter of the height per second: a bubble has about 4 seconds from foot to top,
            // whatever the panel's size.
            bubble->at.y += height * FLOAT_SPEED * Clock::FrameTime();
            // The top of the picture, not of the larger touch area around it: with sizes 100 and
            // 60, it lies 20 below `at.y`.
            const float top = bubble->at.y - (bubble->size.y - bubble->Child(0)->size.y) / 2;
            // A player who has popped at least one bubble fails; one who has popped none counts as
            // timed out.
            if (top >= height) poppedBubbles > 0 ? gameScript->OnTaskFail(this) : gameScript->OnTaskTimeout(this);
        }
        co_await NextFrame();
    }
}

Routine Game_Twinvo_Bubble::OnButtonClick(Ref<Object> bubble) {
    // A second press during the burst finds the bubble gone from the list and does nothing.
    // Leaving the list also stops FloatBubbles from moving it or ending the task over it.
    if (std::erase(Bubbles, bubble) == 0) co_return;
    PlaySound("./sounds/pop.wav");
    gameScript->AddEvent(TrackEventType::CLICKDOWN_1, 1);
    // The count before this pop is the index of the next empty ring; without its stroke the ring
    // is drawn filled.
    tally[poppedBubbles]->stroke = 0;
    if (++poppedBubbles == NumBubblesStart) gameScript->OnTaskSuccess(this);

    Tween::Scale(bubble->Child(0), 1.5f, BURST_SECONDS, {.ease = Ease::Out});
    Tween burst = Tween::Fade(bubble->Child(0), 0, BURST_SECONDS);
    co_await burst;
    bubble->Destroy();
}

void Game_Twinvo_Bubble::AddEndTaskEvent() {
    gameScript->AddEvent(TrackEventType::BUBBLE_AMT, NumBubblesStart);
    gameScript->AddEvent(TrackEventType::BUBBLE_MAXAMT, TaskLoad::MAX_BUBBLES);
}
