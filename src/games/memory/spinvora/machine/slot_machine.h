#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "engine/input/pointer.h"
#include "engine/math/color.h"
#include "games/memory/spinvora/machine/slot_reel.h"

class Animator;
class Picture;
class PlayCard;

/// What is seen of Memory Reels: the cabinet with its reels, frames and lamps, and the options on the deck.
class SlotMachine : public Component {
public:
    static constexpr int LAMPS = 9;
    /// Each level's cabinet differs from the last one's.
    static constexpr std::array LIVERIES = {Color::Hex(0xF67FA3), Color::Hex(0x3DB8AE), Color::Hex(0x9A86E8),
                                            Color::Hex(0xF2854B), Color::Hex(0x4FA3E3)};

    // Set in the scene
    /// Behind the cabinet. It hurries while the lamps flash.
    Ref<Animator> wheel;
    Ref<Object> cabinet;
    std::vector<Ref<Picture>> livery;
    Ref<Object> lever;
    std::array<Ref<SlotReel>, SlotBoard::REELS> reel;
    std::array<SlotFrame, SlotBoard::MOST_FRAMES> frames;
    std::array<Ref<Picture>, LAMPS> jackpotLights;
    Ref<Object> balloon;
    Ref<Object> deck;
    /// The deck holds the one or the other.
    Ref<Object> buttonGroup;
    Ref<Object> answerGroup;
    std::array<Ref<PlayCard>, SlotBoard::MOST_OPTIONS> answers;
    Ref<PlayCard> dragImage;

    /// Makes the cabinet as wide as the reels in play.
    void ShowReels(const SlotBoard& board, int level);
    /// It leaves at the end of so many seconds, and the next level's cabinet comes in.
    Routine ChangeCabinet(float seconds);
    void SetAlpha(float alpha);
    void ShowFrames(const SlotBoard& board);
    void HideFrames();
    /// The question marks, and the options in place of the buttons.
    void Ask(const SlotBoard& board);
    void ShowButtons();
    /// The true symbol, with a tick or with the symbol that was dropped crossed out.
    void Reveal(const SlotBoard& board, int frame, int dropped);
    /// Lets that frame's symbol jump for joy.
    void Pop(const SlotBoard& board, int frame);
    /// For so many seconds, each symbol that was remembered floats beside the cabinet on a balloon.
    Routine ShowBalloons(float seconds);
    /// So many stay lit, from the left.
    void LightLamps(int count);
    /// While it is on, all are white.
    void FlashLamps(bool on);
    Routine PullLever();

    /// Raises that option alone; −1 for none.
    void Pick(int option);
    void AnswerButtonDrag(Pointer pointer);

private:
    int litLamps = 0;
    struct Remembered {
        int frame;
        int symbol;
    };
    std::vector<Remembered> remembered;
};
