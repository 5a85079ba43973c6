/*
 * Picks one button by a hit test at its centre, trying the scene's list from the end. The press
 * names the base class's `EscFunction`, because the override in this class does nothing.
 */
#include "shell/navigation/uncovered_esc_button.h"

#include <algorithm>

#include "engine/canvas/camera.h"
#include "engine/core/scenes.h"
#include "engine/input/hit_test.h"

bool UncoveredEscButton::PressTopMost() {
    const auto all = Scenes::Current()->All<UncoveredEscButton>();
    const auto top = std::find_if(all.rbegin(), all.rend(), [](auto button) { return button->IsUncovered(); });
    if (top == all.rend()) return false;
    (*top)->EscButton::EscFunction();
    return true;
}

bool UncoveredEscButton::IsUncovered() const {
    if (!object->IsShown()) return false;
    const Vec2 middle = Camera::Main()->WorldToScreen(object->ToWorld(Vec3(object->Bounds().At(Vec2(0.5f)), 0)));
    const Ref<Object> top = TouchableAt(middle);
    // A hit on something inside the object, such as a label, counts as reaching the button.
    return top && top->IsWithin(object);
}
