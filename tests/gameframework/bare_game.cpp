/*
 * Implements a minimal game for the framework's tests. PrepareLevel reads the points and the pass
 * mark, Answer counts and scores, PlayLevel ends after the fourth answer, and GetBehaviourScore
 * turns the counts into the uploaded result.
 */
#include "tests/gameframework/bare_game.h"

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/game_scene.h"
#include "gameframework/tables/level_system.h"
#include "records/behaviour/platora_table.h"

void BareGame::BuildScene(Ref<Object> scene) {
    AddGameScene(scene, {.gameID = ID, .folder = "../tests/gameframework/bare", .showsTimer = true})
        .AddGame<BareGame>();
}

void BareGame::PrepareLevel() {
    // Levels count from 1 and table rows from 0.
    TableRow row = levelSys->GetLevelData(level - 1);
    points = row.Whole(1);
    lvlUpScore = row.Whole(2);
    maxGameScore = static_cast<float>(ANSWERS * points);
}

Routine BareGame::PlayLevel() {
    co_await Until([&] { return answers >= ANSWERS; });
    // With 70 points an answer the maximum is 280, so a round score of 140 gives 50.
    levelScore = Ratio(static_cast<float>(roundScore), maxGameScore) * 100;
}

Routine BareGame::Stumble() {
    // Waiting a frame makes the fault arise in a resumed routine, not in the call that starts it.
    co_await NextFrame();
    answers = ANSWERS;
    levelSys->GetLevelData(-1);
}

void BareGame::Answer(bool right) {
    ++answers;
    correct += right;
    AddPoints(right ? points : -points);
    // Queued after AddPoints, so the event carries the score that includes this answer.
    QueueEvent(TrackEventType::ROUNDSCORE, static_cast<float>(roundScore));
}

void BareGame::GetBehaviourScore(const std::string& completionDate) {
    gameScore = levelScore;
    behaviourScore = statistic1 = Ratio(static_cast<float>(correct), ANSWERS) * 100;
    c_memoryScore = Truncate(behaviourScore);
    statistic2 = static_cast<float>(correct);
    difficultyScore = GetWeightageData(0)[1] * 100;
    PlatoraTable row(completionDate, gameID, level, 1, 0, 0, statistic1, correct, SecondsPlayed(), correct,
                     ANSWERS - correct, sessionScore, ANSWERS, 1);
    UploadResult(row.returnJSON());
}
