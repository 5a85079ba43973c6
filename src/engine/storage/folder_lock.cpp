#include "engine/storage/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

#include "engine/storage/files.h"

namespace {

/// Other computers that share the folder see a lock on a file, but none on the folder itself.
int OpenFileOf(const std::string& folder) {
    const std::string path = Files::Join(folder, "tarvel.lock");
    Files::MakeAccessible(path);
    return open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
}

}  // namespace

FolderLock::FolderLock(const std::string& folder)
    // An older version of the app may still be open, and locks the folder itself.
    : descriptors{open(folder.c_str(), O_RDONLY | O_CLOEXEC), OpenFileOf(folder)} {
    for (int descriptor : descriptors) {
        if (flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) continue;
        Release();
        throw std::runtime_error("The app is already running with the folder " + folder +
                                 ", here or on another computer. Its window may be minimised.");
    }
}

FolderLock::~FolderLock() { Release(); }

void FolderLock::Release() {
    for (int descriptor : descriptors) close(descriptor);
}
