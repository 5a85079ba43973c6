/*
 * Draws the scene once more into a framebuffer of its own, reads it back and keeps it as rows from
 * top to bottom. Save encodes these pixels as PNG in memory and then writes the file in one go.
 * SaveScreenshot joins both steps and turns a runtime error into a log entry and false.
 */
#include "engine/render/screenshot.h"

#include <cairo.h>
#include <epoxy/gl.h>

#include <stdexcept>

#include "engine/canvas/screen.h"
#include "engine/core/log.h"
#include "engine/render/renderer.h"
#include "engine/storage/files.h"

namespace {

/// A framebuffer that is drawn on in place of the window's for as long as this lives.
class SpareFramebuffer {
public:
    SpareFramebuffer(int width, int height) {
        glGenRenderbuffers(1, &colors);
        glBindRenderbuffer(GL_RENDERBUFFER, colors);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
        glGenFramebuffers(1, &framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colors);
    }
    // Deleting the bound framebuffer makes OpenGL bind the default one again. This also happens
    // when Take throws.
    ~SpareFramebuffer() {
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteRenderbuffers(1, &colors);
    }

private:
    GLuint colors = 0;
    GLuint framebuffer = 0;
};

// Cairo hands over the PNG in pieces, which are joined here.
cairo_status_t AppendBytes(void* file, const unsigned char* bytes, unsigned count) {
    static_cast<std::string*>(file)->append(reinterpret_cast<const char*>(bytes), count);
    return CAIRO_STATUS_SUCCESS;
}

}  // namespace

Screenshot Screenshot::Take() {
    // Must come first: without a window this sets up the context that the OpenGL calls below need.
    Renderer& renderer = Renderer::Current();
    Screenshot shot;
    shot.width = Screen::Width();
    shot.height = Screen::Height();

    SpareFramebuffer target(shot.width, shot.height);
    // A size beyond the driver's limit gets no storage, which leaves the framebuffer incomplete.
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
        throw std::runtime_error("The screen is too large for the graphics driver.");
    }
    renderer.Draw();
    size_t rowBytes = 4 * static_cast<size_t>(shot.width);
    std::vector<uint8_t> rgba(rowBytes * shot.height);
    glReadPixels(0, 0, shot.width, shot.height, GL_RGBA, GL_UNSIGNED_BYTE, rgba.data());

    shot.pixels.reserve(rgba.size() / 4);
    // OpenGL gives the bottom row first, so the rows are taken from the last to the first.
    for (size_t row = shot.height; row-- > 0;) {
        for (size_t i = row * rowBytes; i < (row + 1) * rowBytes; i += 4) {
            // Bytes 255, 128, 0 become 0xFFFF8000; the alpha that was read is replaced by full
            // opacity.
            shot.pixels.push_back(0xFF000000 | rgba[i] << 16 | rgba[i + 1] << 8 | rgba[i + 2]);
        }
    }
    return shot;
}

// In a picture of 4 by 3, the pixel 1, 0 is at (3 - 1 - 0) × 4 + 1 = 9, in the last row stored. An
// index past the end throws.
Color Screenshot::At(int x, int y) const { return Color::Hex(pixels.at((height - 1 - y) * width + x)); }

bool Screenshot::Save(const std::string& path) const {
    // Cairo only reads the pixels.
    auto* bytes = reinterpret_cast<unsigned char*>(const_cast<uint32_t*>(pixels.data()));
    // The surface uses the pixels in place, and this format ignores their top byte.
    cairo_surface_t* surface = cairo_image_surface_create_for_data(bytes, CAIRO_FORMAT_RGB24, width, height, width * 4);
    std::string png;
    cairo_status_t status = cairo_surface_write_to_png_stream(surface, AppendBytes, &png);
    cairo_surface_destroy(surface);
    if (status) Log::Error("Cannot write {}: {}", path, cairo_status_to_string(status));
    // The file is not touched unless the encoding succeeded.
    return !status && Files::Write(path, png);
}

bool SaveScreenshot(const std::string& path) {
    try {
        return Screenshot::Take().Save(path);
    } catch (const std::runtime_error& error) {
        Log::Error("Cannot take a screenshot: {}", error.what());
        return false;
    }
}
