#include "shell/navigation/uncovered_esc_button.h"

#include "engine/canvas/camera.h"
#include "engine/input/hit_test.h"

void UncoveredEscButton::EscFunction() {
    const Vec2 middle = Camera::Main()->WorldToScreen(object->ToWorld(Vec3(object->Bounds().At(Vec2(0.5f)), 0)));
    if (Ref<Object> top = TouchableAt(middle); top && top->IsWithin(object)) EscButton::EscFunction();
}
