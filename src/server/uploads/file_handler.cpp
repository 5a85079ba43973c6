/*
 * Keeps a binary index of sent recordings, each with its result id, and uses it to clear away
 * recordings that are still on the device. `AddFileInformation` appends to the index. `CheckFiles`
 * decides whether a check is due and starts `ClearFiles`, which reads the index into
 * `fileInformation`, lets `SettleLeftover` deal with one recording after another and writes back
 * the entries that remain. The plays' recordings lie in `FILEPATH`, while the index and the
 * recordings for `checkCGX` lie in the signed-in user's `PATH`.
 */
#include "server/uploads/file_handler.h"

#include <algorithm>
#include <set>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/preferences.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "records/user_folder.h"
#include "records/util.h"
#include "server/profile.h"

namespace {

using IndexEntry = std::pair<std::string, int64_t>;

// An entry of the index is the length of its text, in groups of seven bits from the lowest on, then "key:id".
constexpr int GROUP_BITS = 7;
// The bit that is set in each length byte but the last. Being 128, it also serves as the divisor
// that leaves a byte's low seven bits.
constexpr size_t MORE_GROUPS = 1 << GROUP_BITS;
// Five groups of seven bits; a length that goes on after them is taken as unreadable.
constexpr int LONGEST_LENGTH_BITS = 35;

std::string IndexPath() { return FileHandler::PATH() + "fileInformation.qxe"; }

// A text of 300 bytes gets the length bytes 172 and 2: the low seven bits of 300 are 44, with 128
// added because another group follows, and 300 >> 7 is 2.
std::string Encode(const IndexEntry& entry) {
    const std::string text = fmt::format("{}:{}", entry.first, entry.second);
    std::string bytes;
    size_t length = text.size();
    for (; length >= MORE_GROUPS; length >>= GROUP_BITS) bytes += static_cast<char>(length | MORE_GROUPS);
    return bytes + static_cast<char>(length) + text;
}

/// Cuts the first entry's text off; none where the bytes end too early.
std::optional<std::string_view> TakeText(std::string_view& bytes) {
    size_t length = 0;
    for (int shift = 0; shift < LONGEST_LENGTH_BITS && !bytes.empty(); shift += GROUP_BITS) {
        const size_t group = static_cast<unsigned char>(bytes.front());
        bytes.remove_prefix(1);
        // For the bytes 172 and 2 this adds 44 and then 2 << 7, which gives 300 again.
        length |= group % MORE_GROUPS << shift;
        if (group >= MORE_GROUPS) continue;
        // The last entry is cut short. `Decode` stops here and keeps the entries before it.
        if (length > bytes.size()) break;
        return std::exchange(bytes, bytes.substr(length)).substr(0, length);
    }
    return std::nullopt;
}

/// Of entries with the same key, the first.
std::vector<IndexEntry> Decode(std::string_view bytes) {
    std::vector<IndexEntry> entries;
    std::set<std::string_view> keys;
    while (const auto text = TakeText(bytes)) {
        // The last colon is the one that `Encode` put before the id, so a key may contain colons
        // itself.
        const size_t colon = text->rfind(':');
        if (colon == std::string_view::npos) continue;
        const std::string_view key = text->substr(0, colon);
        const auto id = Numbers::ParseInt64(text->substr(colon + 1));
        // The id is tested first, so an entry with an unreadable id does not use up its key for a
        // later one.
        if (id && keys.insert(key).second) entries.emplace_back(key, *id);
    }
    return entries;
}

/// The paths of the folder's recordings of one kind, without the extension.
std::vector<std::string> BasePathsIn(const std::string& folder, std::string_view extension) {
    std::vector<std::string> bases;
    for (const std::string& path : Files::List(folder)) {
        if (!path.ends_with(extension) || Strings::Contains(Files::NameOf(path), "meta")) continue;
        bases.push_back(path.substr(0, path.size() - extension.size()));
    }
    return bases;
}

// The name is part of the key, so each user has a check date of their own.
std::string LastCheckKey() { return Profile::instance->username->m_Data + "date"; }

}  // namespace

void FileHandler::WhenCreated() {
    if (instance) return object->Destroy();
    instance = this;
    object->KeepAcrossScenes();
}

