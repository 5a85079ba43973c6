#pragma once

#include <array>
#include <vector>

#include "engine/math/vec.h"

/// A round of Duck Pond as it is dealt: where the ducks sit, which of them turn, and which are asked for.
struct Flock {
    /// White, black and yellow.
    static constexpr int MAXDUCKTYPE = 3;
    static constexpr int MOST_DUCKS = 12;
    static constexpr Vec2 HALF_FIELD{420, 360};
    static constexpr float DISTANCE = 180;

    enum class Question { Turned, NotTurned };

    struct Duck {
        int i_duckType = 0;
        Vec2 place;
        bool facesLeft = false;
        bool b_turn = false;
        bool isAnswer = false;
    };

    std::vector<Duck> ducks;
    int kinds = 1;
    std::array<bool, MAXDUCKTYPE> watched{};
    Question question = Question::Turned;

    /// Every watched kind has at least one answer.
    static Flock Deal(int duckCount, int kindCount, int watchedCount);

    /// White ducks alone, and all of them answers.
    static Flock Demonstrate(int duckCount, Question question);

    int CountOf(int kind) const;
    int AnswersOf(int kind) const;
    int Answers() const { return AnswersOf(0) + AnswersOf(1) + AnswersOf(2); }
};
