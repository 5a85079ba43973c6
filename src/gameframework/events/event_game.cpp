/*
 * Finds the four letters of a game's code in a fixed table. A code without an entry gives "NONE",
 * which has four letters too, so the fields after it in a record keep their places.
 */
#include "gameframework/events/event_game.h"

#include <utility>

namespace {

using enum Event_Game;

// A new code needs its entry here as well as in the enum.
constexpr std::pair<Event_Game, std::string_view> NAMES[] = {
    {GTLV, "GTLV"}, {GSCN, "GSCN"}, {VRKZ, "VRKZ"}, {GPLT, "GPLT"}, {GPDV, "GPDV"}, {GVLT, "GVLT"}, {GCDV, "GCDV"},
    {GRLQ, "GRLQ"}, {GCBR, "GCBR"}, {GBDG, "GBDG"}, {GPTL, "GPTL"}, {NMRA, "NMRA"}, {GTWV, "GTWV"}, {QRBS, "QRBS"},
    {GNCT, "GNCT"}, {CLDR, "CLDR"}, {GORB, "GORB"}, {GTLO, "GTLO"}, {GWHX, "GWHX"}, {GRTW, "GRTW"}, {GEKL, "GEKL"},
    {QDVX, "QDVX"}, {HRDL, "HRDL"}, {GMDR, "GMDR"}, {WRBX, "WRBX"},
};

}  // namespace

std::string_view NameOf(Event_Game game) {
    for (auto [code, name] : NAMES) {
        if (code == game) return name;
    }
    return "NONE";
}
