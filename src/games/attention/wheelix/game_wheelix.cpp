/*
 * Runs one ride from its row in the level table to its end. PrepareLevel hands the row's values to
 * the bicycle, the track and the flyer timing, and PlayLevel then calls GameUpdate frame by frame.
 * That passes the attention to the bicycle as its drive and checks for the finish, a fall or a
 * stuck bicycle. EndRide changes mystate, which ends the loop and makes IsRiding refuse later
 * touches. Advise picks the line of help from the same state, both before the start and during the
 * ride.
 */
#include "games/attention/wheelix/game_wheelix.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/bicycle/rider_figure.h"
#include "games/attention/wheelix/track/game_wheelix_object.h"
#include "games/attention/wheelix/track/ride_finish.h"
#include "games/attention/wheelix/track/ride_landscape.h"
#include "games/attention/wheelix/wheelix_row.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float CLOSING_SECONDS = 2;
/// A jump is announced from so far away.
constexpr float WARNING_DISTANCE = 28;
/// It takes so long a way to read another line before that.
constexpr float READING_DISTANCE = 20;
/// What was said stays for so long after its reason has gone, unless something else comes up.
constexpr float LINGER_SECONDS = 3;
/// On which nothing but the focus matters yet.
constexpr float FIRST_STRETCH = 25;
/// Who hasn't set off after so long is elsewhere in thought.
constexpr float PATIENCE_SECONDS = 6;
/// Of the jump button, while the bicycle stands.
constexpr float IDLE_ALPHA = 0.5f;
constexpr float BEE_NEWS_SECONDS = 2.5f;

}  // namespace

void Game_Wheelix::PrepareLevel() {
    using enum WheelixRow::Column;
    const TableRow row = LevelRow();
    i_maxDist = row.Whole(DISTANCE);
    hasFlyers = row.Whole(FLYERS) > 0;
    MAXSPAWN = row.Whole(MOST_FLYERS);
    MINOBJ_TIMER = row[LEAST_FLYER_SECONDS];
    MAXOBJ_TIMER = row[MOST_FLYER_SECONDS];
    coinPoint = row.Whole(COIN_POINTS);
    objectPoint = row.Whole(BUTTERFLY_POINTS);
    penaltyPoint = row.Whole(BEE_PENALTY);
    f_objectmaxTimer = Chance::Between(MINOBJ_TIMER, MAXOBJ_TIMER);
    BeginSteering(row[THRESHOLD]);

    bicycle->MAX_SPD = row[TOP_DRIVE];
    bicycle->f_jumpForce = row[JUMP_FORCE];
    // The table counts the bicycles from 1 and the enum from 0, so 1 is the tricycle.
    bicycle->figure->SetType(static_cast<RiderFigure::BicycleType>(row.Whole(BICYCLE) - 1));

    const RideTrack::Terrain terrain = RideTrack::TERRAINS.at(row.Whole(TERRAIN));
    track = RideTrack::Deal(terrain, static_cast<float>(i_maxDist));
    bicycle->UpdateCameraPosition();
    landscape->Build(track, row.Whole(SKY));
    finish->StandAt({i_maxDist, track.HeightAt(static_cast<float>(i_maxDist))});
    ride->Show();
    UpdateProgress();
    Advise();
    AddLevelSettingEvent(terrain);
}

Routine Game_Wheelix::PlayLevel() {
    QueueEvent(DISTREQUIRED, i_maxDist);
    while (mystate == Game_WX_State::Game) {
        co_await NextFrame();
        // While the game clock stands still, nothing of the ride is updated or judged.
        if (Clock::FrameTime() > 0) GameUpdate();
    }
    co_await Seconds(CLOSING_SECONDS);
    QueueEvent(ROUNDEND);
}

void Game_Wheelix::GameUpdate() {
    ReadAttention();
    CountAttention(attentionLevel > 0 || Input::KeyHeld(Key::Right));
    f_timerMax = std::max(f_timerMax, f_timer2);

    // Capped at the length of the way, so that the share doesn't exceed 1 and the finish is met at
    // exactly 1.
    f_distTravel = std::min(bicycle->DistanceTravel(), static_cast<float>(i_maxDist));
    bicycle->BicycleUpdate(attentionLevel);
    UpdateProgress();

    b_completed = ShareRidden() >= 1;
    // A fall in the very frame of the finish still counts as arriving, since EndRide looks at
    // b_completed first.
    if (b_completed || bicycle->CheckForDeath() || bicycle->CheckForStruck()) return EndRide();

    if (!bicycle->CheckIsMoving()) {
        audioSource_cycling->Stop();
    } else if (!audioSource_cycling->IsPlaying()) {
        PlayCycling("./sounds/chain.wav");
    }
    SpawnRandomObject();
    Advise();
}

