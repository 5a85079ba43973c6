/*
 * Builds the headband displays out of objects and shapes, and hands their parts to the components
 * that show the values. The two contact displays share AddContactSigns, and differ in colours, in
 * ground or words, and in the number of channels they ask for. The brain display sets its measures
 * first, then adds the pictures behind and the marks in front, all sized from the same plot. The
 * bar graph pairs lower and upper bars by index.
 */
#include "headband/displays/display_parts.h"

#include "engine/canvas/clip.h"
#include "headband/displays/contact_light.h"
#include "headband/displays/draw_eeg_attention.h"
#include "headband/displays/kbr_brain.h"
#include "headband/eeg_handler.h"
#include "shell/kit/kit.h"

namespace {

constexpr const char* BRAIN_IMAGE = "headband/displays/brain.svg";

struct ContactColors {
    Color good;
    Color weak;
    Color none;
};

/// The three signs, each in the middle of an object of its own that is placed so.
Ref<ContactLight> AddContactSigns(Ref<Object> holder, const ContactColors& colors, const Placement& placement) {
    auto light = holder->Add<ContactLight>();
    light->good = holder->AddChild("ContactGood", placement);
    light->weak = holder->AddChild("ContactWeak", placement);
    light->none = holder->AddChild("ContactNone", placement);
    AddShape(light->good, "Disc", colors.good, Picture::ROUND, {.size = {24, 24}});
    AddShape(light->weak, "Ring", colors.weak, Picture::ROUND, {.size = {26, 26}})->stroke = 6;
    for (float angle : {45.0f, -45.0f})
        AddShape(light->none, "Stroke", colors.none, Picture::ROUND, {.size = {28, 6}, .rotation = angle});
    return light;
}

void AddBrainPictures(Ref<KBRBrain> brain, Vec2 size) {
    auto holder = brain->object->AddChild("Brain", {.size = size});
    holder->SendToBack();
    brain->brainGlow = AddPicture(holder, "Glow", BRAIN_IMAGE, Filling());
    // The clip stands on the brain's foot and holds a picture of full size, so its height uncovers
    // the brain from below without squeezing the picture.
    brain->brainFill = holder->AddChild("Fill", {.anchors = Anchors::Bottom});
    brain->brainFill->Add<Clip>();
    AddPicture(brain->brainFill, "Picture", BRAIN_IMAGE, {.size = size, .anchors = Anchors::Bottom});
}

void AddResultMarks(Ref<KBRBrain> brain, Vec2 plot, Vec2 half) {
    auto marks = brain->object->AddChild("Result", {.size = plot});
    // The lines have a clipped layer of their own. The dots are its siblings, so that the clip
    // does not cut them at the plot's edge.
    auto lines = marks->AddChild("Lines", Filling());
    lines->Add<Clip>();
    auto dot = brain->quadrantDotImage = AddShape(marks, "Dot", Color::White, Picture::ROUND, {.size = {32, 32}});
    AddShape(dot->object, "Eye", Palette::White, Picture::ROUND, {.size = {12, 12}});
    brain->quadrantDot = dot->object;
    // Half its size above the plot's lower edge: for a plot 200 high, y is -92 and the dot just
    // reaches down to -100.
    brain->actionDot =
        AddShape(marks, "ActionDot", Color::White, Picture::ROUND, {.at = {0, 8 - plot.y / 2}, .size = {16, 16}});
    brain->quadrantDotLineH =
        AddShape(lines, "LineH", Color::White, 0, {.at = {-half.x - KBRBrain::AXIS_GAP.x, 0}, .pivot = Vec2(0, 0.5f)});
    brain->quadrantDotLineV =
        AddShape(lines, "LineV", Color::White, 0, {.at = {0, -half.y - KBRBrain::AXIS_GAP.y}, .pivot = Vec2(0.5f, 0)});
}

}  // namespace

