#include "games/memory/spinvora/scene.h"

#include "gameframework/game_scene.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/spinvora/game_spinvora.h"
#include "games/memory/spinvora/machine/machine_scene.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/spinvora_row.h"
#include "games/memory/spinvora/tutorial/game_spinvora_tutorial_game.h"
#include "shell/kit/kit.h"

namespace {

void AddPurse(Ref<Object> deck, Ref<Game_Spinvora> game) {
    const auto line = [](float y) { return Placement{.at = {116, y}, .size = {310, 64}, .anchors = Anchors::Left}; };
    auto coin = AddPicture(deck, "Coin", "./art/coin.svg", {.size = {96, 96}, .anchors = Anchors::Left});
    game->wonToken = AddPicture(coin->object, "WonToken", "./art/coin.svg", {.size = {72, 72}})->object;
    game->wonToken->SetAside();
    game->tokenText = AddValue(deck, "Tokens", "", TypeStyle::Strong.Sized(48).In(Palette::White).Left(), line(58));
    const TypeStyle small = TypeStyle::Body.Sized(40).In(Palette::White).Left();
    game->costText = AddValue(deck, "Cost", "", small, line(-4));
    game->prizeText = AddValue(deck, "Prize", "", small, line(-56));
}

void AddFrameChoice(Ref<Object> deck, Ref<Game_Spinvora> game) {
    auto thread = AddShape(deck, "Thread", Palette::Base, 0, {.at = {36, -22}, .size = {372, Measure::THREAD}})->object;
    AddText(thread, "Caption", "Spinvora_Frames", TypeStyle::Body.In(Palette::White), {.at = {0, 90}});
    for (int i = 0; i < std::ssize(game->itemButtons); ++i) {
        const int frames = Game_Spinvora::FEWEST_FRAMES + i;
        const Placement place{.at = {124 * i - 186, 0}, .size = {104, 104}};
        auto socket = AddShape(thread, "Socket", Palette::Deep, Picture::ROUND, place)->object;
        auto ring = AddShape(socket, "Locked", Palette::Base, Picture::ROUND, Filling());
        ring->stroke = Measure::THREAD;
        game->locks[i] = ring->object;
        AddIcon(ring->object, "Lock", "lock", Palette::TextLight, {.size = {44, 44}});

        auto bead = game->itemButtons[i] =
            AddBead(thread, "Frames" + std::to_string(frames), "", place, ButtonColors::Deck);
        bead->Get<ButtonLook>()->caption->text = std::to_string(frames);
        bead->clicked += {game, &Game_Spinvora::SetFrames, frames};
    }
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
    game->goalText =
        AddValue(game->machine->marquee, "Goal", "", TypeStyle::Body.Sized(34).In(Palette::White).OneLine());
    game->goalText->object->SendToBack();
    AddPurse(game->machine->buttonGroup, game);
    AddFrameChoice(game->machine->buttonGroup, game);
    AddSpinvoraTutorial(AddTutorialStage(kit));
}
