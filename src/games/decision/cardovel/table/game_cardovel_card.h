#pragma once

#include "engine/core/component.h"
#include "games/decision/cardovel/rules/pyramid_board.h"

class Label;
class Picture;
class PlayCard;

/// A playing card on the table. Without a value nothing of it is seen, but its place still takes touches.
class Game_Cardovel_Card : public Component {
public:
    static constexpr Vec2 SIZE{140, 195};

    // Set by `AddPlayingCard`
    Ref<PlayCard> look;
    Ref<Object> front;
    Ref<Label> rank;
    /// What an ace or a face card counts.
    Ref<Label> worth;
    Ref<Picture> smallSuit;
    Ref<Picture> largeSuit;
    Ref<Object> back;

    CardPlace place;
    int Value = PyramidBoard::NO_CARD;
    bool Selectable = false;
    bool Selected = false;

    /// Both unselect it. A card that is not free is dimmed.
    void SetNormalValue(int value, bool free = true);
    void SetStashValue(int value);
    void SetSelected(bool selected);
    /// Shakes its head, so to speak.
    void Refuse();
    /// Shrinks away, and is destroyed.
    Routine Vanish();
};

Ref<Game_Cardovel_Card> AddPlayingCard(Ref<Object> parent, std::string name, Placement placement = {});
/// The dashed shape of an empty slot.
Ref<Object> AddCardSpace(Ref<Object> parent, Placement placement);
/// What the storage slots lie in, with its name at the top.
Ref<Object> AddCardTray(Ref<Object> parent, const Placement& placement);
