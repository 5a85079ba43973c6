/*
 * Runs a light that the player switches by pressing it. A press flips the state, redraws the sign
 * and the stop lines, and reports to the game; the frame step only looks after the alarm.
 * AddTownLight puts the parts together for both kinds of light.
 */
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/tap_hand.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"

void Game_VRKN_Traffic::Press() {
    // Before the road has started and after the game has ended a press changes nothing and is not
    // counted.
    if (!main->roadManager->startRoad || !main->gameOngoing) return;
    toggle = !toggle;
    ShowState();
    hand->Hide();
    sign->object->SetScale(0.85f);
    Tween::Scale(sign->object, 1, 0.15f);
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(Get<SoundSource>(), "gameframework/traffic/sounds/switch.wav", false);
    // The game gets the state after the flip.
    main->ClickCounter(isPedestrian, toggle);
}

void Game_VRKN_Traffic::EveryFrame() {
    if (!alarm) return;
    const Ref<Game_VRKZ_RoadSetup> town = main->roadManager;
    // The town is asked in every frame, so the ripple ends as soon as nobody impatient is held or
    // the game stops.
    alarm->SetActive(town->startRoad && main->gameOngoing && town->HoldsSomeoneImpatient(this));
}

void Game_VRKN_Traffic::ShowState() {
    sign->image = toggle ? redlight : greenlight;
    // Lines for true and lines for false swap places with each flip.
    for (const StopLine& stop : stopLines) stop.line->SetActive(stop.toggle == toggle);
}

Ref<Game_VRKN_Traffic> AddTownLight(Ref<Object> parent, Ref<Game_VRKN> game, Vec2 at, bool isPedestrian) {
    const Vec2 size = isPedestrian ? Vec2(88, 136) : Vec2(104, 112);
    // The clear box is 24 larger than the sign, so presses that just miss the picture still count.
    auto object = AddBox(parent, isPedestrian ? "CrossingLight" : "JunctionLight", Color::Clear, 0,
                         {.at = at, .size = size + 24.0f, .scale = TownMeasures::CANVAS_SCALE})
                      ->object;
    auto light = object->Add<Game_VRKN_Traffic>();
    light->main = game;
    light->isPedestrian = isPedestrian;
    // This is the picture for true, which does not mean stop everywhere: at a junction it stands
    // for the open horizontal road.
    light->redlight = isPedestrian ? "./art/light_stand.svg" : "./art/light_across.svg";
    light->greenlight = isPedestrian ? "./art/light_walk.svg" : "./art/light_upright.svg";
    auto alarm = AddShape(object, "Alarm", Palette::Wrong, Picture::ROUND, {.size = size, .active = false});
    // The alarm lies over the box and grows to 1.6 times its size, so it must let presses through.
    alarm->takesTouches = false;
    light->alarm = alarm->object;
    light->alarm->Add<Animator>()->AddState("Ripple", {.loop = true,
                                                       .tracks = {Track::Stretch({{0, Vec2(1)}, {0.8f, Vec2(1.6f)}}),
                                                                  Track::Alpha({{0, 0.9f}, {0.8f, 0}})}});
    light->sign = AddPicture(object, "Sign", light->greenlight, {.size = size});
    light->hand = AddTapHand(object);
    object->Add<SoundSource>();
    object->Add<TouchArea>()->pressed += {light, &Game_VRKN_Traffic::Press};
    return light;
}
