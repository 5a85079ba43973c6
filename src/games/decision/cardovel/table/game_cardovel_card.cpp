/*
 * Turns a card number into what is seen on the table, and builds the objects that show it.
 * `AddPlayingCard` hangs a front, a back and an animator on a play card's body and leaves it
 * without a value. `SetNormalValue` then fills the front and turns it up, while `SetStashValue`
 * does the same and turns up the back instead. Both go through `SetSelected`, which tints the face
 * by `Selected` and `Selectable`.
 */
#include "games/decision/cardovel/table/game_cardovel_card.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "gameframework/feedback/play_card.h"
#include "shell/kit/kit.h"

namespace {

constexpr const char* SUITS[] = {"hearts", "spades", "diamonds", "clubs"};
constexpr Color SUIT_ROSE = Color::Hex(0xC23A69);
constexpr Color CARD_GREEN = Color::Hex(0x6A9322);
constexpr Color COVERED_TINT{0.8f, 0.8f, 0.8f};
constexpr float CORNER = 16;

// Takes 1 to 13. Two to ten are written as digits, and the rest as a letter: 12 reads index 1 of
// "JQK", which is Q. Any other value would index outside these letters.
std::string RankText(int value) {
    if (value > 1 && value < 11) return std::to_string(value);
    return std::string(1, value == 1 ? 'A' : "JQK"[value - 11]);
}

}  // namespace

void Game_Cardovel_Card::SetNormalValue(int value, bool free) {
    Value = value;
    Selectable = free && value != PyramidBoard::NO_CARD;
    // Comes after `Selectable` is set, because the tint of an unselected face depends on it.
    SetSelected(false);
    look->body->SetActive(value != PyramidBoard::NO_CARD);
    // The front keeps its old content, which is not seen while the body is inactive.
    if (value == PyramidBoard::NO_CARD) return;
    // Each suit has 13 numbers in a row: card 38 gives 38 / 13 = 2, diamonds. Even suits are the
    // red ones.
    const int suit = value / 13;
    rank->text = RankText(PyramidBoard::ValueOf(value));
    rank->color = worth->color = suit % 2 == 0 ? SUIT_ROSE : Palette::Ink;
    worth->text = std::to_string(PyramidBoard::ValueOf(value));
    // The two texts differ just for A, J, Q and K; a 7 would show its number twice.
    worth->object->SetActive(rank->text != worth->text);
    smallSuit->image = largeSuit->image = fmt::format("./art/{}.svg", SUITS[suit]);
    largeSuit->object->SetActive(free);
    front->Show();
    back->Hide();
}

void Game_Cardovel_Card::SetStashValue(int value) {
    // Fills the front as well, and leaves the card selectable, since `free` is true by default.
    // The front has to be hidden afterwards, as this call turns it up.
    SetNormalValue(value);
    front->Hide();
    back->Show();
}

void Game_Cardovel_Card::SetSelected(bool selected) {
    Selected = selected;
    look->SetSelected(selected);
    look->face->color = selected ? Palette::Glow : Selectable ? Palette::White : COVERED_TINT;
}

void Game_Cardovel_Card::Refuse() { look->body->Get<Animator>()->Play("Refuse"); }

// It looks unlike a card in play from its first frame, since those that it covered are free by then.
Routine Game_Cardovel_Card::Vanish() {
    look->face->color = Lerp(Palette::White, Palette::Right, 0.25f);
    object->SetScale(0.8f);
    // Added to the present angle, so that a card lying on its side tilts from there.
    object->rotation += 10;
    Tween shrinking = Tween::Scale(object, 0, 0.35f, {.ease = Ease::In});
    co_await shrinking;
    object->Destroy();
}

Ref<Game_Cardovel_Card> AddPlayingCard(Ref<Object> parent, std::string name, Placement placement) {
    // The caller's size is overwritten; place, angle and the rest of the placement are kept.
    placement.size = Game_Cardovel_Card::SIZE;
    auto look = AddPlayCard(parent, std::move(name), placement, CARD_GREEN, CORNER);
    auto card = look->object->Add<Game_Cardovel_Card>();
    card->look = look;
    auto animator = look->body->Add<Animator>();
    animator->AddState("Rest");
    // The last key is back at 0 degrees, so the change to "Rest" makes no jump.
    animator->AddState(
        "Refuse",
        {.next = "Rest", .tracks = {Track::Rotation({{0, 0}, {0.08f, 6}, {0.2f, -6}, {0.32f, 5}, {0.42f, 0}})}});
    AddShape(look->body, "Rim", CARD_GREEN.WithAlpha(0.6f), CORNER, Filling())->stroke = Measure::HAIRLINE;

    card->front = look->body->AddChild("Front");
    card->rank = AddValue(card->front, "Rank", "", TypeStyle::Heading.Sized(60).Left().OneLine().Spaced(1.2f),
                          {.at = {-5, 52}, .size = {104, 88}});
    card->worth =
        AddValue(card->front, "Worth", "", TypeStyle::Strong.Sized(32).OneLine(), {.at = {44, 28}, .size = {48, 44}});
    card->smallSuit = AddShape(card->front, "SmallSuit", Palette::White, 0, {.at = {48, 68}, .size = {30, 30}});
    card->largeSuit = AddShape(card->front, "LargeSuit", Palette::White, 0, {.at = {0, -44}, .size = {72, 72}});
    auto back = AddShape(look->body, "Back", Palette::White, 0, Filling());
    back->image = "./art/back.svg";
    card->back = back->object;
    card->SetNormalValue(PyramidBoard::NO_CARD);
    return card;
}

Ref<Object> AddCardSpace(Ref<Object> parent, Placement placement) {
    placement.size = Game_Cardovel_Card::SIZE;
    // A little smaller than a card, 137.2 by 191.1, so that a card lying on it covers its edge.
    placement.scale = 0.98f;
    auto space = AddShape(parent, "Space", Palette::White, 0, placement);
    space->image = "./art/space.svg";
    return space->object;
}

Ref<Object> AddCardTray(Ref<Object> parent, const Placement& placement) {
    auto tray = AddShape(parent, "Tray", Color::Hex(0xF7EBD3), Measure::INNER_RADIUS, placement)->object;
    AddShape(tray, "Rim", Color::Hex(0xD9B080), Measure::INNER_RADIUS, Filling())->stroke = 8;
    AddText(tray, "StashText", "CV_Storage", TypeStyle::Strong.Sized(38).OneLine(),
            {.at = {0, -14}, .size = {228, 60}, .anchors = Anchors::Top});
    return tray;
}
