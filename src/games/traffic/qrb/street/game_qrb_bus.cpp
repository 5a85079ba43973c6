#include "games/traffic/qrb/street/game_qrb_bus.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/qrb/game_qrb.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"

namespace {

constexpr float toHillTiming = 5;
constexpr float toStopTiming = 2;
constexpr float toCenterTiming = 4;
constexpr float fullTiming = 2;
constexpr float BELOW_THE_SCREEN = -625;
/// Below this a vehicle is nearer than anyone on the pavement.
constexpr float PAST_THE_PEOPLE = 46;

}  // namespace

void Game_QRB_Bus::Reset(const std::string& image, int busNumber) {
    body->image = image;
    i_busNum = busNumber;
    numberText->text = busNumber > 0 ? std::to_string(busNumber) : "";
    bubble->alpha = 0;
    stopLamp->Hide();
    Get<OpacityGroup>()->alpha = 1;
    b_move = true;
    b_Hill = b_reached = b_buswithoutStopping = false;

    StartRoutine(Drive());
    if (busNumber > 0) StartRoutine(WatchForStop());
}

Routine Game_QRB_Bus::Drive() {
    object->SetParent(behindHill);
    object->SendToBack();
    for (float timer = 0; timer < toHillTiming; timer += DrivingTime()) {
        const float share = timer / toHillTiming;
        SetPose(Lerp(lane.start.at, lane.hill.at, share), Lerp(lane.start.scale, lane.hill.scale, share));
        co_await NextFrame();
    }

    b_Hill = true;
    object->SetParent(road);
    object->SendToBack();
    if (auto audio = AudioManager::instance()) audio->PlaySfx(engine, "./sounds/engine.wav", false);
    const Vec2 velocity = (lane.end.at - lane.hill.at) / toStopTiming;
    for (float timer = 0; object->at.y >= BELOW_THE_SCREEN; timer += DrivingTime()) {
        SetPose(lane.hill.at + velocity * timer, Lerp(lane.hill.scale, lane.end.scale, timer / toCenterTiming));
        if (object->at.y < PAST_THE_PEOPLE && object->Parent() == road) {
            object->SetParent(foreground);
            object->SendToBack();
        }
        co_await NextFrame();
    }
    PoolManager::Destroy(object);
}

bool Game_QRB_Bus::CanHalt() const { return i_busNum > 0 && lane.end.at.y - object->at.y <= STOP_WINDOW; }

Routine Game_QRB_Bus::WatchForStop() {
    const auto pastStop = [&] { return lane.end.at.y - object->at.y; };
    co_await Until([&] { return pastStop() > STOP_WINDOW || (pastStop() > 0 && myscript->b_stopPress); });
    (pastStop() > STOP_WINDOW ? b_buswithoutStopping : b_reached) = true;
}

Routine Game_QRB_Bus::ShowFullSign() {
    Tween::Fade(bubble->object, 1, 0.15f);
    co_await Seconds(fullTiming);
    Tween::Fade(bubble->object, 0, 1, {.ease = Ease::Linear});
}

void Game_QRB_Bus::SetPose(Vec2 at, float scale) {
    object->at = at;
    object->SetScale(scale);
}

float Game_QRB_Bus::DrivingTime() const { return b_move && !b_reached ? Clock::FrameTime() : 0; }

Ref<Object> AddVehicle(Ref<Object> behindHill, std::string name) {
    auto object = behindHill->AddChild(std::move(name), {.size = {340, 380}});
    object->Add<OpacityGroup>();
    auto vehicle = object->Add<Game_QRB_Bus>();
    vehicle->behindHill = behindHill;
    vehicle->body = AddShape(object, "Body", Palette::White, 0, Filling());
    vehicle->numberText = AddValue(object, "Number", "", TypeStyle::Heading.Sized(112).OneLine().Spaced(1),
                                   {.at = {0, 118}, .size = {260, 124}});

    vehicle->stopLamp = AddPicture(object, "StopLamp", "./art/lamp.svg", {.at = {0, -8}, .size = {264, 96}})->object;
    auto sign = AddPicture(object, "FullSign", "./art/full.svg", {.at = {0, -16}, .size = {220, 150}})->object;
    vehicle->bubble = sign->Add<OpacityGroup>();
    object->SetAside();
    return object;
}
