/*
 * Shows what `SlotGame` and `SlotBoard` have decided: the reels, frames, options, lamps and
 * balloons. In a round, `ShowFrames` marks the cells, `SetAlpha` fades the symbols, `Ask` lays out
 * the options and `Reveal` uncovers one cell per answer. `Reveal` also collects the right answers
 * in `remembered`, from which `ShowBalloons` makes its balloons; `HideFrames` empties that list.
 * The board is passed in with each call, so it must still be the one the frames were shown for.
 */
#include "games/memory/spinvora/machine/slot_machine.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/pool/pool_manager.h"
#include "games/memory/spinvora/machine/reel_balloon.h"
#include "shell/kit/palette.h"

namespace {

/// A reel's width as it is seen, and what the cabinet adds on both sides.
constexpr float REEL_WIDTH = 216;
constexpr float CABINET_SIDES = 136;
constexpr float OPTION_PITCH = 168;
constexpr float OUT_OF_SIGHT = 2200;
constexpr float ROLL_SECONDS = 0.45f;
/// At each height float two, one on either side.
constexpr std::array BALLOON_HEIGHTS = {0.0f, 230.0f, -210.0f};
constexpr std::array BALLOON_GAPS = {150.0f, 210.0f, 230.0f};
/// From the middle, so that a narrow screen shows them too.
constexpr float BALLOONS_WITHIN = 630;
constexpr std::array BALLOON_COLORS = {Color::Hex(0xFBDCE6), Color::Hex(0xFCEFC8), Color::Hex(0xD3EFEA),
                                       Color::Hex(0xE2DDF7)};

}  // namespace

// Levels count from 1, and their colours start again when the liveries run out.
void SlotMachine::ShowReels(const SlotBoard& board, int level) {
    for (const Ref<Picture>& part : livery) part->color = LIVERIES[(level - 1) % LIVERIES.size()];
    cabinet->size.x = REEL_WIDTH * static_cast<float>(board.activeReels) + CABINET_SIDES;
    for (int i = 0; i < SlotBoard::REELS; ++i) {
        reel[i]->object->SetActive(i < board.activeReels);
        reel[i]->object->at.x = PlaceInRow(i, board.activeReels, SlotReel::CELL.x);
    }
}

// Waits, rolls the cabinet out to the left in the last 0.45 seconds and puts it on the right, out
// of sight. The routine ends there, after `seconds` in all, while the cabinet rolls back in by
// itself. What follows at once can thus change the cabinet unseen. A second call during the roll
// would take a wrong `place`; `seconds` should be at least 0.45.
Routine SlotMachine::ChangeCabinet(float seconds) {
    const Vec2 place = cabinet->at;
    co_await Seconds(seconds - ROLL_SECONDS);
    Tween leave = Tween::Move(cabinet, place - Vec2(OUT_OF_SIGHT, 0), ROLL_SECONDS, {.ease = Ease::In});
    co_await leave;
    cabinet->at = place + Vec2(OUT_OF_SIGHT, 0);
    Tween::Move(cabinet, place, ROLL_SECONDS, {.ease = Ease::Out});
}

void SlotMachine::SetAlpha(float alpha) {
    for (const Ref<SlotReel>& one : reel) one->SetAlpha(alpha);
}

void SlotMachine::ShowFrames(const SlotBoard& board) {
    // The last round may have had more frames, and its marks and remembered symbols must go too.
    HideFrames();
    for (int i = 0; i < std::ssize(board.framePositions); ++i) {
        Ref<Object> frame = frames[i].object;
        // Row 0 is the top one: the factor is 1, 0 and −1 for the three rows.
        frame->at = {reel[board.ReelOf(i)]->object->at.x, SlotReel::CELL.y * static_cast<float>(1 - board.RowOf(i))};
        frame->Show();
        frame->SetScale(0.7f);
        Tween::Scale(frame, 1, 0.15f);
    }
}

void SlotMachine::HideFrames() {
    remembered.clear();
    for (const SlotFrame& frame : frames) {
        for (const Ref<Object>& part : {frame.object, frame.question, frame.mistake->object, frame.mark->object})
            part->Hide();
    }
}

