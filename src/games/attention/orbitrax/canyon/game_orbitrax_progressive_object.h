#pragma once

#include "engine/core/clock.h"
#include "engine/core/component.h"

/// A tile, whose cells come and go a few at a time, the last one first.
class Game_Orbitrax_ProgressiveObject : public Component {
public:
    Routine ActivateObjects() {
        for (int i_index = object->ChildCount() - 1, shown = 0; i_index >= 0; --i_index) {
            object->Child(i_index)->Show();
            if (++shown % CELLS_A_FRAME == 0) co_await Seconds(Clock::STEP);
        }
    }

    Routine DestroyObject() {
        for (int i_index = object->ChildCount() - 1; i_index >= 0; --i_index) {
            object->Child(i_index)->Hide();
            co_await Seconds(Clock::STEP);
        }
        object->Destroy();
    }

private:
    static constexpr int CELLS_A_FRAME = 3;
};
