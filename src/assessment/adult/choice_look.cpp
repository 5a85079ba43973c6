/*
 * Shows whether a button is chosen by means of a ring, a face colour and a small rise.
 * `AddChoiceLook` takes the colour and shape from the finished button, and `SetSelected` then
 * switches between the two looks.
 */
#include "assessment/adult/choice_look.h"

#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SELECTED_RISE = 6;
constexpr float SELECTED_RING = 10;
/// How much of the ring lies outside the face.
constexpr float RING_OVERHANG = 4;

}  // namespace

// The ring's visibility is the only record of the state, so nothing else may show or hide it.
bool ChoiceLook::IsSelected() const { return ring->object->IsActive(); }

void ChoiceLook::SetSelected(bool selected) {
    // The rise below is added to the present position, so selecting twice without this check would
    // lift the button by 12 instead of 6.
    if (selected == IsSelected()) return;
    ring->object->SetActive(selected);
    Get<ButtonLook>()->face->color = selected ? selectedFace : restingFace;
    const float rise = selected ? SELECTED_RISE : -SELECTED_RISE;
    object->at.y += rise;
    Get<ButtonLook>()->edge->object->at.y -= rise;
}

Ref<ChoiceLook> AddChoiceLook(Ref<Button> button) {
    const auto face = button->Get<ButtonLook>()->face;
    auto look = button->object->Add<ChoiceLook>();
    look->restingFace = face->color;
    look->selectedFace = Palette::Glow;
    look->ring = AddShape(face->object, "Ring", Palette::Sun, face->radius + RING_OVERHANG,
                          Filling(Margins::All(-RING_OVERHANG)));
    look->ring->stroke = SELECTED_RING;
    look->ring->object->Hide();
    return look;
}
