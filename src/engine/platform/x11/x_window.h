#pragma once

struct SDL_Window;

/// What SDL leaves undone for a window on an X server.
class XWindow {
public:
    /// Shows the window, minimised or not, in front of all others. Any other display may only mark it.
    static void BringToFront(SDL_Window* window);
    /// Has the app end in order when the server goes, as at a log-out, or the window before it. Otherwise the process
    /// would end at once.
    static void EndWithServer();
};
