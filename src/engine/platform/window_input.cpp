#include "engine/platform/window_input.h"

#include <SDL.h>

#include <algorithm>

#include "engine/canvas/screen.h"
#include "engine/input/input.h"

namespace {

constexpr std::pair<SDL_Keycode, Key> NAMED_KEYS[] = {
    {SDLK_ESCAPE, Key::Escape},       {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Return},
    {SDLK_KP_ENTER, Key::Return},     {SDLK_TAB, Key::Tab},        {SDLK_SPACE, Key::Space},
    {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},  {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},         {SDLK_UP, Key::Up},          {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},        {SDLK_LSHIFT, Key::Shift},
    {SDLK_RSHIFT, Key::Shift},        {SDLK_LCTRL, Key::Control},  {SDLK_RCTRL, Key::Control},
};

Key KeyOf(SDL_Keycode code) {
    if (code >= SDLK_a && code <= SDLK_z) return static_cast<Key>(static_cast<int>(Key::A) + code - SDLK_a);
    const auto* named = std::ranges::find(NAMED_KEYS, code, &std::pair<SDL_Keycode, Key>::first);
    return named == std::end(NAMED_KEYS) ? Key::Other : named->second;
}

/// From shares of the window, counted from its top left corner.
Vec2 ToPixels(Vec2 share) { return Screen::FromWindow({share.x, 1 - share.y}); }

// On a dense display the mouse moves in units that are larger than pixels.
Vec2 MousePixels(SDL_Window* window, int x, int y) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return ToPixels((Vec2(x, y) + 0.5f) / Vec2(width, height));
}

void FeedMouseButton(const SDL_MouseButtonEvent& button, SDL_Window* window) {
    if (button.button != SDL_BUTTON_LEFT) return;
    auto feed = button.state == SDL_PRESSED ? Input::FeedPress : Input::FeedRelease;
    feed(Touch::MOUSE, MousePixels(window, button.x, button.y));
}

void FeedFinger(void (*feed)(int, Vec2), const SDL_TouchFingerEvent& finger) {
    feed(static_cast<int>(finger.fingerId & INT32_MAX), ToPixels({finger.x, finger.y}));
}

void FeedKeyDown(const SDL_Keysym& key) {
    if (key.sym != SDLK_v || !(key.mod & KMOD_CTRL)) return Input::FeedKeyDown(KeyOf(key.sym));
    char* pasted = SDL_GetClipboardText();
    Input::FeedText(pasted);
    SDL_free(pasted);
}

}  // namespace

void FeedInput(const SDL_Event& event, SDL_Window* window) {
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return FeedMouseButton(event.button, window);
        case SDL_MOUSEMOTION:
            return Input::FeedMove(Touch::MOUSE, MousePixels(window, event.motion.x, event.motion.y));
        case SDL_MOUSEWHEEL:
            return Input::FeedWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN:
            return FeedFinger(Input::FeedPress, event.tfinger);
        case SDL_FINGERMOTION:
            return FeedFinger(Input::FeedMove, event.tfinger);
        case SDL_FINGERUP:
            return FeedFinger(Input::FeedRelease, event.tfinger);
        case SDL_KEYDOWN:
            return FeedKeyDown(event.key.keysym);
        case SDL_KEYUP:
            return Input::FeedKeyUp(KeyOf(event.key.keysym.sym));
        case SDL_TEXTINPUT:
            return Input::FeedText(event.text.text);
    }
}
