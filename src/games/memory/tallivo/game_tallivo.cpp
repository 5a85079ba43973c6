/*
 * Runs the play: each round shows the pairs until Done is set, fades one half, lets the player
 * refill it, and judges it. PlayLevel awaits PlayRound, which awaits JudgeRound, while clicks and
 * drags change the board through PlaceOf, PickUp and PutDown. The two sides meet in Done, in
 * m_bFreezeMovement, which lets touches count only while gaps are being filled, and in
 * board.Guess(), which ends the wait when it falls to 0.
 */
#include "games/memory/tallivo/game_tallivo.h"

#include <utility>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/tallivo/board/pair_table.h"
#include "games/memory/tallivo/tallivo_row.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Of half of the board, and of the verdict.
constexpr float FADE_SECONDS = 0.5f;
constexpr float CORRECTION_SECONDS = 3;
/// In which the pairs go, at the end of either.
constexpr float LEAVING_SECONDS = 0.15f;
constexpr float NEWS_SECONDS = 2;
constexpr size_t MOST_PAIRS_BESIDE_CAT = 5;
constexpr float CAT_FADE_SECONDS = 0.15f;
/// The value of both events of a click.
constexpr int CLICK_VALUE = 2;

}  // namespace

void Game_Tallivo::PrepareLevel() {
    Input::SetMultiTouch(false);
    topUI->UpdateLevel(level, gameRound);
    // Both values come from the row the play starts with. IncrementSubLevel moves the row and
    // level on without touching them, so points per pair and the mark stay the same.
    increment = RoundRow(gameRound).Whole(TallivoRow::POINTS);
    lvlUpScore = RoundRow(gameRound).Whole(TallivoRow::PASS_POINTS);
    instructions->Say(Goal());
}

std::string Game_Tallivo::Goal() const {
    if (!HasReachedMark()) return Localized("Tallivo_Goal", std::to_string(lvlUpScore - sessionScore));
    // Counts the coming round too: with a MAX_ROUND of 10 and a displayRound of 3, seven are left.
    // After PlayLevel's loop none is, and the text says that the level is passed.
    const int roundsLeft = MAX_ROUND() - displayRound;
    return roundsLeft > 0 ? Localized("Tallivo_Bonus", std::to_string(roundsLeft)) : Localized("Result_Passed");
}

Routine Game_Tallivo::PlayLevel() {
    for (; displayRound < MAX_ROUND(); ++displayRound) {
        Run round = StartRoutine(PlayRound());
        co_await round;
    }
    instructions->Say(Goal());
}

Routine Game_Tallivo::PlayRound() {
    QueueEvent(ROUNDNUM, displayRound + 1);
    QueueEvent(ROUNDSTART);
    topUI->UpdateRound(displayRound + 1, MAX_ROUND());
    topUI->UpdateLevel(level, gameRound);
    // Deals the new board first, since the event, the table, MakeWay and the routines below all go
    // by it.
    LevelUpdate();
    QueueEvent(NUMOFLETTER, static_cast<int>(board.Numbers.size()));

    table->ShowPairs(board);
    MakeWay();
    // Cleared before the wait below, which would otherwise end at once on the click of the round
    // before.
    Done = false;
    goalText->text = Goal();
    DoneButton->Show();
    StartRoutine(FillGoalBar());
    Run lines = StartRoutine(AskToMemorise());
    Run links = table->StartRoutine(table->GoThroughPairs(board.Numbers.size()));
    co_await Until([&] { return Done; });
    lines.Stop();
    links.Stop();

    DoneButton->Hide();
    instructions->Clear();
    QueueEvent(board.b_findImage ? FINDIMAGES : FINDNUM);
    table->FadeOutChildren(board, FADE_SECONDS);
    co_await Seconds(FADE_SECONDS);

    instructions->Ask("Tallivo_Restore");
    table->Offer(board);
    if (HasWideRow()) Tween::Fade(cat->object, 0, CAT_FADE_SECONDS);
    m_bFreezeMovement = false;
    // With nothing picked, this draws the empty gaps and the options for the first time in the
    // round.
    PickUp({});
    // Filling the last gap ends the round at once, whether the items are right or wrong.
    co_await Until([&] { return board.Guess() == 0; });

    m_bFreezeMovement = true;
    Run judging = StartRoutine(JudgeRound());
    co_await judging;
    co_await NextFrame();
    QueueEvent(ROUNDEND);
}

bool Game_Tallivo::HasWideRow() const { return board.Numbers.size() > MOST_PAIRS_BESIDE_CAT; }

void Game_Tallivo::MakeWay() {
    corners->SetActive(!HasWideRow());
    cat->object->Parent()->at = HasWideRow() ? CAT_PLACE_BELOW : CAT_PLACE;
}

Routine Game_Tallivo::FillGoalBar() {
    const float from = goalBar->value;
    const float to = Ratio(static_cast<float>(sessionScore), static_cast<float>(lvlUpScore));
    for (float time = 0; time < 1; time += Clock::FrameTime()) {
        goalBar->value = Lerp(from, to, SmoothStep(time));
        co_await NextFrame();
    }
    // The loop's last frame stops short of the goal, so the end value is set outright.
    goalBar->value = to;
}

