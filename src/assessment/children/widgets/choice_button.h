#pragma once

#include <string>

#include "engine/core/component.h"

class AnswerMark;
class PlayCard;

namespace ChildrenAssessment {

/// A tile with a picture or a word.
class ChoiceButton : public Component {
public:
    Ref<PlayCard> card;
    Ref<AnswerMark> mark;

    /// Neither selected nor marked. Either of the two may be empty.
    void Offer(const std::string& image, const std::string& word);
    void SetSelected(bool selected);
    /// Tints it and gives it the tick or the cross; only examples do.
    void Mark(bool right);
    void ShowPressed(bool pressed);
    void PlaySound();
};

}  // namespace ChildrenAssessment
