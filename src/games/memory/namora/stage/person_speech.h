#pragma once

#include <string>

#include "engine/core/component.h"

class SpeechBubble;

/// The bubble in which the people of Faces and Names speak: names blue, jobs pink, countries green.
class PersonSpeech : public Component {
public:
    Ref<SpeechBubble> bubble;
    /// Covers the bubble while a line is typed.
    Ref<Object> skipButton;
    /// The bubble stays so near to its parent's middle.
    float reach = 0;

    /// Types the text, two characters a frame, above the place `x`. See `SpeechLine` for emphasis.
    Routine DisplayText(std::string text, float x);
    /// The same in place of what is being said, and it is gone a little later.
    void Reply(const std::string& text, float x);
    void SkipButton() { skipButton->Hide(); }
    void Hush();

private:
    Routine DelayHideSpeech(float duration);
};

Ref<PersonSpeech> AddPersonSpeech(Ref<Object> board, float height);
