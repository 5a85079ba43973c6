#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

class Animator;
class Picture;

/// Where the dishes are eaten, in the morning, at noon or in the evening. The cook stands beside the belt's end and
/// answers each tap. One guest is served at a time. After ten dishes they are full, and the next sits down.
class DiningRoom : public Component {
public:
    static constexpr int DISHES_A_GUEST = 10;
    static constexpr int CHAIRS = 3;

    Ref<Picture> place;
    Ref<Picture> cloth;
    Ref<Animator> cook;
    /// Who sits on each chair, if somebody does.
    std::array<Ref<Animator>, CHAIRS> guests;

    /// The first guest comes, at the level's time of day.
    void Open(int level);
    /// The guest eats a dish that was named rightly.
    void Serve(bool right, bool cheers);
    /// All are full and glad, and nobody else comes. After a mistake the cook goes on shaking the head.
    void Cheer();

private:
    int Chair() const { return guestCount % CHAIRS; }
    Color Cloth() const;
    Routine Eat(int chair, bool isFull);
    /// The next guest takes the next chair, from which an earlier one gets up.
    Routine SeatGuest(int chair);

    /// The pictures of the guests, in the order in which they come.
    std::vector<int> queue;
    int firstCloth = 0;
    int served = 0;
    /// How many have been full.
    int guestCount = 0;
};

/// `place` is the picture behind the board.
Ref<DiningRoom> AddDiningRoom(Ref<Object> board, Ref<Picture> place);
