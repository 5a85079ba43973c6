#pragma once

// The builders from which every screen is made, so that the app looks like one app.
//
//     void BuildBellsScene(Ref<Object> scene) {
//         AppScreen screen = AddScreen(scene);
//         Panel panel = AddPanel(screen.content, "Panel", {.size = {1120, 640}}, {.deck = 192});
//         AddText(panel.page, "Title", "Bells_Title", TypeStyle::Title, {.anchors = Anchors::Top});
//         AddSceneButton(panel.deck, "PlayButton", "Bells_Play", "bells", {.anchors = Anchors::Right});
//     }
//
// They all take the parent and a name first, then what is shown, then the place, then options. A length of 0 in the
// place follows the content, or is the usual one.

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/app_screen.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/buttons.h"
#include "shell/kit/icons.h"
#include "shell/kit/inputs.h"
#include "shell/kit/palette.h"
#include "shell/kit/panels.h"
#include "shell/kit/pop_up.h"
#include "shell/kit/texts.h"
