/*
 * Exchanges assessments and training runs between the device and a scripted server and checks that
 * neither side loses, doubles or revives one. The handler keeps the device's records; Profile
 * sends the requests and holds the server's last lists in tmpAssessmentRecord and
 * tmpTrainingRecord. An uploadStatus of 0 means that a record still has to be sent, 1 that it
 * agrees with the server, and -1 that it has to be deleted there. Runs refer to assessments by id,
 * so an id that was made up offline must be replaced wherever it is used.
 */
#include "engine/storage/preferences.h"
#include "records/database_handler.h"
#include "records/rows/completed_training_record.h"
#include "server/replies.h"
#include "tests/server/client_fixture.h"
#include "tests/support/logged.h"

namespace {

using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;

// An id given without the server. It appears in the offline assessment and in the run that starts
// from it, so a test can see whether both move to the server's id.
constexpr int PROVISIONAL = 123456;
const std::string ASSESSMENTS = Profile::API_ASSESSMENTRECORD;
const std::string TRAININGS = Profile::API_TRAININGRECORDS;

const AssessmentRecord OFFLINE_ASSESSMENT{.assessmentID = PROVISIONAL,
                                          .assessmentDate = "2020-03-01T10:00:00Z",
                                          .assessmentType = "TARVEL_02",
                                          .ageGroup = 3,
                                          .score_Q1 = 5,
                                          .score_Q7 = 2,
                                          .score_Total = 7,
                                          .memoryComponentJson = "[[3,5,33.33]]"};

TrainingRecord OfflineTraining() {
    TrainingRecord record{.a_id = 654321,
                          .CompletedDays = 2,
                          .CompletedSessionsOfToday = 1,
                          .StartDate = "2020-03-02T10:00:00Z",
                          .startAssessment = PROVISIONAL,
                          .status = Training_Status::IN_PROGRESS,
                          .trainingProgramme = 4,
                          .lastAttemptDate = "2020-03-04T10:00:00Z",
                          .AccumBrainScoreOfToday = 70};
    record.SetBrainScores({61, 62});
    return record;
}

class RecordSyncTest : public ClientFixture {
protected:
    void SetUp() override {
        SignInAnn();
        records = DatabaseHandler::instance;
        // The log-in makes requests of its own, which would otherwise be counted in the tests.
        server.ForgetReceived();
    }

    void Sync() {
        // The assessments go first, because a run is sent with the id of its assessment, and that
        // is known only once the assessment has been created.
        Finish(records->SyncAssessmentData());
        Finish(records->SyncTrainingData());
    }

    // Leaves both records on both sides under the id 1 and with uploadStatus 1, the starting point
    // for tests of later changes.
    void StoreAndSyncBoth() {
        records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
        records->UpdateTrainingRecord(OfflineTraining());
        Sync();
        server.ForgetReceived();
    }

    std::vector<std::string> Posted(const std::string& api) {
        std::vector<std::string> bodies;
        for (const ServerRequest& request : server.Received(api)) {
            // The lists are fetched from the same address with GET, so only a POST shows that a
            // record was created.
            if (request.method == "POST") bodies.push_back(request.body);
        }
        return bodies;
    }

    /// Makes the change once the synchronisation has posted to `api`, before it has read the reply.
    void SyncAndChangeDuring(const std::string& api, const std::function<void()>& change) {
        // An earlier post to the same address would end the wait below at once, so the requests
        // are forgotten first.
        server.ForgetReceived();
        records->StartRoutine(records->SyncAssessmentData());
        const ::Run trainings = records->StartRoutine(records->SyncTrainingData());
        // The server has the request now, but the routine has not yet handled the reply. A change
        // made here shows whether the reply overwrites it.
        WaitUntil([&] { return !Posted(api).empty(); }, api);
        change();
        WaitUntil([&] { return !trainings.IsRunning(); }, "the synchronisation's end");
    }

