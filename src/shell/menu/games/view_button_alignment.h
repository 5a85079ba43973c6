#pragma once

#include "engine/core/component.h"
#include "shell/menu/shape_marks.h"

class LineExtending;
class MenuButtonManager;

/// The two buttons that change the view, which take turns: "view more" in the carousel, "view less" in the grid. Each
/// carries an opacity group. The placeholders mark the place of the first, and have its parent and anchors.
class ViewButtonAlignment : public Component, public ShapeMarks {
public:
    Ref<MenuButtonManager> menu;
    Ref<Object> ViewMoreButton;
    Ref<Object> ViewLessButton;
    /// The line that the grid scrolls under.
    Ref<LineExtending> ViewLessLine;

    void Init();
    void UpdateLayout();
    /// Brings in the button of the view on show, or sends both away when the menu returns to its arc.
    void StartVBA(bool circleToStraight);
    void ShowAtOnce();
    /// Hides both.
    void ResetAll();

    void WhenShown() override { UpdateLayout(); }
    void EveryFrame() override;

private:
    void ChooseButton();

    Vec2 ViewMore_TargetPos;
    Vec2 ViewLess_TargetPos;
    Ref<Object> arriving;
    /// Its whole way, and how far it has still to come.
    float f_journeyLength = 0;
    float remaining = 0;
};
