/*
 * Reads the training programmes, groups them into families, and leads from a family by its
 * intensity to a started run. `ListProgrammes` fills the list and makes two capsules for each
 * family, one to choose from and one for running programmes. A tap on a capsule goes to
 * `SetupChosenTrainingProgramme`, and `SetDiffilucty` then settles the programme.
 * `CheckForValidAssessment` decides whether it starts at once or an assessment comes first. The
 * choice is kept between these steps in `selectedProgrammeName` and
 * `currentSelectedTrainingProgramme`.
 */
#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "engine/text/strings.h"
#include "records/rows/training_record.h"
#include "server/catalogue_files.h"
#include "shell/kit/button_look.h"
#include "shell/kit/texts.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_info.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/intensity_button.h"
#include "training/widgets/training_button.h"

namespace {

/// What the name of a test programme holds.
constexpr const char* SAMPLE = "Sample";
/// A programme can be started with an assessment that is younger than this.
constexpr int DAYS_TO_START = 27;

}  // namespace

void TrainingAssessmentManager::ReadTrainingProgrammeFromFile() {
    const std::optional<std::string> text = Files::ReadUtf16(Files::InDataFolder(PROGRAMME_FILE));
    if (!text) return Log::Error("No {} found in {}", PROGRAMME_FILE, Files::DataFolder());
    // Text that is no JSON becomes an empty value and ends at the next check, like a file without
    // entries. Both come before the list is cleared, so what was there stays.
    const Json file = Json::Parse(*text).value_or(Json());
    if (file["data"].Items().empty()) return Log::Info("Training Programme Data is empty");

    trainingProgrammeList.clear();
    for (const Json& entry : file["data"].Items()) {
        const auto programme = TrainingProgramme::Read(entry, static_cast<int>(GameInfo::instance->gameScenes.size()));
        // Ids must be unique, since `FindProgramme` returns the first match. Of two entries with
        // the same id the earlier one is kept, and the later one is logged.
        if (programme && !FindProgramme(programme->id)) {
            trainingProgrammeList.push_back(*programme);
        } else {
            Log::Warning("The training programme {} can't be used", entry["name"].ToText());
        }
    }
}

void TrainingAssessmentManager::MakeTemporaryTrainingProgrammes() {
    const std::pair<const char*, int> NAMES_AND_DIFFICULTIES[] = {
        {"Cross Training", 1}, {"Focus", 2}, {"Memory", 3}, {"Spatial", 4}, {"Executive", 1}};
    Sessions day;
    for (int game : {23, 3, 1, 2, 4}) day.AddGameSession(game, 1);
    trainingProgrammeList.clear();
    // The ids follow the order of the names: "Focus" gets id 2 and difficulty 2, "Executive" id 5
    // and difficulty 1. All five have the same single day of five games.
    for (int id = 1; auto [name, difficulty] : NAMES_AND_DIFFICULTIES) {
        trainingProgrammeList.push_back(
            {.id = id++, .difficulty = difficulty, .duration = 90, .name = name, .sessions = {day}});
    }
}

void TrainingAssessmentManager::ListProgrammes() {
    if (trainingProgrammeList.empty()) {
        ReadTrainingProgrammeFromFile();
        ListFamilies();
    }
    // The capsules are added in the order of the families, so that capsule `i` belongs to family
    // `i`. `SetupTrainingList` and `SetupChosenTrainingProgramme` rely on this.
    for (const ProgrammeFamily& family : trainingProgrammeButtonsToDisplay) {
        TrainingProgrammeButtons.push_back(AddFamilyCapsule("Programme" + family.Word(), trainingListInfiniteScroll));
        ActiveTrainingButtons.push_back(AddFamilyCapsule("Running" + family.Word(), activeTrainingInfiniteScroll));
        ActiveTrainingButtons.back()->isActiveTrainingButton = true;
    }
    viewAllCapsule->object->BringToFront();
}

void TrainingAssessmentManager::ListFamilies() {
    auto& families = trainingProgrammeButtonsToDisplay;
    for (const TrainingProgramme& programme : trainingProgrammeList) {
        if (!showTestTrainingProgramme && Strings::Contains(programme.name, SAMPLE)) continue;
        // Programmes that differ in intensity share a family title and make one entry, which takes
        // its description from the first of them.
        if (std::ranges::count(families, programme.FamilyTitle(), &ProgrammeFamily::Title) == 0)
            families.push_back({programme.FamilyTitle(), programme.description});
    }
}

// The pointer holds until the list is filled again or cleared. Keep the id for longer use, as
// `currentSelectedTrainingProgramme` does.
const TrainingProgramme* TrainingAssessmentManager::FindProgramme(int id) {
    const auto found = std::ranges::find(trainingProgrammeList, id, &TrainingProgramme::id);
    return found == trainingProgrammeList.end() ? nullptr : &*found;
}

Ref<TrainingButton> TrainingAssessmentManager::AddFamilyCapsule(const std::string& name,
                                                                Ref<InfiniteScrollTraining> list) {
    auto capsule = Copy(baseTrainingButton, list->object)->Get<TrainingButton>();
    capsule->object->name = name;
    capsule->infiniteScroll = list;
    return capsule;
}

