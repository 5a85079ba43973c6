#pragma once

#include <string>
#include <vector>

#include "engine/storage/json.h"
#include "tests/support/scripted_server.h"

/// Another device of the signed-in user, who trains there. It talks to the server directly, also while this device
/// can't reach it, and always knows how things stand there.
class OtherDevice {
public:
    explicit OtherDevice(ScriptedServer& sharedServer);

    /// What the server holds, closed runs included.
    std::vector<Json> Runs();
    std::vector<Json> Assessments();
    void OpenLevel(int game, int level);
    /// Of a programme, as begun at noon that day.
    void Begin(int programme, const std::string& day);

    // To the run that is under way

    /// So many more days and, of the next one, so many games.
    void Train(int days, int games = 0);
    void Cancel();
    /// With the assessment after its last day.
    void Close();

private:
    Json Run();
    Json Ask(const std::string& method, const std::string& path, const Json& body = {});

    ScriptedServer& server;
};
