#include "shell/settings/language/language_setting_script.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/storage/preferences.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/text_handler.h"
#include "shell/regional/edition.h"
#include "shell/settings/language/language_hint.h"

namespace {

constexpr float CENTRED_SCALE = 1.3f;
/// How near to the centre a button begins to grow.
constexpr float GROWING_DISTANCE = 1.5f;
constexpr float SETTLING_SPEED = 100;
constexpr float RESTING_SPEED = 10;
constexpr float SHORTEST_SWIPE = 20;
constexpr float LONGEST_GLIDE = 0.5f;
/// The share of the way that a glide, and of the opacity that a swap of pictures, covers in a second.
constexpr float PACE = 10;
/// Content that rests farther out than this is brought back, so that its numbers stay small.
constexpr float FARTHEST_REST = 3000;

}  // namespace

int LanguageSettingScript::Count() const { return Edition::IsIndian() ? 1 : static_cast<int>(buttons.size()); }

void LanguageSettingScript::WhenShown() {
    for (int i = 0; i < std::ssize(buttons); ++i) buttons[i]->SetActive(i < Count());
    i_SelectedLanguage = IndexOf(TextHandler::prefLanguage);
    MarkSelected();
    hint->Hide();
    LayOutAround(std::min(i_SelectedLanguage, Count() - 1));
    if (i_CurrentIndex == i_SelectedLanguage) MoveToCenter(i_SelectedLanguage);
}

void LanguageSettingScript::WhenHidden() {
    b_isDragging = false;
    LanguagePanel->StopMovement();
}

void LanguageSettingScript::LayOutAround(int index) {
    object->at.x = 0;
    for (int i = 0; i < Count(); ++i) buttons[i]->at.x = i_MAX_DISTANCE * static_cast<float>(i - index);
    OnUpdate();
}

float LanguageSettingScript::DistanceToCenter(int index) const {
    return center->WorldPosition().x - buttons[index]->WorldPosition().x;
}

void LanguageSettingScript::OnUpdate() {
    int nearest = 0;
    for (int i = 0; i < Count(); ++i) {
        if (const float distance = DistanceToCenter(i); std::abs(distance) > f_MaxDistance) {
            buttons[i]->at.x += std::copysign(static_cast<float>(Count()) * i_MAX_DISTANCE, distance);
        }
        if (std::abs(DistanceToCenter(i)) <= std::abs(DistanceToCenter(nearest))) nearest = i;
    }
    i_CurrentIndex = nearest;
}

void LanguageSettingScript::EveryFrame() {
    const bool rests =
        object->at.x == f_PositionChecking && std::abs(LanguagePanel->velocity.x) < RESTING_SPEED && !b_isDragging;
    if (rests && std::abs(object->at.x) > FARTHEST_REST) LayOutAround(i_CurrentIndex);
    f_PositionChecking = object->at.x;
}

void LanguageSettingScript::AfterFrame() {
    for (int i = 0; i < Count(); ++i) {
        buttons[i]->SetScale(Lerp(CENTRED_SCALE, 1, std::abs(DistanceToCenter(i)) / GROWING_DISTANCE));
    }
}

void LanguageSettingScript::StopMoving() {
    StopRoutines<&LanguageSettingScript::Settle>();
    StopRoutines<&LanguageSettingScript::LerpToCenter>();
    hint->Hide();
}

void LanguageSettingScript::StartDrag() {
    StopMoving();
    b_isDragging = true;
    i_StartIndex = i_CurrentIndex;
    f_TouchPos = f_EndPos = object->at.x;
    StartRoutine(NoteFirstMove());
}

Routine LanguageSettingScript::NoteFirstMove() {
    co_await NextFrame();
    f_EndPos = object->at.x;
}

void LanguageSettingScript::OnDrag() { hint->Hide(); }

void LanguageSettingScript::EndDrag() {
    b_isDragging = false;
    StartRoutine(Settle());
}

int LanguageSettingScript::SwipeStep() const {
    const float now = object->at.x;
    const bool keptDirection = (f_EndPos - f_TouchPos) * (now - f_TouchPos) > 0;
    if (!keptDirection || f_EndPos - now < SHORTEST_SWIPE || std::abs(now - f_TouchPos) > i_MAX_DISTANCE) return 0;
    return f_EndPos < f_TouchPos ? 1 : -1;
}

Routine LanguageSettingScript::Settle() {
    const int step = SwipeStep();
    co_await Until([&] { return std::abs(LanguagePanel->velocity.x) <= SETTLING_SPEED; });
    const int target = i_CurrentIndex + (i_CurrentIndex == i_StartIndex ? step : 0);
    StartRoutine(LerpToCenter((target + Count()) % Count()));
}

Routine LanguageSettingScript::LerpToCenter(int index) {
    LanguagePanel->StopMovement();
    Ref<Object> button = buttons.at(index);
    for (float t = 0; t < LONGEST_GLIDE - Clock::STEP && std::abs(object->at.x + button->at.x) > 1;) {
        t += Clock::FrameTime();
        object->at.x = Lerp(object->at.x, -button->at.x, PACE * Clock::FrameTime());
        co_await NextFrame();
    }
    object->at.x = -button->at.x;
    i_CurrentIndex = index;
    if (index != i_SelectedLanguage) hint->ShowFor(index);
}

void LanguageSettingScript::MoveToCenter(int choice) {
    StopMoving();
    if (choice == i_CurrentIndex) {
        UpdatePlayerPrefs();
        ClickedButton(choice);
    }
    StartRoutine(LerpToCenter(choice));
}

void LanguageSettingScript::UpdatePlayerPrefs() { Preferences::SetString(TextHandler::languageSettingChanged, "yes"); }

void LanguageSettingScript::ClickedButton(int choice) {
    AudioManager::instance()->PlayUISound(AudioManager::CONFIRM_SOUND);
    i_SelectedLanguage = choice;
    TextHandler::instance->SetLanguage(choice);
    MarkSelected();
}

void LanguageSettingScript::MarkSelected() {
    LanguageBG->object->SetParent(buttons.at(i_SelectedLanguage));
    StopRoutines<&LanguageSettingScript::SwapPicture>();
    StartRoutine(SwapPicture(hint->flag.at(i_SelectedLanguage)->Get<Picture>()->image));
}

Routine LanguageSettingScript::SwapPicture(std::string image) {
    while (LanguageMiddle->image != image || LanguageMiddle->color.a < 1) {
        const float wanted = LanguageMiddle->image == image ? 1 : 0;
        LanguageMiddle->color.a = MoveTowards(LanguageMiddle->color.a, wanted, PACE * Clock::FrameTime());
        if (LanguageMiddle->color.a == 0) LanguageMiddle->image = image;
        co_await NextFrame();
    }
}
