#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

/// The game catalogue in one language.
struct FileData {
    /// In the data folder.
    std::string fileName;
};

/// Joins the catalogues of all languages into the game-list file, from which the text handler takes the games' titles
/// ("T1") and descriptions ("D1").
class BasicDatExtractor : public Component {
public:
    static constexpr const char* GAME_LIST_FILE = "gameList.dat";
    static inline Ref<BasicDatExtractor> instance;

    /// The app's ten catalogues, in the order of `Language`.
    static std::vector<FileData> AppCatalogues();
    std::vector<FileData> fileData = AppCatalogues();

    /// Reads one catalogue a frame. If one is missing or incomplete, that is logged and the earlier list stays.
    Routine LoadFile();

    void WhenCreated() override;
};
