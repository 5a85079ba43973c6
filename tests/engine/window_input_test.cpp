/*
 * Feeds hand-made SDL events to the window's input handling and checks the text that ends up in a
 * focused field. Key events and text events are separate in SDL, so the helpers send both in the
 * order a keyboard would. One test covers shortcuts under different layouts, the other the end of
 * a composed syllable.
 */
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
        // The dummy driver lets SDL's video part, which also holds the clipboard, start without a
        // display.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_VideoInit(nullptr);
    }
    ~WindowInputTest() override { SDL_VideoQuit(); }

    static void Feed(Uint32 type, const LaidKey& key) {
        SDL_Event event{.key = {.type = type, .keysym = {.scancode = key.place, .sym = key.code, .mod = KMOD_LCTRL}}};
        FeedInput(event, nullptr);
    }

    static void FeedText(const std::string& text) {
        SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
        // Copies at most one byte less than the array holds. The rest of it was zeroed on
        // creation, so the text stays terminated.
        text.copy(event.text.text, sizeof event.text.text - 1);
        // An empty string stands for a key that types nothing, and such a key sends no text event
        // at all.
        if (!text.empty()) FeedInput(event, nullptr);
    }

    static void StrikeWithControl(const LaidKey& key) {
        const LaidKey control{SDLK_LCTRL, SDL_SCANCODE_LCTRL, ""};
        Feed(SDL_KEYDOWN, control);
        Feed(SDL_KEYDOWN, key);
        FeedText(key.typed);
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
    // The Thai and Russian codes are no Latin letters, so the key's place must decide. In the
    // French and Dvorak rows the code decides: the French A lies where English has Q, and the
    // Dvorak V where it has the period.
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
        // If selecting all fails, this text stays beside the pasted one. A letter typed along with
        // Ctrl would spoil the comparison as well.
        field->SetText("all of it");
        StrikeWithControl(keyboard.a);
        StrikeWithControl(keyboard.v);
        EXPECT_EQ(field->text, "pasted") << keyboard.layout;
    }
}

TEST_F(WindowInputTest, ASyllableStandsThereOnceWhicheverKeyEndsIt) {
    struct Case {
        SDL_Keycode key;
        Uint16 modifiers;
        std::string typed;
    };
    // Without Num Lock, or with Shift held as well, the keypad's 4 moves the cursor and types
    // nothing. With Num Lock alone it types a digit.
    const Case cases[] = {
        {SDLK_LALT, KMOD_LALT, ""}, {SDLK_LEFT, KMOD_NUM, ""},
        {SDLK_KP_4, KMOD_NONE, ""}, {SDLK_KP_4, KMOD_NUM | KMOD_LSHIFT, ""},
        {SDLK_KP_4, KMOD_NUM, "4"}, {SDLK_KP_PLUS, KMOD_NONE, "+"},
    };
    auto field = canvas->AddChild("Field")->Add<InputField>();
    field->Select();
    for (const auto& [key, modifiers, typed] : cases) {
        field->SetText("");
        Input::FeedText("한", TextSource::Composing);
        FeedInput({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key, .mod = modifiers}}}, nullptr);
        // The key's own character arrives before the finished syllable but must stand after it,
        // and the syllable must not appear a second time.
        FeedText(typed);
        FeedText("한");
        RunFrames();
        EXPECT_EQ(field->text, "한" + typed) << SDL_GetKeyName(key) << " with " << modifiers;
    }
}

}  // namespace
