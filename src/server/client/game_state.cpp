#include <algorithm>

#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/spaced_body.h"

namespace {

std::string EndpointOf(int gameId) { return fmt::format("{}/{}", Endpoints::API_USERGAMESTATE, gameId); }

std::string EndpointOf(int gameId, const std::string& field) { return EndpointOf(gameId) + "/" + field; }

bool IsUntouched(const MainGame::GameStats& stats) {
    return !stats.guide && stats.levelCompleted == 0 && stats.level <= 1;
}

}  // namespace

Routine Profile::UpdateGamestate(int gameId, std::string field, std::string text, int dataValue) {
    SpacedBody body;
    if (field == "showTutorial") {
        body.AddFlag("data", false);
    } else {
        body.Add("data", text.empty() ? Json(dataValue) : Json(text));
    }
    const ApiCall write(EndpointOf(gameId, field), body.Text());
    Run sending = StartRoutine(SendWhileReachable(write));
    co_await sending;
    if (write.Reply().Failed()) Log::Info("UPDATE GAME STATE TO ONLINE FAILED");
    Log::Info("Field {} Data {}{}", field, text, Excerpt(write.Reply()));
}

Routine Profile::UpdateGameStatus(int gameId, std::string guide, int lvlCompleted, int lvlUnlocked) {
    if (!statesAreRead) {
        const ApiCall read(API_USERGAMESTATE);
        Run reading = StartRoutine(SendWhileReachable(read));
        co_await reading;
        const Json states = ReplyJson(read.Reply());
        // The next download finds the device ahead, and makes up for the write.
        if (read.Reply().Failed() || !states.IsObject()) co_return Log::Info("UPDATE GAME STATE TO ONLINE FAILED");
        const Json& onServer = states["data"][std::to_string(gameId)];
        lvlCompleted = std::max(lvlCompleted, onServer["levelCompleted"].AsInt());
        lvlUnlocked = std::max(lvlUnlocked, onServer["levelUnlocked"].AsInt());
    }
    Run write;
    if (lvlCompleted <= 1) write = StartRoutine(UpdateGamestate(gameId, "showTutorial", guide, 0));
    co_await write;
    write = StartRoutine(UpdateGamestate(gameId, "levelCompleted", "", lvlCompleted));
    co_await write;
    write = StartRoutine(UpdateGamestate(gameId, "levelUnlocked", "", lvlUnlocked));
    co_await write;
}

Routine Profile::SaveGameMaxLevel(int gameID) {
    co_await NextFrame();
    const MainGame::GameStats stats = MainGame::instance->StatsOf(gameID);
    Run writes =
        StartRoutine(UpdateGameStatus(gameID, Numbers::BoolText(stats.guide), stats.levelCompleted, stats.level));
    co_await writes;
}

Routine Profile::SaveMaxLevel() {
    for (int gameID : std::vector(MainGame::gameID)) {
        // Writing a game's status marks its tutorial as seen on all of the user's devices.
        if (IsUntouched(MainGame::instance->StatsOf(gameID))) continue;
        Run writes = StartRoutine(SaveGameMaxLevel(gameID));
        co_await writes;
    }
}

Routine Profile::GetAllGameStates() { return ReadReplyText(API_USERGAMESTATE); }

Routine Profile::GetGamestateAll(int gameId) {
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
    if (value.IsNumber()) gameStateDataInt = value.AsInt();
    if (value.IsBool()) gameStateData = Numbers::BoolText(value.AsBool());
    if (value.IsString()) gameStateData = value.AsString();
    Log::Info("{} {}", field, Excerpt(read.Reply()));
}
