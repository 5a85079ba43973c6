/*
 * Builds the common frame of a scene in one pass: first the services, each on a child of the
 * scene, then the canvas and its layers. Children added later lie further in front, so the order
 * of the calls in AddScreen is also the order of the layers. The references gathered on the way go
 * back to the scene in an AppScreen.
 */
#include "shell/kit/app_screen.h"

#include "engine/canvas/gradient.h"
#include "engine/canvas/picture.h"
#include "engine/canvas/typography.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/icons.h"
#include "shell/kit/panels.h"
#include "shell/localization/text_handler.h"
#include "shell/navigation/esc_button_handler.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "shell/popups/pop_ups.h"
#include "shell/tables/basic_dat_extractor.h"
#include "shell/usage/analytics_event.h"

namespace {

void AddTextSystem(Ref<Object> scene) {
    scene->AddChild("TextSystem")->Add<TextHandler>()->stringList = {BasicDatExtractor::GAME_LIST_FILE};
    // Each pair sets a plain colour beside the one from the kit, so 0x00FF00 goes with
    // Palette::Right.
    Typography::SetMarkupColors({{0x00FF00, Palette::Right},
                                 {0xFF0000, Palette::Wrong},
                                 {0xFF5588, Color::Hex(0xB8325F)},
                                 {0x5588FF, Palette::BaseDark},
                                 {0x888888, Palette::Soft}});
}

void AddAudioManager(Ref<Object> scene) {
    auto object = scene->AddChild("AudioManager");
    object->Add<SoundSource>();
    object->Add<AudioManager>()->UISound = {"shell/audio/sounds/back.wav", "shell/audio/sounds/tap.wav",
                                            "shell/audio/sounds/confirm.wav"};
}

void AddUsageRecorder(Ref<Object> scene) {
    auto recorder = scene->AddChild("AnalyticsEvent")->Add<AnalyticsEvent>();
    // Only the end of the string counts, and its case: "2 Production" is true, "Production 2" and
    // "2 production" are not.
    recorder->b_production = Settings::Get("build_version").ends_with("Production");
    recorder->Token = Settings::Get("usage_token");
    recorder->Token_prod = Settings::Get("usage_token_production");
}

// With the default options the sun is 1000 across and its centre 80 above the lower edge, so it
// rises to 580 and the rest of it lies below the screen.
void AddSky(AppScreen& screen, const ScreenOptions& options) {
    auto sky = screen.canvas->AddChild("Sky", Filling())->Add<Gradient>();
    sky->top = Palette::Sky;
    sky->bottom = Palette::Dawn;
    screen.sun = AddShape(
        screen.canvas, "Sun", Palette::Glow, Picture::ROUND,
        {.at = options.sunAt, .size = Vec2(2 * options.sunRadius), .anchors = Anchors::Bottom, .pivot = Vec2(0.5f)});
}

}  // namespace

AppScreen AddScreen(Ref<Object> scene, const ScreenOptions& options) {
    Resources::SetSceneFolder(options.folder);
    scene->AddChild("EscButtonHandler")->Add<EscButtonHandler>();
    AddTextSystem(scene);
    AddAudioManager(scene);
    AddUsageRecorder(scene);
    auto popUpHandler = scene->AddChild("PopUpHandler");

    // Without the sky nothing sets the sun, so a scene that turns it off can't use that reference.
    AppScreen screen{.canvas = AddCanvas(scene, options.unitsPerWorldUnit)};
    if (options.sky) AddSky(screen, options);
    screen.content = screen.canvas->AddChild("Content", Filling());
    screen.overlay = screen.canvas->AddChild("Overlay", Filling());
    // LoadSceneOnClick finds this object by its name, so the two must change together.
    screen.blocker = AddWash(screen.canvas, "Blocker", Color::Clear)->object;
    screen.blocker->Hide();

    // The handler's pop-ups lie in front of those that the scene adds to the overlay.
    auto popUps = screen.canvas->AddChild("PopUps", Filling());
    screen.popUps = options.popUps == ScreenOptions::PopUps::Main ? AddMainPopUps(popUpHandler, popUps)
                                                                  : AddBasicPopUps(popUpHandler, popUps);
    // The pop-up layer was added after the blocker and would otherwise lie in front of it, with
    // its buttons still open to touches during loading.
    screen.blocker->BringToFront();
    return screen;
}
