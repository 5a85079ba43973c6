#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "shell/localization/asset_list.h"
#include "shell/localization/language.h"

/// Texts by key.
using TextTable = std::map<std::string, std::string, std::less<>>;

/// A packaged table.
struct TextAsset {
    /// Its resource.
    std::string name;
};

/// The texts of one feature in one category: a folder with a table for each language, in the order of `Language`.
struct TextAssetCollection : AssetList<TextAsset> {
    std::string name;
    MessageText classification = MessageText::UI;
};

/// The collections that the app's texts are taken from.
class TextListObject : public AssetList<TextAssetCollection> {
public:
    /// Every folder texts/ui, texts/game, texts/other and texts/assessment of the resources.
    static std::shared_ptr<TextListObject> Packaged();

    std::vector<TextAssetCollection> FindAssetsByType(MessageText classification) const;

    /// All texts of a category in the language of that index, read when they are first asked for. A collection that
    /// lacks the language gives its English ones.
    std::shared_ptr<const TextTable> Texts(MessageText classification, int languageID);

private:
    void WhenChanged() override { tables.clear(); }

    std::map<std::pair<MessageText, int>, std::shared_ptr<const TextTable>> tables;
};

/// Adds the lines of a table from `firstLine` on: the key, and the text in `column`. A line that is too short, or whose
/// key is there already, is logged and skipped.
void ReadTextTable(TextTable& target, std::string_view name, std::string_view text, int firstLine, int column);
