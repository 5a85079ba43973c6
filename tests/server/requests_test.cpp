/*
 * Plays faults on a scripted server and checks which replies change the shared connection status,
 * when a failed request goes out again and when the client gives up. A test scripts the fault for
 * an address, lets the client send, then reads the status or counts what arrived. The status
 * outlives the request that set it, so the order of steps matters. The last test needs no server
 * and calls plain helpers.
 */
#include "engine/core/clock.h"
#include "engine/text/date_time.h"
#include "records/database_handler.h"
#include "server/check_internet_connection.h"
#include "tests/server/client_fixture.h"

namespace {

const std::string PROBE = "/api/probe";

class Requesting : public ClientFixture {
protected:
    Requesting() {
        LaunchSignedOut();
        Wait(2);
    }

    int Ping(ServerFault fault) {
        server.Script(Profile::API_PING, std::move(fault));
        Finish(CheckInternetConnection::instance->PingServer());
        return CheckInternetConnection::instance->PingServerResult;
    }
};

TEST_F(Requesting, OnlySuccessTimeOutAndSilenceChangeTheSharedStatus) {
    // The status carries over from row to row: 404 keeps the 1 of the 200, 500 keeps the 0 of the
    // 504, and 401 keeps the -1 of the cut connection. In another order these rows would need
    // other values.
    const std::pair<ServerFault, int> steps[] = {
        {{.status = 200}, 1}, {{.status = 404}, 1},   {{.status = 504}, 0},
        {{.status = 500}, 0}, {{.cutOff = true}, -1}, {{.status = 401}, -1},
    };
    for (const auto& [fault, status] : steps) {
        EXPECT_TRUE(DatabaseHandler::instance->internetErrorHandler());
        server.Script(PROBE, fault);
        Profile::instance->Send(ApiCall(PROBE));
        RunFrames(2);
        EXPECT_EQ(DatabaseHandler::instance->internetStatus, status) << fault.status.value_or(0);
    }
    EXPECT_FALSE(DatabaseHandler::instance->internetErrorHandler());
    EXPECT_TRUE(DatabaseHandler::instance->internetErrorHandler());
}

TEST_F(Requesting, ThePingTellsItsThreeOutcomesAndEndsAfterFiveSeconds) {
    EXPECT_EQ(Ping({.status = 302}), 1);
    EXPECT_EQ(Ping({.status = 504}), 0);
    EXPECT_EQ(Ping({.status = 500}), -1);

    const float start = Clock::Now();
    EXPECT_EQ(Ping({.held = true}), 0);
    EXPECT_NEAR(Clock::Now() - start, 5, 0.1);
    // Mending comes after the ping has given up, so a reply that arrives now must leave the 0 in
    // place.
    server.Mend();
    Wait(1);
    EXPECT_EQ(DatabaseHandler::instance->internetStatus, 0) << "a late reply must not count";
    EXPECT_FALSE(CheckInternetConnection::instance->Get<HTTP>());
}

TEST_F(Requesting, AWriteIsSentAgainOnlyWhileTheServerAnswersThePing) {
    auto sendings = [&](ServerFault fault) {
        server.ForgetReceived();
        server.Script("", {.status = 200});
        server.Script(PROBE, fault);
        Finish(Profile::instance->SendWhileReachable(ApiCall(PROBE, "{}")));
        return server.Count(PROBE);
    };
    // A lasting 500 ends after the first sending and ten repeats. With two faults the third
    // sending succeeds, and with a ping answered by 504 no repeat follows.
    EXPECT_EQ(sendings({.status = 500}), 11);
    EXPECT_EQ(sendings({.status = 500, .times = 2}), 3);
    server.Script(Profile::API_PING, {.status = 504});
    EXPECT_EQ(sendings({.status = 500}), 1);
}

TEST_F(Requesting, NothingIsSentAgainOnceFifteenSecondsHavePassed) {
    server.Script(PROBE, {.status = 500, .held = true});
    const ::Run sending = Profile::instance->StartRoutine(Profile::instance->SendWhileReachable(ApiCall(PROBE, "{}")));
    // Each round holds the reply for 4 seconds and lasts 4.5, so the failures arrive at about 4,
    // 8.5, 13 and 17.5 seconds. The first three still lead to a repeat, the fourth comes after 15,
    // which makes four sendings.
    for (int silence = 0; silence < 6; ++silence) {
        Wait(4);
        server.Release();
        Wait(0.5f);
    }
    EXPECT_FALSE(sending.IsRunning());
    EXPECT_EQ(server.Count(PROBE), 4);
}

TEST_F(Requesting, TheVersionCheckIsSentAgainWithoutTheApplicationsName) {
    server.Script(Profile::API_CHECKVERSION, {.status = 504, .times = 1});
    TypeAndLogIn(ANN);
    UntilScene("main");
    const auto checks = server.Received(Profile::API_CHECKVERSION);
    ASSERT_EQ(checks.size(), 2u);
    EXPECT_THAT(checks[0].target, testing::HasSubstr("?application=vennora&version="));
    EXPECT_THAT(checks[1].target, testing::HasSubstr("?version="));
}

TEST_F(Requesting, TheFilesOfGuidesAndHeadbandsKeepEachKeysFirstGoodLine) {
    // A line without a comma and one without a number are skipped, the carriage return after 2
    // does no harm, and the later 3 loses to it.
    Files::Write(Path("FirstTimePlayer.txt"), "junk\na@b,x\na@b,2\r\na@b,3\n");
    std::map<std::string, int> guides;
    Profile::instance->readFirstTimeLocalFile(guides);
    EXPECT_EQ(guides, (std::map<std::string, int>{{"a@b", 2}}));

    std::map<std::string, std::string> known, read;
    EXPECT_TRUE(Profile::instance->writeUUID("AA:01", "1,5", known));
    EXPECT_FALSE(Profile::instance->writeUUID("AA:01", "2", known));
    Profile::instance->readBlueToothLocalFile(read);
    EXPECT_EQ(read, (std::map<std::string, std::string>{{"AA:01", "1,5"}}));
}

TEST(ProfileHelpers, DatesAgesAndAddresses) {
    Clock::SetWallTime(DateTime(2030, 6, 15).UnixMilliseconds());
    // In June 2030 month 5 already counts towards the age and month 6 does not. Month 12 leaves
    // the bare year, which then reads as no date and gives 1.
    EXPECT_EQ(Profile::mmyyyyToAge(Profile::CheckDate("5", "2017")), 13);
    EXPECT_EQ(Profile::mmyyyyToAge(Profile::CheckDate("6", "2017")), 12);
    EXPECT_EQ(Profile::CheckDate("12", "2017"), "2017");
    for (const char* noDate : {"", "2017", "xx2017", "132017"}) EXPECT_EQ(Profile::mmyyyyToAge(noDate), 1) << noDate;

    EXPECT_EQ(Profile::SetQueryString({{"max", "300"}, {"at", "1:2+é&"}}), "?max=300&at=1%3A2%2B%C3%A9%26");
    // What follows "/api/common/" is kept up to the space or query; an address without that part
    // gives an empty text.
    EXPECT_EQ(HTTP::pingAPIFilter("https://h/api/common/gameState/1 ?a=b"), "gameState/1");
    EXPECT_EQ(HTTP::pingAPIFilter("https://h/registration"), "");
}

}  // namespace
