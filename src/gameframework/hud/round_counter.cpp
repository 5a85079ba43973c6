/*
 * Writes a round or a level into its label, as one number or as two with a separator.
 */
#include "gameframework/hud/round_counter.h"

#include "engine/canvas/label.h"
#include "gameframework/hud/hud_text.h"

namespace {

std::string Joined(int first, const char* separator, int second) {
    // Just the second number can be left out: 0 and 10 still give "0 / 10".
    return std::to_string(first) + (second == 0 ? "" : separator + std::to_string(second));
}

}  // namespace

void RoundCounter::UpdateRound(int currentRound, int maxRound) {
    roundText->text = HudText("Hud_Round", Joined(currentRound, " / ", maxRound));
}

void RoundCounter::UpdateLevel(int currentLvl, int currentRound) {
    roundText->text = HudText("Hud_Level", Joined(currentLvl, "-", currentRound));
}
