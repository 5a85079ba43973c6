#include "gameframework/helpers/aspect_script.h"

#include <algorithm>

#include "engine/canvas/screen.h"

void AspectScript::WhenCreated() {
    v_InitialScale = object->scale;
    SetScale();
}

void AspectScript::SetScale() {
    constexpr float ORIGINAL_ASPECT = 4.0f / 3;
    const float stretch = Screen::Aspect() / ORIGINAL_ASPECT;
    const float f_ExpandBalance = std::min(1.2f / (stretch * stretch), 1.0f);
    const float f_Scale = b_ShrinkUponExpand ? std::min(f_ExpandBalance * stretch, 1.0f) : stretch;
    object->scale = v_InitialScale * Vec3(f_Scale, f_Scale, 1);
}
