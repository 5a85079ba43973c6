/*
 * Builds a disc from copies of two templates, then shows each number of nine bits on it as a
 * pattern.
 */
#include "assessment/spare/adult/patterns/iq_diagram3.h"

#include "assessment/adult/patterns/template_diagram.h"
#include "engine/canvas/picture.h"

void iq_diagram3::WhenStarted() {
    for (int i = 0; i < num_segments; ++i) {
        const auto sector = Copy(segment, segment_parent);
        sector->Get<Picture>()->fillAmount = 1.0f / num_segments;
        // Sector i and its line share the angle 40 * i. The whole-number division is exact because
        // 9 divides 360.
        sector->rotation = Copy(divider, divider_parent)->rotation = static_cast<float>(360 * i / num_segments);
    }
    segment_parent->rotation = divider_parent->rotation = 180.0f / num_segments;
    StartRoutine(Demo());
}

Routine iq_diagram3::Demo() {
    for (int value = 0; value < 1 << num_segments; ++value) {
        segment_parent->Get<template_diagram>()->SetPattern(template_diagram::ToBin(value, num_segments));
        co_await Seconds(0.3f);
    }
}
