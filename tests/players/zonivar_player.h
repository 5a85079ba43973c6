#pragma once

#include <string_view>

class Driver;

/// Drags "HourKnob" or "MinuteKnob" round the clock, clockwise by so many degrees.
void TurnHand(Driver& driver, std::string_view knob, float degrees);
