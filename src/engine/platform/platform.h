#pragma once

#include <string>
#include <vector>

/// What the app asks of the device it runs on. Wishes that concern the window are noted here, and whoever runs the
/// frames (the window or the driver) takes them up.
class Platform {
public:
    /// The level of the mobile system whose abilities this platform matches: the setting "api_level".
    static int ApiLevel();

    /// Asks for the app to be minimised. The process lives on.
    static void MoveToBackground();
    /// Whether that was asked for since the last call.
    static bool TakeBackgroundRequest();
    /// Asks for the app to end after this frame.
    static void Quit();
    static bool QuitRequested();
    /// Whether the screen saver is to stay off.
    static void SetKeepAwake(bool keep);
    static bool KeepsAwake();

    /// Shows an http or https address in the user's browser; any other is refused and logged.
    static bool OpenUrl(const std::string& url);
    /// Until the windowed app calls this, addresses are only recorded.
    static void EnableBrowser();
    static const std::vector<std::string>& OpenedUrls();

    /// The user's language in English ("German", "ChineseSimplified", "ChineseTraditional"), from the locale;
    /// "Unknown" for one that the app has no use for.
    static std::string SystemLanguage();
    /// Takes the place of the environment's locale: "de_DE", "zh_TW.UTF-8".
    static void SetLocale(std::string locale);

    /// "1.0.0".
    static std::string AppVersion();
    /// 32 hexadecimal digits drawn once and kept in the data folder, readable by their owner alone. They tell
    /// nothing about the machine.
    static std::string DeviceIdentifier();
    /// Keeps this one from now on if the data folder holds none, or one that is damaged.
    static void RestoreDeviceIdentifier(const std::string& identifier);
};
