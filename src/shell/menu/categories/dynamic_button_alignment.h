#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "shell/menu/shape_marks.h"

class TransitionLine;

/// The category menu, whose buttons stand on an arc or in a row and swing from the one to the other. Its object is the
/// arc's centre and carries the two alignments that give the places, and the `ViewButtonAlignment`. Its
/// placeholders mark that centre; they have the menu's parent and anchors, as has the mark of the row.
class DynamicButtonAlignment : public Component, public ShapeMarks {
public:
    /// The two shapes, where one is chosen by number.
    static constexpr int ROW = 1;
    static constexpr int ARC = 2;
    static constexpr int i_NumOfCirclePoints = 60;

    /// From left to right.
    std::vector<Ref<Object>> Arr_Buttons;
    Ref<TransitionLine> TL;
    /// The menu rests at the height of the row also while its buttons stand on the arc.
    bool b_setting = false;
    /// The way of the running or the next morph. It turns round at the end of each.
    bool b_circleToStraight = true;
    /// Set to ask for a morph; cleared at its end.
    bool b_Update = false;

    void Init();
    void CalculateEndPoints();
    bool isCircleToStraight() const { return b_circleToStraight; }
    void SetCircleToStraight(bool toRow) { b_circleToStraight = toRow; }
    /// In the row, this button changes places with the one that belongs in the middle.
    void BringToMiddle(Ref<Object> button);
    /// Onto the arc, or into the row, at once.
    void ResetAll();
    void JumpToRow();
    /// Works the places out anew for the screen's size.
    void UpdateLayout();
    void UpdatePosition() { startingPos = MarkForScreen()->at; }

    const std::vector<Ref<Object>>& GetButtons() const { return Arr_Buttons; }
    const std::vector<Ref<Object>>& GetButtonRectTransform() const { return Arr_Buttons; }
    static int GetNumOfCirclePoints() { return i_NumOfCirclePoints; }
    /// From the last button's place to the first one's. Throws for what is no shape.
    std::vector<Vec2> GetButtonsPos(int _choice) const;
    /// For what is no shape, the line as it is drawn now.
    std::vector<Vec2> GetLinePointsPos(int _choice) const;
    Vec2 GetDynamicMenuPos(bool _isStraightAlignment) const;
    /// How far the menu has come from the arc (0) to the row (1).
    float Straightness() const;

    void WhenStarted() override { Init(); }
    void WhenShown() override;
    void EveryFrame() override;

private:
    /// What sets one button's pace and curve in a morph.
    struct Journey {
        float length;
        Vec2 centre;
    };

    Vec2 PlaceOf(size_t button, bool inRow) const;
    /// Ends any morph, with the menu and its buttons exactly in that shape.
    void ResetArrLerp(bool inRow);
    void MoveTowardsPoint(Vec2 target, float delay);
    void InitArrLerp();
    /// Gives whether all buttons have arrived.
    bool ArrLerp();
    Routine SlideAlongRow();

    Vec2 startingPos;
    Ref<Object> middleButton;
    bool restsInRow = false;
    std::vector<Vec2> Arr_ToStraightButtonsPos;
    std::vector<Vec2> Arr_ToCircleButtonsPos;
    std::vector<Vec2> Arr_StraightLinePoints;
    std::vector<Vec2> Arr_CircleLinePoints;
    std::vector<Journey> journeys;
    /// None while no morph runs.
    std::optional<float> f_startTime;
};
