#pragma once

#include <optional>

/// How much of its patience a car or a person has used, and what the wait costs.
struct Patience {
    enum class Mood { Calm, Worried, Angry };
    /// Seconds between two deductions.
    static constexpr float deductTime = 3;

    /// The whole patience, and its last part, in which the mood is angry.
    float waitingTime = 0;
    float angryTime = 0;
    float currentWaitingTime = 0;
    Mood mood = Mood::Calm;
    bool initialDeductionDone = false;
    int currentDeductValue = 0;
    float nextDeductTime = 0;

    float Left() const { return waitingTime - currentWaitingTime; }

    void Renew() {
        currentWaitingTime = 0;
        mood = Mood::Calm;
    }

    void Use(float seconds) {
        currentWaitingTime += seconds;
        if (CostsPoints()) mood = Mood::Worried;
        if (Left() <= angryTime) mood = Mood::Angry;
    }

    /// The points that are due now, if any are: `first`, and then `growth` more each time.
    std::optional<int> TakeDeduction(float now, int first, int growth) {
        if (!CostsPoints() || now <= nextDeductTime) return std::nullopt;
        currentDeductValue = initialDeductionDone ? currentDeductValue + growth : first;
        initialDeductionDone = true;
        nextDeductTime = now + deductTime;
        return currentDeductValue;
    }

private:
    bool CostsPoints() const { return currentWaitingTime >= waitingTime / 2 && Left() > 1; }
};
