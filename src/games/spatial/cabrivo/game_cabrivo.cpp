/*
 * Runs a level as a chain of towns, each driven until all is delivered, the fuel is gone or the
 * player resets. PlayLevel is the main loop: it announces a round, waits for Drive, and then
 * restarts the same town, deals the next or ends. The stage holds what was dealt, and the ride
 * holds the changing position, fuel and passengers. A tap only sets MoveTo, and Drive picks it up,
 * waits for the car and lets Arrive apply what it meets. PrepareLevel must come before PlayLevel,
 * which starts with a town already dealt.
 */
#include "games/spatial/cabrivo/game_cabrivo.h"

#include <algorithm>
#include <span>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "games/spatial/cabrivo/cabrivo_row.h"
#include "games/spatial/cabrivo/view/fuel_pump.h"
#include "games/spatial/cabrivo/view/town_view.h"
#include "shell/kit/texts.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float MOVE_SECONDS = 0.5f;
constexpr float TOWN_FADE_SECONDS = 0.3f;
constexpr float NEWS_SECONDS = 1.5f;
/// Between two rounds it stands over the town, where there is little room.
constexpr Vec3 ABOVE_THE_TOWN{0, 474, 0};
constexpr float BANNER_SCALE = 0.55f;
/// The value of a tap on a junction in the events.
constexpr int ON_A_JUNCTION = 2;

}  // namespace

Routine Game_Cabrivo::PlayLevel() {
    QueueStage();
    banner->HangBandAt(view->object->ToWorld(ABOVE_THE_TOWN), BANNER_SCALE);
    while (true) {
        Tween::Fade(view->object, 1, TOWN_FADE_SECONDS);
        Run announcement = StartRoutine(AnnounceRound(displayRound));
        co_await announcement;
        Run drive = StartRoutine(Drive());
        co_await drive;
        // A restart counts as a new round to display but not as a cleared town. The stage stays as
        // dealt, so no stage events are queued again.
        if (Reset) {
            ++displayRound;
            BeginRide();
            continue;
        }

        QueueEvent(ROUNDEND);
        ResetButton->Hide();
        // Without a reset, a ride that ends uncleared has run out of fuel, and that ends the
        // level.
        if (!ride.IsCleared()) break;
        Run clearing = StartRoutine(ClearStage());
        co_await clearing;
        ++displayRound;
        InitWorld();
        QueueStage();
    }
    banner->TakeBandBack();
    instruction->Ask(HasReachedMark() ? "Game_GoalReached" : "Cabrivo_OutOfFuel");
}

void Game_Cabrivo::PrepareLevel() {
    // It tells how the level ends, which holds for all.
    ingameInstruction->Show();
    InitWorld();
}

void Game_Cabrivo::InitWorld() {
    // Beyond the last listed stage its row is used again: with a MAXSUBLVL of 10, both the 10th
    // and the 13th town use row 10. The count only grows in ClearStage.
    const int gameRound = std::min(i_correctCount + 1, MAXSUBLVL);
    const TableRow row = RoundRow(gameRound);
    increment = row.Whole(CabrivoRow::POINTS);
    if (gameRound == 1) lvlUpScore = row.Whole(CabrivoRow::PASS_POINTS);
    topUI->UpdateLevel(level, gameRound);
    // Needs the increment and the goal set above, since it divides one by the other.
    ShowGoal();

    stage = TaxiStage::Deal(row);
    view->Show(stage.town);
    oneWayLegend->SetActive(stage.town.HasOneWayRoad());
    fuelLegend->SetActive(stage.attempts.back().fuelSpotsAndJams > 0);
    BeginRide();
}

void Game_Cabrivo::ShowGoal() {
    constexpr float PITCH = 50;
    goalText->text =
        HasReachedMark() ? Localized("Game_GoalReached") : Localized("Cabrivo_Goal", std::to_string(lvlUpScore));
    Localize(howItEnds, HasReachedMark() ? "Cabrivo_PlayOn" : "Cabrivo_HowItEnds");
    // Rounds up to whole towns: a goal of 250 at 100 points each needs 349 / 100 = 3. There can't
    // be more than there are pins.
    const int towns = std::min((lvlUpScore + increment - 1) / increment, static_cast<int>(goalPins.size()));
    for (int i = 0; i < std::ssize(goalPins); ++i) {
        goalPins[i]->object->SetActive(i < towns);
        goalPins[i]->object->at.x = PlaceInRow(i, towns, PITCH);
        // Pins of cleared towns are solid, the others faint.
        goalPins[i]->color.a = i < i_correctCount ? 1 : 0.25f;
    }
}

// Starts the dealt stage from its beginning, both for a new town and after a reset.
void Game_Cabrivo::BeginRide() {
    Reset = false;
    ride = TaxiRide::Begin(stage);
    view->Restore();
    pump->Show(ride.Fuel);
}

