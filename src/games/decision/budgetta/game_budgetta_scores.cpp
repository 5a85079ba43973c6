/*
 * Keeps the results of the played rounds and turns them into the game's score.
 * StoreRoundBehaviourScore takes in one RoundResult at a time, and the statistics are worked out
 * afresh from that list, so a round must be stored before anything here can count it.
 * GetBehaviourScore sums the list up into the uploaded row, while Judge, EventEnd and StatLines
 * answer for the end of the game.
 */
#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/tally.h"
#include "games/decision/budgetta/game_budgetta.h"
#include "records/behaviour/budgetta_table.h"

using enum TrackEventType;

void Game_Budgetta::StoreRoundBehaviourScore(const RoundResult& result) {
    results.push_back(result);
    maxGameScore += result.maxPoints;
    AddRoundScore(Ratio(result.verdict.points, result.maxPoints));
    if (result.hadBudget) {
        // Whole units of money, while the budget is in cents: 1250 is sent as 12.
        QueueEvent(AMTWALLET, result.budget / 100);
    } else {
        const bool dearest = deal.questionMode == ShelfDeal::Question::Dearest;
        QueueEvent(dearest ? CORRECTEXPENSIVE : CORRECTCHEAPEST, result.verdict.correct);
    }
    KvtxPrint(fmt::format("Round {}: {} of {} goods, {} of {} cents, {} of {} points", gameRound,
                          result.verdict.correct, result.itemSize, result.spent, result.budget, result.verdict.points,
                          result.maxPoints));
}

void Game_Budgetta::GetBehaviourScore(const std::string& completionDate) {
    float decision = 0;
    int tot_correct = 0, tot_items = 0, tot_amtWallet = 0, tot_amtMissed = 0, highestWalletTotal = 0;
    float highestMiss = 0;
    for (const RoundResult& round : results) {
        // With a budget the sum counts, without one the goods. The miss is capped at 1: a basket
        // of 2.5 times the budget misses by 1.5, and an accuracy of -0.5, raised to an odd power,
        // would take away from the other rounds.
        const float accuracy =
            round.hadBudget ? 1 - std::min(round.verdict.miss, 1.0f) : Ratio(round.verdict.correct, round.itemSize);
        // The fifth power favours precision: an accuracy of 0.9 adds 0.59, one of 0.5 only 0.03.
        decision += std::pow(accuracy, 5.0f);
        tot_correct += round.verdict.correct;
        tot_items += round.itemSize;
        highestMiss = std::max(highestMiss, round.verdict.miss);
        highestWalletTotal = std::max(highestWalletTotal, round.budget);
        if (!round.hadBudget) continue;
        tot_amtWallet += round.budget;
        tot_amtMissed += std::abs(round.budget - round.spent);
    }

    // The divisor is MAX_ROUND() and not the length of the list, so a round that was not stored
    // counts as 0.
    behaviourScore = c_decisionScore = Truncate(decision / MAX_ROUND() * 100);
    statistic1 = Ratio(tot_correct, tot_items) * 100;
    // Overspending can miss by more than the whole wallet, which would make this negative without
    // the floor.
    statistic2 = std::max(1 - Ratio(tot_amtMissed, tot_amtWallet), 0.0f) * 100;

    const BudgettaTable row(completionDate, gameID, level, MeanOver(results, &RoundResult::responseTime),
                            PerfectRounds(), PartialRounds(), MAX_ROUND(), statistic1, statistic2, highestMiss,
                            highestWalletTotal / 100.0f, SecondsPlayed());
    UploadResult(row.returnJSON());
}

Game::Outcome Game_Budgetta::Judge() const {
    Outcome judged = Game::Judge();
    // This only adds a second way to pass. What Game::Judge has passed stays passed.
    judged.passed |= !IsTraining() && sessionScore >= PointsToPass();
    return judged;
}

int Game_Budgetta::PerfectRounds() const {
    return std::ranges::count_if(results, [](const RoundResult& round) { return round.verdict.exact; });
}

int Game_Budgetta::PartialRounds() const {
    return std::ranges::count_if(
        results, [](const RoundResult& round) { return !round.verdict.exact && round.verdict.points > 0; });
}

// The second number takes in the partial rounds too, as it is all that were not exact.
void Game_Budgetta::EventEnd() { QueueGameOver(PerfectRounds(), std::ssize(results) - PerfectRounds()); }

std::vector<Game::StatLine> Game_Budgetta::StatLines() const {
    return {{"GameStat_Perfect", OutOf(PerfectRounds(), MAX_ROUND())},
            {"GameStat_Partial", std::to_string(PartialRounds())}};
}
