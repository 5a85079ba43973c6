#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

class Button;
class Label;
class ScrollView;
class SelectorItemDragClick;

/// The drop-down field of the account forms. Opened, it is lifted onto a blocker and shows its list, of which only the
/// rows in sight exist, so that thousands of entries cost no more than a dozen.
class Selector : public Component {
public:
    static constexpr int MAX_YEAR = 100;
    static constexpr int USUAL_AGE = 40;

    // Where the entries come from; the first that is set holds

    /// The path of a list on the server.
    std::string itemListAPI;
    /// The last `MAX_YEAR` years.
    bool b_SetCurrentYear = false;
    /// How far back the years open while none is chosen.
    int usualAge = USUAL_AGE;
    /// A file of labels in the data folder, and perhaps one of their codes.
    std::string dataFile;
    std::string codeFile;
    /// Translated if the object's name contains "Month" or "Gender".
    std::vector<std::string> itemStrings;

    /// Of a country selector: it lists the cities of the chosen country.
    Ref<Selector> citySelector;

    // Its parts
    Ref<Button> field;
    Ref<Label> textField;
    /// Shown while nothing is chosen.
    Ref<Object> placeholder;
    /// The sheet of the open selector, whose title takes the field's place.
    Ref<Object> dropdownBorder;
    Ref<ScrollView> dropdown;
    Ref<Object> selectorItem;
    Ref<Label> loadingTxt;
    /// May be none.
    Ref<Object> searchBox;
    /// Shown in place of the rows when the search leaves none.
    Ref<Object> nothingFound;
    /// Its child "AnchorChecker" is the room for the open selector.
    Ref<Object> blocker;

    /// The chosen entry's code, or in a list without codes its position. Empty while none is chosen, or the
    /// selector is hidden.
    std::string codeId;
    Event<> OnSelect;
    /// The list has been closed.
    Event<> OnDeselect;

    // Opening and closing: selector.cpp

    void Selected();
    void DeSelected();
    bool IsOpen() const { return object->Parent() == blocker; }
    Routine RefreshLayout();
    void OnDropDown();
    void OffDropDown();
    void UpdateLayout();
    /// Makes the list as long as its entries and the room allow.
    void UpdateScrollSize();
    /// Switch the field's button on and off.
    void OnClick();
    void OnDrag();

    // The choice: selector.cpp

    void UpdateSelection(int itemId);
    void ClearSelection();
    /// What a profile stores of the choice: a file's code, or a year or one of `itemStrings`, untranslated.
    const std::string& Value() const { return value; }
    /// Raises no event. A value that the list lacks is kept, and shown as it is.
    void SetValue(std::string stored);

    // The entries: selector_entries.cpp

    int NumberOfItems() const { return static_cast<int>(entries.size()); }
    /// Whether the cities of the chosen country have yet to be listed.
    bool IsLoading() const;
    /// The position of the first entry with that label, or -1.
    int GetItemId(const std::string& item) const;
    /// Waits for the cities of that country and lists them.
    Routine CheckCitiesElement(std::string tmpCode);
    static std::string GetString(std::string_view bytes);

    // The rows: selector_rows.cpp

    /// Lists only the entries with a word that begins like `target`, and after them those whose other names have one.
    void UpdateSearch(const std::string& target);
    void AddItem(Ref<Object> item);

    void WhenCreated() override;
    void WhenShown() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    struct Entry {
        std::string label;
        std::string code;
        std::string value;
    };

    void ShowChoice();

    void UpdateElement();
    std::vector<Entry> YearEntries() const;
    std::vector<Entry> SceneEntries() const;
    std::vector<Entry> FileEntries() const;
    Routine GetOnlineItemList();
    void UpdateSelector(std::vector<Entry> newEntries);
    void UpdateCurrentCityList();
    void ForgetCities();

    void ScrollToChoice();
    void PlaceRows();

    std::vector<Entry> entries;
    std::string value;
    int chosen = -1;
    /// Of a city selector: whose cities it lists. Empty until they are ready.
    std::string cityCountry;

    /// The positions of the entries that the search leaves.
    std::vector<int> listed;
    /// The rows, each of which shows whichever entry has scrolled to it.
    std::vector<Ref<SelectorItemDragClick>> itemList;

    Ref<Object> origParent;
};
