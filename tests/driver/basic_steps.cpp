/*
 * Defines the general steps of a drive: the app's life, waiting, fingers, keys and expectations.
 * Building the STEPS array enters each line into the table that DriveStep keeps, and a script line
 * is later matched against that table, not against the array. Most steps only turn their words
 * into arguments and call one method of Driver. The small templates do this for methods of the
 * same shape, and a failure anywhere is thrown, which ends the drive.
 */
#include <fmt/core.h>

#include <map>

#include "engine/core/frame.h"
#include "engine/math/maths.h"
#include "engine/storage/preferences.h"
#include "tests/driver/driver.h"

namespace {

using Words = const StepWords&;

// Capital letters are worked out and other keys looked up, so names are case-sensitive: "C" is
// Key::A plus 2, while "c" is in neither and fails.
Key KeyCalled(const std::string& name) {
    static const std::map<std::string, Key> KEYS = {
        {"Escape", Key::Escape}, {"Return", Key::Return},  {"Tab", Key::Tab}, {"Space", Key::Space},
        {"Delete", Key::Delete}, {"Left", Key::Left},      {"Up", Key::Up},   {"Right", Key::Right},
        {"Down", Key::Down},     {"Home", Key::Home},      {"End", Key::End}, {"Backspace", Key::Backspace},
        {"Shift", Key::Shift},   {"Control", Key::Control}};
    // Relies on the letters of Key following each other without a gap from A to Z.
    if (name.size() == 1 && name[0] >= 'A' && name[0] <= 'Z')
        return static_cast<Key>(static_cast<int>(Key::A) + name[0] - 'A');
    // Asked before at(), whose own exception would not tell the script's writer which name was
    // wrong.
    if (!KEYS.contains(name)) throw DriveFailure("there is no key " + name);
    return KEYS.at(name);
}

// Takes two words, so a second place starts two further on.
Vec2 PlaceIn(Words words, int index) { return {words.Number(index), words.Number(index + 1)}; }

// The finger may be left out and is then 0. A word that is there but is no number still fails.
int FingerIn(Words words, int index) { return Truncate(words.Number(index, 0)); }

// The method is a template argument because a step's action is a plain function pointer, which
// can't carry any data along. The name is the first word alone, as the seconds follow it; a name
// with a space needs double quotes here.
template <void (Driver::*UNTIL)(std::string_view, float)>
void WaitFor(Driver& driver, Words words) {
    (driver.*UNTIL)(words.Word(0), words.Number(1, Driver::PATIENCE));
}

// The whole rest of the line is the argument, so names with spaces need no quotes. The parameter
// is auto because the methods differ in taking a string or a string_view.
template <auto OPERATION>
void WithText(Driver& driver, Words words) {
    (driver.*OPERATION)(words.Text());
}

template <void (Driver::*OPERATION)(Key)>
void WithKey(Driver& driver, Words words) {
    (driver.*OPERATION)(KeyCalled(words.Word(0)));
}

template <void (Driver::*OPERATION)()>
void Plain(Driver& driver, Words) {
    (driver.*OPERATION)();
}

// Goes through the app's own parser of options, so that a size is written the same way here as on
// the command line. Only the width and the height are used from the result.
void SetSize(Driver& driver, Words words) {
    std::vector<std::string> arguments{"--size", words.Word(0)};
    AppOptions options = AppOptions::TakeFrom(arguments);
    driver.SetSize(options.width, options.height);
}

/// A value is stored as what it looks like: a whole number, another number or a text.
void SetPreference(Driver&, Words words) {
    const std::string& key = words.Word(0);
    const std::string& value = words.Word(1);
    // The look of the value decides: "12" becomes an int, "1.5" a float, "1e5" a text because of
    // its e, and "007" the int 7. An empty value is asked for first, since it contains no wrong
    // character either and would reach stoi, which throws on it.
    if (value.empty() || value.find_first_not_of("-.0123456789") != value.npos) {
        Preferences::SetString(key, value);
    } else if (value.find('.') == value.npos) {
        Preferences::SetInt(key, std::stoi(value));
    } else {
        Preferences::SetFloat(key, words.Number(1));
    }
}

void ExpectMinimised(Driver& driver, Words) {
    if (!driver.IsMinimised()) throw DriveFailure("the app has not minimised itself");
}

// The order of the lines doesn't matter, because the longest name that fits wins: "key down Tab"
// goes to "key down" and not to "key" with two words. Steps such as "tap seconds" only set a field
// of the driver that holds for later taps. "turn away" calls into the engine directly, and so
// neither starts the app nor runs a frame.
const DriveStep STEPS[] = {
    {"scene", "NAME", WithText<&Driver::OpenScene>},
    {"size", "WxH", SetSize},
    {"language", "LOCALE", WithText<&Driver::SetSystemLanguage>},
    {"preference", "KEY VALUE", SetPreference},
    {"pause", "", Plain<&Driver::Pause>},
    {"resume", "", Plain<&Driver::Resume>},
    {"turn away", "", [](Driver&, Words) { Frame::leaving(); }},

    {"wait", "SECONDS", [](Driver& driver, Words words) { driver.Wait(words.Number(0)); }},
    {"until scene", "NAME [SECONDS]", WaitFor<&Driver::UntilScene>},
    {"until shown", "OBJECT [SECONDS]", WaitFor<&Driver::UntilShown>},
    {"until hidden", "OBJECT [SECONDS]", WaitFor<&Driver::UntilHidden>},
    {"until text", "TEXT", [](Driver& driver, Words words) { driver.UntilText(words.Text()); }},

    {"tap", "OBJECT", [](Driver& driver, Words words) { driver.Tap(words.Text()); }},
    {"tap at", "X Y", [](Driver& driver, Words words) { driver.TapAt(PlaceIn(words, 0)); }},
    {"second taps", "SECONDS", [](Driver& driver, Words words) { driver.secondTapAfter = words.Number(0); }},
    {"tap seconds", "SECONDS", [](Driver& driver, Words words) { driver.tapSeconds = words.Number(0); }},
    {"second finger", "X Y", [](Driver& driver, Words words) { driver.secondFinger = PlaceIn(words, 0); }},
    {"press", "X Y [FINGER]", [](Driver& driver, Words words) { driver.Press(PlaceIn(words, 0), FingerIn(words, 2)); }},
    {"move", "X Y [FINGER]", [](Driver& driver, Words words) { driver.Move(PlaceIn(words, 0), FingerIn(words, 2)); }},
    {"release", "[FINGER]", [](Driver& driver, Words words) { driver.Release(FingerIn(words, 0)); }},
    {"swipe", "X Y X Y [SECONDS]",
     [](Driver& driver, Words words) {
         // Words 0 and 1 are the start, 2 and 3 the end, and 4 the optional duration.
         driver.Swipe(PlaceIn(words, 0), PlaceIn(words, 2), words.Number(4, Driver::SWIPE_TIME));
     }},
    {"type", "TEXT", WithText<&Driver::Type>},
    {"key", "KEY", WithKey<&Driver::PressKey>},
    {"key down", "KEY", WithKey<&Driver::HoldKey>},
    {"key up", "KEY", WithKey<&Driver::ReleaseKey>},

    {"drag", "OBJECT OBJECT",
     [](Driver& driver, Words words) { driver.Drag(driver.Shown(words.Word(0)), driver.Shown(words.Word(1))); }},
    {"expect scene", "NAME", WithText<&Driver::ExpectScene>},
    {"expect shown", "OBJECT", WithText<&Driver::ExpectShown>},
    {"expect hidden", "OBJECT", WithText<&Driver::ExpectHidden>},
    {"expect text", "TEXT", WithText<&Driver::ExpectText>},
    {"expect fits", "", Plain<&Driver::ExpectFits>},
    {"expect minimised", "", ExpectMinimised},
    {"list", "", [](Driver& driver, Words) { fmt::print("{}", driver.List()); }},
    {"shot", "FILE", WithText<&Driver::Shot>},
};

}  // namespace
