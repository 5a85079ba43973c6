#pragma once

/// Looks for achievements that have been earned.
struct AchievementEventHandler {
    /// Counts and shows one tier of each.
    static void EventChecking();
};
