/*
 * Builds a card with a badge, a caption and a bar graph of attention, and lays a thin line across
 * the graph. The builder gives the component both the graph and the line. After that the component
 * sets the line's height again after each frame, so a changed threshold needs no further call.
 */
#include "gameframework/attention/attention_meter.h"

#include "engine/canvas/picture.h"
#include "headband/displays/display_parts.h"
#include "headband/displays/draw_eeg_attention.h"
#include "shell/kit/kit.h"

// The threshold counts from the graph's foot, the line from its middle: a height of 160 and a
// threshold of 120 give 40.
void AttentionMeter::AfterFrame() { line->at.y = graph->threshold - graph->height / 2; }

Ref<AttentionMeter> AddAttentionMeter(Ref<Object> parent, Placement placement) {
    placement.size = AttentionMeter::SIZE;
    auto card = AddShape(parent, "AttentionMeter", Palette::Deep, Measure::INNER_RADIUS, placement)->object;
    AddBadge(card, "Badge", TarvelComponent::Attention, {.at = {14, -16}, .size = {64, 64}, .anchors = Anchors::Left});
    AddText(card, "Caption", "Meter_Focus", TypeStyle::Strong.Sized(32).In(Palette::White).OneLine(),
            {.at = {0, -2}, .size = {272, 48}, .anchors = Anchors::Top});

    auto meter = card->Add<AttentionMeter>();
    auto plot = card->AddChild("Plot", {.at = {-8, -14}, .size = {208, 160}, .anchors = Anchors::Right});
    meter->graph = AddBarGraph(plot, Palette::TextLight, LookOf(TarvelComponent::Attention).face);
    meter->line =
        AddShape(plot, "Threshold", Palette::White, Picture::ROUND, {.size = {196, Measure::HAIRLINE}})->object;
    return meter;
}
