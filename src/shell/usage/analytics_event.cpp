/*
 * Turns event numbers into log lines and property maps. GameEvent, SocialEvent and UserEvent log
 * through Announce and return their properties without sending them; SendEvent adds the common
 * ones and passes them on if client.send is set. The first component to be created registers
 * itself, outlives scene changes and fills the client, so the tokens and b_production must be set
 * before that.
 */
#include "shell/usage/analytics_event.h"

#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "engine/text/numbers.h"

namespace {

/// Logs the event's line, if the number is that of an event.
template <size_t COUNT>
bool Announce(const char* const (&lines)[COUNT], int event) {
    // A line's position in the array is its event's number, so the order must match the constants.
    if (event < 0 || event >= static_cast<int>(COUNT)) return false;
    Log::Write(Log::Level::Info, lines[event]);
    return true;
}

}  // namespace

Ref<AnalyticsEvent> AnalyticsEvent::instance() {
    if (!registered) Log::Error("An instance of AnalyticsEvent is needed in the scene, but there is none.");
    // Still empty after the error, so a caller must be ready for that.
    return registered;
}

void AnalyticsEvent::WhenCreated() {
    if (registered) return;
    registered = this;
    object->KeepAcrossScenes();
    localOffsetHours = static_cast<int>((DateTime::Now() - DateTime::UtcNow()).TotalHours());
    client.token = b_production ? Token_prod : Token;
    client.distinctID = DistinctID;
    client.commonProperties["platform"] = "Linux";
}

AnalyticsEvent::Properties AnalyticsEvent::TimeProperties() const {
    return {{"Time", DateTime::UtcNow().Format("HH")}, {"Timezone", std::to_string(localOffsetHours)}};
}

AnalyticsEvent::Properties AnalyticsEvent::GameEvent(int event, int gameID, float level, float duration) {
    if (!Announce({"analytics start", "analytics end", "analytics quit"}, event)) return {};
    // Quitting carries the time played but no clock time; at the start the duration is ignored.
    Properties properties = event == GAME_QUIT ? Properties{{"DurationPlayedBeforeQuit", duration}} : TimeProperties();
    properties["GameID"] = std::to_string(gameID);
    properties["Level"] = Numbers::Format(level, "#.");
    if (event == GAME_END) properties["Duration"] = duration;
    return properties;
}

AnalyticsEvent::Properties AnalyticsEvent::SocialEvent(int event, int gameID) {
    constexpr const char* LINES[] = {"facebook invite", "facebook post", "twitter post", "whatsapp post",
                                     "wechat post",     "email post",    "message post"};
    if (!Announce(LINES, event)) return {};
    Properties properties = TimeProperties();
    properties["GameID"] = std::to_string(gameID);
    return properties;
}

AnalyticsEvent::Properties AnalyticsEvent::UserEvent(int event) {
    return Announce({"user login", "user logout"}, event) ? TimeProperties() : Properties{};
}

void AnalyticsEvent::SendEvent(const std::string& name, Properties properties) {
    // insert keeps keys that are already there, so an event's own property wins over a common one.
    properties.insert(client.commonProperties.begin(), client.commonProperties.end());
    if (client.send) client.send(name, properties);
}
