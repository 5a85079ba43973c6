#pragma once

#include <vector>

#include "engine/core/component.h"

class Animator;

/// Children in the front row, seen from behind, who cheer at a right answer.
class Pupils : public Component {
public:
    // Set by `AddPupils`
    std::vector<Ref<Animator>> row;

    void Cheer();
};

/// Beside what lies in the middle, along the lower edge.
Ref<Pupils> AddPupils(Ref<Object> parent);
