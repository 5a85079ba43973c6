#pragma once

#include <string_view>

/// How many of the log's recent lines contain `text`.
int Logged(std::string_view text);
