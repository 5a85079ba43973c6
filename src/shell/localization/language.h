#pragma once

#include <array>

/// The languages of the interface. A value is also the language's column in the game-list file.
enum class Language { NONE, EN, CN, JP, KR, ZH_TW, TH, DE, HU, ES, TR };

inline constexpr int LANGUAGE_COUNT = 10;

/// What files are called that exist once for each language, in the order of the languages from `EN` on.
inline constexpr std::array<const char*, LANGUAGE_COUNT> LANGUAGE_FILE_NAMES = {"en", "cn", "jp", "kr", "zh_tw",
                                                                                "th", "de", "hu", "es", "tr"};

/// The place of a language in lists that begin with `EN`; 0 for anything that is no language.
constexpr int IndexOf(Language language) {
    return language >= Language::EN && language <= Language::TR ? static_cast<int>(language) - 1 : 0;
}

/// Where a key is looked up. `Custom` holds the games' titles and descriptions, which come from the server.
enum class MessageText { All, UI, Game, Other, Custom, Assessment };

enum class FontType { Light, Normal, Bold };
