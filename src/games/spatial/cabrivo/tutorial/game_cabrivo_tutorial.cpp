/*
 * Teaches the game on a town of two by three junctions. The mascot introduces the parts, leads the
 * player along a fixed way without fuel, explains fuel and jams, and then lets the player try
 * until an attempt succeeds. Clicks on the view go to `SetClick`, and the routines wait for
 * `tapped` to hold a junction they accept. `town` and `taxi` carry the state between them, and
 * `ShowTown` resets both before each new run.
 */
#include "games/spatial/cabrivo/tutorial/game_cabrivo_tutorial.h"

#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/cabrivo/view/fuel_pump.h"
#include "games/spatial/cabrivo/view/town_view.h"
#include "shell/kit/kit.h"
#include "shell/mascot/speech_bubble.h"

namespace {

constexpr Vec2 TEACHERS_POST{320, -240};

constexpr Town::Place TAXI_STAND{0, 0};
constexpr Town::Place JAM_PLACE{0, 1};
constexpr Town::Place FUEL_PLACE{0, 2};
constexpr Town::Place PASSENGER_PLACE{1, 1};
constexpr Town::Place END_POINT{1, 2};

/// A junction that the player is asked to tap, and where the mascot stands to point at it.
struct GuidedStop {
    const char* key;
    Town::Place junction;
    Vec2 mascot;
};

// Each stop is a neighbour of the one before, beginning at the taxi stand. The jam's junction is
// still blank on this lap.
constexpr std::array<GuidedStop, 3> GUIDED_STOPS = {{{"Cabrivo_TapToMove", JAM_PLACE, {-90, -140}},
                                                     {"Cabrivo_TapPassenger", PASSENGER_PLACE, {130, -10}},
                                                     {"Cabrivo_TapToFinish", END_POINT, {130, 190}}}};

// Just enough with the refill. The jam comes first and leaves 3 − 1 − 1 = 1, the fuel spot makes
// it 1 − 1 + 3 = 3, and three more moves by way of the passenger end at 0. Going straight from the
// jam to the passenger leaves 0, short of the destination.
constexpr int LESSON_FUEL = 3;
/// Two more than the move to it costs. With less, this town could not be solved.
constexpr int LESSON_REFILL = 3;

}  // namespace

// Rebuilds the town as well, so that a repeated tutorial does not begin with the taxi and the
// passenger as they were left.
void Game_Cabrivo_Tutorial::ReInit() {
    ResetMascot();
    sceneObj->object->Hide();
    sceneObj2->object->Hide();
    ShowTown(false);
}

Routine Game_Cabrivo_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(4);
    co_await Say("Cabrivo_Train", 6);
    co_await Say("Tutorial_GuideAlong", 4);
    Run lesson = StartInTurn(Introduce(), LeadTheWay(), ExplainFuel(), PlayersTurn());
    co_await lesson;

    // Not awaited, so the pump fades together with the town.
    FadeOut(sceneObj2);
    co_await FadeOut(sceneObj);
    UseMainBubble();
    ChangeExitText(true);
    co_await ReturnToPost(2, MIRRORED);
    co_await Say("Cabrivo_Ready", 3);
    Say("Cabrivo_PressDone", 0);
}

Routine Game_Cabrivo_Tutorial::Introduce() {
    UseSubBubble();
    StepAside(TEACHERS_POST, 0, MIRRORED);
    co_await FadeIn(sceneObj, 3);
    const std::array<std::pair<const char*, Ref<Object>>, 3> lessons = {
        {{"Cabrivo_YouDrive", view->Car},
         {"Cabrivo_EndPoint", view->At(END_POINT).Entity},
         {"Cabrivo_Passengers", view->At(PASSENGER_PLACE).Entity}}};
    for (const auto& lesson : lessons) {
        PointOut(lesson.second);
        co_await Say(lesson.first, 4);
    }
}

