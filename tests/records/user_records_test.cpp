/*
 * Checks the records about a user other than plays: profile, last synchronisation, assessments,
 * trainings and calibrations. Several tests follow one record through its life: it is stored under
 * a local id, takes the server's id, is marked as sent and is perhaps deleted. At each stage the
 * handler's queries show whether the record counts as unsent, sent or due for deletion.
 */
#include <gmock/gmock.h>

#include "records/rows/assessment_record.h"
#include "records/rows/calibration_record.h"
#include "records/rows/training_record.h"
#include "records/rows/update_date.h"
#include "records/rows/user_profile.h"
#include "records/util.h"
#include "tests/records/records_fixture.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using UserRecordsTest = RecordsFixture;

TEST_F(UserRecordsTest, ThereIsAtMostOneProfile) {
    // With no profile stored, this update has no row to change and must not create one. Later the
    // second name replaces the first, and the same call sets the flag on the one row.
    handler->UpdateUserHeadGearHelp(true);
    EXPECT_FALSE(handler->QueryUserProfile());
    handler->UpdateUserProfile({.userName = "Ann"});
    handler->UpdateUserProfile({.userName = "Bo"});
    handler->UpdateUserHeadGearHelp(true);
    EXPECT_THAT(database.Select<UserProfile>(), ElementsAre(UserProfile{true, "Bo"}));
}

TEST_F(UserRecordsTest, OnlyTheLastSynchronisationIsRemembered) {
    EXPECT_FALSE(handler->QueryUpdateDate());
    for (const char* time : {"2020-03-17T08:00:00Z", "2020-03-18T09:00:00Z"}) handler->UpdateUpdateDate({time});
    EXPECT_EQ(handler->QueryUpdateDate().value().updateDate, "2020-03-18T09:00:00Z");
}

TEST_F(UserRecordsTest, AWeekStartsOnSundayEvenInTheYearBefore) {
    // 27 December 2020 is a Sunday and 2 January 2021 the Saturday after it, the first and last
    // days of one week.
    for (DateTime day : {DateTime(2020, 12, 27), DateTime(2021, 1, 2)}) {
        handler->CreateNewUser(day);
        const UserData& user = *handler->newUser;
        EXPECT_EQ(DateTime(user.week_year, user.week_month, user.week_day), DateTime(2020, 12, 27));
    }
    // Five hours behind UTC, midnight on 5 March is still 19:00 on 4 March. April has no 31st day,
    // so that date throws instead of rolling over into May.
    DateTime::SetTimeZone("-05:00");
    EXPECT_EQ(Util::ConvertDateTime(2020, 3, 5), DateTime(2020, 3, 4, 19));
    EXPECT_EQ(handler->GetLocalTime(), DateTime(2020, 3, 18, 7));
    EXPECT_THROW(Util::ConvertDateTime(2020, 4, 31), std::invalid_argument);
}

TEST_F(UserRecordsTest, AnAssessmentIsReplacedByItsIdAndTakesTheServersId) {
    // Two rows share the id on purpose: the update has to leave one row in place of both. The
    // record with id 5 is stored as already sent, so the query for unsent ones skips it.
    database.InsertAll<AssessmentRecord>({{.assessmentID = 123456}, {.assessmentID = 123456}});
    handler->UpdateAssessmentRecord({.assessmentID = 123456, .score_Total = 9}, false, 1);
    handler->UpdateAssessmentRecord({.assessmentID = 5}, true, 1);
    EXPECT_THAT(handler->QueryUnuplodedAssessmentRecord(),
                ElementsAre(AssessmentRecord{.assessmentID = 123456, .score_Total = 9}));

    // The id changes first, because the calls after it know the record as 77.
    handler->UpdateAssessmentID(123456, 77);
    handler->UpdateAssessmentUploadStatus(77, 1);
    EXPECT_EQ(handler->CheckAssessmentRecordByID(77), 1);
    EXPECT_EQ(handler->GetUnuploadedAssesmentRecordCount(), 0);

    // Passing false puts the sent record back among the unsent ones, with the seven scores in the
    // order given.
    handler->UpdateAssessmentRecord(77, 4, "today", "TARVEL_01", 8, {11, 12, 13, 14, 15, 16, 17}, 98, false, 1);
    EXPECT_THAT(handler->QueryUnuplodedAssessmentRecord(),
                ElementsAre(AssessmentRecord{77, "today", "TARVEL_01", 4, 11, 12, 13, 14, 15, 16, 17, 98, 8}));
}

