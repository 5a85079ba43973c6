#pragma once

#include "engine/core/component.h"

/// Paper lanterns that rise over the dark field after a faultless round.
class Lanterns : public Component {
public:
    void Rise();
};

Ref<Lanterns> AddLanterns(Ref<Object> field);
