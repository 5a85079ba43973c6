/*
 * Drives one vehicle from behind the hill to below the screen, and lets a bus halt on the way.
 * Reset starts two routines: Drive sets place, size and layer, while WatchForStop, for buses,
 * reads the height and decides between halting and passing. They meet in b_reached, which makes
 * DrivingTime 0 and so freezes the drive where it is. The game reads the flags, clears b_reached
 * to send the bus on, and calls the methods for door, seats and sign. At the end the vehicle goes
 * back to the pool.
 */
#include "games/traffic/qrb/street/game_qrb_bus.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/street/bus_rider.h"
#include "games/traffic/qrb/street/hop.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/kit.h"

namespace {

constexpr float toHillTiming = 5;
// The stop is reached after this time, but growing goes on until toCenterTiming. At the stop a
// vehicle in the near lane is therefore halfway between 0.332 and 0.637, at about 0.48.
constexpr float toStopTiming = 2;
constexpr float toCenterTiming = 4;
constexpr float fullTiming = 2;
// From the hill at 531 down to here are 1156 units, which take about 10 s at 115.5 a second.
constexpr float BELOW_THE_SCREEN = -625;
/// Below this a vehicle is nearer than anyone on the pavement.
constexpr float PAST_THE_PEOPLE = 110;
// The draw is below this, so it gives 0 or 1.
constexpr int MAX_PASSENGERCOUNT = 2;
constexpr Vec2 DOOR{68, 184};
constexpr float DOOR_SECONDS = 0.3f;

}  // namespace

void Game_QRB_Bus::Reset(const std::string& image, int busNumber) {
    body->image = image;
    i_busNum = busNumber;
    numberText->text = busNumber > 0 ? std::to_string(busNumber) : "";
    // The object comes from a pool, so whatever an earlier drive may have left behind is put back:
    // sign, lamp, door, riders and flags.
    bubble->alpha = 0;
    stopLamp->object->Hide();
    door->size = DOOR;
    door->SetActive(busNumber > 0);
    for (const Ref<BusRider>& rider : riders) rider->object->Hide();
    Get<OpacityGroup>()->alpha = 1;
    b_move = true;
    b_Hill = b_reached = b_buswithoutStopping = false;

    // Drive goes first because it puts the vehicle at the start. WatchForStop judges by height,
    // and a place left over from below the screen would count as a missed stop.
    StartRoutine(Drive());
    if (busNumber > 0) StartRoutine(WatchForStop());
}

void Game_QRB_Bus::FillUp() {
    // With 0 a stranger takes the first seat and one more person fills the bus; with 1 two people
    // do. Either way both window seats are then taken. This has to follow Reset, which hides the
    // riders.
    f_maxPassengerNum = Chance::Below(MAX_PASSENGERCOUNT);
    if (f_maxPassengerNum == 0) riders.front()->AppearAsStranger();
}

Routine Game_QRB_Bus::Drive() {
    object->SetParent(behindHill);
    // Later vehicles are farther away, so each one goes behind those already in the layer.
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
    // The timer adds driving time and not clock time, so a vehicle that was held goes on from the
    // same spot.
    for (float timer = 0; object->at.y >= BELOW_THE_SCREEN; timer += DrivingTime()) {
        SetPose(lane.hill.at + velocity * timer, Lerp(lane.hill.scale, lane.end.scale, timer / toCenterTiming));
        // The parent is compared so that the change of layer happens once.
        if (object->at.y < PAST_THE_PEOPLE && object->Parent() == road) {
            object->SetParent(foreground);
            object->SendToBack();
        }
        co_await NextFrame();
    }
    PoolManager::Destroy(object);
}

// Before the stop the difference is negative, so an approaching bus qualifies as well. With the
// stop at 300, the last height that does is 220.
bool Game_QRB_Bus::CanHalt() const { return i_busNum > 0 && lane.end.at.y - object->at.y <= STOP_WINDOW; }

