#pragma once

#include <array>
#include <optional>

#include "gameframework/tutorial/game_template_tutorial.h"
#include "games/decision/petalune/rules/garden_plan.h"

class BlinkingRing;
class FlowerBed;
class Game_Petalune_Flower;
class PlayCard;
struct TutorialStage;

/// The mascot waters a bed of four plots and explains the packets; then the player plants it.
class Game_Petalune_Tutorial : public Game_Template_Tutorial {
public:
    enum Flower { LILAC, LILY };

    // Set in the scene. `sceneObj` holds all props, and `sceneObj2` the packets.
    Ref<FlowerBed> bed;
    Ref<PlayCard> waterPot;
    std::array<Ref<Game_Petalune_Flower>, 2> packets;
    Ref<BlinkingRing> ring;

    void ClickPacket(Flower flower);
    void ClickPlot(int plot);

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ExplainWatering();
    Routine ShowWatering();
    Routine ExplainPlanting();
    Routine Practice();
    /// Says a line with the ring blinking around what it speaks of.
    void PointAt(Ref<Object> prop, const char* key, int seconds);
    /// A close-up of the lilac's packet, below the whole bed.
    RealSeconds Zoom(Vec2 place, float scale);
    /// With soil on every plot.
    void ShowBareBed();
    void ShowPackets();

    GardenPlan plan;
    bool b_clickable = false;
    std::optional<Flower> i_flowerSelected;
};

void AddPetaluneTutorial(const TutorialStage& stage);
