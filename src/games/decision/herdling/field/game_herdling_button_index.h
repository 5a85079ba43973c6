#pragma once

#include <string>

#include "engine/core/component.h"
#include "games/decision/herdling/rules/pasture.h"

class AnswerMark;
class Game_Herdling_PoolManager;
class Picture;

/// An animal on the field. It keeps to its spot, and now and then lowers its head to graze.
class Game_Herdling_ButtonIndex : public Component {
public:
    /// Where it is marked as right or wrong.
    static constexpr Vec2 MARK_OFFSET{64, -48};

    Ref<Game_Herdling_PoolManager> field;
    /// All but its head.
    Ref<Picture> picture;
    Ref<Picture> head;
    Ref<Object> ring;
    /// Shown on a new animal that has been found, until the round is over.
    Ref<AnswerMark> tick;
    int ButtonIndex = -1;
    int animalType = 0;
    /// It has been tapped in this round.
    bool Clicked = false;

    /// The head of a cow, a sheep, a black sheep, a horse or a goat.
    static std::string HeadOf(int kind);

    void Stand(const Pasture::Thing& animal);
    /// An invisible one takes taps on twice its size.
    void SetInvisible(bool invisible);
    void OnClick();
    void PlaySound();
    void Hop();
    Routine HopLater(float seconds);
    void ShakeHead();
    /// Gives itself away: it comes out of hiding, hops, and wears its ring, for a while or to the round's end.
    void Reveal(bool toTheEnd = false);

    void EveryFrame() override;

private:
    Routine Swing(float height, float degrees);
    Routine TakeOffRing();
};
