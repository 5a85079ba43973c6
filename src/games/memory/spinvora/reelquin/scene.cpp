/*
 * Puts together the scene of the game in rounds: the game, the shared slot machine, a count of
 * frames on the deck and two help pages. The machine is added before the count, which hangs in its
 * button group.
 */
#include "games/memory/spinvora/reelquin/scene.h"

#include "gameframework/game_scene.h"
#include "gameframework/tutorial/help_page.h"
#include "games/memory/spinvora/machine/machine_scene.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/reelquin/game_reelquin.h"
#include "games/memory/spinvora/reelquin/reelquin_row.h"
#include "shell/kit/kit.h"

void BuildReelquinScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 9,
                                         .folder = "games/memory/spinvora/reelquin",
                                         .ground = Palette::BaseLight,
                                         .checkLevelRow = ReelquinRow::Check});
    auto game = kit.AddGame<Game_Reelquin>();
    AddSlotMachine(kit, game);
    auto count = AddRow(game->machine->buttonGroup, "Count", {.anchors = Anchors::Left});
    AddText(count, "Caption", "Spinvora_Frames", TypeStyle::Body.Sized(44).In(Palette::TextLight));
    // The dash stands until PlayRound writes the first round's count.
    game->itemCountText = AddValue(count, "Number", "-", TypeStyle::Heading.In(Palette::White));
    AddHelpPage(kit, {{"./art/help_remember.svg", "Spinvora_Remember"}, {"./art/help_drag.svg", "Spinvora_Put"}});
}
