/*
 * Gives a star its image and color, and makes it twinkle by setting its picture's scale in each
 * frame.
 */
#include "games/spatial/nocturo/sky/game_nocturo_star.h"

#include <fmt/core.h>

#include <cmath>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/spatial/nocturo/rules/night_sky.h"

std::string Game_Nocturo_Star::ImageOf(int shape) { return fmt::format("./art/star_{}.svg", shape + 1); }

Color Game_Nocturo_Star::ColorOf(int color) {
    constexpr uint32_t COLORS[NightSky::STAR_COLORS] = {0xFFC83D, 0xFFFFFF, 0xFF9DBB, 0x7FE8D6,
                                                        0xC4B0FF, 0xFF9F5A, 0xBCE86A};
    return Color::Hex(COLORS[color]);
}

void Game_Nocturo_Star::EveryFrame() {
    // One wave lasts half a second, so the wrap at 30 seconds falls after 60 whole waves and makes
    // no jump.
    const float sine = std::sin(4 * PI * std::fmod(Clock::Now() - seed, 30.0f));
    // A sine of 0 is left out because fmod by zero gives NaN, which would spoil the scale.
    picture->object->SetScale(multiplier * (1 + (sine == 0 ? 0 : std::fmod(0.1f, sine))));
}
