/*
 * Stores the window's size and refits the canvases before listeners hear of a change.
 */
#include "engine/canvas/screen.h"

#include <algorithm>

#include "engine/canvas/canvas.h"

void Screen::Resize(int newWidth, int newHeight) {
    if (newWidth < 1 || newHeight < 1) return;
    windowHeight = newHeight;
    // Three quarters of the width, rounded up: 1001 gives 751.
    if (landscapeOnly) newHeight = std::min(newHeight, (newWidth * 3 + 3) / 4);
    if (newWidth == width && newHeight == height) return;
    width = newWidth;
    height = newHeight;
    Canvas::FitAll();
    resized();
}

void Screen::KeepLandscape() {
    landscapeOnly = true;
    Resize(width, windowHeight);
}
