#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "games/attention/dialvex/lock/lock_number.h"

class EntryList;
class Label;
class Picture;
struct Pointer;

/// The safe's dial. A drag turns it; lifting the finger enters the number at the mark with the way it was turned. The
/// lock opens when the entries are the combination, and then stays open.
class Lock : public Component {
public:
    /// From one number to the next, on each of the dial's faces.
    static constexpr std::array STEPS = {10, 5, 2, 1};

    // Set in the scene
    /// What turns. Its children are the faces.
    Ref<Object> dial;
    /// It holds the dial by a hinge at the left, and hides the treasure until it swings open.
    Ref<Object> door;
    Ref<Object> treasure;
    /// As many of its children are shown as the combination has entries.
    Ref<Object> slots;
    /// It holds the slots and the entries, and grows with them.
    Ref<Object> inputCard;
    /// The number at the mark while the dial is turned, and the way that would be entered with it.
    Ref<Object> MagnifyBubble;
    Ref<Picture> wayArrow;
    Ref<EntryList> inputList;
    Ref<Picture> padlock;
    Ref<Label> stateText;
    /// Another number has come to the mark.
    Event<> clicked;
    Event<> entered;

    std::vector<LockNumber> List_UnlockCombination;
    std::vector<LockNumber> List_Input;
    bool b_isUnlocked = false;

    /// Locks it anew, with the face for that step and `firstAtMark` at the mark; the finest face serves for any other
    /// step.
    void SetCombination(std::vector<LockNumber> combination, int step, int firstAtMark);
    /// Drops the entries. The dial stays as it stands.
    void ResetInput();
    void Unlock();
    /// It has all the entries that it needs, and they are not the combination.
    bool InputIsWrong() const { return !b_isUnlocked && List_Input.size() >= List_UnlockCombination.size(); }
    bool IsBeingTurned() const { return drag.has_value(); }
    int NumberAtMark() const { return numberAtMark; }

    void Seize(const Pointer& pointer);
    void Turn(const Pointer& pointer);
    void LetGo(const Pointer& pointer);

private:
    /// Angles are in degrees, anticlockwise.
    struct DialDrag {
        int finger = 0;
        /// The finger's, around the dial's middle.
        float f_Angle = 0;
        float f_TotalOffset = 0;
        bool hasTurned = false;
    };

    float AngleOfFinger(const Pointer& pointer) const;
    E_No_Direction WayTurned() const;
    void Enter(LockNumber entry);
    void SetDial(float degrees);
    void ReadMark();
    Routine SwingOpen();
    void ShowInput();
    void ShowState();

    std::optional<DialDrag> drag;
    int dialStep = 1;
    int numberAtMark = 0;
};
