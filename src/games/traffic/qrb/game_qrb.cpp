/*
 * Runs the rounds at the bus stop until the time is used up. PlayLevel is the main loop and
 * expects the first InitGame to have run: it advances the game frame by frame until EndRound sets
 * goalReached, has ClearLevel empty the street, and then prepares the next round. The counter
 * round runs on through the whole game, while gameRound starts again with each new level and picks
 * the row of rules. Points gather in levelScore, which is held against lvlUpScore.
 */
#include "games/traffic/qrb/game_qrb.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/traffic/small_points.h"
#include "games/traffic/qrb/qrb_row.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

Routine Game_QRB::PlayLevel() {
    QueueRoundStart();
    // Set once for all rounds, not for each. Clearing the street and the countdown cost no time,
    // since only the inner loop lowers it.
    for (float f_timer = MAX_TIME;;) {
        // This changes no request; it refreshes the lamp, the mark on the next bus and the
        // instruction for the round that begins.
        RequestStop(b_stopPress);
        while (!goalReached && f_timer > 0) {
            co_await NextFrame();
            // A frame of zero length, as when the clock stands still, moves neither the game nor
            // the timer.
            if (Clock::FrameTime() > 0) GameUpdate();
            f_timer = std::max(f_timer - Clock::FrameTime(), 0.0f);
            topUI->UpdateTimer(f_timer);
        }
        if (f_timer <= 0) break;

        Run clearing = StartRoutine(ClearLevel());
        co_await clearing;
        ++round;
        InitGame();
        QueueRoundStart();
        banner->countdownText->text = Localized("Game_RoundNumber", std::to_string(round));
        banner->StartCountdown(true);
        co_await Until([&] { return banner->done; });
    }
    instruction->Clear();
    QueueEvent(ROUNDEND);
}

void Game_QRB::InitGame() {
    using enum QrbRow::Column;
    // gameRound can grow past MAXSUBLVL while the mark is missed; the last row then serves for
    // every further round.
    const TableRow row = RoundRow(std::min(gameRound, MAXSUBLVL));
    rules = {.f_passengerToNxtLvl = row.Whole(GOAL),
             .f_busPercent = row[BUS_CHANCE],
             .f_busTiming = row[VEHICLE_SECONDS],
             .f_PassengerTiming = row[PASSENGER_SECONDS],
             .f_busNumShown = row[SHOWN_SECONDS],
             .fullBuses = row[FULL_BUSES] == 1};
    // Points, penalties and the pass mark are read in a level's first round and hold for all its
    // rounds, so the target does not shift while levelScore gathers.
    if (gameRound == 1) {
        increment = row.Whole(POINTS);
        decrement = row.Whole(EMPTY_STOP_PENALTY);
        decrementPassenger = row.Whole(LEAVER_PENALTY);
        lvlUpScore = row.Whole(PASS_POINTS);
    }
    routes = BusRoutes::Deal(row.Whole(NUMBERS));
    c_passengerAmt = 0;
    goalReached = false;
    f_spawnCarTimer = f_spawnPassengerTimer = 0;

    if (round == 1) topUI->UpdateTimer(MAX_TIME);
    topUI->UpdateRound(round, 0);
    topUI->UpdateLevel(level, gameRound);
    busStopText->text = fmt::format("{}", fmt::join(routes.busStopNumber, " · "));
    ShowBoarded();
    ShowGoal();
}

void Game_QRB::QueueRoundStart() {
    const int numbers = static_cast<int>(routes.busStopNumber.size());
    QueueEvent(ROUNDNUM, round);
    QueueEvent(ROUNDSTART);
    QueueEvent(NUMOFBUSROUTE, numbers);
    QueueEvent(SIMILARBUSROUTE, routes.finalSimilar());
    QueueEvent(NUMOFBUSNUM, routes.finaldigitNum());
    QueueEvent(NUMOFPASSTONXTLVL, rules.f_passengerToNxtLvl);
    QueueEvent(MAXNUMOFBUSNUM, numbers);
}

void Game_QRB::EndRound() {
    QueueEvent(ROUNDEND);
    goalReached = true;
    // gameRound is raised before the test, so with a MAXSUBLVL of 4 the mark is first checked at
    // the end of the third round. Whoever misses it stays in the level and is checked again after
    // each further round.
    if (++gameRound < MAXSUBLVL || !HasReachedMark()) return;

    completedLevel = level;
    levelScore = 0;
    // On the highest level the score starts afresh but gameRound does not, so play goes on under
    // the last row's rules.
    if (level == MAX_LEVEL) return;
    gameRound = 1;
    ++level;
}

