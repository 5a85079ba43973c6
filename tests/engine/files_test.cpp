/*
 * Writes, copies, moves and deletes real files and then checks their bytes, their permission bits
 * and the number of "Cannot" messages in the log. Each test begins with a TemporaryDataFolder,
 * whose path is the data folder until a test calls Files::SetDataFolder to put another below it.
 * The permission tests set the bits through std::filesystem first, so that what Files does to them
 * can be seen on its own.
 */
#include "engine/storage/files.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/storage/preferences.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

namespace fs = std::filesystem;
using namespace std::string_literals;
using testing::ElementsAre;

TEST(Files, KeepsBytesAndLeavesNoDraftsBehind) {
    TemporaryDataFolder data;
    std::string b = data.Path("user/b.dat"), a = data.Path("user/a.txt");
    ASSERT_TRUE(Files::Write(b, "longer than what follows"));
    // The s suffix keeps the zero byte, which a plain C string would end at. The text is shorter
    // than the one before, so remains of the old content would show in the read below.
    ASSERT_TRUE(Files::Write(b, "x\0y"s));
    ASSERT_TRUE(Files::Append(b, "z"));
    ASSERT_TRUE(Files::WriteUtf16(a, "é"));
    EXPECT_EQ(Files::Read(b), "x\0yz"s);
    // é is U+00E9, written as the bytes E9 00: the low byte first and no byte order mark before
    // it.
    EXPECT_EQ(Files::Read(a), "\xE9\0"s);

    ASSERT_TRUE(Files::Move(b, data.Path("user/sent/b.dat")));
    // A folder cannot be replaced by a file, so this write fails and logs the one "Cannot" counted
    // below. The listing after it would also show a draft left by the failed write.
    EXPECT_FALSE(Files::Write(data.Path("user/sent"), "a folder is in the way"));
    EXPECT_THAT(Files::List(data.Path("user")), ElementsAre(a));
    EXPECT_THAT(Files::ListFolders(data.Path("user/")), ElementsAre(data.Path("user/sent")));
    EXPECT_EQ(Logged("Cannot"), 1);
}

