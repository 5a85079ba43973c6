#pragma once

#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

// Space is left-handed: x right, y up, z into the screen. Angles are degrees.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
