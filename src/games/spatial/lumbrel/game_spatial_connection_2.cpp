#include "games/spatial/lumbrel/game_spatial_connection_2.h"

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/lumbrel_row.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// For each link and unit of relaxation.
constexpr float EXTRA_INCREMENT = 50;
/// After a round.
constexpr float PAUSE_SECONDS = 1.5f;
constexpr float TURN_BACK_SECONDS = 0.7f;
constexpr float BOARD_FADE_SECONDS = 0.3f;
/// Of the boards behind a banner, which has the colour of the dark one.
constexpr float WAITING_ALPHA = 0.2f;
/// The value of a press or release on a dot in the events.
constexpr int ON_A_DOT = 2;
/// Above the player's board, where the points hide no dot.
constexpr Vec3 POINTS_PLACE{236, 340, 0};

}  // namespace

void Game_SpatialConnection_2::PrepareLevel() {
    desk->image = level < 4 ? "./art/desk_morning.svg" : level < 8 ? "./art/desk_noon.svg" : "./art/desk_evening.svg";
    Input::SetMultiTouch(false);
    InitGame();
}

Routine Game_SpatialConnection_2::PlayLevel() {
    for (; gameRound <= MAX_ROUND(); ++gameRound) {
        if (gameRound > 1) InitGame();
        startRoundTime = Clock::Now();
        QueueRoundStart();
        StartRoutine(AnnounceRound(gameRound));
        if (gameRound > 1) co_await Seconds(1);

        Tween::Fade(g_gameObj, 1, BOARD_FADE_SECONDS);
        level == 1 && gameRound == 1 ? ShowHowToDraw() : ShowTask();
        takesStrokes = true;
        co_await Until([&] { return !takesStrokes; });

        instruction->Ask(tracing.wrongDots == 0 ? "Game_RoundCompleted" : "Game_RoundSolved");
        playerboard->StartRoutine(playerboard->TurnBack(TURN_BACK_SECONDS));
        for (const Ref<DotBoard>& board : {answerboard, playerboard}) board->StartRoutine(board->RunAlong(tracing));
        co_await Seconds(PAUSE_SECONDS - BOARD_FADE_SECONDS);
        instruction->Clear();
        Tween::Fade(g_gameObj, gameRound < MAX_ROUND() ? 0 : WAITING_ALPHA, BOARD_FADE_SECONDS);
        co_await Seconds(BOARD_FADE_SECONDS);
    }
}

void Game_SpatialConnection_2::InitGame() {
    using enum LumbrelRow::Column;
    const TableRow row = RoundRow(gameRound);
    c_colorPercent = row[TINT];
    if (gameRound == 1) {
        increment = row.Whole(POINTS);
        decrement = row.Whole(PENALTY);
        lvlUpScore = row.Whole(PASS_PERCENT);
    }
    std::vector<int> links;
    for (int line = 0; line < row.Whole(LINES); ++line) links.push_back(row.Whole(LINKS + line));

    const bool teaches = level == 1 && gameRound <= DotPattern::TEACHING_ROUNDS && links.size() == 1;
    const int side = row.Whole(SIDE);
    tracing.Begin(teaches ? DotPattern::Teaching(gameRound, side, links[0]) : DotPattern::Deal(side, links),
                  row[SECONDS_PER_LINK]);
    transformation = BoardTransformation::Draw(level, gameRound);
    answerboard->ShowPattern(tracing.pattern, transformation);
    playerboard->ShowBlank(tracing.pattern, transformation, c_colorPercent);
    changeSign->image = transformation.change;
    Tween::Fade(g_gameObj, WAITING_ALPHA, BOARD_FADE_SECONDS);
}

void Game_SpatialConnection_2::ShowTask() {
    instruction->Ask(transformation.rotation == 0 ? "Lumbrel_DrawMirrored" : "Lumbrel_DrawTurned");
}

void Game_SpatialConnection_2::ShowHowToDraw() {
    instruction->Ask("Lumbrel_HowToDraw");
    if (level > 1 || gameRound > 1) return;
    playerboard->PutHandAway();
    playerboard->StartRoutine(playerboard->ShowHowToDraw(tracing.pattern.lines[0]));
}

void Game_SpatialConnection_2::AfterFrame() {
    if (!EEG_active || !takesStrokes) return;
    EEG_timer = MoveTowards(EEG_timer, EEG_attention > 0 ? 1.0f : 0.0f, Clock::FrameTime());
    playerboard->Pose(transformation, EEG_timer);
}

