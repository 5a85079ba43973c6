/*
 * Cuts names off the front of a list, shortening the caller's view: "a, b" gives "a" and leaves
 * "b".
 */
#include "engine/database/table.h"

#include <algorithm>

std::string Table::TakeName(std::string_view& names) {
    constexpr std::string_view SEPARATORS = ", ";
    std::string first(names.substr(0, names.find_first_of(SEPARATORS)));
    // After the last name nothing is found, and `min` then empties the view.
    names.remove_prefix(std::min(names.find_first_not_of(SEPARATORS, first.size()), names.size()));
    return first;
}
