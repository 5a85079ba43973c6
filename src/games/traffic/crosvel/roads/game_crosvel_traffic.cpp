/*
 * A press flips the red flag that the light's stop line keeps, and lamp, arrow and glow are
 * redrawn from that same flag, so the picture has no state of its own. A change to green also
 * makes the line start the cars it holds. The template sets neither g_trigger nor glow; both must
 * be assigned before a light is shown, since WhenShown draws from them.
 */
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/tap_hand.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "shell/audio/audio_manager.h"

namespace {

constexpr const char* l_red = "./art/light_stop.svg";
constexpr const char* l_green = "./art/light_go.svg";

}  // namespace

bool Game_Crosvel_Traffic::IsRed() const { return g_trigger->b_Trigger; }

void Game_Crosvel_Traffic::SwitchToGreen() {
    if (!controller->IsRoundOn()) return;
    if (auto audio = AudioManager::instance())
        audio->PlaySfx(controller->audioSource, "gameframework/traffic/sounds/switch.wav", false);
    g_trigger->b_Trigger = !g_trigger->b_Trigger;
    // The flag is flipped just before, so this runs on a change from red to green alone, and cars
    // already under way are not called back by a new red.
    if (!IsRed()) g_trigger->GreenLight();
    ShowState();
    // The press is answered by a jump to 85 % of the resting scale, 1 / ZOOM, from which the light
    // grows back.
    object->SetScale(0.85f / Countryside::ZOOM);
    Tween::Scale(object, 1 / Countryside::ZOOM, 0.15f);
    hand->Hide();
    controller->ShowInstruction();
}

void Game_Crosvel_Traffic::ShowState() {
    i_image->image = IsRed() ? l_red : l_green;
    arrow->color = IsRed() ? Color::Hex(0x6E9FB5) : Palette::Deeper;
    glow->color = Color::Hex(IsRed() ? 0xF2543D : 0x3FDDA8);
}

Ref<Object> AddCrosvelLight(Ref<Object> parent, Ref<Game_Crosvel> game) {
    auto object = AddBox(parent, "TrafficController", Color::Clear, 0, Countryside::Upright({}, {120, 120}))->object;
    auto light = object->Add<Game_Crosvel_Traffic>();
    light->controller = game;
    light->i_image = AddPicture(object, "Housing", l_red, {.size = Game_Crosvel_Traffic::SIZE});
    light->arrow =
        AddPicture(light->i_image->object, "Arrow", "./art/light_arrow.svg", {.at = {0, -30}, .size = {48, 48}});
    light->hand = AddTapHand(object);
    object->Add<TouchArea>()->pressed += {light, &Game_Crosvel_Traffic::SwitchToGreen};
    object->SetAside();
    return object;
}
