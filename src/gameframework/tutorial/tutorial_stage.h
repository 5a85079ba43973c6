#pragma once

#include <string>

#include "engine/core/object.h"

class Game_GameName_Tutorial;
class Mascot;
class SpeechBubble;
struct GameScene;

/// What all tutorials share, on the help panel's page: a stage that fills any screen, the mascot, and the exit
/// control's two forms.
struct TutorialStage {
    static constexpr Vec2 SIZE{1080, 700};

    /// Its middle is (0, 0). The tutorial's props go here, and the mascot walks in front of them.
    Ref<Object> object;
    /// Above the mascot's post.
    Ref<SpeechBubble> mainBubble;

    Ref<Mascot> mascot;
    Ref<Object> mascotStart;
    Ref<Object> skipLabel;
    Ref<Object> doneLabel;

    /// A further bubble, whose tail points down at `tip`.
    Ref<SpeechBubble> AddBubble(std::string name, Vec2 tip, float widest) const;

    /// Puts the tutorial's class on the stage and binds it to all of the above.
    template <class TutorialClass>
    Ref<TutorialClass> AddTutorial() const {
        Ref<TutorialClass> added = object->AddChild("Script")->Add<TutorialClass>();
        Bind(added);
        return added;
    }

    void Bind(Ref<Game_GameName_Tutorial> added) const;
};

TutorialStage AddTutorialStage(const GameScene& kit);
