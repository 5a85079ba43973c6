#pragma once

#include <string>
#include <vector>

#include "engine/core/object.h"
#include "shell/kit/palette.h"

/// A button that opens a list to choose from, for a prototype that has no scene of its own: whoever holds it calls
/// `Display` in every frame.
class DropDown {
public:
    struct Content {
        std::string text;
        /// The name of an icon, or none.
        std::string picture;
    };

    /// The ground colours.
    struct Shapes {
        Color listShape = Color::Clear;
        Color buttonShape = Palette::Mist;
        Color boxShape = Palette::White;
    };

    /// Each entry is as large as the button, whose place is given on the scene's front canvas.
    DropDown(const Placement& place, Content button, std::vector<Content> entries, const Shapes& colors);

    /// Closes the list in the next pass.
    bool notDisplay = false;
    /// The list is open.
    bool IsTap = false;

    int ChosenButton() const { return chosenButton; }
    /// Takes this frame's tap and brings the screen up to date. Gives the chosen entry.
    int Display();

private:
    void Build();
    void TakeTap();

    Placement rect;
    Content buttonInfo;
    std::vector<Content> listInfo;
    Shapes shapes;
    int chosenButton = 0;
    Ref<Object> face;
    Ref<Object> list;
};