Routine Game_QRB_Bus::WatchForStop() {
    const auto pastStop = [&] { return lane.end.at.y - object->at.y; };
    // A request made early takes effect once the bus is past the stop. After that about 0.7 s
    // remain, as 80 units go by at 115.5 a second. If both conditions hold in the same frame,
    // passing wins.
    co_await Until([&] { return pastStop() > STOP_WINDOW || (pastStop() > 0 && myscript->b_stopPress); });
    (pastStop() > STOP_WINDOW ? b_buswithoutStopping : b_reached) = true;
}

// The door's pivot is its right edge, so it slides open to the right and leaves a strip of 10.
void Game_QRB_Bus::OpenDoor() { Tween::Resize(door, {10, DOOR.y}, DOOR_SECONDS); }

// Reckoned from the right edge, half the width to the left and half the height down is the middle
// of the threshold. It uses the closed size, since the door itself is narrowing at this time.
Vec3 Game_QRB_Bus::Doorstep() const { return door->ToWorld(Vec3(-DOOR.x / 2, -DOOR.y / 2, 0)); }

void Game_QRB_Bus::TakeIn(Ref<Game_NMRA_Character> person) {
    // A hidden rider marks a free window. If there is none the person isn't shown, though the game
    // has counted them.
    const auto free = std::ranges::find_if(riders, [](const auto& rider) { return !rider->object->IsActive(); });
    if (free != riders.end()) (*free)->Appear(person);
}

void Game_QRB_Bus::CloseDoor() {
    Tween::Resize(door, DOOR, DOOR_SECONDS);
    // Free windows get the call as well, but their hands stay out of sight with the hidden window.
    for (const Ref<BusRider>& rider : riders) rider->Wave();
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

// Standing at the stop and being held behind another vehicle both stop the drive, without ending
// its routine.
float Game_QRB_Bus::DrivingTime() const { return b_move && !b_reached ? Clock::FrameTime() : 0; }

Ref<Object> AddVehicle(Ref<Object> behindHill, std::string name) {
    auto object = behindHill->AddChild(std::move(name), {.size = {340, 380}});
    object->Add<OpacityGroup>();
    auto vehicle = object->Add<Game_QRB_Bus>();
    vehicle->behindHill = behindHill;
    // The hop acts on this inner figure, because SetPose sets the outer object's place anew in
    // each frame of the drive.
    auto figure = object->AddChild("Figure", Filling());
    AddHop(figure, 24);
    vehicle->body = AddShape(figure, "Body", Palette::White, 0, Filling());
    vehicle->numberText = AddValue(figure, "Number", "", TypeStyle::Heading.Sized(112).OneLine().Spaced(1),
                                   {.at = {0, 118}, .size = {260, 124}});
    // TakeIn fills the windows in this order, with the place beside the driver last.
    vehicle->riders = {AddBusRider(figure, {.at = {-91, 7}, .size = {86, 86}}),
                       AddBusRider(figure, {.at = {1, 7}, .size = {86, 86}}),
                       AddBusRider(figure, {.at = {1, -72}, .size = {86, 56}})};
    auto door = AddPicture(figure, "Door", "./art/door.svg", {.at = {128, -46}, .size = DOOR, .pivot = Vec2(1, 0.5f)});
    // Opening changes the width alone, so the picture must be free to lose its proportions.
    door->keepAspect = false;
    vehicle->door = door->object;

    // They leave the number and the seats in sight.
    vehicle->stopLamp = AddPicture(figure, "StopLamp", "./art/lamp_off.svg", {.at = {-45, -74}, .size = {182, 66}});
    auto sign = AddPicture(figure, "FullSign", "./art/full.svg", {.at = {-45, -92}, .size = {164, 112}})->object;
    vehicle->bubble = sign->Add<OpacityGroup>();
    object->SetAside();
    return object;
}
