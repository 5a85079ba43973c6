/*
 * Opens and closes the drop-down and keeps its choice. A selector counts as open while its object
 * is a child of the blocker, so Selected and DeSelected move the object as well as showing and
 * hiding its parts. UpdateSelection chooses by position and SetValue by stored value; both end in
 * ShowChoice, which derives the code and the visible text.
 */
#include "server/account/selector/selector.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "server/account/selector/scroll_input_handler.h"
#include "server/account/selector/selector_blocker.h"

void Selector::WhenCreated() {
    origParent = object->Parent();
    if (!itemListAPI.empty()) StartRoutine(GetOnlineItemList());
}

void Selector::WhenShown() {
    UpdateElement();
    if (citySelector) UpdateCurrentCityList();
}

void Selector::AfterFrame() {
    if (IsOpen()) PlaceRows();
}

// The value stays, so that UpdateElement can find the entry again when the selector is next shown.
void Selector::WhenHidden() {
    chosen = -1;
    codeId.clear();
}

void Selector::Selected() {
    if (IsOpen()) return;
    // A list file may have arrived since the selector was shown.
    UpdateElement();
    blocker->Show();
    object->SetParent(blocker);
    dropdown->object->Show();
    if (searchBox) searchBox->Show();
    OnDropDown();
    ScrollToChoice();
    if (searchBox) searchBox->Get<ScrollInputHandler>()->SearchCountry();
}

void Selector::DeSelected() {
    if (!IsOpen()) return;
    OffDropDown();
    dropdown->StopMovement();
    dropdown->object->Hide();
    if (searchBox) searchBox->Hide();
    object->SetParent(origParent);
    object->Place(Filling());
    // Must follow the move back to the slot, or the blocker would still find this selector and
    // stay shown.
    blocker->SetActive(bool(blocker->Get<SelectorBlocker>()->OpenSelector()));
    OnDeselect();
}

Routine Selector::RefreshLayout() {
    DeSelected();
    co_await EndOfFrame();
    Selected();
}

void Selector::OnDropDown() {
    field->object->Hide();
    dropdownBorder->Show();
    UpdateScrollSize();
}

void Selector::OffDropDown() {
    dropdownBorder->Hide();
    field->object->Show();
}

void Selector::UpdateLayout() {
    if (dropdownBorder->IsShown()) UpdateScrollSize();
}

void Selector::UpdateScrollSize() {
    const Ref<Object> room = blocker->Find("AnchorChecker");
    const Ref<Object> list = dropdown->object;
    const float fieldHeight = origParent->MeasuredSize().y;
    const float above = fieldHeight - list->at.y;
    const float wanted = static_cast<float>(std::max(NumberOfItems(), 1)) * selectorItem->size.y;
    // With a field 100 high and a list 16 below it, `above` is 116. Three rows of 100 make the
    // list 300 long, and the field rises by (116 + 300 - 100) / 2 = 158, which centres both in the
    // room.
    list->size.y = std::min(wanted, room->size.y - above);
    object->Place(
        {.at = room->at + Vec2(0, (above + list->size.y - fieldHeight) / 2), .size = {room->size.x, fieldHeight}});
    dropdownBorder->SetOffsets(
        {dropdownBorder->OffsetMin().x, list->at.y - list->size.y + dropdownBorder->OffsetMin().x},
        dropdownBorder->OffsetMax());
}

void Selector::OnClick() { field->interactable = true; }

void Selector::OnDrag() { field->interactable = false; }

void Selector::UpdateSelection(int itemId) {
    if (itemId >= 0 && itemId < NumberOfItems()) {
        chosen = itemId;
        value = entries[chosen].value;
        ShowChoice();
        if (citySelector) UpdateCurrentCityList();
        OnSelect();
    }
    // A position out of range changes nothing but still closes the list.
    DeSelected();
}

void Selector::ClearSelection() {
    SetValue("");
    if (citySelector) citySelector->ForgetCities();
}

void Selector::SetValue(std::string stored) {
    value = std::move(stored);
    const auto found = std::ranges::find(entries, value, &Entry::value);
    // Entries without a code have an empty value too, so an empty one must not be searched for.
    chosen = value.empty() || found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
    ShowChoice();
}

void Selector::ShowChoice() {
    codeId = chosen < 0 ? "" : entries[chosen].code;
    textField->text = chosen < 0 ? value : entries[chosen].label;
    placeholder->SetActive(textField->text.empty() && !IsLoading());
}
