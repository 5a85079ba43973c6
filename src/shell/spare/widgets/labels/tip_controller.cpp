/*
 * Draws a tip's key and writes the translated prefix and tip to the label once, at the start; an
 * empty list leaves the label alone.
 */
#include "shell/spare/widgets/labels/tip_controller.h"

#include "engine/canvas/label.h"
#include "engine/core/chance.h"
#include "shell/localization/text_handler.h"

void TipController::WhenStarted() {
    if (textList.empty()) return;
    const std::string& key = textList[Chance::Below(static_cast<int>(textList.size()))];
    auto texts = TextHandler::instance;
    Get<Label>()->text =
        texts->GetLocalizedText("Tip: ", MessageText::UI) + texts->GetLocalizedText(key, MessageText::Other);
}
