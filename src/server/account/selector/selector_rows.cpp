/*
 * Filters a selector's entries by the typed text and shows the matches with a small stock of
 * recycled rows. UpdateSearch fills `listed` with indices into `entries`, and PlaceRows maps the
 * lines in view to rows through it. The content's height and offset link the steps, so the search
 * has to set them before rows are placed.
 */
#include <algorithm>

#include "engine/controls/scroll_view.h"
#include "engine/text/strings.h"
#include "server/account/selector/place_names.h"
#include "server/account/selector/selector.h"
#include "server/account/selector/selector_item_drag_click.h"
#include "server/form_lists.h"

namespace {

/// `wanted` is in lower case.
bool HasWordBeginning(const std::string& label, const std::string& wanted) {
    // A capital marks a word's beginning even without a space before it: "denis" finds
    // "Saint-Denis" here. The test with spaces finds words in lower case, as "de j" does in "Rio
    // de Janeiro".
    const std::string capitalised =
        Strings::Upper(Strings::Slice(wanted, 0, 1)) + Strings::Slice(wanted, 1, Strings::Length(wanted));
    return Strings::Contains(label, capitalised) || Strings::Contains(" " + Strings::Lower(label), " " + wanted);
}

}  // namespace

void Selector::UpdateSearch(const std::string& target) {
    const std::string wanted = Strings::Lower(Strings::Trim(PlaceNames::Plain(target)));
    const bool cities = dataFile == FormLists::CITY_FILE;
    std::vector<int> knownOtherwise;
    listed.clear();
    for (int i = 0; i < NumberOfItems(); ++i) {
        const Entry& entry = entries[i];
        if (wanted.empty() || HasWordBeginning(PlaceNames::Plain(entry.label), wanted)) {
            listed.push_back(i);
        } else if (HasWordBeginning(cities ? PlaceNames::OfCity(entry.label) : PlaceNames::OfCountry(entry.value),
                                    wanted)) {
            // Matches by another name are kept apart so that they come after those by the label
            // itself.
            knownOtherwise.push_back(i);
        }
    }
    listed.insert(listed.end(), knownOtherwise.begin(), knownOtherwise.end());
    nothingFound->SetActive(listed.empty() && !wanted.empty() && !IsLoading());
    dropdown->content->size.y = static_cast<float>(listed.size()) * selectorItem->size.y;
    dropdown->content->at.y = 0;
    dropdown->StopMovement();
}

void Selector::AddItem(Ref<Object> item) { itemList.push_back(item->Get<SelectorItemDragClick>()); }

void Selector::ScrollToChoice() {
    const float window = dropdown->object->size.y;
    const int centred = chosen < 0 && b_SetCurrentYear ? usualAge : chosen;
    const float middle = (static_cast<float>(centred) + 0.5f) * selectorItem->size.y - window / 2;
    // With rows of 100, a window of 500 and entry 10, the middle is 1050 - 250 = 800. The outer
    // max gives 0 for a list shorter than its window.
    dropdown->content->at.y = std::max(0.0f, std::min(middle, dropdown->content->size.y - window));
}

// A row keeps its entry while that is in sight, so that the one under a finger stays where it is.
void Selector::PlaceRows() {
    const float height = selectorItem->size.y;
    const int count = static_cast<int>(listed.size());
    // Two rows more than fit whole cover the parts cut off at both ends: a window of 500 and rows
    // of 100 need 7.
    const int rows = std::min(count, static_cast<int>(dropdown->object->size.y / height) + 2);
    while (std::ssize(itemList) < rows) AddItem(Copy(selectorItem));
    for (int i = 0; i < std::ssize(itemList); ++i) itemList[i]->object->SetActive(i < rows);

    const int first = std::clamp(static_cast<int>(dropdown->content->at.y / height), 0, count - rows);
    for (int line = first; line < first + rows; ++line) {
        const Ref<SelectorItemDragClick> row = itemList[line % rows];
        row->object->at.y = -height * static_cast<float>(line);
        row->ShowEntry(listed[line], entries[listed[line]].label, listed[line] == chosen, line % 2 == 0);
    }
}