// The first town is dealt before play begins, and less is told of it.
void Game_Cabrivo::QueueStage() {
    const bool isFirst = displayRound == 1;
    const auto side = static_cast<int16_t>(stage.town.size.x);
    // Each attempt at dealing the town is queued as a round start of its own, except for the first
    // town, where only the last attempt is. The passengers come from the ride, so BeginRide has to
    // run before this.
    for (const TaxiStage::Attempt& attempt : std::span(stage.attempts).last(isFirst ? 1 : stage.attempts.size())) {
        QueueEvent(ROUNDNUM, displayRound);
        QueueEvent(ROUNDSTART);
        if (!isFirst) QueueEvent(MATRIXSIZE, std::vector{side, side});
        QueueEvent(NUMOFJAM, attempt.fuelSpotsAndJams);
        QueueEvent(PPLTOPICKUP, ride.Passengers);
        QueueEvent(PROXIMITYOFNEIGH, attempt.promixity);
    }
    if (!isFirst) QueueEvent(EXTRAFUELS, stage.ExtraFuel);
}

Routine Game_Cabrivo::Drive() {
    ResetButton->Show();
    Started = true;
    // The very first ride of level 1 shows the player which junction to tap.
    if (level == 1 && displayRound == 1) view->PointAt(stage.route.at(1));
    while (!Reset && !ride.IsCleared() && ride.Fuel > 0) {
        view->FindJunctionOverlay(ride.PlayerPos);
        instruction->Ask(Task());
        co_await Until([&] { return Reset || MoveTo; });
        // Half a step of tolerance: if the clock's sum falls a hair short of the full time, the
        // wait would otherwise last one step more.
        const float arrival = Clock::Now() + MOVE_SECONDS - Clock::STEP / 2;
        co_await Until([&] { return Reset || Clock::Now() >= arrival; });
        // MoveTo is certain to hold a junction here, because without a reset the first wait ends
        // only when it does.
        if (!Reset) Arrive(*MoveTo);
        // Also after a reset, or the new ride would begin with the old move.
        MoveTo.reset();
    }
    Started = false;
    instruction->Clear();
}

void Game_Cabrivo::OnJunctionClick(Town::Place junction) {
    // Only a direct neighbour in one of the four directions counts, and only while taps are taken.
    if (!TakesTaps() || std::ranges::count(Town::DIRECTIONS, junction - ride.PlayerPos) == 0) return;
    QueueEvent(CLICKDOWN_1, ON_A_JUNCTION);
    if (ride.town.Leads(ride.PlayerPos, junction)) {
        // Before the pump, so that it shows the fuel after departure. The position stays at the
        // old junction until Arrive, and the drive below starts from there.
        ride.Depart();
        MoveTo = junction;
        pump->Show(ride.Fuel);
        view->Drive(ride.PlayerPos, junction, MOVE_SECONDS);
        PlaySound("./sounds/move.wav");
    } else if (ride.town.Leads(junction, ride.PlayerPos)) {
        view->ShowNoEntry(ride.PlayerPos, junction);
        PlaySound("./sounds/no_entry.wav");
    }
}

void Game_Cabrivo::Arrive(Town::Place junction) {
    const int fuelBefore = ride.Fuel;
    const Town::Kind met = ride.Arrive(junction);
    if (met == Town::TYPE_PASSENGER || met == Town::TYPE_FUEL) {
        view->Take(junction);
        PlaySound(TownView::SoundOf(met));
    } else if (met == Town::TYPE_JAM) {
        view->Nudge(junction);
        PlaySound(TownView::SoundOf(met));
    }
    // Compares only what the stop itself changed, since Depart came earlier. Going from 3 to 8
    // shows 5, and a plain junction shows nothing.
    if (ride.Fuel == fuelBefore) return;
    pump->Show(ride.Fuel);
    points->Show(ride.Fuel - fuelBefore, pump->object->ToWorld({-20, 240, 0}));
}

Routine Game_Cabrivo::ClearStage() {
    // Has to happen before the next InitWorld, which picks its row by this count.
    ++i_correctCount;
    AddPoints(increment);
    levelScore = static_cast<float>(sessionScore);
    view->Nudge(ride.PlayerPos);
    view->LetPassengersOut(ride.PlayerPos);
    view->StartRoutine(view->Cheer(ride.PlayerPos));
    points->Show(increment, view->object->ToWorld({0, 140, 0}));
    PlaySound("./sounds/success.wav");
    StartRoutine(banner->CustomBanner(Localized("Cabrivo_StageClear"), NEWS_SECONDS, 100));
    // The town starts to fade at 1.2 seconds and is gone at 1.5, just as the news ends. PlayLevel
    // fades the next one in.
    co_await Seconds(NEWS_SECONDS - TOWN_FADE_SECONDS);
    Tween::Fade(view->object, 0, TOWN_FADE_SECONDS);
    co_await Seconds(TOWN_FADE_SECONDS);
}

// The first case that fits wins, so a dead end comes before all other advice.
const char* Game_Cabrivo::Task() const {
    if (ride.town.Exits(ride.PlayerPos).empty()) return "Cabrivo_DeadEnd";
    // Only before the first move, while the tank is still as full as at the start.
    if (HasReachedMark() && ride.Fuel == stage.StartFuel) return "Cabrivo_PlayOn";
    // Drive asks only while the ride isn't cleared, so standing at the destination means that
    // passengers are still waiting.
    if (ride.PlayerPos == ride.town.destination) return "Cabrivo_PassengersFirst";
    return ride.Passengers > 0 ? "Cabrivo_PickUp" : "Cabrivo_ToThePin";
}

// There is no count of wrong answers in this game, hence the 0.
void Game_Cabrivo::EventEnd() { QueueGameOver(i_correctCount, 0); }
