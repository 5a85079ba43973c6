#pragma once

#include "records/tarvel_component.h"
#include "shell/colors/ui_color.h"

/// The app's colours. People read on white or sky, and act on the deep blue deck.
struct Palette : UIColor {
    /// The deck, and the fields on it.
    static constexpr Color Deep = Color::Hex(0x00466B);
    static constexpr Color Deeper = Color::Hex(0x003450);
    /// Text, and quiet text, on light ground.
    static constexpr Color Ink = Color::Hex(0x12344A);
    static constexpr Color Soft = Color::Hex(0x44647A);
    /// The page, a fill on it, and tracks and edges.
    static constexpr Color White = Color::White;
    static constexpr Color Mist = Color::Hex(0xEAF3F9);
    static constexpr Color Line = Color::Hex(0xC3D8E5);
    /// The background from top to bottom, and its sun.
    static constexpr Color Sky = Color::Hex(0xD6EDFA);
    static constexpr Color Dawn = Color::Hex(0xFFF8EA);
    static constexpr Color Glow = Color::Hex(0xFFEFCB);
    /// The one thing that most people want next.
    static constexpr Color Sun = Color::Hex(0xFFC83D);
    static constexpr Color SunEdge = Color::Hex(0xD9930F);
    static constexpr Color Right = Color::Hex(0x0B7F5C);
    static constexpr Color Wrong = Color::Hex(0xC63A26);
    /// `Wrong` on the deck.
    static constexpr Color WrongLight = Color::Hex(0xFF9C8A);
    /// Below a panel, and behind a pop-up.
    static constexpr Color Shadow = Ink.WithAlpha(0.18f);
    static constexpr Color Veil = Deep.WithAlpha(0.74f);
    /// Of a control that is not interactable.
    static constexpr float DISABLED_ALPHA = 0.3f;
};

/// The lengths that recur on every screen.
struct Measure {
    /// Of the screen, and inside a panel.
    static constexpr float MARGIN = 64;
    static constexpr float GAP = 24;
    static constexpr float PANEL_RADIUS = 48;
    /// Of what lies in a panel.
    static constexpr float INNER_RADIUS = 24;
    /// The least that a finger is asked to hit.
    static constexpr float TOUCH = 88;
    static constexpr float THREAD = 5;
    static constexpr float HAIRLINE = 3;
    /// How far what can be pressed stands above its edge.
    static constexpr float EDGE = 8;
};

/// How one of the five components is shown: `face` carries ink, `edge` draws lines on white.
struct ComponentLook {
    Color face;
    Color edge;
    const char* icon;
    /// The key of its name.
    const char* key;
};

constexpr ComponentLook LookOf(TarvelComponent component) {
    constexpr ComponentLook LOOKS[] = {
        {Color::Hex(0xFFB36B), Color::Hex(0xC9701B), "attention", "Score_Attention"},
        {Color::Hex(0x62D9C7), Color::Hex(0x169483), "spatial", "Score_Spatial"},
        {Color::Hex(0xA98FF3), Color::Hex(0x7F62DB), "decision", "Score_Decision"},
        {Color::Hex(0xF67FA3), Color::Hex(0xD1507C), "memory", "Score_Memory"},
        {Color::Hex(0x93BF45), Color::Hex(0x6A9322), "multitasking", "Score_Multitask"},
    };
    return LOOKS[static_cast<int>(component)];
}