std::string FileHandler::FILEPATH() { return Files::DataFolder() + "/"; }

std::string FileHandler::PATH() { return UserFolder::Of(Profile::instance->d_email->m_Data) + "/"; }

std::vector<std::string> FileHandler::ListRecordedPlays() { return BasePathsIn(FILEPATH(), ".kvtx"); }

std::string FileHandler::KeyOf(const std::string& path) { return "|" + Files::NameOf(path); }

void FileHandler::AddFileInformation(const std::string& filename, int64_t gameResultId) {
    Log::Info("{}", filename);
    Files::Append(IndexPath(), Encode({filename, gameResultId}));
}

std::string FileHandler::GetUTCTimeString() { return DateTime::UtcNow().Format(UTC_TIME_FORMAT); }

void FileHandler::CheckFiles() {
    const std::string stored = Preferences::GetString(LastCheckKey());
    const std::optional<DateTime> last = DateTime::Parse(stored);
    // Without a readable date there is nothing to compare with, so this only starts the count and
    // clears nothing yet.
    if (!last) return Preferences::SetString(LastCheckKey(), GetUTCTimeString());
    if (!Profile::ServerWasReached()) return;

    const DateTime now = DateTime::UtcNow();
    Log::Info("{}", stored);
    Log::Info("{} {}", now.Day(), last->Day());
    // Both are UTC dates. On a later date at least one of the three parts has grown: from 31
    // January to 1 February the day is smaller, but the month is larger, so the check goes on.
    if (last->Day() >= now.Day() && last->Month() >= now.Month() && last->Year() >= now.Year()) return;
    Profile::instance->StartRoutine(ClearFiles());
}

Routine FileHandler::ClearFiles() {
    // Stored before the work, so a check that is cut short is not begun again on the same day.
    Preferences::SetString(LastCheckKey(), GetUTCTimeString());
    fileInformation = Decode(Files::Read(IndexPath()).value_or(""));
    for (const std::string& basePath : ListRecordedPlays()) {
        co_await NextFrame();
        Run settling = Profile::instance->StartRoutine(SettleLeftover(basePath));
        co_await settling;
    }
    std::string index;
    for (const IndexEntry& entry : fileInformation) index += Encode(entry);
    Files::Write(IndexPath(), index);
}

Routine FileHandler::SettleLeftover(std::string basePath) {
    const std::string path = basePath + ".kvtx";
    const std::string key = KeyOf(path);
    const auto entry = std::ranges::find(fileInformation, key, &IndexEntry::first);
    // The index does not know it as sent, so it is left alone.
    if (entry == fileInformation.end()) co_return;
    // Copied, because the iterator may no longer be valid after the waits below. For the same
    // reason the entry is erased by its value.
    const int64_t resultId = entry->second;

    Log::Info("FINDING KVTX {}", key);
    const Ref<Profile> profile = Profile::instance;
    Run step = profile->StartRoutine(profile->Download(basePath, resultId, "kvtx"));
    co_await step;
    if (b_downloaded) {
        Log::Info("KVTX DELETE {}", path);
        std::erase(fileInformation, IndexEntry(key, resultId));
        // The downloaded copy ends in ".kvtx" too, so if it stayed it would be listed as a
        // recording of its own.
        for (const char* ending : {".kvtx", ".kvt", ".abdt", ".result", "-DownloadedCopy.kvtx"})
            Files::Delete(basePath + ending);
        co_return;
    }
    Log::Info("Upload delay KVT/X files. {} ID is {}", path, resultId);
    // The entry stays in the index, so the next check asks the server about this recording again.
    step = profile->StartRoutine(profile->delayedUploadFile(basePath, resultId, ""));
    co_await step;
}

Routine FileHandler::checkCGX() {
    Log::Info("check CGX {}", PATH());
    const Ref<Profile> profile = Profile::instance;
    for (const std::string& basePath : BasePathsIn(PATH(), ".kvt")) {
        Run sending = profile->StartRoutine(profile->UploadCGX(basePath + ".kvt", Files::NameOf(basePath)));
        co_await sending;
    }
}
