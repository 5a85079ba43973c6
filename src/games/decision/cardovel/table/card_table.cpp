/*
 * Lays out the card table and animates it from one board state to the next. Each card object
 * belongs to a fixed place and passes its taps on with that place; a move changes the values
 * shown, and the objects slide in from where their new card lay before. `shown` holds the board
 * last displayed: Show compares the new board with it to find what moved, and the layout takes its
 * slot counts from it. AddCardTable builds places for the largest board, and Deal must run before
 * Show to fit them to the round.
 */
#include "games/decision/cardovel/table/card_table.h"

#include <fmt/core.h>

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/controls/touch_area.h"
#include "games/decision/cardovel/table/game_cardovel_card.h"
#include "shell/kit/kit.h"

namespace {

constexpr float CARD_DISTANCE = 150;
/// The pile grows by this much with each card.
constexpr float DECK_HEIGHT = 1;
/// The middle of the pyramid and of the open row.
constexpr float MIDDLE_X = -150;
constexpr float APEX_Y = 285;
constexpr float OPEN_ROW_Y = -400;
constexpr Vec2 FIRST_STASH{600, -462.5f};
/// The last storage slot lies beside the one before it.
constexpr Vec2 LAST_STASH{366, FIRST_STASH.y + 5 * CARD_DISTANCE};
constexpr float SLIDE_SECONDS = 0.2f;

float RotationOf(CardPlace place) { return place.Type == CardType::Stash ? 90 : 0; }

// `Slots` and `cards` grow together, so an index means the same place in both; a pyramid place has
// no slot and gets a null entry. The child "DrawSlots" must exist already.
void AddPlace(Ref<CardTable> table, Ref<Object> container, std::string name, CardPlace place) {
    const Placement placement{.rotation = RotationOf(place)};
    const bool isSlot = place.Type != CardType::Pyramid;
    table->Slots.push_back(isSlot ? AddCardSpace(table->object->Find("DrawSlots"), placement) : nullptr);
    auto card = table->cards.emplace_back(AddPlayingCard(container, std::move(name), placement));
    card->place = place;
    card->object->Add<Button>()->clicked += {table, &CardTable::OnCardClick, place};
    if (place.Type == CardType::Draw)
        card->object->Add<TouchArea>()->dragBegan += {table, &CardTable::OnCardClick, place};
}

void AddPile(Ref<CardTable> table) {
    table->pileSpace = AddCardSpace(table->object, {});
    table->pileSpace->Add<Button>();
    auto deck = AddPlayingCard(table->object, "DrawDeck");
    deck->SetStashValue(0);
    table->DrawDeck = deck->object;
    auto top = AddPlayingCard(table->object, "DrawButton");
    top->SetStashValue(0);
    table->DrawButton = top->object;
    top->object->Add<Button>();
    auto badge = AddShape(top->object, "Badge", Palette::White, Picture::ROUND, {.size = {108, 64}})->object;
    table->cardsLeft = AddValue(badge, "CardsLeft", "", TypeStyle::Strong.Sized(38).In(Palette::BaseDark), Filling());
}

}  // namespace

// The result of the search is not checked, so the place must be one that AddCardTable has created.
Ref<Game_Cardovel_Card> CardTable::CardAt(CardPlace place) const {
    return *std::ranges::find(cards, place, [](const auto& card) { return card->place; });
}

// There are objects for 5 open and 7 storage slots; those beyond the slots of the current board
// are out of play.
bool CardTable::IsInPlay(CardPlace place) const {
    if (place.Type == CardType::Draw) return place.X < std::ssize(shown.Open);
    return place.Type == CardType::Pyramid || place.Y < std::ssize(shown.Stash);
}

// Centres the pile and the open row together on MIDDLE_X. With three open slots the pile is at
// -375 and the slots at -225, -75 and 75, with -150 in the middle.
Vec2 CardTable::PilePosition() const { return {MIDDLE_X - shown.Open.size() * CARD_DISTANCE / 2, OPEN_ROW_Y}; }

Vec2 CardTable::PositionOf(CardPlace place) const {
    if (place.Type == CardType::Draw) return PilePosition() + Vec2((place.X + 1) * CARD_DISTANCE, 0);
    if (place.Type == CardType::Stash)
        return place.Y == PyramidBoard::STASH_COUNT - 1 ? LAST_STASH : FIRST_STASH + Vec2(0, place.Y * CARD_DISTANCE);
    // Each row starts half a card distance further left and lies half a card height lower. In row
    // 3 the depth is 2, so its columns are at -300, -150 and 0.
    const float depth = place.Y - 1;
    return {MIDDLE_X + (place.X - depth / 2) * CARD_DISTANCE, APEX_Y - depth * Game_Cardovel_Card::SIZE.y / 2};
}

