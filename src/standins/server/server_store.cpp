#include "standins/server/server_store.h"

#include <filesystem>

namespace {

/// How long to wait for a second app that serves from the same folder.
constexpr int BUSY_MILLISECONDS = 2000;

std::filesystem::path PrivateFolder(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    return folder;
}

}  // namespace

ServerStore::ServerStore(const std::string& folder)
    : database((PrivateFolder(folder) / "server.db").string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE,
               BUSY_MILLISECONDS) {
    database.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON");
}
