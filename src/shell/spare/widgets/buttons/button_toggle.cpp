/*
 * Keeps one on/off state and spreads it to the colour scripts, the button and the opacity group.
 * Changes go through `ToggleTo`, which stores the state before `UpdateButton` applies it.
 */
#include "shell/spare/widgets/buttons/button_toggle.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_text_color.h"

namespace {

constexpr float INACTIVE_ALPHA = 0.3f;

}  // namespace

void ButtonToggle::ToggleTo(bool active) {
    activeState = active;
    UpdateButton();
}

// Changes no state, so it can be called again at will. The colours and the group may be missing,
// but a button must be set or sit on the object.
void ButtonToggle::UpdateButton() {
    if (ButtonColor) ButtonColor->SetScriptState(activeState);
    if (TextColor) TextColor->SetScriptState(activeState);
    (buttonScript ? buttonScript : Get<Button>())->interactable = activeState;
    if (auto group = Get<OpacityGroup>()) group->alpha = activeState ? 1 : INACTIVE_ALPHA;
}
