#pragma once

#include <string>
#include <string_view>

/// A new, empty data folder for as long as this lives. Afterwards it is deleted and the former one holds again.
class TemporaryDataFolder {
public:
    TemporaryDataFolder();
    ~TemporaryDataFolder();
    TemporaryDataFolder(const TemporaryDataFolder&) = delete;
    TemporaryDataFolder& operator=(const TemporaryDataFolder&) = delete;

    const std::string& Path() const { return path; }
    /// The full path of `name` in it.
    std::string Path(std::string_view name) const;

private:
    std::string former;
    std::string path;
};
