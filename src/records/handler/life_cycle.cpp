/*
 * Ties the database to the app's life: opened for a user, packed away on pause, reopened on resume
 * and closed at the end. Closing first tries to pack, then keeps a copy of what could not leave
 * memory. A request for packing only sets a flag after a delay, and the frame-by-frame poll does
 * the work.
 */
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/text/numbers.h"
#include "records/database_handler.h"
#include "records/database_schema.h"
#include "records/database_thread.h"
#include "records/user_folder.h"

namespace {

constexpr float PACKING_DELAY = 2;

}  // namespace

Database& DatabaseHandler::Db() { return DatabaseThread::_connection; }

void DatabaseHandler::WhenCreated() {
    // A further handler gets no thread of its own, which is why the other methods check `thread`
    // before they use it.
    if (instance) return;
    instance = this;
    thread = std::make_shared<DatabaseThread>();
    thread->Start();
}

void DatabaseHandler::WhenSceneLoaded() {
    internetStatus = 0;
    internetErrorCode = 0;
}

void DatabaseHandler::EveryFrame() {
    if (thread) thread->Poll();
}

void DatabaseHandler::WhenPaused(bool paused) {
    if (!thread) return;
    Log::Info("ON APPLICATION PAUSE {}", Numbers::BoolText(paused));
    if (paused && Db().IsOpen()) {
        Log::Info("COMPRESS BEFORE DELETE");
        PutAway();
        // PutAway leaves the database open when packing fails; then there is nothing to reopen on
        // resume.
        reopensOnResume = !Db().IsOpen();
    } else if (!paused && reopensOnResume) {
        Log::Info("CREATE EXISTING CONNECTION");
        Connect();
    }
    if (!paused) CatchUp();
}

void DatabaseHandler::WhenQuit() { Close(); }

void DatabaseHandler::WhenDestroyed() { thread.reset(); }

void DatabaseHandler::Open(const std::string& email) {
    if (!thread) return;
    const std::string folder = UserFolder::Of(email);
    const std::string path = UserFolder::DatabaseOf(email);
    if (Db().IsOpen() && path == thread->dbPath) return;
    // Must come before `dbPath` changes, or the old user's database would be packed under the new
    // user's path.
    Close();
    Files::DeleteDrafts(folder);  // One may be a plain copy of the database.
    folderPath = folder;
    thread->dbPath = path;
    Connect();
    DatabaseSchema::LogRowCounts();
}

void DatabaseHandler::Connect() {
    thread->CreateExistingConnection();
    reopensOnResume = false;
    // A database without plays is marked as waiting for older ones; the mark is kept in the
    // database itself.
    if (returnNumberOfGamesPlayed() == 0) AwaitAllPlays(true);
    newUser = QueryUserData();
    if (newUser) return;
    CreateNewUser(DateTime::UtcNow());
    DatabaseThread::Store("The user's dates", [&] { ReplaceUserData(); });
}

void DatabaseHandler::PutAway() {
    // Listeners are told while the connection is still open, so they can still store something
    // that goes into the archive.
    if (Db().IsOpen()) puttingAway();
    thread->PutAway();
}

void DatabaseHandler::Close() {
    if (!thread) return;
    PutAway();
    thread->CloseKeepingCopy();
    reopensOnResume = false;
    newUser.reset();
    acceptedEarly.clear();
}

void DatabaseHandler::DeleteUser() {
    // With the connection already closed, Close finds nothing to pack, so no new archive is made
    // of the database about to be deleted.
    DatabaseThread::StopExistingConnection();
    Close();
    DeleteDirectory(folderPath);
}

void DatabaseHandler::DeleteDirectory(const std::string& target_dir) {
    if (Files::FolderExists(target_dir)) Files::DeleteFolder(target_dir);
}

void DatabaseHandler::StopAllProcess() {
    StopAllRoutines();
    synchronised(false);
}

void DatabaseHandler::CompressHighScore(bool b_instantly) { StartRoutine(CompressScore(b_instantly)); }

Routine DatabaseHandler::CompressScore(bool b_instantly) {
    if (!b_instantly) co_await Until([] { return resultIsShown; });
    co_await Seconds(PACKING_DELAY);
    // The thread may have gone during the waits above, so it is looked up only now.
    if (DatabaseThread::instance) DatabaseThread::instance->b_compress = true;
    co_await NextFrame();
}
