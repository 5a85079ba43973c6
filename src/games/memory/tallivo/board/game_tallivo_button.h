#pragma once

#include <string>

#include "engine/core/component.h"

class PlayCard;

/// A card of Number Pictures, on the board and in the tutorial: a digit, a picture, or a gap.
class Game_Tallivo_Button : public Component {
public:
    static constexpr Vec2 SIZE{180, 220};

    Ref<PlayCard> card;

    /// An item of `PairBoard`; an empty one shows the gap.
    void ShowItem(int item, bool isPicture);
    /// The item that should have lain here, ringed.
    void ShowCorrection(int item, bool isPicture);
    Routine TurnOverTo(int correction, bool isPicture);
};

/// Dresses a play card of `SIZE` as one.
Ref<Game_Tallivo_Button> MakeTallivoCard(Ref<PlayCard> card);
Ref<Game_Tallivo_Button> AddTallivoCard(Ref<Object> parent, std::string name, Vec2 at = {}, float scale = 1);
/// The dotted thread between the two cards of a pair.
void AddPairThread(Ref<Object> parent, Vec2 at);
