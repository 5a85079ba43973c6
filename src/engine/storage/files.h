#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The files that the app keeps. Nothing here throws: a failure is logged and gives false or no value.
/// Whatever makes a file also makes the folders above it. What is made in the data folder is its owner's alone.
/// Any thread may call these.
class Files {
public:
    /// Where the app keeps its data, without a final slash: "tarvel" below XDG_DATA_HOME unless set otherwise.
    static std::string DataFolder();
    static void SetDataFolder(const std::string& folder);
    /// Makes the data folder if need be and tries to write in it. Closes it to others if it is the app's own, since its
    /// folders' names tell who the users are. Logs nothing.
    static bool DataFolderIsWritable();
    /// Gives the owner of a file, or of a folder and all in it, the rights that a copy from a disc lacks. Follows no
    /// links. False if the file can't be read then, or the folder not read and written.
    static bool MakeAccessible(const std::string& path);
    /// The full path of `name` in the data folder.
    static std::string InDataFolder(std::string_view name);

    /// The two with one slash between them.
    static std::string Join(std::string_view folder, std::string_view name);
    /// "b.txt" of "/a/b.txt".
    static std::string NameOf(std::string_view path);
    /// "/a" of "/a/b.txt".
    static std::string FolderOf(std::string_view path);

    /// Whether there is a file (not a folder) of that path.
    static bool Exists(const std::string& path);
    static bool FolderExists(const std::string& path);
    static std::optional<int64_t> Size(const std::string& path);
    /// The full paths of the files, or of the folders, directly in `folder`, sorted. None if it is missing.
    static std::vector<std::string> List(const std::string& folder);
    static std::vector<std::string> ListFolders(const std::string& folder);

    /// The file's bytes. A missing file gives no value and is not logged.
    static std::optional<std::string> Read(const std::string& path);
    /// Replaces the file in one step: after a crash it holds all of the old bytes or all of the new.
    static bool Write(const std::string& path, std::string_view bytes);
    static bool Append(const std::string& path, std::string_view bytes);
    /// The same for files in UTF-16 little-endian without a byte order mark; the text is UTF-8.
    static std::optional<std::string> ReadUtf16(const std::string& path);
    static bool WriteUtf16(const std::string& path, std::string_view text);

    static bool MakeFolder(const std::string& path);
    /// Moves a file or a folder. A file at `to` is replaced.
    static bool Move(const std::string& from, const std::string& to);
    /// Copies a file with its access rights. A file at `to` is replaced in one step.
    static bool Copy(const std::string& from, const std::string& to);
    /// True if the file is gone afterwards, also when there was none.
    static bool Delete(const std::string& path);
    /// Deletes what a crash in the middle of a `Write` has left in `folder`. Nobody may be writing there.
    static void DeleteDrafts(const std::string& folder);
    /// Deletes a folder with all in it. Refuses whatever does not lie below the data folder, and follows no links.
    static bool DeleteFolder(const std::string& path);
};