    // Throws if there is no record, which fails the test at the place where one was expected.
    AssessmentRecord Assessment() { return records->QueryAssessmentRecord().at(0); }
    TrainingRecord Training() { return records->QueryTrainingRecord().at(0); }

    Ref<DatabaseHandler> records;
};

TEST_F(RecordSyncTest, OfflineRecordsAreCreatedAndTakeTheServersIds) {
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    records->UpdateTrainingRecord(OfflineTraining());
    Sync();

    // The seven scores go as one array, here with 5 for score_Q1 and 2 for score_Q7, and the
    // components without a value go as null.
    EXPECT_THAT(Posted(ASSESSMENTS),
                ElementsAre(R"({"ageGroup":3,"assessmentDate":"2020-03-01T10:00:00Z","memoryComponent":[[3,5,33.33]],)"
                            R"("attentionComponent":null,"spatialComponent":null,"decisionFlexibilityComponent":null,)"
                            R"("components":[5,0,0,0,0,0,2],"overallScore":7,"type":"TARVEL_02"})"));
    AssessmentRecord assessment = OFFLINE_ASSESSMENT;
    assessment.assessmentID = assessment.uploadStatus = 1;
    assessment.userID = Profile::userId;
    // The text is stored as the server's JSON has it, with its quotation marks, and a missing date
    // becomes the word null. Later comparisons and updates have to reckon with this.
    assessment.assessmentType = "\"TARVEL_02\"";
    EXPECT_THAT(records->QueryAssessmentRecord(), ElementsAre(assessment));

    EXPECT_THAT(Posted(TRAININGS),
                ElementsAre(testing::StartsWith(
                    R"({"completedDays":2,"completedSessionsToday":1,"startAssessment":1,"status":"IN_PROGRESS",)"
                    R"("trainingProgramme":4,"startDate":"2020-03-02T10:00:00Z",)"
                    R"("averageBrainScores":{"averageBrainScores":[0,0,)")));
    TrainingRecord training = OfflineTraining();
    training.a_id = training.startAssessment = training.uploadStatus = 1;
    training.user = Profile::userId;
    training.StartDate = "\"2020-03-02T10:00:00Z\"";
    training.EndDate = "null";
    // Reading the scores and setting them again brings them into the form that they have after the
    // exchange.
    training.SetBrainScores(training.BrainScores());
    EXPECT_THAT(records->QueryTrainingRecord(), ElementsAre(training));
}

TEST_F(RecordSyncTest, AChangeOutlivesAFailedUpdateAndIsSentWithoutTheStoredQuotes) {
    StoreAndSyncBoth();
    AssessmentRecord assessment = Assessment();
    assessment.score_Total = 9;
    // The last argument sets uploadStatus back to 0; without it the change would not be sent.
    records->UpdateAssessmentRecord(assessment, true, 0);
    records->UpdateTrainingRecord(Training(), {61, 62, 63}, true, 0);

    // Each record meets its own kind of failure once: an error status, and a foreign page with a
    // status of success. Both must leave the record marked as unsent.
    server.Script(Profile::API_UPDATEASSESSMENTRECORD, {.status = 500, .times = 1});
    server.Script(Profile::API_UPDATETRAININGRECORD, {.body = "<html>Welcome to the hotel</html>", .times = 1});
    Sync();
    EXPECT_EQ(Assessment().uploadStatus, 0);
    EXPECT_EQ(Training().uploadStatus, 0);
    Sync();

    // The records are known to the server, so the second attempt must update them and not create
    // them anew.
    EXPECT_THAT(Posted(ASSESSMENTS), IsEmpty());
    EXPECT_THAT(Posted(TRAININGS), IsEmpty());
    EXPECT_EQ(Assessment(), assessment);
    EXPECT_EQ(Training().BrainScores()[2], 63);
    EXPECT_EQ(Training().uploadStatus, 1);
    // The type is stored with quotation marks but goes out without them; sent as stored, it would
    // gain another pair with each update. Unlike in the creation, the component is sent as a text.
    EXPECT_EQ(Posted(Profile::API_UPDATEASSESSMENTRECORD).back(),
              R"({"ageGroup":3,"components":[5,0,0,0,0,0,2],"overallScore":9,"memoryComponent":"[[3,5,33.33]]",)"
              R"("attentionComponent":"","spatialComponent":"","decisionFlexibilityComponent":"",)"
              R"("assessmentDate":"2020-03-01T10:00:00Z","type":"TARVEL_02"})");
    EXPECT_THAT(Posted(Profile::API_UPDATETRAININGRECORD).back(),
                testing::EndsWith(R"("startDate":"2020-03-02T10:00:00Z","lastAttemptedDate":"2020-03-04T10:00:00Z"})"));
}

TEST_F(RecordSyncTest, TrainingsThatAreSentAlreadyFollowTheirAssessmentToItsNewId) {
    TrainingRecord training = OfflineTraining();
    // Start and end refer to the same assessment, so both references have to be replaced, in the
    // run and in the completed record below.
    training.endAssessment = PROVISIONAL;
    records->UpdateTrainingRecord(training);
    records->UpdateCompletedTrainingRecord(1, 4, "", "", PROVISIONAL, PROVISIONAL, 60);
    Sync();
    // The run is sent before its assessment and counts as finished. The new id must reach it all
    // the same, on the device and on the server.
    ASSERT_EQ(Training().uploadStatus, 1);

    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    Sync();
    const TrainingRecord onServer = Profile::instance->tmpTrainingRecord.at(0);
    const CompletedTrainingRecord completed = records->QueryCompletedTrainingRecord().at(0);
    EXPECT_THAT((std::array{Training().startAssessment, Training().endAssessment, onServer.startAssessment,
                            onServer.endAssessment, completed.StartAssessmentRecID, completed.EndAssessmentRecID}),
                testing::Each(Assessment().assessmentID));
}

TEST_F(RecordSyncTest, AChangeWhileARecordIsBeingSentIsSentNextTime) {
    // Reads the record again at the moment of the change, since its id may have been replaced
    // since the test stored it.
    auto raiseScore = [&] {
        AssessmentRecord changed = Assessment();
        ++changed.score_Total;
        records->UpdateAssessmentRecord(changed, true, 0);
    };
    auto completeDay = [&] {
        TrainingRecord changed = Training();
        ++changed.CompletedDays;
        records->UpdateTrainingRecord(changed, changed.BrainScores(), true, 0);
    };
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    // The score goes from 7 to 8 during the creation and from 8 to 9 during the update. Each reply
    // confirms the older state and must not mark the newer one as sent.
    SyncAndChangeDuring(ASSESSMENTS, raiseScore);
    ASSERT_EQ(Assessment().score_Total, 8);
    SyncAndChangeDuring(Profile::API_UPDATEASSESSMENTRECORD, raiseScore);
    // The run is stored only now, so the rounds above deal with the assessment alone. Its days go
    // from 2 to 3 and then to 4.
    records->UpdateTrainingRecord(OfflineTraining());
    SyncAndChangeDuring(TRAININGS, completeDay);
    ASSERT_EQ(Training().CompletedDays, 3);
    SyncAndChangeDuring(Profile::API_UPDATETRAININGRECORD, completeDay);
    Sync();
    EXPECT_EQ(Profile::instance->tmpAssessmentRecord.at(0).score_Total, 9);
    EXPECT_EQ(Profile::instance->tmpTrainingRecord.at(0).CompletedDays, 4);
}

TEST_F(RecordSyncTest, ARunThatIsCancelledWhileItIsBeingSentDoesNotComeBack) {
    const std::pair<std::string, std::function<void()>> cancellations[] = {
        {Profile::API_UPDATETRAININGRECORD, [&] { records->UpdateTrainingRecordUploadStatus(Training().a_id, -1); }},
        {TRAININGS, [&] { records->RemoveTrainingRecord(Profile::userId, Training().a_id); }},
    };
    for (const auto& [api, cancel] : cancellations) {
        records->UpdateTrainingRecord(OfflineTraining());
        SyncAndChangeDuring(api, cancel);
        // Another synchronisation follows, since a run left behind on the server would come back
        // with its list.
        Sync();
        EXPECT_THAT(records->QueryTrainingRecord(), IsEmpty()) << api;
    }
}

TEST_F(RecordSyncTest, ADeletedTrainingStaysUntilTheServerHasLetGoOfIt) {
    StoreAndSyncBoth();
    records->UpdateTrainingRecordUploadStatus(1, -1);
    // The server has no run with this id. There is nothing to delete there, so its row can go in
    // the first synchronisation.
    records->UpdateTrainingRecord({.a_id = 999999, .uploadStatus = -1});

    // The deletion fails once. If the row were dropped now, the server's copy would return as a
    // new run.
    server.Script(TRAININGS + "/1", {.status = 500, .times = 1});
    Sync();
    EXPECT_THAT(records->QueryTrainingRecord(), ElementsAre(Field(&TrainingRecord::uploadStatus, -1)));
    Sync();
    EXPECT_THAT(records->QueryTrainingRecord(), IsEmpty());
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, IsEmpty());
}

