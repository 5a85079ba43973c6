#pragma once

#include "engine/core/component.h"
#include "server/http.h"

/// Finds out whether the server can be reached. The first one lives through all scenes.
class CheckInternetConnection : public Component {
public:
    static inline Ref<CheckInternetConnection> instance;

    /// Of the last ping: `HTTP::REACHED`, `TIMED_OUT` or `NO_CONNECTION`.
    int PingServerResult = HTTP::TIMED_OUT;
    bool HasInternet = false;

    void WhenCreated() override;

    /// Ends within five seconds, and sets the shared status too if a reply comes by then.
    Routine PingServer();
};
