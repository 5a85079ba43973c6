#pragma once

#include <optional>

#include "gameframework/tutorial/game_template_tutorial.h"
#include "games/spatial/cabrivo/town/town.h"

class BlinkingRing;
class FuelPump;
class TownView;
struct TutorialStage;

/// The mascot leads the taxi through a town of five junctions, explains fuel and jams, and has the player solve the
/// same town on three units of fuel.
class Game_Cabrivo_Tutorial : public Game_Template_Tutorial {
public:
    // Set in the scene. `sceneObj` holds the town, and `sceneObj2` the pump.
    Ref<TownView> view;
    Ref<FuelPump> pump;
    Ref<BlinkingRing> ring;

    void SetClick(Town::Place junction) { tapped = junction; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine Introduce();
    Routine LeadTheWay();
    Routine ExplainFuel();
    Routine FlashFuel();
    Routine PlayersTurn();
    Routine Attempt();
    void PointOut(Ref<Object> thing);
    Routine DriveTo(Town::Place junction);
    void ShowTown(bool withFuelAndJam);

    /// Without what has been taken.
    Town town;
    Town::Place taxi{};
    std::optional<Town::Place> tapped;
    bool solved = false;
};

void AddCabrivoTutorial(const TutorialStage& stage);
