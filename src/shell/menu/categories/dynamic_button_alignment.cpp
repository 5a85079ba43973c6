/*
 * Morphs the category buttons between arc and row. `UpdateLayout` works out the places of both
 * shapes; setting `b_Update` then starts a morph, whose first frame records the start time and the
 * buttons' journeys. From then on each frame moves the menu, the line and the buttons, until
 * `ArrLerp` reports that all buttons have arrived and `ResetArrLerp` puts them exactly in place
 * and turns the direction round. In the row, `BringToMiddle` slides the buttons without a morph.
 */
#include "shell/menu/categories/dynamic_button_alignment.h"

#include <algorithm>
#include <stdexcept>

#include "engine/canvas/line_strip.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/menu/categories/radial_buttons_alignment.h"
#include "shell/menu/categories/straight_buttons_alignment.h"
#include "shell/menu/categories/transition_line.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/view_button_alignment.h"

namespace {

constexpr float LERPSPEED = 4;
constexpr float LINE_JOURNEY_LIMIT = 0.38f;
/// On the way back to the arc the buttons go first.
constexpr float RETURN_DELAY = 0.5f;
constexpr float SLIDE_SECONDS = 0.3f;

}  // namespace

void DynamicButtonAlignment::Init() {
    Get<ViewButtonAlignment>()->Init();
    TL->Init(LINE_JOURNEY_LIMIT);
    UpdateLayout();
}

void DynamicButtonAlignment::WhenShown() {
    if (!Arr_ToCircleButtonsPos.empty()) UpdateLayout();
}

void DynamicButtonAlignment::UpdateLayout() {
    UpdatePosition();
    CalculateEndPoints();
    // A running morph picks up the new places by itself, as it reads its targets each frame; a
    // reset here would cut it short.
    if (b_Update) return;
    ResetArrLerp(restsInRow);
    TL->ResetLine();
}

void DynamicButtonAlignment::CalculateEndPoints() {
    auto radial = Get<RadialButtonsAlignment>();
    auto straight = Get<StraightButtonsAlignment>();
    int count = static_cast<int>(Arr_Buttons.size());
    Arr_ToCircleButtonsPos = radial->DoRadialAlignment(count);
    Arr_CircleLinePoints = radial->DoRadialAlignmentLine(i_NumOfCirclePoints);

    Arr_StraightLinePoints = straight->DoStraightAlignmentLine(i_NumOfCirclePoints);
    for (Vec2& point : Arr_StraightLinePoints) point.y = radial->f_radius;
    std::vector<Vec2> row = straight->DoStraightAlignment(count);
    for (Vec2& place : row) place.y = radial->f_radius;
    for (int i = 0; i < count; ++i) {
        // The chosen button and the one in the middle trade places in the row only: of five,
        // button 0 gets place 2 and button 2 gets place 0. The arc keeps its order.
        if (Arr_Buttons[i] == middleButton) std::swap(row[i], row[(count - 1) / 2]);
    }
    Arr_ToStraightButtonsPos.assign(row.rbegin(), row.rend());
}

Vec2 DynamicButtonAlignment::PlaceOf(size_t button, bool inRow) const {
    // Places are stored from right to left and buttons from left to right, so button 0 of 5 has
    // place 4. Throws while the places haven't been worked out.
    return (inRow ? Arr_ToStraightButtonsPos : Arr_ToCircleButtonsPos).at(Arr_Buttons.size() - 1 - button);
}

void DynamicButtonAlignment::ResetArrLerp(bool inRow) {
    StopAllRoutines();
    restsInRow = inRow;
    b_circleToStraight = !inRow;
    b_Update = false;
    f_startTime.reset();
    TL->b_IsTargetcircleToStraight = inRow;
    object->at = GetDynamicMenuPos(inRow || b_setting);
    for (size_t i = 0; i < Arr_Buttons.size(); ++i) Arr_Buttons[i]->at = PlaceOf(i, inRow);
}

void DynamicButtonAlignment::ResetAll() {
    middleButton = nullptr;
    // Comes before `UpdateLayout`, which would leave the buttons alone while `b_Update` is still
    // set.
    ResetArrLerp(false);
    UpdateLayout();
}

void DynamicButtonAlignment::JumpToRow() {
    ResetArrLerp(true);
    UpdateLayout();
}

void DynamicButtonAlignment::BringToMiddle(Ref<Object> button) {
    middleButton = button;
    CalculateEndPoints();
    // On the arc or in a morph the new row places are enough: the buttons reach them by the
    // running or a later morph.
    if (!restsInRow || b_Update) return;
    StopAllRoutines();
    StartRoutine(SlideAlongRow());
}

