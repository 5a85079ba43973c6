#include "shell/kit/field_look.h"

#include "engine/canvas/picture.h"
#include "engine/controls/input_field.h"
#include "shell/kit/icons.h"

void FieldLook::AfterFrame() {
    ring->SetEnabled(wrong || Get<InputField>()->IsSelected());
    ring->color = wrong ? wrongColor : quietColor;
    if (!icon) return;
    icon->color = ring->color;
    icon->image = IconImage(wrong ? "wrong" : iconName);
}
