#pragma once

#include <string>

#include "engine/core/component.h"
#include "games/decision/herdling/rules/pasture.h"

class Game_Herdling_PoolManager;
class Picture;

/// An animal on the field. It stands quite still, but for its answer to a tap.
class Game_Herdling_ButtonIndex : public Component {
public:
    Ref<Game_Herdling_PoolManager> field;
    Ref<Picture> picture;
    Ref<Object> ring;
    int ButtonIndex = -1;
    int animalType = 0;
    /// It has been tapped in this round.
    bool Clicked = false;

    /// A cow, a sheep, a black sheep, a horse or a goat.
    static std::string ImageOf(int kind);

    void Stand(const Pasture::Thing& animal);
    /// An invisible one takes taps on twice its size.
    void SetInvisible(bool invisible);
    void OnClick();
    void PlaySound();
    void Hop();
    Routine HopLater(float seconds);
    void ShakeHead();
    /// Gives itself away: it comes out of hiding, hops, and wears its ring for a while.
    void Reveal();

private:
    Routine Swing(float height, float degrees);
    Routine WearRing();
};
