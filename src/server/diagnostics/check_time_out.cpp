#include "server/diagnostics/check_time_out.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "server/profile.h"

namespace {

constexpr const char* uploadAPICalls[] = {"health", "queryGameResults", "updateGameResult", "uploadGameResultFile"};

}  // namespace

void CheckTimeOut::stopCountdown() {
    startTimer = false;
    timeout = 0;
}

void CheckTimeOut::uploadAPICall(const std::string& APICall) {
    if (std::ranges::any_of(uploadAPICalls, [&](const char* listed) { return Strings::Contains(listed, APICall); })) {
        Profile::instance->postUploadTimeCallEnum(APICall + " " + Numbers::ToText(timeout));
    }
}

void CheckTimeOut::forceLogOut() {
    Profile::ShowForcedLogout();
    startTimer = false;
}

void CheckTimeOut::EveryFrame() {
    if (!startTimer) return;
    timeout += Clock::FrameTime();
    if (timeout > timeLimit) forceLogOut();
}
