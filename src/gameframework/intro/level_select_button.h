#pragma once

#include <array>

#include "engine/core/component.h"
#include "shell/kit/button_look.h"

class OpacityGroup;

/// One level in the intro's list: a bead that is open, selected or locked.
class LevelSelectButton : public Component {
public:
    // The looks
    static constexpr int UNLOCKED = 0;
    static constexpr int SELECTED = 1;
    static constexpr int LOCKED = 2;
    static constexpr int UNLOCKING = 3;

    // Set in the scene
    /// The bead with the level's number. Its object has an opacity group.
    Ref<ButtonLook> bead;
    /// Its colours while it is unlocked and while it is selected.
    std::array<ButtonColors, 2> background{ButtonColors::Deck, ButtonColors::Selected};
    /// What is seen in its place while the level is locked.
    Ref<OpacityGroup> levelLock;

    /// The look on show.
    int c_index = UNLOCKED;
    /// It has been opened by `UnlockLvl`.
    bool b_unlock = false;

    /// A locked button changes only if `initial` is set, and one that is being unlocked not at all.
    void SetBackground(int look, bool initial);
    /// Lets the lock melt into the selected look.
    void UnlockLvl();

    void WhenHidden() override;

private:
    Routine Unlock();
    void ShowLook(int look);
    /// From 0, only the lock, to 1, only the bead.
    void ShowOpenness(float share);
};
