#pragma once

#include <string>
#include <string_view>

/// The configuration of a build: the `name = value` lines of the resource "app/settings.ini". The environment
/// variable TARVEL_<NAME> holds over the file, and `Set` over both. Values may be secrets and are never logged.
class Settings {
public:
    /// A name that is set nowhere is logged and gives "".
    static std::string Get(std::string_view name);
    static int GetInt(std::string_view name, int fallback = 0);
    /// True for "true" and "1".
    static bool GetBool(std::string_view name);

    static void Set(std::string_view name, std::string value);
};
