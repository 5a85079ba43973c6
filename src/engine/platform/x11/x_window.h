#pragma once

struct SDL_Window;

/// What a window on an X server needs beyond SDL. On any other display nothing is done.
class XWindow {
public:
    /// Shows the window, minimised or not, in front of all others.
    static void BringToFront(SDL_Window* window);
    /// Has the app end in order when the server goes, as at a log-out. Otherwise the process would end at once.
    static void EndWithServer();
};
