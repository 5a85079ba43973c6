/*
 * Carries a halted bus through boarding to its departure, and settles the cost of one that went
 * by. ServeStop is called again and again while the front bus stands: the first call opens the
 * halt, later ones count whoever has got in, and the last hands over to Depart. These steps share
 * the halt record and the passenger list. MissBus takes the other course, for a bus that passed
 * without halting.
 */
#include "engine/core/clock.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"
#include "shell/kit/button_look.h"

namespace {

// A needless stop lasts this second too, since with no riders the check that they have settled
// holds at once.
constexpr float SHORTEST_HALT = 1;
/// On a person, above the number of whoever stands in front.
constexpr Vec3 WAIST{0, 90, 0};

bool HasBoarded(const Ref<Game_QRB_Passenger>& passenger) {
    return passenger->c_state == Passenger_State::CompletedMovement;
}

// Whoever is in neither state is still on the move, and holds the bus.
bool HasSettled(const Ref<Game_QRB_Passenger>& passenger) {
    return HasBoarded(passenger) || passenger->c_state == Passenger_State::Idle;
}

}  // namespace

void Game_QRB::ServeStop(Ref<Game_QRB_Bus> bus) {
    const auto riders = WaitingFor(bus);
    if (halt) {
        halt->f_animationTimer += Clock::FrameTime();
    } else {
        halt.emplace();
        bus->OpenDoor();
        bell->SetColors(ButtonColors::Light);
        for (const auto& rider : riders) rider->MoveToBus(bus->Doorstep());
        riders.empty() ? Remark("Qrb_Unwanted", bus, Palette::Wrong) : Remark("Qrb_Boarding", bus, Palette::Right);
    }

    const int boardedBefore = halt->boarded;
    for (const auto& rider : riders) {
        // Those who have boarded stay listed until the bus departs, so the exchange makes sure
        // that a later frame doesn't count them again.
        if (!HasBoarded(rider) || std::exchange(rider->b_scoreAdded, true)) continue;
        bus->TakeIn(rider->person);
        ++halt->boarded;
        ++c_passengerAmt;
        Score(increment, pointsPlace->WorldPosition());
        ShowBoarded();
    }
    const bool someoneBoarded = halt->boarded > boardedBefore;
    // With a maximum of 0 the first to board fills the bus, with 1 the second does.
    if (someoneBoarded && rules.fullBuses && halt->boarded > bus->f_maxPassengerNum) TurnAwayTheRest(bus);

    // Depart empties the halt, so whether someone boarded is worked out before it.
    if (halt->f_animationTimer > SHORTEST_HALT && std::ranges::all_of(riders, HasSettled)) Depart(bus);
    if (someoneBoarded) {
        QueueEvent(TrackEventType::CORRECTANS);
        ++c_correct;
    }
}

void Game_QRB::TurnAwayTheRest(Ref<Game_QRB_Bus> bus) {
    auto rest = WaitingFor(bus);
    std::erase_if(rest, HasBoarded);
    for (const auto& rider : rest) rider->QueueBack();
    if (rest.empty()) return;
    bus->StartRoutine(bus->ShowFullSign());
    Remark("Qrb_Full", bus, Palette::Deep);
}

void Game_QRB::Depart(Ref<Game_QRB_Bus> bus) {
    RequestStop(false);
    bus->b_reached = false;
    bus->CloseDoor();
    // The bus must be off the list before the distances are checked: then no bus counts as
    // standing, and the vehicles held behind it may move.
    std::erase(trafficList, bus);
    KeepDistances();

    for (const auto& rider : WaitingFor(bus)) {
        if (!HasBoarded(rider)) continue;
        PoolManager::Destroy(rider->object);
        Unlist(rider);
    }
    // After a full bus some may still wait for this number, and then it isn't reported as served.
    if (WaitingFor(bus).empty()) routes.Served(bus->i_busNum);
    if (halt->boarded == 0) Score(-decrement, pointsPlace->WorldPosition());
    halt.reset();
    bell->SetColors(ButtonColors::Sun);
    if (c_passengerAmt >= rules.f_passengerToNxtLvl) EndRound();
}

void Game_QRB::MissBus(Ref<Game_QRB_Bus> bus) {
    const auto leftBehind = WaitingFor(bus);
    if (leftBehind.empty()) return;

    const bool cameTooLate =
        std::ranges::all_of(leftBehind, [](const auto& passenger) { return passenger->HasJustCome(); });
    int penalty = 0;
    Vec3 leaver{};
    for (const auto& passenger : leftBehind) {
        // The mark is read before this miss adds to it, so someone leaves only if an earlier bus
        // had already made them angry.
        if (passenger->b_angry) {
            Unlist(passenger);
            // The place that has become free stays empty for a full interval, unless nobody is
            // left waiting.
            f_spawnPassengerTimer = 0;
            penalty += decrementPassenger;
            leaver = passenger->object->ToWorld(WAIST);
        }
        passenger->GetAngry();
    }
    QueueEvent(TrackEventType::WRONGANS);
    ++c_wrong;
    cameTooLate ? Remark("Qrb_TooLate", bus, Palette::Deep) : Remark("Qrb_Missed", bus, Palette::Wrong);

    if (penalty == 0) return PlaySound("./sounds/grumble.wav");
    // Unlike a needless stop, it can't bring the level's points below 0, and where they are below it they stay.
    levelScore = std::max(levelScore, std::min(levelScore, 0.0f) + static_cast<float>(penalty));
    // With 30 points and a penalty of 50, the level's points were first raised to 50, and with -20
    // to 30, so that taking off 50 leaves 0 and -20. Several leavers share this one deduction,
    // shown at the last of them.
    Score(-penalty, leaver);
}
