/*
 * Finds packaged files by name. A name goes through Resolve, which adds the scene's folder where
 * needed, then through PathOf, which puts the root before it, and then to Files. The listing
 * methods take full names and skip Resolve. One Package holds the state, and its mutex guards the
 * root, the cached list of folders and the records of missing names.
 */
#include "engine/storage/resources.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <set>
#include <utility>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/text/strings.h"

namespace fs = std::filesystem;

namespace {

// An environment variable that is set but empty counts as unset. For the installed folder, a
// program at /usr/bin/tarvel leads to /usr/share/games/tarvel.
std::string FindRoot() {
    if (const char* chosen = std::getenv("TARVEL_RESOURCES"); chosen && *chosen) return chosen;
    std::error_code ignored;
    fs::path installed = fs::read_symlink("/proc/self/exe", ignored).parent_path().parent_path() / "share/games/tarvel";
    return Files::FolderExists(installed) ? installed.string() : TARVEL_SOURCE_RESOURCES;
}

struct Package {
    std::string root = FindRoot();
    std::string sceneFolder;
    std::mutex mutex;
    // Empty until FindFolders first needs it, and again after SetRoot.
    std::optional<std::vector<std::string>> allFolders;
    // Keeps the log to one line for each name, while newlyMissing is emptied by TakeMissing.
    std::set<std::string> reportedMissing;
    std::vector<std::string> newlyMissing;
};

Package& ThePackage() {
    static Package package;
    return package;
}

// Root locks the mutex, which is not recursive, so a caller that already holds it would deadlock
// here.
std::string PathOf(std::string_view fullName) { return Files::Join(Resources::Root(), fullName); }

std::vector<std::string> NamesOf(std::string_view folder, std::vector<std::string> paths) {
    for (std::string& path : paths) path = Files::Join(folder, Files::NameOf(path));
    return paths;
}

std::vector<std::string> AllFolders(const fs::path& root) {
    std::vector<std::string> names;
    // An error of the walk ends it and is logged, with the folders found so far still returned. An
    // entry whose kind can't be told is just passed over.
    std::error_code error, ignored;
    for (fs::recursive_directory_iterator entry(root, error), end; !error && entry != end; entry.increment(error)) {
        if (entry->is_directory(ignored)) names.push_back(entry->path().lexically_relative(root));
    }
    if (error) Log::Error("Cannot list the resources in {}: {}", root.string(), error.message());
    std::ranges::sort(names);
    return names;
}

}  // namespace

std::string Resources::Root() {
    std::scoped_lock lock(ThePackage().mutex);
    return ThePackage().root;
}

// A name that was missing may exist below the new root, so the folder list and the reported names
// are dropped under the same lock.
void Resources::SetRoot(const std::string& folder) {
    Package& package = ThePackage();
    std::scoped_lock lock(package.mutex);
    package.root = folder.empty() ? FindRoot() : folder;
    package.allFolders.reset();
    package.reportedMissing.clear();
}

void Resources::SetSceneFolder(std::string folder) { ThePackage().sceneFolder = std::move(folder); }

const std::string& Resources::SceneFolder() { return ThePackage().sceneFolder; }

// In the scene folder "games/memory/bells", "./high/bell.svg" becomes
// "games/memory/bells/high/bell.svg", whereas "high/bell.svg" has a slash and counts as full.
std::string Resources::Resolve(std::string_view name) {
    if (name.starts_with("./")) return Files::Join(SceneFolder(), name.substr(2));
    return name.empty() || Strings::Contains(name, "/") ? std::string(name) : Files::Join(SceneFolder(), name);
}

bool Resources::Exists(std::string_view name) { return Files::Exists(PathOf(Resolve(name))); }

std::optional<std::string> Resources::Locate(std::string_view name) {
    std::string fullName = Resolve(name);
    // The path is made before the lock is taken, because PathOf locks too.
    if (std::string path = PathOf(fullName); Files::Exists(path)) return path;
    std::scoped_lock lock(ThePackage().mutex);
    if (ThePackage().reportedMissing.insert(fullName).second) {
        ThePackage().newlyMissing.push_back(fullName);
        Log::Error("Missing resource: {}", fullName);
    }
    return std::nullopt;
}

std::vector<std::string> Resources::TakeMissing() {
    std::scoped_lock lock(ThePackage().mutex);
    return std::exchange(ThePackage().newlyMissing, {});
}

std::optional<std::string> Resources::ReadText(std::string_view name) {
    std::optional<std::string> path = Locate(name);
    return path ? Files::Read(*path) : std::nullopt;
}

std::vector<std::string> Resources::List(std::string_view folder) {
    return NamesOf(folder, Files::List(PathOf(folder)));
}

std::vector<std::string> Resources::ListFolders(std::string_view folder) {
    return NamesOf(folder, Files::ListFolders(PathOf(folder)));
}

std::vector<std::string> Resources::FindFolders(std::string_view name) {
    Package& package = ThePackage();
    std::scoped_lock lock(package.mutex);
    // Uses package.root directly, since Root would lock the held mutex again.
    if (!package.allFolders) package.allFolders = AllFolders(package.root);
    // The slash lets "texts" match "app/texts" but not "app/subtexts". A folder right below the
    // root has no slash before it, hence the separate test for equality.
    std::string ending = "/" + std::string(name);
    std::vector<std::string> found;
    for (const std::string& folder : *package.allFolders) {
        if (folder == name || folder.ends_with(ending)) found.push_back(folder);
    }
    return found;
}
