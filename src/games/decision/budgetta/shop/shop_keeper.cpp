/*
 * Runs the figure behind the till and what reacts along with it. Arrive dresses a new keeper and
 * empties the pile of parcels; Judge then shows the mood after a basket, and Calm takes the face
 * back to normal. The face stays until Calm is called, while the movements end by themselves. An
 * exact basket also brings a parcel and wakes the cat.
 */
#include "games/decision/budgetta/shop/shop_keeper.h"

#include "engine/animation/animator.h"
#include "engine/core/chance.h"
#include "gameframework/people/distinct_looks.h"
#include "games/decision/budgetta/shop/parcel_pile.h"
#include "games/decision/budgetta/shop/shop_cat.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TILL_WIDTH = 540;
// Height 0 for all that is placed below, so what has y = 0 and stands on its lower edge stands on
// the counter.
constexpr float COUNTER_TOP = -316;

}  // namespace

void ShopKeeper::Arrive() {
    DressUnlike(person, Chance::Hits(0.5f), {});
    // After DressUnlike, so that the apron replaces the clothes chosen there. The mouth is
    // remembered at this point too, as it belongs to the new looks and Judge will overwrite it.
    person->clothes->image = "./art/keeper/apron.svg";
    smile = person->mouth->image;
    person->object->Show();
    parcels->Clear();
}

void ShopKeeper::Look() { person->Get<Animator>()->Play("Look"); }

void ShopKeeper::Judge(bool exact) {
    person->mouth->image = exact ? "./art/keeper/glad.svg" : "./art/keeper/sorry.svg";
    person->Get<Animator>()->Play(exact ? "Cheer" : "Regret");
    if (!exact) return;
    parcels->Grow();
    cat->Wake();
}

// Needs an earlier Arrive, which is where `smile` is filled.
void ShopKeeper::Calm() { person->mouth->image = smile; }

Ref<ShopKeeper> AddShopKeeper(Ref<Object> parent) {
    auto place = parent->AddChild("Keeper", {.at = {0, COUNTER_TOP}, .size = {TILL_WIDTH, 0}});
    auto keeper = place->Add<ShopKeeper>();
    keeper->person =
        AddPerson(place, "Person", {.at = {8, -4}, .pivot = Vec2(0.5f, 0), .scale = 0.42f, .active = false});
    keeper->person->hands = AddPicture(keeper->person->pos, "Hands", "./art/keeper/hands.svg", Filling());
    keeper->person->hands->takesTouches = false;
    auto moods = keeper->person->object->Add<Animator>();
    moods->AddState("Wait", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {1.5f, {1, 1.02f}}, {3, {1, 1}}})}});
    // Look, Cheer and Regret each play once and lead back to the endless Wait, so nobody has to
    // stop them.
    moods->AddState("Look", {.next = "Wait", .tracks = {Track::Rotation({{0, 0}, {0.2f, 6}, {0.7f, 6}, {1, 0}})}});
    moods->AddState("Cheer",
                    {.next = "Wait",
                     .tracks = {Track::Stretch(
                         {{0, {1, 1}}, {0.15f, {1, 1.12f}}, {0.3f, {1, 1}}, {0.45f, {1, 1.12f}}, {0.6f, {1, 1}}})}});
    moods->AddState("Regret",
                    {.next = "Wait", .tracks = {Track::Rotation({{0, 0}, {0.2f, 5}, {0.6f, -5}, {1, 5}, {1.2f, 0}})}});

    AddPicture(place, "CashRegister", "./art/cash_register.svg", {.at = {-170, 46}, .size = {180, 104}});
    keeper->cat = AddShopCat(place, {-170, 94});
    keeper->parcels = AddParcelPile(place, {182, 0});
    // Kept in a field because the scene adds the counter to the room's cloth.
    keeper->counter =
        AddPicture(place, "Counter", "./art/counter.svg", {.at = {0, -12}, .size = {512, 164}, .pivot = Vec2(0.5f, 1)});
    AddShape(place, "CounterTop", Palette::White, 10, {.size = {TILL_WIDTH, 26}, .pivot = Vec2(0.5f, 1)});
    return keeper;
}
