#pragma once

#include <string>

#include "engine/canvas/canvas.h"

class BasicPopUpHandler;
class Picture;

struct ScreenOptions {
    enum class PopUps { Basic, Main };

    /// Where the scene's own resources lie: "games/memory/bells".
    std::string folder;
    /// Without it the scene paints its own ground.
    bool sky = true;
    /// The sun's centre from the middle of the screen's lower edge.
    Vec2 sunAt{0, 80};
    float sunRadius = 500;
    /// `Basic` has only the OK pop-up.
    PopUps popUps = PopUps::Main;
    float unitsPerWorldUnit = Canvas::USUAL_UNITS_PER_WORLD_UNIT;
};

/// What every scene has. On the canvas, from back to front:
struct AppScreen {
    Ref<Object> canvas;
    Ref<Picture> sun;
    /// Fills the screen; the scene's own things go here.
    Ref<Object> content;
    /// For the scene's own pop-ups; only the handler's lie in front of it.
    Ref<Object> overlay;
    /// Hidden; takes all touches while a scene loads.
    Ref<Object> blocker;

    Ref<BasicPopUpHandler> popUps;
};

/// The first line of every scene: the back-key dispatcher, "TextSystem", the audio manager, the usage-event recorder
/// and the pop-up handler, which are thus created before all else, and the canvas.
AppScreen AddScreen(Ref<Object> scene, const ScreenOptions& options = {});
