#pragma once

#include <vector>

/// A round of Number Pictures: the pairs that were dealt, and what the player has put into the gaps. An item is a
/// digit, or a picture's index: ten times its set, and its digit.
class PairBoard {
public:
    static constexpr int DIGITS = 10;
    static constexpr int EMPTY = -1;

    /// A card of the half that is restored, or an option.
    struct Place {
        bool Option = false;
        int Index = 0;

        bool operator==(const Place&) const = default;
    };

    std::vector<int> Numbers;
    std::vector<int> Images;
    bool b_findImage = false;
    /// What lies in the gaps, and what is left to choose from: digits in ascending order, pictures in any, as the order
    /// of their digits would tell where they belong.
    std::vector<int> cards;
    std::vector<int> options;

    static PairBoard Deal(int NumPairs, int ImageSet, bool findImage);

    /// What belongs into the gaps.
    const std::vector<int>& Wanted() const { return b_findImage ? Images : Numbers; }
    int ItemAt(Place place) const { return (place.Option ? options : cards).at(place.Index); }
    /// The two exchange their items; an option that gets none leaves the list.
    void Move(Place from, Place to);
    /// How many gaps are empty, and how many hold what belongs there.
    int Guess() const;
    int RightCards() const;
};