void CardTable::Deal(const PyramidBoard& board) {
    // This comes first because PilePosition and IsInPlay read `shown`. It also means that Show
    // below finds no changed card and leaves the slides of the deal alone.
    shown = board;
    object->Show();
    DrawDeck->at = pileSpace->at = PilePosition();
    discards->at = PositionOf(CardPlace::InOpenRow(std::ssize(board.Open) - 1)) + Vec2(36, 0);
    tray->SetActive(!board.Stash.empty());
    // The seventh slot lies beside the sixth and adds no height: three slots make 554, six or
    // seven make 1004.
    tray->size.y = std::min<int>(board.Stash.size(), PyramidBoard::STASH_COUNT - 1) * CARD_DISTANCE + 104;
    for (size_t i = 0; i < cards.size(); ++i) {
        const CardPlace place = cards[i]->place;
        cards[i]->object->SetActive(IsInPlay(place));
        if (Slots[i]) {
            Slots[i]->SetActive(IsInPlay(place));
            Slots[i]->at = cards[i]->object->at = PositionOf(place);
        } else {
            // Pyramid cards come first in `cards`, so the apex takes 0.2 seconds and the last of
            // the 21 takes 0.6.
            Slide(cards[i], PilePosition(), SLIDE_SECONDS + 0.02f * i);
        }
    }
    Show(board);
}

void CardTable::Show(const PyramidBoard& board) {
    for (const auto& card : cards) {
        const CardPlace place = card->place;
        if (!IsInPlay(place)) continue;
        const int value = board.At(place);
        // An empty storage place stays active and can still be tapped to store a card there, while
        // empty places elsewhere are hidden.
        if (place.Type == CardType::Stash) {
            card->SetStashValue(value);
        } else {
            card->SetNormalValue(value, board.IsFree(place));
            card->object->SetActive(value != PyramidBoard::NO_CARD);
        }
        if (value == PyramidBoard::NO_CARD || value == shown.At(place)) continue;

        // Card numbers are unique, so finding the value in the old open row tells which slot it
        // came from, be it for a shift along the row or for storing. Otherwise it came from the
        // pile if that has shrunk, or else from the discards.
        const auto slot = std::ranges::find(shown.Open, value);
        if (slot != shown.Open.end()) {
            // Cards lie upright in the open row; one that goes into storage starts that way and is
            // turned by Slide.
            card->object->rotation = 0;
            Slide(card, PositionOf(CardPlace::InOpenRow(slot - shown.Open.begin())), SLIDE_SECONDS);
        } else {
            Slide(card, board.Draw.size() < shown.Draw.size() ? DrawButton->at : discards->at, SLIDE_SECONDS);
        }
    }
    // Moved only after the loop, so that a drawn card starts from where the top of the pile was
    // before the draw.
    DrawButton->at = PilePosition() + Vec2(0, board.Draw.size() * DECK_HEIGHT);
    for (const auto& pile : {DrawButton, DrawDeck}) pile->SetActive(!board.Draw.empty());
    cardsLeft->text = fmt::format("×{}", board.Draw.size());
    discards->SetActive(!board.Discard.empty());
    // Replaced last, since the loop above needs the old board for its comparisons.
    shown = board;
}

void CardTable::Slide(Ref<Game_Cardovel_Card> card, Vec2 from, float seconds) const {
    card->object->at = from;
    Tween::Move(card->object, PositionOf(card->place), seconds, {.ease = Ease::Out});
    Tween::Rotate(card->object, RotationOf(card->place), seconds);
}

// A copy vanishes in place of the card itself, whose object stays with the place and may have to
// show another card at once. The value is read from `shown`, so this has to be called before Show
// receives the board without the card.
void CardTable::LetVanish(CardPlace place) {
    auto copy = Copy(leavingCard)->Get<Game_Cardovel_Card>();
    copy->SetNormalValue(shown.At(place));
    copy->object->SetWorldPosition(CardAt(place)->object->WorldPosition());
    copy->object->rotation = RotationOf(place);
    copy->StartRoutine(copy->Vanish());
}

// Only cards of the open row have a TouchArea. Tapping goes through the Button and is not
// affected.
void CardTable::LetDragPick(int openSlot, bool allowed) {
    CardAt(CardPlace::InOpenRow(openSlot))->Get<TouchArea>()->interactable = allowed;
}

// The table starts inactive and appears with Deal. The pyramid has to be added before the slots,
// as Deal times its slides by the index in `cards`.
Ref<CardTable> AddCardTable(Ref<Object> board) {
    auto table = board->AddChild("Table", {.active = false})->Add<CardTable>();
    table->tray =
        AddCardTray(table->object, {.at = FIRST_STASH + Vec2(0, -99), .size = {252, 0}, .pivot = Vec2(0.5f, 0)});
    table->object->AddChild("DrawSlots");
    auto discards = AddPlayingCard(table->object, "Discards", {.scale = 0.92f, .rotation = -8});
    discards->SetStashValue(0);
    table->discards = discards->object;

    auto pyramid = table->object->AddChild("Cards", {.at = {0, 50}});
    for (CardPlace place : PyramidBoard::PyramidPlaces())
        AddPlace(table, pyramid, fmt::format("Card{}{}", place.Y, place.X), place);
    auto openRow = table->object->AddChild("DrawCards");
    for (int slot = 0; slot < PyramidBoard::MOST_OPEN; ++slot)
        AddPlace(table, openRow, fmt::format("Open{}", slot), CardPlace::InOpenRow(slot));
    auto stash = table->object->AddChild("StashCards");
    for (int slot = 0; slot < PyramidBoard::STASH_COUNT; ++slot)
        AddPlace(table, stash, fmt::format("Stash{}", slot), CardPlace::InStash(slot));
    AddPile(table);

    table->leavingCard = AddPlayingCard(table->object, "LeavingCard")->object;
    // Keeps a vanishing card from catching taps meant for what lies beneath it.
    table->leavingCard->Get<Picture>()->takesTouches = false;
    table->leavingCard->SetAside();
    return table;
}
