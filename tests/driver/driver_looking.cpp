/*
 * Answers questions about what the running app shows, and turns wrong answers into a
 * `DriveFailure` that says what was there instead. Names are matched against the active objects
 * that `Sight` collects, texts against its visible labels, and each `Expect` method throws when
 * its question has the wrong answer. Lookups by name or text make sure that the app has started;
 * `CanTap` and `PlaceOf` take an object that the caller already has. `Sight` works in pixels
 * counted from the bottom of the screen, so a place passes through `Flipped` before it is given
 * out.
 */
#include <fmt/core.h>

#include <algorithm>
#include <ranges>

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/input/touch_handler.h"
#include "engine/render/screenshot.h"
#include "engine/storage/files.h"
#include "engine/text/strings.h"
#include "tests/driver/driver.h"
#include "tests/driver/sight.h"

namespace {

// Matches a path from its end towards its start, so it may begin at any ancestor but may skip none
// after that. For "Canvas/CountButton" the ending "/CountButton" is cut off, and the remaining
// "Canvas" must then match the parent.
bool IsCalled(Ref<Object> object, std::string_view path) {
    if (path == object->name) return true;
    std::string ending = "/" + object->name;
    if (!path.ends_with(ending) || !object->Parent()) return false;
    return IsCalled(object->Parent(), path.substr(0, path.size() - ending.size()));
}

std::string WithoutSpaces(std::string text) {
    std::erase_if(text, [](char character) { return character == ' ' || character == '\n'; });
    return text;
}

std::string ShownText(Ref<Label> label) { return Strings::Join(label->ShownLines(), " "); }

}  // namespace

std::vector<Ref<Object>> Driver::AllShown(std::string_view name) {
    EnsureStarted();
    std::vector<Ref<Object>> objects = Sight::Objects();
    std::erase_if(objects, [&](const auto& object) { return !IsCalled(object, name); });
    // `Sight::Objects` lists parents before their children and earlier canvases first. Reversed,
    // the object that comes last in that walk is the one that `Shown` returns.
    std::ranges::reverse(objects);
    return objects;
}

Ref<Object> Driver::Shown(std::string_view name) {
    std::vector<Ref<Object>> objects = AllShown(name);
    if (objects.empty())
        throw DriveFailure(fmt::format("no {} is shown in the scene \"{}\"", name, Scenes::CurrentName()));
    return objects.front();
}

bool Driver::IsShown(std::string_view name) {
    // An active object that has faded to zero counts as hidden here, although `Shown` still finds
    // it.
    return std::ranges::any_of(AllShown(name), [](const auto& object) { return Sight::Opacity(object) > 0; });
}

bool Driver::ShowsText(std::string_view text) {
    EnsureStarted();
    // Where lines are broken is no part of a text.
    std::string wanted = WithoutSpaces(std::string(text));
    // Both sides lose their spaces, so "Taps: 2" is sought as "Taps:2" and is also found within
    // "Taps: 25". The text must lie within a single label.
    return std::ranges::any_of(
        Sight::Labels(), [&](const auto& label) { return Strings::Contains(WithoutSpaces(ShownText(label)), wanted); });
}

bool Driver::CanTap(Ref<Object> object) { return Sight::TapPoint(object).has_value(); }

Vec2 Driver::PlaceOf(Ref<Object> object) { return Flipped(Sight::MiddleOf(object)); }

std::string Driver::List() {
    EnsureStarted();
    std::string list;
    for (const auto& object : Sight::Objects()) {
        // Only an object that is its own control gets a line; a label within a button would merely
        // repeat the button. Controls that no finger can reach are left out as well.
        std::optional<Vec2> pixel = Sight::ControlOf(object) == object ? Sight::TapPoint(object) : std::nullopt;
        if (!pixel) continue;
        Vec2 place = Flipped(*pixel);
        const char* remark = object->Get<TouchHandler>()->IsInteractable() ? "" : " (not interactable)";
        list += fmt::format("{:5.0f} {:5.0f}  {}{}\n", place.x, place.y, object->Path(), remark);
    }
    return list;
}

void Driver::Shot(const std::string& file) {
    EnsureStarted();
    std::string path = file.starts_with('/') ? file : Files::Join(pictureFolder, file);
    if (!Files::MakeFolder(Files::FolderOf(path)) || !SaveScreenshot(path))
        throw DriveFailure("the picture can't be saved as " + path);
    FailOnFault();
}

void Driver::ExpectScene(std::string_view scene) {
    EnsureStarted();
    if (Scenes::CurrentName() != scene)
        throw DriveFailure(fmt::format("the scene is \"{}\", not \"{}\"", Scenes::CurrentName(), scene));
}

void Driver::ExpectShown(std::string_view name) {
    if (!IsShown(name)) throw DriveFailure(fmt::format("{} is not shown", name));
}

void Driver::ExpectHidden(std::string_view name) {
    if (IsShown(name)) throw DriveFailure(fmt::format("{} is shown", name));
}

void Driver::ExpectText(std::string_view text) {
    if (ShowsText(text)) return;
    std::string seen;
    for (const auto& label : Sight::Labels()) seen += "\n  " + ShownText(label);
    throw DriveFailure(fmt::format("\"{}\" is not among the texts on the screen:{}", text, seen));
}

void Driver::ExpectFits() {
    EnsureStarted();
    std::string overflowing;
    for (const auto& label : Sight::Labels()) {
        // The text of an input field may be longer than its window, as it scrolls there.
        if (label->Overflows() && !Sight::Scrolls(label))
            overflowing += fmt::format("\n  {}: {}", label->object->Path(), ShownText(label));
    }
    if (!overflowing.empty()) throw DriveFailure("texts overflow their rectangles:" + overflowing);
}
