#pragma once

#include "engine/core/object.h"

class LogoutCheck;
struct AppScreen;

/// Gives a scene the log-out check and its three pop-ups. The log-out button calls `checkMissingUpload` of the result.
Ref<LogoutCheck> AddLogoutCheck(const AppScreen& screen);
