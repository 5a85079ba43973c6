#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "shell/localization/localized.h"

namespace {

/// So near to a pad's middle the helicopter is over it.
constexpr float OVER_THE_PAD = 3.5f;
/// A prompt comes for a second, stays for one and goes for one.
constexpr float PROMPT_SECONDS = 3;
constexpr float WRONG_WAY_PROMPTS = 3;

float PromptAlpha(float time) { return Clamp01(PingPong(time, PROMPT_SECONDS / 2)); }

}  // namespace

float Game_Rotorwyns::NextStop() const {
    const float x = helicopter->object->at.x;
    std::optional<float> nearest;
    for (const auto& pad : land->helipads) {
        const float place = pad->object->at.x;
        if (pad->IsWaiting() && (!nearest || std::abs(place - x) < std::abs(*nearest - x))) nearest = place;
    }
    return nearest.value_or(RescueMap::BASE_X);
}

void Game_Rotorwyns::ShowCount() {
    passengerTxt->text = Localized(currentMission == MissionType::RESCUE ? "RescuedTxt" : "KitTxt",
                                   std::to_string(i_c_hostage), std::to_string(i_hostage));
}

void Game_Rotorwyns::Advise() {
    const float ahead = NextStop() - helicopter->object->at.x;
    const bool wantsKit = currentMission == MissionType::DELIVEREDKIT && NextStop() != RescueMap::BASE_X;
    const char* key = std::abs(ahead) < OVER_THE_PAD ? (wantsKit ? "RW_DropKit" : "RW_Land")
                      : f_timer2 == 0                ? "RW_Lift"
                      : ahead > 0                    ? "RW_FlyRight"
                                                     : "RW_FlyLeft";
    if (const std::string advice = Localized(key); advice != instruction->label->text) instruction->Say(advice);
}

Routine Game_Rotorwyns::ReturnToBaseFade() {
    for (float time = 0; IsFlying(); time += Clock::FrameTime()) {
        g_returnToBase->alpha = PromptAlpha(time);
        co_await NextFrame();
    }
    g_returnToBase->alpha = 0;
}

Routine Game_Rotorwyns::WrongWayFade() {
    for (float time = 0; IsFlying() && b_wrongWay && time < WRONG_WAY_PROMPTS * PROMPT_SECONDS;
         time += Clock::FrameTime()) {
        g_wrongWay->alpha = PromptAlpha(time);
        co_await NextFrame();
    }
    g_wrongWay->alpha = 0;
    b_wrongWay = false;
}
