/*
 * Builds the splash scene: sun, logo, thread and beads with staggered entrances, and a button that
 * fills the content. The button's object also carries the SplashScreen, because that looks for the
 * button on its own object. A press calls LeadOn, as the SplashScreen's own timer does.
 */
#include "shell/splash/splash_scene.h"

#include "engine/sound/sound_source.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/screen/rotation_lock.h"
#include "shell/splash/splash_screen.h"

namespace {

/// The five components as beads, which appear on their thread one after another.
void AddBeadsOnThread(Ref<Object> parent) {
    constexpr int BEADS = 5;
    constexpr float APART = 168;
    auto row = parent->AddChild("Beads", {.at = {0, -392}, .anchors = Anchors::Across});
    auto thread = AddShape(row, "Thread", Palette::Base, 0, {.size = {0, Measure::THREAD}, .anchors = Anchors::Across});
    // The first bead's delay of 1.1 is this 0.8 plus the thread's 0.3.
    AddEntrance(thread->object, 0.3f)->delay = 0.8f;
    for (int i = 0; i < BEADS; ++i) {
        const auto component = static_cast<TarvelComponent>(i);
        const auto place = static_cast<float>(i);
        // Bead 2 is in the middle: the five stand at -336, -168, 0, 168 and 336. The 2 belongs to
        // BEADS and must change with it.
        auto bead =
            AddBadge(row, LookOf(component).icon, component, {.at = {(place - 2) * APART, 0}, .size = {104, 104}});
        auto entrance = AddEntrance(bead->object, 0.2f);
        entrance->delay = 1.1f + 0.2f * place;
        entrance->fromScale = 0.5f;
    }
}

}  // namespace

void BuildSplashScene(Ref<Object> scene) {
    scene->AddChild("RotationLock")->Add<RotationLock>();
    // The sun and the logo stand where the log-in screen takes them over.
    AppScreen screen = AddScreen(scene, {.sunAt = {0, -20}, .sunRadius = 620, .popUps = ScreenOptions::PopUps::Basic});
    AddEntrance(screen.sun->object, 0.5f, 120);
    AddEntrance(AddLogo(screen.content, "Logo", {.at = {0, 24}}), 0.5f, 40)->delay = 0.3f;
    AddBeadsOnThread(screen.content);

    auto button = screen.content->AddChild("SplashButton", Filling())->Add<Button>();
    auto splash = button->object->Add<SplashScreen>();
    splash->jingle = button->object->Add<SoundSource>();
    splash->jingle->clip = "shell/audio/sounds/logo.wav";
    button->clicked += {splash, &SplashScreen::LeadOn};
}
