#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Label;
class Mascot;
class MenuPanels;

/// The scenes in which the mascot comes forward, explains one area of the main menu and goes back.
/// Nothing starts them yet. Places are local positions of the mascot.
class MainMenuGuide : public Component {
public:
    Ref<Mascot> theMascot;
    Ref<MenuPanels> menuPanel;
    /// Covers the screen while the mascot speaks.
    Ref<Object> mainBlocker;
    /// Each leaves one area open, and has a `MainMenuGuideBlocker`.
    Ref<Object> helpPanelBlocker;
    Ref<Object> gameInfoBlocker;
    Ref<Object> gamesBlocker;
    Ref<Object> sidePanelBlocker;
    /// Each has a child "Text".
    Ref<Object> SpeechBubble1;
    Ref<Object> SpeechBubble2;

    /// Where it speaks, where it rests, and where it speaks about the scores.
    Vec3 MiddleofPanel;
    Vec3 MascotStartPos;
    Vec3 ScoreMascotStartPos;
    /// Its size while speaking, and at rest.
    Vec3 OrigScale{1};
    Vec3 StartScale{1};
    /// What it visits at the end of the training.
    std::vector<Ref<Object>> PointObj;

    /// Puts all but the main blocker to rest.
    void Init();
    void ChangeSpeech(Ref<Object> bubble, Ref<Label> text);
    void TurnBubbleSpeech(bool on);

    Routine MascotFirst() { return Tell({"Start_Review"}); }
    Routine Training();
    Routine EndTraining();
    Routine Game();
    Routine Profile() { return Tell({"Start_Profile1"}); }
    Routine Score();
    Routine Settings() { return Tell({"Start_Settings1"}); }

    Routine MovetoMiddle();
    Routine MovetoBrain();

    void WhenShown() override;

private:
    using Keys = std::vector<std::string>;

    /// A whole scene that has only lines.
    Routine Tell(Keys lines);
    /// Comes to the middle and says the lines.
    Routine Open(Keys lines);
    Routine Say(Keys lines);
    /// Says a line while an area blinks.
    Routine PointOut(std::string line, Ref<Object> blocker);
    Routine VisitPoints();
    void Close();
    Run Travel(Vec3 place, Vec3 scale);
    Run Resize(Vec3 scale, float seconds);
    void SpeakInto(Ref<Object> bubble);
};
