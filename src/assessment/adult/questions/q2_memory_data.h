#pragma once

#include <vector>

#include "engine/core/component.h"

class AnswerMark;
class ChoiceLook;
class GameController;
class Label;

/// Asks for today's date in between, unless the user declines, and judges each entry at once. It scores nothing.
class Q2_MemoryData : public Component {
public:
    enum Field { YEAR, MONTH, DAY, WEEKDAY, FIELD_COUNT };
    /// The calendar leaf of a field.
    struct Leaf {
        Ref<ChoiceLook> choice;
        Ref<Label> entry;
        Ref<AnswerMark> mark;
    };

    Ref<GameController> myController;
    /// The three views, one after the other: the intro, the offer, the leaves.
    Ref<Object> Qn2Field;
    Ref<Object> YesNo;
    Ref<Object> Date;
    /// By `Field`.
    std::vector<Leaf> leaves;
    Ref<Object> NumPad;
    Ref<Object> WeekPad;
    /// Stands in the pads' place while no leaf is open.
    Ref<Object> prompt;

    /// The fields that have been answered rightly.
    int Correct = 0;

    void WhenShown() override;
    void ClickStart() { ShowView(YesNo); }
    void ClickYesNo(bool wanted);
    /// Opens a field that has not been answered, or with `FIELD_COUNT` none.
    void ClickDate(int field);
    /// A digit, or a weekday from 0 for Monday.
    void NumberButton(int mydate);

private:
    void ShowView(Ref<Object> view);
    void ClearEntry(int field);
    void Judge(bool right);
    void End();
    Routine EndAfter(float seconds);

    int openField = FIELD_COUNT;
    std::string typed;
    int answeredFields = 0;
    bool isOver = false;
};
