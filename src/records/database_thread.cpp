/*
 * Moves a user's database between three places: an encrypted archive at rest, a plain file while
 * it is open, and memory while the disk refuses writes. Opening and closing both wait for the
 * background packer first, so that no older packing can land on top of newer content. Both ways of
 * packing go through one function that checks the content and reads the archive back before it
 * writes anything. Content from memory takes a detour through a second archive name, whose
 * presence tells a later start that the plain file and the old archive are outdated.
 */
#include "records/database_thread.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/database/archive.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "records/database_schema.h"
#include "records/set_aside.h"

namespace {

constexpr float SECONDS_BETWEEN_TRIES = 10;
/// By how much the spare file is larger than the archive.
constexpr int64_t SPARE_BYTES = 64 << 10;

std::string ArchiveOf(const std::string& plainFile) { return plainFile + ".zip"; }
/// What the archive is called until an older plain file beside it is gone.
std::string NewerArchiveOf(const std::string& plainFile) { return plainFile + ".newer.zip"; }
std::string JournalOf(const std::string& plainFile) { return plainFile + "-journal"; }
std::string SpareOf(const std::string& plainFile) { return plainFile + ".spare"; }
std::string Password() { return Settings::Get("archive_password"); }

void RequireSound(const std::string& content) {
    Database copy;
    copy.OpenInMemory(content);
    if (!copy.IsSound()) throw Archive::Error("the content is no sound database");
}

// A kill between the two deletions leaves a lone journal, which MoveOntoDisk removes before it
// writes a new plain file.
void DeletePlainFile(const std::string& plainFile) {
    Files::Delete(plainFile);
    Files::Delete(JournalOf(plainFile));
}

/// Keeps as much of the disk as the next archive may need. It is renewed in steps, since the archive grows slowly.
void KeepSpare(const std::string& plainFile) {
    // A missing archive counts as 0 bytes. With an archive of 1,000,000 bytes the spare gets
    // 1,065,536, and it is written again only once the archive has grown beyond 1,032,768.
    const int64_t archive = Files::Size(ArchiveOf(plainFile)).value_or(0);
    if (Files::Size(SpareOf(plainFile)).value_or(0) >= archive + SPARE_BYTES / 2) return;
    Files::Write(SpareOf(plainFile), std::string(archive + SPARE_BYTES, 'x'));
}

/// Also finishes what a kill has cut off.
void TakeNewerArchive(const std::string& plainFile) {
    if (!Files::Exists(NewerArchiveOf(plainFile))) return;
    // The plain file must go before the move. A kill in between leaves the newer archive in place,
    // and the next call repeats both steps; the other way round, an outdated plain file would
    // survive and be opened in preference to the archive.
    DeletePlainFile(plainFile);
    Files::Move(NewerArchiveOf(plainFile), ArchiveOf(plainFile));
}

void WriteArchive(const std::string& path, const std::string& entry, const std::string& content,
                  const std::string& password) {
    // Each check throws before the write, so content that fails one leaves the file at `path`
    // untouched.
    RequireSound(content);
    const std::string archive = Archive::Pack(entry, content, password);
    if (Archive::Unpack(archive, entry, password) != content) throw Archive::Error("the archive does not read back");
    if (!Files::Write(path, archive)) throw std::runtime_error("the archive can't be written");
}

// The path has to be free before a new database is written there. If the damaged file won't move,
// the throw stops the opening and so keeps it from being overwritten.
void MakeWay(const std::string& damagedFile, std::string_view fault) {
    if (!SetAside(damagedFile, fault)) throw std::runtime_error(damagedFile + " is damaged and can't be moved");
}

}  // namespace

DatabaseThread::~DatabaseThread() {
    // The connection is shared by all objects of this class, so one that was never started, or was
    // replaced by another, must not close it.
    if (instance != this) return;
    PutAway();
    // Covers a failed PutAway, which leaves the connection open. `instance` must still be set
    // here, since the wait for the packer goes through it.
    CloseKeepingCopy();
    instance = nullptr;
}