Routine Game_QRB::ClearLevel() {
    constexpr float FADE_SECONDS = 0.3f;
    std::vector<Ref<Object>> leftOver;
    // Both lists are emptied before the first wait. Otherwise AfterFrame, which walks the
    // passengers, could still reach objects that are handed to the pool below.
    for (const auto& vehicle : std::exchange(trafficList, {})) leftOver.push_back(vehicle->object);
    for (const auto& passenger : std::exchange(passengerList, {})) leftOver.push_back(passenger->object);

    // A wait of 0.7 s and a fade of 0.3 s make one second in all.
    co_await Seconds(1 - FADE_SECONDS);
    for (const Ref<Object>& thing : leftOver) Tween::Fade(thing, 0, FADE_SECONDS);
    co_await Seconds(FADE_SECONDS);
    for (const Ref<Object>& thing : leftOver) PoolManager::Destroy(thing);
    RequestStop(false);
}

void Game_QRB::StopButtonClick() {
    if (!gameOngoing) return;
    QueueEvent(CLICKDOWN_1, 2);
    if (IsBusAtStop()) {
        Remark("Qrb_Busy", trafficList.front(), Palette::Deep);
        remarkEnd = 0;
        return;
    }
    PlaySound("./sounds/bell.wav");
    // Without this a remark still running would hide the new state of the request, as RequestStop
    // redraws the instruction right away.
    remarkEnd = 0;
    RequestStop(!b_stopPress);
}

void Game_QRB::RequestStop(bool requested) {
    b_stopPress = requested;
    stopButton->color = requested ? Color::White : LAMP_OFF;
    MarkNextBus();
    ShowInstruction();
}

void Game_QRB::Remark(const std::string& key, Ref<Game_QRB_Bus> bus, Color color) {
    constexpr float REMARK_SECONDS = 2.5f;
    remark = Localized(key, std::to_string(bus->i_busNum));
    remarkColor = color;
    remarkEnd = Clock::Now() + REMARK_SECONDS;
}

void Game_QRB::ShowInstruction() {
    // During a halt the last remark stays up however long ago it was made.
    const bool remarks = halt || Clock::Now() < remarkEnd;
    instruction->Get<Picture>()->color = remarks ? remarkColor : Palette::Deep;
    instruction->Keep(remarks ? remark : Localized(b_stopPress ? "Qrb_Requested" : "Qrb_Ask"));
}

void Game_QRB::ShowBoarded() {
    const int goal = rules.f_passengerToNxtLvl;
    // Passengers beyond the goal are not shown: 7 aboard with a goal of 5 count as 5.
    passengerText->text = OutOf(std::min(c_passengerAmt, goal), goal);
}

std::string Game_QRB::GoalSoFar() const { return OutOf(Truncate(levelScore), lvlUpScore); }

void Game_QRB::ShowGoal() {
    goalText->text = GoalSoFar();
    goalText->color = HasReachedMark() ? Palette::Right : Palette::Ink;
}

void Game_QRB::Score(int points, Vec3 place) {
    AddPoints(points);
    // This has to precede ShowGoal, which shows the new sum and colours it by the mark. Penalties
    // come in as negative points and lower the sum in full.
    levelScore += static_cast<float>(points);
    ShowGoal();
    scoreTxt->Show(points, place);
    PlaySound(points > 0 ? "./sounds/board.wav" : GameSounds::WRONG);
}

void Game_QRB::AfterFrame() {
    if (!EEG_active) return;
    const bool rises = !passengerList.empty() && EEG_attention > 0;
    // Attention is the speed of the reveal: at 0.5 hidden bubbles take 2 s to show fully. Without
    // attention or passengers they are gone again within 1 s.
    revealed = Clamp01(revealed + Clock::FrameTime() * (rises ? EEG_attention : -1));
    for (const auto& passenger : passengerList) passenger->bubble->alpha = revealed;
}

Game::Outcome Game_QRB::Judge() const {
    if (HasReachedMark()) return Game::Judge();
    // A level completed earlier still counts as passed when the mark of the current one is missed.
    if (completedLevel > 0) return {.passed = true, .level = completedLevel};
    // The score in the header can be higher, since it never falls below 0.
    return {.level = level, .line = Localized("Qrb_GoalMissed", GoalSoFar())};
}

void Game_QRB::EventEnd() { QueueGameOver(c_correct, c_wrong); }
