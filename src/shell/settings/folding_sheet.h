#pragma once

#include "engine/core/component.h"

class Label;
class OpacityGroup;
class ScrollView;

/// A page of the settings that needs more room than the others. Collapsed it lies below the setting buttons; expanded
/// it takes their room.
class FoldingSheet : public Component {
public:
    // Set in the scene
    Ref<OpacityGroup> settingGrp;
    /// The page's sheet, and its height when collapsed and when expanded.
    Ref<Object> scrollRect;
    float orginScrollSize = 0;
    float scrollUpLandscapeSize = 0;
    float scrollUpPortraitSize = 0;
    Ref<ScrollView> myScroll;
    /// Covers the content until the page is expanded. May be none.
    Ref<Object> expandArea;
    /// Ties the collapsed page to its button.
    Ref<Object> stem;
    /// Of the button that folds the page; the arrow turns as it expands.
    Ref<Object> arrow;
    Ref<Label> foldCaption;
    /// Fades a second.
    float fadingSpeed = 2;

    /// The page is expanded, or expanding.
    bool b_scrollUp = false;

    // Both are ignored while a fade runs.
    /// Expands a collapsed page and collapses an expanded one.
    void OnScrollDown();
    /// Expands the page.
    void OnClick();

    void UpdateScrollSize() { Pose(b_scrollUp ? 1 : 0); }

    void WhenShown() override { UpdateScrollSize(); }
    void WhenHidden() override;

protected:
    Routine Fade(bool expand, float seconds, float pause = 0);

private:
    /// From 0, collapsed, to 1.
    void Pose(float expansion);

    bool b_running = false;
};
