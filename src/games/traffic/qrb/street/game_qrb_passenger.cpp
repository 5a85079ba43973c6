/*
 * Moves one person from the street's edge to a place in the queue, and from there to a bus, back
 * again or away in anger. `Reset` must come first, as it sets the place, bus and smile that the
 * rest relies on. The later orders stop all running routines before they start their own, so that
 * no old one works against the new. `i_startPointNum` is the person's home in the queue, and
 * `i_pointNum` the step last begun, from which the way back is counted.
 */
#include "games/traffic/qrb/street/game_qrb_passenger.h"

#include <array>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/qrb/street/hop.h"
#include "shell/kit/kit.h"

namespace {

/// Where the feet are, and in z a person's scale. The way to the bus takes longer from a lower point. Each bubble,
/// which is above the head, has room between those who stand behind.
constexpr std::array<Vec3, Game_QRB_Passenger::POINTS> QUEUE{{
    {725, -220, 0.84f},
    {655, -455, 0.92f},
    {665, -10, 0.76f},
    {475, -445, 0.92f},
    {560, -235, 0.84f},
    {485, -25, 0.76f},
    {305, -10, 0.76f},
    {390, -220, 0.84f},
}};
/// From the doorstep of a bus to where one turns to get in.
constexpr Vec2 KERB{96, -36};
constexpr float KERB_SCALE = 0.8f;
constexpr float ABOARD_SCALE = 0.62f;
// To the right of every place in the queue, the farthest of which is at 725, so people come and go
// on that side.
constexpr float ENTRY_X = 850;
/// Makes up for the people's scale, so that the farthest number is still easy to read.
constexpr float BUBBLE_SCALE = 1.12f;
constexpr const char* FROWN = "./art/mouth_sad.svg";
constexpr float STEP_SECONDS = 0.5f;
constexpr float APPEAR_SECONDS = 0.25f;
// Must stay below `STEP_SECONDS`, as `Board` waits for the difference.
constexpr float VANISH_SECONDS = 0.15f;

}  // namespace

void Game_QRB_Passenger::Reset(int point, int busNumber, float f_NumTimer) {
    i_startPointNum = point;
    i_busTaking = busNumber;
    c_state = Passenger_State::Idle;
    b_angry = b_scoreAdded = false;
    arrivalTime = Clock::Now();

    const Face_resources& looks = Face_resources::Packaged();
    Chance::Hits(0.5f) ? looks.FemaleCharacterGeneration(person) : looks.MaleCharacterGeneration(person);
    person->pos->at.x = 0;
    // Read after the new face is made, since `FROWN` later replaces the mouth's image and
    // `MoveToBus` restores it from here.
    smile = person->mouth->image;

    const Vec3 place = PlaceInQueue();
    object->at = {ENTRY_X, place.y};
    object->SetScale(place.z);
    Get<OpacityGroup>()->alpha = 0;
    Tween::Fade(object, 1, APPEAR_SECONDS);
    Walk(place, 1);
    // The walk takes 1 second, so with a timer of 3 the bubble stays for 4. `b_angry` must be
    // cleared by now, as it decides the bubble's colours.
    StartRoutine(ShowBubble(std::to_string(busNumber), 1 + f_NumTimer));
}

bool Game_QRB_Passenger::HasJustCome() const {
    constexpr float REACTION_SECONDS = 1.5f;
    return Clock::Now() - arrivalTime < REACTION_SECONDS;
}

void Game_QRB_Passenger::MoveToBus(Vec3 doorstep) {
    StopAllRoutines();
    // In the parent's coordinates, like `object->at`. `WalkToPoint` needs it from the first step
    // on.
    busTarget = Vec2(object->Parent()->FromWorld(doorstep));
    person->mouth->image = smile;
    // `ShowBubble` may have been stopped before its own fade, so the bubble is hidden here.
    Tween::Fade(bubble->object, 0, 0.1f);
    c_state = Passenger_State::MoveToBus;
    StartRoutine(Board());
}

Routine Game_QRB_Passenger::Board() {
    // From point 6 these are three steps (6, 7, 8), or 1.5 seconds to the kerb; from point 1 they
    // are eight, or 4 seconds.
    for (int point = i_startPointNum; point <= POINTS; ++point) co_await WalkToPoint(point);
    // Not awaited, so that the fade falls within this step: 0.35 seconds of waiting and 0.15 of
    // fading make up its 0.5.
    Walk(Vec3(busTarget, ABOARD_SCALE), STEP_SECONDS);
    co_await Seconds(STEP_SECONDS - VANISH_SECONDS);
    Tween::Fade(object, 0, VANISH_SECONDS);
    co_await Seconds(VANISH_SECONDS);
    c_state = Passenger_State::CompletedMovement;
}

