/*
 * Tests the database with one table in memory, and the archive that packs a file's content under a
 * name and a password. Visit has a column of each kind that the tests store: text, number, flag,
 * enum, optional and array. The snapshot test opens the same database again from damaged bytes, so
 * the whole snapshot comes last and is then counted.
 */
#include "engine/database/database.h"

#include <gmock/gmock.h>

#include "engine/database/archive.h"

namespace {

using testing::ElementsAre;

enum class Weather { Dry, Wet };

struct Visit {
    std::string place;
    int index = 0;
    bool paid = false;
    Weather weather = Weather::Dry;
    std::optional<int> guide;
    std::array<float, 2> price{};

    TABLE_ROW(Visit, place, index, paid, weather, guide, price)
};

class DatabaseTest : public testing::Test {
protected:
    DatabaseTest() {
        database.OpenInMemory();
        database.Create(Visit::Layout());
    }

    Database database;
};

TEST_F(DatabaseTest, RowsComeBackAsTheyWereStored) {
    // Each value is one that a careless path would change: a quote that ends an SQL string, a
    // number too long for a float, and a guide 0 that must not turn into none.
    const Visit full{"'); DROP TABLE Visit; -- 東京", 2'000'000'001, true, Weather::Wet, 0, {33.33f, -1e-9f}};
    database.InsertAll<Visit>({full, {}});

    EXPECT_THAT(database.Select<Visit>(), ElementsAre(full, Visit{}));
    EXPECT_EQ(database.First<Visit>("place = ?", {full.place}), full);
    // An empty place and a missing guide are both stored as NULL, yet the row above comes back
    // equal to a default one.
    EXPECT_EQ(database.Count<Visit>("place IS NULL AND guide IS NULL"), 1);
    // The array is spread over two columns numbered from one, and flag and enum are stored as
    // integers.
    EXPECT_EQ(database.Scalar("SELECT group_concat(name || ' ' || lower(type)) FROM pragma_table_info('Visit')")
                  .As<std::string>(),
              "place varchar,index integer,paid integer,weather integer,guide integer,price_1 float,price_2 float");
}

TEST_F(DatabaseTest, AFailedReplaceKeepsTheOldRowAndTheRestOfTheTransaction) {
    database.Insert(Visit{"old"});
    // The trigger lets a replace fail at its insert, when the old row might already be gone.
    database.Execute("CREATE TRIGGER refuse BEFORE INSERT ON Visit WHEN new.paid BEGIN SELECT raise(ABORT, 'no'); END");

    EXPECT_THROW(database.Replace(Visit{.paid = true}), Database::Error);
    database.Transaction([&] {
        database.Insert(Visit{"outer"});
        // The error is caught inside the transaction, so just the replace is undone and "outer" is
        // stored.
        EXPECT_THROW(database.Replace(Visit{.paid = true}), Database::Error);
    });

    EXPECT_THAT(database.Select<Visit>(), ElementsAre(Visit{"old"}, Visit{"outer"}));
}

TEST_F(DatabaseTest, AMissingTableAndAClosedConnectionAreErrors) {
    database.Drop(Visit::Layout());
    EXPECT_THROW(database.Count<Visit>(), Database::Error);
    database.Close();
    EXPECT_THROW(database.Create(Visit::Layout()), Database::Error);
}

TEST_F(DatabaseTest, ASnapshotIsSoundUnlessItIsDamaged) {
    database.InsertAll(std::vector<Visit>(1000, Visit{"somewhere"}));
    const std::string whole = database.Snapshot();
    auto isSound = [&](const std::string& snapshot) {
        database.OpenInMemory(snapshot);
        return database.IsSound();
    };

    EXPECT_FALSE(isSound(""));
    EXPECT_FALSE(isSound(std::string(whole.size(), 'x')));
    EXPECT_FALSE(isSound(whole.substr(0, whole.size() / 2)));
    // Same length and a sound beginning, but 4096 bytes in the middle are zero, so a look at the
    // start alone would miss it.
    EXPECT_FALSE(isSound(std::string(whole).replace(8192, 4096, 4096, '\0')));
    ASSERT_TRUE(isSound(whole));
    EXPECT_EQ(database.Count<Visit>(), 1000);
}

TEST(ArchiveTest, GivesTheContentOrAnErrorWhicheverByteIsDamaged) {
    const std::string content = "what the user has played, what the user has played";
    const std::string archive = Archive::Pack("é.db", content, "secret");
    EXPECT_EQ(Archive::Unpack(archive, "é.db", "secret"), content);
    EXPECT_THROW(Archive::Unpack(archive, "é.db", "wrong"), Archive::Error);
    EXPECT_THROW(Archive::Unpack(archive, "other.db", "secret"), Archive::Error);
    EXPECT_THROW(Archive::Unpack("", "é.db", "secret"), Archive::Error);

    int refused = 0;
    for (size_t i = 0; i < archive.size(); ++i) {
        std::string damaged = archive;
        // Flips one bit. The outcome may be an error or the right content, but not other content.
        damaged[i] ^= 0x10;
        try {
            EXPECT_EQ(Archive::Unpack(damaged, "é.db", "secret"), content) << "byte " << i;
        } catch (const Archive::Error&) {
            ++refused;
        }
    }
    // Without a single refusal the loop would have proved nothing about damage.
    EXPECT_GT(refused, 0);
}

}  // namespace
