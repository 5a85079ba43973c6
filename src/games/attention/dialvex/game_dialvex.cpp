/*
 * Runs a memory game in which the player learns a combination and dials it into a lock.
 * `PlayLevel` leads each round through `ShowCombination`, `ProcessLock` and `CoinsShower`, and
 * waits for each to end. Meanwhile `Done`, `JudgeEntry`, `Clear` and `Hint` respond to the player
 * and steer those routines through shared fields such as `uS_TimeLeftCode` and `b_IsHinted`. The
 * round and the score are also kept outside the object, so that a level left halfway resumes at
 * the round it had reached.
 */
#include "games/attention/dialvex/game_dialvex.h"

#include <cmath>
#include <map>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/storage/settings.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/factory_manager.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/timer.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/attention/dialvex/coin.h"
#include "games/attention/dialvex/dialvex_row.h"
#include "games/attention/dialvex/lock/entry_list.h"
#include "games/attention/dialvex/lock/lock.h"
#include "server/profile.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The longest that the combination is shown, at first and as a hint.
constexpr int CODE_SECONDS = 60;
constexpr int SHOWER_COINS = 70;
constexpr float WHEEL_SECONDS = 0.5f;

/// How far a level had come when it was left.
struct Standing {
    int uS_RoundNo = 0;
    int uS_Score = 0;
    // Whether this round's points for opening the lock have been given.
    bool b_IncreOnce = false;
};

/// Of that user in the level being played, until it ends or the app quits.
Standing& KeptStanding(int userId) {
    // Being static, the map outlives the scene. A pair that it doesn't hold yet gets a new
    // standing, with round 0 and no points.
    static std::map<std::pair<int, int>, Standing> standings;
    return standings[{userId, Game::startlevel}];
}

}  // namespace

void Game_Dialvex::PrepareLevel() {
    // Kept for `WhenDestroyed`, which must file the standing under the same user even if the
    // profile has changed by then.
    userId = Profile::userId;
    uS_RoundNo = KeptStanding(userId).uS_RoundNo;
    b_IncreOnce = KeptStanding(userId).b_IncreOnce;
    AddPoints(KeptStanding(userId).uS_Score);
    ShowRound();
}

// A restart forgets the standing, and leaving in mid-level stores it. After a finished level
// `PlayLevel` has already cleared it.
void Game_Dialvex::WhenDestroyed() {
    if (b_restart) {
        KeptStanding(userId) = {};
    } else if (gameOngoing) {
        KeptStanding(userId) = {uS_RoundNo, sessionScore, b_IncreOnce};
    }
    Game::WhenDestroyed();
}

Routine Game_Dialvex::PlayLevel() {
    // The round isn't set to 0 here, because `PrepareLevel` may have restored a later one.
    for (; uS_RoundNo < MAX_ROUND(); ++uS_RoundNo) {
        ShowRound();
        if (uS_RoundNo > 0) co_await Announce(Localized("QDVX_Round", std::to_string(uS_RoundNo + 1)));
        SetUpRound();
        Run learning = StartRoutine(ShowCombination());
        co_await learning;
        Run dialling = StartRoutine(ProcessLock());
        co_await dialling;
        Run shower = StartRoutine(CoinsShower());
        co_await shower;

        // The last round has no banner and no second award. Three rounds thus give five
        // increments: three for opening the lock and two for completing a round.
        if (uS_RoundNo + 1 == MAX_ROUND()) continue;
        co_await Announce(Localized("QDVX_RoundComplete"));
        Score(uS_Increment);
        // This waits until the round is over. If the player leaves during the shower, the round is
        // played again later, and the kept flag prevents a second award for opening its lock.
        b_IncreOnce = false;
    }
    KeptStanding(userId) = {};
}

void Game_Dialvex::ShowRound() {
    topUI->UpdateRound(uS_RoundNo + 1, MAX_ROUND());
    topUI->UpdateLevel(level, uS_RoundNo + 1);
}

