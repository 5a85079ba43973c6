#include "gameframework/helpers/aspect_script.h"

#include <algorithm>

#include "engine/canvas/screen.h"
#include "shell/maths/math_misc.h"

void AspectScript::WhenCreated() {
    v_InitialScale = object->scale;
    SetScale();
}

void AspectScript::SetScale() {
    constexpr float ORIGINAL_ASPECT = 4.0f / 3;
    const float stretch = Screen::Aspect() / ORIGINAL_ASPECT;
    const bool isWide = MathMisc::Round(Screen::Aspect(), 1) > MathMisc::Round(ORIGINAL_ASPECT, 1);
    const float f_ExpandBalance = b_ShrinkUponExpand && isWide ? 1.2f / (stretch * stretch) : 1;
    const float f_Scale = std::min(f_ExpandBalance * stretch, largestScale);
    object->scale = v_InitialScale * Vec3(f_Scale, f_Scale, 1);
}
