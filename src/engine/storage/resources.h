#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The packaged pictures, sounds, tables and texts. A resource is named by its path below src/
/// ("games/memory/bells/levels.csv"); a name without a slash, or one that begins with "./", lies in the current scene's
/// folder.
class Resources {
public:
    /// The folder that names start from: the one set here, else the environment's TARVEL_RESOURCES, else
    /// share/games/tarvel of the installation, else the source tree. Setting "" goes back to that search.
    static std::string Root();
    static void SetRoot(const std::string& folder);

    static void SetSceneFolder(std::string folder);
    static const std::string& SceneFolder();
    /// The full name: "bell.svg" becomes "games/memory/bells/bell.svg". Full and empty names stay as they are.
    static std::string Resolve(std::string_view name);

    /// Whether there is such a file. Logs nothing.
    static bool Exists(std::string_view name);
    /// The file's path, for libraries that open it themselves. A missing one is logged, once for each name.
    static std::optional<std::string> Locate(std::string_view name);
    /// The file's bytes. A missing one is logged, once for each name.
    static std::optional<std::string> ReadText(std::string_view name);

    /// The full names of those that have been found missing since the last call.
    static std::vector<std::string> TakeMissing();

    /// The full names of the files, or of the folders, directly in the folder of that full name, sorted.
    static std::vector<std::string> List(std::string_view folder);
    static std::vector<std::string> ListFolders(std::string_view folder);
    /// The full names of all folders whose path ends in `name` ("texts", "texts/ui"), sorted.
    /// The tree is walked only once.
    static std::vector<std::string> FindFolders(std::string_view name);
};
