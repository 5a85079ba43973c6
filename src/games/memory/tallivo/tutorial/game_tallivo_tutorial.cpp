/*
 * Builds and runs a scripted lesson: two pairs of cards are shown, their numbers are taken away,
 * and then the numbers are put back. AddTallivoTutorial builds both scenes and wires the touch
 * areas, ReInit returns them to their starting state, and Tutorial plays the phases in turn. The
 * touch handlers and PlayersTurn meet in two fields: Select records the choice in `selected`, and
 * BlankObj hands it in by clearing `playersTurn`, for which the routine is waiting.
 */
#include "games/memory/tallivo/tutorial/game_tallivo_tutorial.h"

#include <algorithm>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/tallivo/board/game_tallivo_button.h"
#include "games/memory/tallivo/board/pair_board.h"
#include "shell/kit/kit.h"

namespace {

// These are indexes into CHOICES, not digits: 1 is the 4 that PAIRS[0] needs, and 2 is the 7 that
// PAIRS[1] needs. A change to either array must be followed here.
constexpr int SHOWN_CHOICE = 1;
constexpr int RIGHT_CHOICE = 2;
constexpr float CHOICE_PITCH = 126;
constexpr float MARK_SECONDS = 3;

/// Gives the number's card.
Ref<Game_Tallivo_Button> AddSmallPair(Ref<Object> parent, int pair) {
    const int digit = Game_Tallivo_Tutorial::PAIRS[pair];
    auto column = parent->AddChild("Pair", {.at = {-405 + 250 * pair, 110}, .scale = 0.7f});
    AddPairThread(column, {0, -6});
    AddTallivoCard(column, "Image", {0, -152})->ShowItem(digit, true);
    auto number = AddTallivoCard(column, "Blank" + std::to_string(pair), {0, 152});
    number->ShowItem(digit, false);
    return number;
}

}  // namespace

void Game_Tallivo_Tutorial::ReInit() {
    ResetMascot();
    playersTurn = false;
    for (const Ref<Object>& prop : {sceneObj->object, sceneObj2->object, mark->object}) prop->Hide();
    pairsObj->alpha = 1;
    for (const auto& blank : blanks) blank->ShowItem(PairBoard::EMPTY, false);
    // Fill hides the choices it uses, so all must be shown again before LineUpChoices, which skips
    // hidden ones.
    for (const auto& choice : choices) choice->object->Show();
    LineUpChoices();
    Highlight(-1);
}

Routine Game_Tallivo_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(2);
    co_await Welcome(4);
    co_await Say("Tallivo_Train", 6);
    co_await Say("Tutorial_Guide", 4);

    Run lesson = StartInTurn(ShowMemorising(), ShowRestoring(), PlayersTurn());
    co_await lesson;

    UseMainBubble();
    FadeOut(sceneObj2);
    co_await ReturnToPost(2);
    co_await Say("Tutorial_Ready", 6);
    co_await Say("Tutorial_TapDone", 2);
    ChangeExitText(true);
}

Routine Game_Tallivo_Tutorial::ShowMemorising() {
    UseSubBubble();
    co_await FadeIn(sceneObj);
    co_await StepAside(SIDE_POST, 1);
    co_await Say("Tallivo_Remember", 6);
    Hush();
    // Not awaited, so the pairs blink while the pause below runs.
    StartRoutine(BlinkObject(pairsObj, 3, 0.4f));
    co_await PauseFor(5);
    co_await Say("Tallivo_ClickDone", 6);
    Run tap = StartRoutine(TapThere({-407, -175}, 0.5f));
    co_await tap;
    co_await Walk(SIDE_POST, 0.5f, 1);
    co_await Say("Tallivo_FadeAway", 5);
    // Not awaited, so the first scene fades out while the second fades in.
    FadeOut(sceneObj);
    co_await FadeIn(sceneObj2);
}

Routine Game_Tallivo_Tutorial::ShowRestoring() {
    co_await Say("Tallivo_Task", 5);
    co_await Say("Tallivo_ByTapping", 5);
    co_await Say("Tallivo_AndTheir", 5);
    MascotLookOppositeDir();
    Run choice = StartRoutine(TapThere({-214, -149}, 1));
    co_await choice;
    Highlight(SHOWN_CHOICE);
    Run gap = StartRoutine(TapThere({-302, 242}, 1));
    co_await gap;
    // The 4 goes into the first gap and leaves the row, and the 2, 7 and 9 close up for the
    // player's turn.
    Fill(0, SHOWN_CHOICE);
    LineUpChoices();
    co_await PauseFor(1);
    co_await Walk(SIDE_POST, 1, 1);
    MascotLookOppositeDir();
}

