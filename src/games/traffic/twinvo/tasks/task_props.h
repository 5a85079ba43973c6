#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// The grounds by which the kinds of task are known, and the inks that they share.
struct TaskColors {
    /// Every ink can be read on it.
    static constexpr Color Slate = Color::Hex(0x3A5873);
    static constexpr Color SlateEdge = Color::Hex(0x263E54);
    static constexpr Color Lawn = Color::Hex(0xDCEDBB);
    static constexpr Color Lilac = Color::Hex(0xD9CEFA);
    static constexpr Color Apricot = Color::Hex(0xFFD9B0);
    static constexpr Color Mint = Color::Hex(0xB5EDE4);
    static constexpr Color Sand = Color::Hex(0xFBE6B8);
    static constexpr Color Water = Color::Hex(0x3597C8);
    static constexpr Color Trail = Color::Hex(0x62D9C7);
    static constexpr Color CardEdge = Color::Hex(0xD1507C);

    static constexpr Color Red{1, 0, 0}, Orange{1, 0.5f, 0}, Yellow{1, 1, 0}, Green{0, 1, 0};
    static constexpr Color Blue{0, 0.125f, 1}, Purple{0.5f, 0, 1}, Magenta{1, 0, 1};

    /// What sets an ink off from the slate.
    static Color RimOf(Color ink);
};

/// A word that gets a rim once it is given an ink, so that it can be read whatever that is.
class InkedWord : public Component {
public:
    Ref<Label> label;
    /// Holds copies of the label that lie around it.
    Ref<Object> rim;

    void SetText(const std::string& text);
    void SetInk(Color ink);
};

/// Something to tap in a task: a key with a word or a picture on it.
class TaskKey : public Component {
public:
    Ref<Picture> edge;
    Ref<Picture> face;
    Ref<Picture> ring;
    Ref<InkedWord> word;
    /// A shape, and the picture that lies on it.
    Ref<Picture> Mask;
    Ref<Picture> Image;

    void SetColors(Color faceColor, Color edgeColor);
    /// Its word in that ink, on slate.
    void SetInk(Color ink);
    /// One of the outlines with one of the fills.
    void ShowShape(int outline, int fill, Color ink);
    void Outline(Color color);
    /// Greys it, or makes it white again.
    void SetUsed(bool used);
};

Ref<InkedWord> AddInkedWord(Ref<Object> parent, float fontSize, const Placement& placement);
/// White, with a `Button`.
Ref<TaskKey> AddTaskKey(Ref<Object> parent, float fontSize, const Placement& placement);
/// The track of a time bar along a card's top; its child is the bar.
Ref<Object> AddTimeBar(Ref<Object> card);
/// Where one of so many things lies when they are dealt into centred rows in turn, in steps from the middle.
Vec2 PlaceInRows(int index, int count, int rows);