TEST_F(RecordSyncTest, NothingIsSentOrChangedWithoutTheServersLists) {
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    records->UpdateTrainingRecord(OfflineTraining());
    records->UpdateTrainingRecord({.a_id = 7, .uploadStatus = -1});
    const std::vector<TrainingRecord> before = records->QueryTrainingRecord();

    // An error status, a valid object without a list, and a lost connection. None of them says
    // that the server is empty, so records must be neither created nor deleted on the strength of
    // it.
    for (const ServerFault& fault : {ServerFault{.status = 500}, {.body = "{}"}, {.cutOff = true}}) {
        server.Script(ASSESSMENTS, fault);
        server.Script(TRAININGS, fault);
        Sync();
    }
    EXPECT_THAT(server.Received(), testing::Each(Field(&ServerRequest::method, "GET")));
    EXPECT_THAT(records->QueryAssessmentRecord(), ElementsAre(OFFLINE_ASSESSMENT));
    EXPECT_EQ(records->QueryTrainingRecord(), before);
}

TEST_F(RecordSyncTest, ARecordIsNotDoubledByALostReplyOrByTwoRunsAtOnce) {
    StoreAndSyncBoth();
    // As after a creation that the server took but could not answer: its copy lies beside the unsent record.
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    records->UpdateTrainingRecord(OfflineTraining());

    // This run is not waited for, so two synchronisations work on the same assessment at once.
    records->StartRoutine(records->SyncAssessmentData());
    Sync();
    EXPECT_THAT(Posted(ASSESSMENTS), IsEmpty());
    EXPECT_THAT(Posted(TRAININGS), IsEmpty());
    // The unsent record is recognised as the server's copy and takes its id instead of being
    // created a second time.
    EXPECT_THAT(records->QueryAssessmentRecord(), ElementsAre(Field(&AssessmentRecord::assessmentID, 1)));
    EXPECT_THAT(records->QueryTrainingRecord(), ElementsAre(Field(&TrainingRecord::a_id, 1)));
}

