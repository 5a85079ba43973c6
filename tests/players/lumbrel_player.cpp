#include "engine/canvas/picture.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/game_spatial_connection_2.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Draws each line in one stroke, a fifth of a second a link. A mistake is a press on a dot outside the pattern.
class LumbrelPlayer : public Player {
    static constexpr int FRAMES_PER_LINK = 6;

    void Move(Driver& driver) override {
        const auto game = Scenes::Find<Game_SpatialConnection_2>();
        if (!game->takesStrokes) return;
        const DotPattern pattern = game->tracing.pattern;
        const auto placeOf = [&](BoardDot dot) { return driver.PlaceOf(game->playerboard->Disc(dot)->object); };

        size_t line = 0;
        while (game->tracing.gaps[line].first == game->tracing.gaps[line].last) ++line;
        const auto [first, last] = game->tracing.gaps[line];
        const DotChain& dots = pattern.lines[line].dots;
        for (int link = first; link < last; ++link) {
            // A link is turned or mirrored, and its end found among the dots.
            if (!Errs({.steps = 2})) continue;
            driver.Wait(person.reachSeconds);
            driver.TapAt(placeOf(NextStrayDot(pattern)));
        }

        driver.Wait(person.reachSeconds);
        driver.Press(placeOf(dots[first]));
        for (int link = first; link < last; ++link) {
            for (float frame = 1; frame <= FRAMES_PER_LINK; ++frame)
                driver.Move(Lerp(placeOf(dots[link]), placeOf(dots[link + 1]), frame / FRAMES_PER_LINK));
        }
        driver.Release();
    }

    BoardDot NextStrayDot(const DotPattern& pattern) {
        while (true) {
            const int index = ++strays % (pattern.side * pattern.side);
            const BoardDot dot(index % pattern.side, index / pattern.side);
            if (!pattern.IsTaken(dot)) return dot;
        }
    }

    int strays = 0;
};

const Player::Entry<LumbrelPlayer> LUMBREL("lumbrel");

}  // namespace
