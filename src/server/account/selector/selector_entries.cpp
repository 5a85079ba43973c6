/*
 * Fills a selector's list and keeps the city list in step with the chosen country. UpdateElement
 * picks the source, and each new list goes through UpdateSelector, which finds the choice again,
 * repeats the search and adjusts the size. An online list is fetched once, at creation, and
 * UpdateElement leaves it alone. For cities, the country selector starts the download on the
 * profile, while the city selector waits for `b_cityList` and sets `cityCountry` only then.
 */
#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/controls/input_field.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "server/account/selector/selector.h"
#include "server/form_lists.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

namespace {

constexpr float DOT_SECONDS = 0.2f;

std::vector<std::string> Split(const std::optional<std::string>& bytes) {
    if (!bytes || bytes->empty()) return {};
    return Strings::Split(Selector::GetString(*bytes), FormLists::SEPARATOR);
}

std::vector<std::string> ReadList(const std::string& file) {
    return file.empty() ? std::vector<std::string>() : Split(Files::Read(Files::InDataFolder(file)));
}

// The codes are matched by position whatever the language, so a translated file must keep the
// order of the plain one.
std::vector<std::string> ReadLabels(const std::string& file) {
    const bool chinese = TextHandler::prefLanguage == Language::CN || TextHandler::prefLanguage == Language::ZH_TW;
    const std::string translated = FormLists::CHINESE_PREFIX + file;
    return ReadList(chinese && Files::Exists(Files::InDataFolder(translated)) ? translated : file);
}

}  // namespace

std::string Selector::GetString(std::string_view bytes) { return Strings::FromUtf16LE(bytes); }

int Selector::GetItemId(const std::string& item) const {
    const auto found = std::ranges::find(entries, item, &Entry::label);
    return found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
}

bool Selector::IsLoading() const { return loadingTxt->object->IsActive(); }

void Selector::UpdateElement() {
    if (!itemListAPI.empty()) return;
    UpdateSelector(b_SetCurrentYear ? YearEntries() : dataFile.empty() ? SceneEntries() : FileEntries());
}

void Selector::UpdateSelector(std::vector<Entry> newEntries) {
    entries = std::move(newEntries);
    // A choice from a list without codes has no value to be found again by.
    if (!value.empty() || chosen >= NumberOfItems()) SetValue(value);
    // Cities may arrive while their list is being searched.
    UpdateSearch(searchBox ? searchBox->Get<InputField>()->text : "");
    UpdateLayout();
}

std::vector<Selector::Entry> Selector::YearEntries() const {
    std::vector<Entry> years;
    for (int i = 0; i < MAX_YEAR; ++i) {
        const std::string year = std::to_string(DateTime::Now().Year() - i);
        // The code counts the years back: in 2024, the entry "2022" has the code "2".
        years.push_back({year, std::to_string(i), year});
    }
    return years;
}

std::vector<Selector::Entry> Selector::SceneEntries() const {
    std::vector<Entry> items;
    for (const std::string& item : itemStrings) {
        std::string label = item;
        // An item "September" is looked up as "Score_Sep".
        if (Strings::Contains(object->name, "Month")) label = Localized("Score_" + item.substr(0, 3));
        if (Strings::Contains(object->name, "Gender")) label = Localized("Profile_" + item);
        items.push_back({label, std::to_string(items.size()), item});
    }
    return items;
}

std::vector<Selector::Entry> Selector::FileEntries() const {
    const bool cities = dataFile == FormLists::CITY_FILE;
    if (cities && cityCountry.empty()) return {};
    // Only a city selector ever has a `cityCountry`, so other lists are read from the data folder.
    const std::vector<std::string> labels = cityCountry == FormLists::UNITED_STATES
                                                ? Split(Resources::ReadText(FormLists::US_CITIES))
                                                : ReadLabels(dataFile);
    const std::vector<std::string> codes = ReadList(codeFile);
    const size_t unlabelled = dataFile == FormLists::EDUCATIONS.LabelFile() ? FormLists::EDUCATIONS.unlabelled : 0;

    std::vector<Entry> items;
    for (size_t i = 0; i < labels.size(); ++i) {
        // The code file may begin with codes that have no label. If one is unlabelled and the
        // codes are A, B and C, the first label gets B and the second C.
        const std::string code = i + unlabelled < codes.size() ? codes[i + unlabelled] : "";
        // Without a code, an entry takes its position as code, and its value stays empty. Cities
        // are stored by label instead.
        items.push_back({labels[i], code.empty() ? std::to_string(i) : code, cities ? labels[i] : code});
    }
    return items;
}

Routine Selector::GetOnlineItemList() {
    const Request::Fields form = {{"lang", Strings::Contains(Platform::SystemLanguage(), "Chinese") ? "zh_CN" : "en"}};
    Request reply = Profile::instance->http->POST(Profile::instance->url, itemListAPI, form, true);
    co_await reply;
    if (reply.Failed()) co_return;
    const Json list = ReplyJson(reply);
    std::vector<Entry> items;
    // The reply's first item is passed over, so the second becomes entry 0.
    for (size_t i = 1; i < list.Items().size(); ++i) {
        const std::string label = TableText(list[i]["label"]);
        items.push_back({label, std::to_string(items.size()), label});
    }
    UpdateSelector(std::move(items));
}

void Selector::UpdateCurrentCityList() {
    const std::string country = value.empty() ? Profile::instance->d_country->m_Data : value;
    // Empty until the cities are ready, so a call during the wait starts it afresh, while a
    // finished list is not loaded twice.
    if (country.empty() || country == citySelector->cityCountry) return;
    citySelector->ForgetCities();
    // Has to be cleared before the wait begins, or the flag of the previous download would end it
    // at once.
    Profile::instance->b_cityList = false;
    Profile::instance->StartRoutine(Profile::instance->UpdateAllCity(country));
    citySelector->StartRoutine(citySelector->CheckCitiesElement(country));
}

void Selector::ForgetCities() {
    // Comes first, since a wait left running would set `cityCountry` again.
    StopRoutines<&Selector::CheckCitiesElement>();
    cityCountry.clear();
    loadingTxt->object->Hide();
    ClearSelection();
    UpdateElement();
}

// Takes the code by value, because the routine outlives the call that starts it.
Routine Selector::CheckCitiesElement(std::string tmpCode) {
    loadingTxt->object->Show();
    ClearSelection();
    for (int step = 0; !Profile::instance->b_cityList; ++step) {
        // Steps 0, 1, 2 and 3 show one, two, three and again one dot.
        loadingTxt->text = Localized("Profile_Loading") + std::string(step % 3 + 1, '.');
        co_await Seconds(DOT_SECONDS);
    }
    // Set before UpdateElement, as FileEntries lists no cities without it.
    cityCountry = tmpCode;
    // Hidden before the selection is cleared, because ShowChoice shows the placeholder only when
    // nothing is loading.
    loadingTxt->object->Hide();
    ClearSelection();
    UpdateElement();
}