TEST(AssessmentRecordTest, AComponentScoreIsTheWeightedSumRoundedUp) {
    // An exam holds a score, its maximum and a weight: 3/5 of 50 plus 2/4 of 50 is 30 + 25 = 55,
    // and a third of 100 rounds up to 34. An exam with a maximum of 0 or with missing numbers adds
    // nothing, but the text still comes back unchanged.
    const std::pair<std::string, int> cases[] = {{"[[3,5,50],[2,4,50]]", 55},
                                                 {"[[1,3,100]]", 34},
                                                 {"[[3,5,33.33],[4,4,33.33]]", 54},
                                                 {"[]", 0},
                                                 {"[[1,0,50],[1,2,50],[1]]", 25}};
    for (const auto& [text, score] : cases) {
        const AssessmentRecord::Exams exams = AssessmentRecord::GetComponentFromJson(text);
        EXPECT_EQ(AssessmentRecord::CalculateComponent(exams), score) << text;
        EXPECT_EQ(AssessmentRecord::GetComponentJson(exams), text);
    }
    EXPECT_THAT(AssessmentRecord::GetComponentFromJson("[[3,"), IsEmpty());
    // The result is held between 0 and 100. Infinity divided by infinity is not a number, and it
    // counts as 0.
    for (const auto& [exam, score] : std::initializer_list<std::pair<std::vector<float>, int>>{
             {{1e30f, 1, 100}, 100}, {{-4, 4, 100}, 0}, {{INFINITY, INFINITY, 100}, 0}})
        EXPECT_EQ(AssessmentRecord::CalculateComponent({exam}), score) << exam[0];
}

TEST_F(UserRecordsTest, ATrainingRecordGoesFromUnsentToSentToDeleted) {
    handler->UpdateTrainingRecord({.a_id = 123456});
    TrainingRecord record = handler->QueryUnuplodedTrainingRecord().at(0);
    // A new record starts with 56 zeros, 55 followed by a comma and one last.
    EXPECT_THAT(record.avgBrainScoreJson, testing::MatchesRegex(R"(\{"averageBrainScores":\[(0,){55}0\]\})"));

    record.status = Training_Status::IN_PROGRESS;
    handler->UpdateTrainingRecord(record, {61, 70}, false, 0);
    handler->UpdateTrainingID(123456, 8);
    EXPECT_EQ(handler->GetUnuploadedTrainingRecordCount(), 0);

    // The status -1 moves the record to those to be deleted. Only two scores were given, so index
    // 55, the last, still reads 0.
    handler->UpdateTrainingRecordUploadStatus(8, -1);
    EXPECT_EQ(handler->GetUndeletedTrainingRecordCount(), 1);
    record = handler->QueryTrainingRecordToDelete().at(0);
    EXPECT_EQ(record.BrainScores().at(1), 70);
    EXPECT_EQ(record.BrainScores().at(55), 0);
    EXPECT_THAT(record.ToString(), testing::HasSubstr("Status=IN_PROGRESS"));

    handler->RemoveTrainingRecord(1, 8);
    EXPECT_THAT(handler->QueryTrainingRecord(), IsEmpty());
}

TEST_F(UserRecordsTest, ACalibrationIsTiedToItsSessionAndClearedOnceSent) {
    handler->AddCalibrationRecord({.MSSFile = "a.ms"});
    handler->AddCalibrationRecord({.MSSFile = "b.ms"});
    handler->UpdateCalibration("a.ms", 40);
    // The row is read again here, after it got session 40. Writing back an older copy could undo
    // that.
    handler->UpdateCalibration(handler->QueryCalibrationsByFileName("a.ms").value(), 7, 1);
    EXPECT_THAT(handler->QueryCalibrationsByUploadStatus(1),
                ElementsAre(CalibrationRecord{
                    .CalibrationId = 7, .MentalStateSessionId = 40, .UploadStatus = 1, .MSSFile = "a.ms"}));

    handler->ClearUploadedCalibrationRecords();
    EXPECT_THAT(database.Select<CalibrationRecord>(), ElementsAre(CalibrationRecord{.MSSFile = "b.ms"}));
}

TEST_F(UserRecordsTest, ACalibrationIsDeletedByItsSessionOrItsFile) {
    // Sessions 1, 2 and 3 get the files "3", "2" and "1". If the number 1 were taken for a file
    // name, session 3 would go instead of session 1.
    for (int session : {1, 2, 3})
        handler->AddCalibrationRecord({.MentalStateSessionId = session, .MSSFile = std::to_string(4 - session)});
    handler->DeleteCalibrationRecord(1);
    handler->DeleteCalibrationRecord("2");
    EXPECT_THAT(database.Select<CalibrationRecord>(),
                ElementsAre(CalibrationRecord{.MentalStateSessionId = 3, .MSSFile = "1"}));
}

}  // namespace
