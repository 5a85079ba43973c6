/*
 * Runs the scripted lesson and checks the player's taps in it. `Tutorial` plays three parts in
 * turn: `Explain` talks, `ClearPyramid` has the player clear a small pyramid, and `ShowStorage`
 * has the mascot act out storing. The button handlers `DrawPileClick` and `Click` merely record
 * what was tapped, in `i_DrawPileClick` and `tapped`; the routines wait on these two and decide
 * what follows. `b_clickable` shuts the handlers while the mascot is speaking or acting. `ReInit`
 * puts everything back, since cards are shrunk or hidden here but never destroyed.
 */
#include "games/decision/cardovel/tutorial/game_cardovel_tutorial.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/cardovel/table/game_cardovel_card.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 SIDE_POST{310, -230};
constexpr Vec2 DEMO_PILE{-455, -212};
// From one slot of the open row to the next; the first lies one step to the right of the pile.
constexpr float i_spaceBetweenDrawCards = 150;
constexpr TweenOptions REAL_TIME{.unscaled = true};

struct DemoCard {
    const char* name;
    int card;
    Vec2 at;
};

// Indexed by `Card`, so the order has to be that of the enum. The second column holds card
// numbers, with 13 to a suit.
constexpr DemoCard DEMO_CARDS[] = {
    {"Three", 2, {-230, 222}}, {"Ace", 13, {-305, 124}},  {"King", 38, {-155, 124}},  {"Seven", 45, {-380, 27}},
    {"Eight", 7, {-230, 27}},  {"Queen", 24, {-80, 27}},  {"Ten", 35, DEMO_PILE},     {"Five", 17, DEMO_PILE},
    {"Six", 5, DEMO_PILE},     {"Nine", 8, {-305, -212}}, {"Stored", 8, {-70, -190}}, {"Four", 42, {-380, 60}},
};

}  // namespace

void Game_Cardovel_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& prop : {sceneObj->object, sceneObj2->object, cross->object}) prop->Hide();
    b_clickable = false;
    i_DrawPileClick = 0;
    tapped.clear();
    for (int card = 0; card < CARD_COUNT; ++card) {
        // The enum begins with the apex and the row below it, so the cards up to `KING` start
        // covered, and all after it are free.
        cards[card]->SetNormalValue(DEMO_CARDS[card].card, card > KING);
        cards[card]->object->at = DEMO_CARDS[card].at;
        // `Remove` has shrunk the cards of an earlier run to nothing.
        cards[card]->object->SetScale(1);
    }
    // After the loop, which has turned this card face up like the others.
    cards[STORED]->SetStashValue(DEMO_CARDS[STORED].card);
    for (Card card : {TEN, FIVE, SIX, STORED}) cards[card]->object->Hide();
}

Routine Game_Cardovel_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Say("Cardovel_Hello", 3);
    co_await Say("Cardovel_Begin", 4);
    // One after another; each part relies on the scene that the one before has faded out.
    Run lesson = StartInTurn(Explain(), ClearPyramid(), ShowStorage());
    co_await lesson;

    UseMainBubble();
    co_await ReturnToPost(2, MIRRORED);
    co_await Say("Cardovel_All", 2);
    Say("Cardovel_Prepared", 0);
    ChangeExitText(true);
}

Routine Game_Cardovel_Tutorial::Explain() {
    UseSubBubble();
    StepAside(SIDE_POST, 0);
    PlaySound("./sounds/shuffle.wav");
    co_await FadeIn(sceneObj);
    MascotLookOppositeDir();
    co_await Say("Cardovel_Goal", 3);
    co_await Say("Cardovel_Thirteen", 3);
    co_await Say("Cardovel_Points", 3);
    co_await Say("Cardovel_Pile", 4);
    // Waited for here, unlike in `ClearPyramid`, where the player may tap the pile while the ring
    // still blinks.
    co_await pileRing->Around(pile, 6);
    co_await Say("Cardovel_RunOut", 5);
    co_await Say("Cardovel_UsePile", 4);
    co_await Say("Cardovel_ToClear", 4);
    co_await Say("Cardovel_Try", 3);
    co_await Say("Cardovel_SmallPile", 5);
}

