/*
 * Plays the scenes as nested routines: a scene starts a step, awaits its `Run` and then goes on.
 * `Open` brings the mascot to the middle behind the main blocker and has it speak; `Close` sends
 * it back and lifts that blocker. `PointOut` and `VisitPoints` swap the main blocker for one that
 * leaves an area open, and restore it before they end. The scenes share one mascot and one set of
 * blockers, so they must not overlap.
 */
#include "shell/guides/walkthrough/main_menu_guide.h"

#include <fmt/core.h>

#include "engine/canvas/label.h"
#include "engine/storage/preferences.h"
#include "shell/guides/walkthrough/main_menu_guide_blocker.h"
#include "shell/localization/localized.h"
#include "shell/mascot/mascot.h"
#include "shell/menu/menu_panels.h"

namespace {

constexpr int STEPS = 7;
constexpr float TRAVEL_SECONDS = 0.5f;
constexpr float LINE_SECONDS = 3;
constexpr float TOUR_SECONDS = 5;
constexpr int BLINKS = 6;

}  // namespace

void MainMenuGuide::WhenShown() {
    for (int step = 0; step < STEPS; ++step) {
        // The keys run from "0main menu guide" to "6main menu guide". Values already stored are
        // kept, and only absent ones become 0.
        const std::string key = fmt::format("{}main menu guide", step);
        if (!Preferences::HasKey(key)) Preferences::SetInt(key, 0);
    }
}

void MainMenuGuide::Init() {
    // The main blocker is left out, so whoever builds the guide has to hide it.
    for (const auto& part : {helpPanelBlocker, gameInfoBlocker, gamesBlocker, sidePanelBlocker, SpeechBubble1,
                             SpeechBubble2, theMascot->object}) {
        part->Hide();
    }
    theMascot->object->SetLocalPosition(MascotStartPos);
    theMascot->object->scale = StartScale;
    SpeakInto(SpeechBubble1);
}

void MainMenuGuide::ChangeSpeech(Ref<Object> bubble, Ref<Label> text) { theMascot->ChangeSpeech(bubble, text); }

void MainMenuGuide::TurnBubbleSpeech(bool on) { theMascot->TurnBubbleSpeech(on); }

void MainMenuGuide::SpeakInto(Ref<Object> bubble) { ChangeSpeech(bubble, bubble->Find("Text")->Get<Label>()); }

Routine MainMenuGuide::Training() {
    co_await NextFrame();
    // Leaves no tab open before the mascot comes forward, with a frame on either side for the
    // panels to change.
    menuPanel->UpdatePanels(MenuPanels::NO_TAB);
    co_await NextFrame();
    Run scene = StartRoutine(Tell({"Start_Train1", "Start_Train2", "Start_Train3"}));
    co_await scene;
    // `Tell` has already closed the scene, so this blocker comes up while the mascot is still on
    // its way back.
    sidePanelBlocker->Show();
}

Routine MainMenuGuide::EndTraining() {
    Run opening = StartRoutine(Open({"Start_Train4", "Start_Train5", "Start_Train6"}));
    co_await opening;
    Run tour = StartRoutine(VisitPoints());
    co_await tour;
    Run lastLine = StartRoutine(Say({"Start_Train7"}));
    co_await lastLine;
    Close();
}

Routine MainMenuGuide::Game() {
    Run opening = StartRoutine(Open({"Start_Game1"}));
    co_await opening;
    Run games = StartRoutine(PointOut("Start_Game2", gamesBlocker));
    co_await games;
    Run information = StartRoutine(PointOut("Start_Game3", gameInfoBlocker));
    co_await information;
    Close();
}

Routine MainMenuGuide::Score() {
    // Does by hand what `Open` does, because this scene has its own place and its own bubble.
    mainBlocker->Show();
    Run travel = Travel(ScoreMascotStartPos, OrigScale);
    co_await travel;
    SpeakInto(SpeechBubble2);
    Run speech = StartRoutine(Say({"Start_Score1", "Start_Score2"}));
    co_await speech;
    Close();
}

Routine MainMenuGuide::MovetoMiddle() {
    Run travel = Travel(MiddleofPanel, OrigScale);
    co_await travel;
    co_await NextFrame();
}

Routine MainMenuGuide::MovetoBrain() {
    Run travel = Travel(MascotStartPos, StartScale);
    co_await travel;
    // Only after the journey, or the mascot would vanish from the middle of the screen.
    theMascot->object->Hide();
    co_await NextFrame();
}

Routine MainMenuGuide::Tell(Keys lines) {
    Run opening = StartRoutine(Open(lines));
    co_await opening;
    Close();
}

Routine MainMenuGuide::Open(Keys lines) {
    mainBlocker->Show();
    Run travel = StartRoutine(MovetoMiddle());
    co_await travel;
    SpeakInto(SpeechBubble1);
    Run speech = StartRoutine(Say(lines));
    co_await speech;
}

Routine MainMenuGuide::Say(Keys lines) {
    for (const std::string& line : lines) {
        theMascot->Say(Localized(line));
        // The last line gets its full time too, so three lines take nine seconds and the caller
        // can close at once.
        co_await Seconds(LINE_SECONDS);
    }
}

Routine MainMenuGuide::PointOut(std::string line, Ref<Object> blocker) {
    theMascot->Say(Localized(line));
    mainBlocker->Hide();
    blocker->Show();
    // Six blinks of a second each set how long the line stands, so this needs no wait of its own.
    Run blinking = StartRoutine(blocker->Get<MainMenuGuideBlocker>()->BlinkBlocker(BLINKS));
    co_await blinking;
    blocker->Hide();
    mainBlocker->Show();
}

Routine MainMenuGuide::VisitPoints() {
    TurnBubbleSpeech(false);
    // Not awaited: the mascot shrinks while the tour is already starting.
    Resize(StartScale, TRAVEL_SECONDS);
    mainBlocker->Hide();
    helpPanelBlocker->Show();

    std::vector<Vec3> points;
    for (const auto& point : PointObj) points.push_back(point->LocalPosition());
    // The current place is added as the last stop and also serves as the start below, so the tour
    // ends where it began and the mascot can speak on from there.
    points.push_back(theMascot->object->LocalPosition());
    Run tour = StartRoutine(theMascot->MovePosition(points.back(), points, TOUR_SECONDS, true));
    co_await tour;
    Run growth = Resize(OrigScale, 1);
    co_await growth;
    co_await Seconds(0.5f);

    TurnBubbleSpeech(true);
    helpPanelBlocker->Hide();
    mainBlocker->Show();
}

void MainMenuGuide::Close() {
    // Not awaited, so a scene ends about half a second before the mascot is back and hidden. A
    // scene started within that time would have its mascot hidden by this routine.
    StartRoutine(MovetoBrain());
    TurnBubbleSpeech(false);
    mainBlocker->Hide();
}

Run MainMenuGuide::Travel(Vec3 place, Vec3 scale) {
    theMascot->object->Show();
    // Runs beside the movement and for the same time, so awaiting the returned movement covers
    // both.
    Resize(scale, TRAVEL_SECONDS);
    return StartRoutine(theMascot->MovePosition(theMascot->object->LocalPosition(), place, TRAVEL_SECONDS, true));
}

Run MainMenuGuide::Resize(Vec3 scale, float seconds) {
    return StartRoutine(theMascot->MoveScale(theMascot->object->scale, scale, seconds));
}
