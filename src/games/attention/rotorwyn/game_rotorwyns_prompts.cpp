#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "shell/localization/localized.h"

namespace {

/// From this height on it can fly sideways without meeting a building.
constexpr float ABOVE_ALL_ROOFS = 2.5f;
/// A prompt comes for a second, stays for one and goes for one.
constexpr float PROMPT_SECONDS = 3;
constexpr float WRONG_WAY_PROMPTS = 3;
/// The rescued are seen to get out before the verdict comes.
constexpr float WELCOME_SECONDS = 2;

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

const char* Game_Rotorwyns::AdviceKey() const {
    if (!GameHeadband::IsConnected()) return "RW_Connect";
    const Vec2 place = helicopter->object->at;
    const float ahead = NextStop() - place.x;
    const bool fliesHome = NextStop() == RescueMap::BASE_X;
    if (std::abs(ahead) < (fliesHome ? RescueMap::BASE_WIDTH : TerrainResource::width) / 2) {
        if (currentMission == MissionType::RESCUE || fliesHome) return "RW_Land";
        const bool kitFalls = std::ranges::any_of(kitObj->Parent()->All<Game_Rotorwyns_Kit>(), [](const auto& kit) {
            return kit->object->IsShown() && !kit->b_landed;
        });
        return kitFalls ? "RW_KitFalling" : "RW_DropKit";
    }

    const bool lifted = f_timer2 > 0;
    if (place.y >= ABOVE_ALL_ROOFS) return !lifted ? "RW_Lift" : ahead > 0 ? "RW_FlyRight" : "RW_FlyLeft";
    const bool stands = helicopter->heli_state == Game_Rotorwyns_Helicopter::Helicopter_state::STOP;
    return lifted || stands ? "RW_Lift" : "RW_TooLow";
}

Routine Game_Rotorwyns::GameOverBanner() {
    if (reachedBase) co_await Seconds(WELCOME_SECONDS);
    Run verdict = StartRoutine(AnnounceVerdict());
    co_await verdict;
}

void Game_Rotorwyns::Advise() { instruction->Keep(Localized(AdviceKey())); }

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
