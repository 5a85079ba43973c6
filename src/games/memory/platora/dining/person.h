#pragma once

#include <string>

#include "engine/core/object.h"

class Animator;

/// Somebody seen down to the chest, 160 by 222, placed by the middle of the lower edge. They "Sway", "Nod", or "Jump"
/// for joy and stay "Content".
Ref<Animator> AddPerson(Ref<Object> parent, std::string name, std::string image, Placement where);

/// Lifts the arms too, and can "Shake" the head.
Ref<Animator> AddCook(Ref<Object> parent, Placement where);