TEST_F(RecordSyncTest, AnAssessmentThatTheServerMayStillStoreIsNotSentAgainForAMinute) {
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    // Held requests reach the server but are answered only at a Release. The first Release lets
    // the list through, and the creation that follows is held in turn.
    server.Script(ASSESSMENTS, {.held = true});
    records->StartRoutine(records->SyncAssessmentData());
    WaitUntil([&] { return server.Count(ASSESSMENTS) == 1; }, "the server's list");
    server.Release();
    WaitUntil([&] { return !Posted(ASSESSMENTS).empty(); }, "the creation");

    // As the end of the app does.
    Profile::instance->StopAllProcess();
    // Reading the preferences again stands for a new start of the app: the note of the unanswered
    // creation must have been stored, not just kept in memory.
    Preferences::Reload();
    server.Script(ASSESSMENTS, {});
    // The list does not show the assessment yet, because its creation is still held. It must not
    // be taken as proof that the creation failed.
    Sync();
    server.Release();
    // A little more than the minute during which the record is not sent again. By then the server
    // has stored it, so it is found in the list and takes its id.
    Wait(65);
    Sync();
    EXPECT_EQ(Posted(ASSESSMENTS).size(), 1u);
    EXPECT_THAT(records->QueryAssessmentRecord(), ElementsAre(Field(&AssessmentRecord::assessmentID, 1)));
}

