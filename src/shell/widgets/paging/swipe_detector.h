#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class OpacityGroup;
class Picture;

/// A strip of pages that follows a finger anywhere on the screen, and turns by one page when that is lifted.
class SwipeDetector : public Component {
public:
    /// The strip, which shows its first page at the start, and the pages on it.
    Ref<Object> theSlidingObject;
    std::vector<Ref<Object>> theObjects;
    int WidthBetweenObjects = 0;
    std::vector<Ref<Picture>> dots;
    /// Fades in on the last page.
    Ref<OpacityGroup> DoneButton;
    /// Optional: nothing is swiped while it is shown.
    Ref<Object> theBlocker;
    /// The seconds of a slide, and those after the app's start in which touches are ignored.
    float f_timeSpeed = 0.5f;
    /// A finger that strays no further sideways than this is tapping, and moves nothing.
    float deadZone = 0;
    Color activeColor = Color::White;
    Color inactiveColor{0.5f, 0.5f, 0.5f, 1};

    bool b_allowSwipe = true;
    /// The present page.
    int goalTracker = 0;

    /// Shows the first page at once.
    void Reset();
    /// Slides on by so many pages, or back, as far as there are any.
    void TurnBy(int pages);

    void WhenStarted() override;
    void EveryFrame() override;

private:
    void Follow(Vec2 position);
    void Release();
    void ShowDots();
    Routine Slide(Vec3 from, Vec3 to);
    Routine FadeInDoneButton();

    /// The strip's local x for each page.
    std::vector<float> goal;
    /// Where the finger was last seen, and how far it has come to the left; in pixels.
    Vec2 startPos;
    float DistanceMoved = 0;
    /// It has left the dead zone.
    bool following = false;
};
