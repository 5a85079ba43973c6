#pragma once

#include <algorithm>
#include <initializer_list>

#include "engine/core/object.h"

/// What a thing's name contains decides what touching it means.
struct RescueNames {
    /// The base is one too.
    static constexpr const char* PAD = "LandingArea";
    static constexpr const char* GROUND = "ground";
    static constexpr const char* BUILDING = "buiding";
    static constexpr const char* KIT = "aid";
    static constexpr const char* BOUNDARY = "Boundary";
    /// Who passes it has left a boundary behind.
    static constexpr const char* EXIT = "Exit";

    static bool IsOneOf(Ref<Object> thing, std::initializer_list<const char*> parts) {
        return std::ranges::any_of(parts,
                                   [&](const char* part) { return thing->name.find(part) != std::string::npos; });
    }
};
