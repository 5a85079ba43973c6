/*
 * Drives the carousel of game cards through real taps, drags and keys and then looks at which card
 * stands in the middle. Choosing a category fills the row, a drag or a tap on a side card moves
 * it, and a tap on the middle card starts that game's scene. Most tests run with the empty game
 * scenes that the fixture registers, so a started game can be left at once by its button. Cards
 * are named from 1 while the game lists and the current id count from 0, hence the additions of 1.
 * Neighbouring cards stand 315 apart, with the chosen one at x = 960.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/scenes.h"
#include "engine/sound/sound_source.h"
#include "gameframework/progress/main_game.h"
#include "records/tarvel_component.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/main_game_button_script.h"
#include "tests/shell/menu/menu_fixture.h"
#include "tests/support/signed_in.h"
#include "training/tasks/training_element_button.h"

namespace {

class CarouselTest : public MenuFixture {
protected:
    /// A drag that rests before the finger is lifted, so that nothing is flung.
    void DragBy(float pixels) {
        constexpr int STEPS = 6;
        // The start lies on the side the finger moves away from, so that long pulls stay on a
        // screen 1920 wide: the longest here go from 1700 to 755 and from 200 to 1100.
        const Vec2 from{pixels < 0 ? 1700 : 200, 390};
        Press(from);
        for (int step = 1; step <= STEPS; ++step) Move(from + Vec2(pixels * static_cast<float>(step) / STEPS, 0));
        Wait(0.5f);
        Release();
        Wait(0.3f);
    }
};

TEST_F(CarouselTest, ACategoryOpensWithItsFirstGameCentredAndDescribed) {
    OpenMenu();
    // The menu's own opening may have left sounds in the list, and the count below must cover this
    // one tap alone.
    SoundSource::ForgetRecent();
    Choose("Memory");

    EXPECT_EQ(TimesPlayed("tap.wav"), 1);
    EXPECT_EQ(CentredGame(), "Game1");
    EXPECT_FLOAT_EQ(Shown("Game1")->scale.x, 1.5f);
    ExpectText("Tile Pairs");
    ExpectText(Localized("D1"));
    ExpectShown("Skills/Memory/Skill");
    ExpectHidden("Skills/Attention/Skill");
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).x, 960, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryDecision")).x, 1280, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryAttention")).y, 92, 0.5f);

    Choose("Attention");
    EXPECT_EQ(CentredGame(), "Game6");
    EXPECT_NEAR(PlaceOf(Shown("CategoryAttention")).x, 960, 0.5f);
    ExpectShown("Game20/EEG");
    ExpectHidden("Game6/EEG");
    ExpectHidden("Game1");
}

TEST_F(CarouselTest, EveryCardBearsItsTitleWhichGivesWayInTheMiddle) {
    OpenMenu();
    Choose("Memory");
    // The card is looked up anew at each call, so the alpha read is that of the moment and not one
    // kept from before the row moved.
    const auto opacity = [&](const std::string& game) {
        return Shown(game + "/TitleText")->Get<OpacityGroup>()->alpha;
    };
    EXPECT_EQ(Shown("Game6/TitleText")->Get<Label>()->text, "Duck Pond");
    EXPECT_EQ(opacity("Game6"), 1);
    EXPECT_EQ(opacity("Game1"), 0);
    Tap("Game6/TitleText");
    Wait(0.5f);
    EXPECT_EQ(CentredGame(), "Game6");
    EXPECT_EQ(opacity("Game6"), 0);
    EXPECT_EQ(opacity("Game1"), 1);
}

TEST_F(CarouselTest, EveryTitleFitsItsCardInEveryLanguage) {
    OpenMenu();
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        TextHandler::instance->SetLanguage(language);
        for (const Ref<Object>& button : MainGameButtonScript::instance->GLP_buttonList) {
            auto title = button->Find("TitleText");
            // The label is refreshed by hand because the loop goes over the cards of the whole
            // button list, not just those on show, right after the language changes and without
            // running a frame.
            title->Get<LocalizeText>()->UpdateText();
            EXPECT_FALSE(title->Get<Label>()->Overflows()) << title->Get<Label>()->text;
        }
    }
}

// A single call covers a third of the distance, not all of it: a target 300 to the left moves the
// row by 100.
TEST_F(CarouselTest, ASmoothStepTakesTheRowAThirdOfItsWay) {
    OpenMenu();
    Choose("Memory");
    const auto row = Scenes::Find<InfiniteScroll>();
    const float from = row->object->at.x;
    row->LerpToButton(from - 300);
    EXPECT_NEAR(row->object->at.x, from - 100, 0.01f);
}

// Each drag starts from where the one before it settled. The first, 700 to the left, is a little
// over two cards of 315 and leads from Game1 past Game6 to Game5. A pull of 100 to the left is
// enough to move on by one card, while the same pull to the right falls back to Game5. The last
// one, 900 to the right, goes beyond the first game and so comes round to the end of the list.
TEST_F(CarouselTest, ItSettlesExactlyOnAGame) {
    OpenMenu();
    Choose("Memory");
    constexpr int MEMORY = static_cast<int>(TarvelComponent::Memory);
    const std::string last = "Game" + std::to_string(MainGameButtonScript::instance->GamesOf(MEMORY).back() + 1);
    const struct {
        float pixels;
        std::string game;
    } drags[] = {{-700, "Game5"}, {400, "Game6"}, {-100, "Game5"}, {100, "Game5"}, {900, last}};
    for (auto [pixels, game] : drags) {
        DragBy(pixels);
        EXPECT_EQ(CentredGame(), game) << pixels;
    }

    // This swipe is let go while still moving, so the row is flung and the test doesn't fix where
    // it stops. It only asks that a card is exactly centred, that it is the current game, and that
    // the swipe didn't start it.
    Swipe({1500, 390}, {500, 390}, 0.2f);
    Wait(2);
    EXPECT_EQ(CentredGame(), "Game" + std::to_string(GameInfo::instance->currId + 1));
    ExpectScene("main");
}

TEST_F(CarouselTest, AThumbThatHasRolledOnACardNeitherBlocksTheNextFingerNorStartsTheGame) {
    OpenMenu();
    Choose("Memory");
    Press({960, 390}, 7);
    // The finger strays 45 from where it came down and returns to within 10. Coming back must not
    // turn the press into a tap again. Finger 7 is never lifted, so the choice that follows has to
    // work beside it.
    for (float x : {1005.0f, 970.0f}) Move({x, 390}, 7);
    Wait(2);
    Choose("Attention");
    ExpectScene("main");
    EXPECT_EQ(CentredGame(), "Game6");
}

TEST_F(CarouselTest, AShortRowGoesRoundForEverAndReachesEquallyFarToBothSides) {
    OpenMenu();
    Choose("Multitask");
    // Five turns of three cards make 15 steps, which is three times round a row of five, so the
    // first game is back in the middle.
    for (int turn = 0; turn < 5; ++turn) DragBy(-3 * 315);

    EXPECT_EQ(CentredGame(), "Game14");
    const std::pair<const char*, float> places[] = {
        {"Game27", 330}, {"Game18", 645}, {"Game3", 1275}, {"Game15", 1590}};
    for (auto [game, x] : places) EXPECT_NEAR(PlaceOf(Shown(game)).x, x, 0.5f) << game;
    // The pulls add up to 15 * 315 = 4725. A limit of 3000 therefore shows that the row's own
    // position is brought back as it goes round, instead of growing with each turn.
    EXPECT_LE(std::abs(Shown("Carousel/Content")->at.x), 3000);
}

TEST_F(CarouselTest, OnlyTheCentredGameStartsAndIsCentredAgainAfterwards) {
    OpenMenu();
    Choose("Memory");
    // Game5 isn't in the middle yet, so this tap only brings it there. The same tap repeated below
    // is the one that starts it.
    Tap("Game5");
    Wait(1);
    ExpectScene("main");
    EXPECT_EQ(CentredGame(), "Game5");

    Tap("Game5");
    EXPECT_EQ(TimesPlayed("confirm.wav"), 1);
    // The scene changes between 0.4 and 0.6 seconds after the tap, so the menu must still be there
    // at the first look.
    Wait(0.4f);
    ExpectScene("main");
    Wait(0.2f);
    ExpectScene("platora");

    LeaveGame();
    EXPECT_EQ(CentredGame(), "Game5");
    EXPECT_NEAR(PlaceOf(Shown("CategoryMemory")).x, 960, 0.5f);
    ExpectShown("ViewMoreButton");

    // What was saved is used once.
    OpenScene("main");
    Wait(2);
    ExpectShown("Question");
}

// The quit button is tapped here directly because LeaveGame waits two seconds more, by which time
// the swing would be over. On return the button stands at its place on the arc, after 0.3 seconds
// it is under way, and in the end it is in the row at 92.
TEST_F(CarouselTest, AfterAGameTheCategoriesSwingFromTheirArcIntoTheRow) {
    OpenMenu();
    const Vec2 home = PlaceOf(Shown("CategoryAttention"));
    Choose("Decision");
    Tap(CentredGame());
    UntilShown("QuitButton");
    Tap("QuitButton");
    UntilScene("main");
    EXPECT_EQ(PlaceOf(Shown("CategoryAttention")), home);
    Wait(0.3f);
    const float height = PlaceOf(Shown("CategoryAttention")).y;
    EXPECT_TRUE(height > 100 && height < home.y - 10) << height;
    Wait(1.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryAttention")).y, 92, 0.5f);
    EXPECT_NEAR(PlaceOf(Shown("CategoryDecision")).x, 960, 0.5f);
}

// The limit lies at 30: a slip of 30 is no tap any more, one of 29 still is.
TEST_F(CarouselTest, AFingerThatSlipsALittleStillStartsTheGame) {
    OpenMenu();
    Choose("Memory");
    Swipe({960, 390}, {960, 420});
    Wait(1);
    ExpectScene("main");
    Swipe({960, 390}, {960, 419});
    UntilScene("tilvane", 1);
}

TEST_F(CarouselTest, AGameWithoutASceneSaysSoAndTheMenuGoesOn) {
    OpenMenu();
    // The name is changed only after the menu has registered its empty scenes, so no scene exists
    // under the new one.
    GameInfo::instance->gameScenes[0] = "not built";
    Choose("Memory");
    Tap("Game1");
    Wait(1);
    ExpectText(Localized("Menu_GameNotReady", "Tile Pairs"));
    // The key has to be used up by the message; otherwise it would reach the menu and minimise the
    // app.
    PressKey(Key::Escape);
    EXPECT_FALSE(IsMinimised());

    Choose("Spatial");
    Tap("Game2");
    UntilScene("lumbrel", 1);
}

TEST_F(CarouselTest, TheButtonOfACompletedTrainingTaskStartsNothing) {
    OpenMenu();
    Choose("Memory");
    Shown("Game1")->Get<GameButtonDragClick>()->TrainingButton = Shown("Game1")->Add<TrainingElementButton>();
    // The completed case must come first, since the other one begins to load the game and so ends
    // the use of the menu.
    for (bool completed : {true, false}) {
        TrainingElementButton::b_isCompleted[0] = completed;
        Tap("Game1");
        EXPECT_NE(Scenes::IsLoading(), completed);
    }
}

// Signs in directly instead of calling OpenMenu, which would put an empty scene in place of the
// real game.
TEST_F(CarouselTest, ARealGameLeadsBackToItsCardWhereAnotherCanBeChosen) {
    SignInAsGuest(*this);
    Wait(1);
    MainGame::instance->StatsOf(1).guide = true;
    Choose("Memory");
    Play("tap Game1 \n until scene tilvane 1 \n wait 1 \n key Escape \n until scene main 1 \n wait 0.9");
    EXPECT_EQ(CentredGame(), "Game1");
    Play("tap Game6 \n wait 0.3");
    EXPECT_EQ(CentredGame(), "Game6");
}

}  // namespace
