/*
 * Builds a log-in scene with just the parts that are handed to `Profile` here, and drives the app
 * through it as a guest.
 */
#include "tests/support/signed_in.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "gameframework/game_services.h"
#include "server/profile.h"
#include "server/session_services.h"
#include "shell/kit/kit.h"
#include "tests/driver/driver.h"

void BuildBareLoginScene(Ref<Object> scene) {
    const AppScreen screen = AddScreen(scene);
    AddGameCatalogue(scene);
    Ref<Profile> profile = AddSessionServices(scene);
    Ref<Object> panel = screen.content->AddChild("LoginPanel");
    // Hidden at first, so that `SignInAsGuest` can take its appearance as the sign that a log-in
    // is wanted.
    panel->Hide();
    profile->loginPanel = panel->Add<OpacityGroup>();
    profile->loadingText = screen.content->AddChild("LoadingText")->Add<OpacityGroup>();
    profile->L_Email = AddField(panel, "EmailField", "", {.at = {0, 120}});
    profile->L_Pwd = AddField(panel, "PasswordField", "");
    profile->recovery_Email = AddField(panel, "RecoveryField", "", {.at = {0, -120}});
}

void SignInAsGuest(Driver& driver) {
    Scenes::Add("bare login", BuildBareLoginScene);
    driver.OpenScene("bare login");
    auto inMain = [] { return Scenes::CurrentName() == "main"; };
    // The app may also reach "main" without the form, so either ends the wait, and the guest is
    // asked for only where "main" has not come.
    driver.WaitUntil([&] { return inMain() || driver.IsShown("LoginPanel"); }, "the log-in panel");
    if (!inMain()) Profile::instance->Guest();
    driver.WaitUntil([&] { return inMain() && Files::Exists(Files::InDataFolder("Token.dat")); }, "a signed-in guest");
}
