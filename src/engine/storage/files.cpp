/*
 * Reads, writes and tidies files, turning each system error into a log line and a plain result.
 * Write and Copy go through Replace, which fills a draft and renames it over the target, while
 * Append writes to the file itself. ModeFor chooses the rights of new files and folders by whether
 * they lie in the data folder. That folder's path is the state all threads share, and a mutex
 * guards it.
 */
#include "engine/storage/files.h"

#include <fcntl.h>
#include <glib.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <mutex>

#include "engine/core/log.h"
#include "engine/storage/preferences.h"
#include "engine/text/strings.h"

namespace fs = std::filesystem;

namespace {

constexpr std::string_view DRAFT_PREFIX = ".draft-";
constexpr int FILE_MODE = 0666;
constexpr int FOLDER_MODE = 0777;
constexpr int OWNER_ONLY = 0700;

struct DataFolderSetting {
    std::mutex mutex;
    std::string path = Files::Join(g_get_user_data_dir(), "tarvel");
};

// Never destroyed: workers and the destructors of other statics may still save.
DataFolderSetting& TheDataFolder() {
    static auto* setting = new DataFolderSetting;
    return *setting;
}

// To be called right after the call that failed, before another one can change errno.
std::error_code LastError() { return {errno, std::generic_category()}; }

bool Succeeded(std::error_code error, std::string_view action, const std::string& path) {
    if (error) Log::Error("Cannot {} {}: {}", action, path, error.message());
    return !error;
}

/// Absolute, without "." and "..", and without a final slash.
fs::path Normalised(const std::string& path) {
    std::error_code ignored;
    fs::path normal = fs::absolute(path, ignored).lexically_normal();
    // "/a/b/" has an empty last part, so its parent "/a/b" is taken. "/" is its own parent and
    // stays as it is.
    return normal.has_filename() ? normal : normal.parent_path();
}

/// How `path` is reached from `root`; empty if it lies elsewhere.
fs::path WayDown(const fs::path& root, const fs::path& path) {
    // Compares the texts of the paths only. From "/a", "/a/b/c" gives "b/c", "/a" itself gives
    // ".", and "/x" gives "../x", which counts as elsewhere.
    fs::path way = path.lexically_relative(root);
    return way.empty() || *way.begin() == ".." ? fs::path() : way;
}

/// The rights to make `path` with. What lies in the data folder is its owner's alone, even the names.
int ModeFor(const std::string& path, int usual) {
    // Inside the data folder a file gets 0666 & 0700 = 0600 and a folder 0777 & 0700 = 0700. The
    // data folder itself counts as inside, as its way is "." and not empty.
    return WayDown(Files::DataFolder(), Normalised(path)).empty() ? usual : usual & OWNER_ONLY;
}

bool MakeFolderFor(const std::string& path) {
    std::string folder = Files::FolderOf(path);
    return folder.empty() || Files::MakeFolder(folder);
}

/// Takes over the result of opening a file.
std::error_code WriteAndClose(int descriptor, std::string_view bytes, bool flush) {
    // errno still tells why the opening failed, so nothing may come between that and this call.
    if (descriptor < 0) return LastError();
    std::error_code error;
    while (!bytes.empty() && !error) {
        ssize_t written = write(descriptor, bytes.data(), bytes.size());
        // A write may take fewer bytes than it was given: if 4 of 10 are taken, the next round
        // offers the other 6. One that a signal interrupted is simply tried again.
        if (written >= 0) bytes.remove_prefix(written);
        if (written < 0 && errno != EINTR) error = LastError();
    }
    // Replace needs the bytes on the disk before it renames the draft; otherwise a crash could
    // leave the new file in place without its contents.
    if (!error && flush && fdatasync(descriptor) != 0) error = LastError();
    // Closes after a failure too, so that the descriptor is not leaked, but reports the first
    // error.
    if (close(descriptor) != 0 && !error) error = LastError();
    return error;
}

// The draft's name has nothing of the file's own, so that one left by a crash is never taken for it.
std::error_code Replace(const std::string& path, std::string_view bytes, int mode) {
    // The draft lies beside its target because a rename replaces a file in one step only within
    // one file system. g_mkstemp_full then puts the real name in place of the X's, for the rename
    // and the unlink below.
    std::string draft = fs::path(path).replace_filename(std::string(DRAFT_PREFIX) + "XXXXXX");
    int descriptor = g_mkstemp_full(draft.data(), O_WRONLY | O_CLOEXEC, mode);
    std::error_code error = WriteAndClose(descriptor, bytes, true);
    if (!error) fs::rename(draft, path, error);
    if (error && descriptor >= 0) unlink(draft.c_str());
    return error;
}

std::vector<std::string> Entries(const std::string& folder, fs::file_type type) {
    std::vector<std::string> paths;
    if (!Files::FolderExists(folder)) return paths;
    std::error_code error, ignored;
    // An error ends the loop and is logged, and the entries found until then are still returned.
    for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        // This status follows links, so a link to a file is listed as a file. An entry whose
        // status can't be read is left out.
        if (entry->status(ignored).type() == type) paths.push_back(entry->path());
    }
    Succeeded(error, "list", folder);
    std::ranges::sort(paths);
    return paths;
}

