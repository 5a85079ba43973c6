/*
 * Starts SDL's video, opens a window and makes an OpenGL ES 3 context for it, either hidden or for
 * the user to see. Both constructors end in Open, which tries a second time with software drawing.
 * Failures go through Fail, which cleans up before it throws, because no destructor runs for an
 * object whose constructor has thrown.
 */
#include "engine/render/graphics_context.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

namespace {

constexpr int TALLEST_WINDOW = 1080;

std::string WithReason(const std::string& what) { return what + ": " + SDL_GetError(); }

// Where it finds no display, SDL falls back on a driver that shows nothing.
bool HasDisplay() {
    // There is a name to read only once SDL_Init has succeeded, so callers must check that first.
    std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver != "offscreen" && driver != "dummy" && driver != "evdev";
}

int ComfortableHeight() {
    // These bounds serve if SDL cannot tell the real ones.
    SDL_Rect room{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(0, &room);
    // Takes five sixths of the largest 16:9 height that fits, rounded down to a multiple of 9 so
    // that the width is whole. A room of 1920 by 1040 gives 1040, then 866, then 864, and so a
    // width of 1536.
    return std::min(TALLEST_WINDOW, std::min(room.h, room.w * 9 / 16) * 5 / 6) / 9 * 9;
}

}  // namespace

GraphicsContext::GraphicsContext(OffScreen) {
    // Otherwise SDL would catch SIGINT and SIGTERM and turn them into events.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // The override beats a driver named in the environment.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_Init(SDL_INIT_VIDEO) != 0) Fail(WithReason("Cannot draw off the screen"));
    Open("", 1, 1, SDL_WINDOW_HIDDEN);
}

GraphicsContext::GraphicsContext(const std::string& title, int width, int height) {
    // Wayland tells no app that it is minimised, and some of its desktops give a window no frame.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,kmsdrm");
    if (SDL_Init(SDL_INIT_VIDEO) != 0 || !HasDisplay()) Fail("There is no display to open a window on.");
    // The width alone decides; a height given with a width of 0 is replaced.
    if (width == 0) {
        height = ComfortableHeight();
        width = height * 16 / 9;
    }
    Open(title, width, height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

GraphicsContext::~GraphicsContext() { Close(); }

void GraphicsContext::Open(const std::string& title, int width, int height, unsigned flags) {
    if (OpenWindow(title, width, height, flags)) return;
    // An old graphics chip knows OpenGL ES 2 only. Then the processor draws, once the display has been opened anew.
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", true);
    // Pins the driver in use, so that the new start cannot choose another.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, SDL_GetCurrentVideoDriver(), SDL_HINT_OVERRIDE);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    // Quitting the video has destroyed the window, and Close must not do so again.
    window = nullptr;
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && OpenWindow(title, width, height, flags)) return;
    // A window that exists here means that the context was what failed.
    Fail(WithReason(window ? "Cannot draw with OpenGL ES 3" : "Cannot open a window"));
}

// The attributes must be set before the window is created, since they shape its pixel format. On
// failure the window may remain, for Open to tell the two cases apart.
bool GraphicsContext::OpenWindow(const std::string& title, int width, int height, unsigned flags) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              flags | SDL_WINDOW_OPENGL);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    return context;
}

void GraphicsContext::Fail(const std::string& message) {
    // The message was put together before this call, so closing cannot change the SDL error in it.
    Close();
    throw std::runtime_error(message);
}

void GraphicsContext::Close() {
    // The context goes before its window, and both before SDL itself.
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_Quit();
}
