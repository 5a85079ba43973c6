/*
 * Converts a stored number to the integer or real asked for; other contents give 0.
 */
#include "engine/database/sql_value.h"

#include <cmath>

int64_t SqlValue::AsInteger() const {
    if (auto* integer = std::get_if<int64_t>(&stored)) return *integer;
    auto* real = std::get_if<double>(&stored);
    // The cast is undefined for NaN and for sizes beyond 64 bits, so those give 0; 2.9 gives 2.
    return real && std::abs(*real) < 0x1p63 ? static_cast<int64_t>(*real) : 0;
}

double SqlValue::AsReal() const {
    auto* real = std::get_if<double>(&stored);
    return real ? *real : static_cast<double>(AsInteger());
}
