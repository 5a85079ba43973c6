/*
 * Checks the components that colour pictures, field texts and rows of buttons by state. Each test
 * builds its widgets on a shell screen, attaches one component, fills its lists by hand and then
 * reads the colours back from the widgets. Some changes are made within the call and others need
 * frames or a short wait, so the waits between call and check are part of what is tested.
 */
#include "analytics/spare/scoring_handler.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/colors/set_text_color.h"
#include "shell/spare/colors/set_image_color_button.h"
#include "tests/shell/shell_fixture.h"

using ColorStatesTest = ShellFixture;

TEST_F(ColorStatesTest, ADisabledWidgetStaysFaintUntilItIsEnabled) {
    Ref<SetImageColor> states;
    Open([&](const AppScreen& made) {
        states = AddBox(made.content, "Box", Color::Black, 0)->object->Add<SetImageColor>();
        states->type = UIColorType::Button;
        states->colors.resize(3);
    });
    auto box = states->Get<Picture>();
    // The list holds three colours, so index 3 lies past its end and the box takes BaseLight.
    states->SetColor(3);
    EXPECT_EQ(box->color, UIColor::BaseLight);
    states->SetScriptState(false);
    // While the component is disabled, a request for colour 1 must not show: the box keeps
    // BaseLight at a quarter of its alpha. The same request works once the component is enabled
    // again.
    states->SetColor(1);
    EXPECT_EQ(box->color, UIColor::BaseLight.WithAlpha(0.25f));
    states->SetScriptState(true);
    states->SetColor(1);
    EXPECT_EQ(box->color, Color::White);
}

TEST_F(ColorStatesTest, AMaskedFieldIsColouredByItsRealText) {
    Ref<InputField> field;
    Ref<SetTextColor> states;
    Open([&](const AppScreen& made) {
        field = AddField(made.content, "Field", "", {}, {.content = InputField::Content::Masked});
        // This text is in place before the component is added, and it is the default that
        // ResetText() later brings back.
        field->text = "Password";
        states = field->object->Add<SetTextColor>();
        states->type = UIColorType::InputPasswd;
        states->colors.resize(2);
        states->b_tick = true;
    });
    auto colorWith = [&](const char* text) {
        field->SetText(text);
        // The colour follows the text on a later tick, not within SetText().
        RunFrames(2);
        return field->label->color;
    };
    // Both texts have eight characters and look the same when masked, so only the real text can
    // tell an entry from the default.
    EXPECT_EQ(colorWith("12345678"), Color::White);
    EXPECT_EQ(colorWith("Password"), UIColor::TextLight);
    states->bAllowInputTextSameAsDefault = true;
    // Goes through a different text first, so that the default is reached by an edit, as when the
    // last letter is typed.
    colorWith("Passwor");
    EXPECT_EQ(colorWith("Password"), Color::White);

    colorWith("12345678");
    states->ResetText();
    EXPECT_EQ(field->text, "Password");
}

TEST_F(ColorStatesTest, CategoriesGoFromAllLitToOneAndBack) {
    Open();
    auto row = screen.content->Add<SetImageColorButton_Game>();
    row->buttonColor = row->buttonColorInnerIcon = {Color::Black, Color::White};
    for (int i = 0; i < 3; ++i) {
        row->buttonList.push_back(AddBox(screen.content, "Face", Color::White, 0));
        row->buttonListInnerIcon.push_back(AddIcon(screen.content, "Icon", "home"));
        row->buttonListText.push_back(AddValue(screen.content, "Text", ""));
    }
    // Gives one mark per face, 'o' for white: "-o-" means that only the middle one is lit.
    auto lit = [&] {
        std::string marks;
        for (auto face : row->buttonList) marks += face->color == Color::White ? 'o' : '-';
        return marks;
    };
    row->SetButton(1);
    // The call itself changes no face yet; the others go dark within the next 0.1 seconds.
    EXPECT_EQ(lit(), "ooo");
    Wait(0.1f);
    EXPECT_EQ(lit(), "-o-");
    row->ResetAll();
    EXPECT_EQ(lit(), "ooo");
    // Choosing the same button again after a reset must work, so the reset has to forget the
    // earlier choice.
    row->SetButton(1);
    Wait(0.1f);
    EXPECT_EQ(lit(), "-o-");
}

TEST_F(ColorStatesTest, AChartsTabChoosesItsComponentAndTakesTheColourOfItsScores) {
    Open();
    auto scoring = Scenes::Current()->AddChild("Scoring")->Add<ScoringHandler>();
    // A score of 80 falls into the last region, whose colour the chosen tab's bar should take.
    scoring->scoreRegionColor.back() = Palette::Right;
    for (const auto& score : scoring->PairOf(ScoringType::Memory)) score->m_Data = 80;
    auto tabs = screen.content->Add<SetImageColorButton>();
    tabs->buttonColor = tabs->buttonColorInnerIcon = {Color::Black, Color::White};
    tabs->buttonBarUnselected = Palette::Soft;
    for (int i = 0; i < 5; ++i) {
        tabs->buttonListOuter.push_back(AddBox(screen.content, "Face", Color::Black, 0));
        tabs->buttonListBar.push_back(AddBox(screen.content, "Bar", Color::Black, 0));
        tabs->buttonListText.push_back(AddValue(screen.content, "Text", ""));
    }
    // The lists share the same faces because only the bars' colours are checked, but each needs an
    // entry for every tab.
    tabs->buttonListInner = tabs->buttonListInnerIcon = tabs->buttonListOuter;

    tabs->SetButton(2);
    EXPECT_EQ(scoring->c_scoreType, ScoringType::Overall);
    tabs->SetButton(3);
    EXPECT_EQ(scoring->c_scoreType, ScoringType::Memory);
    EXPECT_EQ(tabs->buttonListBar[3]->color, Palette::Right);
    // Tab 2 was chosen before, so its bar must have gone back to the unselected colour.
    EXPECT_EQ(tabs->buttonListBar[2]->color, Palette::Soft);
}
