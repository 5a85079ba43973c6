/*
 * Teaches the game on a small shop of its own. `AddBudgettaTutorial` builds two panels, the shop
 * and the receipt, and `ReInit` puts them in their starting state. `Tutorial` then runs three
 * parts in turn: the player tries the shelf, the mascot completes the purchase, and the receipt is
 * explained. `IconClick` records the player's taps in `b_clicks` and `Sold_Clicks`; the first part
 * waits for them and the second reads them to decide which goods the mascot visits.
 */
#include "games/decision/budgetta/tutorial/game_budgetta_tutorial.h"

#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/budgetta/rules/shelf_deal.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "games/decision/budgetta/shop/shop_purse.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "games/decision/budgetta/shop/till_roll.h"
#include "shell/kit/kit.h"
#include "shell/mascot/speech_bubble.h"

namespace {

constexpr Vec2 SHOP_POST{325, -230};
constexpr Vec2 RECEIPT_POST{240, -130};
constexpr float SHOP_X = -220;
// An index into `DemoOffers`, and so also the slot on the shelf. Its price is the budget: 5 + 7 =
// 12.
constexpr int BOUGHT = 2;

/// Whichever is tapped first, it can meet the budget: the two cheaper ones cost as much as the third.
std::vector<ShopOffer> DemoOffers() { return {{"apple", 5}, {"cheese", 7}, {"cake", 12}}; }

}  // namespace

void Game_Budgetta_Tutorial::ReInit() {
    ResetMascot();
    icons_clickable = false;
    // Taps from an earlier run would end the wait in `ExplainShop` at once and change the mascot's
    // round in `Demonstrate`.
    b_clicks = Sold_Clicks = {};
    for (const auto& panel : {sceneObj, sceneObj2}) panel->object->Hide();

    const std::vector<ShopOffer> offers = DemoOffers();
    shelf->Show(offers);
    for (const auto& purse : purses) purse->Show("BG_Budget", offers[BOUGHT].Cents());
    // A list of one offer, with its slot 0 as the basket. The roll's other entries aren't chosen,
    // so no offer is looked up for them.
    receipt->Show({offers[BOUGHT]}, {0});
    // Has to follow `Show`, which hides the total.
    receipt->ShowTotal(offers[BOUGHT].Cents(), true);
}

Routine Game_Budgetta_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(3);
    co_await Say("Budgetta_Trains", 5);
    co_await Say("Tutorial_Show", 4);
    // The parts must keep this order: `Demonstrate` needs the player's taps and fades in the
    // receipt that `ExplainReceipt` talks about.
    Run lesson = StartInTurn(ExplainShop(), Demonstrate(), ExplainReceipt());
    co_await lesson;

    UseMainBubble();
    co_await ReturnToPost(2, MIRRORED);
    // Not awaited, so the exit text changes at once.
    Say("Tutorial_ThatsIt", 0);
    ChangeExitText(true);
}

Routine Game_Budgetta_Tutorial::ExplainShop() {
    UseSubBubble();
    StepAside(SHOP_POST, 0);
    co_await FadeIn(sceneObj);
    MascotLookOppositeDir();
    co_await PauseFor(1);
    co_await Say("Budgetta_Start", 3);
    ring->Around(purses[0]->object, 6);
    co_await Say("Budgetta_Money", 6);
    ring->Around(shelf->object, 6);
    co_await Say("Budgetta_List", 6);
    co_await Say("Budgetta_Goal", 5);

    // Not awaited, so the goods can be tapped while the mascot is still asking.
    Say("Budgetta_Try", 0);
    icons_clickable = true;
    // Looks at `b_clicks`, which stays true once set. Somebody who selects an item and takes it
    // off again has still tried it. Tapping remains possible during the lines that follow.
    co_await Until([&] { return std::ranges::count(b_clicks, true) > 0; });
    co_await Say("Tutorial_GoodJob", 2);
    co_await Say("Budgetta_Selected", 3);
    ring->Around(checkout, 6);
    co_await Say("Budgetta_Checkout", 6);
    co_await Say("Budgetta_Deselect", 5);
    co_await Say("Budgetta_Demonstration", 2);
}

