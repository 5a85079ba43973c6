#pragma once

#include "engine/core/component.h"

/// Makes its category button the one in the middle of the menu. The menu's alignment does the moving.
class SelectedButtonToTarget : public Component {
public:
    /// It is the middle button by the next frame step; until then the menu takes no taps.
    void OnClickedButton();
    /// Goes through the same steps again for the button that is the middle one already.
    void OnClickedInstantTrans();
    /// Makes that button the middle one at once.
    static void OnClickedInstant(Ref<Object> button);
    /// No button is in the middle.
    void OnClickedReset();

    void EveryFrame() override;

private:
    bool IsInMiddle() const;
    void MarkMove();

    bool b_Update1 = false;
};
