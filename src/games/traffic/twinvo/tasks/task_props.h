#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// The colours that the kinds of task share.
struct TaskColors {
    /// Under shapes, whose white rim sets off dark inks, and under words in a light ink.
    static constexpr Color Paper = Color::Hex(0x2B4C63);
    static constexpr Color Trail = Color::Hex(0x78C7F0);
    static constexpr Color CardEdge = Color::Hex(0xE58AA9);

    /// The inks of words and shapes: soft, but each still has its name at first sight.
    static constexpr Color Black = Color::Hex(0x1C1C1E), White = Color::White, Red = Color::Hex(0xD93A35),
                           Orange = Color::Hex(0xEE7A12), Yellow = Color::Hex(0xFFE64D), Green = Color::Hex(0x50B257),
                           Blue = Color::Hex(0x2A62CC), Purple = Color::Hex(0x8F48C2), Magenta = Color::Hex(0xEE6FC0);

    /// On which a word in that ink can be read without a rim, whose white could be taken for its colour.
    static Color PaperFor(Color ink);
    /// Some of them in any order, all for the same paper.
    static std::vector<Color> DrawInks(std::vector<Color> inks);
};

/// Something to tap in a task: a key with a word or a picture on it.
class TaskKey : public Component {
public:
    Ref<Picture> edge;
    Ref<Picture> face;
    Ref<Picture> ring;
    Ref<Label> word;
    /// A shape, and the picture that lies on it.
    Ref<Picture> Mask;
    Ref<Picture> Image;

    /// Its word in that ink, on the paper for it.
    void SetInk(Color ink);
    /// One of the outlines with one of the fills.
    void ShowShape(int outline, int fill, Color ink);
    void Outline(Color color);
    /// Sinks it into the ground, or raises it again.
    void SetUsed(bool used);
};

/// A word on one line, which shrinks where it would not fit.
Ref<Label> AddWord(Ref<Object> parent, float fontSize, const Placement& placement);
/// White, with a `Button`.
Ref<TaskKey> AddTaskKey(Ref<Object> parent, float fontSize, const Placement& placement);
/// The paper above three keys, on which a question stands.
Ref<Picture> AddSheet(Ref<Object> task);
/// The track of a time bar along a card's top; its child is the bar.
Ref<Object> AddTimeBar(Ref<Object> card);
/// Where one of so many things lies when they are dealt into centred rows in turn, in steps from the middle.
Vec2 PlaceInRows(int index, int count, int rows);
