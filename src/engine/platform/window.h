#pragma once

#include <string>

#include "engine/render/graphics_context.h"
#include "engine/render/renderer.h"

union SDL_Event;

/// The app's window, with the loudspeaker and the browser: it runs the frames in real time, shows them and feeds in
/// what the user does. Minimising it pauses the app.
class Window {
public:
    /// A size of 0 suits the display. Throws an error of one line if no window can be opened.
    Window(const std::string& title, int width, int height);
    /// The app must have ended by now.
    ~Window();

    /// Draws the icon from a packaged picture.
    void SetIcon(const std::string& image);

    /// Shows a text to which the user can only agree, without any window of the app. Does nothing without a display.
    static void ShowError(const std::string& title, const std::string& text);

    /// Returns when the window is closed, the app asks to end, or the process is told to (SIGINT, SIGTERM, SIGHUP).
    void Run();

private:
    void Handle(const SDL_Event& event);
    void HearDesktop();
    bool Has(unsigned flag) const;
    void FitScreen();
    void RunFrame(float seconds);
    void GrantWishes();

    GraphicsContext context;
    Renderer renderer;
    /// Until somebody presses a key or touches the screen again.
    bool isLocked = false;
};
