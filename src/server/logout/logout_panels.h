#pragma once

#include "engine/core/object.h"

class LogoutCheck;
struct AppScreen;

/// Gives a scene the log-out check with its three pop-ups, and the offline queue, which also runs when the scene
/// starts. The log-out button calls `checkMissingUpload` of the result.
Ref<LogoutCheck> AddLogoutCheck(const AppScreen& screen);
