#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "games/decision/cardovel/rules/pyramid_board.h"

class Game_Cardovel_Card;
class Label;

/// Shows a `PyramidBoard`, and lets its cards travel as they are moved.
class CardTable : public Component {
public:
    static constexpr Vec2 SIZE{1452, 1171.5f};
    /// The part of it in which cards lie.
    static constexpr Rect IN_USE{{-630, -580}, {750, 452}};

    // Set by `AddCardTable`
    /// One for every place that any level has.
    std::vector<Ref<Game_Cardovel_Card>> cards;
    /// The dashed shape under each of these; none in the pyramid.
    std::vector<Ref<Object>> Slots;
    Ref<Object> DrawButton;
    /// The rest of the pile, on which its button lies.
    Ref<Object> DrawDeck;
    Ref<Label> cardsLeft;
    /// What remains of the pile when it is used up.
    Ref<Object> pileSpace;
    /// Peeps out from under the open row while cards wait to come back.
    Ref<Object> discards;
    Ref<Object> tray;
    /// The template of a card that shrinks away.
    Ref<Object> leavingCard;

    Event<CardPlace> cardTapped;

    Ref<Game_Cardovel_Card> CardAt(CardPlace place) const;

    /// Makes room for the board's slots, and deals its pyramid.
    void Deal(const PyramidBoard& board);
    /// Leaves no card selected. A card that has changed its place slides over.
    void Show(const PyramidBoard& board);
    /// Call it before the card is gone from the board that is shown.
    void LetVanish(CardPlace place);
    /// Whether a drag that begins on that slot of the open row counts as a tap.
    void LetDragPick(int openSlot, bool allowed);
    void OnCardClick(CardPlace place) { cardTapped(place); }

private:
    bool IsInPlay(CardPlace place) const;
    Vec2 PositionOf(CardPlace place) const;
    Vec2 PilePosition() const;
    void Slide(Ref<Game_Cardovel_Card> card, Vec2 from, float seconds) const;

    PyramidBoard shown;
};

/// Hidden until the first deal.
Ref<CardTable> AddCardTable(Ref<Object> board);
