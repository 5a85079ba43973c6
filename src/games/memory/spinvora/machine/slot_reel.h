#pragma once

#include <array>
#include <string>

#include "engine/core/component.h"
#include "games/memory/spinvora/machine/slot_board.h"

class AnswerMark;
class Picture;
class PlayCard;

/// One white reel. Three of its four pictures are in the window, and the first lies above it.
class SlotReel : public Component {
public:
    static constexpr Vec2 CELL{270, 260};

    Ref<Object> drum;
    std::array<Ref<Picture>, SlotBoard::ROWS + 1> reelSlot;
    SlotBoard::Strip strip{};

    static std::string ImageOf(int symbol);

    /// One frame's turn, with the symbols stretched and pale.
    void Spin();
    void StopAt(int position);
    void SetAlpha(float alpha);
    void Reveal(int row);
    void Pop(int row);

private:
    void ShowSymbols(bool blurred);

    int reelOffset = 0;
};

/// The frame around a cell that is to be remembered. Its object takes touches.
struct SlotFrame {
    static constexpr Placement TICK{.at = {88, -84}, .size = {72, 72}};
    /// At the corner of the mistake. Neither reaches into the next cell.
    static constexpr Placement CROSS{.at = {110, -105}, .size = {50, 50}};

    Ref<Object> object;
    Ref<Object> question;
    /// A small card in the corner, for a symbol that was dropped here wrongly.
    Ref<PlayCard> mistake;
    Ref<AnswerMark> mark;
};

Ref<SlotReel> AddSlotReel(Ref<Object> parent);
SlotFrame AddSlotFrame(Ref<Object> parent, std::string name);
