/*
 * Turns the catalogues, one for each language, into one table with a column for each. LoadFile
 * reads them in the order of fileData, which must be that of the columns in HEADER. GameList makes
 * two lines of each row, a title and a description. The file is written only after all catalogues
 * have passed, so a failure leaves the old one untouched.
 */
#include "shell/tables/basic_dat_extractor.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "server/catalogue_files.h"
#include "shell/localization/language.h"
#include "shell/tables/csv.h"

namespace {

using Catalogue = std::vector<Csv::Row>;

constexpr const char* HEADER = "Message Key,EN,CN,JP,KR,ZH_TW,TH,DE,HU,SP,TR\n";
constexpr int TITLE = 0;
constexpr int DESCRIPTION = 1;

/// None if the file is missing or a row lacks its description.
std::optional<Catalogue> ReadCatalogue(const std::string& fileName) {
    const auto text = Files::ReadUtf16(Files::InDataFolder(fileName));
    if (!text) return {};
    Catalogue rows;
    for (const std::string& line : Csv::EndedLines(*text)) {
        rows.push_back(Csv::Cells(line));
        if (rows.back().size() <= DESCRIPTION) return {};
    }
    return rows;
}

std::string GameListLine(const std::vector<Catalogue>& catalogues, char prefix, size_t row, int cell) {
    // Keys count from 1: row 0 gives T1 and D1.
    std::string line = fmt::format("{}{}", prefix, row + 1);
    // Csv::Cells has dropped the outer quotes but left inner ones doubled, so new outer quotes
    // make a proper cell again.
    for (const Catalogue& catalogue : catalogues) line += ",\"" + catalogue[row][cell] + '"';
    return line + '\n';
}

std::string GameList(const std::vector<Catalogue>& catalogues) {
    std::string list = HEADER;
    for (size_t row = 0; row < catalogues.front().size(); ++row) {
        list += GameListLine(catalogues, 'T', row, TITLE) + GameListLine(catalogues, 'D', row, DESCRIPTION);
    }
    return list;
}

}  // namespace

std::vector<FileData> BasicDatExtractor::AppCatalogues() {
    // Entry i is the slot in CATALOGUE_FILES for language i: language 0 is in slot 1, language 1
    // in slot 0.
    constexpr int SLOT_BY_LANGUAGE[LANGUAGE_COUNT] = {1, 0, 3, 4, 2, 5, 6, 7, 8, 9};
    std::vector<FileData> files;
    for (int slot : SLOT_BY_LANGUAGE) files.push_back({CATALOGUE_FILES[slot].name});
    return files;
}

void BasicDatExtractor::WhenCreated() {
    if (!instance) instance = this;
}

Routine BasicDatExtractor::LoadFile() {
    if (fileData.size() != LANGUAGE_COUNT) {
        Log::Error("The game list is not built: it needs a catalogue for each language.");
        co_return;
    }
    std::vector<Catalogue> catalogues;
    for (size_t i = 0; i < fileData.size(); ++i) {
        std::optional<Catalogue> catalogue = ReadCatalogue(fileData[i].fileName);
        // The first catalogue sets the number of rows: if it has 50, one of 49 stops the build and
        // one of 52 loses its last two.
        if (!catalogue || (i > 0 && catalogue->size() < catalogues.front().size())) {
            Log::Error("The game list is not built: {} is missing or incomplete.", fileData[i].fileName);
            co_return;
        }
        catalogues.push_back(std::move(*catalogue));
        co_await NextFrame();
    }
    Files::WriteUtf16(Files::InDataFolder(GAME_LIST_FILE), GameList(catalogues));
}
