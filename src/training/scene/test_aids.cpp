/*
 * Adds controls for testing to the hub: an unseen button in the lower left corner of the schedule
 * that skips a day, and links in the programme list that clear records here and on the server.
 * AddTrainingHub calls it only while the `test_aids` setting is on, and after it has made the
 * panels that are looked up here.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/kit.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"

void AddHubTestAids(const TrainingHub& hub) {
    const auto manager = hub.manager;
    auto skip = AddBox(manager->TrainingPanels[TrainingAssessmentManager::SCHEDULE], "SkipTrainingHiddenButton",
                       Color::Clear, 0, {.size = {160, 160}, .anchors = Anchors::BottomLeft});
    skip->object->Add<Button>()->clicked += {manager, &TrainingAssessmentManager::SkipDay};

    auto column = AddColumn(manager->TrainingPanels[TrainingAssessmentManager::PROGRAMME_LIST], "TestAids",
                            {.at = {Measure::GAP, 0}, .anchors = Anchors::TopLeft},
                            {.spacing = 0, .alignment = Anchors::TopLeft});
    const auto addAid = [&](const std::string& name, auto operation) {
        auto link = AddLink(column, name, "");
        // The name goes straight into the caption, so the link reads "ClearRuns" and needs no
        // entry among the translated texts.
        link->Get<ButtonLook>()->caption->text = name;
        link->clicked += {manager, operation};
    };
    addAid("ClearAssessments", &TrainingAssessmentManager::ClearAssessmentDatabase);
    addAid("ClearRuns", &TrainingAssessmentManager::ClearTrainingRecordDatabase);
    addAid("ClearServerAssessments", &TrainingAssessmentManager::ClearAssessmentRecordInCentralDB);
    addAid("ClearServerRuns", &TrainingAssessmentManager::ClearTrainingRecordInCentralDB);
}
