/*
 * Runs a pyramid card game in which free cards are cleared in pairs and kings alone. PlayLevel
 * goes from round to round and waits for GameOver, which CheckGameOver updates after cards are
 * drawn or cleared. Taps arrive in OnCardClick and DrawCard; they change the board, which holds
 * the rules, and then call ShowBoard to bring the table and the instruction up to date. Between
 * two taps, Selection holds the place of the first card of a pair.
 */
#include "games/decision/cardovel/game_cardovel.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/decision/cardovel/cardovel_row.h"
#include "games/decision/cardovel/table/card_table.h"
#include "games/decision/cardovel/table/game_cardovel_card.h"
#include "games/decision/cardovel/table/pyramid_site.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Up to this level the player is told what to do with a king, and with the storage.
constexpr int LEVELS_WITH_HINTS = 3;
constexpr float BELOW_THE_PYRAMID = -350;

}  // namespace

void Game_Cardovel::PrepareLevel() {
    const TableRow row = LevelRow();
    Difficulty = row.Whole(CardovelRow::OPEN_SLOTS);
    c_stashCount = row.Whole(CardovelRow::STORAGE_SLOTS);
    increment = row.Whole(CardovelRow::POINTS);
    decrement = row.Whole(CardovelRow::PENALTY);
    lvlUpScore = row.Whole(CardovelRow::PASS_PERCENT);
    maxGameScore = static_cast<float>(increment * PyramidBoard::PYRAMID_CARDS * MAX_ROUND());
    topUI->scoreText->ShowNeeded(PointsToPass());
    // This field holds a moment, not a length: later it is that of the first tap, from which the
    // time to the second is measured.
    f_secondClickDuration = startRoundTime = Clock::Now();
    // Needs Difficulty and c_stashCount from the row. As the first deal happens here, PlayLevel
    // deals only from round 2 on.
    InitCards();
}

Routine Game_Cardovel::PlayLevel() {
    for (; round <= MAX_ROUND(); ++round) {
        if (round > 1) InitCards();
        // The first deal came before the event file was opened.
        if (round == 1) QueueEvent(MAXCARDSHOWN, Difficulty);
        Run announcement = StartRoutine(AnnounceRound(round));
        co_await announcement;

        QueueRoundStart();
        // CountRound leaves GameOver true, so taps do nothing during the result and the next
        // announcement. It has to be false before ShowBoard, which otherwise gives no instruction.
        GameOver = false;
        roundIsOn = true;
        ShowBoard();
        co_await Until([&] { return GameOver; });

        CountRound();
        Run result = StartRoutine(TellResult());
        co_await result;
    }
}

void Game_Cardovel::CountRound() {
    GameOver = true;
    roundIsOn = false;
    instruction->Clear();
    QueueRoundEnd();
    StoreRoundBehaviourScore();
}

Routine Game_Cardovel::TellResult() {
    const float middle = banner->band->at.y;
    if (board.IsCleared()) {
        site->Celebrate();
        // Leaves the celebrating pyramid in sight. The band returns to its height once the banner
        // is done, so that the next one isn't shown down here.
        banner->band->at.y = BELOW_THE_PYRAMID;
        StartRoutine(banner->CustomBanner(Localized("Game_RoundSolved"), 1.5f, 100));
    } else {
        StartRoutine(banner->CustomBanner(
            Localized("Game_RoundEnd") + "\n<size=56>" + Localized("CV_NoMoves") + "</size>", 1.5f, 100));
    }
    co_await Until([&] { return banner->done; });
    banner->band->at.y = middle;
}

void Game_Cardovel::InitCards() {
    site->Leave();
    // A selection kept from the last round would point at a card of the new deal.
    Selection.reset();
    board = PyramidBoard::Deal(Difficulty, c_stashCount);
    QueueEvent(MAXCARDSHOWN, Difficulty);
    table->Deal(board);
    PlaySound("./sounds/shuffle.wav");
}

