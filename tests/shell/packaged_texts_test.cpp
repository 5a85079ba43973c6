#include <gtest/gtest.h>

#include <regex>
#include <set>

#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "shell/localization/text_list_object.h"
#include "shell/tables/csv.h"

namespace {

/// What code replaces in a text or reads as mark-up: "@", "@1", the braces of emphasis, tags.
std::multiset<std::string> Placeholders(const std::string& text) {
    static const std::regex placeholder(R"(@[12]?|\{\d|\}|</?(b|i|color|size)\b)");
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), std::sregex_token_iterator()};
}

TextTable ReadStrictly(const std::string& name) {
    const std::string file = Resources::ReadText(name).value_or("");
    EXPECT_TRUE(file.starts_with("key,text\n") && file.ends_with('\n'))
        << name << " is missing, or lacks its header or its last line feed";
    EXPECT_EQ(file, Strings::ValidUtf8(file)) << name;

    TextTable table;
    for (const std::string& line : Csv::EndedLines(file)) {
        const Csv::Row cells = Csv::Cells(line);
        if (cells.size() != 2 || Strings::Trim(cells[1]).empty() || Strings::Contains(cells[1], "\"")) {
            ADD_FAILURE() << name << ": " << line;
        } else if (!table.emplace(cells[0], cells[1]).second) {
            ADD_FAILURE() << name << " has " << cells[0] << " twice";
        }
    }
    table.erase("key");
    return table;
}

void ExpectTranslation(const TextTable& english, const std::string& name) {
    TextTable translated = ReadStrictly(name);
    for (const auto& [key, text] : english) {
        auto translation = translated.extract(key);
        if (!translation) {
            ADD_FAILURE() << name << " lacks " << key;
        } else {
            EXPECT_EQ(Placeholders(translation.mapped()), Placeholders(text)) << name << ": " << key;
        }
    }
    for (const auto& [key, text] : translated) ADD_FAILURE() << name << " has " << key << ", which English lacks";
}

}  // namespace

TEST(PackagedTextsTest, EveryKeyIsUniqueAndInEveryLanguageWithItsPlaceholders) {
    const std::vector<TextAssetCollection>& collections = TextListObject::Packaged()->Assets();
    ASSERT_FALSE(collections.empty());

    std::map<std::string, std::string> homes;
    for (const TextAssetCollection& collection : collections) {
        const TextTable english = ReadStrictly(collection.Assets().front().name);
        for (const auto& [key, text] : english) {
            EXPECT_TRUE(homes.emplace(key, collection.name).second)
                << key << " is in " << homes[key] << " and " << collection.name;
        }
        for (const TextAsset& table : collection.Assets()) ExpectTranslation(english, table.name);
    }
}

TEST(PackagedTextsTest, NoFolderOfTextsIsOverlooked) {
    for (const std::string& texts : Resources::FindFolders("texts")) {
        for (const std::string& folder : Resources::ListFolders(texts)) {
            TextAssetCollection collection;
            EXPECT_TRUE(TextListObject::Packaged()->FindAsset(folder, collection)) << folder;
        }
    }
}
