#include "engine/platform/window.h"

#include <SDL.h>

#include <algorithm>
#include <csignal>
#include <thread>

#include "engine/canvas/screen.h"
#include "engine/core/frame.h"
#include "engine/input/input.h"
#include "engine/platform/frame_pacer.h"
#include "engine/platform/open_app.h"
#include "engine/platform/platform.h"
#include "engine/platform/screen_lock.h"
#include "engine/platform/window_input.h"
#include "engine/platform/x11/x_window.h"
#include "engine/render/image_file.h"
#include "engine/sound/sound_device.h"
#include "engine/storage/preferences.h"

namespace {

constexpr int SMALLEST_WIDTH = 320;
constexpr int SMALLEST_HEIGHT = 240;
constexpr float ICON_SIZE = 128;
constexpr size_t LONGEST_LINE = 80;
constexpr std::chrono::milliseconds BETWEEN_KEYS{4};
/// How often a minimised app asks whether the desktop wants something of it.
constexpr int REST_MILLISECONDS = 200;
/// The preference that tells how large the user has made the window last.
constexpr std::string_view FILLS_DISPLAY = "WindowFillsDisplay";

uint32_t Unpremultiplied(uint32_t pixel) {
    const uint32_t alpha = pixel >> 24;
    if (alpha == 0) return 0;
    auto channel = [&](int shift) { return ((pixel >> shift & 0xFF) * 0xFF / alpha) << shift; };
    return alpha << 24 | channel(16) | channel(8) | channel(0);
}

/// The text in lines that fit on a display, since SDL breaks none. Paths are broken behind a slash.
std::string InLines(std::string_view text) {
    std::string lines;
    while (text.size() > LONGEST_LINE) {
        size_t end = text.find_last_of(" /", LONGEST_LINE - 1);
        if (end == text.npos) end = text.find_first_of(" /");
        if (end == text.npos) break;
        lines.append(text.substr(0, end + 1)).append("\n");
        text.remove_prefix(end + 1);
    }
    return lines.append(text);
}

/// An input method is heard only after all keys that are fetched together. A Tab that follows a letter at once would
/// take it to the next field, so while someone types, keys are fetched one by one.
void SleepUntil(FramePacer::Moment due) {
    while (Input::WantsText() && std::chrono::steady_clock::now() + BETWEEN_KEYS < due) {
        SDL_PumpEvents();
        std::this_thread::sleep_for(BETWEEN_KEYS);
    }
    std::this_thread::sleep_until(due);
}

bool IsPress(const SDL_Event& event) {
    return event.type == SDL_KEYDOWN || event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_FINGERDOWN;
}

/// Whether it is maximised, which SDL forgets once the window has been minimised.
bool FillsDisplay(SDL_Window* window) {
    SDL_Rect room{};
    int width = 0;
    int left = 0;
    int right = 0;
    SDL_GetDisplayUsableBounds(std::max(SDL_GetWindowDisplayIndex(window), 0), &room);
    SDL_GetWindowSize(window, &width, nullptr);
    SDL_GetWindowBordersSize(window, nullptr, &left, nullptr, &right);
    // Of some arrangements of displays no size can be told.
    return room.w > 0 && left + width + right >= room.w;
}

/// A log-out, or the end of the terminal, ends the app as the window's cross does.
void EndWithSession() {
    // Who starts the app with "nohup" wants it to stay.
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
    XWindow::EndWithServer();
}

}  // namespace

Window::Window(const std::string& title, int width, int height) : context(title, width, height) {
    // Desktops tell who keeps the screen awake.
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetWindowMinimumSize(context.SystemWindow(), SMALLEST_WIDTH, SMALLEST_HEIGHT);
    if (width == 0 && Preferences::GetInt(FILLS_DISPLAY)) SDL_MaximizeWindow(context.SystemWindow());
    EndWithSession();
    SDL_GL_SetSwapInterval(1);
    FitScreen();
    SoundDevice::Open();
    Platform::EnableBrowser();
    ScreenLock::Listen();
}

Window::~Window() { SoundDevice::Close(); }

void Window::SetIcon(const std::string& image) {
    Bitmap icon = ImageFile::Named(image).Rasterise(Vec2(ICON_SIZE));
    std::ranges::transform(icon.pixels, icon.pixels.begin(), Unpremultiplied);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32,
                                                              4 * icon.width, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(context.SystemWindow(), surface);
    SDL_FreeSurface(surface);
}

void Window::ShowError(const std::string& title, const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), InLines(text).c_str(), nullptr);
}

void Window::Run() {
    FramePacer pacer(std::chrono::steady_clock::now());
    while (!Platform::QuitRequested()) {
        SDL_Event event;
        if (Frame::IsPaused()) {
            if (SDL_WaitEventTimeout(&event, REST_MILLISECONDS)) Handle(event);
            HearDesktop();
            pacer = FramePacer(std::chrono::steady_clock::now());
            continue;
        }
        SleepUntil(pacer.Due());
        while (SDL_PollEvent(&event)) Handle(event);
        HearDesktop();
        RunFrame(pacer.Begin(std::chrono::steady_clock::now()));
        GrantWishes();
    }
}

void Window::Handle(const SDL_Event& event) {
    if (event.type == SDL_QUIT) {
        Platform::Quit();
    } else if (event.type == SDL_WINDOWEVENT) {
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Frame::leaving();
        Frame::SetPaused(Has(SDL_WINDOW_MINIMIZED));
        SoundDevice::SetPaused(Frame::IsPaused());
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            Preferences::SetInt(FILLS_DISPLAY, FillsDisplay(context.SystemWindow()));
        FitScreen();
        renderer.ForgetPicture();
    } else if (!Frame::IsPaused()) {
        if (IsPress(event)) isLocked = false;
        FeedInput(event, context.SystemWindow());
    }
}

void Window::HearDesktop() {
    if (ScreenLock::TakeNotice()) {
        isLocked = true;
        Frame::leaving();
    }
    if (OpenApp::TakeRequest()) XWindow::BringToFront(context.SystemWindow());
}

bool Window::Has(unsigned flag) const { return SDL_GetWindowFlags(context.SystemWindow()) & flag; }

void Window::FitScreen() {
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(context.SystemWindow(), &width, &height);
    Screen::Resize(width, height);
}

void Window::RunFrame(float seconds) {
    Frame::Run(seconds, [&] {
        if (renderer.DrawIfChanged(Screen::LowerBar())) SDL_GL_SwapWindow(context.SystemWindow());
    });
}

void Window::GrantWishes() {
    if (Platform::TakeBackgroundRequest()) SDL_MinimizeWindow(context.SystemWindow());
    const bool isWatched = Has(SDL_WINDOW_INPUT_FOCUS) && !Frame::IsPaused() && !isLocked;
    const bool keepsAwake = isWatched && Platform::KeepsAwake();
    keepsAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    FitTextInput(context.SystemWindow());
}
