/*
 * Runs a slot machine game in which tokens pay for spins and perfect recall wins tokens back.
 * `PlayLevel` repeats a round while tokens are left: it reads the round's row, offers the number
 * of frames, spins and asks, then closes the round. `BeforeSpin` takes the cost and `AfterAnswers`
 * adds the prize, so `CloseRound` finds the final count and only has to show it. A level is
 * completed by enough perfect rounds or by the session's score.
 */
#include "games/memory/spinvora/game_spinvora.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/progress/main_game.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "games/memory/spinvora/spinvora_row.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

/// What a level asks for. Each lights a lamp.
constexpr int PERFECT_ROUNDS = Game::MAXSUBLVL - 1;
// `CloseRound` lights `PERFECT_ROUNDS - toGo` lamps, so the two counts have to agree.
static_assert(PERFECT_ROUNDS == SlotMachine::LAMPS);

constexpr float PURSE_X = -444;
constexpr float SECONDS_PER_TOKEN = 0.12f;
constexpr float FLIGHT_SECONDS = 0.6f;

}  // namespace

void Game_Spinvora::PrepareLevel() {
    // Has to come first, because `ShowChoice` needs the costs and `numOfItem` from the row.
    ReadRow();
    ShowChoice(activeFrames);
    instruction->Say(Localized("Spinvora_Goal", std::to_string(PERFECT_ROUNDS)));
}

Routine Game_Spinvora::PlayLevel() {
    do {
        LevelUpdate();
        // A new row may allow fewer frames than were chosen last, so the choice is cut to what it
        // allows.
        SetFrames(std::min(activeFrames, numOfItem));
        Run recall = StartRoutine(SpinAndRecall(SlotBoard::MOST_OPTIONS, showDuration));
        co_await recall;
        Run close = StartRoutine(CloseRound());
        co_await close;
        ++displayRound;
    } while (tokens > 0);
}

Routine Game_Spinvora::CloseRound() {
    closing = true;
    machine->ShowButtons();
    machine->StartRoutine(machine->ShowBalloons(IsPerfect() ? 2 * showDuration : showDuration));
    if (IsPerfect()) {
        // Runs beside the jackpot, so the tokens fly while it plays.
        StartRoutine(PayOut(Reward()));
        // Asked before `CountPerfectRound`, which may complete the last level and so change the
        // answer.
        const bool hadPassed = LastLevelIsCompleted();
        const int toGo = CountPerfectRound();
        // The prize is already in `tokens`. With a prize of 3 and a count of 3, nothing was left
        // before it.
        const bool wasLastChance = tokens <= Reward();
        instruction->Say(Localized(wasLastChance ? "Spinvora_Saved" : "Spinvora_Won", std::to_string(Reward())));
        Run jackpot = StartRoutine(Jackpot(showDuration / 10, showDuration / 10));
        co_await jackpot;
        machine->LightLamps(PERFECT_ROUNDS - toGo);
        if (toGo > 0) {
            instruction->Say(Localized("Spinvora_ToGo", std::to_string(toGo)));
        } else if (!hadPassed) {
            // Reached when this round has completed a level. After the last one there is no next
            // level, so the cabinet stays.
            instruction->Ask("Spinvora_PlayOn");
            if (!LastLevelIsCompleted()) machine->StartRoutine(machine->ChangeCabinet(showDuration));
        }
    } else {
        instruction->Say(Localized(tokens > 0 ? "Spinvora_Missed" : "Spinvora_NoTokens", std::to_string(tokens)));
    }
    co_await Seconds(showDuration);
    closing = false;
    machine->SetAlpha(1);
    EndRecall();
    QueueRoundEnd();
}

void Game_Spinvora::AfterFrame() {
    SlotGame::AfterFrame();
    ArrangeDeck();

    // The token for an early stop counts for as long as it can be won.
    const bool bonus = spinning && !stopping;
    // `bonus` adds as 1 or 0: a prize of 3 reads 4 until the stop and 3 from then on.
    prizeText->text = Localized("Spinvora_Prize", std::to_string(rewards[activeFrames - FEWEST_FRAMES] + bonus));
}

void Game_Spinvora::ArrangeDeck() {
    buttonLights->SetActive(MayChoose() || machine->answerGroup->IsActive());
    frameChoice->SetActive(MayChoose());
    costText->object->SetActive(MayChoose());
    prizeText->object->SetActive(MayChoose() || spinning);
    prizeText->fontSize = spinning ? 52 : 40;
    const bool alone = !MayChoose() && !spinning;
    // This is reached on every frame, and without the check both tweens would start anew each
    // time.
    if (alone == purseIsAlone) return;
    purseIsAlone = alone;
    // On its way back it would cross the buttons.
    Tween::Move(purse, {alone ? 0 : PURSE_X, 0}, alone ? 0.15f : 0);
    Tween::Scale(purse, alone ? 1.25f : 1, 0.15f);
}

