#pragma once

#include "engine/core/component.h"
#include "games/memory/pondivar/pond/flock.h"

class Picture;

/// The round's question as a picture: ducks of the watched kinds before and after the flight, on that question's own
/// colour. They face either way, as those on the pond do.
class QuestionSign : public Component {
public:
    static constexpr Vec2 SIZE{448, 208};

    struct Row {
        Ref<Picture> before, after;
    };
    std::array<Row, Flock::MAXDUCKTYPE> rows;
    Ref<Picture> arrow;

    void Show(Flock::Question question, const std::array<bool, Flock::MAXDUCKTYPE>& watched);
};

/// Hidden until `Show`.
Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement);
