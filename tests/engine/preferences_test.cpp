/*
 * Checks that preferences reach the data folder with each change, and that an unreadable file is
 * set aside instead of lost.
 */
#include "engine/storage/preferences.h"

#include <gtest/gtest.h>

#include "engine/storage/files.h"
#include "tests/support/temporary_data_folder.h"

TEST(Preferences, EveryChangeSurvivesWithoutASave) {
    TemporaryDataFolder data;
    Preferences::SetInt("Login", 1);
    Preferences::SetFloat("Volume", 1.0f / 3);
    Preferences::SetString("a=\"b\"\n李date", "12");
    Preferences::SetInt("Gone", 5);
    Preferences::DeleteKey("Gone");
    // Drops what is held in memory, so that the values below must come from the file.
    Preferences::Reload();

    EXPECT_EQ(Preferences::GetInt("Login"), 1);
    // Compared exactly: the stored text needs enough digits to give back the same float.
    EXPECT_EQ(Preferences::GetFloat("Volume"), 1.0f / 3);
    EXPECT_EQ(Preferences::GetString("a=\"b\"\n李date"), "12");
    // A string is not converted, even if it reads as a number; the default comes back.
    EXPECT_EQ(Preferences::GetInt("a=\"b\"\n李date", -1), -1);
    EXPECT_FALSE(Preferences::HasKey("Gone"));

    TemporaryDataFolder another;
    EXPECT_FALSE(Preferences::HasKey("Login"));
}

TEST(Preferences, ABrokenFileIsKeptAside) {
    TemporaryDataFolder data;
    Files::Write(data.Path("preferences.json"), "{\"Login\": 1, ");
    EXPECT_FALSE(Preferences::HasKey("Login"));
    Preferences::SetInt("Login", 2);
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Login"), 2);
    // The cut-off text survives although SetInt has since written a new file.
    EXPECT_EQ(Files::Read(data.Path("preferences.json.broken")), "{\"Login\": 1, ");
}