/// Whether the way from `root` to `path` leads down only, and through no link.
bool LiesBelow(const fs::path& root, const fs::path& path) {
    fs::path way = WayDown(root, path);
    if (way.empty() || way == ".") return false;
    std::error_code ignored;
    // For the way "a/b/c" this checks "a/b" and then "a". The last part is not checked, since
    // remove_all deletes a link itself and not what it leads to.
    for (way = way.parent_path(); !way.empty(); way = way.parent_path()) {
        if (fs::is_symlink(root / way, ignored)) return false;
    }
    return true;
}

// A link shows all rights, so what it leads to is left alone.
void GiveOwnersMissingRights(const fs::path& path) {
    std::error_code ignored;
    const fs::file_status status = fs::symlink_status(path, ignored);
    // A folder also needs the right to execute, without which its entries can't be reached. Rights
    // are only added: a file with 0444 ends up with 0644.
    const fs::perms needed =
        fs::is_directory(status) ? fs::perms::owner_all : fs::perms::owner_read | fs::perms::owner_write;
    if ((status.permissions() & needed) != needed) fs::permissions(path, needed, fs::perm_options::add, ignored);
}

/// Whether the folder is empty or has been the app's before. One that all users share, such as /tmp, has a sticky bit.
bool IsTheAppsOwn(const std::string& folder) {
    std::error_code ignored;
    if ((fs::status(folder, ignored).permissions() & fs::perms::sticky_bit) != fs::perms::none) return false;
    return fs::is_empty(folder, ignored) || Files::Exists(Files::Join(folder, Preferences::FILE_NAME));
}

}  // namespace

std::string Files::DataFolder() {
    std::scoped_lock lock(TheDataFolder().mutex);
    // The copy is made while the lock is still held, so a caller never sees a path that is half
    // changed.
    return TheDataFolder().path;
}

void Files::SetDataFolder(const std::string& folder) {
    std::scoped_lock lock(TheDataFolder().mutex);
    // WayDown compares texts, so the folder is kept in the same form as the paths it is compared
    // with.
    TheDataFolder().path = Normalised(folder);
}

bool Files::DataFolderIsWritable() {
    std::error_code error, ignored;
    const std::string folder = DataFolder(), probe = InDataFolder(".probe");
    if (g_mkdir_with_parents(folder.c_str(), OWNER_ONLY) != 0) return false;
    GiveOwnersMissingRights(folder);
    // Any other keeps the rights that its owner gave others, and some file systems know none.
    if (IsTheAppsOwn(folder)) fs::permissions(folder, fs::perms::owner_all, ignored);
    // Really writes a file, as rights alone don't tell of a full or read-only disk. Replace is
    // called directly because Write would log a failure.
    return !Replace(probe, "probe", ModeFor(probe, FILE_MODE)) && fs::remove(probe, error);
}

bool Files::MakeAccessible(const std::string& path) {
    GiveOwnersMissingRights(path);
    std::error_code ignored;
    // Walking from a link would change what it leads to.
    if (!fs::is_symlink(path, ignored)) {
        constexpr auto OPTIONS = fs::directory_options::skip_permission_denied;
        fs::recursive_directory_iterator entry(path, OPTIONS, ignored), end;
        // The iterator gives a folder before it enters it, so the rights added here already help
        // it to go in.
        for (; entry != end; entry.increment(ignored)) GiveOwnersMissingRights(*entry);
    }
    // A path that does not exist counts as accessible, so a file can be made there later.
    return access(path.c_str(), FolderExists(path) ? R_OK | W_OK | X_OK : R_OK) == 0 || errno == ENOENT;
}

std::string Files::InDataFolder(std::string_view name) { return Join(DataFolder(), name); }

