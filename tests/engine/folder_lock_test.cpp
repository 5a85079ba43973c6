/*
 * Checks that a FolderLock makes a single file in its folder and keeps a lock on it.
 */
#include "engine/storage/folder_lock.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <unistd.h>

#include "engine/storage/files.h"
#include "tests/support/temporary_data_folder.h"

TEST(FolderLock, HoldsAFileInTheFolderSinceOtherComputersSeeNoLockOnTheFolderItself) {
    TemporaryDataFolder folder;
    const FolderLock lock(folder.Path());
    const std::vector<std::string> files = Files::List(folder.Path());
    ASSERT_EQ(files.size(), 1);
    const int other = open(files[0].c_str(), O_RDWR | O_CLOEXEC);
    // A flock belongs to one opening of a file, so a second opening is refused even within the
    // same process.
    EXPECT_EQ(flock(other, LOCK_EX | LOCK_NB), -1);
    close(other);
}
