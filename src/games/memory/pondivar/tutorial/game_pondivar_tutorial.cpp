/*
 * Scripts the tutorial as routines that run one after another. The mascot first shows a round on
 * one small pond, with a flight and a search for the turned duck, and then the player tries a
 * second pond until the right duck is tapped. Awaited steps hold the script up, and those started
 * without `co_await` run beside the next ones. Clicks only store a value or hide the trigger, and
 * the script waits for that change.
 */
#include "games/memory/pondivar/tutorial/game_pondivar_tutorial.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "games/memory/pondivar/pond/question_sign.h"
#include "shell/kit/kit.h"

namespace {

/// In both ponds. Once it has turned, it also differs from the others of its kind.
constexpr int TURNING_DUCK = 2;
// The first three are of the watched kind, which `BlinkWatchedDucks` relies on, and the fourth
// only distracts. The places belong with the mascot's stops in `FlyTo`: duck 2 at (200, -80) is
// scaled by 0.78 and moved by -250, which gives (-94, -62.4), and the mascot stands to its right
// at (60, -60).
constexpr Flock::Duck SHOWN_DUCKS[] = {
    {0, {-200, 0}, false}, {0, {-60, 240}, false}, {0, {200, -80}, false, true}, {2, {-70, -260}, true}};
constexpr Flock::Duck TRIED_DUCKS[] = {{2, {-170, 200}, true}, {2, {170, 40}, true}, {2, {-90, -210}, true, true}};

/// Gives the field for its ducks.
Ref<Object> AddSmallPond(Ref<Object> parent) {
    auto pond =
        AddShape(parent, "Pond", Palette::BaseLight, Measure::PANEL_RADIUS, {.at = {-250, 0}, .size = {540, 620}})
            ->object;
    // The scenery is far wider than the panel, and ducks in flight may leave it, so both are cut
    // at its rounded edge.
    pond->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    AddShape(pond, "Water", Color::White, 0, {.at = {170, 0}, .size = {1900, 760}})->image = "./art/scenery.svg";
    return pond->AddChild("Field", {.scale = 0.78f});
}

// Each hint has its own opacity group, so that it can fade while its pond stays.
Ref<OpacityGroup> AddKindHint(const TutorialStage& stage, int kind) {
    auto hint = stage.AddProps("KindHint");
    AddKindIcon(hint->object, kind, {300, 270})->object->SetScale(0.85f);
    return hint;
}

}  // namespace

// Puts everything back to the start, so the script can run again after it ended or was left
// halfway. The ducks need their `Init` here, since they are hidden until then and an earlier run
// has moved them.
void Game_Pondivar_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& panel : {sceneObj, sceneObj2, kindHint1, kindHint2}) panel->object->Hide();
    ClickTrigger->Hide();
    questionSign->object->Hide();
    for (size_t i = 0; i < Ducks1.size(); ++i) Ducks1[i]->Init(SHOWN_DUCKS[i]);
    for (size_t i = 0; i < Ducks2.size(); ++i) Ducks2[i]->Init(TRIED_DUCKS[i]);
}

Routine Game_Pondivar_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(3);
    co_await Say("Pondivar_Train", 5);
    co_await Say("Tutorial_Show", 4);
    Run lesson = StartInTurn(ShowMemorising(), ShowFinding(), PlayersTurn());
    co_await lesson;

    // The parts of the lesson leave a sub bubble in use.
    UseMainBubble();
    co_await ReturnToPost(2);
    co_await Say("Pondivar_Ready", 4);
    Say("Pondivar_PressDone", 0);
    ChangeExitText(true);
}

Routine Game_Pondivar_Tutorial::ShowMemorising() {
    UseSubBubble();
    StepAside(FlyTo[3], 0);
    co_await FadeIn(sceneObj);
    co_await FadeIn(kindHint1);
    MascotLookOppositeDir();
    co_await PauseFor(1);
    co_await Say("Pondivar_Icon", 4);
    co_await Say("Pondivar_IconTells", 4);
    // Not awaited, so the ducks blink while the mascot speaks of them.
    BlinkWatchedDucks(4);
    co_await Say("Pondivar_Attention", 4.5f);
    FadeOut(kindHint1);
    BlinkWatchedDucks(5);
    co_await Say("Pondivar_Directions", 5);
    co_await Say("Pondivar_TapToMove", 3);
    co_await Say("Pondivar_LikeThis", 1.5f);
    co_await MimeTap(0.5f);
    Run flight = StartRoutine(Startle({Ducks1.begin(), Ducks1.end()}));
    co_await flight;
}

Routine Game_Pondivar_Tutorial::ShowFinding() {
    co_await Say("Pondivar_Landed", 3);
    co_await Say("Pondivar_Recall", 5);
    UseSubBubble2();
    // The round has to end at stop 0, since the second sub bubble is placed there and the tap that
    // follows is meant for the duck beside it.
    for (int spot : {0, 1, 2, 0}) co_await Walk(FlyTo[spot], 1, 1.5f);
    co_await Say("Pondivar_Hm", 2);
    co_await Say("Pondivar_ThisOne", 4);
    co_await MimeTap(0.5f);

    UseSubBubble();
    PlaySound("./sounds/wings.wav");
    StartRoutine(Ducks1[TURNING_DUCK]->PlayEndAnimation(true));
    co_await PauseFor(2);
    FadeOut(sceneObj);
    co_await Walk(FlyTo[3], 1.5f, 1.5f);
    // Hidden as well as faded, so that the first pond is out of the way of the player's own.
    sceneObj->object->Hide();
}

