#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Label;

/// A drop-down list of devices. While it is open it stands on a blocker that covers the screen.
class BluetoothSelector : public Component {
public:
    /// Rows in sight at once.
    static constexpr int MAX_ITEMS = 6;

    // Set in the scene
    /// The list's window; its first child holds the rows.
    Ref<Object> dropdown;
    /// The template of a row: a picture with a `SelectorItemDragClickBluetooth`, whose first child is the label.
    Ref<Object> selectorItem;
    Vec2 selectorItemSize;
    Ref<Label> textField;
    Ref<Object> blocker;
    /// Hidden when the list closes. May be none.
    Ref<Object> RectScroller;
    /// A selector that holds this one and moves with it. May be none.
    Ref<Object> groupParent;

    std::vector<Ref<Object>> itemList;
    int numberOfItems = 0;

    void displayList(const std::vector<std::string>& itemStrings);
    /// Fits the window to the number of rows.
    void UpdateSelector();
    void AddItem(Ref<Object> item) { itemList.push_back(item); }
    /// The first row with that text, or −1.
    int GetItemId(const std::string& item) const;

    /// Opens the list, and closes it.
    void Selected();
    void DeSelected();
    void UpdateLayout();
    /// Chooses a row and closes the list.
    void UpdateSelection(int itemId);

    /// The selector's own button rests during a drag.
    void OnClick();
    void OnDrag();

    void WhenStarted() override;

private:
    Routine Reopen();

    Ref<Object> origParent;
    Vec2 origPos;
};
