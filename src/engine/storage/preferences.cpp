/*
 * Holds the preferences as one JSON object in memory and writes the whole object to its file after
 * a change. Getters and setters reach it through Values, which loads the file when the path in
 * memory is not the current one. That covers the first use, a changed data folder and the time
 * after Reload.
 */
#include "engine/storage/preferences.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"

namespace {

struct Store {
    std::string path;
    Json values;
};

Store& InMemory() {
    static Store store;
    return store;
}

Json Load(const std::string& path) {
    if (!Files::Exists(path)) return Json::Object();
    std::optional<Json> values = Json::Parse(Files::Read(path).value_or(""));
    // Text that is sound JSON but no object, such as [1], is turned down as well.
    if (values && values->IsObject()) return *values;
    Log::Warning("The preferences in {} cannot be read; they are kept aside and begun anew", path);
    // Moved away, because the next Save would write over it.
    Files::Move(path, path + ".broken");
    return Json::Object();
}

Json& Values() {
    std::string path = Files::InDataFolder(Preferences::FILE_NAME);
    if (InMemory().path != path) InMemory() = {path, Load(path)};
    return InMemory().values;
}

void Save() {
    // Values comes first, since it may load anew and so change the path that the next line uses.
    std::string text = Values().ToText();
    Files::Write(InMemory().path, text);
}

void Put(std::string_view key, const Json& value) {
    // Setting the value that is already stored costs no write to the disk.
    if (Values()[key] == value) return;
    Values().Set(key, value);
    Save();
}

}  // namespace

int Preferences::GetInt(std::string_view key, int fallback) {
    const Json& value = Values()[key];
    return value.IsNumber() ? value.AsInt(fallback) : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) {
    const Json& value = Values()[key];
    return value.IsNumber() ? value.AsFloat(fallback) : fallback;
}

std::string Preferences::GetString(std::string_view key, std::string_view fallback) {
    const Json& value = Values()[key];
    return value.IsString() ? value.AsString() : std::string(fallback);
}

bool Preferences::HasKey(std::string_view key) { return Values().Has(key); }

void Preferences::SetInt(std::string_view key, int value) { Put(key, value); }

// As a double, so that every bit of it comes back.
void Preferences::SetFloat(std::string_view key, float value) { Put(key, static_cast<double>(value)); }

void Preferences::SetString(std::string_view key, std::string_view value) { Put(key, value); }

void Preferences::DeleteKey(std::string_view key) {
    if (!HasKey(key)) return;
    Values().Remove(key);
    Save();
}

// The empty path that this leaves differs from the real one, which makes the next Values load.
void Preferences::Reload() { InMemory() = {}; }
