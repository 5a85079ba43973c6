#pragma once

#include <vector>

#include "engine/core/object.h"

class RoadMap;

/// Fills the land between a map's roads with places such as a village or a pond, with trees and with animals. It stays
/// within what is seen of the world and off what is taken. Each land, counted from 1, has its own trees.
void AddScenery(Ref<Object> parent, int land, const RoadMap& map, const Rect& seen, std::vector<Rect> taken);
