#include "engine/canvas/screen.h"

#include "engine/canvas/canvas.h"

void Screen::Resize(int newWidth, int newHeight) {
    if (newWidth < 1 || newHeight < 1 || (newWidth == width && newHeight == height)) return;
    width = newWidth;
    height = newHeight;
    Canvas::FitAll();
    resized();
}