void Game_Cardovel::DrawCard() {
    if (GameOver) return;
    if (board.Draw.empty()) return ShowBoard(Localized("CV_PileEmpty"));
    // Selection is a place, not a card, and drawing can put another card there. A card chosen in
    // the pyramid or the storage stays chosen, so it can be paired with the new one.
    if (Selection && Selection->Type == CardType::Draw) Selection.reset();
    board.DrawCard();
    QueueEvent(CARDPILECLICK);
    AddEventCardShown();
    CheckGameOver();
    PlaySound("./sounds/draw.wav");
    ShowBoard(RemarkOnDraw());
}

std::string Game_Cardovel::RemarkOnDraw() const {
    if (Selection) return "";
    if (board.Discard.size() == 1) return Localized("CV_PushedOut");
    const bool isFirst = std::ssize(board.Open) - std::ranges::count(board.Open, PyramidBoard::NO_CARD) == 1;
    return isFirst && level <= LEVELS_WITH_HINTS && !board.Stash.empty() ? Localized("CV_OnlyDrawn") : "";
}

void Game_Cardovel::OnCardClick(CardPlace place) {
    if (GameOver) return;
    // Worked out before the tap takes effect, because clearing, storing or deselecting changes
    // what the remark depends on.
    const std::string remark = RemarkOn(place);
    if (!board.IsFree(place)) {
        // A place that isn't free is a covered card or an empty storage slot. Tapping a covered
        // card leaves the selection as it was.
        if (place.Type == CardType::Stash && Selection) OnStashStore(place);
    } else if (!Selection) {
        OnCardSelect(place);
    } else {
        // A second tap on the selected card only deselects it. Otherwise the pair is cleared or
        // refused, and both methods read Selection, so it is reset after them.
        if (place != Selection)
            PyramidBoard::IsPair(board.At(*Selection), board.At(place)) ? ClearCardPair(place) : WrongCardPair(place);
        Selection.reset();
    }
    ShowBoard(remark);
}

std::string Game_Cardovel::RemarkOn(CardPlace tapped) const {
    if (!board.IsFree(tapped)) {
        if (tapped.Type != CardType::Stash) return Localized("CV_Covered");
        return Localized(Selection && Selection->Type == CardType::Draw ? "CV_Remember" : "CV_OnlyDrawn");
    }
    // A sum would give a stored card away.
    if (!Selection || tapped == Selection || tapped.Type == CardType::Stash || Selection->Type == CardType::Stash)
        return "";
    const int first = board.At(*Selection);
    const int second = board.At(tapped);
    if (PyramidBoard::IsPair(first, second)) return "";
    return Localized("CV_NotThirteen", std::to_string(PyramidBoard::ValueOf(first)),
                     std::to_string(PyramidBoard::ValueOf(second)));
}

void Game_Cardovel::OnCardSelect(CardPlace place) {
    // A king needs no partner, so it is cleared at once and Selection stays empty.
    if (PyramidBoard::IsKing(board.At(place))) return ClearKing(place);
    if (place.Type != CardType::Stash) {
        QueueEvent(CLICKDOWN_1, 2);
        f_secondClickDuration = Clock::Now();
    }
    Selection = place;
    PlaySound(GameSounds::TICK);
}

void Game_Cardovel::ClearKing(CardPlace place) {
    ++tally.kCount;
    QueueEvent(CLICKDOWN_1, 1);
    table->LetVanish(place);
    board.ClearCard(place);
    AddEventCardShown();
    QueueEvent(MATCHEDCORRECT);
    // A king from the drawn cards or the storage is cleared without points.
    if (place.Type == CardType::Pyramid) {
        ++tally.kingPyramidClearCount;
        Award(Truncate(increment * PairTally::SCORE_MULTIPLIER_KING), place);
    }
    CheckGameOver();
    PlaySound("./sounds/remove.wav");
}

void Game_Cardovel::ClearCardPair(CardPlace second) {
    QueueEvent(MATCHEDCORRECT);
    QueueEvent(SECONDCLICKDURACORRECT, MillisecondsSince(f_secondClickDuration));
    QueueEvent(CLICKDOWN_2, 1);
    for (CardPlace place : {*Selection, second}) table->LetVanish(place);
    board.ClearPair(*Selection, second);
    ScorePair(second, true);
    if (second.Type != CardType::Stash) AddEventCardShown();
    CheckGameOver();
    PlaySound("./sounds/remove.wav");
}

