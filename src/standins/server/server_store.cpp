#include "standins/server/server_store.h"

#include <filesystem>

#include "engine/database/database.h"
#include "engine/storage/files.h"
#include "engine/storage/no_access.h"
#include "records/set_aside.h"

namespace fs = std::filesystem;

namespace {

/// How long to wait for a second app that serves from the same folder.
constexpr int BUSY_MILLISECONDS = 2000;

/// The recordings. After some years these are gigabytes, and no start can wait until they are read.
constexpr const char* UNREAD_TABLE = "files";

/// Makes the folder, which only its owner may enter wherever the file system knows rights.
void MakePrivateFolder(const std::string& folder) {
    Files::MakeFolder(folder);
    std::error_code ignored;
    constexpr auto OPTIONS = fs::perm_options::replace | fs::perm_options::nofollow;
    fs::permissions(folder, fs::perms::owner_all, OPTIONS, ignored);
}

bool IsDamaged(const std::string& path) {
    if (!Files::Exists(path)) return false;
    Database database;
    database.Open(path);
    return !database.IsSound(UNREAD_TABLE);
}

/// The path of the database in `folder`, where no damaged one stands in the way.
std::string SoundDatabase(const std::string& folder) {
    const std::string path = Files::Join(folder, "server.db");
    MakePrivateFolder(folder);
    NoAccess::ThrowUnlessAccessible(folder);
    NoAccess::ThrowUnlessAccessible(path);
    if (IsDamaged(path)) {
        SetAside(path, "it is no sound database");
        // They would be played back into the new one.
        for (const char* ending : {"-wal", "-shm"}) Files::Delete(path + ending);
    }
    // SQLite would make one that others can read, and take one that can't be written.
    if (!Files::Append(path, "")) throw NoAccess(path);
    return path;
}

}  // namespace

ServerStore::ServerStore(const std::string& folder)
    : database(SoundDatabase(folder), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, BUSY_MILLISECONDS) {
    database.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
}
