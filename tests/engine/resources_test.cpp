/*
 * Checks how resource names are resolved and listed, and which source of a setting wins. Each test
 * packs its files into a temporary folder that serves as the resource root, and the root is reset
 * before that folder goes.
 */
#include "engine/storage/resources.h"

#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

using testing::ElementsAre;

namespace {

class Packaged : public testing::Test {
protected:
    Packaged() { Resources::SetRoot(folder.Path()); }
    ~Packaged() override { Resources::SetRoot(""); }

    void Pack(std::string_view name, std::string_view text = "") { Files::Write(folder.Path(name), text); }

    TemporaryDataFolder folder;
};

}  // namespace

TEST_F(Packaged, AShortNameLiesInTheScenesFolderAndAMissingOneIsLoggedOnce) {
    Pack("games/bells/levels.csv", "bells");
    Pack("shell/levels.csv", "shell");
    Resources::SetSceneFolder("games/bells");
    EXPECT_EQ(Resources::ReadText("levels.csv"), "bells");
    EXPECT_EQ(Resources::ReadText("shell/levels.csv"), "shell");
    EXPECT_EQ(Resources::Resolve("./art/bell.svg"), "games/bells/art/bell.svg");
    // The short name and the full one below mean the same file, so the two failed reads leave one
    // line in the log.
    EXPECT_FALSE(Resources::ReadText("bell.svg"));
    EXPECT_FALSE(Resources::ReadText("games/bells/bell.svg"));
    EXPECT_EQ(Logged("games/bells/bell.svg"), 1);
}

TEST_F(Packaged, ListsAreSortedFullNames) {
    for (auto name : {"z/texts/ui/en.csv", "z/texts/ui/de.csv", "a/b/texts/ui/en.csv", "a/contexts/ui/en.csv"})
        Pack(name);
    // Whole path parts are matched: "a/contexts/ui" ends in the same letters but is no "texts/ui"
    // folder.
    EXPECT_THAT(Resources::FindFolders("texts/ui"), ElementsAre("a/b/texts/ui", "z/texts/ui"));
    EXPECT_THAT(Resources::List("z/texts/ui"), ElementsAre("z/texts/ui/de.csv", "z/texts/ui/en.csv"));
}

TEST_F(Packaged, CodeHoldsOverTheEnvironmentAndThatOverTheSettingsFile) {
    Pack("app/settings.ini", "# note\r\nsample_key = a=b#c \r\nhunter2\r\n");
    // The line is split at its first equals sign and trimmed, carriage return included; a # inside
    // a value starts no comment.
    EXPECT_EQ(Settings::Get("sample_key"), "a=b#c");
    setenv("TARVEL_SAMPLE_KEY", "7", 1);
    EXPECT_EQ(Settings::GetInt("sample_key"), 7);
    Settings::Set("sample_key", "true");
    EXPECT_TRUE(Settings::GetBool("sample_key"));
    EXPECT_EQ(Logged("Line 3"), 1);
    // The log names the faulty line by its number and keeps its content out, since that may be a
    // secret.
    EXPECT_EQ(Logged("hunter2"), 0);
}
