#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// The marker of an event on a play's timeline. A tap shows the event's name for a moment.
class interestingButton : public Component {
public:
    /// Across. The object, which takes the taps, is larger.
    static constexpr float BEAD = 44;

    // Set in the scene
    Ref<Picture> face;
    /// A tick on a success, a cross on an error.
    Ref<Picture> verdict;
    /// On the pop-up, which is hidden at rest.
    Ref<Label> interestingText;
    Ref<Object> interestingPopup;
    /// The pop-up moves there to be shown, out of the window that would cut it, and stays within its sides.
    Ref<Object> popUpLayer;
    /// Unscaled seconds.
    float popUpTime = 1.5f;
    /// The face's image by event type; without one it is a disc.
    std::vector<std::string> eventTypeImages{3};

    void pumpText(const std::string& getText);
    void swapImages(int eventType);
    void changeColor(Color colorIn);
    /// While the pop-up is up, its time starts again.
    void showPop();

    void WhenHidden() override { interestingPopup->Hide(); }

private:
    Routine popUpDisappear();
    void PlacePopUp();

    float popUpRemainingTime = 0;
};
