/*
 * Runs a level round by round. PlayRound sets up a board, announces it, shows it, and then steps
 * the fades once a frame until `gameOver` is set; after that it counts the round and announces the
 * result. LevelUpdate then either moves on to the next round or ends the level.
 */
#include "games/memory/tilvane/game_tilvane.h"

#include <array>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "gameframework/hud/timer.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/memory/tilvane/tilvane_row.h"

using enum TrackEventType;

// During a round the fades take the headband's values themselves.
void Game_Tilvane::EveryFrame() {
    if (!banner->done) Game::EveryFrame();
}

Routine Game_Tilvane::PlayLevel() {
    QueueEvent(STARTFADE);
    while (!sessionOver) {
        Run round = StartRoutine(PlayRound());
        co_await round;
        LevelUpdate();
    }
}

Routine Game_Tilvane::PlayRound() {
    LevelInit();
    Run announcement = StartRoutine(AnnounceRound(gameRound));
    co_await announcement;

    BeginShowPhase();
    while (!gameOver) {
        FadeStep();
        co_await NextFrame();
    }

    PlaySound(GameSounds::RIGHT);
    co_await Seconds(0.5f);
    // Must come before LevelUpdate, which raises `gameRound`, as the events and scores belong to
    // the round just played.
    CountRound();
    Run verdict = StartRoutine(AnnounceRoundEnd(i_wrongPerRound == 0));
    co_await verdict;
}

void Game_Tilvane::CountRound() {
    roundIsOn = false;
    i_totalTilesPerLevel += dealer.numPairs;
    QueueRoundEnd();
    StoreRoundBehaviourScore(gameRound - 1);
}

void Game_Tilvane::LevelInit() {
    roundScore = i_correctPerRound = i_wrongPerRound = totalClick = totalAvailClick = 0;
    AssignDifficulty();
    InitBoard();
    // `gameOver` is still true, so the tiles' own EveryFrame leaves the symbols hidden during the
    // announcement.
    ShowBoardSymbols(false);
    timer->updateTimer(0, 1);

    // One and three quarter turns are listed twice, so each is twice as likely as none or two. A
    // pick of index 4 gives one quarter turn: the board is rotated by 90 degrees and code 2 is
    // queued.
    constexpr std::array QUARTER_TURNS = {0, 1, 2, 3, 1, 3};
    constexpr std::array TURN_CODES = {0, 2, 3, 1};
    const int quarterTurns = rotateBoard ? QUARTER_TURNS[Chance::Below(QUARTER_TURNS.size())] : 0;
    board->rotation = 90 * static_cast<float>(quarterTurns);
    ++i_totalOrientationChange;

    QueueEvent(CURRENTLVL, level);
    QueueEvent(BOARDDEPTH, maxNumberLayer + 1);
    QueueEvent(ROTATIONOFBOARD, TURN_CODES[quarterTurns]);
}

void Game_Tilvane::AssignDifficulty() {
    using enum TilvaneRow::Column;
    // Rounds 1, 2 and 3 take rows 1, 3 and 5.
    const TableRow row = RoundRow(2 * gameRound - 1);
    fadeDuration = row[SHOW];
    fadeDuration2 = row[REVEAL];
    fadeDuration3 = row[SHOW_PER_PAIR];
    rotateBoard = row.Whole(TURN) == 1;
    dealer = {.numPairs = row.Whole(PAIRS),
              .numSymbols = row.Whole(SYMBOLS),
              .boardX = row.Whole(COLUMNS),
              .boardY = row.Whole(ROWS),
              .boardZ = row.Whole(LAYERS)};
    // Points, penalty and pass mark come from the first round's row and hold for the whole level.
    if (gameRound > 1) return;
    increment = row.Whole(POINTS);
    decrement = row.Whole(PENALTY);
    lvlUpScore = row.Whole(PASS_PERCENT);
}

void Game_Tilvane::BeginShowPhase() {
    // Taken after the announcement, so that it doesn't count towards the time taken.
    startRoundTime = Clock::Now();
    tappedEarly = false;
    QueueEvent(ROUNDNUM, gameRound);
    QueueEvent(ROUNDSTART);
    QueueEvent(TILESAMT, CheckTotalTile());
    ShowBoardSymbols(true);
    gameOver = false;
    roundIsOn = true;
}

void Game_Tilvane::QueueRoundEnd() {
    QueueEvent(NUMOFCLICK, totalClick);
    QueueEvent(NUMOFAVAILTILE, totalAvailClick);
    QueueEvent(CORRECTPAIRMATCH, i_correctPerRound);
    QueueEvent(WRONGPAIRMATCH, i_wrongPerRound);
    QueueEvent(ROUNDSCORE, roundScore);
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void Game_Tilvane::LevelUpdate() {
    sessionOver = gameRound >= MAX_ROUND();
    if (!sessionOver) MarkRound(++gameRound);
}