std::vector<std::string> DatabaseThread::FilesOf(const std::string& plainFile) {
    return {plainFile, ArchiveOf(plainFile), NewerArchiveOf(plainFile)};
}

void DatabaseThread::Start() { instance = this; }

void DatabaseThread::Poll() {
    // A packing from memory ends by deleting the plain file, which must not be a new one by then.
    if (!packer.IsIdle()) return;
    if (Clock::RealNow() >= nextTry) {
        PackKeptCopies();
        if (_connection.IsInMemory()) MoveOntoDisk();
    }
    // The request stays set while the database is closed or a packing is running, and is met by a
    // later call.
    if (!b_compress || !_connection.IsOpen()) return;
    b_compress = false;
    Log::Info("compress for android");
    const auto pack = _connection.IsInMemory() ? CompressFromMemory : Compress;
    // The worker gets its own copies of path, content and password, so the main thread may go on
    // changing the database and even `dbPath` meanwhile.
    packer.Post([pack, path = dbPath, content = _connection.Snapshot(), password = Password()] {
        pack(path, content, password);
    });
}

void DatabaseThread::CreateExistingConnection() {
    // Waits for the packer too, so a newer archive that is just being written is finished before
    // the next line looks for it.
    StopExistingConnection();
    TakeNewerArchive(dbPath);
    try {
        // A plain file that was set aside as damaged also gives false, and so leads on to the
        // archive.
        if (!OpenKeptCopy() && !OpenPlainFile()) OpenArchive();
    } catch (const std::exception& error) {
        _connection.Close();
        throw std::runtime_error(fmt::format("{} can't be opened: {}", dbPath, error.what()));
    }
}

bool DatabaseThread::OpenKeptCopy() {
    if (!keptCopies.contains(dbPath)) return false;
    // The copy is dropped only after it has been opened, so a throw here doesn't lose it.
    _connection.OpenInMemory(keptCopies.at(dbPath));
    keptCopies.erase(dbPath);
    MoveOntoDisk();
    return true;
}

bool DatabaseThread::OpenPlainFile() {
    if (!Files::Exists(dbPath)) return false;
    _connection.Open(dbPath);
    if (_connection.IsSound()) {
        Store("The missing tables", DatabaseSchema::Supply);
        // Store may just have moved the database into memory because the disk refused the tables;
        // then there is no room to claim for a spare.
        if (!_connection.IsInMemory()) KeepSpare(dbPath);
        return true;
    }
    _connection.Close();
    MakeWay(dbPath, "it is no sound database");
    return false;
}

// The database is completed in memory, so that the plain file appears whole or not at all.
void DatabaseThread::OpenArchive() {
    _connection.OpenInMemory(Uncompress(dbPath).value_or(""));
    DatabaseSchema::DropOutdatedProfile();
    DatabaseSchema::Supply();
    MoveOntoDisk();
    if (_connection.IsInMemory()) Log::Warning("The database stays in memory until the disk takes it");
}

bool DatabaseThread::MoveIntoMemory() {
    // This false also ends the recursion in Store: a disk error that occurs in memory is not tried
    // a second time.
    if (_connection.IsInMemory()) return false;
    try {
        _connection.OpenInMemory(_connection.Snapshot());
        return true;
    } catch (const Database::Error&) {
        return false;
    }
}

void DatabaseThread::MoveOntoDisk() {
    // Set before the attempt, so that a failed one also waits its turn and the whole database
    // isn't written in every frame.
    nextTry = Clock::RealNow() + SECONDS_BETWEEN_TRIES;
    // A journal that has lost its file would be played back into the new one.
    if (!Files::Delete(JournalOf(dbPath)) || !Files::Write(dbPath, _connection.Snapshot())) return;
    _connection.Open(dbPath);
    KeepSpare(dbPath);
}

