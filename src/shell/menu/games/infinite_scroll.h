#pragma once

#include <vector>

#include "shell/menu/shape_marks.h"
#include "shell/widgets/paging/endless_row.h"

class GameButtonDragClick;
class MainGameButtonScript;

/// The carousel: one category's games in a row without ends, which always comes to rest with one of them centred.
class InfiniteScroll : public EndlessRow, public ShapeMarks {
public:
    /// From one button to the next, in the world.
    static constexpr float MAXDIST = 3.5f;

    Ref<MainGameButtonScript> buttonScript;
    Ref<ScrollView> LessPanel;
    /// The category on show; −1 before the first.
    int i_PanelChoice = -1;

    /// Lays out the buttons of `i_PanelChoice`, the first one centred.
    void Init();
    /// Glides to a button. Ignored during a drag.
    void MoveToCenter(int m_Choice);
    /// Takes the content one smooth step towards that x.
    void LerpToButton(float position);
    /// Gives the content the height and the scale of its placeholder.
    void UpdateLayout();

    // The scroll view's events
    void StartDrag();
    void OnDrag();
    void EndDrag();

    void WhenShown() override;
    void AfterFrame() override;

private:
    Ref<ScrollView> View() const override { return LessPanel; }
    int Count() const override { return static_cast<int>(GameButton.size()); }
    Ref<Object> ButtonAt(int index) const override;
    float WrapDistance() const override;
    Routine Settle();
    Routine Glide(int index);

    std::vector<Ref<GameButtonDragClick>> GameButton;
    /// The pointer's x in pixels when the last drag began.
    float f_TouchPos = 0;
};
