/*
 * Shares out the width that the texts of the active fields leave over: first to the graphs, within
 * their limits, then as equal gaps.
 */
#include "gameframework/hud/hud_spacing.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/layout/line_layout.h"
#include "engine/math/maths.h"

void HudSpacing::AfterFrame() {
    constexpr float LEAST_GAP = 32;
    constexpr float NARROWEST_GRAPHS = 240;
    constexpr float WIDEST_GRAPHS = 440;

    float spare = object->MeasuredSize().x;
    float fields = 0;
    for (const Ref<Object>& field : object->Children()) {
        if (!field->IsActive()) continue;
        ++fields;
        if (auto label = field->Get<Label>()) spare -= label->PreferredSize().x;
    }
    if (graphs->IsActive()) {
        // With 1000 spare and 5 fields, 1000 - 160 = 840 is cut to 440, and the other 560 makes
        // gaps of 112.
        graphs->size.x = std::clamp(spare - LEAST_GAP * fields, NARROWEST_GRAPHS, WIDEST_GRAPHS);
        spare -= graphs->size.x;
    }
    Get<RowLayout>()->spacing = std::max(Ratio(spare, fields), 0.0f);
}
