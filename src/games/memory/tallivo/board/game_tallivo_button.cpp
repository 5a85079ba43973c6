/*
 * Shows a number on a play card, as digits or as a picture, and turns the card over to a
 * correction. ShowItem sets the complete look of a card, and ShowCorrection changes part of it
 * afterwards. TurnOverTo calls the latter from the middle of its turn. The functions at the end
 * make such cards, from an existing play card or a new one, and draw the dots of a thread.
 */
#include "games/memory/tallivo/board/game_tallivo_button.h"

#include <fmt/core.h>

#include <array>
#include <cmath>

#include "engine/core/clock.h"
#include "gameframework/feedback/play_card.h"
#include "games/memory/tallivo/board/pair_board.h"
#include "shell/kit/kit.h"

namespace {

/// Four sets of ten, each in the order of the digits. The pictures of the first look like theirs.
constexpr std::array Sprites = {
    "apple",  "candle", "swan",   "butterfly", "boat",   "umbrella", "snail",  "hammer", "scissors", "balloon",
    "cat",    "tree",   "cup",    "key",       "fish",   "house",    "moon",   "car",    "flower",   "hat",
    "banana", "bell",   "sock",   "pencil",    "crown",  "mushroom", "rocket", "carrot", "chair",    "ice_cream",
    "guitar", "cloud",  "turtle", "lamp",      "anchor", "cherries", "shirt",  "rabbit", "book",     "plane"};

constexpr float TURN_SECONDS = 0.3f;
constexpr Color GAP_COLOR = Color::Hex(0xEFBB45);
constexpr Color SelectedColor = Color::Hex(0xE3F3FD);

}  // namespace

// The item is also the index of its picture: 23 shows "pencil", or the digits 23. EMPTY is tested
// first because it has no picture, and it gives a question mark in either mode.
void Game_Tallivo_Button::ShowItem(int item, bool isPicture) {
    const bool isGap = item == PairBoard::EMPTY;
    if (isPicture && !isGap) {
        card->Show(fmt::format("gameframework/things/{}.svg", Sprites.at(item)));
    } else {
        card->Show("", isGap ? "?" : std::to_string(item));
    }
    card->face->color = isGap ? GAP_COLOR : Palette::White;
    card->label->color = isGap ? Color::Hex(0x7A4F00) : Palette::BaseDark;
    card->ring->color = Palette::Sun;
    // A card may still be selected from an earlier correction.
    card->SetSelected(false);
    // A gap is a well: its edge lies above, and its face below.
    card->body->at.y = isGap ? -12 : 0;
    card->edge->object->at.y = isGap ? 12 : -12;
}

void Game_Tallivo_Button::ShowCorrection(int item, bool isPicture) {
    // Has to come first, since it resets the face, the ring and the selection that are set below.
    ShowItem(item, isPicture);
    card->face->color = SelectedColor;
    card->ring->color = Palette::Base;
    card->SetSelected(true);
}

Routine Game_Tallivo_Button::TurnOverTo(int correction, bool isPicture) {
    for (float share = 0; share < 1; share += Clock::FrameTime() / TURN_SECONDS) {
        // The width shrinks and grows again: 1 at the start, 0.5 at a quarter, 0 at the half, 0.5
        // at three quarters. The face changes from the half on, where the card is seen edge-on.
        // Repeating the change in later frames gives the same look.
        card->body->scale.x = std::abs(1 - 2 * share);
        if (share >= 0.5f) ShowCorrection(correction, isPicture);
        co_await NextFrame();
    }
    // The last frame of the loop stops short of the full width.
    card->body->scale.x = 1;
}

// Adds the button to the card's own object and enlarges its label. AddTallivoCard goes through
// here too, so both kinds of card look alike.
Ref<Game_Tallivo_Button> MakeTallivoCard(Ref<PlayCard> card) {
    card->label->SetStyle(TypeStyle::Heading.Sized(140).Spaced(1.1f));
    auto button = card->object->Add<Game_Tallivo_Button>();
    button->card = card;
    return button;
}

Ref<Game_Tallivo_Button> AddTallivoCard(Ref<Object> parent, std::string name, Vec2 at, float scale) {
    const Placement place{.at = at, .size = Game_Tallivo_Button::SIZE, .scale = scale};
    return MakeTallivoCard(AddPlayCard(parent, std::move(name), place, Palette::SunEdge));
}

void AddPairThread(Ref<Object> parent, Vec2 at) {
    for (int dot = 0; dot < 3; ++dot) {
        // The dots lie 20 above, at and 20 below the given point. Being 12 wide, they leave gaps
        // of 8.
        AddShape(parent, "Dot" + std::to_string(dot), Palette::BaseDark, Picture::ROUND,
                 {.at = at + Vec2(0, 20 - 20 * dot), .size = {12, 12}});
    }
}
