#pragma once

#include <fmt/core.h>

#include <string>
#include <vector>

/// The app's log: plain lines at three levels. Any thread may write to it.
class Log {
public:
    enum class Level { Info, Warning, Error };

    /// One line as it was written, with a blank for each control character.
    struct Line {
        Level level;
        std::string text;
    };

    template <class... Args>
    static void Info(fmt::format_string<Args...> format, Args&&... args) {
        Write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Warning(fmt::format_string<Args...> format, Args&&... args) {
        Write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Error(fmt::format_string<Args...> format, Args&&... args) {
        Write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
    }
    static void Write(Level level, std::string text);

    /// Lines below this level stay off the terminal. At first these are the `Info` lines.
    static void PrintFrom(Level level);

    /// From now on no line is printed or kept.
    static void SwitchOff();

    /// The latest lines of every level, oldest first.
    static std::vector<Line> Recent();
    static void ForgetRecent();
};