Routine Game_Pondivar_Tutorial::PlayersTurn() {
    co_await Say("Pondivar_NowYou", 2);
    co_await FadeIn(sceneObj2);
    FadeIn(kindHint2);
    co_await Say("Pondivar_Identify", 4);
    co_await FadeOut(kindHint2, 3);
    co_await Say("Pondivar_Memorise", 3);
    Say("Pondivar_TapToFly", 0);
    ClickTrigger->Show();
    // A click on the trigger hides it, so its being inactive is the sign that the player tapped.
    // From then on it no longer covers the ducks.
    co_await Until([&] { return !ClickTrigger->IsActive(); });
    Run flight = StartRoutine(Startle({Ducks2.begin(), Ducks2.end()}));
    co_await flight;

    std::array<bool, Flock::MAXDUCKTYPE> watched{};
    // Just one kind is marked, and the sign shows it in two rows.
    watched[TRIED_DUCKS[TURNING_DUCK].i_duckType] = true;
    questionSign->Show(Flock::Question::Turned, watched);
    while (true) {
        Say("Pondivar_Which", 0);
        // Drops taps made during the flight or during the reply to a wrong choice. Without this,
        // such a tap would count as the next answer at once.
        tapped = -1;
        co_await Until([&] { return tapped >= 0; });
        const int duck = tapped;
        PlaySound(duck == TURNING_DUCK ? "./sounds/wings.wav" : "./sounds/splash.wav");
        StartRoutine(Ducks2[duck]->PlayEndAnimation(duck == TURNING_DUCK));
        if (duck == TURNING_DUCK) break;
        co_await Say("Pondivar_OhNo", 2);
        co_await Say("Pondivar_TryAgain", 2);
        // The loop ends before this for the turning duck, so only ducks 0 and 1 get here. They
        // never turned, and sitting them down as dealt matches how they had landed.
        Ducks2[duck]->Init(TRIED_DUCKS[duck]);
    }
    questionSign->object->Hide();
    co_await Say("Pondivar_GotIt", 2);
    co_await FadeOut(sceneObj2);
}

void Game_Pondivar_Tutorial::BlinkWatchedDucks(int times) {
    for (int duck = 0; duck <= TURNING_DUCK; ++duck) StartRoutine(Blink(Ducks1[duck]->object, 0.5f, times));
}

// Takes the ducks by value, so that the list lives as long as the routine does.
Routine Game_Pondivar_Tutorial::Startle(std::vector<Ref<Game_Pondivar_Duck>> ducks) {
    Hush();
    PlaySound("./sounds/clap.wav");
    co_await PauseFor(0.2f);
    PlaySound("./sounds/wings.wav");
    for (const auto& duck : ducks) StartRoutine(duck->Fly(2));
    // A flight of 2 seconds takes one more to return, so this leaves 0.8 seconds after the
    // landing.
    co_await PauseFor(3.8f);
}

void AddPondivarTutorial(const TutorialStage& stage) {
    using Script = Game_Pondivar_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::FlyTo[3], 470);
    script->SetSubBubble2(stage.AddBubble("DuckBubble", Script::FlyTo[0] + Vec2(0, 88), 440));

    script->sceneObj = stage.AddProps("Demonstration");
    auto shownField = AddSmallPond(script->sceneObj->object);
    // The last argument lets the ducks move while the time scale is 0. These get no click handler,
    // since only the mascot picks among them.
    for (auto& duck : script->Ducks1) duck = AddDuck(shownField, "ShownDuck", true);
    script->sceneObj2 = stage.AddProps("Attempt");
    auto field = AddSmallPond(script->sceneObj2->object);
    for (int i = 0; i < std::ssize(script->Ducks2); ++i) {
        script->Ducks2[i] = AddDuck(field, "TriedDuck" + std::to_string(i), true);
        script->Ducks2[i]->Get<Button>()->clicked += {script, &Script::Clicks, i};
    }
    script->kindHint1 = AddKindHint(stage, SHOWN_DUCKS[0].i_duckType);
    script->kindHint2 = AddKindHint(stage, TRIED_DUCKS[0].i_duckType);
    // The reduction to 0.58 sits on a parent, apart from the scale that the sign's own entrance
    // animates.
    auto signPlace = stage.object->AddChild("SignPlace", {.at = {300, 264}, .scale = 0.58f});
    script->questionSign = AddQuestionSign(signPlace, {});
    // Added to the stage's parent, so that it is not bound to the stage's own area.
    script->ClickTrigger = AddWash(stage.object->Parent(), "ClickTrigger", Color::Clear)->object;
    script->ClickTrigger->Add<Button>()->clicked += {script->ClickTrigger, &Object::Hide};
}
