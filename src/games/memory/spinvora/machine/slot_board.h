#pragma once

#include <array>
#include <vector>

/// What chance decides in Memory Reels: the reels' strips, where they stop, the framed cells and the options. A cell
/// is counted row by row over the reels in play.
class SlotBoard {
public:
    static constexpr int ROWS = 3;
    static constexpr int REELS = 5;
    static constexpr int SYMBOLS = 16;
    static constexpr int MOST_FRAMES = 6;
    static constexpr int MOST_OPTIONS = 8;

    using Strip = std::array<int, SYMBOLS>;

    std::array<Strip, REELS> reelSymbol{};
    /// The position on its strip at which each reel stops; it lies just above the window.
    std::array<int, REELS> rng{};
    int activeReels = 3;
    std::vector<int> framePositions;
    /// The symbol of each option.
    std::vector<int> randomAnswer;

    void DrawStrips();
    void DrawStops();
    void DrawFrames(int count);
    /// Each framed symbol is on exactly one of them.
    void DrawOptions(int count);

    int ReelOf(int frame) const { return framePositions.at(frame) % activeReels; }
    int RowOf(int frame) const { return framePositions.at(frame) / activeReels; }
    int FrameAnswer(int frame) const;
};
