/*
 * Looks up texts by key and category in tables that belong to the present language.
 * `UpdateDictionary` fetches the tables for `prefLanguage`, and `GetLocalizedText` searches them
 * and tidies the result. `RefreshLabels` then brings the visible tagged labels up to date, so it
 * has to run after the tables were exchanged.
 */
#include "shell/localization/text_handler.h"

#include "engine/canvas/typography.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/text/strings.h"
#include "server/profile.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/missing_texts.h"

namespace {

// In the order of `Language`, since `IndexOf` picks the entry.
constexpr const char* LANGUAGE_TAGS[LANGUAGE_COUNT] = {"en", "zh-CN", "ja", "ko", "zh-TW",
                                                       "th", "de",    "hu", "es", "tr"};

std::string FirstHit(std::string_view key, std::initializer_list<const TextTable*> tables) {
    for (const TextTable* table : tables) {
        // A table is null until it has been loaded; the custom one stays so while no custom file
        // is read.
        if (!table) continue;
        if (auto hit = table->find(key); hit != table->end()) return hit->second;
    }
    MissingTexts::Note(key);
    return std::string(key);
}

}  // namespace

std::string TextHandler::Find(std::string_view key, MessageText messageType) const {
    const TextTable* ui = uiMessageLookup.get();
    const TextTable* game = gameMessageLookup.get();
    const TextTable* other = otherMessageLookup.get();
    const TextTable* custom = customMessageLookup.get();
    const TextTable* assessment = assessmentMessageLookup.get();
    switch (messageType) {
        case MessageText::All:
            // The order decides when a key stands in several tables: the UI text wins over the
            // game text, and so on.
            return FirstHit(key, {ui, game, other, custom, assessment});
        case MessageText::UI:
            return FirstHit(key, {ui});
        case MessageText::Game:
            return FirstHit(key, {game, custom});
        case MessageText::Other:
            return FirstHit(key, {other});
        case MessageText::Custom:
            // Without a custom table the result is empty and the key isn't noted as missing.
            return custom ? FirstHit(key, {custom}) : "";
        case MessageText::Assessment:
            return FirstHit(key, {assessment});
    }
    return "";
}

std::string TextHandler::GetLocalizedText(std::string_view messageKey, MessageText messageType, bool allCaps) const {
    // Tables write a line break as a backslash and an "n", which becomes a real one here.
    std::string text = Strings::ReplaceAll(Find(messageKey, messageType), "\\n", "\n");
    if (prefLanguage == Language::EN) text = Strings::ReplaceAll(text, "，", ",");
    // In Turkish "bilgi" first becomes "bİlgİ" and then "BİLGİ"; upper-casing alone would not tell
    // "i" from the dotless "ı".
    if (allCaps) text = Strings::Upper(prefLanguage == Language::TR ? Strings::ReplaceAll(text, "i", "İ") : text);
    return Strings::Trim(text);
}

FontWeight TextHandler::GetLocalizedFont(FontType fontType) {
    return fontType == FontType::Light  ? FontWeight::Light
           : fontType == FontType::Bold ? FontWeight::Bold
                                        : FontWeight::Regular;
}

// `prefLanguage` must be a real language by now, as its index selects the tag and the tables.
void TextHandler::UpdateDictionary() {
    Log::Info("--- Updating Main text Library");
    const int languageID = IndexOf(prefLanguage);
    Typography::SetLanguage(LANGUAGE_TAGS[languageID]);
    populateDictionaries(MessageText::UI, languageID, uiMessageLookup);
    populateDictionaries(MessageText::Other, languageID, otherMessageLookup);
    populateDictionaries(MessageText::Game, languageID, gameMessageLookup);
    populateDictionaries(MessageText::Assessment, languageID, assessmentMessageLookup);
    if (Profile::instance && !stringList.empty()) ReadCustomTexts();
}

void TextHandler::populateDictionaries(MessageText classification, int languageID, Lookup& targetDictionary) {
    // The table is shared with the list, not copied, so switching back to an earlier language is
    // cheap.
    targetDictionary = TextList->Texts(classification, languageID);
}

void TextHandler::ReadCustomTexts() {
    const std::string& name = stringList.back();
    TextTable texts;
    // One file holds all languages side by side after the key in column 0: English, index 0, is in
    // column 1 and German, index 6, in column 7. A file that can't be read gives an empty table.
    ReadTextTable(texts, name, Files::ReadUtf16(Files::InDataFolder(name)).value_or(""), 0, IndexOf(prefLanguage) + 1);
    customMessageLookup = std::make_shared<const TextTable>(std::move(texts));
}

void TextHandler::RefreshLabels() {
    for (Ref<Object> label : Scenes::FindTagged(LOCAL_TEXT_TAG)) {
        auto localized = label->Get<LocalizeText>();
        // Hidden labels can wait, because `LocalizeText::WhenShown` updates them.
        if (localized && label->IsShown()) localized->UpdateText();
    }
}
