#pragma once

#include <string>

#include "engine/controls/input_field.h"
#include "shell/kit/palette.h"

class Slider;
class Toggle;

/// What a control stands on.
enum class Ground { Deck, Page };

/// The colours of a control on one of them.
struct GroundColors {
    Color well;
    Color text;
    Color hint;
    Color accent;
    Color wrong;
};

constexpr GroundColors ColorsOn(Ground ground) {
    if (ground == Ground::Page) return {Palette::Mist, Palette::Ink, Palette::Soft, Palette::BaseDark, Palette::Wrong};
    return {Palette::Deeper, Palette::White, Palette::TextLight, Palette::TextLight, Palette::WrongLight};
}

inline constexpr Vec2 FIELD_SIZE{632, 104};

struct FieldOptions {
    std::string icon;
    InputField::Content content = InputField::Content::Plain;
    Ground ground = Ground::Deck;
};

/// A field, 632 by 104 unless sized, that shows the text of `hintKey` while it is empty. It has a `FieldLook`.
Ref<InputField> AddField(Ref<Object> parent, std::string name, std::string hintKey, Placement placement = {},
                         const FieldOptions& options = {});
/// A bead on a track, from 0 to 1; 536 by 88 unless sized.
Ref<Slider> AddSlider(Ref<Object> parent, std::string name, Placement placement = {});
/// A track that fills, only to be read; 14 high unless sized. Code sets its `value`.
Ref<Slider> AddBar(Ref<Object> parent, std::string name, Placement placement, Color color = Palette::Base);
/// A box to tick with the text of a key beside it; 632 by 88 unless sized.
Ref<Toggle> AddCheckBox(Ref<Object> parent, std::string name, std::string key, Placement placement = {},
                        Ground ground = Ground::Page);
