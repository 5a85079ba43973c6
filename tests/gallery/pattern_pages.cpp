/*
 * Shows the assessment's pattern questions outside the assessment itself. The patterns page puts a
 * row of buttons above a question panel to pick questions by hand, the launcher page hands such a
 * panel to an IQTest_GameController, and the diagrams page sets up two diagram components with the
 * objects they draw with. AddLonePatternTest makes the panel for the first two.
 */
#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/patterns/pattern_generators.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/spare/adult/assessment.h"
#include "assessment/spare/adult/patterns/iq_diagram.h"
#include "assessment/spare/adult/patterns/iq_diagram3.h"
#include "assessment/spare/adult/patterns/iq_test_game_controller.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

struct SpareQuestion {
    const char* name;
    // Called at each click, so a question is made when it is asked for and not when the table is
    // set up.
    PatternQuestion (*make)();
};

/// The questions that the test's sequence does not ask.
const SpareQuestion SPARE_QUESTIONS[] = {
    {"Cube", [] { return PatternGenerators::cubeTemplateQ(); }},
    {"Turning", [] { return PatternGenerators::rotateTemplateQ(1); }},
    {"Crossed", [] { return PatternGenerators::linePattern(true, 156); }},
    {"Parallel", [] { return PatternGenerators::linePattern(false, 156); }},
    {"Arcs", [] { return PatternGenerators::curveTemplateQ(template_diagram::XOR, 1); }},
    {"Petals", [] { return PatternGenerators::curveTemplateQ(template_diagram::OR, 0); }},
    {"Feathers", [] { return PatternGenerators::rotatePattern(PatternQuestion::Sprite::SERIES_OF_EIGHT); }}};

class SpareQuestionPicker : public Component {
public:
    // Expects the panel on its own object, and an index within SPARE_QUESTIONS, which is not
    // checked.
    void Pick(int index) { Get<IQtestPanel>()->ShowQuestion(SPARE_QUESTIONS[index].make()); }
};

/// It reports to a controller that never runs.
Ref<IQtestPanel> AddLonePatternTest(Ref<Object> page) {
    AddShape(page, "Ground", Palette::Sky, 0, Filling(Margins::All(-40)));
    auto panel = AddPatternPanel(page, true);
    // The object is inactive from the start, yet the panel still has a controller to refer to.
    panel->myController = page->AddChild("GameController", {.active = false})->Add<GameController>();
    return panel;
}

}  // namespace

void AddPatternsPage(Ref<Object> page) {
    auto panel = AddLonePatternTest(page);
    panel->object->Show();
    auto picker = panel->object->Add<SpareQuestionPicker>();
    auto row = AddRow(panel->questionPanel, "Spares", {.at = {0, 112}, .anchors = Anchors::Top}, {.spacing = 8});
    for (int i = 0; i < std::ssize(SPARE_QUESTIONS); ++i) {
        auto button = AddButton(row, SPARE_QUESTIONS[i].name, "", {.size = {176, 88}},
                                {.colors = ButtonColors::White, .fontSize = 30});
        button->Get<ButtonLook>()->caption->text = SPARE_QUESTIONS[i].name;
        // The index is bound to each button, so the buttons must be made in the order of the
        // table.
        button->clicked += {picker, &SpareQuestionPicker::Pick, i};
    }

    auto line =
        AddValue(panel->information, "RawScore", "", TypeStyle::Caption, {.at = {0, 240}, .anchors = Anchors::Bottom});
    auto rawScore = line->object->Add<Assessment>();
    rawScore->score00 = line;
    // The score line gets the panel's own controller, so both refer to the same one.
    rawScore->myController = panel->myController;
}

void AddLauncherPage(Ref<Object> page) {
    // The right side of the assignment is evaluated first, so the panel exists before the
    // controller is added to the page.
    page->Add<IQTest_GameController>()->IQPanel = AddLonePatternTest(page)->object;
}

void AddDiagramsPage(Ref<Object> page) {
    AddShape(page, "Ground", Palette::Mist, 0, Filling(Margins::All(-40)));
    auto sticks = page->AddChild("Sticks", {.at = {-320, 80}, .size = {120, 120}, .scale = 4})->Add<iq_diagram>();
    AddSticks(sticks->object);
    auto play = AddBead(page, "DemoButton", "play", {.at = {-320, -280}});
    play->clicked += {sticks, &iq_diagram::Demo1};

    auto disc =
        AddShape(page, "Sectors", Palette::White, Picture::ROUND, {.at = {320, 80}, .size = {440, 440}})->object;
    auto sectors = disc->Add<iq_diagram3>();
    sectors->segment_parent = disc->AddChild("Segments", Filling());
    sectors->segment_parent->Add<template_diagram>();
    sectors->divider_parent = disc->AddChild("Dividers");
    // A full disc with a clockwise fill, so that a fill amount below 1 leaves a sector of it.
    auto segment = AddShape(disc, "Segment", Palette::Base, Picture::ROUND, Filling());
    segment->fill = Picture::Fill::Clockwise;
    sectors->segment = segment->object;
    // The length of 220 is the radius of the disc of 440. With the pivot at its lower end, the
    // divider starts in the centre and turns about it like the hand of a clock.
    sectors->divider =
        AddShape(disc, "Divider", Palette::Ink, 0, {.size = {Measure::THREAD, 220}, .pivot = Vec2(0.5f, 0)})->object;
    // The originals are set aside only after the diagram holds references to them.
    sectors->segment->SetAside();
    sectors->divider->SetAside();
}
