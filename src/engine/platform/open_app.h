#pragma once

/// The app that is open on this display: whoever opens it again gets its window. Where no desktop connects the two,
/// each is alone.
class OpenApp {
public:
    /// Asks it to show its window. If there is none, this process is the one from now on and the answer is false.
    static bool Show();
    /// Whether another process has asked this one since the last call.
    static bool TakeRequest();
};
