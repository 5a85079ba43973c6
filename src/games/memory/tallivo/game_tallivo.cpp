#include "games/memory/tallivo/game_tallivo.h"

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/input/input.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/tallivo/board/pair_table.h"
#include "games/memory/tallivo/tallivo_row.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float FADE_SECONDS = 0.5f;
constexpr float CORRECTION_SECONDS = 3;
/// The value of both events of a click.
constexpr int CLICK_VALUE = 2;

}  // namespace

void Game_Tallivo::PrepareLevel() {
    Input::SetMultiTouch(false);
    topUI->UpdateLevel(level, gameRound);
    increment = RoundRow(gameRound).Whole(TallivoRow::POINTS);
    lvlUpScore = RoundRow(gameRound).Whole(TallivoRow::PASS_POINTS);
    goalText->text = Localized("Game_PointsToPass", std::to_string(lvlUpScore));
    instructions->Say(goalText->text);
}

Routine Game_Tallivo::PlayLevel() {
    for (; displayRound < MAX_ROUND(); ++displayRound) {
        Run round = StartRoutine(PlayRound());
        co_await round;
    }
    Tween::Fade(table->pairRow, 0, FADE_SECONDS);
    instructions->Say(goalText->text);
}

Routine Game_Tallivo::PlayRound() {
    QueueEvent(ROUNDNUM, displayRound + 1);
    QueueEvent(ROUNDSTART);
    topUI->UpdateRound(displayRound + 1, MAX_ROUND());
    topUI->UpdateLevel(level, gameRound);
    LevelUpdate();
    QueueEvent(NUMOFLETTER, static_cast<int>(board.Numbers.size()));

    table->ShowPairs(board);
    instructions->Ask("Tallivo_Memorise");
    Done = false;
    DoneButton->Show();
    co_await Until([&] { return Done; });

    DoneButton->Hide();
    instructions->Clear();
    QueueEvent(board.b_findImage ? FINDIMAGES : FINDNUM);
    table->FadeOutChildren(board, FADE_SECONDS);
    co_await Seconds(FADE_SECONDS);

    instructions->Ask("Tallivo_Restore");
    table->Offer(board);
    m_bFreezeMovement = false;
    PickUp({});
    co_await Until([&] { return board.Guess() == 0; });

    m_bFreezeMovement = true;
    Run judging = StartRoutine(Judge());
    co_await judging;
    co_await NextFrame();
    QueueEvent(ROUNDEND);
}

void Game_Tallivo::LevelUpdate() {
    using enum TallivoRow::Column;
    const TableRow row = RoundRow(gameRound);
    board = PairBoard::Deal(row.Whole(PAIRS), row.Whole(PICTURE_SETS), row[FIND_IMAGE] == 1);
}

Routine Game_Tallivo::Judge() {
    const bool allRight = board.cards == board.Wanted();
    const int earned = board.RightCards() * increment;
    AddPoints(earned);
    levelScore = static_cast<float>(sessionScore);
    QueueEvent(allRight ? CORRECTANS : WRONGANS);
    ++(allRight ? c_correct : c_wrong);
    if (allRight) IncrementSubLevel();

    instructions->Clear();
    table->ShowVerdict(board);
    if (earned > 0) points->Show(earned, mark->object->ToWorld({-240, -80, 0}));
    mark->Flash(allRight, FADE_SECONDS);
    co_await Seconds(FADE_SECONDS);
    if (allRight) co_return;
    table->ShowCorrections(board);
    instructions->Ask("Tallivo_Correction");
    co_await Seconds(CORRECTION_SECONDS);
}

void Game_Tallivo::IncrementSubLevel() {
    if (gameRound == MAXSUBLVL || ++gameRound < MAXSUBLVL) return;
    if (level == MAX_LEVEL || sessionScore <= lvlUpScore) return;
    gameRound = 1;
    ++level;
}

void Game_Tallivo::EventEnd() { QueueGameOver(c_correct, c_wrong); }

std::optional<PairBoard::Place> Game_Tallivo::PlaceOf(Row row, int index) const {
    const Row inSight = board.b_findImage ? Row::Numbers : Row::Images;
    if (m_bFreezeMovement || row == inSight) return std::nullopt;
    return PairBoard::Place{row == Row::Options, index};
}

void Game_Tallivo::OnClick(Row row, int index) {
    const auto place = PlaceOf(row, index);
    if (!place) return;
    if (Selection && !(Selection->Option && place->Option)) return PutDown(*place);
    if (board.ItemAt(*place) == PairBoard::EMPTY) return;
    if (!place->Option) QueueEvent(CLICKDOWN_1, CLICK_VALUE);
    PickUp(place);
}

void Game_Tallivo::OnDragBegin(Row row, int index, Pointer pointer) {
    const auto place = PlaceOf(row, index);
    if (m_bFreezeMovement) return;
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
    if (Selection->Option && board.ItemAt(place) == PairBoard::EMPTY) QueueEvent(CLICKDOWN_2, CLICK_VALUE);
    board.Move(*Selection, place);
    // An option that has left the tray is not told that its drag has ended.
    table->OnOptionDragEnd();
    PickUp({});
}
