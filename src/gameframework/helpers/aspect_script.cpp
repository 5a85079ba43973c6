/*
 * Works out the scale anew on each frame from the one stored at creation, so repeated calls do not
 * add up.
 */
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
    const float widerBy = MathMisc::Round(Screen::Aspect(), 1) - MathMisc::Round(ORIGINAL_ASPECT, 1);
    const float f_HeightWidthBalance = b_BalanceHeightWidth && widerBy < 0 ? 2 / ORIGINAL_ASPECT : 1;
    // At 16:9 stretch is 1.33, so this is 1.2 / 1.78 = 0.675, which growth brings to 0.9.
    const float f_ExpandBalance = b_ShrinkUponExpand && widerBy > 0 ? 1.2f / (stretch * stretch) : 1;
    const float growth = b_DoNotShrink ? std::max(stretch, 1.0f) : stretch;
    const float f_Scale = std::min(f_ExpandBalance * f_HeightWidthBalance * growth, largestScale);
    object->scale = v_InitialScale * Vec3(f_Scale, f_Scale, 1);
}
