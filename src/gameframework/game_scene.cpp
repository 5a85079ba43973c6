/*
 * Builds the scene that the games have in common and connects its parts. AddGameScene adds the
 * object "Game" and the panels on the screen's content, and returns them in a GameScene. A game's
 * scene can then fill the play area through AddScenery, AddBoard and AddControls and add its
 * class, upon which Bind hands that class the parts and ties the buttons to its events. Panels
 * that refer to one another are linked near the end, once they exist.
 */
#include "gameframework/game_scene.h"

#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "gameframework/game/game.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/banner_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/intro/intro_scene.h"
#include "gameframework/pause/help_panel.h"
#include "gameframework/pause/pause_menu.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/score/score_scene.h"
#include "gameframework/tables/level_system.h"
#include "headband/headband_scene.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float BACKDROP_WHITE = 0.6f;

// A share of 0 leaves the colour and 1 gives white: at 0.6 a channel of 0.5 becomes 0.5 + 0.5 *
// 0.6 = 0.8.
Color Paled(Color color, float shareOfWhite = BACKDROP_WHITE) { return Lerp(color, Color::White, shareOfWhite); }

/// The game's ground with a paler circle rising from below, behind all else in `parent`.
void AddBackdrop(Ref<Object> parent, Color ground) {
    auto backdrop = AddShape(parent, "Backdrop", Paled(ground), 0, Filling())->object;
    AddShape(backdrop, "Circle", Paled(ground, 0.73f), Picture::ROUND,
             {.at = {0, -1060}, .size = {1800, 1800}, .anchors = Anchors::Bottom});
    // The pause and help panels get their backdrop after their contents, which it would otherwise
    // cover.
    backdrop->SendToBack();
}

Ref<Object> AddGameObject(Ref<Object> scene, const GameSceneOptions& options) {
    auto game = scene->AddChild("Game");
    game->Add<PauseMenu>();
    game->Add<SoundSource>();
    // Without this table no LevelSystem is added, and LevelRow and RoundRow have nothing to read.
    if (std::string table = options.folder + "/levels.csv"; Resources::Exists(table)) {
        auto levels = game->Add<LevelSystem>();
        levels->levelObj = table;
        levels->check = options.checkLevelRow;
    }
    return game;
}

}  // namespace

GameScene AddGameScene(Ref<Object> scene, const GameSceneOptions& options) {
    AppScreen screen =
        AddScreen(scene, {.folder = options.folder, .sky = false, .popUps = ScreenOptions::PopUps::Basic});
    GameScene kit{.options = options, .game = AddGameObject(scene, options), .canvas = screen.canvas};

    AddBackdrop(screen.content, options.ground);
    // The banner gets the same rectangle further down, so neither lies over the HUD.
    kit.playArea = screen.content->AddChild("PlayArea", Filling({.top = HudParts::HEIGHT}));
    kit.hud = AddHud(screen.content);
    kit.hud.group->Toggle(options.showsTimer, options.showsRound, true);

    kit.banner = AddBanner(screen.content, Filling({.top = HudParts::HEIGHT}));
    IntroParts opening = AddIntro(screen.content, Paled(options.ground));
    kit.intro = opening.intro;
    kit.scorePanel = AddScorePanel(screen.content, Paled(options.ground));
    kit.scorePanel->blocker = screen.blocker;

    kit.pause = AddPausePanel(screen.content, Files::NameOf(options.folder));
    // Nobody is to study the board while the clock stands.
    AddBackdrop(kit.pause.object, options.ground);
    kit.help = AddHelpPanel(screen.content, options.gameID, options.ownName);
    AddBackdrop(kit.help.panel->object, options.ground);
    kit.tutorialArea = kit.help.page;

    kit.intro->topUI = kit.scorePanel->topUI = kit.hud.group->object;
    kit.intro->connectionCheck = AddConnectionCheck(scene, screen.overlay);
    kit.intro->help = kit.help.panel;
    // Intro and help point at each other, so this can be set only when both have been made.
    kit.help.panel->IntroPanel = kit.intro->object;
    kit.help.panel->QuitButton = opening.quit;
    return kit;
}

Ref<Picture> AddScenery(const GameScene& kit, std::string image) {
    auto scenery = AddPicture(kit.playArea, "Scenery", std::move(image), {.size = {2400, 960}});
    scenery->takesTouches = false;
    return scenery;
}

Ref<Object> AddBoard(const GameScene& kit, Vec2 size) {
    auto board = kit.playArea->AddChild("Board", {.size = size});
    // The board's own rectangle is the content, so FitToParent scales the board down where the
    // play area is smaller, but by default not above 1.
    board->Add<FitToParent>()->content = board->Bounds();
    return board;
}

Ref<Object> AddControls(Ref<Object> parent, Ref<Game> game) {
    game->controls = parent->AddChild("Controls", Filling());
    game->controls->Hide();
    AddEntrance(game->controls, 0.3f);
    return game->controls;
}

void GameScene::Bind(Ref<Game> added) const {
    added->gameID = options.gameID;
    added->topUI = hud.group;
    added->introPanel = intro;
    added->helpPanel = help.panel;
    added->banner = banner;
    added->myscorePanel = scorePanel;
    // This is the panel that is shown and hidden; the component of the same name sits on the
    // object "Game".
    added->PauseMenu = pause.object;
    added->audioSource = game->Get<SoundSource>();
    added->levelSys = game->Get<LevelSystem>();
    if (std::string weights = options.folder + "/weightage.csv"; Resources::Exists(weights))
        added->weightageAsset = weights;

    hud.pauseButton->clicked += {added, &Game::AddPauseEvent};
    pause.resumeButton->clicked += {added, &Game::AddResumeEvent};
    pause.restartButton->clicked += {added, &Game::AddRestartEvent};
    pause.quitButton->clicked += {added, &Game::AddQuitEvent};
    pause.helpButton->clicked += {added, &Game::AddHelpEvent};
    pause.helpButton->clicked += {help.panel->object, &Object::Show};
    // The banner's button can be pressed with no pause made yet, so it has to pause as well:
    // AddResumeEvent, with which the help is left, does nothing unless the pause panel is up.
    banner->helpButton->clicked += {added, &Game::AddPauseEvent};
    banner->helpButton->clicked += {added, &Game::AddHelpEvent};
    banner->helpButton->clicked += {help.panel->object, &Object::Show};
    // AddResumeEvent also returns while the help is shown, so the panel has to be hidden before it
    // is called.
    for (const Ref<Button>& button : {help.resumeButton, help.resumeDoneButton})
        button->clicked += {added, &Game::AddResumeEvent};
}
