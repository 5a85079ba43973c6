#pragma once

#include <vector>

#include "engine/core/component.h"
#include "shell/menu/shape_marks.h"

class GameButtonDragClick;
class MainGameButtonScript;
class ScrollView;

/// The carousel: one category's games in a row without ends, which always comes to rest with one of them centred.
/// It sits on the content of a scroll view. Distances from the centre are in world units, moves in canvas units.
class InfiniteScroll : public Component, public ShapeMarks {
public:
    /// From one button to the next, in the content's units and in the world.
    static constexpr float i_MAX_DISTANCE = 300;
    static constexpr float MAXDIST = 3.5f;

    Ref<MainGameButtonScript> buttonScript;
    Ref<Object> center;
    Ref<ScrollView> LessPanel;
    /// The category on show; −1 before the first.
    int i_PanelChoice = -1;
    /// The button nearest to the centre.
    int i_CurrentIndex = 0;

    /// Lays out the buttons of `i_PanelChoice`, the first one centred.
    void Init();
    /// Glides to a button. Ignored during a drag.
    void MoveToCenter(int m_Choice);
    /// Takes the content one smooth step towards that x.
    void LerpToButton(float position);
    /// Gives the content the height and the scale of its placeholder.
    void UpdateLayout();

    // The scroll view's events
    void OnUpdate();
    void StartDrag();
    void OnDrag();
    void EndDrag();

    void WhenShown() override;
    void EveryFrame() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    int Count() const { return static_cast<int>(GameButton.size()); }
    Ref<Object> ButtonAt(int index) const;
    float DistanceToCenter(int index) const;
    float WrapDistance() const;
    /// The content's x at which that button is centred.
    float CentringX(int index) const;
    void CentreOn(int index);
    void LayOutAround(int index);
    bool IsShortSwipe() const;
    Routine NoteFirstMove();
    Routine Settle();
    Routine Glide(int index);

    std::vector<Ref<GameButtonDragClick>> GameButton;
    bool b_isDragging = false;
    /// When the last drag began: the nearest button, the pointer's x in pixels and the content's x.
    int i_StartIndex = 0;
    float f_TouchPos = 0;
    float f_StorageDist = 0;
    /// The content's x one frame later.
    float f_EndPos = 0;
    /// The content's x in the last frame.
    float f_PositionChecking = 0;
};
