#pragma once

#include <string>

#include "shell/colors/color_states.h"

class Label;

/// The colour states of the label on its object, or of its input field's. With two colours and a `defaultText`, the
/// first is shown by itself while the text is that one, and the second for any other.
class SetTextColor : public ColorStates {
public:
    std::string defaultText;
    /// Once the text has differed from `defaultText`, it keeps the second colour.
    bool bAllowInputTextSameAsDefault = false;
    /// The text that the label has at the start is the `defaultText`.
    bool b_tick = false;
    /// The colour no longer follows the text.
    bool bOnlyOnce = false;
    /// The field masks its characters.
    bool bHiddentText = false;

    void ResetText();
    void AutoSetColor();

    void WhenStarted() override;
    void EveryFrame() override { AutoSetColor(); }

private:
    void Paint(Color color) override;
    void ApplyPreset() override;
    Ref<Label> OwnLabel() const;
};
