#pragma once

#include "games/spatial/cabrivo/town/taxi_stage.h"

/// One attempt at a stage: where the taxi is, its fuel, and who is still waiting.
struct TaxiRide {
    /// Without the passengers and the fuel that have been taken.
    Town town;
    Town::Place PlayerPos{};
    int Fuel = 0;
    int Passengers = 0;

    static TaxiRide Begin(const TaxiStage& stage) {
        return {stage.town, stage.town.StartPos, stage.StartFuel, static_cast<int>(stage.town.PassengerNodes.size())};
    }

    void Depart() { --Fuel; }

    /// Gives what the taxi has met there.
    Town::Kind Arrive(Town::Place place) {
        PlayerPos = place;
        const Town::Kind met = town.KindAt(place);
        if (met == Town::TYPE_PASSENGER) --Passengers;
        if (met == Town::TYPE_FUEL) Fuel += Town::FUEL_BONUS;
        if (met == Town::TYPE_JAM) Fuel -= Town::JAM_PENALTY;
        if (met == Town::TYPE_PASSENGER || met == Town::TYPE_FUEL) town.Put(Town::TYPE_BLANK, place);
        return met;
    }

    bool IsCleared() const { return Passengers == 0 && PlayerPos == town.destination; }
};
