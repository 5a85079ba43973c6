#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math/color.h"
#include "gameframework/helpers/constants.h"
#include "records/tarvel_component.h"

/// The table of the app's games, and what is composed of it.
class GameCatalogue {
public:
    struct Game {
        int id = 0;
        std::string code;
        std::string scene;
        /// All of the game lies there, its texts and its card among the rest.
        std::string folder;
        Color ground;
        /// By `TarvelComponent`: the place among the games that the menu shows for it, from 1 on; 0 if the game doesn't
        /// train it.
        std::array<int, Constants::BEHAVIOUR_SCORE_COUNT> places{};
        bool needsHeadband = false;
        int graph = 0;
    };

    /// By id, from 1 on.
    static std::vector<Game> Games();
    /// The indices (id − 1) of the games that train a component, in the menu's order and with commas between them.
    static std::string MenuList(TarvelComponent component);
    /// A line for each game in one language: its title, its description in quotes, and 1 or 0 for each component. The
    /// language is named like its text files.
    static std::string Text(std::string_view language);
};
