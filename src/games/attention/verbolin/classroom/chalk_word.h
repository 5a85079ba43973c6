#pragma once

#include "engine/core/component.h"
#include "games/attention/verbolin/rules/twisted_word.h"

class OpacityGroup;

/// The word on the blackboard: its twisted letters, the aids that play over them, and the whole word that is revealed.
class ChalkWord : public Component {
public:
    /// How the player is helped with the letters of one twist.
    struct Help {
        bool tinted = false;
        bool animated = false;
    };

    // Set by `AddChalkWord`
    Ref<Object> letterTemplate;
    Ref<OpacityGroup> questionLettersCanvas, assistancePanel, hintLettersParent;
    Ref<Object> sponge;

    void GenerateLetters(const TwistedWord& word, const std::array<Help, TwistedWord::TWISTS>& helps);
    /// Ends the aids, turns the letters back, shows the whole word for a while and wipes it off with the sponge.
    Routine ShowCorrectWords();

private:
    Routine Assist(Ref<Object> letter, Ref<Object> whole, TwistedWord::Twist twist);
    Routine RestoreLetter(Ref<Object> letter);
    Routine WipeOff();

    bool answered = false;
};

/// It shrinks a word that would be wider than its placement.
Ref<ChalkWord> AddChalkWord(Ref<Object> parent, const Placement& placement);
/// One letter, as large as it is ever shown, with its child "Accent".
Ref<Object> AddChalkLetter(Ref<Object> parent, const TwistedWord::Letter& letter, Vec2 at = {});
