#pragma once

#include <cstdint>
#include <optional>
#include <string>

class ServerStore;

/// Who is signed in at the local server. Only a token's fingerprint is stored.
class ServerSessions {
public:
    explicit ServerSessions(ServerStore& serverStore) : store(serverStore) {}

    void CreateTable();

    /// Gives the new session's token.
    std::string Open(int64_t userId);
    std::optional<int64_t> UserOf(const std::string& token);
    void Close(const std::string& token);
    /// Signs the user out everywhere but in the session of `token`.
    void CloseOthers(int64_t userId, const std::string& token);

private:
    ServerStore& store;
};