void TrainingAssessmentManager::SetupTrainingList() {
    // Taps towards the bypass don't add up over several visits to the list.
    easterEggActivation = 0;
    const bool isTaken = AssessmentIsValid(1, 0);
    listLeadText->text = Localized(isTaken ? "Training_ListLead" : "Training_ListFirst");
    const bool isDue = FinishedRun() != nullptr;
    // A finished run outranks the rest: the capsule then offers the closing assessment even if the
    // latest one is still valid. Otherwise it names the next day, or describes the assessment if
    // none is valid.
    assessmentCapsule->SetTrainingInfo(Localized(isDue ? "Title_PostTrainingAssessment" : "Assessment_Title"),
                                       isDue     ? Localized("Assessment_Results_Post")
                                       : isTaken ? Localized("Assessment_Next", NextAssessmentDay())
                                                 : Localized("Assessment_Description"),
                                       "training/art/assessment.svg");
    for (size_t i = 0; i < TrainingProgrammeButtons.size(); ++i)
        FillCapsule(TrainingProgrammeButtons[i], trainingProgrammeButtonsToDisplay[i]);
    trainingListInfiniteScroll->AwakeInit();
}

// `program` counts from 1, so 3 means the capsule and the family at position 2. A number outside
// the list throws in `at`.
void TrainingAssessmentManager::SetupChosenTrainingProgramme(int program) {
    if (TrainingProgrammeButtons.at(program - 1)->trainingID != 0) return PopUp_Ok->Show();
    const ProgrammeFamily& family = trainingProgrammeButtonsToDisplay.at(program - 1);
    selectedProgrammeName = family.Title;
    programIcon->image = family.Icon();
    programmeDescription->text = family.ShownDescription();
    ChangeScreenTitle(family.PlainTitle());

    // Begins with the lowest intensity that has a programme: if 0 has none and 1 has one, it stops
    // at 1. The last intensity is taken without a test, which keeps the index in range;
    // `SetDiffilucty` can deal with a missing programme.
    int first = 0;
    while (first + 1 < std::ssize(INTENSITIES) && !ProgrammeOfIntensity(first)) ++first;
    SetDiffilucty(first);
    // The caption tells what the button will do, so its condition must match the one in
    // `CheckForValidAssessment`.
    Localize(startProgrammeButton->Get<ButtonLook>()->caption,
             AssessmentIsValid(0, DAYS_TO_START) ? "Training_Start" : "Common_Next");
    EnableSpecificPanel(INTENSITY);
}

// The intensity is known by its word in the programme's name. A sample family has no such words,
// so its first programme answers for every intensity. The result is null if the family lacks the
// intensity.
const TrainingProgramme* TrainingAssessmentManager::ProgrammeOfIntensity(int diff) const {
    const bool isSample = Strings::Contains(selectedProgrammeName, SAMPLE);
    for (const TrainingProgramme& programme : trainingProgrammeList) {
        if (programme.FamilyTitle() != selectedProgrammeName) continue;
        if (isSample) return &programme;
        if (Strings::Contains(programme.name, INTENSITIES.at(diff).word) && !Strings::Contains(programme.name, SAMPLE))
            return &programme;
    }
    return nullptr;
}

void TrainingAssessmentManager::SetDiffilucty(int diff) {
    const TrainingProgramme* picked = ProgrammeOfIntensity(diff);
    // 0 stands for no programme, and `CheckForValidAssessment` does nothing when the id isn't
    // found.
    currentSelectedTrainingProgramme = picked ? picked->id : 0;
    for (int i = 0; i < std::ssize(intensityButtons); ++i)
        intensityButtons[i]->Offer(ProgrammeOfIntensity(i), i == diff);
    // `i` moves on with each game shown and stops at the number of games on the first day; the
    // pictures after that are hidden. Game ids count from 1 and icons from 0, so game 23 has icon
    // 22.
    for (int i = 0; const Ref<Picture>& picture : firstDayPictures) {
        const bool isPlayed = picked && i < picked->GamesOn(0);
        picture->object->SetActive(isPlayed);
        if (isPlayed)
            picture->image = GameInfo::instance->GetGameIcon(picked->sessions[0].gameSessions[i++].gameID - 1);
    }
}

// A family that is already running comes first, as it must not be started twice. Without any
// assessment, or in a test mode, one has to be taken; a recent one starts the programme; an older
// one is offered for renewal.
void TrainingAssessmentManager::CheckForValidAssessment() {
    if (!FindProgramme(currentSelectedTrainingProgramme)) return;
    if (RunOf(selectedProgrammeName)) return LeadToRunningProgramme();
    if (!currentPreAssessmentRecord || assessmentTestMode || preAssessmentTestMode) {
        EnableSpecificPanel(BEFORE_PROGRAMME);
    } else if (AssessmentIsValid(0, DAYS_TO_START)) {
        StartTrainingProgramme();
    } else {
        // Remembered until `FinishAssessment`, which then saves the result as a renewal and not as
        // the close of a programme.
        isAssessmentUpdate = true;
        PopUp_AssessmentExpired->Show();
    }
}

void TrainingAssessmentManager::LeadToRunningProgramme() {
    ShowHomePanel();
    PopUp_Ok->Show();
}

void TrainingAssessmentManager::StartTrainingProgramme() {
    // Asked again here, because the button under an assessment's result gets here without passing
    // `CheckForValidAssessment`.
    if (RunOf(selectedProgrammeName)) return LeadToRunningProgramme();
    TrainingLedger::Instance()->StartRun(currentSelectedTrainingProgramme,
                                         currentPreAssessmentRecord ? currentPreAssessmentRecord->assessmentID : 0);
    // The new run has to be among the loaded records before it is continued.
    ReloadRecords();
    ContinueTrainingProgramme(currentSelectedTrainingProgramme);
}