// Taps count from the line's first letter on, and are answered after it.
Routine Game_Tallivo_Tutorial::PlayersTurn() {
    playersTurn = true;
    ring->Around(choiceRow, 6);
    co_await Say("Tallivo_YourTurn", 6);
    Hush();
    while (true) {
        // BlankObj clears the flag only when a choice is selected, so `selected` is a valid index
        // here. Select refuses taps from then on, so the answer can't change while it is judged.
        co_await Until([&] { return !playersTurn; });
        ring->Around(choiceRow, 0);
        mark->Flash(selected == RIGHT_CHOICE, MARK_SECONDS);
        if (selected == RIGHT_CHOICE) break;
        // Without this the old choice would still count, and a tap on the gap alone would hand it
        // in again.
        Highlight(-1);
        co_await Say("Tutorial_TryAgain", MARK_SECONDS);
        Hush();
        // Set only after the line has been said, so taps during it are ignored, unlike those
        // during the first line of the turn.
        playersTurn = true;
    }
    Fill(1, RIGHT_CHOICE);
    co_await PauseFor(MARK_SECONDS);
    co_await Say("Tutorial_GoodJob", 2);
}

// The walk isn't awaited, so the arm begins its three moves while the mascot is on its way. The
// routine ends with the last of them.
Routine Game_Tallivo_Tutorial::TapThere(Vec2 place, float wayTime) {
    Hush();
    Walk(place, wayTime, 0);
    for (MascotAction arm : {MascotAction::R_DOWN, MascotAction::R_UP, MascotAction::R_DOWN}) co_await Express(arm, 1);
}

// A later tap simply replaces the choice. The ring then moves to the second gap, the only one
// left, since the mascot has filled the first.
void Game_Tallivo_Tutorial::Select(int choice) {
    if (!playersTurn) return;
    Highlight(choice);
    ring->Around(blanks[1]->object, 6);
}

// A tap with nothing selected is ignored. Outside the player's turn the flag is already false, so
// no further check is needed.
void Game_Tallivo_Tutorial::BlankObj() {
    if (selected >= 0) playersTurn = false;
}

void Game_Tallivo_Tutorial::Highlight(int choice) {
    selected = choice;
    for (int i = 0; i < std::ssize(choices); ++i) choices[i]->card->SetSelected(i == choice);
}

// Leaves a hole in the row of choices. The caller closes it with LineUpChoices if the row is still
// needed.
void Game_Tallivo_Tutorial::Fill(int blank, int choice) {
    Highlight(-1);
    blanks[blank]->ShowItem(CHOICES[choice], false);
    choices[choice]->object->Hide();
}

void Game_Tallivo_Tutorial::LineUpChoices() {
    const auto isShown = [](Ref<Game_Tallivo_Button> choice) { return choice->object->IsActive(); };
    // The places depend on how many choices are shown, so they are counted first. With the 4
    // hidden, the 2, 7 and 9 get places 0, 1 and 2 of 3.
    const size_t count = std::ranges::count_if(choices, isShown);
    size_t place = 0;
    for (const auto& choice : choices)
        if (isShown(choice)) choice->object->at.x = PlaceInRow(place++, count, CHOICE_PITCH);
}

void AddTallivoTutorial(const TutorialStage& stage) {
    using Script = Game_Tallivo_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::SIDE_POST, 560);
    script->sceneObj = stage.AddProps("Memorise");
    script->sceneObj2 = stage.AddProps("Restore");
    script->pairsObj = script->sceneObj->object->AddChild("Pairs")->Add<OpacityGroup>();
    script->sceneObj->blocksInput = false;
    // No handler is given, as the button is there for the mascot's demonstration.
    AddButton(script->sceneObj->object, "DoneSample", "Common_Done", {.at = {-195, -185}, .size = {240, 88}},
              {.icon = "check"});

    Ref<Object> restore = script->sceneObj2->object;
    // Each pair is built twice. The copy to be memorised keeps its number, while the number card
    // of the other is kept in `blanks`, for ReInit to empty.
    for (int pair = 0; pair < std::ssize(Script::PAIRS); ++pair) {
        AddSmallPair(script->pairsObj->object, pair);
        script->blanks[pair] = AddSmallPair(restore, pair);
    }
    auto gap = script->blanks[1]->object->Add<TouchArea>();
    // An answer can be given by tapping a choice and then the gap, or by dragging the choice
    // there.
    gap->clicked += {script, &Script::BlankObj};
    gap->dropped += {script, &Script::BlankObj};
    script->choiceRow = restore->AddChild("Choices", {.at = {-235, -256}, .size = {384, 150}});
    for (int i = 0; i < std::ssize(Script::CHOICES); ++i) {
        script->choices[i] = AddTallivoCard(script->choiceRow, "Choice" + std::to_string(i), {}, 0.6f);
        script->choices[i]->ShowItem(Script::CHOICES[i], false);
        auto touch = script->choices[i]->object->Add<TouchArea>();
        touch->clicked += {script, &Script::Select, i};
        touch->dragBegan += {script, &Script::Select, i};
    }
    // The second pair's column stands at x = -405 + 250 * 1 = -155, so the mark appears on the
    // pair that the player completes.
    script->mark = AddAnswerMark(restore, {.at = {-155, 106}, .size = {80, 80}});
    script->mark->unscaled = true;
    script->ring = AddBlinkingRing(stage.object);
}
