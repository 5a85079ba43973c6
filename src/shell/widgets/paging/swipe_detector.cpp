#include "shell/widgets/paging/swipe_detector.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/canvas/screen.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"

namespace {

constexpr float REFERENCE_WIDTH = 1920;
constexpr float DONE_DELAY = 0.5f;

}  // namespace

void SwipeDetector::WhenStarted() {
    Input::SetMultiTouch(false);
    float widths = 0;
    for (const auto& page : theObjects) widths += page->MeasuredSize().x;
    const float pitch = Ratio(widths, static_cast<float>(theObjects.size())) + static_cast<float>(WidthBetweenObjects);
    for (size_t i = 0; i < theObjects.size(); ++i) {
        goal.push_back(theSlidingObject->LocalPosition().x - pitch * static_cast<float>(i));
    }
    goalTracker = 0;
    ShowDots();
}

void SwipeDetector::Reset() {
    StopAllRoutines();
    goalTracker = 0;
    ShowDots();
    DoneButton->object->Hide();
    if (!goal.empty()) theSlidingObject->SetLocalPosition({goal.front(), 0, 0});
}

void SwipeDetector::EveryFrame() {
    b_allowSwipe = !(theBlocker && theBlocker->IsShown());
    if (Clock::Now() <= f_timeSpeed || !b_allowSwipe || Input::TouchCount() == 0) return;
    const Touch touch = Input::Touches().front();
    if (touch.phase == Touch::Phase::Began) startPos = touch.position;
    if (touch.phase == Touch::Phase::Moved) Follow(touch.position);
    if (touch.phase == Touch::Phase::Ended) Release();
    if (touch.phase == Touch::Phase::Cancelled && std::exchange(following, false)) TurnBy(0);
}

void SwipeDetector::Follow(Vec2 position) {
    following |= std::abs(position.x - startPos.x) >= deadZone * Canvas::PixelsPerUnit();
    if (!following) return;
    StopAllRoutines();
    const float leftwards = std::exchange(startPos, position).x - position.x;
    DistanceMoved += leftwards;
    theSlidingObject->at.x -= leftwards / Canvas::PixelsPerUnit();
    DoneButton->object->Hide();
}

void SwipeDetector::Release() {
    if (!std::exchange(following, false) && deadZone > 0) return;
    const float threshold = REFERENCE_WIDTH / Screen::Size().x / 2;
    TurnBy((DistanceMoved > threshold) - (DistanceMoved < -threshold));
}

void SwipeDetector::TurnBy(int pages) {
    const int lastPage = static_cast<int>(goal.size()) - 1;
    goalTracker = std::max(std::min(goalTracker + pages, lastPage), 0);
    DistanceMoved = 0;
    ShowDots();

    StopAllRoutines();
    StartRoutine(Slide(theSlidingObject->LocalPosition(), {goal.at(goalTracker), 0, 0}));
    if (goalTracker == lastPage) {
        StartRoutine(FadeInDoneButton());
    } else {
        DoneButton->object->Hide();
    }
}

void SwipeDetector::ShowDots() {
    for (int i = 0; i < std::ssize(dots); ++i) dots[i]->color = i == goalTracker ? activeColor : inactiveColor;
}

Routine SwipeDetector::Slide(Vec3 from, Vec3 to) {
    for (float t = 0; t < f_timeSpeed;) {
        t += Clock::FrameTime();
        theSlidingObject->SetLocalPosition(Lerp(from, to, t / f_timeSpeed));
        co_await NextFrame();
    }
}

Routine SwipeDetector::FadeInDoneButton() {
    co_await Seconds(DONE_DELAY);
    DoneButton->object->Show();
    for (float t = 0; t < 1; t += Clock::FrameTime()) {
        DoneButton->alpha = t;
        co_await NextFrame();
    }
    DoneButton->alpha = 1;
}
