/*
 * Builds the walkthrough's blockers, mascot and bubbles and hands them to `MainMenuGuide`, which
 * runs the scenes. Places and scales are set before the parts that depend on them, and `Init`
 * comes last because it touches nearly all of them.
 */
#include "shell/guides/walkthrough/walkthrough.h"

#include "engine/canvas/opacity_group.h"
#include "shell/guides/walkthrough/main_menu_guide.h"
#include "shell/guides/walkthrough/main_menu_guide_blocker.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"

namespace {

/// Veils all but a band of the screen, between two shares of its height, and can blink a frame around that.
Ref<Object> AddBlocker(Ref<Object> parent, std::string name, float bottom, float top) {
    auto object = parent->AddChild(std::move(name), Filling());
    auto blocker = object->Add<MainMenuGuideBlocker>();
    // From 0.425 to 0.79, for example, the lower veil covers 42.5 percent of the height and the
    // upper one the top 21, leaving 36.5 open between them. A bottom of 0 or a top of 1 gives that
    // veil no height.
    blocker->BlockertoStill = {AddBox(object, "Below", Palette::Veil, 0, {.anchors = {{0, 0}, {1, bottom}}})->object,
                               AddBox(object, "Above", Palette::Veil, 0, {.anchors = {{0, top}, {1, 1}}})->object};
    auto frame = AddShape(object, "Frame", Palette::Sun, 0, {.anchors = {{0, bottom}, {1, top}}});
    frame->stroke = 10;
    // `BlinkBlocker` looks for this group on the frame and changes its alpha.
    frame->object->Add<OpacityGroup>();
    blocker->BlockertoBlink = frame->object;
    return object;
}

Ref<Object> AddBubble(Ref<Object> parent, std::string name, Vec3 mascotAt) {
    // Sits 190 to the right of where the mascot will speak: for {-400, 408} that is {-210, 408}.
    // Moving a speaking place therefore moves its bubble too.
    return AddSpeechBubble(parent, std::move(name), {.at = Vec2(mascotAt) + Vec2(190, 0), .size = {760, 160}},
                           {.color = Palette::White})
        ->object;
}

}  // namespace

void AddWalkthrough(Ref<Object> parent, Ref<MenuPanels> menu) {
    auto object = parent->AddChild("MainMenuGuide", Filling());
    auto guide = object->Add<MainMenuGuide>();
    guide->menuPanel = menu;
    guide->mainBlocker = AddWash(object, "MainBlocker")->object;
    // `Init` does not hide this one.
    guide->mainBlocker->Hide();
    guide->helpPanelBlocker = AddBlocker(object, "HelpPanelBlocker", 0.14f, 1);
    // The bands meet at 0.14 and 0.425, so a change to one edge belongs in its neighbour as well.
    guide->gameInfoBlocker = AddBlocker(object, "GameInfoBlocker", 0.14f, 0.425f);
    guide->gamesBlocker = AddBlocker(object, "GamesBlocker", 0.425f, 0.79f);
    guide->sidePanelBlocker = AddBlocker(object, "SidePanelBlocker", 0, 0.14f);

    guide->MiddleofPanel = {-400, 408, 0};
    guide->ScoreMascotStartPos = {-400, -160, 0};
    guide->MascotStartPos = {0, -420, 0};
    guide->OrigScale = Vec3(0.6f);
    guide->StartScale = Vec3(0.3f);
    // The tour visits these from left to right, in the order they are added.
    for (float x : {-440.0f, 0.0f, 440.0f}) guide->PointObj.push_back(object->AddChild("Point", {.at = {x, 0}}));
    guide->theMascot = AddMascot(object, "WalkthroughMascot");
    guide->SpeechBubble1 = AddBubble(object, "SpeechBubble1", guide->MiddleofPanel);
    guide->SpeechBubble2 = AddBubble(object, "SpeechBubble2", guide->ScoreMascotStartPos);
    // Needs the blockers, bubbles and mascot to exist, and the resting place and scale to be set,
    // since it hides the former and applies the latter.
    guide->Init();
}
