/*
 * Reads the table of games and composes two texts from it: the menu's list for one component, and
 * the titles and descriptions in one language. Nothing is kept between calls, so each one reads
 * the table again. The games keep the order of the table's rows, except in the menu's list, which
 * is sorted by place.
 */
#include "gameframework/catalogue/game_catalogue.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "shell/tables/csv.h"

namespace {

constexpr const char* TABLE = "gameframework/catalogue/games.csv";
// This is the order of the table's columns. `PLACES` is the first of a run with one column for
// each component: with 5 components it takes columns 5 to 9, and the headband follows at 10.
enum Column { ID, CODE, SCENE, FOLDER, GROUND, PLACES, HEADBAND = PLACES + Constants::BEHAVIOUR_SCORE_COUNT, GRAPH };

GameCatalogue::Game GameFrom(const Csv::Row& row) {
    const auto number = [&](int column) { return Numbers::ParseInt(row.at(column)).value(); };
    // The ground is written with one sign before its hex digits, which is cut off: "#1E90FF" is
    // read as 0x1E90FF.
    GameCatalogue::Game game{
        .id = number(ID),
        .code = row.at(CODE),
        .scene = row.at(SCENE),
        .folder = row.at(FOLDER),
        .ground = Color::Hex(static_cast<uint32_t>(std::stoul(row.at(GROUND).substr(1), nullptr, 16))),
        .needsHeadband = number(HEADBAND) != 0,
        .graph = number(GRAPH)};
    for (int component = 0; component < std::ssize(game.places); ++component)
        game.places[component] = number(PLACES + component);
    return game;
}

/// Of a table of texts, the one with that key.
std::string TextOf(const std::vector<std::string>& lines, const std::string& key) {
    // The comma belongs to the search, so that "Title_001" doesn't find a line for "Title_0012".
    // It also means that the line found has a second cell.
    const auto line = std::ranges::find_if(lines, [&](const auto& text) { return text.starts_with(key + ','); });
    return line == lines.end() ? "" : Csv::Cells(*line).at(1);
}

}  // namespace

std::vector<GameCatalogue::Game> GameCatalogue::Games() {
    std::vector<Game> games;
    const std::vector<std::string> lines = Strings::Lines(Resources::ReadText(TABLE).value_or(""));
    for (size_t i = 1; i < lines.size(); ++i) games.push_back(GameFrom(Csv::Cells(lines[i])));
    return games;
}

std::string GameCatalogue::MenuList(TarvelComponent component) {
    const auto place = [component](const Game& game) { return game.places[static_cast<int>(component)]; };
    std::vector<Game> games = Games();
    // These must go before the sorting, or their 0 would put them in front. If games 1, 2 and 3
    // have the places 2, 0 and 1, the list becomes "2,0".
    std::erase_if(games, [&](const Game& game) { return place(game) == 0; });
    std::ranges::sort(games, {}, place);

    std::vector<std::string> indices;
    for (const Game& game : games) indices.push_back(std::to_string(game.id - 1));
    return Strings::Join(indices, ",");
}

std::string GameCatalogue::Text(std::string_view language) {
    std::string text;
    for (const Game& game : Games()) {
        const std::string table = fmt::format("{}/texts/game/{}.csv", game.folder, language);
        const std::vector<std::string> lines = Strings::Lines(Resources::ReadText(table).value_or(""));
        // A game without texts in this language still gets its line, with both texts empty, so the
        // lines stay in step with the games.
        text += fmt::format("{},\"{}\"", TextOf(lines, fmt::format("Title_{:03}", game.id)),
                            TextOf(lines, fmt::format("About_{:03}", game.id)));
        for (int place : game.places) text += place > 0 ? ",1" : ",0";
        text += '\n';
    }
    return text;
}
