/*
 * Builds the scene of the game with tokens on top of the shared slot machine. The purse and the
 * offer of frames go into the machine's button group, the small lights onto the deck, and the
 * tutorial onto a stage of its own. Each helper stores what it makes in the game's fields, so the
 * game and its machine have to exist before the helpers run.
 */
#include "games/memory/spinvora/scene.h"

#include "gameframework/game_scene.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/spinvora/game_spinvora.h"
#include "games/memory/spinvora/machine/machine_scene.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/spinvora_row.h"
#include "games/memory/spinvora/tutorial/game_spinvora_tutorial_game.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float OFFER_X = 44;

/// It stands at the left, or alone in the middle.
void AddPurse(Ref<Object> deck, Ref<Game_Spinvora> game) {
    auto purse = game->purse = deck->AddChild("Purse", {.size = {444, 120}});
    auto coin = AddPicture(purse, "Coin", "./art/coin.svg", {.size = {108, 108}, .anchors = Anchors::Left});
    // A smaller copy of the coin, lying on it and set aside until the game needs it.
    game->wonToken = AddPicture(coin->object, "WonToken", "./art/coin.svg", {.size = {84, 84}})->object;
    game->wonToken->SetAside();
    // The left margin of 128 clears the coin, which is 108 wide, and leaves a gap of 20.
    game->tokenText =
        AddValue(purse, "Tokens", "", TypeStyle::Strong.Sized(52).In(Palette::White).Left(), Filling({.left = 128}));
}

/// Small bulbs at both ends of the deck. Gives what makes them shine.
Ref<Object> AddButtonLights(Ref<Object> deck) {
    std::vector<Vec2> places;
    for (float x : {-703.0f, 703.0f}) {
        for (float y : {-46.0f, 0.0f, 46.0f}) places.emplace_back(x, y);
    }
    for (Vec2 place : places) {
        auto socket = AddShape(deck, "Socket", Palette::Deep, Picture::ROUND, {.at = place, .size = {36, 36}});
        AddShape(socket->object, "Bulb", Palette::Base, Picture::ROUND, {.size = {22, 22}});
    }
    // The lights are apart from the sockets and bulbs, so that all six can be switched through one
    // object while the dark bulbs stay. Both loops use the same places, which keeps each light
    // exactly on its bulb.
    auto lights = deck->AddChild("ButtonLights");
    for (Vec2 place : places) AddShape(lights, "Light", Palette::Sun, Picture::ROUND, {.at = place, .size = {22, 22}});
    return lights;
}

/// The numbers of frames to choose from, and under them what the chosen one costs and pays.
void AddOffer(Ref<Object> deck, Ref<Game_Spinvora> game) {
    auto offer = AddColumn(deck, "Offer", {.at = {OFFER_X, 0}}, {.spacing = 12});
    auto choice = game->frameChoice = offer->AddChild("Choice", {.size = {476, 112}});
    AddEntrance(choice, 0.2f);
    // Its length of 372 is three steps of 124, so with four beads it runs from the centre of the
    // first to the centre of the last.
    AddShape(choice, "Thread", Palette::Base, 0, {.size = {372, Measure::THREAD}});
    for (int i = 0; i < std::ssize(game->itemButtons); ++i) {
        const int frames = Game_Spinvora::FEWEST_FRAMES + i;
        // Four beads stand at −186, −62, 62 and 186, which is even about the middle. Another
        // number of beads needs another start and another thread.
        const Placement place{.at = {124 * i - 186, 0}, .size = {104, 104}};
        auto socket = AddShape(choice, "Socket", Palette::Deep, Picture::ROUND, place)->object;
        auto ring = AddShape(socket, "Locked", Palette::Base, Picture::ROUND, Filling());
        ring->stroke = Measure::THREAD;
        // The lock has the same index and place as its bead but is no child of it, so either can
        // be shown without the other.
        game->locks[i] = ring->object;
        AddIcon(ring->object, "Lock", "lock", Palette::TextLight, {.size = {44, 44}});

        auto bead = game->itemButtons[i] =
            AddBead(choice, "Frames" + std::to_string(frames), "", place, ButtonColors::Deck);
        bead->Get<ButtonLook>()->caption->text = std::to_string(frames);
        // The handler is given the number of frames and not the index of the bead.
        bead->clicked += {game, &Game_Spinvora::SetFrames, frames};
    }
    auto prices = AddRow(offer, "Prices", {}, {.spacing = 40});
    game->costText = AddValue(prices, "Cost", "", TypeStyle::Body.Sized(40).In(Palette::White));
    game->prizeText = AddValue(prices, "Prize", "", TypeStyle::Body.In(Palette::White));
}

}  // namespace

void BuildSpinvoraScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 9,
                                         .folder = "games/memory/spinvora",
                                         .ownName = "Reelquin",
                                         .ground = Palette::BaseLight,
                                         .checkLevelRow = SpinvoraRow::Check});
    auto game = kit.AddGame<Game_Spinvora>();
    AddSlotMachine(kit, game);
    AddPurse(game->machine->buttonGroup, game);
    AddOffer(game->machine->buttonGroup, game);
    // These hang on the deck itself, so they stay when the button group makes way for the answers.
    game->buttonLights = AddButtonLights(game->machine->deck);
    AddSpinvoraTutorial(AddTutorialStage(kit));
}