Routine Game_Cardovel_Tutorial::ClearPyramid() {
    Say("Cardovel_DrawThree", 0);
    pileRing->Around(pile, 3);
    b_clickable = true;
    // `Click` ignores the cards until the third draw, so no pair can be begun before this.
    co_await Until([&] { return i_DrawPileClick >= 3; });

    Say("Cardovel_FiveEight", 0);
    Run step = StartRoutine(theLoop(FIVE, EIGHT));
    co_await step;
    // The open row closes up. Ten, Five and Six lay in slots 2, 1 and 0; without the Five, the Ten
    // moves to 1, and without the Six, to 0.
    MoveToSlot(TEN, 1);
    Say("Cardovel_SixSeven", 0);
    step = StartRoutine(theLoop(SIX, SEVEN));
    co_await step;
    MoveToSlot(TEN, 0);
    // The ace lies under the Seven and the Eight, so both pairs must be gone first.
    Uncover(ACE);

    co_await Say("Cardovel_Faces", 4);
    co_await Say("Cardovel_QueenAce", 4);
    Say("Cardovel_TapQueen", 0);
    step = StartRoutine(theLoop(QUEEN, ACE));
    co_await step;
    Uncover(KING);

    co_await Say("Cardovel_King", 3);
    // A king counts 13 by itself. `theLoop` waits for two cards, so the mascot takes this one
    // alone.
    step = StartRoutine(Visit(KING, 1));
    co_await step;
    Remove(KING);
    Uncover(THREE);
    // Back to the side, as the mascot stood next to the king and the player has to see the last
    // pair.
    co_await Walk(SIDE_POST, 1, 1);

    Say("Cardovel_TenThree", 0);
    step = StartRoutine(theLoop(TEN, THREE));
    co_await step;
    co_await Say("Cardovel_Cleared", 2);
    co_await FadeOut(sceneObj);
}

Routine Game_Cardovel_Tutorial::ShowStorage() {
    co_await FadeIn(sceneObj2);
    co_await Say("Cardovel_Note", 2);
    Say("Cardovel_Slots", 0);
    co_await slotsRing->Around(slots, 6);
    co_await Say("Cardovel_Store", 3);
    co_await Say("Cardovel_Later", 2);
    co_await Say("Cardovel_HowToStore", 3);

    Run step = StartRoutine(Visit(TO_STORE, 0.5f));
    co_await step;
    cards[TO_STORE]->SetSelected(true);
    step = StartRoutine(Visit(STORED, 0.5f));
    co_await step;
    Remove(TO_STORE);
    // `STORED` has the same card number as `TO_STORE`. As one shrinks, the other appears in the
    // slot, and it looks like a card that was moved there.
    cards[STORED]->object->Show();
    co_await Walk(SIDE_POST, 0.5f, 0.5f);

    co_await Say("Cardovel_HowToUse", 3);
    co_await Say("Cardovel_Watch", 2);
    step = StartRoutine(Visit(STORED, 0.5f));
    co_await step;
    cards[STORED]->SetSelected(true);
    // The stored Nine and this Four make 13.
    step = StartRoutine(Visit(PARTNER, 0.5f));
    co_await step;
    PlaySound("./sounds/remove.wav");
    for (Card card : {STORED, PARTNER}) Remove(card);
    co_await PauseFor(2);
    co_await FadeOut(sceneObj2);
}

Routine Game_Cardovel_Tutorial::theLoop(Card a, Card b) {
    b_clickable = true;
    while (true) {
        // Tests for exactly two, which is why `Click` takes no third tap.
        co_await Until([&] { return tapped.size() == 2; });
        // Either order will do. One card tapped twice is recorded twice, as in {EIGHT, EIGHT}, and
        // so counts as a wrong pair.
        if (std::ranges::is_permutation(tapped, std::array{a, b})) break;
        for (Card card : tapped) cards[card]->SetSelected(false);
        cross->object->at = cards[tapped.back()]->object->at;
        cross->Flash(false);
        PlaySound("./sounds/wrong.wav");
        // Cleared last, since the lines above need the cards: the cross goes on the one tapped
        // second.
        tapped.clear();
    }
    // Closed before the cards shrink, so that no tap is recorded during the talk that follows.
    b_clickable = false;
    tapped.clear();
    PlaySound("./sounds/remove.wav");
    Remove(a);
    Remove(b);
}

