/*
 * Keeps a draggable row of level buttons resting on one of them. `OnUpdate` follows the finger
 * and, unless a glide is running, picks the nearest button; with no drag under way it also eases
 * the row towards it. `StartDrag` and `EndDrag` bracket a swipe, after which `Settle` waits for
 * the scrolling to slow and passes the choice to `MoveToCenter`. The `Glide` started there holds
 * `moving`, so that `OnUpdate` can't change the choice on the way, and decides at its end whether
 * the game starts.
 */
#include "shell/menu/levels/infinite_scroll_level.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/intro/level_select_button.h"

namespace {

constexpr float CHOSEN_SCALE = 1.2f;
/// A locked level counts as this many times farther away.
constexpr float LOCKED_WEIGHT = 100;
constexpr float SETTLING_SPEED = 800;
constexpr float GLIDE_SECONDS = 0.3f;
// The share of the remaining way covered per second: a frame of 1/60 s takes a sixth of it.
constexpr float GLIDE_RATE = 10;

int Sign(float value) { return (value > 0) - (value < 0); }

}  // namespace

void InfiniteScrollLevel::AwakeInit(bool /*b_levelUp*/) {
    OnUpdate();
    buttons.at(minButtonNum)->SetScale(CHOSEN_SCALE);
    object->size.x = static_cast<float>(maxLevel) * LEVEL_WIDTH;
    // Index is level − 1: with `maxLevel` 3, buttons 0 to 2 stay open and those from 3 on are
    // locked.
    for (int i = maxLevel; i < std::ssize(buttons); ++i) {
        buttons.at(i)->Get<LevelSelectButton>()->SetBackground(LevelSelectButton::LOCKED, true);
    }
}

void InfiniteScrollLevel::UnlockLevel(int level) { buttons.at(level)->Get<LevelSelectButton>()->UnlockLvl(); }

void InfiniteScrollLevel::SetLook(int index, bool selected) {
    buttons.at(index)->SetScale(selected ? CHOSEN_SCALE : 1);
    buttons.at(index)->Get<LevelSelectButton>()->SetBackground(
        selected ? LevelSelectButton::SELECTED : LevelSelectButton::UNLOCKED, false);
}

void InfiniteScrollLevel::OnUpdate() {
    FollowDirection();
    if (moving) return;
    minButtonNum = NearestButton();
    if (!dragging) LerpToButton(-buttons.at(minButtonNum)->at.x);
}

void InfiniteScrollLevel::FollowDirection() {
    float x = Input::PointerPosition().x;
    // The product is negative just when this step goes against the first direction: set off right
    // (1), then 300 to 290 gives −1. A still pointer or an unset direction gives 0.
    if (b_dragDown && Sign(x - lastPos) * direction < 0) b_ignoreMovement = true;
    if (direction == 0 && startIndex == minButtonNum) direction = Sign(x - touchPos);
    lastPos = x;
}

int InfiniteScrollLevel::NearestButton() const {
    int nearest = 0;
    float least = std::numeric_limits<float>::max();
    for (int i = 0; i < std::ssize(buttons); ++i) {
        float distance = std::abs(center->WorldPosition().x - buttons[i]->WorldPosition().x);
        // A locked button 5 away counts as 500, so an open one 390 away is chosen instead.
        if (buttons[i]->Get<LevelSelectButton>()->c_index == LevelSelectButton::LOCKED) distance *= LOCKED_WEIGHT;
        if (distance <= least) {
            least = distance;
            nearest = i;
        }
    }
    return nearest;
}

void InfiniteScrollLevel::LerpToButton(float position) {
    object->at.x = Lerp(object->at.x, position, SmoothStep(GLIDE_RATE * Clock::FrameTime()));
    SetLook(minButtonNum, true);
    if (prevButton != minButtonNum) SetLook(prevButton, false);
    prevButton = minButtonNum;
}

void InfiniteScrollLevel::StartDrag() {
    StopAllRoutines();
    // Stopping the routines may cut a `Glide` off before it clears `moving`; left set, it would
    // keep `OnUpdate` from choosing a button.
    moving = b_ignoreMovement = false;
    dragging = b_dragDown = true;
    direction = 0;
    startIndex = minButtonNum;
    touchPos = lastPos = Input::PointerPosition().x;
}

void InfiniteScrollLevel::EndDrag() {
    b_dragDown = false;
    StartRoutine(Settle());
}

Routine InfiniteScrollLevel::Settle() {
    auto view = center->Get<ScrollView>();
    // Measured before the wait, while the pointer is still where the finger left it.
    int swipe = Sign(Input::PointerPosition().x - touchPos);
    co_await Until([&] { return std::abs(view->velocity.x) <= SETTLING_SPEED; });
    // A short swipe that left the nearest button unchanged still moves one level on. From button
    // 2, a swipe to the left gives −1, hence 3; the clamp holds the row at its ends. A longer drag
    // has already changed `minButtonNum` in `OnUpdate`.
    if (startIndex == minButtonNum && !b_ignoreMovement && swipe == direction) {
        minButtonNum = std::clamp(minButtonNum - swipe, 0, static_cast<int>(buttons.size()) - 1);
    }
    // A drag that ends on the level it began on is no tap on it.
    ignoreLoad = true;
    MoveToCenter(minButtonNum);
}

void InfiniteScrollLevel::MoveToCenter(int choice) {
    // This also ends `Settle` when the call comes from there, so nothing should follow that call.
    StopAllRoutines();
    dragging = false;
    center->Get<ScrollView>()->velocity /= 100;
    StartRoutine(Glide(choice));
}

Routine InfiniteScrollLevel::Glide(int choice) {
    for (int i = 0; i < std::ssize(buttons); ++i) {
        if (i != choice) SetLook(i, false);
    }
    minButtonNum = choice;
    moving = true;
    auto button = buttons.at(choice);
    button->SetScale(CHOSEN_SCALE);
    for (float t = 0; t < GLIDE_SECONDS; t += Clock::FrameTime()) {
        object->at.x = Lerp(object->at.x, -button->at.x, GLIDE_RATE * Clock::FrameTime());
        co_await NextFrame();
    }
    // The loop above only approaches the target, so the last step sets it exactly.
    object->at.x = -button->at.x;
    SetLook(choice, true);
    moving = false;

    // A tap on a level that was not the selected one just centres it; `prevButton` then remembers
    // it, and the next tap plays.
    bool plays = prevButton == choice && !ignoreLoad;
    ignoreLoad = false;
    prevButton = choice;
    if (plays) introGame->PlayGame();
}
