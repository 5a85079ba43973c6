/*
 * Runs a children's assessment from the brief to the finished record. `SetAgeGroup` picks a list
 * and prepares its exams, `StartExam` opens the first, and an exam's end comes back through
 * `ExamFinished`, which files the score and opens the next exam or hands the record to the hub.
 * The type and the index together decide what `CurrentExam` is, so the moment at which they change
 * matters. Finishing and hiding share one clean-up.
 */
#include "assessment/children/children_assessment_manager.h"

#include "assessment/children/assessment_score_calculation.h"
#include "assessment/children/exams/exam.h"
#include "assessment/children/widgets/intro_panel.h"
#include "engine/canvas/picture.h"
#include "engine/core/log.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "server/profile.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"

namespace ChildrenAssessment {

namespace {

// Any value other than exactly "Male" gets the girl or the woman.
std::string PortraitOf(Ref<Profile> profile) {
    const bool isMale = profile->d_sex->m_Data == "Male";
    const std::string who =
        profile->b_forElderly ? (isMale ? "elderly_man" : "elderly_woman") : (isMale ? "boy" : "girl");
    return "assessment/children/art/portraits/" + who + ".svg";
}

}  // namespace

// The exams are taken in this order, and each needs an entry in `examObjects`, or `at` throws.
const std::vector<ExamType> ChildrenAssessmentManager::K12_Exams = {
    ExamType::Visual_Memory,      ExamType::Shape_Recognition,           ExamType::Counting,
    ExamType::Free_Recall,        ExamType::Pattern_Recognition,         ExamType::Visual_Search,
    ExamType::Figure_Replication, ExamType::Exhaustive_Serial_Processing};

const std::vector<ExamType> ChildrenAssessmentManager::N2_Exams = {ExamType::Visual_Memory,
                                                                   ExamType::Shape_Recognition,
                                                                   ExamType::Visual_Counting,
                                                                   ExamType::Free_Recall,
                                                                   ExamType::Pattern_Recognition,
                                                                   ExamType::Visual_Search,
                                                                   ExamType::Exhaustive_Serial_Processing};

void ChildrenAssessmentManager::SetAgeGroup(int choice) {
    if (choice == TrainingAssessmentManager::K12_LIST) InitChildrenAssessment(ASSESSMENTTYPE::TARVEL_02);
    if (choice == TrainingAssessmentManager::N2_LIST) InitChildrenAssessment(ASSESSMENTTYPE::TARVEL_03);
}

void ChildrenAssessmentManager::InitChildrenAssessment(ASSESSMENTTYPE assessmentType) {
    // The type goes first, because `IsK12` and `Exams` read it for all that follows.
    currentAssessmentType = assessmentType;
    currentExamIndex = 0;
    // Scores of a run that was broken off would otherwise be counted into this one.
    assessmentScoreManager->ClearCognitiveComponentList();

    const std::string folder = IsK12() ? "assessment/children/questions/k12/" : "assessment/children/questions/n2/";
    int place = 0;
    for (ExamType type : Exams()) {
        // Both lists share these objects, so an exam may still hold the state and questions of an
        // earlier run.
        const Ref<Exam> exam = examObjects.at(type);
        exam->Reset();
        exam->SetQuestionData(folder + TraitsOf(type).fileStem + ".csv");
        exam->SetTitlePanel(++place);
    }

    const Color ground = LookOf(IsK12() ? TarvelComponent::SpatialSkills : TarvelComponent::Attention).face;
    // Takes the component's color 60 percent of the way to white: a channel at 0.5 ends at about
    // 0.8.
    backgroundImage->color = Lerp(ground, Palette::White, 0.6f);
    backgroundImage->object->Show();
    cancelAssessmentButton->Show();
    // Typed with two thumbs, or with a hand that rests on the screen.
    Input::SetMultiTouch(true);
    ShowBrief();
}

void ChildrenAssessmentManager::ShowBrief() {
    const bool forElderly = Profile::instance->b_forElderly;
    // The same two lists go by difficulty for the elderly and by age for children: K12 is medium,
    // N2 is easy.
    const char* title = forElderly ? (IsK12() ? "AssessmentTitle_Medium" : "AssessmentTitle_Easy")
                                   : (IsK12() ? "K12_Title" : "N2_Title");
    SetTopTitleText(Localized(forElderly ? "ElderlyAssessmentTitle" : "ChildrenAssessmentTitle"));
    parentalBriefPanel->Setup(Localized(title), "", "",
                              Localized(forElderly ? "ElderlyBrief_Desc" : "ParentalBrief_Desc"));
    parentalBriefPanel->picture->image = PortraitOf(Profile::instance);
    parentalNote->SetActive(!forElderly);
    parentalBriefPanel->object->Show();
}

void ChildrenAssessmentManager::StartExam() {
    parentalBriefPanel->object->Hide();
    OpenCurrentExam();
}

void ChildrenAssessmentManager::OpenCurrentExam() {
    SetTopTitleText(CurrentExam()->Title());
    CurrentExam()->object->Show();
}

// Has to be called for the exam that is open: the score is filed under `exam`, but the one hidden
// is `CurrentExam`.
void ChildrenAssessmentManager::ExamFinished(ExamType exam, const GenericScores& score) {
    Log::Info("{} | Num Of Questions: {} | Score: {}", TraitsOf(exam).name, score.numOfQuestions, score.score);
    assessmentScoreManager->AddExam(exam, score, currentAssessmentType);
    // This comes before the index moves, as `CurrentExam` would then already be the next one.
    CurrentExam()->object->Hide();
    if (currentExamIndex + 1 < std::ssize(Exams())) {
        ++currentExamIndex;
        return OpenCurrentExam();
    }
    Log::Info("Children Assessment Completed!");
    trainingManager->FinishAssessment(assessmentScoreManager->CalculateScore(currentAssessmentType));
    AssessmentFinished();
}

// `WhenHidden` calls this too, so it may run twice for one assessment, or before an exam was
// opened. `CurrentExam` is looked up even then, so `examObjects` has to be filled by the time this
// component is hidden.
void ChildrenAssessmentManager::AssessmentFinished() {
    for (const auto& part :
         {CurrentExam()->object, parentalBriefPanel->object, backgroundImage->object, cancelAssessmentButton}) {
        part->Hide();
    }
    Input::SetMultiTouch(false);
}

void ChildrenAssessmentManager::SetTopTitleText(const std::string& text) { trainingManager->ChangeScreenTitle(text); }

void ChildrenAssessmentManager::EveryFrame() {
    // The test for a shown exam keeps the key from scoring one while the brief is open.
    if (testAids && Input::KeyPressed(Key::J) && CurrentExam()->object->IsShown())
        ExamFinished(CurrentExam()->examID, {.score = 9, .maxScore = 10, .numOfQuestions = 10});
}

}  // namespace ChildrenAssessment
