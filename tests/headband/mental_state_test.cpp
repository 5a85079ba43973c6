/*
 * Follows what a finished play leaves behind, from the values in the headband handler's buffer to
 * the request that the server receives. The fixture signs in as a guest and collects samples and
 * markers; the tests script the server's answer and save. They then compare the request body, the
 * fallback file and the session id in the profile. The file must exist while the answer is
 * outstanding and go once the upload has succeeded.
 */
#include "engine/storage/files.h"
#include "headband/eeg_handler.h"
#include "headband/mental_state_data_handler.h"
#include "server/profile.h"
#include "tests/support/session_fixture.h"

namespace {

const std::string COMPLETED = "2021-03-04T05:06:07Z";
const std::string& UPLOAD = Endpoints::API_UPLOADMENTALSTATESESSION;

/// A play with two samples and two markers.
class MentalStateTest : public SessionFixture {
protected:
    MentalStateTest() {
        SignInAsGuest(*this);
        recorder = MentalStateDataHandler::instance;
        for (std::array<float, 4> states : {std::array<float, 4>{0.2f, 9, 50, 0.75f}, {0.1f, 9, 62.5f, 1}}) {
            // Sent and stored samples hold the third value, then the first and the fourth:
            // 50.00,0.20,0.75. The 9 must not turn up.
            EEGHandler::instance->EEG_MentalStateBuffer = states;
            recorder->CollectMentalStateData();
        }
        recorder->CollectSessionEvents("3.5,\"Crash\"|");
        recorder->CollectSessionEvents("7.0,Jump|");
    }

    void Save() {
        recorder->SaveMentalStateData(COMPLETED);
        WaitUntil([&] { return !recorder->UploadingMentalStateData; }, "the upload");
    }

    Ref<MentalStateDataHandler> recorder;
    const std::string file = Files::InDataFolder("2021-03-04T05-06-07Z.ms");
};

TEST_F(MentalStateTest, TheSessionIsSentAndALargeIdComesBackWhole) {
    // 16777217 is 2^24 + 1, the first whole number that a float cannot hold; read through one, it
    // would come back as 16777216.
    server.Script(UPLOAD, {.body = R"({"id": 16777217})"});
    Save();
    EXPECT_EQ(server.Received(UPLOAD).at(0).body,
              R"({ "mentalState": "50.00,0.20,0.75|62.50,0.10,1.00", "sessionEvents": "3.5,\"Crash\"|7.0,Jump" })");
    EXPECT_EQ(Profile::instance->mentalStateSessionId, 16777217);
    EXPECT_FALSE(Files::Exists(file));
}

TEST_F(MentalStateTest, UnansweredForFifteenSecondsItWaitsInAFile) {
    server.Script(UPLOAD, {.held = true});
    recorder->SaveMentalStateData(COMPLETED);
    // 14.8 and then 0.4 seconds put the two looks on either side of the limit.
    Wait(14.8f);
    EXPECT_TRUE(recorder->UploadingMentalStateData);
    EXPECT_TRUE(Files::Exists(file)) << "the app may end now";
    Wait(0.4f);
    EXPECT_FALSE(recorder->UploadingMentalStateData);
    EXPECT_EQ(Files::Read(file), "50.00,0.20,0.75|62.50,0.10,1.00\n3.5,\"Crash\"|7.0,Jump\n");
    EXPECT_EQ(Profile::instance->mentalStateSessionId, 0);
}

TEST_F(MentalStateTest, AFileWithAnEmptyLineIsNotFilledUpFromThePresentPlayAndStaysUntilItIsSent) {
    // The first line holds the samples and the second the markers, so this file has markers only.
    Files::Write(file, "\n1.0,Old\n");
    server.Script(UPLOAD, {.status = 500, .times = 1});
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(recorder->LoadFallBackFile(COMPLETED));
        Save();
        EXPECT_EQ(server.Received(UPLOAD).at(attempt).body, R"({ "mentalState": "", "sessionEvents": "1.0,Old" })");
    }
    EXPECT_FALSE(recorder->LoadFallBackFile(COMPLETED));
    EXPECT_GT(Profile::instance->mentalStateSessionId, 0);
}

}  // namespace
