#pragma once

#include <gmock/gmock.h>

#include <string>

#include "engine/storage/files.h"
#include "server/profile.h"
#include "tests/support/session_fixture.h"

/// The server client against the local server, in a "login" and a "main" that hold only what it needs.
/// The server knows one user, Ann.
class ClientFixture : public SessionFixture {
protected:
    static constexpr const char* ANN = "ann@example.org";
    static constexpr const char* PASSWORD = "correct horse";

    ClientFixture();

    /// Starts the app in "login".
    void Launch();
    /// The same, up to the log-in panel.
    void LaunchSignedOut();
    void TypeAndLogIn(const std::string& email, const std::string& password = PASSWORD);
    /// Waits for "main" and the stored token.
    void UntilSignedIn();
    void SignInAnn();
    /// An earlier run of the app has left Ann signed in, with an unsent play or without.
    void AnnWasHere(bool withUnsentPlay = false);

    /// Waits for the pop-up with that key's text and closes it.
    void ExpectMessage(const std::string& key);
    void Finish(Routine routine);

    static void StoreUnsentPlay();
    static int UnsentPlays();
    static std::string FolderOf(const std::string& email);
};
