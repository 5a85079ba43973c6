/*
 * Lays out ten keys row by row, 1 to 9 first, and sizes the pad to fit them.
 */
#include "assessment/keypad.h"

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "shell/kit/buttons.h"

Keypad AddKeypad(Ref<Object> parent, std::string name, Placement placement, const KeypadOptions& options) {
    const int columns = options.columns;
    const float pitch = options.keySide + options.gap;
    // The whole-number division rounds the rows up: 4 for 3 columns, 2 for 5. By default the pad
    // is 400 by 540, as the last gap is taken off.
    placement.size = Vec2(columns, (9 + columns) / columns) * pitch - options.gap;
    Keypad pad{.object = parent->AddChild(std::move(name), placement)};

    // Place 10 of 3 columns is row 3, column 1, below the 8; place 9 of 5 columns ends the second
    // row.
    const int placeOfZero = columns == 3 ? 10 : 9;
    for (int digit = 0; digit < std::ssize(pad.keys); ++digit) {
        const int place = digit == 0 ? placeOfZero : digit - 1;
        const Vec2 at = Vec2(place % columns, -(place / columns)) * pitch;
        pad.keys[digit] =
            AddBead(pad.object, "Key" + std::to_string(digit), "",
                    {.at = at, .size = Vec2(options.keySide), .anchors = Anchors::TopLeft}, options.colors);
        pad.keys[digit]->Get<ButtonLook>()->caption->text = std::to_string(digit);
    }
    return pad;
}
