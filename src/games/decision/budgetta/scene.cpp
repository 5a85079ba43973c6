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
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "games/decision/budgetta/shop/till_roll.h"
#include "games/decision/budgetta/tutorial/game_budgetta_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SHELF_X = -268;
constexpr float TILL_X = 546;

/// The purse, the roll, and below them one of two buttons.
void AddTill(Ref<Object> board, Ref<Game_Budgetta> game) {
    game->budgetText = AddPurse(board, {TILL_X, 408});
    game->walletLabel = game->budgetText->object->Parent();
    game->walletLabel->Hide();
    game->receipt = AddTillRoll(board, {TILL_X, 326}, ShelfDeal::MAX_ITEMSIZE);

    const Placement below{.at = {TILL_X, -410}, .size = {TillRoll::WIDTH, 96}, .active = false};
    auto checkout =
        AddButton(board, "CheckoutButton", "BG_Checkout", below, {.icon = "check", .sound = ButtonLook::SILENT});
    checkout->clicked += {game, &Game_Budgetta::OnCheckout};
    game->doneButton = checkout->object;
    auto next = AddButton(board, "NextButton", "BG_Next", below, {.arrow = true});
    next->clicked += {game, &Game_Budgetta::ContinueButton};
    game->continueButton = next->object;
    for (const auto& part : {game->walletLabel, game->doneButton, game->continueButton}) AddEntrance(part, 0.2f);
}

}  // namespace

void BuildBudgettaScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 11,
                                         .folder = "games/decision/budgetta",
                                         .ownName = "Budgetta",
                                         .ground = Color::Hex(0xF67FA3),
                                         .checkLevelRow = BudgettaRow::Check});
    auto game = kit.AddGame<Game_Budgetta>();

    AddScenery(kit);
    auto board = AddBoard(kit, {1640, 960});
    game->question = AddInstruction(board, {.at = {SHELF_X, 424}});
    game->question->Get<Picture>()->color = Palette::White;
    game->question->label->color = Palette::Ink;
    game->shelf = AddShopShelf(board, "Item", {.at = {SHELF_X, -48}, .size = {1084, 836}});
    game->shelf->object->Add<OpacityGroup>()->alpha = 0;
    AddTill(board, game);
    for (int slot = 0; slot < ShelfDeal::MAX_ITEMSIZE; ++slot) {
        for (const auto& good : {game->shelf->itemOnSale[slot]->object, game->receipt->entries[slot]->object})
            good->Get<Button>()->clicked += {game, &Game_Budgetta::OnClickItem, slot};
    }
    game->points = AddFloatingPoints(kit.playArea);
    AddBudgettaTutorial(AddTutorialStage(kit));
}
