#pragma once

#include <array>
#include <string>

#include "engine/core/component.h"

class AnswerMark;
class Button;
class Label;

namespace ChildrenAssessment {

/// Ten keys, and the line that they type into.
class DigitInputPanel : public Component {
public:
    static constexpr size_t MOST_DIGITS = 17;

    Ref<Label> digitText;
    /// Stands in the empty line.
    Ref<Object> placeholder;
    /// By digit.
    std::array<Ref<Button>, 10> digitBtns;
    Ref<AnswerMark> mark;

    void DigitBtn(int digit);
    /// Takes the last one back.
    void DeleteDigit();
    /// Types a digit as an example does: its key turns green, and the line gets a tick.
    void TypeAsRight(int digit);
    /// Also takes the marks away.
    void ClearText();
    const std::string& GetAnswerText() const;
};

}  // namespace ChildrenAssessment
