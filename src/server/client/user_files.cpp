#include <algorithm>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/user_folder.h"
#include "server/catalogue_files.h"
#include "server/client/kept_folders.h"
#include "server/profile.h"
#include "server/unsent.h"

namespace {

constexpr const char* USER_VERSION_FILE = "version.dat";
constexpr const char* FIRST_TIME_FILE = "FirstTimePlayer.txt";
constexpr const char* HEADBAND_FILE = "BlueToothConnection.txt";

/// Of each line with a comma, what stands before and behind the first. The file can be added to afterwards.
std::vector<std::pair<std::string, std::string>> ReadPairs(const std::string& path) {
    Files::MakeAccessible(path);
    Files::Append(path, "");
    std::vector<std::pair<std::string, std::string>> pairs;
    for (const std::string& line : Strings::Lines(Files::Read(path).value_or(""))) {
        const size_t comma = line.find(',');
        if (comma != std::string::npos) pairs.emplace_back(line.substr(0, comma), line.substr(comma + 1));
    }
    return pairs;
}

/// The address after which the folder's open database is named. Empty if there is none.
std::string DatabaseOwner(const std::string& folder) {
    for (const std::string& file : Files::List(folder)) {
        const std::string name = Files::NameOf(file);
        if (name.ends_with(UserFolder::DATABASE)) return name.substr(0, name.size() - UserFolder::DATABASE.size());
    }
    return "";
}

/// Names the files of a folder that has been moved after its new owner. The database comes last, since it tells the
/// former one if this is cut off.
void RenameFiles(const std::string& email) {
    const std::string folder = UserFolder::Of(email);
    const std::string formerEmail = DatabaseOwner(folder);
    if (formerEmail.empty() || formerEmail == email) return;
    const std::string database = Files::Join(folder, std::string(formerEmail).append(UserFolder::DATABASE));
    for (const std::string& file : Files::List(folder)) {
        const std::string name = Files::NameOf(file);
        if (file == database || !name.starts_with(formerEmail)) continue;
        // The archive names its entry after the former address; the plain file beside it is the newer one.
        if (file.ends_with(".zip")) {
            Files::Delete(file);
        } else {
            Files::Move(file, Files::Join(folder, email + name.substr(formerEmail.size())));
        }
    }
    Files::Move(database, UserFolder::DatabaseOf(email));
}

/// Whether only a part of the folder may have been copied here. Its database can be all that is left.
bool HasDatabaseButNoVersion(const std::string& email) {
    const std::string version = Files::Join(UserFolder::Of(email), USER_VERSION_FILE);
    return Files::ReadUtf16(version).value_or("").empty() &&
           std::ranges::any_of(DatabaseThread::FilesOf(UserFolder::DatabaseOf(email)), Files::Exists);
}

}  // namespace

bool Profile::AnotherUsersFolderIsKept() const { return KeptFolders::Any(); }

std::string Profile::GetBytes(const std::string& text) { return Strings::ToUtf16LE(text); }

void Profile::UpdateCurrentVersionNumber(const std::string& version, const std::string& fileName,
                                         const std::string& folder) {
    Files::Write(Files::Join(folder, fileName), GetBytes(version));
}

Routine Profile::CheckAppVersion(std::string email, std::string fileName, std::string version, bool isUserFile,
                                 std::string folder) {
    b_wrongVersion = Files::ReadUtf16(Files::Join(folder, fileName)) != version;
    if (b_wrongVersion) {
        if (isUserFile && !email.empty() && ClearUnlessUnsent(email))
            Log::Warning("Wrong Version Number Clearing User's folder Files");
        UpdateCurrentVersionNumber(version, fileName, folder);
    }
    co_await NextFrame();
}

Run Profile::CheckUserVersion() {
    const std::string email = d_email->m_Data;
    return StartRoutine(
        CheckAppVersion(email, USER_VERSION_FILE, Settings::Get("data_version"), true, UserFolder::Of(email)));
}

Run Profile::CheckCatalogueVersion() {
    return StartRoutine(
        CheckAppVersion(d_email->m_Data, CATALOGUE_VERSION_FILE, Settings::Get("catalogue_version"), false, PATH));
}

