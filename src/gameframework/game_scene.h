#pragma once

#include <string>

#include "engine/core/object.h"
#include "engine/math/color.h"
#include "gameframework/hud/hud_scene.h"
#include "gameframework/pause/pause_scene.h"
#include "gameframework/tables/table_row.h"

class CountdownBanner;
class Game;
class IntroGame;
class Picture;
class ScorePanel;

/// What the kit has to know of a game.
struct GameSceneOptions {
    int gameID = 0;
    /// Holds the game's pictures, sounds and "card.svg", and "levels.csv" and "weightage.csv" if it has them. The scene
    /// is named after its last part.
    std::string folder;
    /// The name that the game's tutorial greets with, if it does.
    std::string ownName;
    /// The ground of the game's card, which the background is mixed from.
    Color ground = Color::Hex(0x78C7F0);
    /// Makes each row of "levels.csv" playable.
    TableRow::Check checkLevelRow = nullptr;
    /// What the HUD shows besides the level and the score.
    bool showsTimer = false;
    bool showsRound = true;
};

/// All that the games' scenes share, built and bound. A scene fills `playArea` and `tutorialArea` and adds its game.
struct GameScene {
    GameSceneOptions options;
    /// The object "Game", with the pause menu, the level table if there is one, and a sound source.
    Ref<Object> game;
    /// Holds all that follows, here from back to front.
    Ref<Object> canvas;
    /// The screen below the HUD.
    Ref<Object> playArea;
    HudParts hud;
    Ref<CountdownBanner> banner;
    Ref<IntroGame> intro;
    Ref<ScorePanel> scorePanel;
    PausePanelParts pause;
    HelpPanelParts help;
    /// The help panel's page, which is shown and hidden with it.
    Ref<Object> tutorialArea;

    /// Puts the game's class on its object and binds it to all of the above.
    template <class GameClass>
    Ref<GameClass> AddGame() const {
        Ref<GameClass> added = game->Add<GameClass>();
        Bind(added);
        return added;
    }

    void Bind(Ref<Game> added) const;
};

/// The place in which a game is played: a picture of 2400 by 960 in the middle of the play area, whose sides narrower
/// screens cut off. It takes no touches.
Ref<Picture> AddScenery(const GameScene& kit, std::string image = "./art/scenery.svg");
/// A child of the play area with that size, which shrinks where it would not fit.
Ref<Object> AddBoard(const GameScene& kit, Vec2 size);
/// Fills its parent and holds the game's `controls`, which would peep out beside the opening page and the result.
Ref<Object> AddControls(Ref<Object> parent, Ref<Game> game);

GameScene AddGameScene(Ref<Object> scene, const GameSceneOptions& options);
