/*
 * Runs a helicopter mission from the level's table row to the end of its round. PrepareLevel deals
 * the map and sets up land, sky and helicopter; PlayLevel then calls GameUpdate frame by frame,
 * where the attention reading becomes lift. Buttons, pickups, kits and landings come in as
 * separate calls, and many of them do nothing unless IsFlying. RoundEnd is the common way out,
 * whether after a crash, a landing with the mission fulfilled or the last kit, and its change of
 * mystate ends the loop.
 */
#include "games/attention/rotorwyn/game_rotorwyns.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "engine/text/numbers.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/score/floating_points.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/helicopter/helicopter_figure.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_bird.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_random_character.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_sky.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Between these heights the drive falls from twice its strength to a quarter.
constexpr float STRONGEST_AT = -8.54f;
constexpr float WEAKEST_AT = 10;
constexpr int MINBIRD = 4;
constexpr int MAXBIRD = 7;

}  // namespace

// The map is dealt first, since the land, the clouds and the helicopter's starting height depend
// on it.
void Game_Rotorwyns::PrepareLevel() {
    using enum RotorwynRow::Column;
    const TableRow row = LevelRow();
    c_maxkit = row.Whole(KITS);
    i_tileAmt = row.Whole(TILES);
    currentMission = static_cast<MissionType>(row.Whole(MISSION));
    increment = row.Whole(POINTS);
    lvlUpScore = row.Whole(PASS_PERCENT);
    BeginSteering(row[THRESHOLD]);

    const RescueMap map =
        RescueMap::Deal(row.Whole(PASSENGERS), i_tileAmt, static_cast<TerrainResource::PlatformType>(row.Whole(GROUND)),
                        row.Whole(BUILDING_HEIGHT));
    // The goal is the number of pads on the map, which the later checks compare with i_c_hostage.
    i_hostage = static_cast<int>(map.pads.size());
    land->GenerateGround(map, row.Whole(SKY));
    sky->CreateCloud(row.Whole(SKY), !map.IsFlat());
    helicopter->figure->SetKind(row.Whole(HELICOPTER));
    helicopter->ResetAll({RescueMap::BASE_X, map.IsFlat() ? RescueMap::f_position_flat : RescueMap::f_position_build});

    kitObjects->SetActive(currentMission == MissionType::DELIVEREDKIT);
    // With 3 kits, the first three icons show and the rest of the list is hidden.
    for (int kit = 0; kit < std::ssize(kitList); ++kit) kitList[kit]->SetActive(kit < c_maxkit);
    ShowCount();
    flight->Show();
    Advise();
}

Routine Game_Rotorwyns::PlayLevel() {
    QueueEvent(NUMOFPPLSAVE, i_hostage);
    QueueEvent(CURRENTLVL, level);
    QueueEvent(ROUNDNUM, 1);
    QueueEvent(ROUNDSTART);
    mystate = Game_RW_State::Game;
    // A button held since before the start wasn't counted by PressButton, so it is counted here.
    if (b_downButton) CountPress();
    while (IsFlying()) {
        KeepEngineSound();
        co_await NextFrame();
        // The round may have ended during the wait, so the state is asked again. In a pause the
        // frame time is 0 and the update is skipped, but KeepEngineSound still runs and silences
        // the rotor.
        if (IsFlying() && Clock::FrameTime() > 0) GameUpdate();
    }
}

void Game_Rotorwyns::GameUpdate() {
    // Crash just sets the flag; the round ends here, on the next update.
    if (b_crash) return RoundEnd();
    helicopter->CheckSkids();
    helicopter->StandAtRim();
    // The level is scaled only with a new reading, or the factor would be applied again on each
    // frame.
    if (ReadAttention()) {
        // At a height of 0.73, halfway between the limits, the factor is 1.125. The higher it
        // flies, the weaker the drive.
        const float heliPercent = InverseLerp(STRONGEST_AT, WEAKEST_AT, helicopter->object->at.y);
        attentionLevel *= Lerp(2.0f, 0.25f, heliPercent);
        KvtxPrint("heliPercent: " + Numbers::ToText(heliPercent) +
                  " heliAttention: " + Numbers::ToText(attentionLevel));
    }
    helicopter->HelicopterUpdate(attentionLevel);

    const bool attentive = attentionLevel > 0 || Input::KeyHeld(Key::Up);
    audioSource_moving->pitch = attentive ? 1.1f : 1;
    CountAttention(attentive);
    // Keeps the longest time for each passenger. On the way home the index equals i_hostage, so
    // the list needs one place more than there are passengers.
    f_timerMax[i_c_hostage] = std::max(f_timerMax[i_c_hostage], f_timer2);
    Advise();
}

// Called on every frame, so the sound stopped by a pause starts again by itself afterwards.
void Game_Rotorwyns::KeepEngineSound() {
    if (Clock::TimeScale() == 0) return audioSource_moving->Stop();
    if (audioSource_moving->IsPlaying()) return;
    if (auto audio = AudioManager::instance()) audio->PlaySfx(audioSource_moving, "./sounds/rotor.wav", true);
}

// The buttons are released while the game still counts as flying, since ReleaseButton reports
// nothing after that. The state therefore changes last.
void Game_Rotorwyns::RoundEnd() {
    EndSteering();
    for (bool left : {true, false}) ReleaseButton(left);
    QueueEvent(ROUNDEND);
    helicopter->StopAllMovement();
    audioSource_moving->Stop();
    instruction->Clear();
    land->pointer->Hide();
    mystate = Game_RW_State::GameOver;
}

