#pragma once

#include <string>

#include "engine/core/object.h"

class FoldingSheet;

/// Where the thread of the settings tab runs, and where the panels below it begin; from the top of the screen.
struct SettingsMeasure {
    static constexpr float THREAD_Y = 188;
    static constexpr float CARD_Y = 384;
};

/// The piece of thread from the top of a sheet up to the button in the middle.
Ref<Object> AddSettingsStem(Ref<Object> card);

/// The button that expands a folding sheet, and then leads back to the other settings.
void AddFoldButton(Ref<Object> parent, Ref<FoldingSheet> sheet);

/// The sheet that hangs from the button in the middle, 492 high, with the text of a key as its title. A width below 0
/// is that much less than the screen's.
Ref<Object> AddSettingsCard(Ref<Object> panel, const std::string& title, float width = 1120);
