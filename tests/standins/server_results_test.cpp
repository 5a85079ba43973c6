/*
 * Uploads game results, recordings and levels, and checks what is merged, what is kept apart
 * between users and what is refused. Unlike the other tests' quick server, this one forgives
 * repeats, so the same result may arrive twice. Each test starts with Ann signed up, and adds a
 * second user where ownership matters.
 */
#include "tests/support/server_test_base.h"

namespace {

const std::string UPLOAD = "/api/common/uploadGameResult";

/// Of the server that players have.
ServerOptions Forgiving() {
    ServerOptions options = ScriptedServer::QuickOptions();
    // QuickOptions switches this off, so it has to be set again here.
    options.forgivesRepeats = true;
    return options;
}

class ServerResults : public ServerTestBase {
protected:
    ServerResults() : ServerTestBase(Forgiving) {}

    // Everything except the game and the session is fixed, so two calls with the same token and
    // game count as the same result. The id returned shows whether the server recognised it.
    int Upload(const std::string& token, int gameId, const Json& session = {}) {
        const Json result = Json::Object({{"mentalStateSession", session},
                                          {"gameId", gameId},
                                          {"level", 1},
                                          {"gameScore", 50},
                                          {"dateTimePlayed", "2026-03-04T05:00:00Z"},
                                          {"dateTimeCompleted", "2026-03-04T05:01:00Z"}});
        return JsonOf(Post(UPLOAD, result.ToText(), token))["id"].AsInt();
    }

    Json Data(const std::string& query, const std::string& token) {
        return JsonOf(Get("/api/common/" + query, token))["data"];
    }

    // The base class is constructed first, so the server can already take this sign-up.
    const std::string ann = NewUser("ann@example.org");
};

TEST_F(ServerResults, ARepeatedResultKeepsItsIdAndMayBringItsSession) {
    const int id = Upload(ann, 1, 0);
    EXPECT_EQ(Upload(ann, 1, 8), id);
    // An upload without a session must not wipe out the 8 that the one before it brought.
    EXPECT_EQ(Upload(ann, 1), id);
    EXPECT_NE(Upload(ann, 2), id);
    EXPECT_NE(Upload(NewUser("bo@example.org"), 1), id);
    EXPECT_EQ(Data("queryGameResults", ann)[0]["mentalStateSession"], 8);
    // From 05:00 to 05:01 is 60000 milliseconds. Game 1 was uploaded three times by Ann but counts
    // once, and the other user's play is not added.
    EXPECT_EQ(Data("queryTimePlayed?", ann).ToText(), R"({"1":60000,"2":60000})");
}

TEST_F(ServerResults, NothingOfOneUserIsOpenToAnother) {
    const std::string file = "/api/common/gameResult/" + std::to_string(Upload(ann, 1)) + "/kvt";
    const std::string session = JsonOf(Post("/api/common/uploadMentalStateSession", "{}", ann))["id"].AsString();
    const std::string calibration = "/api/common/mentalStateSession/" + session + "/kvt";
    EXPECT_EQ(Post(file, "waves", ann).Status(), 200);
    EXPECT_EQ(Post(calibration, "calm", ann).Status(), 200);
    Post("/api/common/gameState/1/levelUnlocked", R"({"data": 5})", ann);

    const std::string bo = NewUser("bo@example.org");
    // Another user's result is answered with 404, as if it did not exist, for reading and writing
    // alike.
    EXPECT_EQ(Get(file, bo).Status(), 404);
    EXPECT_EQ(Post(file, "noise", bo).Status(), 404);
    EXPECT_EQ(Post(calibration, "noise", bo).Status(), 404);
    // Bo has stored no level, so he gets the starting 1 and not Ann's 5.
    EXPECT_EQ(Data("gameState/1/levelUnlocked", bo), 1);
    for (const char* query : {"queryGameResults", "queryHighestScore", "queryTimePlayed"}) {
        EXPECT_EQ(Data(query, ann).Size(), 1u) << query;
        EXPECT_EQ(Data(query, bo).Size(), 0u) << query;
    }
}

TEST_F(ServerResults, ALevelIsNeverLowered) {
    for (const char* body : {R"({"data": 5})", R"({"data": 2})"})
        Post("/api/common/gameState/1/levelUnlocked", body, ann);
    // The 2 was sent after the 5, so a plain overwrite would show here.
    EXPECT_EQ(Data("gameState", ann)["1"]["levelUnlocked"], 5);
}

TEST_F(ServerResults, WhatMakesNoSenseIsRefused) {
    // In turn: no body, an array in place of an object, missing dates, and a game id that is no
    // number.
    for (const char* body : {"", "[]", R"({"gameId": 1})", R"({"gameId": "x", "dateTimePlayed": "2026-03-04"})"}) {
        EXPECT_EQ(Post(UPLOAD, body, ann).Status(), 400) << body;
    }
    for (const char* query : {"queryGameResults?max=1%3BDROP", "queryTimePlayed?startDate=soon",
                              "queryLatestScores?type=%27)%20FROM%20users"}) {
        EXPECT_EQ(Get(std::string("/api/common/") + query, ann).Status(), 400) << query;
    }
    EXPECT_EQ(Get("/api/common/gameState/0", ann).Status(), 404);
}

}  // namespace
