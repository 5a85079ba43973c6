/*
 * Dresses a marker for its event and shows the event's name above it after a tap. showPop refills
 * the remaining time, and popUpDisappear counts it down, placing the name anew in each frame so
 * that it follows the marker.
 */
#include "headband/displays/timeline/interesting_button.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "headband/eeg_handler.h"
#include "shell/kit/icons.h"

void interestingButton::pumpText(const std::string& getText) { interestingText->text = getText; }

void interestingButton::swapImages(int eventType) {
    if (eventType >= 0 && eventType < std::ssize(eventTypeImages)) face->image = eventTypeImages[eventType];
}

void interestingButton::changeColor(Color colorIn) {
    face->color = colorIn;
    const bool isSuccess = colorIn == EEGHandler::SUCCESS_MARKER;
    verdict->image = IconImage(isSuccess ? "check" : "close");
    verdict->object->SetActive(isSuccess || colorIn == EEGHandler::ERROR_MARKER);
}

void interestingButton::showPop() {
    popUpRemainingTime = popUpTime;
    interestingPopup->SetParent(popUpLayer);
    // A second routine would count the same time down twice as fast.
    if (!interestingPopup->IsActive()) StartRoutine(popUpDisappear());
}

Routine interestingButton::popUpDisappear() {
    interestingPopup->Show();
    while (popUpRemainingTime > 0) {
        PlacePopUp();
        popUpRemainingTime -= Clock::RealFrameTime();
        co_await NextFrame();
    }
    interestingPopup->Hide();
}

void interestingButton::PlacePopUp() {
    constexpr Vec2 PADDING{64, 20};
    constexpr float GAP = 36;
    const Vec2 size = interestingPopup->size = interestingText->PreferredSize() + PADDING;
    const Rect room = popUpLayer->Bounds();
    const Vec3 marker = popUpLayer->FromWorld(object->WorldPosition());
    // In a room from 0 to 1000, a name 300 wide over a marker at 950 is centred at 850. The left
    // bound is applied last, so a name wider than the room still shows its beginning.
    const float x = std::max(std::min(marker.x, room.max.x - size.x / 2), room.min.x + size.x / 2);
    interestingPopup->SetLocalPosition({x, marker.y + GAP + size.y / 2, 0});
}
