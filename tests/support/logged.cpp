/*
 * Searches the lines that Log::Recent returns for a case-sensitive substring; an empty text
 * matches every line.
 */
#include "tests/support/logged.h"

#include <algorithm>

#include "engine/core/log.h"

int Logged(std::string_view text) {
    auto contains = [&](const Log::Line& line) { return line.text.find(text) != std::string::npos; };
    return static_cast<int>(std::ranges::count_if(Log::Recent(), contains));
}
