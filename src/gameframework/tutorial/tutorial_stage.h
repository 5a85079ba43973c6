#pragma once

#include <string>

#include "engine/core/object.h"
#include "gameframework/pause/pause_scene.h"

class Game_GameName_Tutorial;
class Game_Template_Tutorial;
class Mascot;
class OpacityGroup;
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
    HelpPanelParts help;
    std::string ownName;

    /// A further bubble, whose tail points down at `tip`.
    Ref<SpeechBubble> AddBubble(std::string name, Vec2 tip, float widest) const;

    /// Puts the tutorial's class on the stage and binds it to all of the above.
    template <class TutorialClass>
    Ref<TutorialClass> AddTutorial() const {
        Ref<TutorialClass> added = object->AddChild("Script")->Add<TutorialClass>();
        Bind(added);
        return added;
    }

    /// The same for a `Game_Template_Tutorial`, with its second bubble above the half-sized mascot at `sidePost`.
    template <class TutorialClass>
    Ref<TutorialClass> AddTutorial(Vec2 sidePost, float widest) const {
        Ref<TutorialClass> added = AddTutorial<TutorialClass>();
        BindBubbles(added, AddBubble("SideBubble", sidePost + Vec2(0, 88), widest));
        return added;
    }

    /// A group of props that fades as one, behind the bubbles.
    Ref<OpacityGroup> AddProps(std::string name) const;

    void BindBubbles(Ref<Game_Template_Tutorial> added, Ref<SpeechBubble> side) const;
    void Bind(Ref<Game_GameName_Tutorial> added) const;
};

TutorialStage AddTutorialStage(const GameScene& kit);
