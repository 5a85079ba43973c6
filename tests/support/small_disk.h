#pragma once

#include <string>

/// A disk of its own for the data folders that are made while this lives, in a mount that only this process sees.
/// It must come before all threads of the process, and does nothing where the system allows no such mount.
class SmallDisk {
public:
    explicit SmallDisk(int kilobytes);
    SmallDisk(const SmallDisk&) = delete;
    ~SmallDisk();

    bool IsMounted() const { return !path.empty(); }
    /// Leaves no room on it.
    void Fill() const;

private:
    std::string path;
};
