#pragma once

#include "engine/core/component.h"

class Picture;
struct Flock;

/// The round's question as a picture: a watched duck before and after the flight, on that question's own colour.
class QuestionSign : public Component {
public:
    Ref<Picture> before;
    Ref<Picture> arrow;
    Ref<Picture> after;

    void Show(const Flock& flock);
};

/// Hidden until `Show`.
Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement);
