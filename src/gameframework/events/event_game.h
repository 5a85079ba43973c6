#pragma once

#include <string_view>

/// The code with which a game signs its events.
enum class Event_Game {
    NONE = 0,
    GTLV = 1,
    GSCN = 2,
    VRKZ = 3,
    GPLT = 5,
    GPDV = 6,
    GVLT = 7,
    GCDV = 8,
    GRLQ = 9,
    GCBR = 10,
    GBDG = 11,
    GPTL = 12,
    NMRA = 13,
    GTWV = 14,
    QRBS = 15,
    GNCT = 16,
    CLDR = 17,
    GORB = 18,
    GTLO = 19,
    GWHX = 20,
    GRTW = 21,
    GEKL = 22,
    QDVX = 23,
    HRDL = 24,
    GMDR = 25,
    WRBX = 27,
};

/// The code's four letters, as they stand in an event file.
std::string_view NameOf(Event_Game game);
