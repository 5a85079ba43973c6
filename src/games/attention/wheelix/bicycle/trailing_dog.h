#pragma once

#include "engine/core/component.h"

class Game_Wheelix;
class Picture;

/// A dog that runs behind the bicycle, leaps what that has passed, and sits down when the ride halts.
class TrailingDog : public Component {
public:
    // Set in the scene
    Ref<Game_Wheelix> mainScript;
    Ref<Picture> picture;

    void EveryFrame() override;

private:
    float PlaceToBe() const;
    /// How high it is above the ground.
    float LeapAt(float x) const;
};

Ref<TrailingDog> AddTrailingDog(Ref<Object> track, Ref<Game_Wheelix> game);
