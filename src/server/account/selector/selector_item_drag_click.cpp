/*
 * Fills a selector's row with one entry and passes a tap on it back as that entry's id, so a row
 * can be reused for different entries.
 */
#include "server/account/selector/selector_item_drag_click.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "server/account/selector/selector.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/palette.h"

void SelectorItemDragClick::ShowEntry(int id, const std::string& text, bool chosen, bool tinted) {
    itemId = id;
    object->name = "Item" + std::to_string(id);
    // Being chosen outweighs the stripe, so a chosen row looks alike on either kind of line.
    Get<Picture>()->color = chosen ? Palette::BaseDark : tinted ? Palette::Mist : Palette::White;
    label->text = text;
    label->color = chosen ? Palette::White : Palette::Ink;
    tick->SetActive(chosen);
}

void SelectorItemDragClick::Choose() {
    AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
    selector->UpdateSelection(itemId);
}
