#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// A person from the chest up, as a stack of pictures that `Face_resources` dresses. It blinks while it is shown.
class Game_NMRA_Character : public Component {
public:
    static constexpr Vec2 SIZE{320, 420};

    std::string eyes_open, eyes_blink;
    /// Long hair has a back and a front F, short hair only the front M.
    Ref<Picture> hair_back, hair_front_F, hair_front_M, facehair, body, face, eyes, nose, mouth, glasses, clothes;
    /// None unless it stands.
    Ref<Picture> hands;
    /// Holds all the pictures.
    Ref<Object> pos;

    std::vector<Ref<Picture>> Layers() const {
        return {hair_back, body, clothes, face, eyes, facehair, mouth, nose, hair_front_F, hair_front_M, glasses};
    }
    void SetSkinColor(Color color);
    /// Opens the new eyes at once.
    void SetEyes(std::string open, std::string closed);
    /// Varies its size, and shifts it to one side.
    void RandomizeBody(bool isMale);

    void WhenShown() override;

private:
    Routine BlinkEyes();
};

/// Undressed. The placement's scale sizes it; it takes no touches.
Ref<Game_NMRA_Character> AddPerson(Ref<Object> parent, std::string name, Placement placement = {});
/// The same with hands and legs, which hang below its rectangle and stride while it is moved sideways.
Ref<Game_NMRA_Character> AddStandingPerson(Ref<Object> parent, std::string name, const Placement& placement = {});
