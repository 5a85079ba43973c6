#pragma once

#include <string>

#include "shell/kit/kit.h"
#include "shell/localization/localize_text.h"

// What the intro and the score panel are both built from.

/// A place across a page: a share of its width, and units from there.
struct PageX {
    float share = 0;
    float offset = 0;
};

/// From `left` to `right`, beginning `top` below the page's top.
Placement Strip(PageX left, PageX right, float top, float height);

/// A hidden layer over the game, which washes it with `ground`, takes its touches and fades in when shown.
Ref<Object> AddSheetLayer(Ref<Object> parent, std::string name, Color ground);
/// A panel that nearly fills the screen.
Panel AddSheet(Ref<Object> parent, std::string name, float deck);
/// The game's title at the top left; code gives it its key.
Ref<LocalizeText> AddSheetTitle(const Panel& sheet, PageX right);
/// The game's card, hidden at first: it stands where a game without scores has no gauges.
Ref<Object> AddSheetCard(Ref<Object> page, const Placement& placement);
/// A caption and a value over a hairline. The caption shrinks and wraps to stay within the height.
ValueRow AddSheetRow(Ref<Object> column, std::string name, std::string key, float height);
