#include "engine/platform/window_input.h"

#include <SDL.h>

#include "engine/controls/input_field.h"
#include "tests/support/touch_fixture.h"

namespace {

/// A key as its layout has it: what it is called there, where it lies, and what it types with Ctrl held.
struct LaidKey {
    SDL_Keycode code;
    SDL_Scancode place;
    std::string typed;
};

class WindowInputTest : public TouchFixture {
protected:
    WindowInputTest() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_VideoInit(nullptr);
    }
    ~WindowInputTest() override { SDL_VideoQuit(); }

    static void Feed(Uint32 type, const LaidKey& key) {
        SDL_Event event{.key = {.type = type, .keysym = {.scancode = key.place, .sym = key.code, .mod = KMOD_LCTRL}}};
        FeedInput(event, nullptr);
    }

    static void StrikeWithControl(const LaidKey& key) {
        const LaidKey control{SDLK_LCTRL, SDL_SCANCODE_LCTRL, ""};
        Feed(SDL_KEYDOWN, control);
        Feed(SDL_KEYDOWN, key);
        SDL_Event text{.text = {.type = SDL_TEXTINPUT}};
        key.typed.copy(text.text.text, sizeof text.text.text - 1);
        if (!key.typed.empty()) FeedInput(text, nullptr);
        Feed(SDL_KEYUP, key);
        Feed(SDL_KEYUP, control);
        RunFrames();
    }
};

TEST_F(WindowInputTest, AnotherScriptHasItsShortcutsWhereEnglishHasThemAndALatinLayoutItsOwn) {
    struct Case {
        std::string layout;
        LaidKey a;
        LaidKey v;
    };
    const Case cases[] = {
        {"Thai", {0xE1F, SDL_SCANCODE_A, "ฟ"}, {0xE2D, SDL_SCANCODE_V, "อ"}},
        {"Russian", {0x444, SDL_SCANCODE_A, "ф"}, {0x43C, SDL_SCANCODE_V, "м"}},
        {"French", {SDLK_a, SDL_SCANCODE_Q, ""}, {SDLK_v, SDL_SCANCODE_V, ""}},
        {"Dvorak", {SDLK_a, SDL_SCANCODE_A, ""}, {SDLK_v, SDL_SCANCODE_PERIOD, ""}},
    };
    SDL_SetClipboardText("pasted");
    auto field = canvas->AddChild("Field")->Add<InputField>();
    field->Select();
    for (const Case& keyboard : cases) {
        field->SetText("all of it");
        StrikeWithControl(keyboard.a);
        StrikeWithControl(keyboard.v);
        EXPECT_EQ(field->text, "pasted") << keyboard.layout;
    }
}

}  // namespace
