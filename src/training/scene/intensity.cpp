/*
 * Builds the panel where the user picks how intensively to follow a family's programme and then
 * starts it. The picture, the description, the numbers of days and games and the first day's
 * pictures are created empty and kept in the manager, since they depend on the family chosen.
 * Beads, intensityButtons and INTENSITIES share one order, and the index of a bead is what its tap
 * passes on.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/kit.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"
#include "training/widgets/intensity_button.h"

void AddIntensityPanel(const TrainingHub& hub) {
    constexpr float PITCH = 272;
    // The pictures are made once and reused, so a first day with more games than this can't show
    // them all.
    constexpr int MOST_PICTURES = 6;
    const auto manager = hub.manager;
    Panel panel = AddPanel(manager->TrainingPanels[TrainingAssessmentManager::INTENSITY], "Sheet",
                           {.at = {0, 12}, .size = {1312, 728}}, {.deck = 168, .padding = 48});
    manager->programIcon =
        AddPicture(panel.page, "Picture", "", {.at = {48, 0}, .size = {264, 264}, .anchors = Anchors::TopLeft});
    manager->programIcon->radius = Measure::INNER_RADIUS;
    manager->programmeDescription = AddValue(panel.page, "Description", "", TypeStyle::Caption.Top().Spaced(1.3f),
                                             {.at = {0, -288}, .size = {360, 196}, .anchors = Anchors::TopLeft});

    // Starts at 400 to stay clear of the description, which is 360 wide.
    auto choice = panel.page->AddChild("Choice", Filling({.left = 400}));
    AddText(choice, "Question", "Training_Entry", TypeStyle::Strong.Sized(40),
            {.size = {0, 72}, .anchors = Anchors::TopEdge});
    // Two steps long, 544, so that it runs from the middle of the first bead to the middle of the
    // last.
    auto thread =
        AddShape(choice, "Thread", Palette::Base, 0, {.at = {0, 44}, .size = {2 * PITCH, Measure::THREAD}})->object;
    for (int i = 0; i < std::ssize(INTENSITIES); ++i) {
        // The beads lie at -272, 0 and 272 from the middle of the thread. Subtracting 1 centres
        // exactly three, so a fourth intensity needs another offset and a longer thread.
        const float x = static_cast<float>(i - 1) * PITCH;
        // Labels are 264 wide, which leaves 8 between those of neighbouring beads.
        const auto below = [x](float y) { return Placement{.at = {x, y}, .size = {PITCH - 8, 52}}; };
        auto bead =
            AddBead(thread, std::string(INTENSITIES[i].name) + "Button", "star", {.at = {x, 0}, .size = {168, 168}});
        // Replaces the star given above: the first bead gets flames_1.svg and the third
        // flames_3.svg.
        bead->Get<ButtonLook>()->icon->image = "training/art/flames_" + std::to_string(i + 1) + ".svg";
        bead->Get<ButtonLook>()->icon->object->SetScale(1.35f);
        bead->clicked += {manager, &TrainingAssessmentManager::SetDiffilucty, i};
        AddText(thread, "Name", INTENSITIES[i].key, TypeStyle::Strong.OneLine(), below(-132));
        auto button = bead->object->Add<IntensityButton>();
        // The labels hang from the thread and not from the bead, so hiding or scaling the bead
        // doesn't affect them.
        button->days = AddValue(thread, "Days", "", TypeStyle::Caption.Sized(32).OneLine(), below(-184));
        button->gamesPerDay = AddValue(thread, "Games", "", TypeStyle::Caption.Sized(32).OneLine(), below(-230));
        manager->intensityButtons.push_back(button);
    }

    auto firstDay = AddRow(panel.deck, "FirstDay", {.anchors = Anchors::Left}, {.spacing = 16});
    AddText(firstDay, "Caption", "Training_FirstDay", TypeStyle::Caption.Sized(32).In(Palette::TextLight));
    // A nearly empty item that takes the row's spacing on both sides, so the first picture is 33
    // from the caption instead of 16.
    firstDay->AddChild("Gap", {.size = {1, 1}});
    for (int i = 0; i < MOST_PICTURES; ++i) {
        manager->firstDayPictures.push_back(AddPicture(firstDay, "Game", "", {.size = {96, 96}}));
        manager->firstDayPictures.back()->radius = 16;
    }

    manager->startProgrammeButton = AddButton(panel.deck, "StartProgrammeButton", "Training_Start",
                                              {.size = {0, 104}, .anchors = Anchors::Right}, {.arrow = true});
    // The tap goes to the check of the assessment, which comes between choosing an intensity and
    // starting the programme.
    manager->startProgrammeButton->clicked += {manager, &TrainingAssessmentManager::CheckForValidAssessment};
}
