#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_VRKN;
class Picture;

/// A light with two states, which a press changes.
class Game_VRKN_Traffic : public Component {
public:
    /// A line across a lane, which is seen while the light is in that state.
    struct StopLine {
        Ref<Object> line;
        bool toggle = false;
    };

    Ref<Game_VRKN> main;
    Ref<Picture> sign;
    /// Points a beginner to it while a car waits, until it is pressed.
    Ref<Object> hand;
    /// Ripples around it while someone whom it holds has waited too long. Only a town's light has it.
    Ref<Object> alarm;
    /// The pictures for true and for false.
    std::string redlight;
    std::string greenlight;
    std::vector<StopLine> stopLines;
    bool isPedestrian = false;
    /// At a junction true opens the horizontal road, and false the vertical one. At a crossing true lets the cars go,
    /// and false the people.
    bool toggle = false;

    void Press();
    void WhenShown() override { ShowState(); }
    void EveryFrame() override;

private:
    void ShowState();
};

Ref<Game_VRKN_Traffic> AddTownLight(Ref<Object> parent, Ref<Game_VRKN> game, Vec2 at, bool isPedestrian);