Routine Game_Cabrivo_Tutorial::LeadTheWay() {
    UseSubBubble2();
    for (const GuidedStop& stop : GUIDED_STOPS) {
        const Town::Place next = stop.junction;
        co_await Walk(stop.mascot, 0.8f, 1);
        subSpeechBubble2->at = stop.mascot + Vec2(100, 0);
        Say(stop.key, 0);
        view->ShowOverlay(taxi, next);
        // Forgets an earlier tap, which could otherwise answer this request. Taps on other
        // junctions do not end the wait below.
        tapped.reset();
        StartRoutine(Clicking(0.5f));
        co_await PauseFor(1);
        co_await Until([&] { return tapped == next; });

        Hush();
        Express(MascotAction::R_DOWN, 0);
        Run drive = StartRoutine(DriveTo(next));
        co_await drive;
    }
    PlaySound("./sounds/success.wav");
    co_await Say("Cabrivo_WellDone", 1);
    UseSubBubble();
    co_await Walk(TEACHERS_POST, 1, 2);
}

Routine Game_Cabrivo_Tutorial::ExplainFuel() {
    co_await Say("Cabrivo_Advanced", 4);
    pump->Show(LESSON_FUEL);
    FadeIn(sceneObj2);
    PointOut(pump->FuelText->object);
    // Runs beside the speech, which goes on without waiting for it.
    StartRoutine(FlashFuel());
    co_await Say("Cabrivo_EveryMove", 5);
    co_await Say("Cabrivo_BeforeEmpty", 3);

    Hush();
    // The guided lap has moved the taxi and taken the passenger, so the town is set up anew, now
    // with the fuel spot and the jam.
    ShowTown(true);
    co_await PauseFor(1);
    PointOut(view->At(FUEL_PLACE).Entity);
    co_await Say("Cabrivo_FuelSpot", 4);
    Hush();
    co_await PauseFor(1);
    PointOut(view->At(JAM_PLACE).Entity);
    co_await Say("Cabrivo_Jam", 5);
    Hush();
    co_await PauseFor(1);
    co_await Say("Cabrivo_SameAgain", 3);
    co_await Say("Cabrivo_WithEverything", 4);
}

Routine Game_Cabrivo_Tutorial::FlashFuel() {
    constexpr float SECONDS = 4;
    const Color calm = pump->FuelText->color;
    for (float time = 0; time < SECONDS; time += Clock::RealFrameTime()) {
        // Swings to the warning colour and back in two seconds, so twice in all.
        pump->FuelText->color = Lerp(calm, Palette::Wrong, PingPong(time, 1.0f));
        co_await NextFrame();
    }
    // The last frame may fall in the middle of a swing, so the colour is put back exactly.
    pump->FuelText->color = calm;
}

Routine Game_Cabrivo_Tutorial::PlayersTurn() {
    while (true) {
        Run attempt = StartRoutine(Attempt());
        co_await attempt;
        if (solved) break;
        PlaySound("./sounds/fail.wav");
        co_await Say("Cabrivo_UsedUp", 3);
        co_await Say("Tutorial_LetsTryAgain", 1);
        // Brings back the passenger, the fuel spot and the jam, which `DriveTo` takes off the
        // town, and the taxi to its stand.
        ShowTown(true);
        PointOut(view->At(FUEL_PLACE).Entity);
    }
    PlaySound("./sounds/success.wav");
    co_await Say("Cabrivo_Completed", 3.5f);
}

