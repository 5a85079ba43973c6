/*
 * Builds the stage that tutorials share and connects a tutorial's class to it. `AddTutorialStage`
 * makes the stage, the mascot and the main bubble, and keeps the help panel's controls.
 * `AddTutorial` then adds the class and calls `Bind`, and for a two-scene tutorial also
 * `BindBubbles`. The binding must come before the first showing, since `WhenShown` uses the mascot
 * at once.
 */
#include "gameframework/tutorial/tutorial_stage.h"

#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/tutorial/game_template_tutorial.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"

namespace {

constexpr float TAIL_LENGTH = 36;

}  // namespace

TutorialStage AddTutorialStage(const GameScene& kit) {
    TutorialStage stage{.object = kit.tutorialArea->AddChild("Stage", {.size = TutorialStage::SIZE})};
    Ref<FitToParent> fit = stage.object->Add<FitToParent>();
    fit->content = stage.object->Bounds();
    // The 1080 by 700 stage grows to 1404 by 910 at most.
    fit->largestScale = 1.3f;

    stage.mascotStart = stage.object->AddChild("MascotStart", {.at = {0, 220}});
    // Being a child of its start makes that the home to which `SetMascotBack` returns it.
    stage.mascot = AddMascot(stage.mascotStart, "Mascot",
                             {.size = {416, 352}, .scale = Game_GameName_Tutorial::MASCOT_START_SCALE});
    stage.mainBubble = stage.AddBubble("MainBubble", {0, 16}, 920);
    stage.help = kit.help;
    stage.ownName = kit.options.ownName;
    return stage;
}

Ref<SpeechBubble> TutorialStage::AddBubble(std::string name, Vec2 tip, float widest) const {
    // The bubble sits above its tip by the tail's length: the main one, with its tip at 16, is
    // placed at 52.
    return AddSpeechBubble(object, std::move(name), {.at = {tip.x, tip.y + TAIL_LENGTH}, .size = {widest, 0}},
                           {.tail = SpeechBubbleOptions::Tail::Down, .color = Palette::White, .fontSize = 36});
}

Ref<OpacityGroup> TutorialStage::AddProps(std::string name) const {
    auto props = object->AddChild(std::move(name));
    // Taking the place of the mascot's start among the children pushes that start, and the bubbles
    // after it, in front of the props.
    props->SetSiblingIndex(mascotStart->SiblingIndex());
    return props->Add<OpacityGroup>();
}

void TutorialStage::BindBubbles(Ref<Game_Template_Tutorial> added, Ref<SpeechBubble> side) const {
    added->ownName = ownName;
    added->mainSpeechBubble = mainBubble->object;
    added->mainSpeechText = mainBubble->text;
    added->subSpeechBubble = side->object;
    added->subSpeechText = side->text;
}

void TutorialStage::Bind(Ref<Game_GameName_Tutorial> added) const {
    // `PlaySound` plays through this source.
    added->object->Add<SoundSource>();
    added->myMascot = mascot;
    added->mascotStartPos = mascotStart;
    // The first pair of labels belongs to the control before play, the second to the one over a
    // paused game. `ChangeExitText` switches both pairs together.
    added->skipTxt_1 = help.skipButton->object;
    added->doneTxt_1 = help.doneButton->object;
    added->skipTxt_2 = help.resumeButton->object;
    added->doneTxt_2 = help.resumeDoneButton->object;
}
