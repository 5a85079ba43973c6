#pragma once

#include <string>

#include "engine/core/component.h"

class AnswerMark;
class Game_NMRA_Character;
class Label;
class OpacityGroup;
class Picture;

/// A place in the row of people. It shows a face or a question mark, and answers are dropped on it.
class Game_NMRA_AnswerCharacter : public Component {
public:
    enum Mode { FACE, QUESTION };
    static constexpr float PITCH = 440;

    Ref<Game_NMRA_Character> avatar;
    Ref<Object> question;
    /// The job and the country that a face is asked for, and the name that helps with it.
    Ref<Label> memoryText;
    Ref<Label> hintText;
    Ref<OpacityGroup> hintTextAlpha;
    /// A small tag that waits for a name.
    Ref<Object> nameWanted;
    /// The tag below the person.
    Ref<Label> profile;
    Ref<Picture> emoticon;
    Ref<AnswerMark> mark;
    bool showHint = false;

    /// Somebody with that look comes up.
    void Seat(Ref<Game_NMRA_Character> look);
    /// Goes down again, for somebody else to come up here.
    Routine MakeRoom();
    /// Fades out, with all that belongs to the person.
    void Leave();
    void SetMode(Mode mode);
    /// While it is on, the question mark swells gently: an answer can be put here.
    void Beckon(bool on);
    /// Nods while it is on.
    void SetSpeaking(bool speaking);
    // An empty text hides its tag.
    void SetMemoryText(const std::string& text);
    void SetProfile(const std::string& text);
    /// Shows a mood from −2 to 2 in place of what is asked; 0 has no mark.
    void SetEmo(int state);

    void EveryFrame() override;

private:
    /// The person's own, which a bad mood takes the place of.
    std::string smile;
};

/// Empty at first. Its object has a `TouchArea`, and stands by the person's lower edge.
Ref<Game_NMRA_AnswerCharacter> AddPersonSlot(Ref<Object> row, std::string name);
