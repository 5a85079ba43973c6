/*
 * Answers what the app asks about its device and keeps its wishes until someone takes them up.
 * Wishes are plain flags in this process: the background request is cleared by being read, while a
 * request to quit stays. The language comes from the locale, the version from the settings, and
 * the identifier from a file that is written when a sound one is first needed.
 */
#include "engine/platform/platform.h"

#include <glib.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <random>
#include <utility>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"

namespace {

constexpr size_t IDENTIFIER_DIGITS = 32;

/// How a locale begins, and its language. The first match holds.
constexpr std::pair<std::string_view, std::string_view> LANGUAGES[] = {
    {"zh_TW", "ChineseTraditional"},
    {"zh_HK", "ChineseTraditional"},
    {"zh_MO", "ChineseTraditional"},
    {"zh_", "ChineseSimplified"},
    {"en_", "English"},
    {"ja_", "Japanese"},
    {"ko_", "Korean"},
    {"th_", "Thai"},
    {"de_", "German"},
    {"hu_", "Hungarian"},
    {"es_", "Spanish"},
    {"tr_", "Turkish"},
    {"nl_", "Dutch"},
};

bool backgroundRequested = false;
bool quitRequested = false;
bool keepAwake = false;
bool browserEnabled = false;
std::vector<std::string> openedUrls;
std::string chosenLocale;

std::string Locale() {
    if (!chosenLocale.empty()) return chosenLocale;
    // The order in which POSIX lets these variables override one another. One that is set but
    // empty counts as unset.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* locale = std::getenv(variable); locale && *locale) return locale;
    }
    return "";
}

// Takes a copy because the argument list needs writable text. No shell reads the address, and
// success means only that the opener has started.
bool LaunchBrowser(std::string url) {
    std::string opener = "xdg-open";
    char* arguments[] = {opener.data(), url.data(), nullptr};
    g_autoptr(GError) error = nullptr;
    if (g_spawn_async(nullptr, arguments, nullptr, G_SPAWN_SEARCH_PATH, nullptr, nullptr, nullptr, &error)) return true;
    Log::Error("Cannot open the browser: {}", error->message);
    return false;
}

std::string IdentifierFile() { return Files::InDataFolder("device-id"); }

/// Empty if there is none or it is damaged.
std::string StoredIdentifier() {
    const std::string stored = Strings::Trim(Files::Read(IdentifierFile()).value_or(""));
    // The parameter is an unsigned char because `isxdigit` is undefined for negative values.
    const bool isSound = stored.size() == IDENTIFIER_DIGITS &&
                         std::ranges::all_of(stored, [](unsigned char digit) { return std::isxdigit(digit); });
    return isSound ? stored : "";
}

void StoreIdentifier(const std::string& identifier) {
    const std::string file = IdentifierFile();
    // Callers come here only when no sound identifier is stored, so a file that exists is damaged.
    // It is set aside rather than overwritten.
    if (Files::Exists(file)) Files::Move(file, file + ".broken");
    Files::Write(file, identifier);
}

// Not from the app's generator, which can be seeded: the identifier must be beyond guessing.
std::string DrawIdentifier() {
    // Each draw of 32 bits gives eight digits, so four draws fill the 32. Padding keeps the
    // length: 0x1f becomes "0000001f".
    std::random_device source;
    std::string identifier;
    while (identifier.size() < IDENTIFIER_DIGITS) identifier += fmt::format("{:08x}", source());
    return identifier;
}

}  // namespace

int Platform::ApiLevel() { return Settings::GetInt("api_level"); }

void Platform::MoveToBackground() { backgroundRequested = true; }
bool Platform::TakeBackgroundRequest() { return std::exchange(backgroundRequested, false); }
void Platform::Quit() { quitRequested = true; }
bool Platform::QuitRequested() { return quitRequested; }
void Platform::SetKeepAwake(bool keep) { keepAwake = keep; }
bool Platform::KeepsAwake() { return keepAwake; }

bool Platform::OpenUrl(const std::string& url) {
    if (!url.starts_with("https://") && !url.starts_with("http://")) {
        Log::Warning("Will not open {}: it is no web address", url);
        return false;
    }
    // Recorded even if no browser is enabled, in which case the answer is true.
    openedUrls.push_back(url);
    return !browserEnabled || LaunchBrowser(url);
}

void Platform::EnableBrowser() { browserEnabled = true; }
const std::vector<std::string>& Platform::OpenedUrls() { return openedUrls; }

std::string Platform::SystemLanguage() {
    // The encoding is cut off, and the added underscore lets a bare language match: "de" becomes
    // "de_", and "zh_TW.UTF-8" becomes "zh_TW_", which meets its own entry before the general
    // "zh_".
    std::string locale = Strings::Split(Locale(), '.').front() + "_";
    for (auto [beginning, language] : LANGUAGES) {
        if (locale.starts_with(beginning)) return std::string(language);
    }
    return "Unknown";
}

void Platform::SetLocale(std::string locale) { chosenLocale = std::move(locale); }

std::string Platform::AppVersion() { return Settings::Get("app_version"); }

std::string Platform::DeviceIdentifier() {
    static std::string path, identifier;
    // Kept in memory for as long as the data folder is the same; another folder has its own
    // identifier, which is read afresh.
    if (std::string wanted = IdentifierFile(); wanted != path) {
        path = wanted;
        identifier = StoredIdentifier();
    }
    if (identifier.empty()) {
        identifier = DrawIdentifier();
        StoreIdentifier(identifier);
    }
    return identifier;
}

void Platform::RestoreDeviceIdentifier(const std::string& identifier) {
    // The identifier must have the form that `StoredIdentifier` accepts, or the next read takes it
    // for damaged.
    if (StoredIdentifier().empty()) StoreIdentifier(identifier);
}
