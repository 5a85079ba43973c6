/*
 * Finds the packaged text tables and merges them into one table per category and language.
 * `Packaged` collects the folders once, and `Texts` picks the collections of a category, reads
 * each one's table for the language and keeps the merged result. Changing the list drops the kept
 * tables, while those already handed out live on through their shared pointers.
 */
#include "shell/localization/text_list_object.h"

#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "shell/tables/csv.h"

namespace {

constexpr std::pair<const char*, MessageText> CATEGORY_FOLDERS[] = {{"texts/ui", MessageText::UI},
                                                                    {"texts/other", MessageText::Other},
                                                                    {"texts/game", MessageText::Game},
                                                                    {"texts/assessment", MessageText::Assessment}};

std::shared_ptr<TextListObject> FindCollections() {
    auto list = std::make_shared<TextListObject>();
    for (const auto& [ending, classification] : CATEGORY_FOLDERS) {
        for (const std::string& folder : Resources::FindFolders(ending)) {
            TextAssetCollection collection;
            collection.name = folder;
            collection.classification = classification;
            // Adds an entry for each language without looking whether the file is there, so that
            // the position in the list equals the language's index. `TableOf` checks it later.
            for (const char* language : LANGUAGE_FILE_NAMES) collection.AddNewAsset({folder + '/' + language + ".csv"});
            list->AddNewAsset(std::move(collection));
        }
    }
    return list;
}

// The result refers into `collection`, which must outlive it. A language index out of range throws
// while the error is being logged.
const std::string& TableOf(const TextAssetCollection& collection, size_t languageID) {
    const std::vector<TextAsset>& tables = collection.Assets();
    const bool exists = languageID < tables.size() && Resources::Exists(tables[languageID].name);
    if (!exists) Log::Error("{} lacks the language {}.", collection.name, LANGUAGE_FILE_NAMES.at(languageID));
    // Index 0 is English; a collection without tables throws here.
    return tables.at(exists ? languageID : 0).name;
}

}  // namespace

std::shared_ptr<TextListObject> TextListObject::Packaged() {
    // All handlers share this one list, so a table read in one scene needn't be read again in the
    // next.
    static const std::shared_ptr<TextListObject> packaged = FindCollections();
    return packaged;
}

std::vector<TextAssetCollection> TextListObject::FindAssetsByType(MessageText classification) const {
    // Works on a copy, so that the erasing leaves the list itself alone.
    std::vector<TextAssetCollection> found = Assets();
    std::erase_if(found, [&](const TextAssetCollection& one) { return one.classification != classification; });
    return found;
}

std::shared_ptr<const TextTable> TextListObject::Texts(MessageText classification, int languageID) {
    // A first request creates an empty entry, which the last line fills through this reference;
    // adding to a `std::map` doesn't move its entries.
    std::shared_ptr<const TextTable>& kept = tables[{classification, languageID}];
    if (kept) return kept;

    TextTable texts;
    int firstLine = 0;
    for (const TextAssetCollection& collection : FindAssetsByType(classification)) {
        const std::string& table = TableOf(collection, languageID);
        ReadTextTable(texts, table, Resources::ReadText(table).value_or(""), firstLine, 1);
        firstLine = 1;
    }
    return kept = std::make_shared<const TextTable>(std::move(texts));
}

void ReadTextTable(TextTable& target, std::string_view name, std::string_view text, int firstLine, int column) {
    const std::vector<std::string> lines = Csv::EndedLines(text);
    for (size_t i = firstLine; i < lines.size(); ++i) {
        const Csv::Row cells = Csv::Cells(lines[i]);
        // The length is checked before the cell is touched: column 1 needs two cells. `emplace`
        // keeps the text that came first, also across the collections of a category.
        if (std::ssize(cells) <= column || !target.emplace(cells[0], cells[column]).second) {
            Log::Error("Please fix. {} {} line: {}", name, cells[0], i + 1);
        }
    }
}
