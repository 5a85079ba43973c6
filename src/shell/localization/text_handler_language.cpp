/*
 * Chooses the language at startup and keeps it in preferences and settings files. `WhenCreated`
 * loads what is stored and otherwise starts from the system's language. Later changes go through
 * `SetLanguage`, which exchanges the tables, refreshes the labels and, when given an index, stores
 * the choice. `Offered` has the last word on every language that is set, so an English-only
 * edition stays English.
 */
#include "engine/core/log.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "records/user_folder.h"
#include "server/profile.h"
#include "shell/localization/text_handler.h"
#include "shell/regional/edition.h"

namespace {

constexpr std::pair<std::string_view, Language> SYSTEM_LANGUAGES[] = {
    {"Chinese", Language::CN},
    {"ChineseSimplified", Language::CN},
    {"ChineseTraditional", Language::ZH_TW},
    {"Dutch", Language::DE},
    {"German", Language::DE},
    {"Hungarian", Language::HU},
    {"Japanese", Language::JP},
    {"Korean", Language::KR},
    {"Spanish", Language::ES},
    {"Thai", Language::TH},
    {"Turkish", Language::TR},
};

// The name must match exactly; a system language that isn't listed gives English.
Language SystemLanguage() {
    const std::string system = Platform::SystemLanguage();
    for (const auto& [name, language] : SYSTEM_LANGUAGES) {
        if (name == system) return language;
    }
    return Language::EN;
}

/// English for a number that is no language's index.
Language LanguageAt(int64_t index) {
    // `Language` values start one above the index, because `NONE` isn't counted: index 6 becomes
    // value 7, German.
    return index >= 0 && index < LANGUAGE_COUNT ? static_cast<Language>(index + 1) : Language::EN;
}

Language Offered(Language wanted) { return Edition::IsEnglishOnly() ? Language::EN : wanted; }

std::string DeviceFile() { return Files::InDataFolder("language.dat"); }

/// None while the user's address can't name a file.
std::optional<std::string> UserFile() {
    // Callers must have checked `Profile::instance` first.
    const std::string& email = Profile::instance->d_email->m_Data;
    if (!UserFolder::Allows(email)) return {};
    return Files::Join(UserFolder::Of(email), email + "_Setting.dat");
}

void NoteSavedLanguage() {
    TextHandler::hasSavedLanguage = true;
    // Any value but "yes" makes `WhenCreated` go by the stored index from then on.
    Preferences::SetString(TextHandler::firstTimeLogin, "Done");
}

}  // namespace

void TextHandler::WhenCreated() {
    instance = this;
    Load();
    // The number selects the overload that also stores. Reading a settings file in `Load` has
    // already set `firstTimeLogin`, so this branch is taken after it too.
    if (Preferences::GetString(firstTimeLogin, "yes") != "yes") return SetLanguage(Preferences::GetInt(LANGUAGE_INDEX));

    if (!hasSavedLanguage) prefLanguage = Offered(SystemLanguage());
    StoreLanguage();
    UpdateDictionary();
}

void TextHandler::SetLanguage(int language) {
    SetLanguage(LanguageAt(language));
    StoreLanguage();
}

void TextHandler::SetLanguage(Language language) {
    // The language must be set before the tables are fetched, and the tables before the labels
    // read them.
    prefLanguage = Offered(language);
    UpdateDictionary();
    RefreshLabels();
}

void TextHandler::StoreLanguage() {
    // Nobody has chosen it, and another edition may open this data folder next.
    if (Edition::IsEnglishOnly()) return;
    // The file keeps the `Language` value while the preference keeps the index: German is 7 here
    // and 6 there. `LoadFile` takes off the one.
    data.AddIntList({CData<int>::Make(static_cast<int>(prefLanguage), 0)});
    Save();
}

void TextHandler::Save() {
    Preferences::SetInt(LANGUAGE_INDEX, IndexOf(prefLanguage));
    // Without a profile only the preference is written. The user's file is tried only after the
    // device's was saved.
    if (!Profile::instance || !data.Save(DeviceFile())) return;
    NoteSavedLanguage();
    const auto userFile = UserFile();
    if (userFile && data.Save(*userFile)) Log::Info("Setting Side -> Save Successfully");
}

void TextHandler::Load() {
    // The device's file comes first, so that the user's own, if there is one, replaces its
    // language.
    LoadFile(DeviceFile());
    if (!Profile::instance) return;
    const auto userFile = UserFile();
    if (!userFile || !LoadFile(*userFile)) return Log::Info("No Save Data Found :: INITIAL_ATTEMPT (SETTING)");
    Log::Info("{}", LANGUAGE_FILE_NAMES[IndexOf(prefLanguage)]);
    Log::Info("Setting Side -> Load Successfully");
}

bool TextHandler::LoadFile(const std::string& path) {
    std::optional<SaveNLoadData> stored = SaveNLoadData::Load(path);
    // A file without a number counts as absent, and `data` and the language stay as they were.
    if (!stored || stored->intList.empty()) return false;
    data = std::move(*stored);
    // Widened before the subtraction, so that even the smallest `int` can't overflow; numbers out
    // of range end as English.
    prefLanguage = Offered(LanguageAt(int64_t{data.intList.front()->m_Data} - 1));
    NoteSavedLanguage();
    return true;
}
