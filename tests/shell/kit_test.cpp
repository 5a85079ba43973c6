/*
 * Checks the look of the shell's buttons, panels and fields as they are pressed, disabled, hidden,
 * edited or translated. The tests change a widget as a user or other code would, then compare
 * positions and colours of its parts. Many run frames before the check because the look follows
 * the widget's state on a frame, while others check straight after a call to show that it acts at
 * once.
 */
#include <gmock/gmock.h>

#include "engine/canvas/opacity_group.h"
#include "engine/storage/resources.h"
#include "shell/kit/field_look.h"
#include "shell/localization/text_handler.h"
#include "tests/shell/shell_fixture.h"

using KitTest = ShellFixture;

TEST_F(KitTest, ButtonsInARowFollowTheirCaptionsInTheSameFrame) {
    Ref<Button> restart, next;
    Open([&](const AppScreen& made) {
        auto row = AddRow(made.content, "Row");
        restart = AddButton(row, "Restart", "Pause_Restart", {}, {.icon = "restart"});
        next = AddButton(row, "Next", "Common_Next", {}, {.arrow = true});
    });
    // The German caption is wider, so the button has to grow and push its neighbour along.
    const float english = restart->object->size.x;
    TextHandler::instance->SetLanguage(Language::DE);
    RunFrames();
    EXPECT_GT(restart->object->size.x, english);
    EXPECT_LT(restart->object->WorldBounds().max.x, next->object->WorldBounds().min.x);
    // The icon must still end before the caption begins after the change of width.
    EXPECT_LT(Shown("Restart/Face/Icon")->WorldBounds().max.x, Shown("Restart/Face/Text")->WorldBounds().min.x);
    ExpectFits();
}

TEST_F(KitTest, AFaceSinksWhilePressedAndIsUpAgainAfterBeingHiddenMeanwhile) {
    Open([&](const AppScreen& made) { AddButton(made.content, "Button", "Common_OK"); });
    auto face = Shown("Face");
    Press({960, 540});
    Wait(0.1f);
    EXPECT_EQ(face->at.y, -6);
    // The press is never released, and no frame runs between showing and the check, so hiding or
    // showing has to reset the face by itself.
    screen.content->Hide();
    screen.content->Show();
    EXPECT_EQ(face->at.y, 0);
}

TEST_F(KitTest, APressAndAReturnLeaveAButtonTheColoursThatOthersGaveIt) {
    Ref<Button> button;
    Open([&](const AppScreen& made) { button = AddButton(made.content, "Button", "Common_OK"); });
    const Ref<Label> caption = button->Get<ButtonLook>()->caption;
    // Set from outside the look, so a look that restored its own colours after the press would
    // overwrite it.
    caption->color = Palette::Wrong;
    Press({960, 540});
    Wait(0.1f);
    screen.content->Hide();
    screen.content->Show();
    EXPECT_EQ(caption->color, Palette::Wrong);
}

TEST_F(KitTest, AButtonThatCannotBePressedKeepsReadableWordsWhateverColoursItTakesMeanwhile) {
    Ref<Button> button;
    Open([&](const AppScreen& made) { button = AddButton(made.content, "Button", "Common_OK"); });
    const auto look = button->Get<ButtonLook>();
    button->interactable = false;
    RunFrames();
    EXPECT_EQ(look->caption->color, Palette::TextLight);
    // New colours given to a disabled button must not bring back its usable look: the caption
    // becomes Soft and the face stays off. Only when the button is usable again does the caption
    // take BaseDark.
    look->SetColors(ButtonColors::White);
    EXPECT_EQ(look->caption->color, Palette::Soft);
    EXPECT_FALSE(look->face->IsEnabled());

    button->interactable = true;
    RunFrames();
    EXPECT_EQ(look->caption->color, Palette::BaseDark);
    EXPECT_TRUE(look->face->IsEnabled());
}

TEST_F(KitTest, AButtonThatCannotBePressedStaysLevelWithItsNeighbour) {
    Ref<Button> button;
    Open([&](const AppScreen& made) {
        auto row = AddRow(made.content, "Row");
        AddButton(row, "Neighbour", "Common_OK");
        button = AddButton(row, "Button", "Common_OK");
    });
    auto topOf = [&](const std::string& part) { return Shown(part)->WorldBounds().max.y; };
    // Measured while the button is usable, as the height to which the edge has to return.
    const float edge = topOf("Button/Edge");
    for (const ButtonColors& colors : {ButtonColors::Sun, ButtonColors::Deck}) {
        button->interactable = false;
        RunFrames();
        button->Get<ButtonLook>()->SetColors(colors);
        // A disabled button hides its face, so its edge has to rise to where a usable neighbour's
        // face ends.
        EXPECT_EQ(topOf("Button/Edge"), topOf("Neighbour/Face"));
        EXPECT_EQ(topOf("Button/Face/Text"), topOf("Neighbour/Face/Text"));
        button->interactable = true;
        RunFrames();
        // Holds after each round, so repeated switching must not shift the edge little by little.
        EXPECT_EQ(topOf("Button/Edge"), edge);
    }
}

TEST_F(KitTest, APanelEndsInItsPlaceHoweverOftenItsEntranceIsCutShort) {
    Ref<Object> panel;
    Open([&](const AppScreen& made) {
        panel = AddPanel(made.content, "Panel", {.at = {0, 100}, .size = {600, 400}}).object;
    });
    // Each round cuts the previous entrance short after 0, 2 or 5 frames. A panel that took its
    // current place as the goal would end lower each time; being below 99 proves that it was still
    // on its way.
    for (int frames : {0, 2, 5}) {
        panel->Hide();
        panel->Show();
        RunFrames(frames);
        EXPECT_LT(panel->at.y, 99);
    }
    Wait(0.3f);
    EXPECT_NEAR(panel->at.y, 100, 0.001f);
    EXPECT_EQ(panel->Get<OpacityGroup>()->alpha, 1);
}

TEST_F(KitTest, AFieldShowsMarkUpAsTypedAndIsNoLongerWrongOnceEdited) {
    Ref<InputField> field;
    Open([&](const AppScreen& made) { field = AddField(made.content, "Field", "Common_OK", {}, {.icon = "mail"}); });
    field->Get<FieldLook>()->wrong = true;
    Play("tap Field \n type <b>Ann</b>");
    // The tags appear as typed characters and do not make the text bold.
    EXPECT_EQ(field->label->ShownLines(), std::vector<std::string>{"<b>Ann</b>"});
    EXPECT_FALSE(field->Get<FieldLook>()->wrong);
}

TEST_F(KitTest, AFieldLooksFaintOnlyWhileItIsNotInteractable) {
    Ref<InputField> field;
    Open([&](const AppScreen& made) { field = AddField(made.content, "Field", "Common_OK"); });
    // Disabled comes first, so the second round also proves that the full colours return.
    for (bool usable : {false, true}) {
        field->interactable = usable;
        RunFrames(2);
        EXPECT_EQ(field->Get<Picture>()->color == Palette::Deeper, usable);
        EXPECT_EQ(field->label->color == Palette::White, usable);
    }
}

TEST_F(KitTest, TheMarkIsAlsoTheIconOfDesktopsThatDrawNoClipPaths) {
    // A file that cannot be read fails as well, since the optional must hold a text.
    EXPECT_THAT(Resources::ReadText("shell/art/mark.svg"), testing::Optional(testing::Not(testing::HasSubstr("clip"))));
}
