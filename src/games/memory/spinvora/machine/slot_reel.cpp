/*
 * Draws a slot reel with four pictures that are used over and over, and builds the reel and the
 * frames laid over its cells. Spin slides the drum by less than a cell and then moves reelOffset,
 * and StopAt sets the drum straight at a given offset. Both end in ShowSymbols, which reads the
 * strip, so the strip has to be filled before either is called.
 */
#include "games/memory/spinvora/machine/slot_reel.h"

#include <fmt/core.h>

#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "shell/kit/kit.h"

namespace {

constexpr std::array slotSymbol = {"drop", "leaf",   "heart", "star",  "gem",   "bolt",   "cherries", "horseshoe",
                                   "moon", "clover", "bell",  "crown", "melon", "grapes", "note",     "fish"};
static_assert(slotSymbol.size() == SlotBoard::SYMBOLS);

constexpr float slotSpeed = 100;
/// The bands at both ends that make a reel look round.
constexpr float SHADE = 96;
constexpr Vec2 SHARP_SYMBOL{176, 176};
constexpr Vec2 BLURRED_SYMBOL{160, 250};

}  // namespace

std::string SlotReel::ImageOf(int symbol) {
    return fmt::format("games/memory/spinvora/art/{}.svg", slotSymbol.at(symbol));
}

// The drum sinks by 100 a call. From 0 it goes to −100, −200 and −300, which is past a cell of
// 260, so it jumps up to −40 and the offset goes back by one. Each picture then takes over the
// symbol of the one above it, which hides the jump.
void SlotReel::Spin() {
    drum->at.y -= slotSpeed;
    if (drum->at.y <= -CELL.y) {
        drum->at.y += CELL.y;
        reelOffset = (reelOffset + SlotBoard::SYMBOLS - 1) % SlotBoard::SYMBOLS;
    }
    ShowSymbols(true);
}

// Row r of the window then shows strip[(position + r + 1) % 16], since the first picture lies
// above the window. The symbols also get their full opacity back.
void SlotReel::StopAt(int position) {
    drum->at.y = 0;
    reelOffset = position;
    ShowSymbols(false);
}

void SlotReel::ShowSymbols(bool blurred) {
    for (int i = 0; i < std::ssize(reelSlot); ++i) {
        reelSlot[i]->image = ImageOf(strip[(reelOffset + i) % SlotBoard::SYMBOLS]);
        reelSlot[i]->object->size = blurred ? BLURRED_SYMBOL : SHARP_SYMBOL;
    }
    SetAlpha(blurred ? 0.55f : 1);
}

void SlotReel::SetAlpha(float alpha) {
    for (const Ref<Picture>& slot : reelSlot) slot->color.a = alpha;
}

// The + 1 skips the picture above the window. The other rows keep the opacity they have.
void SlotReel::Reveal(int row) { reelSlot.at(row + 1)->color.a = 1; }

void SlotReel::Pop(int row) {
    Ref<Object> symbol = reelSlot.at(row + 1)->object;
    symbol->SetScale(1.25f);
    Tween::Scale(symbol, 1, 0.3f);
}

Ref<SlotReel> AddSlotReel(Ref<Object> parent) {
    const Vec2 size(SlotReel::CELL.x - 10, SlotReel::CELL.y * SlotBoard::ROWS);
    auto reel = AddShape(parent, "Reel", Palette::White, 32, {.size = size})->object->Add<SlotReel>();
    reel->object->Add<Clip>();
    for (float side : {-1.0f, 1.0f}) {
        AddPicture(
            reel->object, "Shade", "games/memory/spinvora/art/drum_shade.svg",
            {.at = {0, side * (size.y - SHADE) / 2}, .size = {size.x, SHADE}, .rotation = side > 0 ? 0.0f : 180.0f});
        AddShape(reel->object, "Seam", Palette::Mist, 0, {.at = {0, side * SlotReel::CELL.y / 2}, .size = {size.x, 5}});
    }
    reel->drum = reel->object->AddChild("Drum");
    for (int i = 0; i < std::ssize(reel->reelSlot); ++i) {
        reel->reelSlot[i] =
            AddShape(reel->drum, "Slot", Color::White, 0, {.at = {0, SlotReel::CELL.y * static_cast<float>(2 - i)}});
        // Lets the blurred size of 160 by 250 stretch the symbol.
        reel->reelSlot[i]->keepAspect = false;
    }
    return reel;
}

SlotFrame AddSlotFrame(Ref<Object> parent, std::string name) {
    auto frame = AddBox(parent, std::move(name), Palette::Deep, 44, {.size = SlotReel::CELL - 12.0f, .active = false});
    frame->stroke = 18;
    auto question =
        AddValue(frame->object, "Question", "?", TypeStyle::Heading.Sized(150).In(Palette::Deep), Filling());
    auto mistake =
        AddPlayCard(frame->object, "Mistake", {.at = {74, -70}, .size = {104, 104}, .active = false}, Palette::Wrong);
    mistake->face->color = Color::Hex(0xFFE3DD);
    auto mark = AddAnswerMark(frame->object, SlotFrame::TICK);
    // The values follow the order of SlotFrame's fields. The first two share a type, so swapping
    // them would still compile.
    return {frame->object, question->object, mistake, mark};
}