TEST_F(RecordSyncTest, ARunWhoseCreationWasNotAnsweredIsFoundAgainBeforeItIsSentOrDeleted) {
    // With 0 the run goes on, with -1 it was cancelled before the device learnt its id. In both
    // cases the copy on the server has to be found first.
    for (const int status : {0, -1}) {
        SCOPED_TRACE(status);
        // The server stores the run, but the connection breaks before its reply, so the device
        // learns no id.
        server.Script(TRAININGS, {.cutOff = true});
        Finish(Profile::instance->CreateTrainingRecordtRecord(OfflineTraining()));
        server.Mend();
        TrainingRecord run = OfflineTraining();
        run.uploadStatus = status;
        records->UpdateTrainingRecord(run);
        // The completed run has the start of the deleted one, and may not take its id.
        run.a_id = 777777;
        run.status = Training_Status::COMPLETED;
        run.uploadStatus = 0;
        if (status == -1) records->UpdateTrainingRecord(run);
        Sync();
        // In the second round the cancelled run has gone from the server and the completed one has
        // been created for itself. Matching by start time alone would have deleted or kept the
        // wrong one.
        EXPECT_THAT(Profile::instance->tmpTrainingRecord,
                    ElementsAre(Field(&TrainingRecord::status,
                                      status == -1 ? Training_Status::COMPLETED : Training_Status::IN_PROGRESS)));
        EXPECT_EQ(Training().a_id, Profile::instance->tmpTrainingRecord.at(0).a_id);
        // Clears both sides, so that the next round begins without a run.
        records->UpdateTrainingRecordUploadStatus(Training().a_id, -1);
        Sync();
    }
}

TEST_F(RecordSyncTest, AServerThatHasLostItsDataGetsAllRecordsAgain) {
    StoreAndSyncBoth();
    // The assessment had been sent and is missing now as well. That marks a loss of data on the
    // server and not a run that was ended elsewhere, so both records are sent again.
    Finish(Profile::instance->DeleteAssessmentByID(1));
    Finish(Profile::instance->DeleteTrainingRecordByID(1));
    Sync();
    EXPECT_THAT(Profile::instance->tmpAssessmentRecord,
                ElementsAre(Field(&AssessmentRecord::assessmentType, "\"TARVEL_02\"")));
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, ElementsAre(Field(&TrainingRecord::CompletedDays, 2)));
    EXPECT_EQ(Training().startAssessment, Assessment().assessmentID);
    // No status is above 1, so a sum of 2 means that both records are marked as sent.
    EXPECT_EQ(Training().uploadStatus + Assessment().uploadStatus, 2);
}

TEST_F(RecordSyncTest, ARunThatWasEndedOnAnotherDeviceStaysEndedWhileTheFirstAssessmentIsUnsent) {
    records->UpdateTrainingRecord(OfflineTraining());
    Sync();
    // The server has no assessment here either, but this one was never sent, so its absence is no
    // sign of lost data. The missing run therefore counts as ended and goes.
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    Finish(Profile::instance->DeleteTrainingRecordByID(1));
    Sync();
    EXPECT_THAT(records->QueryTrainingRecord(), IsEmpty());
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, IsEmpty());
    EXPECT_EQ(Assessment().uploadStatus, 1);
}

