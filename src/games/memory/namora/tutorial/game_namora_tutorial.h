#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class AnswerMark;
class SpeechBubble;
struct TutorialStage;

/// Three women tell their names. The player names the one who leaves, the mascot finds her face, and the player finds
/// the face for a name.
class Game_Namora_Tutorial : public Game_Template_Tutorial {
public:
    static constexpr Vec2 POST{350, -220};
    /// Where the three stand, and their cards lie.
    static constexpr std::array<float, 3> COLUMNS = {-420, -200, 20};

    // Set in the scene. `sceneObj` is the room.
    Ref<Object> people;
    /// The one in the middle.
    Ref<Object> leaver;
    Ref<OpacityGroup> nameChoices, faceChoices, portraits, askedName;
    Ref<SpeechBubble> NameBubble;
    /// The mascot's, while it stands among the people.
    Ref<SpeechBubble> gapBubble;
    Ref<AnswerMark> mark;

    void Clicks(int column) { tapped = column; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine Explain();
    Routine AskForTheName();
    Routine ShowTheFace();
    Routine AskForThePortrait();

    /// Behind the counter, or up from there.
    RealSeconds Sink(Ref<Object> figures, float wait = 1);
    RealSeconds Rise(Ref<Object> figures, float wait = 1);
    Routine TellNames();
    Routine Speak(int person, std::string key);
    void Judge(Vec2 place, bool right);

    int tapped = -1;
};

void AddNamoraTutorial(const TutorialStage& stage);
