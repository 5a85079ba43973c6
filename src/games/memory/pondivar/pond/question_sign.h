#pragma once

#include "engine/core/component.h"
#include "games/memory/pondivar/pond/flock.h"

class Picture;

/// The round's question as a picture: a duck of each watched kind before and after the flight, on that question's own
/// colour.
class QuestionSign : public Component {
public:
    static constexpr Vec2 SIZE{448, 208};

    /// By kind.
    std::array<Ref<Object>, Flock::MAXDUCKTYPE> before, after;
    Ref<Picture> arrow;

    void Show(Flock::Question question, const std::array<bool, Flock::MAXDUCKTYPE>& watched);
};

/// Hidden until `Show`.
Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement);
