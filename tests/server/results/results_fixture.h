#pragma once

#include "engine/storage/json.h"
#include "engine/text/date_time.h"
#include "records/rows/gamescore.h"
#include "tests/server/client_fixture.h"

/// Ann, signed in and synchronised, with the means to end levels and to see what has become of them.
class ResultsFixture : public ClientFixture {
protected:
    void SignInAndSettle();

    /// A play of game 1 that ends now, with both of its recordings. Their bytes name the play.
    Gamescore StorePlay(int points = 100);
    /// Stores a play and starts its uploads, as the end of a level does.
    Gamescore EndLevel(int points = 100);
    /// Enters "main" anew and lets its offline queue run to the end.
    void RunQueue();

    static std::string PathOf(const Gamescore& play, const std::string& ending = "");
    /// What the server answers the signed-in user, past all faults.
    ServerReply Ask(const std::string& api);
    ServerReply Tell(const std::string& api, const std::string& body);
    std::vector<Json> ResultsOnServer();
    /// The server holds the play once, with its own recordings, and nothing of it is left on the device to send.
    /// It has accepted the result `posts` times: more than once only after a mishap.
    void ExpectDelivered(const Gamescore& play, int posts = 1);

private:
    ServerReply AnswerSignedIn(ServerRequest request);
};