void Game_Rotorwyns::LeftButtonPress() {
    PressButton(true);
    helicopter->LeftButtonPressHold();
}

void Game_Rotorwyns::RightButtonPress() {
    PressButton(false);
    helicopter->RightButtonPressHold();
}

void Game_Rotorwyns::PressButton(bool left) {
    b_left = left;
    // A second button pressed while the first is held doesn't count as a new press.
    if (!std::exchange(b_downButton, true) && IsFlying()) CountPress();
}

void Game_Rotorwyns::CountPress() {
    QueueEvent(b_left ? LEFTBTNDOWN : RIGHTBTNDOWN);
    pressTime = Clock::Now();
}

// The other one steers on, if it is still held.
void Game_Rotorwyns::ReleaseButton(bool left) {
    helicopter->ReleaseButton(left);
    // If no button was down, the exchange gives false and nothing is reported, so RoundEnd can
    // release both sides.
    if (helicopter->IsSteered() || !std::exchange(b_downButton, false) || !IsFlying()) return;
    QueueEvent(b_left ? LEFTBTNUP : RIGHTBTNUP);
    QueueEvent(b_left ? LEFTBTNDURATION : RIGHTBTNDURATION, MillisecondsSince(pressTime));
}

void Game_Rotorwyns::SpawnKit() {
    if (!IsFlying() || c_kit >= c_maxkit) return;
    // The icons go from the back: of 3 kits, the first one dropped hides index 2, the last one
    // index 0.
    kitList[c_maxkit - ++c_kit]->Hide();
    PoolManager::Spawn(kitObj)->at = helicopter->object->at + Vec2(0, 0.5f);
    PlaySound("./sounds/kit.wav");
}

void Game_Rotorwyns::Crash() {
    // Several contacts in one crash are reported once.
    if (!IsFlying() || std::exchange(b_crash, true)) return;
    QueueEvent(HELICRASH);
    PlaySound("./sounds/crash.wav");
    helicopter->figure->Break();
    GameHeadband::MarkGraph(Localized("Crash"), GameHeadband::WRONG_MARK);
}

void Game_Rotorwyns::ObjectPickUp(Ref<Object> pad) {
    if (!IsFlying()) return;
    QueueEvent(RESCUEPASSENGER);
    QueueEvent(TIMETAKENTOSAVE, MillisecondsSince(c_startTime));
    Reward(pad);
    land->StartRoutine(land->SendHearts(pad->at));
    // The passenger's look is read from the pad's character, so that the same figure appears on
    // board.
    if (currentMission == MissionType::RESCUE)
        helicopter->figure->TakeAboard(pad->GetBelow<Game_Rotorwyns_RandomCharacter>()->look);
    GameHeadband::MarkGraph(Localized("Rescue"), GameHeadband::RIGHT_MARK);
    ++i_c_hostage;
    ShowCount();
    // The last passenger doesn't end the round; it ends at the base, in CheckRoundEnd.
    if (i_c_hostage == i_hostage) StartRoutine(ReturnToBaseFade());
}

// Each solid contact with the base is marked and reported, but while passengers are waiting the
// flight goes on.
void Game_Rotorwyns::CheckRoundEnd(Contact contact) {
    if (contact.isTrigger || !IsFlying()) return;
    GameHeadband::MarkGraph(Localized("GameStat_Base"), GameHeadband::RIGHT_MARK);
    QueueEvent(LANDINGPAD);
    if (i_c_hostage < i_hostage) return;
    QueueEvent(SUCCESSMISSION);
    Reward(helicopter->object);
    reachedBase = true;
    helicopter->figure->b_move = false;
    if (currentMission == MissionType::RESCUE) {
        helicopter->figure->guest->object->Hide();
        // The passengers step out at the height of the skids, not at the helicopter's middle.
        land->LetPassengersOut(helicopter->object->at - Vec2(0, Game_Rotorwyns_Helicopter::SKID_DEPTH));
    }
    RoundEnd();
}

void Game_Rotorwyns::Reward(Ref<Object> where) {
    PlaySound("./sounds/rescue.wav");
    scoreTxt->Show(increment, where->WorldPosition());
    AddPoints(increment);
}

// Counts the kits that are done with. If the last of 5 is through and just 2 of 3 passengers are
// served, the mission can't be fulfilled and the round ends.
void Game_Rotorwyns::CheckKitGameOver() {
    if (++c_checkkit == c_maxkit && i_c_hostage < i_hostage && IsFlying()) RoundEnd();
}

// Further hits are ignored while b_wrongWay is set.
void Game_Rotorwyns::BoundaryHit() {
    if (std::exchange(b_wrongWay, true)) return;
    const Ref<Object> sign = g_wrongWay->object;
    // The sign keeps its distance from the middle and takes the side on which the helicopter has
    // left the base: 300 becomes -300 to the left.
    sign->at.x = std::copysign(sign->at.x, helicopter->object->at.x - RescueMap::BASE_X);
    StopRoutines<&Game_Rotorwyns::WrongWayFade>();
    StartRoutine(WrongWayFade());
}

// The whole flock flies one way, chosen by the helicopter's facing. The count runs down, so just
// the last bird gets true as its second argument.
void Game_Rotorwyns::SpawnBird() {
    const bool leftwards = helicopter->object->scale.x > 0;
    for (int left = Chance::Between(MINBIRD, MAXBIRD); left > 0; --left) {
        auto bird = PoolManager::Spawn(birdObj)->Get<Game_Rotorwyns_Bird>();
        bird->StartRoutine(bird->Fly(leftwards, left == 1));
    }
}
