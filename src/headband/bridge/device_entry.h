#pragma once

#include <optional>
#include <string>

/// Reads the texts by which the plug-in names a device: a name of 16 characters, a blank and the address. In a scan
/// list a blank and the signal strength follow.
class DeviceEntry {
public:
    static bool IsHeadband(const std::string& entry);
    /// It has a name and an address, and is not absurdly long.
    static bool IsWellFormed(const std::string& entry);

    static std::string Name(const std::string& entry);
    /// Of an entry without a strength.
    static std::string Address(const std::string& entry);
    /// Empty where there is no blank.
    static std::string WithoutStrength(const std::string& scanEntry);
    /// In dBm.
    static std::optional<float> Strength(const std::string& scanEntry);

    /// What is shown of an MCU id: its last eight characters.
    static std::string ShortId(const std::string& mcuId);
};
