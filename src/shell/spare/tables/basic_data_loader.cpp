/*
 * Cuts text into rows of cells in two ways, one table per resource or a single table from `c_txt`.
 * Both add to what is already there, so a second call repeats rows.
 */
#include "shell/spare/tables/basic_data_loader.h"

#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "shell/tables/csv.h"

void BasicDataLoader::InitData(int start) {
    for (const std::string& resource : text) {
        // A resource that cannot be read counts as empty text but still gets its table, which
        // keeps the tables in the order of `text`.
        const auto lines = Strings::Split(c_txt.empty() ? Resources::ReadText(resource).value_or("") : c_txt, '\n');
        Table& table = textList.emplace_back();
        for (size_t i = start; i < lines.size(); ++i) table.push_back(Csv::PlainCells(lines[i]));
        start = 0;
    }
}

void BasicDataLoader::InitDataCTxt(int start) {
    const auto lines = Csv::EndedLines(c_txt);
    for (size_t i = start; i < lines.size(); ++i) dataList.push_back(Csv::Cells(lines[i]));
}

void BasicDataLoader::Init(int tmp) { tmp != 0 ? InitData(tmp) : InitDataCTxt(0); }
