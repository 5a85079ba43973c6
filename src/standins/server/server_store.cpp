#include "standins/server/server_store.h"

#include <filesystem>

#include "engine/database/database.h"
#include "engine/storage/files.h"
#include "records/set_aside.h"

namespace {

/// How long to wait for a second app that serves from the same folder.
constexpr int BUSY_MILLISECONDS = 2000;

std::filesystem::path PrivateFolder(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    return folder;
}

bool IsDamaged(const std::string& path) {
    if (!Files::Exists(path)) return false;
    Database database;
    database.Open(path);
    return !database.IsSound();
}

/// The path of the database in `folder`, where no damaged one stands in the way.
std::string SoundDatabase(const std::string& folder) {
    const std::string path = PrivateFolder(folder) / "server.db";
    if (IsDamaged(path)) {
        SetAside(path, "it is no sound database");
        // They would be played back into the new one.
        for (const char* ending : {"-wal", "-shm"}) Files::Delete(path + ending);
    }
    return path;
}

}  // namespace

ServerStore::ServerStore(const std::string& folder)
    : database(SoundDatabase(folder), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, BUSY_MILLISECONDS) {
    database.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
}
