/*
 * Looks up a setting in three places, in this order: values given to Set, the environment, and the
 * packaged file, which is read once at first use. Names are put in capitals for each of them, so
 * their case does not matter.
 */
#include "engine/storage/settings.h"

#include <cstdlib>
#include <map>
#include <mutex>

#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"

namespace {

constexpr std::string_view FILE_NAME = "app/settings.ini";

/// SettingValues by their names in capitals.
using SettingValues = std::map<std::string, std::string>;

SettingValues ReadPackaged() {
    SettingValues values;
    std::vector<std::string> lines = Strings::Lines(Resources::ReadText(FILE_NAME).value_or(""));
    for (size_t i = 0; i < lines.size(); ++i) {
        std::string line = Strings::Trim(lines[i]);
        if (line.empty() || line.starts_with('#')) continue;
        // Only the first "=" divides, so "key = a=b" gives KEY the value "a=b". When a name comes
        // twice, the later line wins.
        if (size_t mark = line.find('='); mark != line.npos) {
            values[Strings::Upper(Strings::Trim(line.substr(0, mark)))] = Strings::Trim(line.substr(mark + 1));
        } else {
            // Gives the line's number and not its text, which may hold a secret.
            Log::Warning("Line {} of {} is not of the form name = value", i + 1, FILE_NAME);
        }
    }
    return values;
}

struct Configuration {
    const SettingValues packaged = ReadPackaged();
    std::mutex mutex;
    SettingValues overridden;
};

// Never destroyed: workers and the destructors of other statics may still ask.
Configuration& TheConfiguration() {
    static auto* configuration = new Configuration;
    return *configuration;
}

}  // namespace

std::string Settings::Get(std::string_view name) {
    std::string key = Strings::Upper(name);
    // The names bind to the fields of Configuration by position, so both must keep the same order.
    auto& [packaged, mutex, overridden] = TheConfiguration();
    std::scoped_lock lock(mutex);
    if (overridden.contains(key)) return overridden.at(key);
    // A variable that is set but empty still counts and hides the packaged value.
    if (const char* value = std::getenv(("TARVEL_" + key).c_str())) return value;
    if (packaged.contains(key)) return packaged.at(key);
    Log::Warning("There is no setting {}", name);
    return "";
}

// The fallback serves both for a missing setting and for one that is no number.
int Settings::GetInt(std::string_view name, int fallback) { return Numbers::ParseInt(Get(name)).value_or(fallback); }

bool Settings::GetBool(std::string_view name) {
    std::string value = Get(name);
    return Numbers::ParseBool(value).value_or(value == "1");
}

void Settings::Set(std::string_view name, std::string value) {
    std::scoped_lock lock(TheConfiguration().mutex);
    TheConfiguration().overridden[Strings::Upper(name)] = std::move(value);
}
