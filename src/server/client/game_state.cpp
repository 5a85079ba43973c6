/*
 * Keeps the levels and best results of each game in step between device and server. `ReadStates`
 * fetches all states, gives them to the database and raises the levels here that are behind.
 * `UpdateGameStatus`, `SendNewBest` and `SendUnsentProgress` first wait for such a read and write
 * nothing if it fails, because they compare their values with the server's. Every write goes
 * through `UpdateGamestate`, which notes accepted numbers in the database; the senders of unsent
 * progress look there to see whether a write got through.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/spaced_body.h"

namespace {

std::string EndpointOf(int gameId) { return fmt::format("{}/{}", Endpoints::API_USERGAMESTATE, gameId); }

std::string EndpointOf(int gameId, const std::string& field) { return EndpointOf(gameId) + "/" + field; }

// Level 1 still counts as untouched, as it is open without anything having been played.
bool IsUntouched(const MainGame::GameStats& stats) {
    return !stats.guide && stats.levelCompleted == 0 && stats.level <= 1;
}

/// A missing level is none yet.
bool IsReadable(const Json& state) {
    // What is no number falls back to -1 and fails like a negative level.
    auto isLevel = [](const Json& level) { return level.IsNull() || level.AsInt(-1) >= 0; };
    return state.IsObject() && isLevel(state["levelCompleted"]) && isLevel(state["levelUnlocked"]);
}

/// Opens here too what has been opened on another device.
void RaiseLevels(const Json& states) {
    const Ref<MainGame> progress = MainGame::instance;
    if (!progress) return;
    for (int id : std::vector(MainGame::gameID)) {
        const Json& state = states[std::to_string(id)];
        MainGame::GameStats& stats = progress->StatsOf(id);
        // Each value only ever rises. With level 4 here and 6 on the server the game gets 6; with
        // 6 here and 4 there it keeps 6, and if the completed level isn't behind either,
        // `UpdateScore` is not called.
        if (state["levelUnlocked"].AsInt() <= stats.level && state["levelCompleted"].AsInt() <= stats.levelCompleted)
            continue;
        stats.level = std::max(stats.level, state["levelUnlocked"].AsInt());
        stats.levelCompleted = std::max(stats.levelCompleted, state["levelCompleted"].AsInt());
        progress->UpdateScore(id);
    }
}

}  // namespace

/// The states by game id, which the database takes over. None if one can't be read: it would count as level 1, and that
/// would be written over the server's.
std::optional<Json> Profile::TakeStates(const std::string& reply) {
    const Json parsed = Json::Parse(reply).value_or(Json());
    const Json& states = parsed["data"];
    // A "data" of null passes as a user who has no states yet, while a reply without "data" is no
    // answer to the question.
    if (!parsed.Has("data") || (!states.IsNull() && !states.IsObject())) return std::nullopt;
    for (const Json::Member& game : states.Members()) {
        if (!IsReadable(game.value)) return std::nullopt;
    }
    // Comes after the loop, so that one unreadable game keeps the whole reply out of the database.
    DatabaseHandler::instance->TakeServerStates(states);
    return states;
}

Routine Profile::UpdateGamestate(int gameId, std::string field, std::string text, int dataValue) {
    SpacedBody body;
    // Whatever the caller passes, this field is written as false. For the others, `text` goes
    // before `dataValue`, which is sent only if `text` is empty.
    if (field == "showTutorial") {
        body.AddFlag("data", false);
    } else {
        body.Add("data", text.empty() ? Json(dataValue) : Json(text));
    }
    const ApiCall write(EndpointOf(gameId, field), body.Text());
    Run sending = StartRoutine(SendWhileReachable(write));
    co_await sending;
    if (!WasAccepted(write.Reply())) {
        Log::Info("UPDATE GAME STATE TO ONLINE FAILED");
    } else if (text.empty()) {
        // Only what the server accepted is noted, since callers compare this value with the one
        // they sent to recognise a failed write.
        DatabaseHandler::instance->NoteServerState(gameId, field, dataValue);
    }
    Log::Info("Field {} Data {}{}", field, text, Excerpt(write.Reply()));
}

Run Profile::ReadStatesAnew() {
    // Shares a read that is under way and otherwise starts a new one, even if the states were read
    // before. Callers have to look at `statesAreRead` after waiting.
    if (!statesReading.IsRunning()) statesReading = StartRoutine(ReadStates());
    return statesReading;
}

Routine Profile::ReadStates() {
    const ApiCall read(API_USERGAMESTATE);
    Run sending = StartRoutine(SendWhileReachable(read));
    co_await sending;
    const std::optional<Json> states = WasAccepted(read.Reply()) ? TakeStates(read.Reply().Text()) : std::nullopt;
    statesAreRead = states.has_value();
    if (statesAreRead) RaiseLevels(*states);
    // What is not written now is still ahead of the states, and goes out with the next synchronisation or log-out.
    if (!statesAreRead) Log::Info("UPDATE GAME STATE TO ONLINE FAILED");
}

Routine Profile::UpdateGameStatus(int gameId, std::string guide, int lvlCompleted, int lvlUnlocked) {
    Run step = ReadStatesAnew();
    co_await step;
    if (!statesAreRead) co_return;
    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    step = StartRoutine(UpdateGamestate(gameId, "showTutorial", guide, 0));
    co_await step;
    // The server may know more than this device: with 3 completed here and 5 there, 5 is sent.
    // Both levels are looked up right before their own write, as the waits in between leave time
    // for changes.
    lvlCompleted = std::max(lvlCompleted, records->QueryServerState(gameId, "levelCompleted"));
    step = StartRoutine(UpdateGamestate(gameId, "levelCompleted", "", lvlCompleted));
    co_await step;
    lvlUnlocked = std::max(lvlUnlocked, records->QueryServerState(gameId, "levelUnlocked"));
    step = StartRoutine(UpdateGamestate(gameId, "levelUnlocked", "", lvlUnlocked));
    co_await step;
}

Routine Profile::SaveGameMaxLevel(int gameID) {
    co_await NextFrame();
    // A copy, so that the guide and both levels come from the same moment, however long the writes
    // take.
    const MainGame::GameStats stats = MainGame::instance->StatsOf(gameID);
    Run writes =
        StartRoutine(UpdateGameStatus(gameID, Numbers::BoolText(stats.guide), stats.levelCompleted, stats.level));
    co_await writes;
}

Routine Profile::SaveMaxLevel() {
    // Goes through a copy of the ids, because the shared list could change while a write is
    // awaited.
    for (int gameID : std::vector(MainGame::gameID)) {
        // Writing a game's status marks its tutorial as seen on all of the user's devices.
        if (IsUntouched(MainGame::instance->StatsOf(gameID))) continue;
        Run writes = StartRoutine(SaveGameMaxLevel(gameID));
        co_await writes;
    }
}

Routine Profile::SendUnsentProgress() {
    Run step = ReadStatesAnew();
    co_await step;
    if (!statesAreRead) co_return;
    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    for (const GamestatsClass& game : records->QueryUnsentLevels()) {
        step =
            StartRoutine(UpdateGameStatus(game.gameId, Numbers::BoolText(game.guide), game.levelCompleted, game.level));
        co_await step;
        // `levelUnlocked` is the last field that `UpdateGameStatus` writes. If the noted value is
        // still lower, that write failed, and the remaining games and the statistics are left for
        // another time.
        if (records->QueryServerState(game.gameId, "levelUnlocked") < game.level) co_return;
    }
    step = StartRoutine(SendUnsentStatistics());
    co_await step;
}

Routine Profile::SendNewBest(int gameId, std::string field, int value) {
    Run step = ReadStatesAnew();
    co_await step;
    // A best that only equals the server's is not sent: with 80 there, 80 is skipped and 81
    // written.
    if (!statesAreRead || DatabaseHandler::instance->QueryServerState(gameId, field) >= value) co_return;
    step = StartRoutine(UpdateGamestate(gameId, field, "", value));
    co_await step;
}

Routine Profile::SendUnsentStatistics() {
    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    for (const GameBestStatistic& best : records->QueryUnsentStatistics()) {
        const std::string field = DatabaseHandler::ServerFieldOf(best.level, best.statisticName);
        Run write = StartRoutine(UpdateGamestate(best.gameId, field, "", best.statisticData));
        co_await write;
        // The next synchronisation or log-out sends the rest.
        if (records->QueryServerState(best.gameId, field) < best.statisticData) co_return;
    }
}

Routine Profile::GetAllGameStates() { return ReadReplyText(API_USERGAMESTATE); }

Routine Profile::GetGamestateAll(int gameId) {
    // Results of an earlier `GetGamestate` would otherwise be taken for this game's.
    gameStateDataInt = 0;
    gameStateData.clear();
    Run reading = StartRoutine(ReadReplyText(EndpointOf(gameId)));
    co_await reading;
}

Routine Profile::GetGamestate(int gameId, std::string field) {
    gameStateDataInt = 0;
    gameStateData.clear();
    const ApiCall read(EndpointOf(gameId, field));
    Run sending = StartRoutine(SendOrForceLogout(read));
    co_await sending;
    if (read.Reply().Failed()) co_return;

    const Json value = ReplyJson(read.Reply())["data"];
    // The type decides where the value goes: a number into `gameStateDataInt`, a truth value or
    // text into `gameStateData`. After a failure both stay at the 0 and empty text set above.
    if (value.IsNumber()) gameStateDataInt = value.AsInt();
    if (value.IsBool()) gameStateData = Numbers::BoolText(value.AsBool());
    if (value.IsString()) gameStateData = value.AsString();
    Log::Info("{} {}", field, Excerpt(read.Reply()));
}
