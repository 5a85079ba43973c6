/*
 * Builds the object tree of the Budgetta scene and ties it to the game. BuildBudgettaScene first
 * makes the Game_Budgetta component, then the helpers create the counter and the till and store a
 * reference to each piece in the game's fields, through which the game can reach them. Clicks run
 * the other way: the buttons, the shelf's tiles and the roll's entries call the game's methods.
 * The game has to exist before the helpers run, and the pieces have to exist before anything is
 * attached to them.
 */
#include "games/decision/budgetta/scene.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/budgetta/budgetta_row.h"
#include "games/decision/budgetta/game_budgetta.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "games/decision/budgetta/shop/game_budgetta_receipt_item.h"
#include "games/decision/budgetta/shop/shop_keeper.h"
#include "games/decision/budgetta/shop/shop_place.h"
#include "games/decision/budgetta/shop/shop_purse.h"
#include "games/decision/budgetta/shop/shop_room.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "games/decision/budgetta/shop/shop_trolley.h"
#include "games/decision/budgetta/shop/till_roll.h"
#include "games/decision/budgetta/tutorial/game_budgetta_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

/// The question with its sign, above the shelf.
void AddCounter(Ref<Object> board, Ref<Game_Budgetta> game) {
    // The right margin keeps the till's column free, with a gap of 40 between the two.
    auto counter = board->AddChild("Counter", Filling({.right = TillRoll::WIDTH + 40}));
    game->question = AddInstruction(counter, {.at = {48, 408}});
    game->question->Get<Picture>()->color = Palette::White;
    game->question->label->SetStyle(TypeStyle::Body.Sized(44).In(Palette::Ink).Spaced(1.2f));
    auto bead = AddShape(game->question->object, "Bead", Palette::Deep, Picture::ROUND,
                         {.at = {-84, 0}, .size = {104, 104}, .anchors = Anchors::Left});
    game->questionSign = AddShape(bead->object, "Sign", Palette::White, 0, {.size = {80, 80}});
    game->shelf = AddShopShelf(counter, "Item", {.at = {0, -54}, .size = {0, 800}, .anchors = Anchors::Across});
    // The stock starts fully transparent inside a shelf that is itself hidden, so showing the
    // shelf alone does not yet reveal the goods.
    game->shelf->stock->Add<OpacityGroup>()->alpha = 0;
    game->shelf->object->Hide();
}

/// The keeper, the purse, the roll, and on the counter one of two buttons or the count of the chosen goods.
void AddTill(Ref<Object> board, Ref<Game_Budgetta> game) {
    auto till = board->AddChild("Till", {.size = {TillRoll::WIDTH, 0}, .anchors = Anchors::Right});
    game->keeper = AddShopKeeper(till);
    game->walletLabel = AddPurse(till, {0, 408});
    game->walletLabel->object->Hide();
    game->receipt = AddTillRoll(till, {0, 330}, ShelfDeal::MAX_ITEMSIZE);

    // One placement for the count and both buttons. They lie on top of each other, so no more than
    // one should be active at a time, and all three start inactive.
    const Placement below{.at = {0, -402}, .size = {TillRoll::WIDTH, 96}, .active = false};
    auto count = AddShape(till, "Count", Palette::White.WithAlpha(0.7f), Picture::ROUND, below);
    game->countText = AddValue(count->object, "Text", "", TypeStyle::Strong.Sized(40).OneLine(), Filling());
    auto checkout =
        AddButton(till, "CheckoutButton", "BG_Checkout", below, {.icon = "check", .sound = ButtonLook::SILENT});
    checkout->clicked += {game, &Game_Budgetta::OnCheckout};
    // The game keeps the button's object, not the button, since showing and hiding is done on
    // objects. The same goes for the next button below.
    game->doneButton = checkout->object;
    auto next = AddButton(till, "NextButton", "BG_Next", below, {.arrow = true});
    next->clicked += {game, &Game_Budgetta::ContinueButton};
    game->continueButton = next->object;
    // The count gets no entrance, unlike the purse and the two buttons.
    for (const auto& part : {game->walletLabel->object, game->doneButton, game->continueButton})
        AddEntrance(part, 0.2f);
}

}  // namespace

void BuildBudgettaScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 11,
                                         .folder = "games/decision/budgetta",
                                         .ownName = "Budgetta",
                                         .ground = Color::Hex(0xF67FA3),
                                         .checkLevelRow = BudgettaRow::Check});
    // Made ahead of the board, because AddCounter and AddTill write straight into its fields.
    auto game = kit.AddGame<Game_Budgetta>();

    game->room = AddShopRoom(kit.playArea);
    // On a narrow screen the shelf shrinks, and the till keeps its size.
    auto board = kit.playArea->AddChild("Board", {.size = {660, 0}, .anchors = {{0.25f, 0}, {0.75f, 1}}});
    AddCounter(board, game);
    game->trolley = AddTrolley(board, ShelfDeal::MAX_ITEMSIZE);
    AddTill(board, game);
    // `keeper` is set by AddTill, so this can't move further up. It comes before Furnish so that
    // the counter is already among the room's cloth when the room is first furnished.
    game->room->cloth.push_back(game->keeper->counter);
    // Until a level is chosen.
    game->room->Furnish(ShopPlace::OfLevel(1));
    // A tile and a roll entry with the same index pass the same number to OnClickItem, so the game
    // can't tell from the call which of the two was clicked. Both lists must hold at least
    // MAX_ITEMSIZE pieces; the roll was created above with just that number.
    for (int slot = 0; slot < ShelfDeal::MAX_ITEMSIZE; ++slot) {
        for (const auto& good : {game->shelf->itemOnSale[slot]->object, game->receipt->entries[slot]->object})
            good->Get<Button>()->clicked += {game, &Game_Budgetta::OnClickItem, slot};
    }
    game->points = AddFloatingPoints(kit.playArea);
    AddBudgettaTutorial(AddTutorialStage(kit));
}
