#pragma once

#include <string>

struct SDL_Window;

/// A window of the system with a current OpenGL ES 3 context. Throws an error of one line if there can be none.
class GraphicsContext {
public:
    struct OffScreen {};

    /// Shows nothing and needs no display.
    explicit GraphicsContext(OffScreen);
    /// A resizable window. Without a size it is the largest of 16:9 that sits well on the display.
    GraphicsContext(const std::string& title, int width, int height);
    ~GraphicsContext();
    GraphicsContext(const GraphicsContext&) = delete;
    GraphicsContext& operator=(const GraphicsContext&) = delete;

    SDL_Window* SystemWindow() const { return window; }

private:
    void Open(const std::string& title, int width, int height, unsigned flags);
    /// Returns whether the window can be drawn to.
    bool OpenWindow(const std::string& title, int width, int height, unsigned flags);
    [[noreturn]] void Fail(const std::string& message);
    void Close();

    SDL_Window* window = nullptr;
    void* context = nullptr;
};
