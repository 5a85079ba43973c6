#pragma once

#include "assessment/adult/questions/q1_immediate_memory.h"

/// Asks once more for the words of the first panel, without showing them.
class Q7_DelayMemory : public WordRecall {
public:
    Ref<Q1_ImmediateMemory> q1manager;

    Q7_DelayMemory() : WordRecall(GameController::DELAYED_WORDS, 0.1f) {}

private:
    void BeginRound(int) override { OfferWords(q1manager->memorizeqns); }
};
