#pragma once

#include <string>

#include "engine/core/component.h"
#include "shell/kit/palette.h"

class Label;

/// A bubble that takes the size of each line before the mascot types it, so that no language overflows it.
class SpeechBubble : public Component {
public:
    Ref<Label> text;
    /// But wider for a word that needs it.
    float widest = 0;
    float lowest = 0;

    void FitTo(const std::string& line);
};

struct SpeechBubbleOptions {
    /// The edge from which the tail points at the mascot. The bubble is placed by the middle of that edge, and grows
    /// away from it.
    enum class Tail { Left, Right, Down };

    Tail tail = Tail::Left;
    /// `Palette::White` on the sky or a veil.
    Color color = Palette::Mist;
    float fontSize = 44;
};

/// Invisible until the mascot speaks into it. The placement's size is its greatest width and its least height.
Ref<SpeechBubble> AddSpeechBubble(Ref<Object> parent, std::string name, Placement placement,
                                  const SpeechBubbleOptions& options = {});
