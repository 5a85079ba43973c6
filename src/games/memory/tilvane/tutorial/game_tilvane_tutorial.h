#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class Label;
class TileLook;

/// The mascot takes a pair of tiles off, and then lets the player find the pair among three.
class Game_Tilvane_Tutorial : public Game_Template_Tutorial {
public:
    /// Where the tiles lie. The first two are the pair.
    static constexpr std::array TILE_PLACES = {Vec2(-366, 18), Vec2(-198, 18), Vec2(-282, -204)};
    /// Where the mascot stands while they are up.
    static constexpr Vec2 SIDE_POST{236, -129};

    // Set in the scene
    Ref<OpacityGroup> tilesObj;
    std::array<Ref<TileLook>, TILE_PLACES.size()> tiles;
    /// A make-believe clock for the last remark.
    Ref<Object> timer;
    Ref<Label> timerText;

    // The player's taps on the three tiles
    void Click() { TakeTap(0); }
    void Click2() { TakeTap(1); }
    void Click3() { TakeTap(2); }

protected:
    void ReInit() override;
    Routine Tutorial() override;

private:
    // The greeting, the mascot's turn, the player's turn and the closing words
    Routine RunPart1();
    Routine RunPart2();
    Routine RunPart3();
    void RunPart3a();
    Routine RunPart3b();
    Routine RunPart4();

    Routine Explain();
    Routine TapTile(int tile, float wayTime, float arrivalTime);
    Routine AwaitTwoTaps();

    void TakeTap(int tile);
    void LayOut(int tile, float seconds);
    void Select(int tile);
    void FlyPairOff(float seconds);

    std::array<bool, TILE_PLACES.size()> tapped{};
    /// The tiles lie ready for the player, so a tap shows at once.
    bool playersTurn = false;
};