Ref<DrawEEGAttention> AddBarGraph(Ref<Object> frame, Color below, Color above) {
    constexpr int BARS = 12;
    constexpr float BAR_WIDTH = 8;
    constexpr float INSET = 10;
    auto graph = frame->Add<DrawEEGAttention>();
    // The frame's height is read once, here, so it must be set already: 120 gives bars of up to
    // 100. The threshold is a share of this height and has to be set after it, here to 60.
    graph->height = frame->size.y - 2 * INSET;
    graph->SetThreshold(0.6f);
    graph->belowThresholdColor = below;
    graph->aboveThresholdColor = above;

    auto area = frame->AddChild("Bars", Filling(Margins::All(INSET)));
    for (int i = 0; i < BARS; ++i) {
        // Counts from the right: of 12 bars, bar 0 stands at about 0.96 of the width and bar 11 at
        // 0.04, as DrawEEGAttention keeps the newest first.
        const Anchors foot = Anchors::At(1 - (static_cast<float>(i) + 0.5f) / BARS, 0);
        auto lower =
            AddShape(area, "Lower", below, 0, {.size = {BAR_WIDTH, 0}, .anchors = foot, .pivot = Vec2(0.5f, 0)});
        // As a child at the lower bar's top it rides up and down with it, so the two heights
        // simply add up.
        auto upper = AddShape(lower->object, "Upper", above, 0,
                              {.size = {BAR_WIDTH, 0}, .anchors = Anchors::Top, .pivot = Vec2(0.5f, 0)});
        graph->attentionbars.push_back(lower->object);
        graph->attentionbars_2.push_back(upper->object);
    }
    return graph;
}

void AddContactLight(Ref<Object> parent, const Placement& placement) {
    const ContactColors onDeck{LookOf(TarvelComponent::SpatialSkills).face, Palette::Sun, Palette::WrongLight};
    auto light = AddContactSigns(parent->AddChild("ContactLight", placement), onDeck, {});
    // The ground is added after the sign's own shape and has to be sent back, or it would cover
    // it.
    for (const Ref<Object>& sign : {light->good, light->weak, light->none})
        AddShape(sign, "Ground", Palette::Deep, Picture::ROUND, {.size = {38, 38}})->object->SendToBack();
}

Ref<Object> AddContactLine(Ref<Object> parent, std::string name, const Placement& placement) {
    auto light = AddContactSigns(parent->AddChild(std::move(name), placement),
                                 {Palette::Right, Palette::SunEdge, Palette::Wrong},
                                 {.size = {28, 28}, .anchors = Anchors::Left});
    // All channels must be in contact here; one that is not already rules out the good sign.
    light->channelsForGood = EEGHandler::NUM_CHANNELS;
    for (const Ref<Object>& sign : {light->good, light->weak, light->none}) {
        // The sign's name is part of the key, as in "Device_ContactWeak", so renaming a sign also
        // changes its text.
        AddText(sign, "Text", "Device_" + sign->name, TypeStyle::Caption.Left(),
                {.at = {44, 0}, .anchors = Anchors::Left});
    }
    return light->object;
}

Ref<KBRBrain> AddBrainDisplay(Ref<Object> chart, Vec2 plot) {
    const Vec2 half = plot / 2.0f - Measure::GAP;
    auto brain = chart->Add<KBRBrain>();
    brain->quadrantSizeH = static_cast<int>(half.x);
    brain->quadrantSizeV = static_cast<int>(half.y);
    brain->quadrantDotOffset = {};
    brain->glowColorL = Palette::Sky;
    brain->glowColorH = ButtonColors::Pale(TarvelComponent::SpatialSkills).face;
    brain->fillColorL = Palette::TextLight;
    brain->fillColorH = LookOf(TarvelComponent::SpatialSkills).face;
    brain->dotColorL = Palette::BaseDark;
    brain->dotColorH = Palette::Right;
    AddBrainPictures(brain, half * 2.0f);
    AddResultMarks(brain, plot, half);
    return brain;
}
