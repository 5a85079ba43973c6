#pragma once

#include <array>
#include <string>

/// Claims a folder for this process for as long as it lives, or until the process dies.
class FolderLock {
public:
    /// Throws an error of one line if another holds the folder. Where the file system knows no locks, nobody does.
    explicit FolderLock(const std::string& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    void Release();

    std::array<int, 2> descriptors;
};
