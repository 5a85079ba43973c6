/*
 * Checks how the shell picks its language, looks up texts and writes numbers, times, dates and
 * prices. Some tests run the real start with stored preferences or several lives of the app.
 * Others replace the packaged tables by small ones written to the data folder, or call the
 * formatting functions directly. A key without a text comes back as itself and makes the drive
 * fail at a later frame, so tests that look up such keys on purpose excuse them first.
 */
#include "shell/localization/text_handler.h"

#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "server/profile.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/shown_number.h"
#include "shell/spare/localization/file_to_localized_text.h"
#include "shell/spare/localization/font_size_adjuster_populator.h"
#include "tests/driver/text_check.h"
#include "tests/shell/shell_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/signed_in.h"

using enum Language;

class TextHandlerTest : public ShellFixture {
protected:
    static Ref<TextHandler> Texts() { return TextHandler::instance; }

    /// Makes the data folder the root of the resources, and puts a file there.
    std::string AddResource(const std::string& name, const std::string& text) {
        Resources::SetRoot(Path());
        Files::Write(Path("own/" + name), text);
        return "own/" + name;
    }

    /// Has the handler read these English tables in place of the packaged ones.
    void UseTables(std::initializer_list<std::pair<MessageText, const char*>> tables) {
        Texts()->TextList = std::make_shared<TextListObject>();
        for (const auto& [classification, text] : tables) {
            TextAssetCollection collection;
            collection.classification = classification;
            // The number of tables so far becomes the file's name, so the second table is "own/1",
            // the name that the log lines are checked for.
            collection.AddNewAsset({AddResource(std::to_string(Texts()->TextList->Assets().size()), text)});
            Texts()->TextList->AddNewAsset(collection);
        }
        // Lookups go through the handler's dictionary, which still holds the packaged texts until
        // it is built anew.
        Texts()->UpdateDictionary();
    }
};

TEST_F(TextHandlerTest, ADutchDeviceStartsInGerman) {
    SetSystemLanguage("nl_NL");
    Open();
    EXPECT_EQ(Preferences::GetInt("LanguageIndex"), 6);
    EXPECT_EQ(Localized("Common_Yes"), "Ja");
}

TEST_F(TextHandlerTest, TheChosenLanguageAndItsGameTitlesOutlastTheProcessAndAnEditionWithoutIt) {
    // Three lives of the app: the first chooses Hungarian, the second runs as an edition that
    // offers only English, and the third has neither that edition nor a Hungarian device. The
    // choice of the first must come back, so the second may not store its English over it.
    LiveUntilKilled([&] {
        SignInAsGuest(*this);
        Texts()->SetLanguage(IndexOf(HU));
    });
    LiveUntilKilled([&] {
        Settings::Set("indian_edition", "true");
        SignInAsGuest(*this);
        Texts()->SetLanguage(IndexOf(EN));
        if (Localized("Common_Yes") != "Yes") throw DriveFailure("The Indian edition isn't in English");
    });
    SetSystemLanguage("de_DE");
    SignInAsGuest(*this);
    EXPECT_EQ(TextHandler::GetLanguage(), HU);
    // The title that the handler holds for the game must be in the restored language too.
    EXPECT_EQ(Texts()->GetLocalizedText("T1", MessageText::Game), Localized("Title_001"));
}

TEST_F(TextHandlerTest, AStoredNumberThatIsNoLanguageGivesEnglish) {
    Preferences::SetString("firstTimeLogin", "Done");
    // No language has this number, so the start must fall back on English and not fail.
    Preferences::SetInt("LanguageIndex", 77);
    Open();
    EXPECT_EQ(Localized("Common_Yes"), "Yes");
}

