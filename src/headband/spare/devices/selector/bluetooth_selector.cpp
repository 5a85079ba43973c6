#include "headband/spare/devices/selector/bluetooth_selector.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "headband/spare/devices/selector/selector_item_drag_click_bluetooth.h"
#include "server/account/selector/selector.h"
#include "shell/colors/color_states.h"

namespace {

constexpr Color STRIPE{0.9f, 0.9f, 0.9f};

Ref<Label> LabelOf(Ref<Object> row) { return row->Child(0)->Get<Label>(); }

}  // namespace

void BluetoothSelector::WhenStarted() {
    blocker->Hide();
    origParent = groupParent ? groupParent : object->Parent();
    origPos = object->at;
}

void BluetoothSelector::displayList(const std::vector<std::string>& itemStrings) {
    Ref<Object> holder = dropdown->Child(0);
    holder->DestroyChildren();
    itemList.clear();
    numberOfItems = static_cast<int>(itemStrings.size());
    dropdown->Show();
    for (int i = 0; i < numberOfItems; ++i) {
        Ref<Object> row = Copy(selectorItem, holder);
        LabelOf(row)->text = itemStrings[i];
        if (i % 2 == 0) row->Get<Picture>()->color = STRIPE;
        auto handler = row->Get<SelectorItemDragClickBluetooth>();
        handler->itemId = i;
        handler->selector = this;
        handler->scrollViewContainer = dropdown->Get<ScrollView>();
        AddItem(row);
    }
    UpdateSelector();
}

void BluetoothSelector::UpdateSelector() {
    const float rows = static_cast<float>(std::min(numberOfItems, MAX_ITEMS));
    dropdown->size.y = selectorItemSize.y * rows;
    dropdown->Child(0)->at.y = selectorItemSize.y * (rows - 1) / 2;
}

int BluetoothSelector::GetItemId(const std::string& item) const {
    auto found = std::ranges::find_if(itemList, [&](Ref<Object> row) { return LabelOf(row)->text == item; });
    return found == itemList.end() ? -1 : static_cast<int>(found - itemList.begin());
}

void BluetoothSelector::Selected() {
    blocker->Show();
    (groupParent ? groupParent : object)->SetParent(blocker, Object::Keep::WorldPlace);
    dropdown->Show();
}

void BluetoothSelector::DeSelected() {
    dropdown->Hide();
    object->SetParent(origParent);
    object->at = origPos;
    if (blocker->ChildCount() == 0) {
        blocker->Hide();
    } else if (groupParent) {
        groupParent->Get<Selector>()->DeSelected();
    }
    if (RectScroller) RectScroller->Hide();
}

void BluetoothSelector::UpdateLayout() {
    DeSelected();
    StartRoutine(Reopen());
}

Routine BluetoothSelector::Reopen() {
    co_await EndOfFrame();
    Selected();
}

void BluetoothSelector::UpdateSelection(int itemId) {
    for (int i = 0; i < std::ssize(itemList); ++i) {
        for (const Ref<ColorStates>& part : itemList[i]->All<ColorStates>())
            part->SetColor(i == itemId ? ColorStates::SELECTED : ColorStates::NORMAL);
        if (i == itemId) textField->text = LabelOf(itemList[i])->text;
    }
    DeSelected();
}

void BluetoothSelector::OnClick() { Get<Button>()->SetEnabled(true); }

void BluetoothSelector::OnDrag() { Get<Button>()->SetEnabled(false); }