Routine DynamicButtonAlignment::SlideAlongRow() {
    std::vector<Vec2> from;
    for (const auto& button : Arr_Buttons) from.push_back(button->at);
    for (float t = 0; t < SLIDE_SECONDS;) {
        co_await NextFrame();
        t += Clock::FrameTime();
        for (size_t i = 0; i < from.size(); ++i) {
            Arr_Buttons[i]->at = Lerp(from[i], PlaceOf(i, true), SmoothStep(t / SLIDE_SECONDS));
        }
    }
}

void DynamicButtonAlignment::EveryFrame() {
    if (!b_Update) return;
    if (!f_startTime) {
        InitArrLerp();
        Get<ViewButtonAlignment>()->StartVBA(b_circleToStraight);
    }
    MoveTowardsPoint(GetDynamicMenuPos(b_circleToStraight), b_circleToStraight ? 0 : RETURN_DELAY);
    TL->UpdateLineAnimation(b_circleToStraight);
    if (ArrLerp()) ResetArrLerp(b_circleToStraight);
}

void DynamicButtonAlignment::MoveTowardsPoint(Vec2 target, float delay) {
    // Starts from the current place each frame, which eases the movement. The factor reaches 1 a
    // quarter of a second after the delay, so 0.75 seconds into a return.
    object->at = Lerp(object->at, target, (Clock::Now() - *f_startTime - delay) * LERPSPEED);
}

void DynamicButtonAlignment::InitArrLerp() {
    StopAllRoutines();
    f_startTime = Clock::Now();
    journeys.clear();
    // Pace and curve are taken from the place opposite to the button's own, which makes for a wide, calm swing.
    for (size_t i = 0; i < Arr_Buttons.size(); ++i) {
        Vec2 from = Arr_Buttons[i]->at;
        Vec2 opposite = PlaceOf(Arr_Buttons.size() - 1 - i, b_circleToStraight);
        journeys.push_back({glm::distance(from, opposite), (from + Arr_ToStraightButtonsPos[i]) / 2.0f + Vec2(0, 1)});
    }
}

bool DynamicButtonAlignment::ArrLerp() {
    float covered = (Clock::Now() - *f_startTime) * LERPSPEED * GamePanelManager::f_buttonAnimSpeed;
    bool arrived = true;
    for (size_t i = 0; i < Arr_Buttons.size(); ++i) {
        auto [length, centre] = journeys[i];
        Vec2 target = PlaceOf(i, b_circleToStraight);
        Vec2& at = Arr_Buttons[i]->at;
        // The vector from the centre to the button turns and stretches towards the target's. A
        // short journey reaches factor 1 sooner, as `covered` is the same for all buttons.
        at = centre + Slerp(at - centre, target - centre, covered > length ? 1 : Ratio(covered, length));
        // No swing goes higher than the row, which would be off the screen.
        at.y = std::min(at.y, Arr_ToStraightButtonsPos[i].y);
        arrived = arrived && glm::distance(at, target) <= 0.1f;
    }
    return arrived;
}

std::vector<Vec2> DynamicButtonAlignment::GetButtonsPos(int _choice) const {
    if (_choice != ROW && _choice != ARC) throw std::invalid_argument("Parameter not applicable");
    return _choice == ROW ? Arr_ToStraightButtonsPos : Arr_ToCircleButtonsPos;
}

std::vector<Vec2> DynamicButtonAlignment::GetLinePointsPos(int _choice) const {
    if (_choice != ROW && _choice != ARC) return TL->Get<LineStrip>()->points;
    return _choice == ROW ? Arr_StraightLinePoints : Arr_CircleLinePoints;
}

Vec2 DynamicButtonAlignment::GetDynamicMenuPos(bool _isStraightAlignment) const {
    if (!_isStraightAlignment) return startingPos;
    // The row stands `f_radius` above the menu's origin, so the menu goes that much below the
    // mark: with a mark at height 400 and a radius of 278 it rests at 122.
    return GamePanelManager::instance->TargetPos->at - Vec2(0, Get<RadialButtonsAlignment>()->f_radius);
}

float DynamicButtonAlignment::Straightness() const {
    // Follows the menu's height and not the buttons, so with `b_setting` it is 1 even at rest on
    // the arc.
    return InverseLerp(GetDynamicMenuPos(false).y, GetDynamicMenuPos(true).y, object->at.y);
}