TEST(Files, ASecretStaysItsOwnersWhenItReplacesAFileOrIsCopied) {
    TemporaryDataFolder data;
    Files::Write(data.Path("token"), "open");
    // The old file is readable to others, so the next write must not take over its bits: 0644 has
    // to become 0600, and the copy must have the same.
    fs::permissions(data.Path("token"), fs::perms{0644});
    Files::Write(data.Path("token"), "secret");
    ASSERT_TRUE(Files::Copy(data.Path("token"), data.Path("copy")));
    for (auto name : {"token", "copy"}) {
        EXPECT_EQ(Files::Read(data.Path(name)), "secret");
        EXPECT_EQ(fs::status(data.Path(name)).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    }
}

TEST(Files, WhatIsMadeInTheDataFolderIsItsOwnersAlone) {
    TemporaryDataFolder outer;
    fs::create_directory(outer.Path("data"));
    fs::permissions(outer.Path("data"), fs::perms{0755});
    Files::SetDataFolder(outer.Path("data"));
    EXPECT_TRUE(Files::DataFolderIsWritable());
    Files::Write(Files::InDataFolder("user/plays"), "");
    Files::Append(Files::InDataFolder("user/waves/today"), "");
    for (const auto& entry : fs::recursive_directory_iterator(outer.Path())) {
        // The walk starts above "data" and so includes it: its 0755 must have lost the bits for
        // group and others too, not just the new files and folders.
        EXPECT_EQ(entry.status().permissions() & fs::perms{0077}, fs::perms::none) << entry.path();
    }

    fs::permissions(outer.Path("data"), fs::perms{0555});
    EXPECT_TRUE(Files::DataFolderIsWritable());
    // From 0555 the owner gets the write bit back and the other bits stay.
    EXPECT_EQ(fs::status(outer.Path("data")).permissions(), fs::perms{0755}) << "others may read it as before";
}

TEST(Files, ADataFolderThatWasInUseIsClosedToOthersUnlessTheyShareIt) {
    TemporaryDataFolder data;
    Preferences::SetInt("Login", 1);
    // 0755 is cut to 0700, but 01777, which lets everyone write and has the sticky bit, marks a
    // shared folder and stays as it is.
    for (const auto& [before, after] : {std::pair(0755, 0700), {01777, 01777}}) {
        fs::permissions(data.Path(), fs::perms(before));
        EXPECT_TRUE(Files::DataFolderIsWritable());
        EXPECT_EQ(fs::status(data.Path()).permissions(), fs::perms(after));
    }
}

TEST(Files, ACopyFromADiscIsMadeAccessibleButNothingBehindALink) {
    TemporaryDataFolder data;
    const std::string folder = data.Path("user"), file = data.Path("user/deep/file"), other = data.Path("other/file");
    Files::Write(file, "");
    Files::Write(other, "");
    fs::create_directory_symlink(data.Path("other"), data.Path("user/link"));
    for (const std::string& path : {file, other}) fs::permissions(path, fs::perms{0444});
    // The inner folder comes first: once "user" is at 0050, its owner can no longer pass through
    // it to reach "deep".
    for (const std::string& path : {Files::FolderOf(file), folder}) fs::permissions(path, fs::perms{0050});

    EXPECT_TRUE(Files::MakeAccessible(folder));
    EXPECT_TRUE(Files::MakeAccessible(data.Path("user/link")));
    // The owner's bits are added and the group's kept: 0050 becomes 0750, and the file's 0444
    // becomes 0644.
    EXPECT_EQ(fs::status(folder).permissions(), fs::perms{0750});
    EXPECT_EQ(fs::status(Files::FolderOf(file)).permissions(), fs::perms{0750});
    EXPECT_EQ(fs::status(file).permissions(), fs::perms{0644});
    EXPECT_EQ(fs::status(other).permissions(), fs::perms{0444});
}

TEST(Files, FailuresAreReportedAndAMissingFileIsNone) {
    TemporaryDataFolder data;
    EXPECT_FALSE(Files::Read(data.Path("missing")));
    EXPECT_TRUE(Files::Delete(data.Path("missing")));
    EXPECT_EQ(Logged("Cannot"), 0);
    EXPECT_FALSE(Files::Copy(data.Path("missing"), data.Path("copy")));
    EXPECT_FALSE(Files::Move(data.Path("missing"), data.Path("copy")));
    // Linux offers /dev/full as a device on which writing fails for want of space. With the copy
    // and the move it makes the three messages.
    EXPECT_FALSE(Files::Append("/dev/full", "x"));
    EXPECT_EQ(Logged("Cannot"), 3);

    Files::SetDataFolder(data.Path("new"));
    EXPECT_TRUE(Files::DataFolderIsWritable());
    EXPECT_EQ(std::filesystem::status(data.Path("new")).permissions(), std::filesystem::perms::owner_all);
    Files::Write(data.Path("file"), "");
    // "file" is a regular file, so no folder can be made below it.
    Files::SetDataFolder(data.Path("file/below"));
    EXPECT_FALSE(Files::DataFolderIsWritable());
}

TEST(Files, DeletingAFolderNeverLeavesTheDataFolder) {
    TemporaryDataFolder outer;
    // "data-other" begins with the name of the data folder, so comparing the paths as mere text
    // would take it for a part of "data".
    std::string precious = outer.Path("data-other/inner/precious");
    Files::Write(precious, "");
    Files::SetDataFolder(outer.Path("data/"));
    Files::Write(Files::InDataFolder("user/deep/file"), "");
    fs::create_directory_symlink(outer.Path("data-other"), Files::InDataFolder("user/link"));

    // "." and "user/.." lead back to the data folder itself, the paths with more ".." lead out of
    // it, and the last one leaves it through the link.
    for (auto way : {"", ".", "user/..", "..", "../data-other", "user/../../data-other", "user/link/inner"}) {
        EXPECT_FALSE(Files::DeleteFolder(Files::InDataFolder(way))) << way;
    }
    EXPECT_FALSE(Files::DeleteFolder(outer.Path("data-other")));
    // "user" still holds the link, which must go without what it points to: the file behind it is
    // looked for at the end.
    EXPECT_TRUE(Files::DeleteFolder(Files::InDataFolder("user/")));
    EXPECT_FALSE(Files::FolderExists(Files::InDataFolder("user")));
    EXPECT_TRUE(Files::Exists(precious));
}
