#pragma once

#include <string>

/// A length of time in its two largest units, in the user's language: "2h 14m". No time at all is a dash.
std::string PlayTimeText(float seconds);