void Game_SpatialConnection_2::CreateTmpLine(BoardDot dot) {
    if (!takesStrokes || tracing.StrokeDot()) return;
    QueueEvent(CLICKDOWN_1, ON_A_DOT);
    strokeWentWrong = false;
    strokePoints = 0;
    const DotTracing::Step step = tracing.Press(dot, Clock::Now());
    if (tracing.StrokeDot()) {
        playerboard->PutHandAway();
        return Answer(dot, step);
    }
    // A wrong dot that is pressed again costs nothing more, but is still wrong.
    if (step.kind == DotTracing::Step::Kind::Wrong) ScoreWrongDot();
    RefuseStart(dot);
}

void Game_SpatialConnection_2::RefuseStart(BoardDot dot) {
    const std::vector<BoardDot> ends = tracing.FreeEnds(dot);
    if (ends.empty()) return CrossOut(dot);
    // What has been drawn stays, and can't be drawn again.
    const bool isDrawn = tracing.HasLink(dot);
    instruction->Ask(isDrawn ? "Lumbrel_GoOn" : "Lumbrel_StartAtEnd");
    for (BoardDot end : ends) {
        answerboard->Pulse(end, 0.8f);
        if (isDrawn && tracing.HasLink(end)) playerboard->Pulse(end, 0.8f);
    }
}

void Game_SpatialConnection_2::CrossOut(BoardDot dot) {
    strokeWentWrong = true;
    playerboard->Cross(dot);
    instruction->Ask(tracing.FreeEnds(dot).empty() ? "Lumbrel_WrongDot" : "Lumbrel_NotNext");
}

void Game_SpatialConnection_2::CheckNearestDot(BoardDot dot) {
    if (Clock::TimeScale() > 0) Answer(dot, tracing.Reach(dot, Clock::Now()));
}

void Game_SpatialConnection_2::DrawLineDrag() {
    if (!tracing.StrokeDot()) return;
    QueueEvent(CLICKUP_1, ON_A_DOT);
    if (!strokeWentWrong && !tracing.HasLink(*tracing.StrokeDot())) ShowHowToDraw();
    tracing.Release(Clock::Now());
    playerboard->ShowTracing(tracing);
}

void Game_SpatialConnection_2::Answer(BoardDot dot, const DotTracing::Step& step) {
    using Kind = DotTracing::Step::Kind;
    if (step.kind == Kind::Nothing) return;
    if (step.kind == Kind::Wrong) {
        CrossOut(dot);
        return ScoreWrongDot();
    }

    PlaySound(step.endsLine ? "./sounds/line.wav" : GameSounds::TICK);
    playerboard->ShowTracing(tracing);
    playerboard->Pulse(dot);
    if (step.kind == Kind::Link) ScoreLink(step);
    if (tracing.IsComplete()) RoundIncrement();
}

void Game_SpatialConnection_2::ScoreLink(const DotTracing::Step& step) {
    ++i_correctCount;
    ShowTask();
    const int points = increment + Truncate(EEG_relaxation * EXTRA_INCREMENT) + step.comboBonus + step.speedBonus;
    strokePoints += points;
    UpdateScore(points, strokePoints);
    QueueEvent(CORRECTANS);
    if (step.comboBonus > 0) {
        ++totalCombos;
        StartRoutine(DelayedScore(g_comboText, Localized("Game_Combo", std::to_string(step.combo_length)), 0.5f));
    }
    if (step.speedBonus > 0) {
        ++totalSpeedBonus;
        StartRoutine(DelayedScore(g_speedText, Localized("Game_SpeedBonus"), 0.25f));
    }
}

void Game_SpatialConnection_2::ScoreWrongDot() {
    ++i_wrongCount;
    GameHeadband::MarkGraph(Localized("WrongDot"), GameHeadband::WRONG_MARK);
    QueueEvent(WRONGANS);
    PlaySound(GameSounds::WRONG);
    strokePoints = 0;
    // No praise beside a loss.
    StopRoutines<&Game_SpatialConnection_2::DelayedScore>();
    for (const Ref<Label>& bonus : {g_comboText, g_speedText}) Tween::Fade(bonus->object, 0, 0.1f);
    UpdateScore(-decrement, -decrement);
}

void Game_SpatialConnection_2::UpdateScore(int points, int shownPoints) {
    AddPoints(points);
    g_scoreText->Show(shownPoints, playerboard->object->ToWorld(POINTS_PLACE));
}

Routine Game_SpatialConnection_2::DelayedScore(Ref<Label> scoreText, std::string text, float delay) {
    co_await Seconds(delay);
    const Ref<Object> pill = scoreText->object;
    scoreText->text = text;
    pill->size.x = scoreText->PreferredSize().x + pill->size.y;
    pill->SetScale(0.8f);
    Tween::Scale(pill, 1, 0.15f, {.ease = Ease::Out});
    pill->Get<OpacityGroup>()->alpha = 1;
    Tween::Fade(pill, 0, 1, {.ease = Ease::In});
}
