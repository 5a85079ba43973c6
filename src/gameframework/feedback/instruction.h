#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// The one line that says what is asked now: white on a deep blue pill, which is as wide as it needs to be.
class Instruction : public Component {
public:
    static constexpr float HEIGHT = 80;

    Ref<Label> label;
    /// A text that would be wider is wrapped; with 0, at the parent's margins.
    float widest = 0;
    float fadeSeconds = 0.2f;

    /// Shows the text of a key.
    void Ask(const std::string& key);
    bool Asks(const std::string& key) const;
    void Say(const std::string& text);
    /// For a line that is worked out every frame: says it only when it changes.
    void Keep(const std::string& text);
    void Clear();
    /// Grows for a moment, to answer a touch that it would have spared.
    void Nudge();

    void AfterFrame() override;
};

/// Invisible until it is given a text. It takes no touches.
Ref<Instruction> AddInstruction(Ref<Object> parent,
                                const Placement& placement = {.at = {0, -24}, .anchors = Anchors::Top});
