#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/canvas/text_style.h"
#include "engine/core/component.h"
#include "records/i_save_n_load.h"
#include "records/save_n_load_data.h"
#include "shell/localization/language.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_list_object.h"

/// Knows every text that the user reads, chooses and stores the language, and writes units, times, dates and prices
/// in it. Each scene has one, on the object "TextSystem".
class TextHandler : public Component, public ISaveNLoad {
public:
    /// Names of preferences.
    static constexpr const char* firstTimeLogin = "firstTimeLogin";
    static constexpr const char* languageSettingChanged = "languageSettingChanged";
    static constexpr const char* LANGUAGE_INDEX = "LanguageIndex";
    /// The tag of the labels that follow a change of language.
    static constexpr const char* LOCAL_TEXT_TAG = "LocalText";

    static inline Ref<TextHandler> instance;
    static inline Language prefLanguage = Language::NONE;
    /// A settings file has been read or written.
    static inline bool hasSavedLanguage = false;

    std::shared_ptr<TextListObject> TextList = TextListObject::Packaged();
    /// The files in the data folder that hold the `Custom` texts. Only the last one counts.
    std::vector<std::string> stringList;

    /// A key without a text gives itself.
    std::string GetLocalizedText(std::string_view messageKey, MessageText messageType = MessageText::All,
                                 bool allCaps = false) const;
    /// One family serves all languages, so a font is a weight.
    static FontWeight GetLocalizedFont(FontType fontType);

    static Language GetLanguage() { return prefLanguage; }
    /// Changes to the language of that index (0 is English) and stores the choice.
    void SetLanguage(int language);
    /// Changes without storing.
    void SetLanguage(Language language);
    void UpdateDictionary();
    void Save() override;
    void Load() override;

    // In all of these `NONE` is the present language.

    /// The short word for "s", "m" (minutes), "h", "D", "M" (months) or "Y". German has none.
    static std::string GetLocalizedUnit(std::string_view key, Language language = Language::NONE);
    /// Negative seconds are left out. German has no form.
    static std::string GetLocalizedTime(int hours, int minutes, int seconds, Language language = Language::NONE);
    /// Negative parts are left out.
    std::string GetLocalizedDate(int day, int month, int year, Language language = Language::NONE) const;
    static std::string GetLocalizedPrice(float value, Language language = Language::NONE);

    /// For screens: the same in the present language, or in English where that has nothing.
    static std::string ShownUnit(std::string_view key);
    static std::string ShownTime(int hours, int minutes, int seconds);

    void WhenCreated() override;

private:
    using Lookup = std::shared_ptr<const TextTable>;

    std::string Find(std::string_view key, MessageText messageType) const;
    void populateDictionaries(MessageText classification, int languageID, Lookup& targetDictionary);
    void ReadCustomTexts();
    void StoreLanguage();
    bool LoadFile(const std::string& path);
    static void RefreshLabels();

    Lookup uiMessageLookup;
    Lookup gameMessageLookup;
    Lookup otherMessageLookup;
    Lookup customMessageLookup;
    Lookup assessmentMessageLookup;
    SaveNLoadData data;
};