void Game_Spinvora::ReadRow() {
    using enum SpinvoraRow::Column;
    topUI->UpdateRound(displayRound, 0);
    topUI->UpdateLevel(level, gameRound);
    machine->LightLamps(gameRound - 1);
    const TableRow row = RoundRow(gameRound);
    showDuration = row[SHOW_SECONDS];
    // Adding the difference sets the count to exactly the start value. `PrepareLevel` and
    // `PlayLevel` both read the first row, and the second time this adds 0.
    if (displayRound == 1) AddTokens(row.Whole(START_TOKENS) - tokens);
    // What follows holds for the whole level and is taken from its first row, so later rounds keep
    // those values.
    if (gameRound > 1) return;

    numOfItem = row.Whole(MOST_FRAMES);
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(LEVEL_UP_POINTS);
    for (int i = 0; i < std::ssize(costs); ++i) {
        rewards[i] = row.Whole(REWARDS + i);
        costs[i] = row.Whole(COSTS + i);
    }
    SetReels(row.Whole(REELS));
}

void Game_Spinvora::LevelUpdate() {
    ReadRow();
    QueueRoundStart(numOfItem);
}

void Game_Spinvora::SetFrames(int num) {
    // Refuses a choice outside the choosing phase and one for a button that is still locked.
    if (!MayChoose() || num > numOfItem) return;
    PlaceFrames(num);
    answerChance = num;
    ShowChoice(num);

    // If the tokens do not exceed the cost, none will be left after this spin.
    instruction->Ask(tokens > Cost() ? "Spinvora_Choose" : "Spinvora_LastChance");
}

void Game_Spinvora::ShowChoice(int num) {
    costText->text = Localized("Cost", std::to_string(costs[num - FEWEST_FRAMES]));
    // The buttons have to be in ascending order, the first standing for `FEWEST_FRAMES`. `frames`
    // is raised in the body's last line, after its other uses.
    for (int frames = FEWEST_FRAMES; const Ref<Button>& button : itemButtons) {
        button->object->SetActive(frames <= numOfItem);
        locks[frames - FEWEST_FRAMES]->SetActive(frames > numOfItem);
        button->Get<ButtonLook>()->SetColors(frames++ == num ? ButtonColors::Selected : ButtonColors::Deck);
    }
}

void Game_Spinvora::BeforeSpin() {
    AddTokens(-Cost());
    instruction->Ask("Spinvora_StopEarly");
}

void Game_Spinvora::AfterAnswers() {
    if (sessionScore >= lvlUpScore && level < MAX_LEVEL) {
        CompleteLevel();
        LevelUpdate();
    }
    // Added without `AddTokens`, so the purse shows the old count until the tokens from `PayOut`
    // land.
    if (IsPerfect()) tokens += Reward();
}

Game::Outcome Game_Spinvora::Judge() const {
    // One completed level is enough to pass, even if the tokens ran out afterwards.
    if (completedLevel > 0)
        return {.passed = true, .level = completedLevel, .line = tokens > 0 ? "" : Localized("Spinvora_PassedFirst")};
    return {.level = level, .line = Localized("Spinvora_NoTokens")};
}

// Gives how many perfect rounds the level still needs. If `MAX_ROUND()` were 4, three of them
// would give 2, 1 and 0, and the third completes the level. On the highest level `gameRound` then
// stays at its maximum, so further perfect rounds give 0 and complete nothing again.
int Game_Spinvora::CountPerfectRound() {
    if (gameRound == MAX_ROUND() || ++gameRound < MAX_ROUND()) return MAX_ROUND() - gameRound;
    if (level < MAX_LEVEL) gameRound = 1;
    CompleteLevel();
    return 0;
}

// It is stored at once, since a good player's session lasts until its time limit.
void Game_Spinvora::CompleteLevel() {
    // Has to be taken before `level` is raised. On the highest level both end up the same.
    completedLevel = level;
    level = std::min(level + 1, MAX_LEVEL);
    maxlevel = std::max(maxlevel, level);
    // Without a `MainGame` the level still rises here, but nothing is stored.
    if (Ref<MainGame> progress = MainGame::instance) {
        progress->SaveGameCompletedLevel(gameID, completedLevel);
        progress->SaveGameLevel(gameID, level);
        progress->UpdateScore(gameID);
    }
}

void Game_Spinvora::AddTokens(int count) {
    tokens += count;
    ShowTokens(tokens);
}

void Game_Spinvora::ShowTokens(int count) { tokenText->text = Localized("Token", std::to_string(count)); }

// Expects the prize to be in `tokens` already. With 5 before and 3 won, `tokens` is 8 and the
// flights show 6, 7 and 8. The count is read anew for each flight, so it must not change until the
// last has started.
Routine Game_Spinvora::PayOut(int count) {
    for (int flying = 1; flying <= count; ++flying) {
        StartRoutine(FlyToken(tokens - count + flying));
        co_await Seconds(SECONDS_PER_TOKEN);
    }
}

// All flights last equally long, so they land in the order of their start and the shown count only
// rises.
Routine Game_Spinvora::FlyToken(int tokensThen) {
    Ref<Object> token = PoolManager::Spawn(wonToken, machine->cabinet->WorldPosition());
    Tween flight = Tween::Move(token, {}, FLIGHT_SECONDS, {.ease = Ease::In});
    co_await flight;
    PoolManager::Destroy(token);
    ShowTokens(tokensThen);
}