TEST_F(TextHandlerTest, KeysAreLookedUpByCategoryAndBadLinesSkipped) {
    TextCheck::Excuse("short|cut|header|play|T1");
    Open();
    // The text of "play" is trimmed, its wide comma becomes a plain one and its written line feed
    // a real one. In the second table "short" has no text, "both" comes twice and "cut" lacks the
    // closing line feed. In the third, a further table of the same category, the first line is
    // passed over.
    UseTables({{MessageText::Game, "both,game\nplay,\" a，b\\nc \"\n"},
               {MessageText::UI, "both,ui\nshort\nboth,again\npair,@2 and @1\ncut,off"},
               {MessageText::UI, "header,skipped\ntime,limit\n"}});

    // Both categories have this key, and without a category the UI text wins.
    EXPECT_EQ(Localized("both"), "ui");
    EXPECT_EQ(Texts()->GetLocalizedText("both", MessageText::Game), "game");
    EXPECT_EQ(Localized("play"), "a,b\nc");
    EXPECT_EQ(Localized("pair", "a@2.org", "b@1.org"), "b@1.org and a@2.org");
    for (const char* missing : {"short", "cut", "header"}) EXPECT_EQ(Localized(missing), missing);
    // The key exists only among the game texts, so the UI category gives back the key. For the
    // custom category the answer is an empty text instead.
    EXPECT_EQ(Texts()->GetLocalizedText("play", MessageText::UI), "play");
    EXPECT_EQ(Texts()->GetLocalizedText("T1", MessageText::Custom), "");
    // Lines are counted from 1, and each of the two faults must be logged once.
    EXPECT_EQ(Logged("Please fix. own/1 short line: 2") + Logged("Please fix. own/1 both line: 3"), 2);

    EXPECT_EQ(Texts()->GetLocalizedText("time", MessageText::All, true), "LIMIT");
    Texts()->SetLanguage(TR);
    // In Turkish the capital of "i" keeps its dot. The table has no Turkish, so the English text
    // is used but raised by Turkish rules.
    EXPECT_EQ(Texts()->GetLocalizedText("time", MessageText::All, true), "LİMİT");
}

TEST_F(TextHandlerTest, LabelsChangeAtOnceAndShrinkWhenNextShown) {
    Ref<Label> label;
    Open([&](const AppScreen& made) {
        label = AddText(made.content, "Label", "Common_Cancel", {.fontSize = 40});
        label->Get<LocalizeText>()->allCaps = true;
        made.content->Add<FontSizeAdjusterPopulator>();
    });
    EXPECT_EQ(label->text, "CANCEL");

    // Sizes are always taken from the original 40: Chinese gets 0.8 of it and Traditional Chinese
    // 0.75, which is 30. Counting from the 32 before it would give 24. Turkish stays in small
    // letters although the label asks for capitals.
    const std::tuple<Language, const char*, float> CASES[] = {
        {CN, "取消", 32}, {ZH_TW, "取消", 30}, {JP, "キャンセル", 34}, {TR, "İptal", 36}, {EN, "CANCEL", 40}};
    for (const auto& [language, text, size] : CASES) {
        const float before = label->fontSize;
        Texts()->SetLanguage(IndexOf(language));
        EXPECT_EQ(label->text, text);
        RunFrames(2);
        // A label in view keeps its size when its text changes, and only showing it again brings
        // the new one.
        EXPECT_EQ(label->fontSize, before);
        label->object->Hide();
        label->object->Show();
        RunFrames(2);
        EXPECT_EQ(label->fontSize, size);
    }
}

TEST_F(TextHandlerTest, ALabelWhoseKeyIsClearedStaysEmptyInAnotherLanguage) {
    Open([](const AppScreen& made) { AddText(made.content, "Label", "Common_Cancel"); });
    Shown("Label")->Get<LocalizeText>()->ClearKey();
    // A change of language fills labels from their keys, so a key left behind would bring
    // "Abbrechen" or the like back.
    Texts()->SetLanguage(DE);
    EXPECT_EQ(Shown("Label")->Get<Label>()->text, "");
}

TEST(TextListTest, AListThatIsClearedForgetsTheTextsThatItHasRead) {
    const auto list = TextListObject::Packaged();
    // This is a copy, because a reference into the list would not survive ClearAll.
    const TextAssetCollection first = list->Assets().at(0);
    EXPECT_TRUE(list->HasAsset(first));
    // Reading the texts once before the list is cleared makes sure that there is something to
    // forget.
    EXPECT_FALSE(list->Texts(MessageText::UI, 0)->empty());
    list->ClearAll();
    EXPECT_FALSE(list->HasAsset(first));
    EXPECT_TRUE(list->Texts(MessageText::UI, 0)->empty());
}

TEST_F(TextHandlerTest, LongTextsAreCutIntoParagraphsOrLeftAlone) {
    Open();
    // The page starts inactive, so that the files, labels and delimiter are set before the
    // component is first shown.
    auto page = screen.content->AddChild("Page", {.active = false});
    auto policy = page->Add<FileToLocalizedText>();
    policy->file = {AddResource("en", "one\\nline|two"), AddResource("cn", "一|二"), AddResource("jp", "ひとつ")};
    policy->texts = {AddLabel(page, "First", "", {.fontSize = 33}), AddLabel(page, "Second", "")};
    policy->delimiter = "|";
    page->Show();

    // The Japanese file has one paragraph for two labels, so the Chinese text stays and a line is
    // logged. Turkish has no file here and takes the English one.
    const std::tuple<Language, const char*, float> CASES[] = {{CN, "一", 27}, {JP, "一", 27}, {TR, "one\nline", 30}};
    for (const auto& [language, text, size] : CASES) {
        TextHandler::prefLanguage = language;
        policy->UpdateText();
        EXPECT_EQ(policy->texts[0]->text, text);
        EXPECT_EQ(policy->texts[0]->fontSize, size);
    }
    EXPECT_EQ(Logged("Not enough paragraphs"), 1);
}