Routine Game_Cardovel_Tutorial::Visit(Card card, float seconds) {
    Hush();
    // Stops 130 to the right of the card. It uses the place in the table, so it suits cards that
    // have not moved from there; those drawn from the pile have.
    co_await Walk(DEMO_CARDS[card].at + Vec2(130, 0), seconds, seconds);
    co_await MimeTap(0.5f, GameSounds::TICK);
}

void Game_Cardovel_Tutorial::DrawPileClick() {
    if (!b_clickable) return;
    PlaySound(GameSounds::TICK);
    if (i_DrawPileClick == 3) return;
    cards[TEN + i_DrawPileClick]->object->Show();
    // Each draw pushes the earlier cards one slot on. At the third, Ten goes to slot 2, Five to 1
    // and Six to 0. This needs the drawn cards to stand next to each other in the enum.
    for (int drawn = 0; drawn <= i_DrawPileClick; ++drawn) MoveToSlot(Card(TEN + drawn), i_DrawPileClick - drawn);
    ++i_DrawPileClick;
}

void Game_Cardovel_Tutorial::Click(Card card) {
    if (!b_clickable || i_DrawPileClick < 3 || !cards[card]->Selectable || tapped.size() == 2) return;
    PlaySound(GameSounds::TICK);
    cards[card]->SetSelected(!cards[card]->Selected);
    tapped.push_back(card);
}

// Sets the same value again with `free` true by default, which brightens the card and makes it
// selectable.
void Game_Cardovel_Tutorial::Uncover(Card card) { cards[card]->SetNormalValue(cards[card]->Value); }

void Game_Cardovel_Tutorial::Remove(Card card) {
    // At once, as the card can still be touched while it shrinks.
    cards[card]->Selectable = false;
    Tween::Scale(cards[card]->object, 0, 0.3f, REAL_TIME);
}

void Game_Cardovel_Tutorial::MoveToSlot(Card card, int slot) {
    Tween::Move(cards[card]->object, DEMO_PILE + Vec2((slot + 1) * i_spaceBetweenDrawCards, 0), 0.2f, REAL_TIME);
}

void AddCardovelTutorial(const TutorialStage& stage) {
    using Script = Game_Cardovel_Tutorial;
    auto script = stage.AddTutorial<Script>(SIDE_POST, 450);
    script->sceneObj = stage.AddProps("Pyramid");
    script->sceneObj2 = stage.AddProps("Storage");
    Ref<Object> pyramid = script->sceneObj->object;
    Ref<Object> storage = script->sceneObj2->object;

    const Vec2 firstSlot = DEMO_CARDS[Script::STORED].at;
    script->slots = AddCardTray(storage, {.at = {firstSlot.x, 0}, .size = {252, 564}});
    AddPlayingCard(storage, "StoragePile", {.at = DEMO_PILE})->SetStashValue(0);
    for (int slot = 0; slot < 3; ++slot) {
        // The lowest slot is where `STORED` lies, the others at -40 and 110. Cards lie on their
        // side here, 140 high, and so fit the step of 150.
        AddCardSpace(script->slots, {.at = {0, firstSlot.y + slot * i_spaceBetweenDrawCards}, .rotation = 90});
        AddCardSpace(pyramid, {.at = DEMO_PILE + Vec2((slot + 1) * i_spaceBetweenDrawCards, 0)});
    }
    for (int card = 0; card < Script::CARD_COUNT; ++card) {
        // The first nine cards belong to the pyramid scene and get buttons. The last three are
        // played by the mascot and take no taps.
        const bool forPlayer = card < Script::TO_STORE;
        auto added = script->cards[card] = AddPlayingCard(forPlayer ? pyramid : storage, DEMO_CARDS[card].name);
        if (forPlayer) added->object->Add<Button>()->clicked += {script, &Script::Click, Script::Card(card)};
    }
    // Set once, because `ReInit` resets place and scale but not the angle.
    script->cards[Script::STORED]->object->rotation = 90;

    auto pile = AddPlayingCard(pyramid, "DemoPile", {.at = DEMO_PILE});
    // Any card would do, since its back is all that is seen.
    pile->SetStashValue(0);
    script->pile = pile->object;
    script->pile->Add<Button>()->clicked += {script, &Script::DrawPileClick};
    script->pileRing = AddBlinkingRing(pyramid);
    script->slotsRing = AddBlinkingRing(storage);
    script->cross = AddAnswerMark(pyramid);
    script->cross->unscaled = true;
}
