#pragma once

#include <vector>

#include "engine/core/component.h"

class Button;
class ChoiceLook;
class Label;

/// Buttons of which a fixed number must be selected before the answer can be confirmed.
class MultipleChoice : public Component {
public:
    std::vector<Ref<ChoiceLook>> choices;
    /// Tells how many are selected.
    Ref<Label> counter;
    Ref<Button> submitButton;

    /// Begins with none selected.
    void Open(int wantedCount);
    /// With as many selected as are wanted, only those react.
    void ClickAns(int index);
    /// Keeps the selection as it is until the next opening. False while too few are selected.
    bool Confirm();
    std::vector<int> Selected() const;

private:
    bool IsFull() const { return std::ssize(Selected()) == wanted; }
    void ShowCount();

    int wanted = 0;
    bool confirmed = false;
};
