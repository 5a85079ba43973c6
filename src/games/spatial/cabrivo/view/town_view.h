#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "games/spatial/cabrivo/town/town.h"

class Game_NMRA_Character;
class Picture;
class TaxiSeats;
class TownStreets;

/// A town seen from above, with its taxi and all that stands on its junctions. It tells which junction is tapped.
class TownView : public Component {
public:
    /// The objects of one junction.
    struct Junction {
        /// Takes the taps.
        Ref<Object> object;
        /// A ring with a chevron, while the taxi may come here next.
        Ref<Object> Overlay;
        /// A white disc with a sign, or none under a passenger.
        Ref<Object> Entity;
        Ref<Picture> sign;
    };
    /// A face on a white disc.
    struct Passenger {
        Ref<Object> object;
        Ref<Picture> disc;
        Ref<Game_NMRA_Character> person;
        /// Waves while it is shown.
        Ref<Picture> hand;
    };

    // Set by `AddTownView`
    Ref<TownStreets> streets;
    std::vector<Junction> junctions;
    std::vector<Passenger> people;
    Ref<Object> Car;
    Ref<Object> NoEntry;
    Ref<Object> tapHand;
    /// Optional: where the passengers sit once they are in the taxi.
    Ref<TaxiSeats> seats;
    /// It moves while the time scale is 0: in the tutorial.
    bool unscaled = false;

    Event<Town::Place> clicked;

    /// Of a passenger, a fuel spot or a jam that the taxi meets.
    static const char* SoundOf(Town::Kind kind);

    /// With new passengers.
    void Show(const Town& town);
    /// Brings back all that has been taken, and the taxi to its start.
    void Restore();
    void FindJunctionOverlay(Town::Place position);
    void ShowOverlay(Town::Place from, Town::Place to);
    /// With a hand, until the taxi sets off.
    void PointAt(Town::Place next);
    /// Sets the taxi off, without waiting.
    void Drive(Town::Place from, Town::Place to, float seconds);
    void Take(Town::Place place);
    /// From their seats to the taxi's side, where they wave.
    void LetPassengersOut(Town::Place stop);
    void Nudge(Town::Place place);
    Routine Cheer(Town::Place stop);
    /// On the road between the two, for a second.
    void ShowNoEntry(Town::Place from, Town::Place to);

    const Junction& At(Town::Place place) const;
    void OnClick(int index);

private:
    void HideOverlays();
    void SeatPassenger(int index);
    Routine FadeIcon();
};

/// With room for a town of so many junctions and passengers, which fills its height.
Ref<TownView> AddTownView(Ref<Object> parent, const Placement& placement, int junctions, int passengers);
