/*
 * Selecting a tab recolours the whole row, reports the page and plays a sound, the last two only
 * where a recorder and an audio manager exist.
 */
#include "shell/colors/set_image_color_button_menu.h"

#include "engine/canvas/picture.h"
#include "shell/audio/audio_manager.h"
#include "shell/usage/analytics_event.h"

namespace {

// Indexed by tab, so the order must match `buttonList`.
constexpr ScreenPage TAB_PAGES[] = {ScreenPage::Menu_Game, ScreenPage::Menu_Analytic, ScreenPage::Menu_Setting,
                                    ScreenPage::Menu_Training};

}  // namespace

void SetImageColorButton_Menu::SetButton(int i) {
    for (int tab = 0; tab < std::ssize(buttonList); ++tab) buttonList[tab]->color = buttonColor.at(tab == i ? 1 : 0);
    // A negative index clears the highlight but keeps the last tab in `c_btn`.
    if (i >= 0) c_btn = i;

    auto recorder = AnalyticsEvent::instance();
    if (recorder && i < std::ssize(TAB_PAGES))
        recorder->ScreenEvent(i < 0 ? ScreenPage::Menu_TarvelInfo : TAB_PAGES[i]);
    if (auto audio = AudioManager::instance()) audio->PlayUISound(AudioManager::BACK_SOUND);
}
