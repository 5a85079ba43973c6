/*
 * Turns the played rounds of a level into points, statistics, events and an uploaded result.
 * StoreRoundBehaviourScore closes the newest round and adds its possible points to maxGameScore.
 * GetBehaviourScore then averages over all rounds and sets statistic1 and statistic2, which
 * BestStatistics reads, so it has to run before that. The other methods count straight from the
 * rounds.
 */
#include <fmt/core.h>

#include "engine/canvas/label.h"
#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "engine/text/numbers.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/score/score_panel.h"
#include "games/attention/verbolin/game_wrbx.h"
#include "records/behaviour/verbolin_table.h"
#include "shell/localization/shown_number.h"

using enum TrackEventType;

namespace {

// Rounds by way of text, so the number sent is the one that "F2" would show.
float TwoDecimals(float value) { return Numbers::ParseFloat(Numbers::Format(value, "F2")).value_or(0); }

// The records count one letter more for each word.
constexpr auto COUNTED_LETTERS = [](const auto& round) { return round.letters + 1; };
// Counts the twists asked for, which may be more than the word had letters to give.
constexpr auto TWISTED_LETTERS = [](const auto& round) { return round.asked[0] + round.asked[1] + round.asked[2]; };

}  // namespace

// Needs an entry in rounds and a settled roundScore. For a right answer the spatial score falls
// evenly after the first second: with a limit of 5 s, an answer after 3 s gets 1 - 2 / 4 = 0.5. A
// wrong one keeps 0.
void Game_WRBX::StoreRoundBehaviourScore() {
    Round& round = rounds.back();
    const auto mostPoints = static_cast<float>(increment + bonusIncrement);
    maxGameScore += mostPoints;
    round.scoreGame = static_cast<float>(roundScore) / mostPoints;
    // The first second is free.
    if (round.correct)
        round.scoreSpatial = 1 - Ratio(std::max(round.answerTime - 1, 0.0f), std::max(timeLimit - 1, 0.0f));

    // The events tell what was really shown, while the uploaded row sums what was asked for.
    QueueEvent(NUM_OF_DISTORTED_LETTERS, round.shown[TwistedWord::FLIPPED]);
    QueueEvent(NUM_OF_BROKEN_LETTERS, round.shown[TwistedWord::BROKEN]);
    QueueEvent(NUM_OF_LETTERS, round.letters);
    QueueEvent(NUM_OF_OPTIONS, round.choices);
    QueueEvent(TIME_TAKEN, round.answerTime);
    QueueEvent(TIME_GIVEN, timeLimit);
    QueueEvent(CORRECT, round.correct);
    QueueRoundScores({.game = round.scoreGame, .spatial = round.scoreSpatial});
}

void Game_WRBX::GetBehaviourScore(const std::string& completionDate) {
    c_spatialScore = Truncate(MeanOver(rounds, &Round::scoreSpatial) * 100);
    behaviourScore = static_cast<float>(c_spatialScore);
    // For 250 points out of 350 this is 71.4, cut to 71.
    levelScore = gameScore = static_cast<float>(Truncate(Ratio(static_cast<float>(100 * sessionScore), maxGameScore)));
    statistic1 = MeanOver(rounds, &Round::answerTime);
    // Twisted letters per counted letter: two twists in each word of four letters give 2 / 5 =
    // 0.4.
    statistic2 = Ratio(MeanOver(rounds, TWISTED_LETTERS), MeanOver(rounds, COUNTED_LETTERS));
    QueueEvent(GAMESCORE_EEG, MeanOver(rounds, &Round::scoreGame) * 100);
    QueueEvent(DIFFICULTY_EEG);

    // Two mean times go into the row. After right answers in 2 s and 4 s and one wrong answer, the
    // first is 3 s and statistic1 is 2 s.
    const VerbolinTable row(completionDate, gameID, level, TwoDecimals(SecondsPerRightAnswer()),
                            SumOver(rounds, [](const Round& round) { return round.asked[TwistedWord::FLIPPED]; }),
                            SumOver(rounds, [](const Round& round) { return round.asked[TwistedWord::BROKEN]; }),
                            SumOver(rounds, COUNTED_LETTERS), SumOver(rounds, &Round::correct),
                            RoundToEven(MeanOver(rounds, &Round::choices)), TwoDecimals(statistic1),
                            TwoDecimals(timeLimit));
    UploadResult(row.returnJSON());
}

void Game_WRBX::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    const int correct = SumOver(rounds, &Round::correct);
    QueueGameOver(correct, MAX_ROUND() - correct);
}

std::vector<Game::StatLine> Game_WRBX::StatLines() const {
    const int correct = SumOver(rounds, &Round::correct);
    return {{"GameStat_Incorrect", std::to_string(MAX_ROUND() - correct)},
            {"GameStat_Correct", std::to_string(correct)}};
}

std::vector<Game::BestStatistic> Game_WRBX::BestStatistics() const {
    return {{StatisticName::AverageTimeTaken, RoundToEven(statistic1)},
            {StatisticName::AverageNumOfBrokenLetters, RoundToEven(statistic2)}};
}

// Summing over all rounds does no harm, since a wrong answer has a time of 0.
float Game_WRBX::SecondsPerRightAnswer() const {
    return Ratio(SumOver(rounds, &Round::answerTime), static_cast<float>(SumOver(rounds, &Round::correct)));
}

Routine Game_WRBX::GameOverBanner() {
    const int letters = RoundToEven(MeanOver(rounds, &Round::letters));
    // The statistic itself is kept and sent, and counts a round without a right answer as 0 s.
    const float seconds = SecondsPerRightAnswer();
    myscorePanel->stat1Value->text = seconds > 0 ? ShownNumber(seconds, "F2") + "s" : "-";
    // The cap prevents a count such as "5 / 4" when more twists were asked for than there are
    // letters.
    myscorePanel->stat2Value->text =
        fmt::format("{} / {}", std::min(RoundToEven(MeanOver(rounds, TWISTED_LETTERS)), letters), letters);
    return AnnounceVerdict();
}
