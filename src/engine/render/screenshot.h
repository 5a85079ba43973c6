#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/math/color.h"

/// What the screen shows at one moment. Without a window, the first one sets up drawing off the screen.
class Screenshot {
public:
    /// Draws the scene as it stands, at the screen's size. Throws where nothing can be drawn on this machine.
    static Screenshot Take();

    /// The pixel counted from the lower left corner.
    Color At(int x, int y) const;
    /// Writes a PNG file and the folders above it. A failure is logged.
    bool Save(const std::string& path) const;

private:
    int width = 0;
    int height = 0;
    /// 0xAARRGGBB, the top row first.
    std::vector<uint32_t> pixels;
};

/// Takes a screenshot and saves it. Any failure is logged and gives false.
bool SaveScreenshot(const std::string& path);
