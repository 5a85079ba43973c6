/*
 * Speaks to the X server directly, through the connection that SDL holds: it asks the window
 * manager to activate a window, and it replaces Xlib's two error handlers, which count for the
 * whole process.
 */
#include "engine/platform/x11/x_window.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <glib.h>

#include <cstdlib>
#include <optional>

#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/worker.h"
#include "engine/platform/platform.h"

namespace {

constexpr long AS_A_TASKBAR = 2;

std::optional<SDL_SysWMinfo> FindOnXServer(SDL_Window* window) {
    SDL_SysWMinfo system;
    // SDL fills in the structure only for a version it knows, so this must be set before the call.
    SDL_VERSION(&system.version);
    if (SDL_GetWindowWMInfo(window, &system) && system.subsystem == SDL_SYSWM_X11) return system;
    return std::nullopt;
}

}  // namespace

void XWindow::BringToFront(SDL_Window* window) {
    const auto system = FindOnXServer(window);
    if (!system) return SDL_RaiseWindow(window);
    Display* display = system->info.x11.display;
    XEvent request{};
    request.xclient.type = ClientMessage;
    request.xclient.window = system->info.x11.window;
    request.xclient.message_type = XInternAtom(display, "_NET_ACTIVE_WINDOW", false);
    request.xclient.format = 32;
    // Some desktops refuse what a window asks for itself, or for a moment in the past.
    request.xclient.data.l[0] = AS_A_TASKBAR;
    // X counts time in milliseconds of 32 bits: 5,000,000 microseconds give 5000, and the cast
    // wraps larger values around.
    request.xclient.data.l[1] = static_cast<uint32_t>(g_get_monotonic_time() / 1000);
    XSendEvent(display, DefaultRootWindow(display), false, SubstructureRedirectMask | SubstructureNotifyMask, &request);
    // Xlib merely queues the request; the flush sends it now.
    XFlush(display);
}

void XWindow::EndWithServer() {
    XSetErrorHandler([](Display*, XErrorEvent* error) -> int {
        Log::Error("X error {} at request {}.{}", error->error_code, error->request_code, error->minor_code);
        // After any other, Xlib would end the process at once.
        if (error->error_code != BadImplementation) Platform::Quit();
        return 0;
    });
    // Xlib ends the process if this handler returns, so the frames and workers end here first.
    // _Exit skips the destructors of statics, which might still use the lost connection.
    XSetIOErrorHandler([](Display*) -> int {
        Frame::Quit();
        Worker::WaitForAll();
        std::_Exit(EXIT_SUCCESS);
    });
}
