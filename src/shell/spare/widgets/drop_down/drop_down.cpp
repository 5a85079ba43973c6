/*
 * Runs a drop-down list from a single call per frame. The first `Display` builds the face and a
 * list below it; each later one handles a close request, then a released pointer, and last shows
 * or hides the list. The index of a list child is also the index of its entry, and that is what
 * the caller gets back.
 */
#include "shell/spare/widgets/drop_down/drop_down.h"

#include <utility>

#include "engine/canvas/camera.h"
#include "engine/input/input.h"
#include "shell/kit/kit.h"

namespace {

// Finds the parts by the names that `AddCell` gives them, so the two must agree.
void Show(Ref<Object> cell, const DropDown::Content& content) {
    cell->Find("Text")->Get<Label>()->text = content.text;
    auto icon = cell->Find("Icon");
    icon->Get<Picture>()->image = IconImage(content.picture);
    icon->SetActive(!content.picture.empty());
}

Ref<Object> AddCell(Ref<Object> parent, std::string name, const DropDown::Content& content, Color ground,
                    const Placement& place) {
    auto cell = AddBox(parent, std::move(name), ground, Measure::INNER_RADIUS, place)->object;
    AddIcon(cell, "Icon", content.picture, Palette::BaseDark, {.at = {Measure::GAP, 0}, .anchors = Anchors::Left});
    // The label starts empty because `Show` fills it, the same way as when a choice later changes
    // the face.
    AddLabel(cell, "Text", "", TypeStyle::Body);
    Show(cell, content);
    return cell;
}

bool IsUnderPointer(Ref<Object> object) {
    return object->WorldBounds().Contains(Vec2(Camera::Main()->ScreenToWorld(Input::PointerPosition())));
}

}  // namespace

DropDown::DropDown(const Placement& place, Content button, std::vector<Content> entries, const Shapes& colors)
    : rect(place), buttonInfo(std::move(button)), listInfo(std::move(entries)), shapes(colors) {}

int DropDown::Display() {
    if (!face) Build();
    // Comes before the tap is taken, so a tap on the face in the same frame opens the list again.
    if (std::exchange(notDisplay, false)) IsTap = false;
    if (Input::PointerReleased()) TakeTap();
    list->SetActive(IsTap);
    return chosenButton;
}

void DropDown::Build() {
    face = AddCell(Canvas::Shown().at(Canvas::Shown().size() - 1)->object, "DropDown", buttonInfo, shapes.buttonShape,
                   rect);
    const Vec2 size = face->MeasuredSize();
    const Placement below{.size = {size.x, size.y * static_cast<float>(listInfo.size())},
                          .anchors = Anchors::Bottom,
                          .pivot = Vec2(0.5f, 1)};
    list = AddBox(face, "List", shapes.boxShape, Measure::INNER_RADIUS, below)->object;
    for (const Content& entry : listInfo) {
        // The child count is the number of entries placed so far: with a height of 88 they start
        // at 0, -88 and -176. Any other child of the list would shift both the places and the
        // chosen index.
        const float y = -size.y * static_cast<float>(list->ChildCount());
        AddCell(list, "Entry", entry, shapes.listShape, {.at = {0, y}, .size = size, .anchors = Anchors::Top});
    }
}

void DropDown::TakeTap() {
    // A tap on an open list closes it wherever it lands; one that misses the entries keeps the
    // earlier choice. A closed list opens only by a tap on its face.
    if (!std::exchange(IsTap, false)) {
        IsTap = IsUnderPointer(face);
        return;
    }
    for (int i = 0; i < list->ChildCount(); ++i) {
        if (!IsUnderPointer(list->Child(i))) continue;
        chosenButton = i;
        buttonInfo = listInfo[i];
        return Show(face, buttonInfo);
    }
}