void Game_QRB_Passenger::QueueBack() {
    StopAllRoutines();
    // `Board` may already have begun to fade the person out.
    Tween::Fade(object, 1, APPEAR_SECONDS);
    person->mouth->image = FROWN;
    c_state = Passenger_State::QueueBack;
    StartRoutine(WalkBack());
}

Routine Game_QRB_Passenger::WalkBack() {
    // Called back on the way to point 6 with home at 3, it passes 5 and 4. Point 3 is left out
    // because it lies one step towards the bus; the two steps left take 1 second, which keeps the
    // pace.
    for (int point = i_pointNum - 1; point > i_startPointNum; --point) co_await WalkToPoint(point);
    co_await Walk(PlaceInQueue(), 1);
    c_state = Passenger_State::Idle;
}

void Game_QRB_Passenger::GetAngry() {
    // The old value tells the second call from the first. The new one must be set before
    // `ShowBubble` chooses its colours.
    const bool leaves = std::exchange(b_angry, true);
    StopAllRoutines();
    person->mouth->image = FROWN;
    StartRoutine(leaves ? ShowBubble("!!!", 3) : ShowBubble(std::to_string(i_busTaking) + "!", 1));
    if (leaves) StartRoutine(WalkAway());
}

Routine Game_QRB_Passenger::WalkAway() {
    // With the walk of 1 second this fills the 3 seconds of the last bubble.
    co_await Seconds(2);
    Tween::Fade(object, 0, 1, {.ease = Ease::In});
    co_await Walk({ENTRY_X, object->at.y, object->scale.x}, 1);
    PoolManager::Destroy(object);
}

Routine Game_QRB_Passenger::ShowBubble(std::string text, float seconds) {
    textObj->text = std::move(text);
    textObj->color = b_angry ? Palette::White : Palette::Ink;
    for (const Ref<Picture>& part : bubble->object->All<Picture>())
        part->color = b_angry ? Palette::Wrong : Palette::White;
    Tween::Fade(bubble->object, 1, 0.1f);
    co_await Seconds(seconds);
    Tween::Fade(bubble->object, 0, 1, {.ease = Ease::Linear});
}

// Points count from 1 and the array from 0, so only 1 to `POINTS` are valid.
Vec3 Game_QRB_Passenger::PlaceInQueue() const { return QUEUE[i_startPointNum - 1]; }

// Starts both tweens at once. The result is just a wait, which a caller can ignore to go on during
// the walk.
Seconds Game_QRB_Passenger::Walk(Vec3 target, float seconds) {
    Tween::Move(object, Vec2(target), seconds, {.ease = Ease::Linear});
    Tween::Scale(object, target.z, seconds, {.ease = Ease::Linear});
    return Seconds(seconds);
}

// Divides the straight line from the person's place to the kerb into equal steps, without regard
// to the other places. From point 6 there are three: 6 is a third of the way and 8 the kerb
// itself. As home is at most `POINTS`, the divisor is at least 1.
Seconds Game_QRB_Passenger::WalkToPoint(int point) {
    i_pointNum = point;
    const auto steps = static_cast<float>(point - i_startPointNum + 1);
    const auto allSteps = static_cast<float>(POINTS - i_startPointNum + 1);
    const Vec3 kerb(busTarget + KERB, KERB_SCALE);
    return Walk(Lerp(PlaceInQueue(), kerb, steps / allSteps), STEP_SECONDS);
}

Ref<Object> AddPassenger(Ref<Object> pavement) {
    for (Vec3 place : QUEUE) {
        AddPicture(pavement, "WaitingPlace", "./art/waiting_place.svg",
                   {.at = Vec2(place), .size = {132, 44}, .scale = place.z});
    }
    auto object = pavement->AddChild("BusStopPassenger");
    object->Add<OpacityGroup>();
    auto passenger = object->Add<Game_QRB_Passenger>();
    AddShape(object, "Shadow", Palette::Shadow, Picture::ROUND, {.at = {0, 2}, .size = {84, 20}});
    passenger->person = AddStandingPerson(object, "Person", {.at = {0, 144}, .scale = 0.35f});
    AddHop(passenger->person->object, 44);

    auto bubble = AddShape(object, "Bubble", Palette::White, Measure::INNER_RADIUS,
                           {.at = {0, 266}, .size = {136, 76}, .scale = BUBBLE_SCALE})
                      ->object;
    AddShape(bubble, "Tail", Palette::White, 4, {.at = {0, -32}, .size = {28, 28}, .rotation = 45});
    passenger->bubble = bubble->Add<OpacityGroup>();
    passenger->textObj = AddValue(bubble, "Text", "", TypeStyle::Heading.OneLine().Spaced(1.1f), Filling());
    object->SetAside();
    return object;
}
