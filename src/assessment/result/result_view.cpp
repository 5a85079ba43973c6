/*
 * Builds the view of the scores, hidden and without numbers, and hands its parts to an
 * AssessmentResult, which fills and shows it later. Meters, marks and pins are all added in the
 * order of ASSESSED_COMPONENTS, so one index means the same component in every list.
 */
#include "assessment/result/result_view.h"

#include <utility>

#include "assessment/result/assessment_result.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "gameframework/score/change_mark.h"
#include "shell/kit/kit.h"

namespace {

constexpr float RING_SIDE = 208;
constexpr float RING_PITCH = 312;
/// From the rings' middle to the line below their names.
constexpr float BELOW_NAMES = -192;
/// From the page's upper edge to the rings' middle.
constexpr float RINGS_AT = -170;
/// Enough for a view that never compares.
constexpr float LEAST_HEIGHT = 760;
constexpr float SCALE_WIDTH = AssessmentResult::SCALE_WIDTH;

void AddMeter(Ref<AssessmentResult> result, Ref<Object> rings, TarvelComponent component, float x) {
    const ComponentLook look = LookOf(component);
    auto track =
        AddShape(rings, NameOf(component), Palette::Mist, Picture::ROUND, {.at = {x, 0}, .size = Vec2(RING_SIDE)});
    auto meter = AddShape(track->object, "Meter", Palette::Base, Picture::ROUND, Filling());
    // Equal strokes let the meter cover the track exactly as it fills.
    track->stroke = meter->stroke = 14;
    meter->fill = Picture::Fill::Clockwise;
    AddBadge(track->object, "Badge", component, {.at = {0, 48}, .size = {60, 60}});
    AddText(track->object, "Title", look.key, TypeStyle::Strong.Sized(34).OneLine(),
            {.at = {0, -134}, .size = {RING_PITCH - 8, 52}});
    result->cognitiveMeter.push_back(meter);
    result->cognitiveMeterScore.push_back(
        AddValue(track->object, "Score", "", TypeStyle::Heading.Sized(68).In(look.edge), {.at = {0, -28}}));

    // The row belongs to the differences and not to the ring, so that Open can switch all four
    // with one object. It takes the ring's x to stand below it.
    auto place =
        AddRow(result->postAssessmentDifference, NameOf(component), {.at = {x, BELOW_NAMES}, .size = {160, 58}});
    result->postAssessmentDiffMarks.push_back(AddChangeMark(place));
    // Shares the row with the mark; ShowComparison shows one of the two.
    result->postAssessmentNoDiff.push_back(AddValue(place, "NoChange", "-", TypeStyle::Heading.In(Palette::Soft)));
}

std::vector<Ref<Slider>> AddPins(Ref<Object> scale) {
    std::vector<Ref<Slider>> sliders;
    for (TarvelComponent component : ASSESSED_COMPONENTS) {
        auto slider = scale->AddChild(NameOf(component), {.size = {SCALE_WIDTH, 0}})->Add<Slider>();
        // Lets a score serve as the slider's value unchanged. Together with the width of
        // SCALE_WIDTH it puts the handle where LeansOf reckons the foot to be.
        slider->maxValue = 100;
        slider->interactable = false;
        slider->handle = slider->object->AddChild("HandleSlide", Filling())->AddChild("Handle");
        // StretchPin finds "Bar" and "Point" by these names, and gives the bar its length.
        AddShape(slider->handle, "Bar", LookOf(component).edge, Picture::ROUND, {.size = {Measure::THREAD, 0}});
        AddBadge(slider->handle, "Point", component, {.size = Vec2(AssessmentResult::PIN_HEAD)});
        sliders.push_back(slider);
    }
    return sliders;
}

void AddScales(Ref<AssessmentResult> result, Ref<Object> page) {
    auto thread = AddShape(page, "Scale", Palette::Base, Picture::ROUND,
                           {.at = {0, 108}, .size = {SCALE_WIDTH, Measure::THREAD}, .anchors = Anchors::Bottom})
                      ->object;
    // The dots mark 0, 25, 50, 75 and 100; a share of -0.25 lies 215 left of the middle.
    for (float share : {-0.5f, -0.25f, 0.0f, 0.25f, 0.5f})
        AddShape(thread, "Dot", Palette::Base, Picture::ROUND, {.at = {share * SCALE_WIDTH, 0}, .size = {16, 16}});
    AddValue(thread, "Lowest", "0", TypeStyle::Caption, {.at = {-SCALE_WIDTH / 2 - 44, 0}});
    AddValue(thread, "Highest", "100", TypeStyle::Caption, {.at = {SCALE_WIDTH / 2 + 60, 0}});

    // Each scale is moved back by the base that SetScale gives its sliders, so that they end up
    // centred on the thread. LATEST_SCALE has the same base as START_SCALE and fits here too.
    result->preAssessmentScale = thread->AddChild("StartScale", {.at = -AssessmentResult::START_SCALE.base});
    result->postAssessmentScale = thread->AddChild("EndScale", {.at = -AssessmentResult::END_SCALE.base});
    result->preAssessmentScaleSliders = AddPins(result->preAssessmentScale);
    result->postAssessmentScaleSliders = AddPins(result->postAssessmentScale);
    for (auto [key, side] : {std::pair("Assessment_Before", -1.0f), std::pair("Assessment_Now", 1.0f)}) {
        // The captions hang on the end scale and so show only in a comparison. Adding its base
        // cancels the scale's offset, and PIN_LENGTH puts them level with the heads: the earlier
        // ones below the thread, the later ones above.
        AddText(result->postAssessmentScale, key, key, TypeStyle::Caption.Sized(32).Left().OneLine(),
                {.at = AssessmentResult::END_SCALE.base + Vec2(-542, side * AssessmentResult::PIN_LENGTH),
                 .size = {160, 52}});
    }
}

}  // namespace

