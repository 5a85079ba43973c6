#include "games/attention/dialvex/lock/lock.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/pointer.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/angle_of.h"
#include "games/attention/dialvex/lock/entry_list.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

namespace {

/// A finger that crosses the dial's middle jumps by more, which tells nothing of the way it turns.
constexpr float LARGEST_TURN_A_FRAME = 100;
/// A drag that ends within this of its start has come back to it.
constexpr float NO_TURN = 0.01f;
/// A number stays until the dial is so far past the middle between it and the next. A finger that rolls while it is
/// lifted turns the dial by less.
constexpr float FIRM_HOLD = 1.5f;
/// On the card of entries, below the row that its caption takes.
constexpr size_t FEWEST_ROWS = 2;
constexpr float SWING_SECONDS = 0.7f;
constexpr float DEGREES_A_NUMBER = 360.0f / LockNumber::FULL_TURN;
/// The share of its width that is seen.
constexpr float OPEN_DOOR_WIDTH = 0.1f;

}  // namespace

void Lock::SetCombination(std::vector<LockNumber> combination, int step, int firstAtMark) {
    List_UnlockCombination = std::move(combination);
    dialStep = std::ranges::count(STEPS, step) > 0 ? step : STEPS.back();
    for (int i = 0; i < std::ssize(STEPS); ++i) dial->Child(i)->SetActive(STEPS[i] == dialStep);
    for (int i = 0; i < slots->ChildCount(); ++i) slots->Child(i)->SetActive(i < std::ssize(List_UnlockCombination));
    numberAtMark = firstAtMark;
    SetDial(DEGREES_A_NUMBER * static_cast<float>(firstAtMark));
    door->scale.x = 1;
    // A finger that was lifted while the lock was hidden has not been heard of.
    drag.reset();
    MagnifyBubble->Hide();
    b_isUnlocked = false;
    ResetInput();
    ShowState();
}

void Lock::ResetInput() {
    List_Input.clear();
    ShowInput();
}

void Lock::Unlock() {
    if (std::exchange(b_isUnlocked, true)) return;
    if (object->IsShown()) StartRoutine(SwingOpen());
    ShowState();
}

Routine Lock::SwingOpen() {
    for (float t = 0; t < SWING_SECONDS; t += Clock::FrameTime()) {
        door->scale.x = Lerp(1, OPEN_DOOR_WIDTH, SmoothStep(t / SWING_SECONDS));
        co_await NextFrame();
    }
}

// The numbers stay upright: upside down, 60 and 90 are mistaken for each other.
void Lock::SetDial(float degrees) {
    dial->rotation = degrees;
    for (const auto& number : dial->All<Label>()) number->object->rotation = -degrees;
}

void Lock::ShowInput() {
    inputList->Show(List_Input);
    const size_t rows = std::max({List_Input.size(), List_UnlockCombination.size(), FEWEST_ROWS});
    inputCard->size.y = EntryList::ROW_PITCH * static_cast<float>(rows + 1);
}

void Lock::ShowState() {
    treasure->SetActive(b_isUnlocked);
    padlock->image = b_isUnlocked ? "./art/unlocked.svg" : "./art/locked.svg";
    stateText->text = Localized(b_isUnlocked ? "QDVX_Unlocked" : "QDVX_Locked");
    stateText->color = b_isUnlocked ? Palette::Right : Palette::Wrong;
}

float Lock::AngleOfFinger(const Pointer& pointer) const {
    const Vec2 place = pointer.PositionIn(object);
    return AngleOf(place);
}

// The numbers rise clockwise, so an anticlockwise turn brings higher ones to the mark.
void Lock::ReadMark() {
    const float sector = DEGREES_A_NUMBER * static_cast<float>(dialStep);
    const float past = std::remainder(dial->rotation - DEGREES_A_NUMBER * static_cast<float>(numberAtMark), 360.0f);
    if (std::abs(past) < sector / 2 + FIRM_HOLD) return;
    numberAtMark = RoundToEven(Repeat(dial->rotation, 360) / sector) * dialStep % LockNumber::FULL_TURN;
}

E_No_Direction Lock::WayTurned() const {
    return drag->f_TotalOffset < -NO_TURN ? E_No_Direction::DIR_CW : E_No_Direction::DIR_AC;
}

void Lock::Seize(const Pointer& pointer) {
    if (drag) return;
    drag = DialDrag{.finger = pointer.finger, .f_Angle = AngleOfFinger(pointer)};
    MagnifyBubble->GetBelow<Label>()->text = std::to_string(numberAtMark);
    wayArrow->object->Hide();
    MagnifyBubble->Show();
}

void Lock::Turn(const Pointer& pointer) {
    if (!drag || drag->finger != pointer.finger) return;
    const float angle = AngleOfFinger(pointer);
    const float turn = std::remainder(angle - std::exchange(drag->f_Angle, angle), 360.0f);
    if (std::abs(turn) < LARGEST_TURN_A_FRAME) drag->f_TotalOffset += turn;
    if (std::abs(turn) > NO_TURN) drag->hasTurned = true;
    wayArrow->object->SetActive(drag->hasTurned);
    ShowWay(wayArrow, WayTurned());

    const int before = numberAtMark;
    SetDial(dial->rotation + turn);
    ReadMark();
    if (numberAtMark == before) return;
    MagnifyBubble->GetBelow<Label>()->text = std::to_string(numberAtMark);
    clicked();
}

void Lock::LetGo(const Pointer& pointer) {
    if (!drag || drag->finger != pointer.finger) return;
    const E_No_Direction way = WayTurned();
    const bool hasTurned = std::exchange(drag, std::nullopt)->hasTurned;
    MagnifyBubble->Hide();
    if (!hasTurned || b_isUnlocked) return;
    SetDial(DEGREES_A_NUMBER * static_cast<float>(numberAtMark));
    Enter({numberAtMark, way});
}

void Lock::Enter(LockNumber entry) {
    if (std::ssize(List_Input) == LockNumber::uS_MAX_INPUT) ResetInput();
    List_Input.push_back(entry);
    if (List_Input == List_UnlockCombination) Unlock();
    ShowInput();
    entered();
}
