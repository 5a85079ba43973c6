#pragma once

#include <string>

#include "gameframework/catalogue/game_catalogue.h"

/// The game catalogue in one language.
struct CatalogueFile {
    /// In the data folder.
    const char* name;
    /// What the server calls the language.
    const char* language;
    /// What its text files are called.
    const char* texts;

    /// What stands in for it when it can't be downloaded.
    std::string PackagedCopy() const { return GameCatalogue::Text(texts); }
};

/// By slot.
inline constexpr CatalogueFile CATALOGUE_FILES[] = {
    {"CN_GameData.dat", "zh_CN", "cn"}, {"GameData.dat", "en", "en"},       {"TW_GameData.dat", "zh_TW", "zh_tw"},
    {"JP_GameData.dat", "jp_JP", "jp"}, {"KR_GameData.dat", "kr_KR", "kr"}, {"TH_GameData.dat", "th_TH", "th"},
    {"DE_GameData.dat", "de_DE", "de"}, {"HU_GameData.dat", "hu_HU", "hu"}, {"ES_GameData.dat", "es_ES", "es"},
    {"TR_GameData.dat", "tr_TR", "tr"},
};
inline constexpr int ENGLISH_CATALOGUE_SLOT = 1;
/// In the data folder; tells which version they are of.
inline constexpr const char* CATALOGUE_VERSION_FILE = "gameDataVersion.dat";
/// In the data folder; the training programmes as the server lists them.
inline constexpr const char* PROGRAMME_FILE = "TrainingProgrammeData.dat";

/// What the server calls the five values that follow a game's title and description.
inline constexpr const char* CATALOGUE_COMPONENTS[] = {"attention", "spatial", "decision", "memory", "multiTask"};
