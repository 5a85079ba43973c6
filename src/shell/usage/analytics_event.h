#pragma once

#include <functional>
#include <map>
#include <string>
#include <variant>

#include "engine/core/component.h"
#include "shell/usage/screen_page.h"

/// The one place for usage events. Each is logged and its properties are put together; none leaves the device.
class AnalyticsEvent : public Component {
public:
    using Properties = std::map<std::string, std::variant<std::string, float>>;

    /// What a usage-event service is told with every event, and the way to it, which the app leaves unset.
    struct Client {
        std::string token;
        std::string distinctID;
        Properties commonProperties;
        std::function<void(const std::string& name, const Properties&)> send;
    };

    static constexpr int GAME_START = 0;
    static constexpr int GAME_END = 1;
    static constexpr int GAME_QUIT = 2;
    static constexpr int USER_LOGIN = 0;
    static constexpr int USER_LOGOUT = 1;

    /// That there is none is logged.
    static Ref<AnalyticsEvent> instance();

    bool b_production = false;
    std::string Token;
    std::string Token_prod;
    std::string DistinctID;
    Client client;

    // Each gives the event's properties; none for a number that is no event.
    Properties GameEvent(int event, int gameID, float level, float duration);
    Properties SocialEvent(int event, int gameID);
    Properties UserEvent(int event);

    /// Screen views are not recorded.
    void ScreenEvent(ScreenPage) {}
    void SetUniqueID(const std::string& id) { client.distinctID = id; }
    void SendEvent(const std::string& name, Properties properties);

    void WhenCreated() override;

private:
    Properties TimeProperties() const;

    static inline Ref<AnalyticsEvent> registered;
    int localOffsetHours = 0;
};
