#pragma once

#include <array>
#include <string>

/// The five abilities that the games train.
enum class TarvelComponent { Attention, SpatialSkills, DecisionMaking, Memory, Multitasking };

/// The name under which a component's best scores are stored.
inline std::string NameOf(TarvelComponent component) {
    constexpr std::array NAMES = {"Attention", "SpatialSkills", "DecisionMaking", "Memory", "Multitasking"};
    return NAMES.at(static_cast<size_t>(component));
}
