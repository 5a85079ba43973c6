#pragma once

#include <vector>

#include "engine/core/component.h"
#include "games/attention/dialvex/lock/lock_number.h"

class Picture;

/// Shows entries of a combination on its object's children, each with its curved arrow.
class EntryList : public Component {
public:
    /// From one small entry to the next.
    static constexpr float ROW_PITCH = 84;

    void Show(const std::vector<LockNumber>& entries);
};

/// The curved arrow that shows which way to turn. It is Base for clockwise, and mirrored in another colour else.
Ref<Picture> AddTurnArrow(Ref<Object> parent, const Placement& placement);
void ShowWay(Ref<Picture> arrow, E_No_Direction way);
/// Large ones side by side on a white card, to be learnt.
Ref<EntryList> AddCombinationRow(Ref<Object> parent, const Placement& placement);
/// Empty frames, in the places of the small ones.
Ref<Object> AddSlotColumn(Ref<Object> parent, const Placement& placement);
/// Small ones below each other, as they are entered.
Ref<EntryList> AddInputColumn(Ref<Object> parent, const Placement& placement);