void Game_Wheelix::EndRide() {
    mystate = Game_WX_State::GameOver;
    instruction->Clear();
    bicycle->ShowDaydream(false);
    // The pedal button would cover the water that the bicycle may have fallen into.
    for (const Ref<Object>& control : {meter, pedalButton, jumpButton->object}) control->Hide();
    if (b_completed) {
        StartRoutine(bicycle->SlowToStop());
        bicycle->figure->Cheer();
        finish->BreakRibbon();
        PlaySound(GameSounds::RIGHT);
        GameHeadband::MarkGraph(Localized("Completed"), GameHeadband::RIGHT_MARK);
    } else {
        // A bicycle that is only stuck makes no fall sound and no fall event.
        if (bicycle->CheckForDeath()) {
            PlayCycling("./sounds/fall.wav");
            AddFallEvent();
        }
        bicycle->StopMovement();
        ShowMishap();
        GameHeadband::MarkGraph(Localized("Failed"), GameHeadband::WRONG_MARK);
    }
    EndSteering();
}

void Game_Wheelix::ShowMishap() {
    // A stuck bicycle tips over. A fall gets a splash only above a gap, and the splash goes to the
    // gap's place, not to the bicycle's.
    if (!bicycle->CheckForDeath()) return bicycle->TipOver();
    if (const RideTrack::Obstacle* gap = track.GapAt(bicycle->object->at.x)) bicycle->SplashInto(gap->place);
}

void Game_Wheelix::UpdateProgress() {
    const float share = Clamp01(ShareRidden());
    // The icon's left and right anchors move together, so it travels without being stretched,
    // while the bar grows at its right end.
    progress->anchors.max.x = cycleIcon->anchors.min.x = cycleIcon->anchors.max.x = share;
    const int percent = Truncate(share * 100);
    progressText->text = Localized("WX_Progress", std::to_string(percent));
    // Marks a tenth at most once: at 30 percent the 3 is kept, so neither the next frames at 30
    // nor rolling back and returning mark it again. The start at 0 gets no mark.
    if (percent % 10 != 0 || percent / 10 <= lastKnownModDistance) return;
    lastKnownModDistance = percent / 10;
    GameHeadband::MarkGraph(Localized("Percentage", std::to_string(percent)), GameHeadband::RIGHT_MARK);
}

float Game_Wheelix::ShareRidden() const { return f_distTravel / static_cast<float>(i_maxDist); }

void Game_Wheelix::Advise() {
    const bool connected = GameHeadband::IsConnected();
    meter->SetActive(connected);
    pedalButton->SetActive(!connected);
    // The pedal button is hidden now and may not report its release, so a press that is still held
    // ends here.
    if (connected) bicycle->EEGButtonUp();
    jumpButton->alpha = bicycle->CheckIsMoving() ? 1 : IDLE_ALPHA;

    landscape->ShowJumpMarks();

    const bool hasSetOff = f_distTravel > 0;
    // Not at a log, where standing still has another cause. A rider who hasn't set off yet has 6
    // seconds of play before it counts as dreaming.
    const bool dreams = connected && attentionLevel <= 0 && !bicycle->CheckIsMoving() && !bicycle->IsAtALog() &&
                        (hasSetOff || (IsRiding() && SecondsPlayed() > PATIENCE_SECONDS));
    bicycle->ShowDaydream(dreams);
    const bool mustRide = !bicycle->CheckIsMoving() || f_distTravel < FIRST_STRETCH;
    const char* howToRide = connected ? "WX_Focus" : "WX_Pedal";
    const char* whereToJump = track.obstacles.empty() ? "WX_JumpForCoins" : "WX_JumpAtMark";
    // A jump is still due between its arrow and the obstacle.
    const float toJump = track.ToNextTakeOff(f_distTravel - RideTrack::TAKE_OFF) - RideTrack::TAKE_OFF;
    const bool mustJump = track.GapAt(bicycle->object->at.x) || (toJump < WARNING_DISTANCE && !mustRide);
    // More than 48 units, which leaves 20 for another line before the warning at 28.
    const bool canRead = toJump > WARNING_DISTANCE + READING_DISTANCE;
    const auto isInView = [](Ref<Object> kind) { return PoolManager::numActive(kind) > 0; };
    const bool mustLearnToCatch = numButterfly == 0 && std::ranges::any_of(objectList, isInView);

    // The first that applies wins, so the urgent lines come first. WX_KeepGoing stands before
    // WX_Catch, which therefore shows only while a jump is still ahead.
    const char* key = bicycle->IsAtALog()           ? "WX_HitLog"
                      : mustJump                    ? whereToJump
                      : Clock::Now() < beeNewsEnd   ? "WX_TappedBee"
                      : dreams && hasSetOff         ? "WX_Drifted"
                      : mustRide                    ? howToRide
                      : std::isinf(toJump)          ? "WX_KeepGoing"
                      : canRead && mustLearnToCatch ? "WX_Catch"
                                                    : nullptr;
    // Each frame with a reason moves the end to 3 seconds from now. After that the basic line
    // returns, but only with canRead. Until then the key is null and the instruction isn't
    // touched.
    if (key) {
        adviceEnd = Clock::Now() + LINGER_SECONDS;
    } else if (canRead && Clock::Now() >= adviceEnd) {
        key = howToRide;
    }
    if (key) instruction->Keep(Localized(key));
}