void Game_Cardovel::WrongCardPair(CardPlace second) {
    ScorePair(second, false);
    QueueEvent(SECONDCLICKDURAWRONG, MillisecondsSince(f_secondClickDuration));
    QueueEvent(CLICKDOWN_2, 0);
    for (CardPlace place : {*Selection, second}) table->CardAt(place)->Refuse();
    // The cross goes on the first card, since the lost points are shown at the second.
    Refuse(*Selection);
}

void Game_Cardovel::ScorePair(CardPlace second, bool correct) {
    const PairKind& kind = tally.CountPair(Selection->Type, second.Type, correct);
    // The fraction is cut before the sign is set: with a decrement of 15 and a loss of 0.5, 7.5
    // becomes 7 and the award is -7.
    Award(correct ? Truncate(increment * kind.gain) : -Truncate(decrement * kind.loss), second);
    if (kind.one == CardType::Pyramid && kind.other == CardType::Stash) {
        GameHeadband::MarkGraph(Localized(correct ? "StorageMatch" : "StorageMatchFail"),
                                GameHeadband::AnswerColor(correct));
    }
}

void Game_Cardovel::OnStashStore(CardPlace slot) {
    // The caller has made sure that something is selected and that the slot is empty. Only a drawn
    // card may be stored; for any other the slot gets the cross and no card moves.
    if (Selection->Type == CardType::Draw) {
        board.Store(*Selection, slot);
        ++tally.cardStoredCount;
        PlaySound("./sounds/draw.wav");
    } else {
        Refuse(slot);
    }
    Selection.reset();
}

void Game_Cardovel::Award(int amount, CardPlace second) {
    // Without this a zero, as from a level without a penalty, would float up as points.
    if (amount == 0) return;
    AddPoints(amount);
    if (amount > 0) site->CheerUp();
    points->Show(amount, table->CardAt(second)->object->WorldPosition());
}

void Game_Cardovel::Refuse(CardPlace place) {
    cross->object->SetWorldPosition(table->CardAt(place)->object->WorldPosition());
    cross->object->at.y -= Game_Cardovel_Card::SIZE.y / 4;
    cross->Flash(false);
    PlaySound("./sounds/wrong.wav");
}

// While the pile holds cards the round goes on, even if no move is left on the table. Once it is
// empty, a single counted move is enough to continue.
void Game_Cardovel::CheckGameOver() { GameOver = board.IsCleared() || (board.Draw.empty() && !board.HasCountedMove()); }

void Game_Cardovel::ShowBoard(const std::string& remark) {
    table->Show(board);
    if (Selection) table->CardAt(*Selection)->SetSelected(true);
    // An open card can be picked up by dragging only while nothing is selected, and a king not at
    // all, since a tap clears it.
    for (int slot = 0; slot < std::ssize(board.Open); ++slot)
        table->LetDragPick(slot, !Selection && !PyramidBoard::IsKing(board.Open[slot]));
    if (!GameOver) instruction->Say(remark.empty() ? Localized(InstructionKey()) : remark);
}

const char* Game_Cardovel::InstructionKey() const {
    const auto holdsKing = [&](CardPlace place) { return PyramidBoard::IsKing(board.At(place)); };
    if (!Selection && level <= LEVELS_WITH_HINTS && std::ranges::any_of(board.FreePlaces(), holdsKing))
        return "CV_King";
    if (!Selection && !board.Draw.empty()) return "CV_Pair";
    if (!Selection) {
        // A move found in this copy, whose storage is emptied, needs no stored card. If there is
        // none, the hint turns to the stored cards.
        PyramidBoard inSight = board;
        inSight.Stash.clear();
        return inSight.HasCountedMove() ? "CV_LastPairs" : "CV_StoredPair";
    }
    const bool canStore = Selection->Type == CardType::Draw && std::ranges::count(board.Stash, PyramidBoard::NO_CARD);
    return canStore ? "CV_PartnerOrStore" : "CV_Partner";
}
