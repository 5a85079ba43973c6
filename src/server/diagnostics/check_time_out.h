#pragma once

#include <string>

#include "engine/core/component.h"

/// A watchdog that a call to the server can arm: if the call takes too long, the user is made to log out.
class CheckTimeOut : public Component {
public:
    static constexpr float timeLimit = 8;
    /// Seconds since it was armed. Firing does not set them back.
    static inline float timeout = 0;
    static inline bool startTimer = false;

    static void startCountdown() { startTimer = true; }
    static void stopCountdown();
    /// Tells the server's log the seconds so far, if the name is part of one of the calls that it keeps times of.
    static void uploadAPICall(const std::string& APICall);
    static void forceLogOut();

    void EveryFrame() override;
};
