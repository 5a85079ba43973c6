/*
 * Puts the server through outages, scripted faults, damaged files and failing reads, and checks
 * what clients see and what is left on disk. The first tests use the fixture's running server; the
 * later ones start short-lived servers on folders of their own, because a database must be closed
 * before its file is tampered with and opened again.
 */
#include <fmt/core.h>
#include <sqlite3.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>

#include "engine/database/database.h"
#include "engine/net/requests.h"
#include "engine/storage/files.h"
#include "tests/support/server_test_base.h"

namespace {

constexpr const char* HEALTH = "/registration/health";

using ServerFaults = ServerTestBase;

// Overwrites a table's root page with zeros and leaves the file's length as it was. SQLite counts
// pages from 1, so page 3 of 4096 bytes covers bytes 8192 to 12287. The database is closed before
// its file is rewritten.
void EraseFirstPage(const std::string& path, const std::string& table) {
    Database database;
    database.Open(path);
    const int size = database.Scalar("PRAGMA page_size").As<int>();
    const int page = database.Scalar("SELECT rootpage FROM sqlite_schema WHERE name = ?", {table}).As<int>();
    database.Close();
    Files::Write(path, Files::Read(path).value().replace((page - 1) * size, size, size, '\0'));
}

/// How many of SQLite's reads still succeed before one fails.
int soundReads = 0;

// Stands in for SQLite's pread64 and fails exactly once. With soundReads at 2, two reads succeed
// and the third fails; the counter is then -1 and only moves further from 0, so later reads
// succeed again.
ssize_t ReadOrFail(int file, void* bytes, size_t size, off_t from) {
    if (soundReads-- != 0) return pread(file, bytes, size, from);
    errno = EIO;
    return -1;
}

TEST_F(ServerFaults, ItGoesAwayUnderAHeldRequestAndComesBackAtTheSameAddress) {
    const std::string url = server.Url();
    server.Script(HEALTH, {.held = true, .times = 1});
    Request held = Request::Get(url + HEALTH);
    while (server.Count() == 0) Requests::Poll();
    EXPECT_FALSE(held.IsDone());

    // The request is still held at this point. GoAway lets it go, but cut off, so it ends as
    // failed and without a reply.
    server.GoAway();
    EXPECT_TRUE(Finished(held).Failed());
    EXPECT_FALSE(held.HasReply());
    EXPECT_FALSE(Get(HEALTH).HasReply());

    server.ComeBack();
    EXPECT_EQ(Finished(Request::Get(url + HEALTH)).Status(), 200);
}

TEST_F(ServerFaults, TheNearestFaultHoldsForAsLongAsItIsScripted) {
    // An empty path fits every request, yet the longer one goes first. Once its single use is
    // spent the 504 shows through, and Mend removes that too. All three requests count, including
    // the one cut off.
    server.Script("", {.status = 504});
    server.Script(HEALTH, {.cutOff = true, .times = 1});
    EXPECT_FALSE(Get(HEALTH).HasReply());
    EXPECT_EQ(Get(HEALTH).Status(), 504);
    server.Mend();
    EXPECT_EQ(Get(HEALTH).Status(), 200);
    EXPECT_EQ(server.Count("/registration"), 3);
}

TEST_F(ServerFaults, AWebPageGetsNoAnswer) {
    for (const char* origin : {"https://example.org", "null"}) {
        EXPECT_EQ(Finished(Request::Get(server.Url() + HEALTH, {{"Origin", origin}})).Status(), 403) << origin;
    }
    EXPECT_EQ(server.Count(), 0);
}

TEST_F(ServerFaults, ADamagedDatabaseIsKeptAsideAndANewOneBegun) {
    ServerOptions options = ScriptedServer::QuickOptions();
    options.folder = folder.Path("another server");
    const std::string database = options.folder + "/server.db";
    // A server is started and destroyed at once, just to leave a finished database behind.
    std::optional<ScriptedServer>(options).reset();
    const std::string sound = Files::Read(database).value();
    int count = 0;
    for (const std::string& damaged : {std::string("no database"), sound.substr(0, sound.size() / 2)}) {
        Files::Write(database, damaged);
        ScriptedServer another(options);
        EXPECT_EQ(another.Answer({.method = "GET", .path = HEALTH}).status, 200);
        EXPECT_EQ(Files::Read(fmt::format("{}.damaged{}", database, ++count)), damaged);
    }
}

TEST_F(ServerFaults, AReadThatFailsOnceLeavesTheDatabaseInItsPlace) {
    ServerOptions options = ScriptedServer::QuickOptions();
    options.folder = folder.Path("on an old disk");
    std::optional<ScriptedServer>(options).reset();
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    // This replaces the call for every database in the process, until the null pointer at the end
    // restores SQLite's own.
    system->xSetSystemCall(system, "pread64", reinterpret_cast<sqlite3_syscall_ptr>(ReadOrFail));

    int failed = 0;
    for (soundReads = 0;; soundReads = ++failed) {
        try {
            ScriptedServer another(options);
        } catch (const std::exception&) {
            // It can be started again.
        }
        // Round n lets n reads succeed. If the counter has not gone below 0, the whole start
        // needed no more than n reads and no failure was met, so each read has had its turn.
        if (soundReads >= 0) break;
        EXPECT_TRUE(Files::Exists(options.folder + "/server.db"));
        EXPECT_FALSE(Files::Exists(options.folder + "/server.db.damaged1")) << "read " << failed;
    }
    // Had the replacement not taken effect, the loop would have ended in its first round with 0.
    EXPECT_GT(failed, 10);
    system->xSetSystemCall(system, "pread64", nullptr);
}

TEST_F(ServerFaults, DamageToTheRecordingsAloneCostsNoAccount) {
    ServerOptions options = ScriptedServer::QuickOptions();
    const Json ann = Json::Object({{"emailAddress", "ann@example.org"}, {"name", "Ann"}, {"password", PASSWORD}});
    const ServerRequest signUp{.method = "POST", .path = "/registration", .body = ann.ToText()};
    // The same sign-up is sent before and after the damage. A 409 means that Ann is still known, a
    // 200 that the server began a new database. Each temporary server is gone by the end of its
    // statement, so the file is closed in between.
    for (const auto& [table, status] : {std::pair("files", 409), {"users", 200}, {"results", 200}}) {
        options.folder = folder.Path(table);
        ScriptedServer(options).Answer(signUp);
        EraseFirstPage(options.folder + "/server.db", table);
        EXPECT_EQ(ScriptedServer(options).Answer(signUp).status, status) << table;
    }
}

TEST_F(ServerFaults, AReadOnlyCopyOfItsFolderCanBeWrittenAgain) {
    ServerOptions options = ScriptedServer::QuickOptions();
    options.folder = folder.Path("copy");
    std::optional<ScriptedServer>(options).reset();
    std::filesystem::permissions(options.folder + "/server.db", std::filesystem::perms{0400});
    std::filesystem::permissions(options.folder, std::filesystem::perms{0500});
    ScriptedServer another(options);
    for (const auto& entry : std::filesystem::directory_iterator(options.folder)) {
        EXPECT_EQ(entry.status().permissions(), std::filesystem::perms{0600}) << entry.path();
    }
    EXPECT_EQ(std::filesystem::status(options.folder).permissions(), std::filesystem::perms{0700});
}

}  // namespace