Routine Game_Tallivo::AskToMemorise() {
    // Reading the flag also clears it, so the news is told once. PlayRound stops this routine when
    // the player is done, even in the middle of the news.
    if (std::exchange(hasNews, false)) {
        instructions->Say(level > startlevel ? Localized("Tallivo_Skip") : Goal());
        co_await Seconds(NEWS_SECONDS);
    }
    instructions->Ask("Tallivo_Memorise");
}

void Game_Tallivo::LevelUpdate() {
    using enum TallivoRow::Column;
    const TableRow row = RoundRow(gameRound);
    board = PairBoard::Deal(row.Whole(PAIRS), row.Whole(PICTURE_SETS), row[FIND_IMAGE] == 1);
}

Routine Game_Tallivo::JudgeRound() {
    const bool allRight = board.cards == board.Wanted();
    // Right cards count even in a faulty round: 3 of them at 70 points earn 210.
    const int earned = board.RightCards() * increment;
    // Taken before the points are added, so the cheer starts only in the round that crosses the
    // mark.
    const bool hadPassed = HasReachedMark();
    AddPoints(earned);
    levelScore = static_cast<float>(sessionScore);
    if (!hadPassed && HasReachedMark()) {
        cheer->Show();
        hasNews = true;
    }
    QueueEvent(allRight ? CORRECTANS : WRONGANS);
    ++(allRight ? c_correct : c_wrong);
    if (allRight) IncrementSubLevel();

    instructions->Clear();
    Tween::Fade(cat->object, 1, CAT_FADE_SECONDS);
    table->StartRoutine(table->ShowVerdict(board, FADE_SECONDS));
    if (earned > 0) points->Show(earned, pointsPlace->WorldPosition());
    mark->Flash(allRight, FADE_SECONDS);
    if (allRight) {
        cat->Play("Jump");
    } else {
        co_await Seconds(FADE_SECONDS);
        table->ShowCorrections(board);
        instructions->Ask("Tallivo_Correction");
    }
    // A faultless round ends 0.5 seconds after judging, 0.35 here and 0.15 for leaving. A faulty
    // one takes 3.5: 0.5 for the verdict, then 2.85 and 0.15.
    co_await Seconds((allRight ? FADE_SECONDS : CORRECTION_SECONDS) - LEAVING_SECONDS);
    Tween::Fade(table->pairRow, 0, LEAVING_SECONDS);
    co_await Seconds(LEAVING_SECONDS);
}

// A faultless round leads to the next row. On reaching MAXSUBLVL the level rises and the rows
// start again at 1, but only below MAX_LEVEL and with a score above lvlUpScore; otherwise the play
// stays on that row, as the first test then returns each time. JudgeRound adds the points before
// it calls this.
void Game_Tallivo::IncrementSubLevel() {
    if (gameRound == MAXSUBLVL || ++gameRound < MAXSUBLVL) return;
    if (level == MAX_LEVEL || sessionScore <= lvlUpScore) return;
    gameRound = 1;
    ++level;
    hasNews = true;
}

Game::Outcome Game_Tallivo::Judge() const {
    Outcome judged = Game::Judge();
    if (level > startlevel) judged.line = Localized("Tallivo_Skip");
    return judged;
}

void Game_Tallivo::EventEnd() { QueueGameOver(c_correct, c_wrong); }

std::optional<PairBoard::Place> Game_Tallivo::PlaceOf(Row row, int index) const {
    // The half that stayed in sight takes no touches. In the other half, the index is that of the
    // pair.
    const Row inSight = board.b_findImage ? Row::Numbers : Row::Images;
    if (m_bFreezeMovement || row == inSight) return std::nullopt;
    return PairBoard::Place{row == Row::Options, index};
}

void Game_Tallivo::OnClick(Row row, int index) {
    const auto place = PlaceOf(row, index);
    if (!place) return;
    // Clicking a second option picks that one instead of exchanging the two. Clicking the picked
    // gap again exchanges it with itself, which simply lets it go.
    if (Selection && !(Selection->Option && place->Option)) return PutDown(*place);
    if (board.ItemAt(*place) == PairBoard::EMPTY) return;
    if (!place->Option) QueueEvent(CLICKDOWN_1, CLICK_VALUE);
    PickUp(place);
}

void Game_Tallivo::OnDragBegin(Row row, int index, Pointer pointer) {
    const auto place = PlaceOf(row, index);
    if (m_bFreezeMovement) return;
    // A drag from an empty gap or from the half in sight clears the selection, so OnDrop finds
    // nothing to put down.
    PickUp(place && board.ItemAt(*place) != PairBoard::EMPTY ? place : std::nullopt);
    if (!Selection) return;
    table->BeginDrag(board.ItemAt(*Selection), board.b_findImage);
    table->OnOptionDrag(pointer);
}

void Game_Tallivo::OnDrop(Row row, int index) {
    if (const auto place = PlaceOf(row, index); place && Selection) PutDown(*place);
}

void Game_Tallivo::PickUp(std::optional<PairBoard::Place> place) {
    Selection = place;
    table->ShowGaps(board, Selection);
}

void Game_Tallivo::PutDown(PairBoard::Place place) {
    // Asked before Move fills the gap. Selection must be set here, which both callers check.
    if (Selection->Option && board.ItemAt(place) == PairBoard::EMPTY) QueueEvent(CLICKDOWN_2, CLICK_VALUE);
    board.Move(*Selection, place);
    // An option that has left the tray is not told that its drag has ended.
    table->OnOptionDragEnd();
    // Move may have taken the picked option off the list, so its index must not be used again.
    PickUp({});
}
