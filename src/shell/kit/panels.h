#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/kit/icons.h"

class Label;

struct PanelOptions {
    /// `Palette::Deep` for a form.
    Color ground = Palette::White;
    /// The height of the deck along its foot; 192 holds a row of buttons.
    float deck = 0;
    float padding = Measure::MARGIN;
    /// It rises and fades in whenever it is shown.
    bool enters = true;
};

struct Panel {
    Ref<Object> object;
    /// The room inside the padding, above the deck.
    Ref<Object> page;
    /// The deck between the side paddings, if there is one.
    Ref<Object> deck;
};

/// A rounded sheet on its shadow. With a height of 0, its page is a column that stretches its children and the panel
/// grows with them.
Panel AddPanel(Ref<Object> parent, std::string name, const Placement& placement, const PanelOptions& options = {});

/// Covers the parent and takes its touches: the veil behind a pop-up, or a scene's ground at 65 % behind a panel.
Ref<Picture> AddWash(Ref<Object> parent, std::string name, Color color = Palette::Veil);

/// At the left or the right end of a window, what scrolls there fades into the ground over `size.x`.
void AddFadingEnd(Ref<Object> window, Anchors side, float y, Vec2 size, Color ground);

/// A sign and a heading that wraps, for a column that stretches its children.
Ref<Label> AddHeading(Ref<Object> parent, std::string name, Sign sign, std::string key);

struct ValueRow {
    Ref<Object> object;
    Ref<Label> caption;
    Ref<Label> value;
};

/// A line of a list, 100 high unless sized: perhaps an icon, a caption, and at the right a value that code writes, over
/// a hairline. It is a row, so what is added to it stands behind the value.
ValueRow AddValueRow(Ref<Object> parent, std::string name, std::string key, Placement placement = {},
                     const std::string& icon = "");