ResultView AddResultView(Ref<Object> parent, std::string name, Placement placement) {
    // Stays hidden until ShowScores or ShowComparison opens it.
    placement.active = false;
    Panel panel = AddPanel(parent, std::move(name), placement, {.deck = 152, .padding = 32});
    auto result = panel.object->Add<AssessmentResult>();
    // One colour for each band that BandOf can give, 0 to 4; fewer would be read past the end.
    result->cognitiveScoreColor = {Palette::TextLight, Lerp(Palette::TextLight, Palette::BaseLight, 0.5f),
                                   Palette::BaseLight, Palette::Base, Palette::BaseDark};
    result->assessmentDate = AddValue(panel.page, "Line", "", TypeStyle::Body.In(Palette::Soft).OneLine(),
                                      {.size = {0, 56}, .anchors = Anchors::TopEdge});

    // "Top" keeps its distance from the page's edge, while "Meters" moves within it, so Open can
    // simply set its height to 0 or to the drop.
    auto rings = panel.page->AddChild("Top", {.at = {0, RINGS_AT}, .anchors = Anchors::Top})->AddChild("Meters");
    result->meters = rings;
    // A third of the height to spare: a view 940 high lowers the meters by 60. The placement must
    // therefore bring its real height.
    result->metersDrop = (placement.size.y - LEAST_HEIGHT) / 3;
    // Must exist before the loop, as AddMeter puts its rows in it.
    result->postAssessmentDifference = rings->AddChild("Differences");
    float x = -1.5f * RING_PITCH;
    for (TarvelComponent component : ASSESSED_COMPONENTS)
        AddMeter(result, rings, component, std::exchange(x, x + RING_PITCH));
    // It was made before the rings, so it has to be brought forward.
    result->postAssessmentDifference->BringToFront();
    AddText(result->postAssessmentDifference, "ChanceNote", "Assessment_ChanceNote",
            TypeStyle::Caption.Sized(32).OneLine(), {.at = {0, BELOW_NAMES - 56}, .size = {4 * RING_PITCH, 48}});
    // Takes the same place as the differences; Open shows one or the other.
    result->scoreNote = AddText(rings, "ScoreNote", "Assessment_ScoreNote", TypeStyle::Caption.OneLine(),
                                {.at = {0, BELOW_NAMES}, .size = {4 * RING_PITCH, 56}})
                            ->object;
    AddScales(result, panel.page);
    return {result, AddRow(panel.deck, "Buttons", Filling({.left = 32, .right = 32}), {.alignment = Anchors::Right})};
}
