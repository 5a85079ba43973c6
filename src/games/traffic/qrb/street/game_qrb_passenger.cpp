#include "games/traffic/qrb/street/game_qrb_passenger.h"

#include <glm/common.hpp>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/touch_area.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "gameframework/pool/pool_manager.h"
#include "shell/kit/kit.h"

namespace {

/// The ends of the line along the kerb: where the feet are, and in z a person's scale.
constexpr Vec3 pointA{60, 110, 0.76f};
constexpr Vec3 pointB{340, -456, 0.94f};
constexpr Vec2 busTarget{170, -210};
constexpr float ENTRY_X = 850;
/// The two columns are drawn apart from there, so that neither hides the other.
constexpr float QUEUE_MIDDLE = 530;
constexpr float QUEUE_SPREAD = 1.45f;
/// Makes up for the people's scale, so that the farthest number is still easy to read.
constexpr float BUBBLE_SCALE = 1.12f;
constexpr float STEP_SECONDS = 0.5f;
constexpr float APPEAR_SECONDS = 0.25f;

Vec3 LinePoint(int point) { return Lerp(pointA, pointB, static_cast<float>(point) / Game_QRB_Passenger::POINTS); }

Vec2 PlaceInQueue(int point) {
    const auto x = static_cast<float>(450 + 15 * point - 100 * (point % 2));
    return {QUEUE_MIDDLE + (x - QUEUE_MIDDLE) * QUEUE_SPREAD, LinePoint(point).y};
}

/// At a touch the person jumps for joy, which passes the time until the next bus.
void AddHop(Ref<Object> person) {
    auto animator = person->Add<Animator>();
    animator->AddState("Stand");
    animator->AddState(
        "Hop", {.next = "Stand",
                .tracks = {Track::Offset({{0, {}}, {0.16f, {0, 44}}, {0.32f, {}}, {0.44f, {0, 20}}, {0.56f, {}}})}});
    animator->AddTransition("Stand", "Hop", When::Trigger("Hop"));
    person->Add<TouchArea>()->pressed += {animator, &Animator::SetTrigger, std::string("Hop")};
}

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
    // Each column's bubbles point away from the other.
    PutBubble({point % 2 ? -1 : 1, 0});

    object->at = {ENTRY_X, LinePoint(point).y};
    object->SetScale(LinePoint(point).z);
    Get<OpacityGroup>()->alpha = 0;
    Tween::Fade(object, 1, APPEAR_SECONDS);
    Walk(PlaceInQueue(i_startPointNum), 1);
    StartRoutine(ShowBubble(std::to_string(busNumber), 1 + f_NumTimer));
}

bool Game_QRB_Passenger::HasJustCome() const {
    constexpr float REACTION_SECONDS = 1.5f;
    return Clock::Now() - arrivalTime < REACTION_SECONDS;
}

void Game_QRB_Passenger::MoveToBus() {
    StopAllRoutines();
    Tween::Fade(bubble->object, 0, 0.1f);
    c_state = Passenger_State::MoveToBus;
    StartRoutine(Board());
}

Routine Game_QRB_Passenger::Board() {
    for (int point = i_startPointNum; point <= POINTS; ++point) co_await WalkToLine(point);
    Walk(busTarget, STEP_SECONDS);
    Tween::Fade(object, 0, STEP_SECONDS, {.ease = Ease::In});
    co_await Seconds(STEP_SECONDS);
    c_state = Passenger_State::CompletedMovement;
}

void Game_QRB_Passenger::QueueBack() {
    StopAllRoutines();
    Tween::Fade(object, 1, APPEAR_SECONDS);
    c_state = Passenger_State::QueueBack;
    StartRoutine(WalkBack());
}

Routine Game_QRB_Passenger::WalkBack() {
    while (i_pointNum > i_startPointNum) co_await WalkToLine(i_pointNum - 1);
    co_await Walk(PlaceInQueue(i_startPointNum), 1);
    c_state = Passenger_State::Idle;
}

void Game_QRB_Passenger::GetAngry() {
    const bool leaves = std::exchange(b_angry, true);
    StopAllRoutines();
    // Farther to the kerb's side it would hide the number of the bus that goes by, and right above the head the face of
    // the next one in the column. The farthest one has the sign above.
    if (i_startPointNum % 2 && i_startPointNum > 1) PutBubble({-0.6f, 0.5f});
    StartRoutine(leaves ? ShowBubble("!!!", 3) : ShowBubble(std::to_string(i_busTaking) + "!", 1));
    if (leaves) StartRoutine(WalkAway());
}

Routine Game_QRB_Passenger::WalkAway() {
    co_await Seconds(2);
    Tween::Fade(object, 0, 1, {.ease = Ease::In});
    co_await Walk({ENTRY_X, object->at.y}, 1);
    PoolManager::Destroy(object);
}

void Game_QRB_Passenger::PutBubble(Vec2 direction) {
    bubble->object->at = Vec2(0, 176) + direction * Vec2(134, 92);
    bubble->object->Find("Tail")->at = -glm::sign(direction) * Vec2(62, 32);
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

Seconds Game_QRB_Passenger::Walk(Vec2 target, float seconds) {
    Tween::Move(object, target, seconds, {.ease = Ease::Linear});
    return Seconds(seconds);
}

Seconds Game_QRB_Passenger::WalkToLine(int point) {
    i_pointNum = point;
    Tween::Scale(object, LinePoint(point).z, STEP_SECONDS);
    return Walk(Vec2(LinePoint(point)), STEP_SECONDS);
}

Ref<Object> AddPassenger(Ref<Object> pavement) {
    for (int point = 1; point <= Game_QRB_Passenger::POINTS; ++point) {
        AddPicture(pavement, "WaitingPlace", "./art/waiting_place.svg",
                   {.at = PlaceInQueue(point), .size = {132, 44}, .scale = LinePoint(point).z});
    }
    auto object = pavement->AddChild("BusStopPassenger");
    object->Add<OpacityGroup>();
    auto passenger = object->Add<Game_QRB_Passenger>();
    AddShape(object, "Shadow", Palette::Shadow, Picture::ROUND, {.at = {0, 2}, .size = {84, 20}});
    passenger->person = AddStandingPerson(object, "Person", {.at = {0, 144}, .scale = 0.35f});
    AddHop(passenger->person->object);

    auto bubble = AddShape(object, "Bubble", Palette::White, Measure::INNER_RADIUS,
                           {.at = {0, 176}, .size = {136, 76}, .scale = BUBBLE_SCALE})
                      ->object;
    AddShape(bubble, "Tail", Palette::White, 4, {.size = {28, 28}, .rotation = 45});
    passenger->bubble = bubble->Add<OpacityGroup>();
    passenger->textObj = AddValue(bubble, "Text", "", TypeStyle::Heading.OneLine().Spaced(1.1f), Filling());
    object->SetAside();
    return object;
}
