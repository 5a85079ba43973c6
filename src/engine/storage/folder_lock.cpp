#include "engine/storage/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

FolderLock::FolderLock(const std::string& folder) : descriptor(open(folder.c_str(), O_RDONLY | O_CLOEXEC)) {
    if (flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(descriptor);
    throw std::runtime_error("The app is already running with the folder " + folder + ". Its window may be minimised.");
}

FolderLock::~FolderLock() { close(descriptor); }
