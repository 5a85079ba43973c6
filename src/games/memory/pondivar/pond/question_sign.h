#pragma once

#include "engine/core/component.h"
#include "games/memory/pondivar/pond/flock.h"

class Picture;

/// The round's question as a picture: a watched duck before and after the flight, on that question's own colour.
class QuestionSign : public Component {
public:
    static constexpr Vec2 SIZE{448, 208};

    Ref<Picture> before;
    Ref<Picture> arrow;
    Ref<Picture> after;

    void Show(Flock::Question question, int kind);
};

/// Hidden until `Show`.
Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement);
