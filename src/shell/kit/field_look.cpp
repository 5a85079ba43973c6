/*
 * Brings a field's look in line with its state after each frame, so that other code need only set
 * the state. The stored text colour has a second role: it is filled just while the field looks
 * unusable.
 */
#include "shell/kit/field_look.h"

#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/input_field.h"
#include "shell/kit/icons.h"
#include "shell/kit/inputs.h"
#include "shell/kit/palette.h"

// The text stays readable: such a field often shows what the user may see but not change.
void FieldLook::ShowUsable(bool usable) {
    constexpr float FIXED_TEXT_ALPHA = 0.6f;
    // Returns when the look already fits. Otherwise a second fading would store the faint colour
    // as the text's own.
    if (usable == !textColor) return;
    Get<Picture>()->color.a = usable ? 1 : Palette::DISABLED_ALPHA;
    Color& color = Get<InputField>()->label->color;
    if (usable) {
        // Emptying the store marks the field as usable again.
        color = *std::exchange(textColor, std::nullopt);
    } else {
        textColor = std::exchange(color, color.WithAlpha(FIXED_TEXT_ALPHA));
    }
}

void FieldLook::AfterFrame() {
    const Ref<InputField> input = Get<InputField>();
    if (input) ShowUsable(input->interactable);
    // A field without an InputField shows the ring only when it is wrong.
    ring->SetEnabled(wrong || (input && input->IsSelected()));
    ring->color = wrong ? wrongColor : quietColor;
    if (!icon) return;
    icon->color = ring->color.WithAlpha(textColor ? Palette::DISABLED_ALPHA : 1);
    // Set from the state each time, so the usual icon returns once the mark is cleared.
    icon->image = IconImage(wrong ? "wrong" : iconName);
}

Ref<FieldLook> AddFieldLook(Ref<Object> field, const std::string& icon, const GroundColors& colors) {
    auto look = field->Add<FieldLook>();
    look->quietColor = colors.accent;
    look->wrongColor = colors.wrong;
    // The ring lies 2 outside the field on all sides, and its radius is larger by the same 2 to
    // keep the corners parallel.
    look->ring = AddShape(field, "Ring", colors.accent, Measure::INNER_RADIUS + 2, Filling(Margins::All(-2)));
    look->ring->stroke = Measure::THREAD;
    look->ring->SetEnabled(false);
    look->iconName = icon;
    if (!icon.empty()) {
        look->icon =
            AddIcon(field, "Icon", icon, colors.accent, {.at = {38, 0}, .size = {48, 48}, .anchors = Anchors::Left});
    }
    return look;
}
