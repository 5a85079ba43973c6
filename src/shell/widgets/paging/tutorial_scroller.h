#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/input/pointer.h"

class Picture;

/// Turns a strip of pages in a scroll view into a paged view with dots and buttons for the previous and the next page.
class Tutorial_Scroller : public Component {
public:
    Ref<Object> pre_pageBtn;
    Ref<Object> nxt_pageBtn;
    /// The scroll view's content, and the pages on it.
    Ref<Object> panel;
    std::vector<Ref<Object>> instructionObj;
    /// The dots, one a page.
    std::vector<Ref<Picture>> button;
    int c_page = 0;

    int PageCount() const { return static_cast<int>(button.size()); }

    /// Slides to that page in a tenth of a second.
    void ClickButton(int i);
    /// Slides to the page whose number is this object's place among its siblings.
    void ClickButton() { ClickButton(object->SiblingIndex()); }
    void NextPage();
    void PrePage();

    // For the beginning, the course and the end of a drag
    void CheckInitialDirection(const Pointer& pointer);
    void CheckDirection();
    /// Goes on by one page in the drag's direction, however long it was, or to the nearest one if it has turned round.
    void SnapToNearestPage();

    void WhenShown() override { ClickButton(0); }
    void EveryFrame() override { ShowButtons(); }

private:
    Routine MoveToPage(int i);
    void Turn(int step);
    int NearestPage() const;
    void SetPage(int page);
    void ShowButtons();
    void StopCoasting();
    void ForgetDirection() { b_left = b_right = b_ignore = false; }

    /// The pointer's x at the last check.
    float startDrag = 0;
    /// The drag asks for the previous page, for the next one, or has turned round.
    bool b_left = false;
    bool b_right = false;
    bool b_ignore = false;
};
