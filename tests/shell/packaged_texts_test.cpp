/*
 * Checks the packaged text tables against each other and against the source files, without
 * starting the app. The first table of a collection serves as the English one, and the keys and
 * placeholders of the others are held against it. The helpers report with failures that don't end
 * the test, so one run lists every fault they find.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "shell/localization/text_list_object.h"
#include "shell/tables/csv.h"

namespace {

/// What code replaces in a text or reads as mark-up: "@", "@1", the braces of emphasis, tags.
std::multiset<std::string> Placeholders(const std::string& text) {
    // Of a tag only the beginning is taken, so "<color=red>" counts as "<color". A multiset
    // ignores the order but not the number: "@2 and @1" matches a translation that puts @1 first,
    // but not one that uses @1 twice.
    static const std::regex placeholder(R"(@[12]?|\{\d|\}|</?(b|i|color|size)\b)");
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), std::sregex_token_iterator()};
}

// Reports each fault and goes on, so the returned table holds only the good lines. A missing file
// reads as empty and fails the check of the header.
TextTable ReadStrictly(const std::string& name) {
    const std::string file = Resources::ReadText(name).value_or("");
    EXPECT_TRUE(file.starts_with("key,text\n") && file.ends_with('\n'))
        << name << " is missing, or lacks its header or its last line feed";
    EXPECT_EQ(file, Strings::ValidUtf8(file)) << name;

    TextTable table;
    for (const std::string& line : Csv::EndedLines(file)) {
        const Csv::Row cells = Csv::Cells(line);
        // A text with a comma must stand in quotes, as "k,a,b" would give three cells. Csv::Cells
        // leaves doubled quotes as they are, so a quote within the text shows up here.
        if (cells.size() != 2 || Strings::Trim(cells[1]).empty() || Strings::Contains(cells[1], "\"")) {
            ADD_FAILURE() << name << ": " << line;
        } else if (!table.emplace(cells[0], cells[1]).second) {
            ADD_FAILURE() << name << " has " << cells[0] << " twice";
        }
    }
    // The header passes through the loop like any other line and must not count as a key.
    table.erase("key");
    return table;
}

void ExpectTranslation(const TextTable& english, const std::string& name) {
    TextTable translated = ReadStrictly(name);
    for (const auto& [key, text] : english) {
        // Taking each match out leaves in the table just those keys that English lacks, which the
        // last loop reports.
        auto translation = translated.extract(key);
        if (!translation) {
            ADD_FAILURE() << name << " lacks " << key;
        } else {
            EXPECT_EQ(Placeholders(translation.mapped()), Placeholders(text)) << name << ": " << key;
        }
    }
    for (const auto& [key, text] : translated) ADD_FAILURE() << name << " has " << key << ", which English lacks";
}

/// The string literals of a source that are one word with an underscore in it. Those in comments are examples.
std::vector<std::string> KeyLikeLiterals(const std::string& source) {
    static const std::regex comment("//.*");
    static const std::regex keyLike(R"([A-Z][A-Za-z]*_\w*)");
    // This yields the literals as well as the code between them. The full match drops the code,
    // which has brackets, commas or blanks in it.
    std::vector<std::string> literals = Strings::Split(std::regex_replace(source, comment, ""), "\"");
    // The length is tested first, so that the expression never runs over a long stretch of code,
    // where some libraries recurse deeply.
    std::erase_if(literals,
                  [](const std::string& piece) { return piece.size() > 80 || !std::regex_match(piece, keyLike); });
    return literals;
}

}  // namespace

TEST(PackagedTextsTest, EveryKeyIsUniqueAndInEveryLanguageWithItsPlaceholders) {
    const std::vector<TextAssetCollection>& collections = TextListObject::Packaged()->Assets();
    // With an empty list the loops below would check nothing and the test would pass.
    ASSERT_FALSE(collections.empty());

    std::map<std::string, std::string> homes;
    for (const TextAssetCollection& collection : collections) {
        const TextTable english = ReadStrictly(collection.Assets().front().name);
        for (const auto& [key, text] : english) {
            // The map spans all collections, so a key may not come back in another one either. The
            // entry that came first stays and is named in the message.
            EXPECT_TRUE(homes.emplace(key, collection.name).second)
                << key << " is in " << homes[key] << " and " << collection.name;
        }
        for (const TextAsset& table : collection.Assets()) ExpectTranslation(english, table.name);
    }
}

// Catches a folder of texts that was added on disk but not to the packaged list.
TEST(PackagedTextsTest, NoFolderOfTextsIsOverlooked) {
    for (const std::string& texts : Resources::FindFolders("texts")) {
        for (const std::string& folder : Resources::ListFolders(texts)) {
            TextAssetCollection collection;
            EXPECT_TRUE(TextListObject::Packaged()->FindAsset(folder, collection)) << folder;
        }
    }
}

// A drive fails on every key that it misses; this finds those on roads that no drive takes.
TEST(PackagedTextsTest, EveryKeyThatTheSourcesNameHasAText) {
    std::set<std::string> keys;
    for (const TextAssetCollection& collection : TextListObject::Packaged()->Assets()) {
        for (const auto& [key, text] : ReadStrictly(collection.Assets().front().name)) keys.insert(key);
    }
    const auto beginsAKey = [&](const std::string& start) {
        // In a sorted set the first key not below the start is one that begins with it, if there
        // is any: "Common_" leads to "Common_No" before "Common_Yes".
        const auto next = keys.lower_bound(start);
        return next != keys.end() && next->starts_with(start);
    };

    int named = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Resources::Root())) {
        if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
        // The columns of its tables are spelt like keys.
        if (file.path().parent_path().string().ends_with("records/behaviour")) continue;
        for (const std::string& literal : KeyLikeLiterals(Files::Read(file.path()).value())) {
            // A literal counts as a key only if some key shares its part up to the first
            // underscore. For "Common_Yes" that part is "Common_".
            if (!beginsAKey(literal.substr(0, literal.find('_') + 1))) continue;
            ++named;
            // The beginning of a key is enough, because code may complete it at run time.
            EXPECT_TRUE(beginsAKey(literal)) << file.path() << " names " << literal;
        }
    }
    // Guards against a search that finds no sources or no keys and so passes idly.
    EXPECT_GT(named, 0);
}
