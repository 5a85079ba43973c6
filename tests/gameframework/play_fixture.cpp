/*
 * Takes a test from a guest's sign-in to timed play and to the end of a level. SignIn registers
 * the scenes, and BeginPlay calls it only if nothing has started yet.
 */
#include "tests/gameframework/play_fixture.h"

#include "engine/core/scenes.h"
#include "gameframework/game_services.h"
#include "shell/kit/app_screen.h"
#include "tests/support/signed_in.h"

void PlayFixture::SignIn() {
    Scenes::Add("bare", BareGame::BuildScene);
    Scenes::Add("bare login", BuildBareLoginScene);
    Start("bare login");
    Scenes::Add("main", [](Ref<Object> scene) {
        AddScreen(scene);
        AddGameServices(scene);
    });
    SignInAsGuest(*this);
    Wait(1);
}

void PlayFixture::BeginPlay(int level) {
    if (!HasStarted()) SignIn();
    // Progress goes through MainGame::instance, so it comes after the sign-in, and before the
    // scene opens with these values.
    Progress().guide = true;
    Progress().level = level;
    OpenScene("bare");
    Wait(1);
    Tap("PlayButton");
    PassCountdown();
}

void PlayFixture::PassCountdown() {
    Wait(1);
    TapAt({400, 600});
    WaitUntil([] { return TheGame()->gameOngoing; }, "timed play");
}

void PlayFixture::AnswerAll(bool right) {
    for (int i = 0; i < BareGame::ANSWERS; ++i) TheGame()->Answer(right);
    WaitUntil([] { return !TheGame()->gameOngoing; }, "the end of the level");
}

Ref<BareGame> PlayFixture::TheGame() { return Scenes::Find<BareGame>(); }