Routine Game_Budgetta_Tutorial::Demonstrate() {
    UseSubBubble2();
    // From here on the player's taps are ignored, so they can't change the selection under the
    // mascot's hands.
    icons_clickable = false;
    for (int item = 0; item < DEMO_ITEMS; ++item) {
        if (item == BOUGHT ? Sold_Clicks[item] : !b_clicks[item]) continue;
        Run visit = StartRoutine(Visit(shelf->itemOnSale[item]->object));
        co_await visit;
        // The visit just mimes a tap, so the selection is set here. The third item ends up
        // selected, and is passed over if the player has left it so.
        shelf->itemOnSale[item]->SetSelected(item == BOUGHT);
    }
    Run visit = StartRoutine(Visit(checkout));
    co_await visit;
    // The shop goes before the receipt fades in, so the two panels don't overlap.
    sceneObj->object->Hide();
    co_await FadeIn(sceneObj2, 0.5f);
    co_await Walk(RECEIPT_POST, 1, 1.5f);
}

Routine Game_Budgetta_Tutorial::ExplainReceipt() {
    static constexpr Vec2 AROUND_THE_TOTAL[] = {{-200, 0}, {-200, -50}, {-50, -50}, {0, 0}};

    co_await Say("Budgetta_Receipt", 3);
    co_await Say("Budgetta_Details", 3);
    co_await Say("Budgetta_Tab", 3);
    Hush();
    // Offsets from the post, not from the previous step: (40, -130), (40, -180), (190, -180) and
    // back to (240, -130).
    for (Vec2 step : AROUND_THE_TOTAL) co_await Walk(RECEIPT_POST + step, 0.5f, 0.5f);
    co_await Say("Budgetta_Nearer", 2);
    PlaySound("./sounds/buy.wav");
    co_await PauseFor(3);
    co_await Say("Budgetta_Careful", 2);
    PlaySound("./sounds/wrong.wav");
    co_await PauseFor(2);
    co_await Say("Budgetta_TooMuch", 6);
    co_await FadeOut(sceneObj2, 2);
}

Routine Game_Budgetta_Tutorial::Visit(Ref<Object> prop) {
    // Stops 48 beyond the prop's right edge, so that the mascot doesn't cover it.
    co_await Walk(PlaceOnStage(prop) + Vec2(prop->size.x / 2 + 48, 0), 1, 1.5f);
    co_await MimeTap(0.5f, "./sounds/click.wav");
}

void Game_Budgetta_Tutorial::IconClick(int item) {
    if (!icons_clickable) return;
    // Two taps on an item leave `b_clicks` true and `Sold_Clicks` false. The sound belongs to
    // selecting, so taking an item off is silent.
    b_clicks[item] = true;
    Sold_Clicks[item] = !Sold_Clicks[item];
    shelf->itemOnSale[item]->SetSelected(Sold_Clicks[item]);
    if (Sold_Clicks[item]) PlaySound("./sounds/buy.wav");
}

void AddBudgettaTutorial(const TutorialStage& stage) {
    using Script = Game_Budgetta_Tutorial;
    auto script = stage.AddTutorial<Script>(SHOP_POST, 420);
    script->SetSubBubble2(stage.AddBubble("ReceiptBubble", RECEIPT_POST + Vec2(0, 88), 460));

    script->sceneObj = stage.AddProps("Shop");
    Ref<Object> shop = script->sceneObj->object;
    script->purses[0] = AddPurse(shop, {SHOP_X, 220});
    script->shelf = AddShopShelf(shop, "DemoItem", {.at = {SHOP_X, 0}, .size = {630, 260}});
    // Wires the slots that `ReInit` fills with the three demo offers; the shelf's further items
    // stay hidden.
    for (int item = 0; item < Script::DEMO_ITEMS; ++item)
        script->shelf->itemOnSale[item]->Get<Button>()->clicked += {script, &Script::IconClick, item};
    // Nothing is attached to its `clicked`: the checkout happens in `Demonstrate`, where the
    // mascot mimes the tap.
    auto button = AddButton(shop, "DemoCheckout", "BG_Checkout", {.at = {SHOP_X, -210}, .size = {TillRoll::WIDTH, 96}},
                            {.icon = "check"});
    script->checkout = button->object;
    script->checkout->Add<OpacityGroup>()->blocksInput = false;
    script->ring = AddBlinkingRing(shop);

    script->sceneObj2 = stage.AddProps("Receipt");
    script->purses[1] = AddPurse(script->sceneObj2->object, {-270, 220});
    script->receipt = AddTillRoll(script->sceneObj2->object, {-270, 130}, 4);
}
