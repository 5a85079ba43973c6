#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// The colours that the kinds of task share.
struct TaskColors {
    /// The ground of a task that one tap answers, and that of one which takes several or a path.
    static constexpr Color OneTap = Color::Hex(0xD6EDFA), ManySteps = Color::Hex(0xFFF0D2);
    /// Behind shapes, which may not differ in more than their ink: every ink can be seen on it.
    static constexpr Color Slate = Color::Hex(0x3A5873);
    static constexpr Color Trail = Color::Hex(0x78C7F0);
    static constexpr Color CardEdge = Color::Hex(0xE58AA9);

    static constexpr Color Red{1, 0, 0}, Orange{1, 0.5f, 0}, Yellow{1, 1, 0}, Green{0, 1, 0};
    static constexpr Color Blue{0, 0.125f, 1}, Purple{0.5f, 0, 1}, Magenta{1, 0, 1};

    /// The paper on which a word in that ink can be read: white or deep blue.
    static Color PaperFor(Color ink);
    /// What sets a shape in that ink off from the slate.
    static Color RimOf(Color ink);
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
