#pragma once

#include <string>

#include "engine/core/component.h"

class AnswerMark;
class OpacityGroup;
class Picture;
struct Plate;

/// How a plate is drawn: its dish, the lid over that, the question mark on the lid and the sign above.
class Game_Platora_obj : public Component {
public:
    Ref<Picture> dish;
    Ref<Picture> lid;
    Ref<Object> question;
    /// An eye beside a dish that is to be remembered.
    Ref<Object> arrowSprite;

    void Show(const Plate& plate, const std::string& image);
};

/// Its place is the middle of the white plate. It takes no touches.
Ref<Game_Platora_obj> AddPlate(Ref<Object> parent, const Placement& where = {});

/// A plate with a dish to tap. It is dim until an answer is asked for.
class Game_Platora_Button : public Component {
public:
    /// Holds all but the mark.
    Ref<OpacityGroup> body;
    Ref<Game_Platora_obj> plate;
    Ref<Object> edge;
    Ref<AnswerMark> mark;

    /// One that is pressed stays bright.
    void setGrey(bool grey);
    void pseudoScale(bool pressed);
};

/// Its object has a `Button`.
Ref<Game_Platora_Button> AddPlateButton(Ref<Object> parent, std::string name, Vec2 at = {});
