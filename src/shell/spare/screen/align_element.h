#pragma once

#include "engine/core/component.h"

/// Brings another object to the place of its own.
class AlignElement : public Component {
public:
    Ref<Object> element;

    void MatchPosition() { element->SetLocalPosition(object->LocalPosition()); }
};
