#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/physics/body.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_sky.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "shell/localization/localized.h"

namespace {

/// It can fly sideways so high above the highest platform, and needs more height while it sinks: what it loses before
/// new focus lifts it, and some to spare.
constexpr float CLEARANCE = 0.5f;
constexpr float SINKING_CLEARANCE = 2.5f;
constexpr float LIFTING_SECONDS = 2;
/// The skids still meet a platform whose end is so far from the helicopter's middle.
constexpr float SKID_REACH = 1.5f;
/// With a steering button released it glides on for so long at its speed, and a hand needs a moment to let go.
constexpr float GLIDE_SECONDS = 0.5f;
constexpr float REACTION_SECONDS = 0.4f;
/// Of the threshold: with so much focus it takes only a little more.
constexpr float NEARLY = 0.8f;
/// A prompt comes for a second, stays for one and goes for one.
constexpr float PROMPT_SECONDS = 3;
constexpr float WRONG_WAY_PROMPTS = 3;

Vec2 StandingOn(Ref<Game_Rotorwyns_Helipad> pad) {
    return pad->object->at + Vec2(0, Game_Rotorwyns_Helicopter::SKID_DEPTH);
}

float PromptAlpha(float time) { return Clamp01(PingPong(time, PROMPT_SECONDS / 2)); }

}  // namespace

Vec2 Game_Rotorwyns::NextPlatform() const {
    const float x = helicopter->object->at.x;
    std::optional<Vec2> nearest;
    for (const auto& pad : land->helipads) {
        const Vec2 place = StandingOn(pad);
        if (pad->IsWaiting() && (!nearest || std::abs(place.x - x) < std::abs(nearest->x - x))) nearest = place;
    }
    return nearest.value_or(Vec2(RescueMap::BASE_X, RescueMap::f_position_build));
}

void Game_Rotorwyns::ShowCount() {
    passengerTxt->text = Localized(currentMission == MissionType::RESCUE ? "RescuedTxt" : "KitTxt",
                                   std::to_string(i_c_hostage), std::to_string(i_hostage));
}

bool Game_Rotorwyns::KitArrives() const {
    return std::ranges::any_of(kitObj->Parent()->All<Game_Rotorwyns_Kit>(), [&](const auto& kit) {
        const float reach = (TerrainResource::width + kit->object->size.x) / 2;
        return kit->object->IsShown() && !kit->b_landed && std::abs(NextPlatform().x - kit->object->at.x) < reach;
    });
}

const char* Game_Rotorwyns::AdviceKey() const {
    if (!GameHeadband::IsConnected()) return "RW_Connect";
    const Vec2 place = helicopter->object->at;
    const Vec2 platform = NextPlatform();
    const bool fliesHome = platform.x == RescueMap::BASE_X;
    const bool delivers = currentMission == MissionType::DELIVEREDKIT && !fliesHome;
    const bool lifted = f_timer2 > 0;
    const float reach = (fliesHome ? RescueMap::BASE_WIDTH : TerrainResource::width) / 2;
    // Who comes down over the rim lands too.
    const float landingReach = reach + (lifted || delivers ? 0 : SKID_REACH);
    if (std::abs(platform.x - place.x) < landingReach) {
        if (!delivers) return b_downButton ? "RW_LetGoToLand" : "RW_Land";
        if (KitArrives()) return "RW_KitFalling";
        return c_kit < c_maxkit ? "RW_DropKit" : "RW_NoKits";
    }

    const Vec2 velocity = helicopter->body->velocity;
    const float glide = velocity.x * (GLIDE_SECONDS + (b_downButton ? REACTION_SECONDS : 0));
    const bool arrives = (platform.x - place.x) * glide > 0 && std::abs(platform.x - place.x) < std::abs(glide) + reach;
    const float sinking = arrives ? 0 : std::max(-velocity.y, 0.0f) * LIFTING_SECONDS;
    float highest = RescueMap::f_position_build;
    for (const auto& pad : land->helipads) highest = std::max(highest, StandingOn(pad).y);
    if (place.y < highest + (lifted ? CLEARANCE : SINKING_CLEARANCE + sinking)) {
        const bool stands = helicopter->heli_state == Game_Rotorwyns_Helicopter::Helicopter_state::STOP;
        if (!lifted && !stands) return "RW_Sinking";
        return !lifted && EEG_attention > NEARLY * EEG_mean ? "RW_Almost" : "RW_Lift";
    }
    if (delivers && KitArrives()) return "RW_KitFalling";
    if (arrives) return delivers ? "RW_LetGo" : "RW_LetGoToLand";
    return platform.x > place.x ? "RW_FlyRight" : "RW_FlyLeft";
}

void Game_Rotorwyns::Advise() {
    instruction->Keep(Localized(AdviceKey()));
    const Vec2 platform = NextPlatform();
    land->PointAt(platform, sky->view->Seen());
    // Above the platform the helicopter would hide it.
    land->pointer->SetActive(std::abs(platform.x - helicopter->object->at.x) > TerrainResource::width / 2);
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