void Game_Wheelix::PlayCycling(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(audioSource_cycling, clip, false);
}

void Game_Wheelix::SpawnRandomObject() {
    if (hasFlyers) f_objectTimer += Clock::FrameTime();
    // The totals only grow, so MAXSPAWN limits the flyers of the whole ride and not those in view.
    // On a level without flyers the timer stays at 0.
    if (f_objectTimer <= f_objectmaxTimer || totalButterfly + totalBee >= MAXSPAWN) return;
    f_objectTimer = 0;
    f_objectmaxTimer = Chance::Between(MINOBJ_TIMER, MAXOBJ_TIMER);
    auto flyer = PoolManager::Spawn(Chance::OneOf(objectList))->Get<Game_Wheelix_Object>();
    ++(flyer->isButterfly ? totalButterfly : totalBee);
    flyer->Reset();
}

void Game_Wheelix::JumpButton() {
    if (!IsRiding()) return;
    // Queued for each press during the ride, even if the bicycle then doesn't jump.
    QueueEvent(JUMPBUTTON);
    bicycle->JumpButton();
}

void Game_Wheelix::CatchFlyer(Ref<Object> flyer) {
    if (!IsRiding()) return;
    const bool isButterfly = flyer->Get<Game_Wheelix_Object>()->isButterfly;
    const int points = isButterfly ? objectPoint : -penaltyPoint;
    PlaySound(isButterfly ? "./sounds/butterfly.wav" : "./sounds/bee.wav");
    scoreTxt->Show(points, flyer->WorldPosition());
    AddPoints(points);
    if (!isButterfly) beeNewsEnd = Clock::Now() + BEE_NEWS_SECONDS;
    ++(isButterfly ? numButterfly : numBee);
    AddFlyerEvent(isButterfly ? BUTTERFLYDISAPPEAR : BEEDISAPPEAR);
    // Comes last, as the points above are shown at the flyer's position.
    flyer->Get<Game_Wheelix_Object>()->Clear();
}

void Game_Wheelix::CoinPickUp() {
    PlaySound("./sounds/coin.wav");
    AddPoints(coinPoint);
    ++numCoins;
}

void Game_Wheelix::Jump() {
    PlaySound("./sounds/jump.wav");
    GameHeadband::MarkGraph(Localized("Jump"), GameHeadband::RIGHT_MARK);
}

void Game_Wheelix::FallDownStart() {
    // 0 stands for no flight, so repeated reports during one flight keep the time of the first.
    if (fallTime == 0) fallTime = Clock::Now();
}

void Game_Wheelix::AddFallEvent() {
    if (fallTime != 0) QueueEvent(TIMEFALL, MillisecondsSince(fallTime));
    ResetFall();
}

void Game_Wheelix::AddFlyerEvent(TrackEventType type) {
    // Flyers that vanish once the ride is over leave no event.
    if (IsRiding()) QueueEvent(type);
}