Seconds Game_Dialvex::Announce(const std::string& text) {
    StartRoutine(banner->CustomBanner(text, 1, 150));
    return Seconds(1);
}

void Game_Dialvex::SetUpRound() {
    QueueEvent(ROUNDNUM, uS_RoundNo);
    QueueEvent(ROUNDSTART);
    gameEvent.push_back(TrackingDataClass::AddEvent(0, gameType(), STARTFADE, 0));

    const TableRow row = RoundRow(uS_RoundNo + 1);
    const int step = row.Whole(DialvexRow::STEP);
    const std::vector<LockNumber> code = LockNumber::DrawCombination(row.Whole(DialvexRow::LENGTH), step);
    // `front` needs at least one number, hence the lower limit of 1 for LENGTH in
    // `DialvexRow::Check`.
    SafeLock->SetCombination(code, step, code.front().StartOfDial(level == 1));
    codeList->Show(code);
}

Routine Game_Dialvex::ShowCombination() {
    instruction->Ask("QDVX_Learn");
    doneButton->Show();
    ComboDisplay->object->Show();
    ComboDisplay->blocksInput = true;
    Tween::Fade(ComboDisplay->object, 1, 1, {.ease = Ease::Out});
    // The counter is a member so that `Done` can end the loop by setting it to 0. The decrement
    // then makes it -1, which is why the test is for more than 0. The loop notices this when its
    // current second is over.
    for (uS_TimeLeftCode = CODE_SECONDS; uS_TimeLeftCode > 0; --uS_TimeLeftCode) {
        // With 45 seconds left the timer stands at 0.75.
        codeTimer->updateTimer(0, static_cast<float>(uS_TimeLeftCode) / CODE_SECONDS);
        co_await Seconds(1);
    }

    instruction->Clear();
    Tween fade = Tween::Fade(ComboDisplay->object, 0, 1, {.ease = Ease::Out});
    co_await fade;
    doneButton->Hide();
    ComboDisplay->object->Hide();
}

void Game_Dialvex::Done() {
    uS_TimeLeftCode = 0;
    PlaySound("./sounds/press.wav");
}

Routine Game_Dialvex::ProcessLock() {
    ToggleParent->object->Show();
    Tween::Rotate(wheel, -180, WHEEL_SECONDS);
    Tween::Fade(wheel, 0, WHEEL_SECONDS);
    StartRoutine(Approach(ToggleParent, 1, 1, 0.05f));
    while (!SafeLock->b_isUnlocked) {
        // The dial can't be turned while a hint is open.
        ToggleParent->interactable = !b_IsHinted;
        Guide();
        co_await NextFrame();
    }
    ToggleParent->interactable = false;
    // `Guide` skips a line equal to the last one, so without this the next round could begin with
    // no instruction.
    guidance.clear();
    instruction->Clear();
    mark->Flash(true);
    PlaySound("./sounds/open.wav");
    // The exchange sets the flag and gives its old value, so the award comes once a round, even if
    // the round is resumed.
    if (!std::exchange(b_IncreOnce, true)) Score(uS_Increment);
}

void Game_Dialvex::JudgeEntry() {
    if (SafeLock->b_isUnlocked) return;
    // The lock is still shut at this point, so an entry as long as the combination must be wrong.
    // A shorter one only clicks.
    const bool isComplete = SafeLock->List_Input.size() == SafeLock->List_UnlockCombination.size();
    PlaySound(isComplete ? GameSounds::WRONG : "./sounds/press.wav");
    if (isComplete) mark->Flash(false);
}

