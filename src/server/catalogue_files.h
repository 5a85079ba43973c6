#pragma once

#include <string>

/// The game catalogue in one language.
struct CatalogueFile {
    /// In the data folder, and as a packaged copy.
    const char* name;
    /// What the server calls the language.
    const char* language;

    std::string PackagedCopy() const { return std::string("gameframework/catalogue/") + name; }
};

/// By slot.
inline constexpr CatalogueFile CATALOGUE_FILES[] = {
    {"CN_GameData.dat", "zh_CN"}, {"GameData.dat", "en"},       {"TW_GameData.dat", "zh_TW"},
    {"JP_GameData.dat", "jp_JP"}, {"KR_GameData.dat", "kr_KR"}, {"TH_GameData.dat", "th_TH"},
    {"DE_GameData.dat", "de_DE"}, {"HU_GameData.dat", "hu_HU"}, {"ES_GameData.dat", "es_ES"},
    {"TR_GameData.dat", "tr_TR"},
};
inline constexpr int ENGLISH_CATALOGUE_SLOT = 1;

/// What the server calls the five values that follow a game's title and description.
inline constexpr const char* CATALOGUE_COMPONENTS[] = {"attention", "spatial", "decision", "memory", "multiTask"};
