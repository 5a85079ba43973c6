#pragma once

#include "engine/core/object.h"

/// The animals and the windmill's sails of one of the grounds, whose number counts from 1.
Ref<Object> AddFarmLife(Ref<Object> ground, int number);

/// An animal of that ground, which strolls to and fro.
void AddGrazer(Ref<Object> parent, int groundNumber, const Placement& placement);

/// All animals of that land do so, one just after the other.
void LetHop(Ref<Object> land, int times);
