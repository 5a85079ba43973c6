#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/worker.h"
#include "engine/database/database.h"

/// Keeps the user's database: the connection, the plain file that exists while it is open, and the encrypted archive
/// in which it rests. Everything here is called on the main thread; only the packing of a copy runs in the background.
///
/// A sound plain file is never older than the archive: one that is made from the file can't be newer, and one that is
/// made from memory replaces both. The database lives in memory while the disk takes no writes, and returns to its file
/// as soon as it can. For its archive a spare file keeps room on the disk.
class DatabaseThread {
public:
    static inline DatabaseThread* instance = nullptr;
    /// The one connection to the user's database.
    static inline Database _connection;

    /// The plain file. The archive has the same path with ".zip" added.
    std::string dbPath;
    /// Set it to have the database packed in the background.
    bool b_compress = false;

    DatabaseThread() = default;
    DatabaseThread(const DatabaseThread&) = delete;
    /// Puts the database away.
    ~DatabaseThread();

    /// All files that may hold the database of that plain file, packed or not.
    static std::vector<std::string> FilesOf(const std::string& plainFile);

    /// Makes this the `instance`.
    void Start();
    /// Once a frame: begins a requested packing when no other is under way, and brings a database back from memory.
    void Poll();

    /// Opens a kept copy, else a sound plain file, else the archive, else a new database, and gives it all its tables.
    /// What is damaged is set aside. Throws when a file is there but can't be read, and leaves it alone.
    void CreateExistingConnection();
    /// Packs the open database, closes it and deletes the plain file. If the packing fails it stays open.
    void PutAway();
    /// Closes the connection. Of a database that lives in memory a copy stays until it is packed or opened again.
    void CloseKeepingCopy();
    /// Hands the kept copy of the database that was open last, if there is one, to the plain file `newPath`.
    void MoveKeptCopy(const std::string& newPath);
    /// Closes the connection without packing, as before the user's folder is deleted. No packing outlasts the call.
    static void StopExistingConnection();

    /// Makes `changes` in one transaction, for callers that must go on whatever happens. If the disk refuses them they
    /// are made again in memory; any other failure is logged as "<what> could not be stored" and gives false. Calls may
    /// be nested, which saves trips to the disk.
    static bool Store(std::string_view what, const std::function<void()>& changes);

private:
    /// Replaces the archive of `filename` by one of `content`, but only once both are proved good.
    static void Compress(const std::string& filename, const std::string& content, const std::string& password);
    /// The same for a content that no file holds, with which the plain file goes too. If need be it takes the room that
    /// the spare file has kept, and keeps as much anew.
    static void CompressFromMemory(const std::string& filename, const std::string& content,
                                   const std::string& password);
    /// The content of the archive of `filename`; none when it is missing or has been set aside.
    static std::optional<std::string> Uncompress(const std::string& filename);

    bool OpenKeptCopy();
    bool OpenPlainFile();
    void OpenArchive();
    void PackKeptCopies();
    static bool MoveIntoMemory();
    void MoveOntoDisk();

    Worker packer{"database packing"};
    /// The closed databases that the disk has not taken yet, by their plain files.
    std::map<std::string, std::string> keptCopies;
    /// When a database in memory next tries the disk, in unscaled time.
    float nextTry = 0;
};