void DatabaseThread::PutAway() {
    if (!_connection.IsOpen()) return;
    // A background packing holds an older snapshot and may write the same archive; finishing after
    // this one, it would bring the older content back.
    packer.Wait();
    try {
        const auto pack = _connection.IsInMemory() ? CompressFromMemory : Compress;
        pack(dbPath, _connection.Snapshot(), Password());
    } catch (const std::exception& error) {
        Log::Error("{} could not be packed and stays as it is: {}", dbPath, error.what());
        return;
    }
    // A request still pending is met by the packing just made.
    b_compress = false;
    _connection.Close();
    DeletePlainFile(dbPath);
    KeepSpare(dbPath);
}

void DatabaseThread::CloseKeepingCopy() {
    // This may be the app's end, and so the last chance of the earlier copies.
    PackKeptCopies();
    if (_connection.IsInMemory()) keptCopies[dbPath] = _connection.Snapshot();
    StopExistingConnection();
}

void DatabaseThread::MoveKeptCopy(const std::string& newPath) {
    // Without a kept copy `extract` gives an empty handle and nothing happens; a copy already held
    // for `newPath` is replaced.
    if (auto copy = keptCopies.extract(dbPath)) keptCopies[newPath] = std::move(copy.mapped());
}

void DatabaseThread::PackKeptCopies() {
    // Each copy is tried by itself: a packed one is dropped from the map, a failed one stays, and
    // the others still get their turn.
    std::erase_if(keptCopies, [&](const auto& copy) {
        const auto& [path, content] = copy;
        nextTry = Clock::RealNow() + SECONDS_BETWEEN_TRIES;
        try {
            CompressFromMemory(path, content, Password());
        } catch (const std::exception& error) {
            Log::Warning("{} stays in memory until the disk takes it: {}", path, error.what());
            return false;
        }
        return true;
    });
}

void DatabaseThread::StopExistingConnection() {
    if (instance) instance->packer.Wait();
    _connection.Close();
}

bool DatabaseThread::Store(std::string_view what, const std::function<void()>& changes) {
    // Asked before the transaction begins, since inside it the answer would be true for the
    // outermost call as well.
    const bool nested = _connection.IsInTransaction();
    std::string fault;
    try {
        _connection.Transaction(changes);
        return true;
    } catch (const Database::DiskError& error) {
        // SQLite may have undone the whole transaction, so only the outermost call can begin anew.
        if (nested) throw;
        fault = error.what();
        if (MoveIntoMemory()) {
            Log::Warning("The database stays in memory until the disk takes it: {}", fault);
            // `changes` runs a second time from its start, so it must set its results anew on each
            // run and not build on what the first run left in captured variables.
            return Store(what, changes);
        }
    } catch (const Database::Error& error) {
        fault = error.what();
    }
    Log::Error("{} could not be stored: {}", what, fault);
    return false;
}

void DatabaseThread::Compress(const std::string& filename, const std::string& content, const std::string& password) {
    WriteArchive(ArchiveOf(filename), Files::NameOf(filename), content, password);
}

void DatabaseThread::CompressFromMemory(const std::string& filename, const std::string& content,
                                        const std::string& password) {
    auto write = [&] { WriteArchive(NewerArchiveOf(filename), Files::NameOf(filename), content, password); };
    try {
        write();
    } catch (const std::exception&) {
        // The first failure, whatever its cause, gives up the spare file for one more try. A
        // second failure goes to the caller, with the plain file and the old archive still
        // untouched.
        if (!Files::Exists(SpareOf(filename))) throw;
        Files::Delete(SpareOf(filename));
        write();
    }
    TakeNewerArchive(filename);
    KeepSpare(filename);
}

std::optional<std::string> DatabaseThread::Uncompress(const std::string& filename) {
    const std::string path = ArchiveOf(filename);
    if (!Files::Exists(path)) return std::nullopt;
    const std::optional<std::string> archive = Files::Read(path);
    // An archive that can't be read may be intact, so it stays where it is and the opening fails;
    // only one that was read and found bad is set aside below.
    if (!archive) throw std::runtime_error("the archive can't be read");
    try {
        std::string content = Archive::Unpack(*archive, Files::NameOf(filename), Password());
        RequireSound(content);
        return content;
    } catch (const Archive::Error& error) {
        MakeWay(path, error.what());
        return std::nullopt;
    }
}
