/*
 * Plays out the meals beside the belt. Open() picks the place and seats the first guest; from then
 * on Serve() moves the cook at once and leaves the guest to Eat(), which first waits for the dish
 * to arrive. The chair, the tablecloth and the guest's picture all follow from `guestCount`, which
 * goes up by one when a guest is full. Cheer() stops the meals under way.
 */
#include "games/memory/platora/dining/dining_room.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "games/memory/platora/dining/person.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TABLE = -60;
constexpr Vec2 COOK{104, TABLE - 12};
constexpr float CHAIR_X[DiningRoom::CHAIRS] = {326, 500, 672};
/// Below the table, out of sight.
constexpr float GONE = TABLE - 300;
constexpr float SEATED = TABLE - 28;

struct Place {
    int fromLevel;
    const char* image;
    /// Which lies on the table first.
    int cloth;
};
constexpr Place PLACES[] = {
    {1, "./art/places/bakery.svg", 0}, {4, "./art/places/bistro.svg", 3}, {8, "./art/places/restaurant.svg", 1}};

/// From the cook to the guest.
constexpr float SERVING_SECONDS = 0.35f;
/// Each guest gets a new one.
constexpr Color CLOTHS[] = {Color::Hex(0xF79A8E), Color::Hex(0xB79CF2), Color::Hex(0x84C3EE),
                            Color::Hex(0xFF9F70), Color::Hex(0xF59DBB), Color::Hex(0xA9CF6A)};
constexpr int GUEST_PICTURES = 6;

void Delight(Ref<Animator> guest) {
    guest->Play("Jump");
    guest->object->Find("Heart")->Show();
}

}  // namespace

void DiningRoom::Open(int level) {
    for (const Place& open : PLACES) {
        // The places stand in rising order of level, so the last one reached wins: level 5 takes
        // the bakery, then the bistro, and stops at 8.
        if (level < open.fromLevel) break;
        place->image = open.image;
        firstCloth = open.cloth;
    }
    cloth->color = Cloth();
    queue = Chance::Order(GUEST_PICTURES);
    StartRoutine(SeatGuest(0));
}

Color DiningRoom::Cloth() const { return CLOTHS[(firstCloth + guestCount) % std::size(CLOTHS)]; }

void DiningRoom::Serve(bool right, bool cheers) {
    cook->Play(!right ? "Shake" : cheers ? "Jump" : "Nod");
    if (right) StartRoutine(Eat(Chair(), ++served % DISHES_A_GUEST == 0));
}

void DiningRoom::Cheer() {
    // Otherwise a meal under way could still seat another guest after the cheering.
    StopRoutines<&DiningRoom::Eat>();
    if (cook->StateName() != "Shake") cook->Play("Jump");
    for (Ref<Animator> guest : guests) {
        if (guest) Delight(guest);
    }
}

Routine DiningRoom::Eat(int chair, bool isFull) {
    // Counted before the wait, so that a dish served meanwhile goes to the next chair. `chair`
    // still names that of the guest who is full.
    if (isFull) ++guestCount;
    co_await Seconds(SERVING_SECONDS);
    if (!isFull) {
        guests[chair]->Play("Nod");
        co_return;
    }
    Delight(guests[chair]);
    // `guestCount` is already one higher, so this is the next guest's cloth.
    Tween::CrossFade(cloth->object, Cloth(), 0.8f);
    StartRoutine(SeatGuest(Chair()));
}

Routine DiningRoom::SeatGuest(int chair) {
    // The fourth guest is the first to find a chair taken, that of the first guest.
    if (guests[chair]) {
        const Ref<Object> leaving = guests[chair]->object;
        Tween away = Tween::Move(leaving, {CHAIR_X[chair], GONE}, 0.3f);
        co_await away;
        leaving->Destroy();
    }
    const std::string image = "./art/people/guest_" + std::to_string(queue[guestCount % GUEST_PICTURES]) + ".svg";
    guests[chair] = AddPerson(object->Find("Guests"), "Guest", image, {.at = {CHAIR_X[chair], GONE}, .scale = 1.15f});
    const Ref<Object> guest = guests[chair]->object;
    AddEntrance(
        AddPicture(guest, "Heart", "./art/heart.svg", {.at = {0, 112}, .size = {52, 52}, .active = false})->object,
        0.3f, 30);
    Tween::Move(guest, {CHAIR_X[chair], SEATED}, 0.4f);
}

Ref<DiningRoom> AddDiningRoom(Ref<Object> board, Ref<Picture> place) {
    auto room = board->AddChild("DiningRoom")->Add<DiningRoom>();
    room->place = place;
    room->object->AddChild("Guests");
    room->cook = AddCook(room->object, {.at = COOK, .scale = 1.22f});
    // The cloth reaches from -80 down to -540 and is added after the guests, so it covers one who
    // waits at -360.
    const Vec2 middle{0, TABLE - 20 - 230};
    room->cloth = AddPicture(room->object, "Cloth", "./art/cloth.svg", {.at = middle, .size = {2400, 460}});
    AddPicture(room->object, "Table", "./art/table.svg", {.at = {0, TABLE - 22}, .size = {2400, 64}});
    return room;
}
