#include "games/attention/dialvex/lock/lock.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/input/pointer.h"
#include "engine/math/maths.h"
#include "games/attention/dialvex/lock/entry_list.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

namespace {

/// A finger that crosses the dial's middle jumps by more, which tells nothing of the way it turns.
constexpr float LARGEST_TURN_A_FRAME = 100;
/// A drag that ends within this of its start has come back to it.
constexpr float NO_TURN = 0.01f;

}  // namespace

void Lock::SetCombination(std::vector<LockNumber> combination, int step) {
    List_UnlockCombination = std::move(combination);
    dialStep = std::ranges::count(STEPS, step) > 0 ? step : STEPS.back();
    for (int i = 0; i < std::ssize(STEPS); ++i) dial->Child(i)->SetActive(STEPS[i] == dialStep);
    dial->rotation = 0;
    b_isUnlocked = false;
    ResetInput();
    ShowState();
}

void Lock::ResetInput() {
    List_Input.clear();
    inputList->Show(List_Input);
}

void Lock::Unlock() {
    b_isUnlocked = true;
    ShowState();
}

void Lock::ShowState() {
    padlock->image = b_isUnlocked ? "./art/unlocked.svg" : "./art/locked.svg";
    stateText->text = Localized(b_isUnlocked ? "QDVX_Unlocked" : "QDVX_Locked");
    stateText->color = b_isUnlocked ? Palette::Right : Palette::Wrong;
}

float Lock::AngleOf(const Pointer& pointer) const {
    const Vec2 place = pointer.PositionIn(object);
    return Degrees(std::atan2(place.y, place.x));
}

// The numbers rise clockwise, so an anticlockwise turn brings higher ones to the mark.
int Lock::NumberAtMark() const {
    const int sectors = LockNumber::FULL_TURN / dialStep;
    return RoundToEven(Repeat(dial->rotation, 360) / 360 * static_cast<float>(sectors)) % sectors * dialStep;
}

void Lock::Seize(const Pointer& pointer) {
    if (drag) return;
    drag = DialDrag{.finger = pointer.finger, .f_Angle = AngleOf(pointer)};
    MagnifyBubble->GetBelow<Label>()->text = std::to_string(NumberAtMark());
    MagnifyBubble->Show();
}

void Lock::Turn(const Pointer& pointer) {
    if (!drag || drag->finger != pointer.finger) return;
    const float angle = AngleOf(pointer);
    const float turn = std::remainder(angle - std::exchange(drag->f_Angle, angle), 360.0f);
    if (std::abs(turn) < LARGEST_TURN_A_FRAME) drag->f_TotalOffset += turn;
    if (std::abs(turn) > NO_TURN) drag->hasTurned = true;

    const int before = NumberAtMark();
    dial->rotation += turn;
    if (NumberAtMark() == before) return;
    MagnifyBubble->GetBelow<Label>()->text = std::to_string(NumberAtMark());
    clicked();
}

void Lock::LetGo(const Pointer& pointer) {
    if (!drag || drag->finger != pointer.finger) return;
    const DialDrag ended = *std::exchange(drag, std::nullopt);
    MagnifyBubble->Hide();
    if (!ended.hasTurned || b_isUnlocked) return;
    Enter({NumberAtMark(), ended.f_TotalOffset < -NO_TURN ? E_No_Direction::DIR_CW : E_No_Direction::DIR_AC});
}

void Lock::Enter(LockNumber entry) {
    if (std::ssize(List_Input) == LockNumber::uS_MAX_INPUT) ResetInput();
    List_Input.push_back(entry);
    inputList->Show(List_Input);
    if (List_Input == List_UnlockCombination) Unlock();
}