Routine Game_Cabrivo_Tutorial::Attempt() {
    Say("Cabrivo_GoAhead", 0);
    solved = false;
    int fuel = LESSON_FUEL;
    // Each pass is one move. The body books the jam or the refill, and the loop step takes 1 for
    // the move itself. `solved` is set before that step, so arriving with the last unit still
    // counts.
    for (pump->Show(fuel); fuel > 0 && !solved; pump->Show(--fuel)) {
        view->FindJunctionOverlay(taxi);
        tapped.reset();
        // Taps on junctions that no road leads to from the taxi are ignored.
        co_await Until([&] { return tapped && town.Leads(taxi, *tapped); });
        // Read before the drive, because `DriveTo` blanks the junction on arrival.
        const Town::Kind ahead = town.KindAt(*tapped);
        Run drive = StartRoutine(DriveTo(*tapped));
        co_await drive;

        if (ahead == Town::TYPE_JAM) fuel -= Town::JAM_PENALTY;
        if (ahead == Town::TYPE_FUEL) fuel += LESSON_REFILL;
        // A blank junction means that the passenger was picked up. Reaching the destination
        // earlier does not end the attempt.
        solved = taxi == END_POINT && town.KindAt(PASSENGER_PLACE) == Town::TYPE_BLANK;
        // By way of the fuel spot, this is the right way.
        if (taxi == END_POINT && !solved) Say("Cabrivo_PickUp", 0);
        if (ahead == Town::TYPE_PASSENGER) Say("Cabrivo_ToThePin", 0);
    }
}

void Game_Cabrivo_Tutorial::PointOut(Ref<Object> thing) { ring->Around(thing, 4); }

Routine Game_Cabrivo_Tutorial::DriveTo(Town::Place junction) {
    PlaySound("./sounds/move.wav");
    // `exchange` hands the old place to the view and moves `taxi` at once, before the drive is
    // seen to end. The pause below lasts as long as the drive.
    view->Drive(std::exchange(taxi, junction), junction, 1);
    co_await PauseFor(1);

    const Town::Kind met = town.KindAt(junction);
    if (met == Town::TYPE_BLANK || met == Town::TYPE_DESTINATION) co_return;
    PlaySound(TownView::SoundOf(met));
    // Clears jams too, so driving back over one costs only the move, unlike in `TaxiRide`, where a
    // jam stays.
    town.Put(Town::TYPE_BLANK, junction);
    view->Take(junction);
}

void Game_Cabrivo_Tutorial::ShowTown(bool withFuelAndJam) {
    constexpr Town::Place UNBUILT{1, 0};
    town = Town({2, 3});
    // With both its roads closed, {1, 0} cannot be reached. The stand is left with one exit, to
    // the junction where the jam will be, so nobody can drive round it.
    town.SetRoad(UNBUILT, TAXI_STAND, false);
    town.SetRoad(UNBUILT, PASSENGER_PLACE, false);
    taxi = town.StartPos = TAXI_STAND;
    town.Put(Town::TYPE_PASSENGER, PASSENGER_PLACE);
    town.Put(Town::TYPE_DESTINATION, END_POINT);
    if (withFuelAndJam) {
        town.Put(Town::TYPE_JAM, JAM_PLACE);
        town.Put(Town::TYPE_FUEL, FUEL_PLACE);
    }
    // Comes last, so that the view gets the finished town.
    view->Show(town);
}

void AddCabrivoTutorial(const TutorialStage& stage) {
    using Script = Game_Cabrivo_Tutorial;
    auto script = stage.AddTutorial<Script>(TEACHERS_POST, 440);
    script->SetSubBubble2(
        AddSpeechBubble(stage.object, "PointingBubble", {.size = {330, 0}}, {.color = Palette::White, .fontSize = 32}));

    script->sceneObj = stage.AddProps("Lesson");
    // The size gives 210 by 210 for each junction of the lesson town, and the 1 equals its single
    // passenger.
    script->view = AddTownView(script->sceneObj->object, {.at = {-140, 0}, .size = {420, 630}}, 6, 1);
    script->view->unscaled = true;
    script->view->clicked += {script, &Script::SetClick};
    script->sceneObj2 = stage.AddProps("LessonPump");
    script->pump = AddFuelPump(script->sceneObj2->object, {.at = {-450, 0}, .scale = 0.66f});
    script->pump->unscaled = true;
    // Belongs to the stage and not to a set of props, as it has to ring things in the town and on
    // the pump.
    script->ring = AddBlinkingRing(stage.object);
}
