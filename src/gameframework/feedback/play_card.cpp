/*
 * Builds the cards of the games from layers on a body: ring, edge, face, picture and text. The
 * card's own object is a clear box that stays in place, and only the body in it moves when the
 * card is selected. `AddDragCopy` makes a card of the same kind to be carried along.
 */
#include "gameframework/feedback/play_card.h"

#include "shell/kit/kit.h"

namespace {

constexpr float CARD_EDGE = 12;
constexpr float CARD_RING = 10;
constexpr float CARD_RISE = 14;

}  // namespace

void PlayCard::Show(const std::string& image, const std::string& text) {
    picture->image = image;
    // Both parts lie on the same face, so a card can show a picture, a text or both. An empty name
    // switches the picture off.
    picture->object->SetActive(!image.empty());
    label->text = text;
}

void PlayCard::SetSelected(bool selected) {
    ring->object->SetActive(selected);
    // The height is set and not added, so selecting a card twice doesn't raise it further.
    body->at.y = selected ? CARD_RISE : 0;
}

Ref<PlayCard> AddPlayCard(Ref<Object> parent, std::string name, const Placement& placement, Color edge, float radius) {
    auto card = AddBox(parent, std::move(name), Color::Clear, 0, placement)->object->Add<PlayCard>();
    card->body = card->object->AddChild("Body", Filling());
    // Later children cover earlier ones, so the ring has to come first. It reaches 10 beyond the
    // face on three sides and 22 at the bottom, because the edge hangs 12 below the face.
    card->ring = AddShape(card->body, "Ring", Palette::Sun, radius + CARD_RING,
                          Filling({-CARD_RING, -CARD_RING, -CARD_RING, -CARD_RING - CARD_EDGE}));
    // As large as the face but moved down by 12, so only a strip below the face is seen.
    card->edge = AddShape(card->body, "Edge", edge, radius, Filling({.top = CARD_EDGE, .bottom = -CARD_EDGE}));
    card->face = AddShape(card->body, "Face", Palette::White, radius, Filling());
    card->picture = AddShape(card->body, "Picture", Palette::White, 0, Filling(Margins::All(12)));
    card->label = AddValue(card->body, "Text", "", TypeStyle::Heading.In(Palette::BaseDark).Spaced(1.1f),
                           Filling(Margins::All(8)));
    card->Show("");
    card->SetSelected(false);
    return card;
}

Ref<PlayCard> AddDragCopy(Ref<Object> parent, Vec2 size, Color edge) {
    auto copy = AddPlayCard(parent, "DragCopy", {.size = size, .active = false}, edge);
    // The copy lies over the other cards while it is dragged, and touches must reach what is under
    // it.
    copy->Get<Picture>()->takesTouches = false;
    copy->SetSelected(true);
    return copy;
}
