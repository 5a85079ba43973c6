#include "engine/platform/window_input.h"

#include <SDL.h>

#include <algorithm>
#include <optional>
#include <string>
#include <utility>

#include "engine/canvas/screen.h"
#include "engine/controls/input_field.h"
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

constexpr SDL_Keycode LAST_LATIN_LETTER = 0x24F;

/// The last event, if that was a key going down. The text that it types comes next.
std::optional<SDL_Keysym> lastPress;

Key Letter(int place) { return static_cast<Key>(static_cast<int>(Key::A) + place); }

/// A keyboard of another script has its shortcuts where an English one has them.
Key KeyOf(const SDL_Keysym& key) {
    const bool isOtherScript = key.sym > LAST_LATIN_LETTER && !(key.sym & SDLK_SCANCODE_MASK);
    if (isOtherScript && key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z)
        return Letter(key.scancode - SDL_SCANCODE_A);
    if (key.sym >= SDLK_a && key.sym <= SDLK_z) return Letter(key.sym - SDLK_a);
    const auto* named = std::ranges::find(NAMED_KEYS, key.sym, &std::pair<SDL_Keycode, Key>::first);
    return named == std::end(NAMED_KEYS) ? Key::Other : named->second;
}

/// Behind Alt or a function key, which have no character, comes only what an input method has composed.
bool Types(const SDL_Keysym& key) {
    // Without Num Lock, or with Shift, the keypad's digits and its point are arrows and the like.
    const bool hasDigits = (key.mod & (KMOD_NUM | KMOD_SHIFT)) == KMOD_NUM;
    const bool typesOnKeypad = key.sym >= SDLK_KP_DIVIDE && key.sym <= (hasDigits ? SDLK_KP_PERIOD : SDLK_KP_PLUS);
    if (key.sym & SDLK_SCANCODE_MASK && !typesOnKeypad) return false;
    const Key named = KeyOf(key);
    return named == Key::Other || named == Key::Space || named >= Key::A;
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
    lastPress = key;
    if (KeyOf(key) != Key::V || !(key.mod & KMOD_CTRL)) return Input::FeedKeyDown(KeyOf(key));
    char* pasted = SDL_GetClipboardText();
    Input::FeedText(pasted);
    SDL_free(pasted);
}

void FeedText(const std::string& text, const std::optional<SDL_Keysym>& typedBy) {
    if (!typedBy || !Types(*typedBy)) return Input::FeedText(text, TextSource::Composed);
    // Keys of another script type their letter even for a shortcut.
    if (!(typedBy->mod & KMOD_CTRL)) Input::FeedText(text);
}

/// An input method lists its suggestions below the caret.
void TellOfCaret(const Rect& pixels, SDL_Window* window) {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    const float scale = static_cast<float>(width) / Screen::Size().x;
    const float top = Screen::Size().y + static_cast<float>(Screen::LowerBar()) - pixels.max.y;
    const SDL_Rect caret{static_cast<int>(pixels.min.x * scale), static_cast<int>(top * scale), 1,
                         static_cast<int>(pixels.Size().y * scale)};
    static SDL_Rect told;
    if (SDL_RectEquals(&caret, &told)) return;
    told = caret;
    SDL_SetTextInputRect(&caret);
}

}  // namespace

void FeedInput(const SDL_Event& event, SDL_Window* window) {
    const auto press = std::exchange(lastPress, std::nullopt);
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
            return Input::FeedKeyUp(KeyOf(event.key.keysym));
        case SDL_TEXTINPUT:
            return FeedText(event.text.text, press);
        case SDL_TEXTEDITING:
            return Input::FeedText(event.edit.text, TextSource::Composing);
        case SDL_TEXTEDITING_EXT:
            Input::FeedText(event.editExt.text, TextSource::Composing);
            return SDL_free(event.editExt.text);
    }
}

void FitTextInput(SDL_Window* window) {
    if (Input::TakeTextRequest()) SDL_StopTextInput();
    if (Input::WantsText() != bool(SDL_IsTextInputActive()))
        Input::WantsText() ? SDL_StartTextInput() : SDL_StopTextInput();
    if (const Ref<InputField> field = InputField::Selected()) TellOfCaret(field->CaretOnScreen(), window);
}
