#include "games/decision/budgetta/shop/shop_keeper.h"

#include "engine/animation/animator.h"
#include "engine/core/chance.h"
#include "gameframework/people/distinct_looks.h"
#include "shell/kit/kit.h"

void ShopKeeper::Arrive() {
    DressUnlike(person, Chance::Hits(0.5f), {});
    person->clothes->image = "./art/keeper/apron.svg";
    smile = person->mouth->image;
    person->object->Show();
}

void ShopKeeper::Look() { person->Get<Animator>()->Play("Look"); }

void ShopKeeper::Judge(bool exact) {
    person->mouth->image = exact ? "./art/keeper/glad.svg" : "./art/keeper/sorry.svg";
    person->Get<Animator>()->Play(exact ? "Cheer" : "Regret");
}

void ShopKeeper::Calm() { person->mouth->image = smile; }

Ref<ShopKeeper> AddShopKeeper(Ref<Object> parent) {
    auto place = parent->AddChild("Keeper", {.at = {0, -304}, .size = {540, 0}});
    auto keeper = place->Add<ShopKeeper>();
    keeper->person =
        AddPerson(place, "Person", {.at = {112, -44}, .pivot = Vec2(0.5f, 0), .scale = 0.5f, .active = false});
    auto moods = keeper->person->object->Add<Animator>();
    moods->AddState("Wait", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {1.5f, {1, 1.02f}}, {3, {1, 1}}})}});
    moods->AddState("Look", {.next = "Wait", .tracks = {Track::Rotation({{0, 0}, {0.2f, 6}, {0.7f, 6}, {1, 0}})}});
    moods->AddState(
        "Cheer",
        {.next = "Wait",
         .tracks = {Track::Offset({{0, {0, 0}}, {0.15f, {0, 26}}, {0.3f, {0, 0}}, {0.45f, {0, 26}}, {0.6f, {0, 0}}})}});
    moods->AddState("Regret",
                    {.next = "Wait", .tracks = {Track::Rotation({{0, 0}, {0.2f, 5}, {0.6f, -5}, {1, 5}, {1.2f, 0}})}});

    AddPicture(place, "CashRegister", "./art/cash_register.svg", {.at = {-130, 74}, .size = {200, 160}});
    AddPicture(place, "Counter", "./art/counter.svg", {.size = {540, 176}, .pivot = Vec2(0.5f, 1)});
    return keeper;
}
