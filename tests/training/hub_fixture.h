#pragma once

#include "records/rows/assessment_record.h"
#include "records/rows/training_record.h"
#include "tests/server/account/forms_fixture.h"
#include "training/training_assessment_manager.h"

/// Scrolls the list to that capsule and taps it.
void EnterCapsule(Driver& driver, const std::string& capsule);
/// Asks for what the server holds of the signed-in user under that path.
ServerRequest QueryOf(const std::string& path);
std::vector<Json> ItemsOf(const std::string& reply);

/// The training tab of a guest, worked by finger, on 17 March 2027.
class HubFixture : public FormsFixture {
protected:
    static constexpr const char* RUNS_PATH = "/api/myTrainingRecords";

    void SignIn();
    /// Takes the place of the server's list, if the tab has not been opened yet.
    static void Offer(const std::string& programmes);
    /// Programme 7, "Memory-Relaxed", with these days.
    static void OfferMemory(const std::string& days);
    void OpenHub();
    /// From the tab out of the account, in again and back to the tab.
    void LogInAnew();
    void Enter(const std::string& capsule) { EnterCapsule(*this, capsule); }
    /// From a valid assessment to the first day's schedule.
    void StartMemory();
    /// As if the adult assessment on show had ended with these slot scores, and until it is saved.
    void EndAssessment(const std::array<int, 7>& slots);

    /// Starts a game of the schedule, which is then one of four answers.
    void StartGame(int id);
    /// And passes it with that brain score.
    void PlayGame(int id, int brainScore = 0);
    /// Until its score panel takes touches.
    void EndLevel(int brainScore = 0);
    /// Until the schedule has shown all that it has to.
    void LeaveBy(const std::string& button);

    static Ref<TrainingAssessmentManager> Hub() { return TrainingAssessmentManager::instance; }
    /// The only stored run.
    static TrainingRecord Row();
    static std::vector<TrainingRecord> Rows();
    std::vector<Json> RunsOnServer() { return ItemsOf(server.Answer(QueryOf(RUNS_PATH)).body); }
    std::string TextAt(const std::string& name);
    /// The sign of each game on the schedule: "Tick Play Lock".
    static std::string Signs();
};
