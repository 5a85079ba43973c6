/*
 * Moves the row of languages and applies the one chosen. A drag goes through StartDrag and EndDrag
 * to Settle, which waits for the row to slow and then starts LerpToCenter. A tap goes to
 * MoveToCenter, which applies the language if it is the current one and starts the glide in either
 * case. i_SelectedLanguage is the applied language, and a glide that ends on another one shows the
 * hint.
 */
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
constexpr float SETTLING_SPEED = 100;
constexpr float LONGEST_GLIDE = 0.5f;
/// The share of the way that a glide, and of the opacity that a swap of pictures, covers in a second.
constexpr float PACE = 10;

}  // namespace

int LanguageSettingScript::Count() const { return Edition::IsIndian() ? 1 : static_cast<int>(buttons.size()); }

void LanguageSettingScript::WhenShown() {
    for (int i = 0; i < std::ssize(buttons); ++i) buttons[i]->SetActive(i < Count());
    i_SelectedLanguage = IndexOf(TextHandler::prefLanguage);
    MarkSelected();
    hint->Hide();
    // The applied language may lie beyond those on offer: with a selected index of 3 and a Count
    // of 1, the row is laid out around 0.
    LayOutAround(std::min(i_SelectedLanguage, Count() - 1));
    if (i_CurrentIndex == i_SelectedLanguage) MoveToCenter(i_SelectedLanguage);
}

void LanguageSettingScript::AfterFrame() { ScaleButtons(CENTRED_SCALE); }

void LanguageSettingScript::StopMoving() {
    // Names the two routines that move the row rather than stopping all, so a SwapPicture under
    // way still finishes.
    StopRoutines<&LanguageSettingScript::Settle>();
    StopRoutines<&LanguageSettingScript::LerpToCenter>();
    hint->Hide();
}

void LanguageSettingScript::StartDrag() {
    StopMoving();
    NoteDragStart();
}

void LanguageSettingScript::OnDrag() { hint->Hide(); }

void LanguageSettingScript::EndDrag() {
    b_isDragging = false;
    StartRoutine(Settle());
}

Routine LanguageSettingScript::Settle() {
    // Past a short swipe, an f_EndPos of 300 against an f_StorageDist of 500 steps 1, and the
    // reverse -1.
    const int step = !IsShortSwipe(f_StorageDist) ? 0 : f_EndPos < f_StorageDist ? 1 : -1;
    co_await Until([&] { return std::abs(LanguagePanel->velocity.x) <= SETTLING_SPEED; });
    StartRoutine(LerpToCenter(TargetAfterDrag(step)));
}

Routine LanguageSettingScript::LerpToCenter(int index) {
    LanguagePanel->StopMovement();
    // A frame covers a share of what is left, a sixth at 60 frames a second, so the glide alone
    // would not quite arrive. It ends within 1 unit or after about half a second, and CentreOn
    // does the rest.
    for (float t = 0; t < LONGEST_GLIDE - Clock::STEP && std::abs(object->at.x - CentringX(index)) > 1;) {
        t += Clock::FrameTime();
        object->at.x = Lerp(object->at.x, CentringX(index), PACE * Clock::FrameTime());
        co_await NextFrame();
    }
    CentreOn(index);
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
    // Two swaps at once could pull the opacity in opposite directions.
    StopRoutines<&LanguageSettingScript::SwapPicture>();
    StartRoutine(SwapPicture(hint->flag.at(i_SelectedLanguage)->Get<Picture>()->image));
}

// Fades the old picture out, changes it at opacity 0 and fades the new one in, about 0.1 seconds
// each way. It starts from the present opacity, so it can take over from a swap that was cut
// short. The name is taken by value because the routine outlives the call.
Routine LanguageSettingScript::SwapPicture(std::string image) {
    while (LanguageMiddle->image != image || LanguageMiddle->color.a < 1) {
        const float wanted = LanguageMiddle->image == image ? 1 : 0;
        LanguageMiddle->color.a = MoveTowards(LanguageMiddle->color.a, wanted, PACE * Clock::FrameTime());
        if (LanguageMiddle->color.a == 0) LanguageMiddle->image = image;
        co_await NextFrame();
    }
}
