#pragma once

/// Hears from the desktop that the screen is locked or the device goes to sleep, which need not take a window's focus.
/// Where no desktop tells of it, nothing is ever heard.
class ScreenLock {
public:
    /// Begins to listen, without waiting for anything.
    static void Listen();
    /// Whether either has happened since the last call.
    static bool TakeNotice();
};
