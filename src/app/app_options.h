#pragma once

#include <stdexcept>
#include <string>
#include <vector>

/// A command line that can't be understood. Its text is one line for the user.
class UsageError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What the command line tells the app.
struct AppOptions {
    /// Empty for the usual one.
    std::string dataFolder;
    /// Empty for the one that the settings name, which is usually the server inside the app.
    std::string serverUrl;
    /// The screen in pixels; 0 leaves the choice to the window, or without one at 1920 × 1080.
    int width = 0;
    int height = 0;
    bool help = false;

    /// Takes the app's options out of `arguments` and leaves all others there. Throws `UsageError`.
    static AppOptions TakeFrom(std::vector<std::string>& arguments);
    /// A line for each option.
    static std::string Help();
};