void SlotMachine::Ask(const SlotBoard& board) {
    for (const SlotFrame& frame : frames) frame.question->Show();
    for (int i = 0; i < std::ssize(answers); ++i) {
        // Cards beyond the number of options stay hidden, so their positions do not matter.
        answers[i]->object->SetActive(i < std::ssize(board.randomAnswer));
        answers[i]->object->at.x = PlaceInRow(i, board.randomAnswer.size(), OPTION_PITCH);
        if (i < std::ssize(board.randomAnswer)) answers[i]->Show(SlotReel::ImageOf(board.randomAnswer[i]));
    }
    buttonGroup->Hide();
    answerGroup->Show();
}

void SlotMachine::ShowButtons() {
    answerGroup->Hide();
    buttonGroup->Show();
}

void SlotMachine::Reveal(const SlotBoard& board, int frame, int dropped) {
    const bool right = dropped == board.FrameAnswer(frame);
    if (right) remembered.push_back({frame, dropped});
    reel[board.ReelOf(frame)]->Reveal(board.RowOf(frame));
    frames[frame].object->BringToFront();
    frames[frame].question->Hide();
    frames[frame].mistake->Show(SlotReel::ImageOf(dropped));
    // After a right answer the reel itself shows the symbol, so the dropped one is needed only for
    // a mistake.
    frames[frame].mistake->object->SetActive(!right);
    const Placement& place = right ? SlotFrame::TICK : SlotFrame::CROSS;
    frames[frame].mark->object->at = place.at;
    frames[frame].mark->object->size = place.size;
    frames[frame].mark->Show(right);
}

void SlotMachine::Pop(const SlotBoard& board, int frame) { reel[board.ReelOf(frame)]->Pop(board.RowOf(frame)); }

Routine SlotMachine::ShowBalloons(float seconds) {
    const float end = Clock::Now() + seconds;
    // A copy, because `HideFrames` may clear `remembered` while this routine waits between two
    // balloons.
    const std::vector<Remembered> passengers = remembered;
    for (int i = 0; i < std::ssize(passengers); ++i) {
        Ref<Object> one = PoolManager::Spawn(balloon, frames[passengers[i].frame].object->WorldPosition());
        one->Get<Picture>()->color = BALLOON_COLORS[i % BALLOON_COLORS.size()];
        one->Find("Symbol")->Get<Picture>()->image = SlotReel::ImageOf(passengers[i].symbol);
        // Even numbers go left and odd ones right, two to a height, so six fit. With three reels
        // the first pair flies at 392 + 150 = 542 from the middle; with five, 608 + 150 = 758 is
        // cut to 630.
        const float beside = std::min(cabinet->size.x / 2 + BALLOON_GAPS[i / 2], BALLOONS_WITHIN);
        Ref<ReelBalloon> flying = one->Get<ReelBalloon>();
        // The flight belongs to the balloon, so it goes on after this routine ends. All share one
        // end: with 8 seconds, the first flies for 8, the next for 7.2.
        flying->StartRoutine(flying->Fly({i % 2 ? beside : -beside, BALLOON_HEIGHTS[i / 2]}, end - Clock::Now()));
        co_await Seconds(seconds / 10);
    }
}

// Only a rising count makes a lamp swell, and only the last one lit. `litLamps` is set before
// `FlashLamps`, which reads it for the colours.
void SlotMachine::LightLamps(int count) {
    if (count > litLamps) {
        jackpotLights[count - 1]->object->SetScale(2);
        Tween::Scale(jackpotLights[count - 1]->object, 1, 0.5f);
    }
    litLamps = count;
    FlashLamps(false);
}

// Off does not mean dark: the lamps go back to showing the count, which a flash leaves unchanged.
void SlotMachine::FlashLamps(bool on) {
    for (int i = 0; i < LAMPS; ++i)
        jackpotLights[i]->color = on ? Palette::White : i < litLamps ? Palette::Sun : Palette::Base;
}

// Ends when the lever is down; it swings back by itself.
Routine SlotMachine::PullLever() {
    Tween pull = Tween::Rotate(lever, -24, 0.15f);
    co_await pull;
    Tween::Rotate(lever, 0, 0.4f);
}

// With −1 no card matches, so all are deselected. The copy gets its picture here but stays hidden
// until `AnswerButtonDrag` moves it, so a mere tap does not show it.
void SlotMachine::Pick(int option) {
    for (int i = 0; i < std::ssize(answers); ++i) answers[i]->SetSelected(i == option);
    if (option >= 0) dragImage->Show(answers[option]->picture->image);
    dragImage->object->Hide();
}

void SlotMachine::AnswerButtonDrag(Pointer pointer) {
    dragImage->object->Show();
    dragImage->object->SetWorldPosition(pointer.WorldPosition());
}