TEST_F(TextHandlerTest, UnitsTimesDatesAndPricesTakeTheirLanguagesForm) {
    Open();
    Texts()->SetLanguage(DE);
    // Calls without a language use German, as set above. It has no form for the unit "s" or for a
    // time with seconds, so the plain functions return nothing and the Shown ones a neutral form.
    // A part given as -1 is left out of a time or date, and 11 is no language, which gives an
    // empty text.
    const std::pair<std::string, const char*> CASES[] = {
        {TextHandler::GetLocalizedUnit("D", JP), "日"},
        {TextHandler::GetLocalizedUnit("M", KR), "달"},
        {TextHandler::GetLocalizedUnit("sm", EN), ""},
        {TextHandler::GetLocalizedUnit("s"), ""},
        {TextHandler::ShownUnit("s"), "s"},
        {TextHandler::GetLocalizedTime(9, 5, -1, EN), "09:05"},
        {TextHandler::GetLocalizedTime(9, 5, 7, TH), "09:05:07น."},
        {TextHandler::GetLocalizedTime(9, 5, -1, ZH_TW), "09點05分"},
        {TextHandler::GetLocalizedTime(9, 5, 7), ""},
        {TextHandler::ShownTime(9, 5, 7), "09:05:07"},
        {Texts()->GetLocalizedDate(-1, 3, 2020, JP), "2020年3月"},
        {Texts()->GetLocalizedDate(7, 3, -1, KR), "3월7일"},
        {Texts()->GetLocalizedDate(7, -1, 2020, CN), "2020年"},
        {Texts()->GetLocalizedDate(-1, 3, -1), "März"},
        {Texts()->GetLocalizedDate(7, 10, 2020), "7 Okt. 2020"},
        {Texts()->GetLocalizedDate(-1, 3, -1, static_cast<Language>(11)), ""},
        {TextHandler::GetLocalizedPrice(-3), "-€3.00"},
        {TextHandler::GetLocalizedPrice(12.5f, JP), "¥12.50"},
        {TextHandler::GetLocalizedPrice(0, HU), "$0.00"},
    };
    for (const auto& [written, expected] : CASES) EXPECT_EQ(written, expected);
}

TEST_F(TextHandlerTest, NumbersAndPerCentTakeTheMarksOfTheLanguage) {
    Open();
    struct Case {
        Language language;
        const char* four;
        const char* six;
        const char* seconds;
        const char* percent;
    };
    // Hungarian and Spanish leave four digits ungrouped but group six, Hungarian with a space that
    // doesn't break. German and Spanish put a space before the per cent sign, and Turkish puts the
    // sign before the digits but after the minus.
    constexpr Case CASES[] = {
        {EN, "1,350", "-123,456", "1.25", "-95%"},  {JP, "1,350", "-123,456", "1.25", "-95%"},
        {DE, "1.350", "-123.456", "1,25", "-95 %"}, {HU, "1350", "-123\u00A0456", "1,25", "-95%"},
        {ES, "1350", "-123.456", "1,25", "-95 %"},  {TR, "1.350", "-123.456", "1,25", "-%95"},
    };
    for (const Case& written : CASES) {
        Texts()->SetLanguage(written.language);
        EXPECT_EQ(ShownNumber(1350), written.four);
        EXPECT_EQ(ShownNumber(-123'456), written.six);
        EXPECT_EQ(ShownNumber(1.25f, "F2"), written.seconds);
        EXPECT_EQ(ShownPercent(-95), written.percent);
    }
}

TEST_F(TextHandlerTest, AMissingKeyEndsADriveButAReadyTextDoesNot) {
    Open([](const AppScreen& on) { AddText(on.content, "Ready", "Well done!"); });
    EXPECT_TRUE(ShowsText("Well done!"));
    // The lookup itself only returns the key. The failure comes with the next frame, which is why
    // RunFrames is expected to throw.
    EXPECT_EQ(Localized("Menu_Gamez"), "Menu_Gamez");
    EXPECT_THROW(RunFrames(), DriveFailure);
}
