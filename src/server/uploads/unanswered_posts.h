#pragma once

#include <string>

#include "engine/storage/preferences.h"
#include "engine/text/date_time.h"
#include "records/util.h"

/// The posts that had no reply, each by a name for what it brought. The server may still store that for a while, even
/// after the app's end, and until then its lists can't tell whether it has to be sent again.
class UnansweredPosts {
public:
    static void Note(const std::string& name) {
        Preferences::SetString(KeyOf(name), DateTime::UtcNow().Format(UTC_TIME_FORMAT));
    }
    static void Settle(const std::string& name) { Preferences::DeleteKey(KeyOf(name)); }
    static bool MayStillArrive(const std::string& name) {
        const auto posted = DateTime::Parse(Preferences::GetString(KeyOf(name)));
        const DateTime now = DateTime::UtcNow();
        // A clock that has been set back must not hold anything back for longer.
        return posted && *posted <= now && now < posted->AddSeconds(STORING_SECONDS);
    }

private:
    static constexpr int STORING_SECONDS = 65;

    static std::string KeyOf(const std::string& name) { return "posted " + name; }
};
