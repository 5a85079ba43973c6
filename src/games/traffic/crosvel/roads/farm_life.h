#pragma once

#include "engine/core/object.h"

enum class Animal { Sheep, Cow, Duck };

/// It strolls to and fro.
void AddAnimal(Ref<Object> parent, Animal kind, const Placement& placement);

/// All animals of that land do so, one just after the other.
void LetHop(Ref<Object> land, int times);
