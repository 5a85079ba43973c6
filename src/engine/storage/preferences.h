#pragma once

#include <string>
#include <string_view>

/// Small values that outlast the process, in one file of the data folder. Every change is written at once.
/// A key holds one value; asking for a text where a number is stored, or the reverse, gives the fallback.
class Preferences {
public:
    static constexpr std::string_view FILE_NAME = "preferences.json";

    static int GetInt(std::string_view key, int fallback = 0);
    static float GetFloat(std::string_view key, float fallback = 0);
    static std::string GetString(std::string_view key, std::string_view fallback = "");
    static bool HasKey(std::string_view key);

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);
    static void DeleteKey(std::string_view key);

    /// Forgets what is in memory, as a new process would; a change of the data folder does the same.
    static void Reload();
};
