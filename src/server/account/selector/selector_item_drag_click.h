#pragma once

#include <string>

#include "server/account/selector/list_row_handler.h"

class Label;
class Selector;

/// A row of a `Selector`.
class SelectorItemDragClick : public ListRowHandler {
public:
    Ref<Selector> selector;
    Ref<Label> label;
    Ref<Object> tick;

    /// Its object is called "Item" and the id from now on.
    void ShowEntry(int id, const std::string& text, bool chosen, bool tinted);

private:
    void Choose() override;
};
