/*
 * Puts the texts of the intro, the score panel and the banner on screen in each of ten languages
 * and lets ExpectFits judge the layout. The first test walks one open scene through the games and
 * a list of verdicts by writing into the panels directly. The second plays a level to reach the
 * banner's texts.
 */
#include "engine/core/scenes.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/score/score_panel.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"
#include "shell/localization/text_handler.h"
#include "tests/gameframework/panel_fixture.h"

class PanelTextsTest : public PanelFixture, public testing::WithParamInterface<int> {};

TEST_P(PanelTextsTest, EveryGamesTitleAndDescriptionFitANarrowScreen) {
    SetSize(1440, 1080);
    TextHandler::instance->SetLanguage(GetParam());
    OpenIntro(1);
    auto intro = Scenes::Find<IntroGame>();
    auto score = Scenes::Find<ScorePanel>();
    // Only the first game has texts for its statistics so far.
    intro->SetGameTitle(1);
    intro->UpdateAverageScore();
    score->SetGameID(1);
    score->UpdateScore(10, false, 899, 120, 100);
    Play("tap ProgressButton \n wait 0.5");
    // The longest description of a quadrant.
    intro->SetQuadrantScore(80, 0);
    Play("wait 0.1 \n expect fits \n tap BackButton");
    score->object->Show();
    for (const char* key :
         {"GMDR_Broke", "ORB_HitWall", "ORB_ShieldGone", "RW_Crashed", "RW_NoKits", "RW_Sank", "Spinvora_NoTokens",
          "Spinvora_PassedFirst", "Tallivo_Skip", "VRKN_NoLives", "WX_Fell", "WX_HitLogAt", "Zonivar_NoneRight"}) {
        SCOPED_TRACE(key);
        score->verdictText->text = Localized(key, "88");
        Wait(0.1f);
        EXPECT_NO_THROW(ExpectFits());
    }
    score->verdictText->text = Localized("Result_GameScoreToPass", "98", "100");
    Wait(0.1f);
    EXPECT_NO_THROW(ExpectFits());
    // No check follows at once: the loop below does not set verdictText itself, and its checks
    // take in this text as well.
    score->verdictText->text = Localized("Result_PointsToPass", ShownNumber(4180), ShownNumber(4250));

    for (int id : MainGame::gameID) {
        SCOPED_TRACE(id);
        intro->SetGameTitle(id);
        score->SetGameID(id);
        // No frame runs between setting the ids and the comparison below, so the texts are
        // refreshed by hand.
        for (const Ref<LocalizeText>& text : {intro->gameTitle, intro->gameDesc, score->gameTitle}) text->UpdateText();
        // A label that still shows its key ends the test here, since measuring the key would say
        // nothing about the translation.
        ASSERT_NE(intro->gameTitle->Get<Label>()->text, intro->gameTitle->messageKey);
        score->object->Show();
        Wait(0.1f);
        EXPECT_NO_THROW(ExpectFits());
    }
    // Without a width it would count as fitting.
    EXPECT_GT(Shown("ScoreCaption")->MeasuredSize().x, 0);
}

TEST_P(PanelTextsTest, TheBannerHoldsItsPromptOnOneLineAndTheVerdictWhole) {
    TextHandler::instance->SetLanguage(GetParam());
    OpenIntro(1);
    Play("tap PlayButton \n wait 1");
    EXPECT_EQ(Shown("Banner/Band/Text")->Get<Label>()->ShownLines().size(), 1u);
    PassCountdown();
    AnswerAll(false);
    Play("wait 1 \n expect shown Banner \n expect fits");
}

// Range leaves out its end, so the languages are 0 to 9.
INSTANTIATE_TEST_SUITE_P(Languages, PanelTextsTest, testing::Range(0, 10));
