#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// Something to pick in a game: a white card on its edge with a picture or a text. Picked, it is raised in a Sun ring.
class PlayCard : public Component {
public:
    /// Holds the rest.
    Ref<Object> body;
    Ref<Picture> ring;
    Ref<Picture> edge;
    Ref<Picture> face;
    Ref<Picture> picture;
    Ref<Label> label;

    /// Either may be empty.
    void Show(const std::string& image, const std::string& text = "");
    void SetSelected(bool selected);
};

/// Its object takes touches in its whole rectangle.
Ref<PlayCard> AddPlayCard(Ref<Object> parent, std::string name, const Placement& placement, Color edge,
                          float radius = 24);
/// A picked one that takes no touches, hidden at first: what follows a dragging finger.
Ref<PlayCard> AddDragCopy(Ref<Object> parent, Vec2 size, Color edge);