TEST_F(RecordSyncTest, ACancelledRunLetsGoOfItsIdWhichAServerWithoutDataGivesToAnother) {
    StoreAndSyncBoth();
    records->UpdateTrainingRecordUploadStatus(1, -1);
    Finish(Profile::instance->DeleteAssessmentByID(1));
    Finish(records->SyncAssessmentData());
    // After its loss the server gives out its ids from the start, so 1 may soon belong to another
    // run. The waiting deletion must not strike that one.
    EXPECT_NE(Training().a_id, 1);
    EXPECT_EQ(Training().uploadStatus, -1);
}

TEST_F(RecordSyncTest, OfOneProgrammeBegunOnTwoDevicesTheFurtherRunStands) {
    // The device's run has 2 completed days, so it stands against 1 and gives way to 5.
    for (const int daysThere : {1, 5}) {
        SCOPED_TRACE(daysThere);
        TrainingRecord there = OfflineTraining();
        // The start differs from the device's run, so it is the common programme that makes the
        // two rivals.
        there.StartDate = "2020-03-01T08:00:00Z";
        there.CompletedDays = daysThere;
        Finish(Profile::instance->CreateTrainingRecordtRecord(there));
        records->UpdateTrainingRecord(OfflineTraining());
        Sync();
        EXPECT_EQ(Training().CompletedDays, std::max(daysThere, 2));
        // The run left on the server must equal the device's in every field, its id included.
        EXPECT_THAT(Profile::instance->tmpTrainingRecord, ElementsAre(Training()));
        records->UpdateTrainingRecordUploadStatus(Training().a_id, -1);
        Sync();
    }
}

TEST_F(RecordSyncTest, OfTwoRunsOfOneProgrammeOnTheServerTheFurtherIsLeft) {
    // The furthest run is the middle one, so keeping simply the first or the last would fail.
    for (const int days : {1, 5, 3}) {
        TrainingRecord run = OfflineTraining();
        run.CompletedDays = days;
        Finish(Profile::instance->CreateTrainingRecordtRecord(run));
    }
    Sync();
    EXPECT_EQ(Training().CompletedDays, 5);
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, ElementsAre(Training()));
}

TEST_F(RecordSyncTest, AfterAServersLossTheFurtherStateStandsWhicheverDeviceWasFirstToSendItsOwn) {
    StoreAndSyncBoth();
    TrainingRecord further = Training();
    further.CompletedDays = 5;
    // UpdateTrainingRecord stores the record with its own status here, so it has to be 0 for the
    // five days to be sent.
    further.uploadStatus = 0;
    records->UpdateTrainingRecord(further);
    Sync();
    Finish(Profile::instance->DeleteTrainingRecordByID(1));
    // This is what another device does that synchronises first after the loss: it creates the run
    // anew with its older state of 2 days.
    Finish(Profile::instance->CreateTrainingRecordtRecord(OfflineTraining()));
    Sync();
    // The list now shows fewer days than the device has. The 5 must go to the server, not the 2 to
    // the device.
    EXPECT_EQ(Training().CompletedDays, 5);
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, ElementsAre(Training()));
}

TEST_F(RecordSyncTest, ARunThatIsBegunAnewTakesNothingFromTheOneThatIsStillToBeDeleted) {
    StoreAndSyncBoth();
    records->UpdateTrainingRecordUploadStatus(1, -1);
    // The new run has the same programme, but no completed days yet. The old one has 2 and would
    // win if the further of the two were kept.
    records->UpdateTrainingRecord({.a_id = 777777, .StartDate = "2020-03-05T10:00:00Z", .trainingProgramme = 4});
    // The deletion fails once, so during the first synchronisation the old run is still on the
    // server beside the new one.
    server.Script(TRAININGS + "/1", {.status = 500, .times = 1});
    Sync();
    Sync();
    EXPECT_THAT(records->QueryTrainingRecord(), ElementsAre(Field(&TrainingRecord::CompletedDays, 0)));
    EXPECT_THAT(Profile::instance->tmpTrainingRecord, ElementsAre(Training()));
}