// The bubble of a dial that is being turned stands where the line does.
void Game_Dialvex::Guide() {
    // The first case that holds wins: an open hint comes before everything else, and a dial in
    // motion before the verdict on the entry.
    const std::string line = b_IsHinted                  ? Localized("QDVX_TapOn")
                             : SafeLock->IsBeingTurned() ? ""
                             : SafeLock->InputIsWrong()  ? Localized("QDVX_Wrong")
                             : SafeLock->List_Input.empty()
                                 ? Localized("QDVX_TurnFrom", std::to_string(SafeLock->NumberAtMark()))
                                 : Localized("QDVX_Turn");
    // This runs every frame, so the instruction is touched only when the line changes.
    if (std::exchange(guidance, line) == line) return;
    if (line.empty()) {
        instruction->Clear();
    } else {
        instruction->Say(line);
    }
}

void Game_Dialvex::Clear() {
    PlaySound("./sounds/press.wav");
    SafeLock->ResetInput();
}

void Game_Dialvex::EveryFrame() {
    if (gameOngoing && Clock::TimeScale() > 0 && Input::KeyPressed(Key::A) && Settings::GetBool("test_aids"))
        SafeLock->Unlock();
}

Routine Game_Dialvex::CoinsShower() {
    FactoryManager::SpawnObjects(CoinPrefab, SpawnArea, SHOWER_COINS, GameArea, true);
    // Each coin destroys itself below the screen, so the area is empty once the last has gone.
    // Anything else placed there would hold up the round.
    co_await Until([&] { return GameArea->ChildCount() == 0; });
    // A hint may still be open when the shower ends. Its routines are stopped before the flag and
    // the card are reset, since they would go on changing both. This also has to come before the
    // `Approach` below, which would otherwise be stopped too.
    StopRoutines<&Game_Dialvex::HintCombination>();
    StopRoutines<&Game_Dialvex::Approach>();
    b_IsHinted = false;
    ComboDisplay->object->Hide();
    Tween::Rotate(wheel, 0, WHEEL_SECONDS);
    Tween::Fade(wheel, 1, WHEEL_SECONDS);
    Run fade = StartRoutine(Approach(ToggleParent, 0, 3, 0.01f));
    co_await fade;
    ToggleParent->object->Hide();
}

void Game_Dialvex::Hint() {
    // While the card is in sight, another tap costs nothing and starts no second routine.
    if (ComboDisplay->object->IsActive()) return;
    PlaySound("./sounds/press.wav");
    Score(-HINT_COST);
    StartRoutine(HintCombination());
}

// The touch that ends a hint is not meant for the dial, even if the card has faded by itself before.
Routine Game_Dialvex::HintCombination() {
    // Touches during a pause don't count.
    const auto isTouched = [] { return Input::FingerPressed() && Clock::TimeScale() > 0; };
    b_IsHinted = true;
    ComboDisplay->object->Show();
    Run fadeIn = StartRoutine(Approach(ComboDisplay, 1, 3, 0.05f));
    co_await fadeIn;

    const float fadeTime = Clock::Now() + CODE_SECONDS;
    co_await Until([&] { return isTouched() || Clock::Now() >= fadeTime; });
    Run fadeOut = StartRoutine(Approach(ComboDisplay, 0, 3, 0.05f));
    // If the card faded because its time ran out, the dial stays locked here until a touch comes.
    co_await Until([&] { return isTouched(); });
    b_IsHinted = false;
    co_await fadeOut;
    ComboDisplay->object->Hide();
}

void Game_Dialvex::Score(int change) {
    AddPoints(change);
    points->Show(change, pointsPlace->WorldPosition());
}

// Covers a share of the remaining distance in each frame, so it slows down towards the end. At
// rate 3 and 0.02 seconds a frame the share is 6%: from 0 to 1 it goes to 0.06, then 0.1164. The
// rest would never quite reach zero, so within `near` the loop ends and the exact value is set.
Routine Game_Dialvex::Approach(Ref<OpacityGroup> group, float alpha, float rate, float near) {
    // Input is blocked from the start of a fade in, and let through from the start of a fade out.
    group->blocksInput = alpha > 0;
    while (std::abs(group->alpha - alpha) > near) {
        group->alpha = Lerp(group->alpha, alpha, rate * Clock::FrameTime());
        co_await NextFrame();
    }
    group->alpha = alpha;
}
