/*
 * Runs the street from frame to frame: it spawns vehicles and people, keeps the vehicles apart and
 * hands the front one to the stop. The methods share two lists, of which the traffic list is in
 * order of arrival, so that its front is the one to reach the stop first. A standing bus suspends
 * new people and new traffic in its lane, while the far cars keep coming. Lamps and the drawing
 * order of the people are brought up to date last, after the lists have changed.
 */
#include <fmt/core.h>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"

namespace {

constexpr int BUS_LOOKS = 3;
/// The last two are seen in the far lane only.
constexpr int CAR_LOOKS = 6;
// Measured in the lane's own units. Vehicles 2 s apart on the road are about 255 apart, so the
// next one rolls on a little before it is held.
constexpr float QUEUE_DISTANCE = 200;
/// Below this a vehicle is no longer the stop's concern.
constexpr float GONE_BY = 200;

/// One of the first so many looks, but not the `last`, which it then becomes.
std::string NextCar(int& last, int looks) {
    // Where the first of the order equals the last look, the comparison gives index 1 and the
    // second is taken. That needs at least two looks. At the start the last is -1, which matches
    // none.
    const std::vector<int> order = Chance::Order(looks);
    last = order[order[0] == last];
    return fmt::format("./art/car{}.svg", last);
}

}  // namespace

void Game_QRB::GameUpdate() {
    SpawnFarCars();
    // The timer stands still along with the spawning, so no vehicle is owed when the bus leaves.
    if (!IsBusAtStop()) SpawnTraffic();
    KeepDistances();

    if (!trafficList.empty()) {
        // This is a copy of the reference, because serving the stop can take the bus off the list.
        const Ref<Game_QRB_Bus> front = trafficList.front();
        if (front->b_reached) ServeStop(front);
        // Clearing the flag as it is read makes a missed bus count once. It is set below a height
        // of 220, and the vehicle leaves the list below 200, about 0.17 s later, so the miss is
        // heard of in time.
        if (std::exchange(front->b_buswithoutStopping, false)) MissBus(front);
        if (front->object->at.y < GONE_BY) std::erase(trafficList, front);
    }
    if (!IsBusAtStop() && !goalReached) SpawnPassengers();
    SortPassengers();
    MarkNextBus();
    ShowInstruction();
}

void Game_QRB::SpawnFarCars() {
    f_spawnRandomCarTimer += Clock::FrameTime();
    if (f_spawnRandomCarTimer <= f_RandomCarMaxTiming) return;
    f_spawnRandomCarTimer = 0;
    f_RandomCarMaxTiming = Chance::Between(2.0f, 4.0f);
    PoolManager::Spawn(randomCarPrefab)->Get<Game_QRB_Bus>()->Reset(NextCar(lane2Car, CAR_LOOKS), 0);
}

void Game_QRB::SpawnTraffic() {
    f_spawnCarTimer += Clock::FrameTime();
    if (f_spawnCarTimer <= rules.f_busTiming) return;
    f_spawnCarTimer = 0;

    const auto vehicle = trafficList.emplace_back(PoolManager::Spawn(carPrefab)->Get<Game_QRB_Bus>());
    if (Chance::Hits(rules.f_busPercent)) {
        const std::string look = fmt::format("./art/bus{}.svg", Chance::Below(BUS_LOOKS));
        vehicle->Reset(look, Chance::OneOf(routes.busStopNumber));
        if (rules.fullBuses) vehicle->FillUp();
    } else {
        vehicle->Reset(NextCar(lane1Car, CAR_LOOKS - 2), 0);
    }
}

void Game_QRB::KeepDistances() {
    Ref<Object> ahead;
    for (const Ref<Game_QRB_Bus>& vehicle : trafficList) {
        // The first vehicle has nobody ahead and may always move; if it is a standing bus, its own
        // b_reached stops it. Without a standing bus nobody is held, as the lane has one speed on
        // the road.
        vehicle->b_move = !ahead || !IsBusAtStop() || glm::distance(vehicle->object->at, ahead->at) >= QUEUE_DISTANCE;
        ahead = vehicle->object;
    }
}

void Game_QRB::MarkNextBus() {
    // Cars have no number and are skipped, as is a bus that is past the window.
    const auto next = std::ranges::find_if(trafficList, [](const auto& vehicle) { return vehicle->CanHalt(); });
    for (const auto& vehicle : trafficList) {
        vehicle->stopLamp->object->SetActive(next != trafficList.end() && vehicle == *next && !vehicle->b_reached);
        vehicle->stopLamp->image = b_stopPress ? "./art/lamp.svg" : "./art/lamp_off.svg";
    }
}

void Game_QRB::SpawnPassengers() {
    f_spawnPassengerTimer += Clock::FrameTime();
    // An empty pavement gets somebody at once, whatever the timer says.
    const bool due = f_spawnPassengerTimer > rules.f_PassengerTiming || passengerList.empty();
    // With every point taken the timer runs on, so a place that becomes free may be filled without
    // delay. Past this check at least one point is free, which the draw below relies on.
    if (!due || std::ssize(passengerList) == Game_QRB_Passenger::POINTS) return;
    f_spawnPassengerTimer = 0;

    const auto pointOf = [](const Ref<Game_QRB_Passenger>& passenger) { return passenger->i_startPointNum; };
    std::vector<int> freePoints;
    for (int point = 1; point <= Game_QRB_Passenger::POINTS; ++point) {
        if (std::ranges::count(passengerList, point, pointOf) == 0) freePoints.push_back(point);
    }
    const int point = Chance::OneOf(freePoints);
    passengerList.push_back(PoolManager::Spawn(passengerPrefab)->Get<Game_QRB_Passenger>());
    passengerList.back()->object->BringToFront();
    passengerList.back()->Reset(point, routes.HandOut(), rules.f_busNumShown);

    QueueEvent(TrackEventType::NUMOFPASSENGER, static_cast<int>(passengerList.size()));
}

void Game_QRB::SortPassengers() {
    // Higher up means farther away. Heights of 40 and -30 give -40 and 30, so the farther person
    // sorts first and is brought to the front first, and the nearer one ends up on top.
    const auto nearness = [](const Ref<Game_QRB_Passenger>& passenger) { return -passenger->object->at.y; };
    // In most frames nothing has changed places, and the layers are left alone.
    if (std::ranges::is_sorted(passengerList, {}, nearness)) return;
    std::ranges::sort(passengerList, {}, nearness);
    for (const auto& passenger : passengerList) passenger->object->BringToFront();
}

std::vector<Ref<Game_QRB_Passenger>> Game_QRB::WaitingFor(Ref<Game_QRB_Bus> bus) const {
    auto waiting = passengerList;
    // Those who have boarded count as waiting until they are unlisted. The result is a copy, so
    // callers can unlist people while they go through it.
    std::erase_if(waiting, [&](const auto& passenger) { return passenger->i_busTaking != bus->i_busNum; });
    return waiting;
}

void Game_QRB::Unlist(Ref<Game_QRB_Passenger> passenger) {
    std::erase(passengerList, passenger);
    QueueEvent(TrackEventType::NUMOFPASSENGER, static_cast<int>(passengerList.size()));
}

bool Game_QRB::IsBusAtStop() const { return !trafficList.empty() && trafficList.front()->b_reached; }