TEST_F(RecordSyncTest, WhatCannotBeReadOnTheServerIsNeitherSentAnewNorRemoved) {
    StoreAndSyncBoth();
    const std::vector<AssessmentRecord> assessments = records->QueryAssessmentRecord();
    const std::vector<TrainingRecord> trainings = records->QueryTrainingRecord();
    for (const std::string& api : {ASSESSMENTS, TRAININGS}) {
        // The entry has the user's id and a record's id, but none of the other values. It proves
        // that something is there, so the device's record must be neither sent again nor removed
        // as deleted.
        server.Script(api, {.body = fmt::format(R"({{"data":[{{"id":1,"user":{{"id":{}}}}}]}})", Profile::userId)});
        Sync();
        EXPECT_THAT(server.Received(), testing::Each(Field(&ServerRequest::method, "GET"))) << api;
        EXPECT_EQ(records->QueryAssessmentRecord(), assessments) << api;
        EXPECT_EQ(records->QueryTrainingRecord(), trainings) << api;
    }
}

TEST_F(RecordSyncTest, ARunThatWasEndedOnAnotherDeviceGoesWithTheNextLogIn) {
    StoreAndSyncBoth();
    server.Script(TRAININGS, {.status = 500});
    // A run is removed when the server's list no longer has it. A list that fails to arrive must
    // not have that effect.
    Sync();
    EXPECT_EQ(records->QueryTrainingRecord().size(), 1u) << "the list could not be read";
    server.Mend();
    Finish(Profile::instance->DeleteTrainingRecordByID(1));
    // The whole synchronisation is run here, as at a log-in, and not the two steps for the records
    // alone.
    Finish(records->CheckSynchroize());
    EXPECT_THAT(records->QueryTrainingRecord(), IsEmpty());
    // The assessment is still on the server and shows that its data is not lost, so only the run
    // goes.
    EXPECT_EQ(records->QueryAssessmentRecord().size(), 1u);
}

TEST_F(RecordSyncTest, NothingIsExchangedForAUserWithoutAnId) {
    Profile::userId = 0;
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    records->UpdateTrainingRecord(OfflineTraining());
    Sync();
    // Not even the lists are asked for, because without an id no record could be matched to the
    // user.
    EXPECT_EQ(server.Count(), 0);
}

TEST_F(RecordSyncTest, TheListsOfTheUserBeforeEndNoRunOfOneWithoutAnId) {
    StoreAndSyncBoth();
    TrainingRecord run = OfflineTraining();
    // A run that counts as sent but is missing from a list is normally taken as ended elsewhere,
    // and this one is in neither list kept from before.
    run.uploadStatus = 1;
    records->UpdateTrainingRecord(run);
    // The lists in Profile still come from the user before. Comparing the run with them would
    // remove it.
    Profile::userId = 0;
    Finish(records->CheckSynchroize());
    EXPECT_EQ(records->CheckTrainingRecordByID(run.a_id), 1);
}

TEST_F(RecordSyncTest, OnlyTheUsersOwnSoundRecordsAreListed) {
    // Of the four entries only the first is taken. The second belongs to user 8, the third has its
    // id as a text, and the fourth is no object.
    server.Script(ASSESSMENTS, {.body = R"({"data":[
        {"id":77,"ageGroup":1,"overallScore":12,"components":[5,"x",3],"attentionComponent":[],"user":{"id":7}},
        {"id":78,"ageGroup":1,"overallScore":12,"user":{"id":8}},
        {"id":"79","ageGroup":1,"overallScore":12,"user":{"id":7}},
        7]})"});
    Finish(Profile::instance->QueryAssessmentRecord(7));
    // The "x" leaves score_Q2 unset, and the 3 after it still goes to score_Q3: a bad value is
    // passed over without moving the others. The missing date and type become the word null.
    EXPECT_THAT(Profile::instance->tmpAssessmentRecord, ElementsAre(AssessmentRecord{.assessmentID = 77,
                                                                                     .assessmentDate = "null",
                                                                                     .assessmentType = "null",
                                                                                     .ageGroup = 1,
                                                                                     .score_Q1 = 5,
                                                                                     .score_Q3 = 3,
                                                                                     .score_Total = 12,
                                                                                     .userID = 7,
                                                                                     .uploadStatus = 1}));
}

