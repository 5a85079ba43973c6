#pragma once

#include <array>
#include <map>
#include <vector>

#include "games/memory/namora/rules/party.h"

/// The answers of a round of Faces and Names, and how much of the party they show to be remembered.
class RecallTally {
public:
    /// The items to remember, the people introduced; the items and the people asked for; those of both that were right.
    using Counts = std::array<int, 6>;

    int namesAsked = 0;
    int namesRecalled = 0;
    int facesAsked = 0;
    int facesRecalled = 0;

    explicit RecallTally(const Party& party) : people(party.Count()), extraItems(party.i_extraItem) {}

    /// These people are seated for the next answers.
    void Seat(const std::vector<int>& persons);
    void Answer(int person, bool aboutFace, bool right);

    int Asked() const { return namesAsked + facesAsked; }
    int Recalled() const { return namesRecalled + facesRecalled; }
    bool IsPerfect() const { return Recalled() == Asked(); }
    Counts TrackingCounts() const;
    /// From 0 to 1. The less of the party is asked for, the more a right answer is worth.
    float TrackingScore(float itemWeight, float peopleWeight) const;

private:
    struct Answers {
        int right = 0;
        int wrong = 0;
    };

    int people;
    int extraItems;
    /// Of each person asked for, whichever seats they had.
    std::map<int, Answers> answersOf;
};
