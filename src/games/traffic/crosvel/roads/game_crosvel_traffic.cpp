#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "shell/audio/audio_manager.h"

namespace {

constexpr const char* l_red = "./art/light_stop.svg";
constexpr const char* l_green = "./art/light_go.svg";

}  // namespace

void Game_Crosvel_Traffic::SwitchToGreen() {
    if (!controller->IsRoundOn()) return;
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(controller->audioSource, "gameframework/traffic/sounds/switch.wav", false);
    g_trigger->b_Trigger = !g_trigger->b_Trigger;
    if (!g_trigger->b_Trigger) g_trigger->GreenLight();
    i_image->image = g_trigger->b_Trigger ? l_red : l_green;
    i_image->object->SetScale(0.6f);
    Tween::Scale(i_image->object, 1, 0.15f);
}

Ref<Object> AddCrosvelLight(Ref<Object> parent, Ref<Game_Crosvel> game) {
    auto object = AddBox(parent, "TrafficController", Color::Clear, 0, Countryside::Upright({}, {120, 120}))->object;
    auto light = object->Add<Game_Crosvel_Traffic>();
    light->controller = game;
    AddPicture(object, "Housing", "./art/light_housing.svg", {.size = {88, 94}});
    light->i_image = AddPicture(object, "Sign", l_red, {.at = {0, 3}, .size = {64, 64}});
    object->Add<TouchArea>()->pressed += {light, &Game_Crosvel_Traffic::SwitchToGreen};
    object->SetAside();
    return object;
}