TEST_F(RecordSyncTest, TheShortUpdatesLeaveTheRestOfARecordAlone) {
    StoreAndSyncBoth();
    TrainingRecord ended = Training();
    ended.status = Training_Status::COMPLETED;
    ended.endAssessment = 5;
    // The short update does not send this value. The server keeps its 70, which the expected
    // record is given again below.
    ended.AccumBrainScoreOfToday = 0;
    Finish(Profile::instance->UpdateTrainingRecordByID(ended));
    Finish(
        Profile::instance->UpdateAssessmentByID(1, 4, "2020-03-01T10:00:00Z", {1, 2, 3, 4, 5, 6, 7}, 28, "TARVEL_02"));
    // Neither record is changed on the device, so the synchronisation takes the server's newer
    // state.
    Sync();

    ended.AccumBrainScoreOfToday = 70;
    EXPECT_EQ(Training(), ended);
    EXPECT_EQ(Assessment().score_Q6, 6);
    // The update by plain values has no components, and those already stored must survive it.
    EXPECT_EQ(Assessment().memoryComponentJson, OFFLINE_ASSESSMENT.memoryComponentJson);
}

TEST_F(RecordSyncTest, AnAssessmentOfPlainValuesIsCreatedFetchedAndDeleted) {
    const Ref<Profile> profile = Profile::instance;
    Finish(profile->CreateAssessmentRecord(4, "2020-03-01T10:00:00Z", "TARVEL_01", {1, 2, 3, 4, 5, 6, 7}, 28));
    // This creation leaves the components out altogether, while a whole record sends them as null.
    EXPECT_THAT(Posted(ASSESSMENTS),
                ElementsAre(R"({"ageGroup":4,"assessmentDate":"2020-03-01T10:00:00Z","components":[1,2,3,4,5,6,7],)"
                            R"("overallScore":28,"type":"TARVEL_01"})"));
    // The id comes from the reply to the creation, so that call has to be finished first.
    Finish(profile->GetAssessmentRecordByID(profile->createdAssessmentID));
    EXPECT_EQ(server.Received(ASSESSMENTS).back().target, "/api/myAssessmentRecords?id=1");

    Finish(profile->DeleteAssessmentByID(profile->createdAssessmentID));
    EXPECT_THAT(Posted("/api/deleteMyAssessmentRecords/1"), ElementsAre("1"));
    Finish(profile->QueryAssessmentRecord(Profile::userId));
    // The flag tells an empty list that was fetched from one that was never asked for.
    EXPECT_TRUE(profile->HasFetchedAssessmentRecordsFromServer && profile->tmpAssessmentRecord.empty());
}

TEST_F(RecordSyncTest, OneTrainingRecordIsFetchedByItsId) {
    StoreAndSyncBoth();
    // The first id exists and the second does not. The number found is visible only in the log, so
    // one matching line is expected for each.
    for (auto [id, line] : {std::pair(Training().a_id, "1 found: "), {99, "0 found: "}}) {
        Finish(Profile::instance->GetTrainingRecordByID(id));
        EXPECT_EQ(Logged(line), 1) << id;
        EXPECT_THAT(server.Received().back().target, testing::StartsWith(Profile::API_TRAININGRECORDS));
    }
}

TEST_F(RecordSyncTest, TheLogOutCheckSendsTheRecordsFirst) {
    records->UpdateAssessmentRecord(OFFLINE_ASSESSMENT);
    records->UpdateTrainingRecord(OfflineTraining());
    Tap("LogoutButton");
    // The pop-up appears when the check is over, so both records must already be marked as sent
    // when it is shown.
    UntilShown("LogoutPopup");
    EXPECT_EQ(Assessment().uploadStatus, 1);
    EXPECT_EQ(Training().uploadStatus, 1);
}

}  // namespace
