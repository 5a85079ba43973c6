/*
 * Carries out the steps that the menu's tests share: signing in, tapping a category or view,
 * leaving a game and reading the order of the cards. The tapping helpers wait until the animation
 * is over, so a test that wants to see the middle of a change must tap by itself. OpenMenu comes
 * first, as the others look for objects that exist only once the menu is there.
 */
#include "tests/shell/menu/menu_fixture.h"

#include <algorithm>

#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"
#include "engine/sound/sound_source.h"
#include "shell/kit/kit.h"
#include "shell/menu/games/game_info.h"
#include "tests/support/signed_in.h"

namespace {

void BuildEmptyGame(Ref<Object> scene) {
    AddSceneButton(AddScreen(scene).content, "QuitButton", "Common_Back", "main");
}

}  // namespace

void MenuFixture::OpenMenu() {
    SignInAsGuest(*this);
    // Being visible isn't enough, since a category may be covered while the menu starts, so the
    // wait also asks whether a tap would reach it.
    WaitUntil([&] { return IsShown("CategoryMemory") && CanTap(Shown("CategoryMemory")); }, "the menu");
    // The scene names are read from the menu's own instance, so this has to follow the wait.
    // Registering under a game's name makes its card lead to the empty scene.
    for (const std::string& scene : GameInfo::instance->gameScenes) Scenes::Add(scene, BuildEmptyGame);
}

void MenuFixture::Choose(const std::string& category) {
    Tap("Category" + category);
    Wait(1.7f);
}

void MenuFixture::ChangeView(const std::string& button) {
    Tap(button);
    Wait(1.7f);
}

void MenuFixture::LeaveGame() {
    UntilShown("QuitButton");
    Tap("QuitButton");
    UntilScene("main");
    Wait(2);
}

std::string MenuFixture::CentredGame() {
    for (const auto& button : Shown("Carousel/Content")->Children()) {
        // The tolerance of 0.01 lets only a row that has come to rest pass. During a move the
        // result is usually empty, and a test comparing names then fails.
        if (std::abs(PlaceOf(button).x - Screen::Size().x / 2) < 0.01f) return button->name;
    }
    return "";
}

std::vector<std::string> MenuFixture::GridGames() {
    std::vector<std::string> names;
    for (const auto& button : Shown("Grid/Content")->Children()) names.push_back(button->name);
    return names;
}

int MenuFixture::TimesPlayed(const std::string& sound) {
    // The slash makes the whole file name count, so that "tap.wav" isn't found in a longer name
    // with the same ending.
    auto isIt = [&](const SoundSource::Played& played) { return played.clip.ends_with("/" + sound); };
    return static_cast<int>(std::ranges::count_if(SoundSource::Recent(), isIt));
}
