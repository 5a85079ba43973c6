#pragma once

#include "engine/animation/tween.h"
#include "engine/core/component.h"
#include "games/decision/petalune/rules/seed_packet.h"

class Picture;

/// A plot of the bed. Its water mark lies under its soil, and is seen only while that is transparent.
class Game_Petalune_Soil : public Component {
public:
    static constexpr float SIDE = 420;

    // Set by `AddPlot`
    Ref<Object> water;
    Ref<Picture> soilImage;
    Ref<Object> wet;
    /// The sprout, with a small picture of what it will be.
    Ref<Object> seed;
    Ref<Picture> seedKind;
    Ref<Picture> flower;
    TweenOptions motion;

    /// Bare, with its soil transparent.
    void Reset(SoilType soil, bool marked);
    void FadeSoil(float alpha, float seconds);
    void Soak();
    /// The mark alone: a sprout shrinks away.
    void ShowMissedMark();
    /// Leaves a sprout, which `Grow` opens.
    void Plant(const SeedPacket& packet);
    void Grow();
    bool IsSprouting() const { return seed->IsActive(); }
};

/// Its object has a button.
Ref<Game_Petalune_Soil> AddPlot(Ref<Object> parent, std::string name);