std::string Files::Join(std::string_view folder, std::string_view name) {
    if (folder.empty()) return std::string(name);
    // One slash goes from each side: "/a/" and "/b" give "/a/b", and "/" and "b" give "/b".
    if (folder.ends_with('/')) folder.remove_suffix(1);
    if (name.starts_with('/')) name.remove_prefix(1);
    return fmt::format("{}/{}", folder, name);
}

std::string Files::NameOf(std::string_view path) { return fs::path(path).filename(); }

std::string Files::FolderOf(std::string_view path) { return fs::path(path).parent_path(); }

bool Files::Exists(const std::string& path) { return g_file_test(path.c_str(), G_FILE_TEST_IS_REGULAR); }

bool Files::FolderExists(const std::string& path) { return g_file_test(path.c_str(), G_FILE_TEST_IS_DIR); }

std::optional<int64_t> Files::Size(const std::string& path) {
    std::error_code error;
    auto size = static_cast<int64_t>(fs::file_size(path, error));
    return error ? std::nullopt : std::optional(size);
}

std::vector<std::string> Files::List(const std::string& folder) { return Entries(folder, fs::file_type::regular); }

std::vector<std::string> Files::ListFolders(const std::string& folder) {
    return Entries(folder, fs::file_type::directory);
}

std::optional<std::string> Files::Read(const std::string& path) {
    g_autofree char* bytes = nullptr;
    g_autoptr(GError) error = nullptr;
    gsize size = 0;
    if (g_file_get_contents(path.c_str(), &bytes, &size, &error)) return std::string(bytes, size);
    if (error->code != G_FILE_ERROR_NOENT) Log::Error("Cannot read {}: {}", path, error->message);
    return std::nullopt;
}

bool Files::Write(const std::string& path, std::string_view bytes) {
    // The folder comes first, since the draft needs it too.
    return MakeFolderFor(path) && Succeeded(Replace(path, bytes, ModeFor(path, FILE_MODE)), "write", path);
}

bool Files::Append(const std::string& path, std::string_view bytes) {
    if (!MakeFolderFor(path)) return false;
    int descriptor = open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, ModeFor(path, FILE_MODE));
    return Succeeded(WriteAndClose(descriptor, bytes, false), "append to", path);
}

std::optional<std::string> Files::ReadUtf16(const std::string& path) {
    std::optional<std::string> bytes = Read(path);
    return bytes ? std::optional(Strings::FromUtf16LE(*bytes)) : std::nullopt;
}

bool Files::WriteUtf16(const std::string& path, std::string_view text) { return Write(path, Strings::ToUtf16LE(text)); }

bool Files::MakeFolder(const std::string& path) {
    const bool made = g_mkdir_with_parents(path.c_str(), ModeFor(path, FOLDER_MODE)) == 0;
    return made || Succeeded(LastError(), "make the folder", path);
}

bool Files::Move(const std::string& from, const std::string& to) {
    if (!MakeFolderFor(to)) return false;
    std::error_code error;
    fs::rename(from, to, error);
    // A rename can't cross file systems. A file is then copied, and the original is deleted only
    // once the copy has succeeded; for a folder the error is logged.
    if (error == std::errc::cross_device_link && Exists(from)) return Copy(from, to) && Delete(from);
    return Succeeded(error, "move", from);
}

bool Files::Copy(const std::string& from, const std::string& to) {
    std::error_code error;
    auto mode = static_cast<int>(fs::status(from, error).permissions());
    if (!Succeeded(error, "copy", from)) return false;
    std::optional<std::string> bytes = Read(from);
    // Uses Replace and not Write, which would choose the rights by ModeFor and not take them from
    // the source.
    return bytes && MakeFolderFor(to) && Succeeded(Replace(to, *bytes, mode), "write", to);
}

bool Files::Delete(const std::string& path) {
    return unlink(path.c_str()) == 0 || errno == ENOENT || Succeeded(LastError(), "delete", path);
}

void Files::DeleteDrafts(const std::string& folder) {
    for (const std::string& path : Entries(folder, fs::file_type::regular)) {
        if (NameOf(path).starts_with(DRAFT_PREFIX)) Delete(path);
    }
}

bool Files::DeleteFolder(const std::string& path) {
    // Resolves ".." before the check: with the data folder "/d", "/d/a/../../x" becomes "/x" and
    // is refused.
    fs::path folder = Normalised(path);
    if (!LiesBelow(DataFolder(), folder)) {
        Log::Error("Will not delete {}: it is not inside the data folder", path);
        return false;
    }
    std::error_code error;
    fs::remove_all(folder, error);
    return Succeeded(error, "delete", path);
}
