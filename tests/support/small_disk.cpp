/*
 * Mounts a tmpfs of limited size on a new folder and points TMPDIR to it, so that later temporary
 * folders land there. A step that fails in the constructor leaves `path` empty, and then the
 * destructor has nothing to undo.
 */
#include "tests/support/small_disk.h"

#include <fcntl.h>
#include <fmt/core.h>
#include <sched.h>
#include <sys/mount.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace {

/// Mounts need a name space in which this user is the administrator.
bool BecomeAdministrator() {
    // Id inside, id outside, length: "0 1000 1" makes user 1000 the user 0. Both ids are read
    // before `unshare`, after which they no longer show until the maps are written.
    const std::string user = fmt::format("0 {} 1", getuid());
    const std::string group = fmt::format("0 {} 1", getgid());
    if (unshare(CLONE_NEWUSER | CLONE_NEWNS) != 0) return false;
    const auto write = [](const char* file, const std::string& text) { std::ofstream(file) << text; };
    // Without this the kernel refuses an ordinary user's `gid_map`.
    write("/proc/self/setgroups", "deny");
    write("/proc/self/uid_map", user);
    write("/proc/self/gid_map", group);
    return getuid() == 0;
}

}  // namespace

SmallDisk::SmallDisk(int kilobytes) {
    if (!BecomeAdministrator()) return;
    std::string folder = std::filesystem::temp_directory_path() / "tarvel-disk-XXXXXX";
    if (!mkdtemp(folder.data())) return;
    if (mount("none", folder.c_str(), "tmpfs", 0, fmt::format("size={}k", kilobytes).c_str()) != 0) {
        rmdir(folder.c_str());
        return;
    }
    path = folder;
    setenv("TMPDIR", path.c_str(), 1);
}

SmallDisk::~SmallDisk() {
    if (!IsMounted()) return;
    unsetenv("TMPDIR");
    // Detaching works even while files on the disk are open, and frees the folder for `rmdir`.
    umount2(path.c_str(), MNT_DETACH);
    rmdir(path.c_str());
}

void SmallDisk::Fill() const {
    const int file = open((path + "/filling").c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
    const std::string block(4096, 'x');
    while (write(file, block.data(), block.size()) > 0) {
    }
    close(file);
}
