/*
 * Keeps values in four typed lists of cells with ids, and carries them to a JSON file and back.
 * Adding goes through `Merge`, which looks a cell up by its id. `Save` turns each value into text
 * with `WriteList`; `Load` reverses this through `ReadList` and the `ReadValue` overload for the
 * type. A single bad cell or list makes the whole file count as broken.
 */
#include "records/save_n_load_data.h"

#include <algorithm>
#include <charconv>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "records/set_aside.h"

namespace {

template <class T>
using Cells = std::vector<std::shared_ptr<CData<T>>>;

template <class T>
void Merge(Cells<T>& list, const Cells<T>& cells) {
    for (const auto& cell : cells) {
        // The id decides, not the position. With ids 0 and 1 present, a cell with id 1 changes the
        // value of the present one, and a cell with id 2 is appended.
        auto present = std::ranges::find(list, cell->id, &CData<T>::id);
        if (present == list.end()) {
            // The caller's cell itself goes into the list, not a copy, so both sides see later
            // changes to its value.
            list.push_back(cell);
        } else {
            (*present)->m_Data = cell->m_Data;
        }
    }
}

template <class T>
void Print(std::string_view listName, const Cells<T>& list, auto toText, std::optional<int> secretId = std::nullopt) {
    std::vector<std::string> texts;
    for (const auto& cell : list) {
        // An empty `secretId` equals no id, so then nothing is held back.
        if (cell->id != secretId) texts.push_back(toText(cell->m_Data));
    }
    Log::Info("Items in {}: {}", listName, Strings::Join(texts, " | "));
}

// In the file every value is a text, which keeps floats exact.
bool ReadValue(const std::string& text, std::string& value) {
    value = text;
    return true;
}

bool ReadValue(const std::string& text, bool& value) {
    // Any text but "true" and "false" is refused.
    value = text == "true";
    return value || text == "false";
}

// Takes ints and floats; for a text or a flag the plain overloads above win over this template. An
// empty text or a number out of range fails.
bool ReadValue(const std::string& text, auto& number) {
    return std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc();
}

template <class T>
Json WriteList(const Cells<T>& list) {
    // fmt writes a float with the fewest digits that read back as the same float.
    Json cells = Json::Array();
    for (const auto& cell : list)
        cells.Add(Json::Object({{"id", cell->id}, {"m_Data", fmt::format("{}", cell->m_Data)}}));
    return cells;
}

template <class T>
bool ReadList(const Json& cells, Cells<T>& list) {
    // Cells read before a bad one stay in `list`, so after a false the caller has to drop it.
    for (const Json& cell : cells.Items()) {
        T value{};
        if (!cell["id"].IsInteger() || !cell["m_Data"].IsString() || !ReadValue(cell["m_Data"].AsString(), value))
            return false;
        list.push_back(CData<T>::Make(std::move(value), cell["id"].AsInt()));
    }
    // An empty array is a valid list, anything that is no array is not.
    return cells.IsArray();
}

}  // namespace

void SaveNLoadData::AddIntList(const Cells<int>& theList) { Merge(intList, theList); }
void SaveNLoadData::AddStringList(const Cells<std::string>& theList) { Merge(stringList, theList); }
void SaveNLoadData::AddFloatList(const Cells<float>& theList) { Merge(floatList, theList); }
void SaveNLoadData::AddBoolList(const Cells<bool>& theList) { Merge(boolList, theList); }

// Each cell goes through the same merge by id. A row that is too short throws from `at`, and the
// cells before it have then already been added.
void SaveNLoadData::AddFloat2DArrayList(int tmpX, int tmpY, const std::vector<Cells<float>>& theList) {
    for (int x = 0; x < tmpX; ++x) {
        for (int y = 0; y < tmpY; ++y) AddFloatList({theList.at(x).at(y)});
    }
}

void SaveNLoadData::PrintStringsList(std::optional<int> secretId) const {
    Print("StringsList", stringList, std::identity(), secretId);
}
void SaveNLoadData::PrintIntList() const {
    Print("IntList", intList, [](int number) { return std::to_string(number); });
}
void SaveNLoadData::PrintFloatList() const { Print("FloatList", floatList, Numbers::ToText); }
void SaveNLoadData::PrintBoolList() const { Print("BoolList", boolList, Numbers::BoolText); }

bool SaveNLoadData::Save(const std::string& path) const {
    Json store = Json::Object({{"userid", userid},
                               {"intList", WriteList(intList)},
                               {"stringList", WriteList(stringList)},
                               {"floatList", WriteList(floatList)},
                               {"boolList", WriteList(boolList)}});
    return Files::Write(path, store.ToText());
}

std::optional<SaveNLoadData> SaveNLoadData::Load(const std::string& path) {
    std::optional<std::string> text = Files::Read(path);
    if (!text) return std::nullopt;
    // Unparsable text becomes an empty value, which has no lists and so ends in `SetAside` below.
    const Json file = Json::Parse(*text).value_or(Json());
    SaveNLoadData store;
    store.userid = file["userid"].AsInt();
    // The first list that fails ends the reading, and the half-filled store is never returned.
    if (ReadList(file["intList"], store.intList) && ReadList(file["stringList"], store.stringList) &&
        ReadList(file["floatList"], store.floatList) && ReadList(file["boolList"], store.boolList)) {
        return store;
    }
    SetAside(path, "it is no save store");
    return std::nullopt;
}
