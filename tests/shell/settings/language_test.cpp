/*
 * Drives the language panel of the settings, where a row of buttons can be dragged and the
 * language in the middle is the one on offer. A first tap brings a language to the middle and a
 * second tap applies it, so the tests tell apart what is centred, what is hinted at and what is in
 * force. They also tour the menu for texts left in the old language, and check an edition with a
 * single language and the fit of the panels.
 */
#include <set>

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/storage/settings.h"
#include "shell/localization/text_handler.h"
#include "tests/driver/sight.h"
#include "tests/shell/settings/settings_fixture.h"

class LanguageTest : public SettingsFixture {
protected:
    void OpenLanguages() {
        OpenSettings();
        TapAndWait("LanguageButton");
    }

    /// The name of the button that stands exactly in the middle; empty if none does.
    std::string Centred() {
        for (const auto& button : Shown("Languages/Row/Content")->Children()) {
            // A hundredth of a pixel lets only a row at rest pass, as a button still on its way is
            // hardly ever that close.
            if (button->IsActive() && std::abs(PlaceOf(button).x - Screen::Size().x / 2) < 0.01f) return button->name;
        }
        return "";
    }

    /// Drags by that many pixels and lets go without a fling.
    void Drag(float x) {
        const Vec2 from = PlaceOf(Shown("Languages"));
        Press(from);
        for (float step = 1; step <= 10; ++step) Move(from + Vec2(x * step / 10, 0));
        // Holding still uses up the speed of the drag. The wait after the release gives the row
        // time to settle on a button.
        Wait(0.5f);
        Release();
        Wait(0.7f);
    }
};

TEST_F(LanguageTest, TheSecondTapAppliesALanguageForGood) {
    LiveUntilKilled([&] {
        OpenLanguages();
        Tap("LanguageDE");
        Wait(0.5f);
        if (Centred() != "LanguageDE") throw DriveFailure("German is not centred in time");
        // The first tap has only moved the row, so the heading must still be English.
        ExpectText("Language");
        Tap("LanguageDE");
        ExpectText("Sprache");
        ExpectText("Einstellungen");
    });
    // The app that made the choice is gone, so the German found here must come from storage.
    OpenLanguages();
    EXPECT_TRUE(ShowsText("Sprache"));
    EXPECT_EQ(Centred(), "LanguageDE");
    EXPECT_EQ(Scenes::Find("Selected")->Parent()->name, "LanguageDE");
}

TEST_F(LanguageTest, NoScreenOfTheMenuKeepsTheOldLanguage) {
    // Calls the given function after each step. The two tabs return in the list because
    // DeviceButton, AccountButton and LanguageButton are each followed by, or reached from,
    // another tab.
    const auto tour = [&](const std::function<void()>& look) {
        for (const char* button : {"TabGames", "CategoryMemory", "ViewMoreButton", "TabProgress", "TabTraining",
                                   "TabSettings", "DeviceButton", "TabGames", "TabSettings", "AccountButton",
                                   "TabGames", "TabSettings", "LanguageButton"}) {
            Tap(button);
            Wait(2);
            SCOPED_TRACE(button);
            look();
        }
    };
    OpenSettings();
    std::set<std::string> english;
    tour([&] {
        // The first tour gathers the English texts, and the second, in Chinese, must not meet one
        // of them.
        for (const auto& label : Sight::Labels()) english.insert(label->text);
    });
    // These are the same in both languages.
    std::erase_if(english, [](const std::string& text) {
        // Names of languages stay as they are, and a text without a small Latin letter, such as
        // "25%", says nothing about the language.
        return text == "English" || text == "Deutsch" || text == "Español" || text == "Türkçe" || text == "Magyar" ||
               std::ranges::none_of(text, [](char c) { return c >= 'a' && c <= 'z'; });
    });

    TapAndWait("LanguageCN");
    TapAndWait("LanguageCN");
    tour([&] {
        for (const auto& label : Sight::Labels()) EXPECT_FALSE(english.contains(label->text)) << label->text;
    });
}

TEST_F(LanguageTest, TheHintShowsOnlyWhileAnotherLanguageRestsInTheMiddle) {
    OpenLanguages();
    Wait(0.5f);
    // At the start the language in force is the one in the middle, so there is nothing to confirm.
    EXPECT_FALSE(IsShown("Hand"));
    Tap("LanguageCN");
    UntilShown("Hand", 2);

    Press({700, 640});
    // A drag of 40 pixels is enough to hide the hand, and it comes back only after the row has
    // rested again.
    Move({660, 640});
    EXPECT_FALSE(IsShown("Hand"));
    Release();
    Wait(2);
    UntilShown("Hand", 3);

    TapAndWait("SoundButton");
    TapAndWait("LanguageButton");
    EXPECT_EQ(Centred(), "LanguageEN") << "what was not confirmed is forgotten";
    EXPECT_FALSE(IsShown("Hand"));
}

TEST_F(LanguageTest, TheRowWrapsAndAlwaysRestsOnALanguage) {
    OpenLanguages();
    // Each drag starts where the one before came to rest, so these expectations hold only in this
    // order.
    const std::pair<float, const char*> drags[] = {{-70, "CN"}, {70, "CN"}, {365, "TR"}, {515, "DE"}};
    for (const auto& [x, language] : drags) {
        Drag(x);
        EXPECT_EQ(Centred(), std::string("Language") + language) << "after " << x;
    }
    for (int i = 0; i < 4; ++i) Drag(530);
    EXPECT_EQ(Centred(), "LanguageZH_TW");
    // Dragging on in one direction must not carry the content ever further from its origin.
    EXPECT_LE(std::abs(Shown("Languages/Row/Content")->at.x), 3000);

    // This swipe is quick enough to fling the row. Where it stops is left open, as long as a
    // language stands in the middle.
    Swipe({1500, 640}, {400, 640}, 0.15f);
    Wait(3);
    EXPECT_NE(Centred(), "");
    // Nothing was tapped, so for all the dragging the language in force is still English.
    EXPECT_EQ(TextHandler::prefLanguage, Language::EN);
}

TEST_F(LanguageTest, TheIndianEditionOffersOnlyEnglish) {
    Settings::Set("indian_edition", "true");
    // The device asks for German, and the edition must win over it from the first screen on.
    SetSystemLanguage("de");
    Play("until text Play as guest");
    OpenLanguages();
    ExpectText("Settings");
    EXPECT_FALSE(IsShown("LanguageCN"));
    Drag(-700);
    EXPECT_EQ(Centred(), "LanguageEN");
}

TEST_F(LanguageTest, BothPanelsFitInEveryLanguage) {
    SetSize(1440, 1080);
    OpenSettings();
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        TextHandler::instance->SetLanguage(language);
        for (const char* button : {"LanguageButton", "SoundButton"}) {
            TapAndWait(button);
            ExpectFits();
        }
    }
}
