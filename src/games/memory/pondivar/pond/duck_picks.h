#pragma once

#include <algorithm>
#include <array>
#include <cstdlib>

#include "engine/math/maths.h"
#include "games/memory/pondivar/pond/flock.h"

/// What the player picked of a flock, and how well that answers the round's question.
struct DuckPicks {
    int ducks = 0;
    int kinds = 0;
    int answers = 0;
    Flock::Question question = Flock::Question::Turned;
    std::array<int, Flock::MAXDUCKTYPE> selectedOfKind{};
    int selected = 0;
    int selectedAnswers = 0;
    /// Before they are raised to 0.
    int points = 0;

    explicit DuckPicks(const Flock& flock)
        : ducks(static_cast<int>(flock.ducks.size())),
          kinds(flock.kinds),
          answers(flock.Answers()),
          question(flock.question) {}

    void Pick(const Flock::Duck& duck) {
        ++selected;
        ++selectedOfKind[duck.i_duckType];
        selectedAnswers += duck.isAnswer;
    }

    int Wrong() const { return std::max(selected, answers) - selectedAnswers; }
    bool IsExact() const { return Wrong() == 0; }
    /// All answers were picked, whatever else was.
    bool IsPerfect() const { return selectedAnswers == answers; }
    /// The ducks that were rightly picked or left.
    int RightJudgements() const { return ducks - (selected - selectedAnswers) - (answers - selectedAnswers); }
    /// From 0 to 1: a little for picking as many as were asked for, and most for finding them.
    float Memory() const {
        return (1 - Ratio(std::abs(answers - selected), ducks)) * 0.3f + Ratio(selectedAnswers, answers) * 0.7f;
    }
};
