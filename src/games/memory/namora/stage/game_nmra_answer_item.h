#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/input/pointer.h"
#include "engine/math/color.h"

class Game_NMRA_Character;
class PlayCard;

/// An option of Faces and Names: a card with a name or a face, which is dragged onto a person, or picked up and put
/// there.
class Game_NMRA_AnswerItem : public Component {
public:
    static constexpr Vec2 SIZE{300, 180};
    static constexpr Color EDGE = Color::Hex(0x7F62DB);

    /// Its body follows the finger.
    Ref<PlayCard> card;
    Ref<Game_NMRA_Character> answerAvatar;

    // Each lays the card out afresh.
    void ShowName(const std::string& name);
    void ShowFace(Ref<Game_NMRA_Character> look);
    /// Uses it up.
    void Drop();

    void OnDrag(const Pointer& pointer);
    void DragEnd();

private:
    void Reset();
};

/// Hidden at first.
Ref<Game_NMRA_AnswerItem> AddAnswerItem(Ref<Object> row, std::string name);
/// Puts a face on a card.
Ref<Game_NMRA_Character> AddPortrait(Ref<PlayCard> card);