void Profile::ClearFile(const std::string& email) {
    const std::string folder = email.empty() ? DatabaseHandler::folderPath : UserFolder::Of(email);
    if (folder == DatabaseHandler::folderPath) {
        DatabaseHandler::instance->DeleteUser();
    } else {
        DatabaseHandler::DeleteDirectory(folder);
    }
}

bool Profile::ClearUnlessUnsent(const std::string& email) {
    if (!Files::FolderExists(UserFolder::Of(email))) return true;
    if (HasDatabaseButNoVersion(email)) return false;
    try {
        DatabaseHandler::instance->Open(email);
        if (Unsent::Anything()) return false;
        ClearFile(email);
        return true;
    } catch (const std::exception& error) {
        Log::Error("The user's folder stays, since it may hold what has not been sent: {}", error.what());
        return false;
    }
}

void Profile::ClearIfOutdated(const std::string& email) {
    const std::string version = Files::Join(UserFolder::Of(email), USER_VERSION_FILE);
    if (Files::ReadUtf16(version) != Settings::Get("data_version")) ClearUnlessUnsent(email);
}

void Profile::TakeIntoUse(const std::string& email) {
    UpdateCurrentVersionNumber(Settings::Get("data_version"), USER_VERSION_FILE, UserFolder::Of(email));
    KeptFolders::Unmark(email);
}

/// The user's folder and the files named after them follow, so that the next start finds all under the new address.
void Profile::BringFolderFrom(const std::string& formerEmail) {
    const std::string email = d_email->m_Data;
    const std::string folder = UserFolder::Of(email);
    if (email.empty() || formerEmail.empty() || email == formerEmail) return;
    if (Files::FolderExists(folder)) return LeaveFolderOf(formerEmail);
    DatabaseHandler::instance->Open(formerEmail);
    DatabaseThread& database = *DatabaseThread::instance;
    if (!Files::Exists(database.dbPath)) return;

    database.CloseKeepingCopy();
    if (!Files::Move(UserFolder::Of(formerEmail), folder)) {
        DatabaseHandler::instance->Open(formerEmail);
        return;
    }
    SaveToken();
    database.MoveKeptCopy(UserFolder::DatabaseOf(email));
    RenameFiles(email);
    DatabaseHandler::instance->Init();
}

void Profile::LeaveFolderOf(const std::string& formerEmail) {
    ClearUnlessUnsent(formerEmail);
    DatabaseHandler::instance->Init();
    SaveToken();
    if (!MainGame::instance) return;
    MainGame::instance->DoAwake();
    DatabaseHandler::instance->StartRoutine(DatabaseHandler::instance->CheckSynchroize());
}

void Profile::FinishMove() {
    if (!Files::FolderExists(UserFolder::Of(d_email->m_Data))) {
        for (const std::string& folder : UserFolder::All()) {
            if (DatabaseOwner(folder) != d_email->m_Data) continue;
            Store(d_email, UserFolder::OwnerOf(folder));
            SaveToken();
            break;
        }
    }
    RenameFiles(d_email->m_Data);
}

void Profile::readFirstTimeLocalFile(std::map<std::string, int>& counts) const {
    for (const auto& [email, text] : ReadPairs(PATH + FIRST_TIME_FILE)) {
        if (const auto count = Numbers::ParseInt(text)) counts.emplace(email, *count);
    }
}

bool Profile::writeFirstTime(const std::map<std::string, int>& counts) const {
    std::string text;
    for (const auto& [email, count] : counts) {
        Log::Info("{},{}", email, count);
        text += fmt::format("{},{}\n", email, count);
    }
    return Files::Write(PATH + FIRST_TIME_FILE, text);
}

void Profile::readBlueToothLocalFile(std::map<std::string, std::string>& headbands) const {
    for (const auto& headband : ReadPairs(PATH + HEADBAND_FILE)) headbands.insert(headband);
}

bool Profile::writeUUID(const std::string& address, const std::string& mcuId,
                        std::map<std::string, std::string>& headbands) const {
    if (!headbands.emplace(address, mcuId).second) {
        Log::Info("uniqueIDMAC is {}", address);
        return false;
    }
    Files::Append(PATH + HEADBAND_FILE, address + "," + mcuId + "\n");
    Log::Info("ADDING {} {}", address, mcuId);
    return true;
}
