/*
 * Runs a level of the dot game round by round. PrepareLevel deals the first round; PlayLevel deals
 * the later ones, opens the board to strokes and waits until takesStrokes falls. Meanwhile the
 * stroke handlers pass dots to the shared tracing, whose steps go through Answer to sounds, boards
 * and score. The link that completes the tracing ends the round through RoundIncrement, which
 * lowers takesStrokes and so lets PlayLevel go on. InitGame must come before anything that reads
 * tracing or transformation.
 */
#include "games/spatial/lumbrel/game_spatial_connection_2.h"

#include <algorithm>
#include <utility>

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
/// The value of a press or release on a dot in the events.
constexpr int ON_A_DOT = 2;
/// Where the banner hides hardly a dot, until the verdict.
constexpr float ABOVE_THE_DOTS = 270;
// From a dot to the bonuses of its link. The points show between them.
constexpr float COMBO_ABOVE = 90;
constexpr float SPEED_BELOW = -45;

}  // namespace

void Game_SpatialConnection_2::PrepareLevel() {
    desk->image = level < 4 ? "./art/desk_morning.svg" : level < 8 ? "./art/desk_noon.svg" : "./art/desk_evening.svg";
    Input::SetMultiTouch(false);
    // Moves the banner and keeps its old height, which PlayLevel puts back after the last round.
    middleOfBanner = std::exchange(banner->band->at.y, ABOVE_THE_DOTS);
    InitGame();
}

Routine Game_SpatialConnection_2::PlayLevel() {
    for (; gameRound <= MAX_ROUND(); ++gameRound) {
        if (gameRound > 1) InitGame();
        // The time starts before the one-second wait of later rounds, so their measured time
        // includes that second.
        startRoundTime = Clock::Now();
        QueueRoundStart();
        StartRoutine(AnnounceRound(gameRound));
        if (gameRound > 1) co_await Seconds(1);

        level == 1 && gameRound == 1 ? ShowHowToDraw() : ShowTask();
        takesStrokes = roundIsOn = true;
        co_await Until([&] { return !takesStrokes; });

        const std::string news = Localized(tracing.wrongDots == 0 ? "Game_RoundCompleted" : "Game_RoundSolved");
        StartRoutine(banner->CustomBanner(news, PAUSE_SECONDS, 100));
        // These routines run side by side while this one waits. RunAlong takes its tracing by
        // value, so the next InitGame can't change the lines under it.
        playerboard->StartRoutine(playerboard->TurnBack(TURN_BACK_SECONDS));
        for (const Ref<DotBoard>& board : {answerboard, playerboard}) board->StartRoutine(board->RunAlong(tracing));
        // 1.2 seconds of standing and 0.3 of fading make up the banner's 1.5. The last round waits
        // as long, but its boards stay visible.
        co_await Seconds(PAUSE_SECONDS - BOARD_FADE_SECONDS);
        if (gameRound < MAX_ROUND()) Tween::Fade(g_gameObj, 0, BOARD_FADE_SECONDS);
        co_await Seconds(BOARD_FADE_SECONDS);
    }
    banner->band->at.y = middleOfBanner;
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

    // Teaching takes a single link count, so a row with several lines goes to Deal even in the
    // teaching rounds.
    const bool teaches = level == 1 && gameRound <= DotPattern::TEACHING_ROUNDS && links.size() == 1;
    const int side = row.Whole(SIDE);
    tracing.Begin(teaches ? DotPattern::Teaching(gameRound, side, links[0]) : DotPattern::Deal(side, links),
                  row[SECONDS_PER_LINK]);
    transformation = BoardTransformation::Draw(level, gameRound);
    answerboard->ShowPattern(tracing.pattern, transformation);
    playerboard->ShowBlank(tracing.pattern, transformation, c_colorPercent);
    changeSign->image = transformation.change;
    Tween::Fade(g_gameObj, 1, BOARD_FADE_SECONDS);
}

void Game_SpatialConnection_2::ShowTask() {
    // The mirrors have rotation 0 and the turns another angle, so the angle alone tells the two
    // apart.
    instruction->Ask(transformation.rotation == 0 ? "Lumbrel_DrawMirrored" : "Lumbrel_DrawTurned");
}

void Game_SpatialConnection_2::ShowHowToDraw() {
    instruction->Ask("Lumbrel_HowToDraw");
    if (level > 1 || gameRound > 1) return;
    // A hand from an earlier call may still be drawing, and it repeats until it is put away.
    playerboard->PutHandAway();
    playerboard->StartRoutine(playerboard->ShowHowToDraw(tracing.pattern.lines[0]));
}

void Game_SpatialConnection_2::AfterFrame() {
    if (!EEG_active || !takesStrokes) return;
    // Moves by the frame's time, so the board takes one second to come upright once attention is
    // above 0, and as long to go back.
    EEG_timer = MoveTowards(EEG_timer, EEG_attention > 0 ? 1.0f : 0.0f, Clock::FrameTime());
    playerboard->Pose(transformation, EEG_timer);
}

void Game_SpatialConnection_2::CreateTmpLine(BoardDot dot) {
    // One stroke at a time: a press during a running stroke is dropped before it reaches the
    // tracing or the events.
    if (!takesStrokes || tracing.StrokeDot()) return;
    QueueEvent(CLICKDOWN_1, ON_A_DOT);
    strokeWentWrong = false;
    const DotTracing::Step step = tracing.Press(dot, Clock::Now());
    if (tracing.StrokeDot()) {
        playerboard->PutHandAway();
        return Answer(dot, step);
    }
    // A wrong dot that is pressed again costs nothing more, but is still wrong.
    if (step.kind == DotTracing::Step::Kind::Wrong) ScoreWrongDot(dot);
    RefuseStart(dot);
}

void Game_SpatialConnection_2::RefuseStart(BoardDot dot) {
    const std::vector<BoardDot> ends = tracing.FreeEnds(dot);
    if (ends.empty()) return CrossOut(dot);
    // What has been drawn stays, and can't be drawn again.
    instruction->Ask(tracing.OpenEnds(dot).empty() ? "Lumbrel_StartAtEnd" : "Lumbrel_GoOn");
    for (BoardDot end : ends) answerboard->Pulse(end, 0.8f);
}

void Game_SpatialConnection_2::CrossOut(BoardDot dot) {
    strokeWentWrong = true;
    playerboard->Cross(dot);
    // A refused press comes here without free ends and reads as a wrong dot. A dot met by a
    // running stroke may have free ends, and is then only out of turn.
    instruction->Ask(tracing.FreeEnds(dot).empty() ? "Lumbrel_WrongDot" : "Lumbrel_NotNext");
}

void Game_SpatialConnection_2::CheckNearestDot(BoardDot dot) {
    // Reports repeat while the finger stays near a dot, and Answer drops the steps that are
    // Nothing. At time scale 0 no report reaches the tracing.
    if (Clock::TimeScale() > 0) Answer(dot, tracing.Reach(dot, Clock::Now()));
}

void Game_SpatialConnection_2::DrawLineDrag() {
    if (!tracing.StrokeDot()) return;
    QueueEvent(CLICKUP_1, ON_A_DOT);
    // Read before Release, since it needs the dot of the running stroke.
    const bool isBegun = !tracing.OpenEnds(*tracing.StrokeDot()).empty();
    if (!strokeWentWrong) isBegun ? instruction->Ask("Lumbrel_GoOn") : ShowHowToDraw();
    tracing.Release(Clock::Now());
    playerboard->ShowTracing(tracing);
}

void Game_SpatialConnection_2::Answer(BoardDot dot, const DotTracing::Step& step) {
    using Kind = DotTracing::Step::Kind;
    if (step.kind == Kind::Nothing) return;
    if (step.kind == Kind::Wrong) {
        CrossOut(dot);
        return ScoreWrongDot(dot);
    }

    PlaySound(step.endsLine ? "./sounds/line.wav" : GameSounds::TICK);
    playerboard->ShowTracing(tracing);
    playerboard->Pulse(dot);
    if (step.kind == Kind::Link) ScoreLink(dot, step);
    // Comes last, because the round's result reads the score to which this link has just been
    // added.
    if (tracing.IsComplete()) RoundIncrement();
}

void Game_SpatialConnection_2::ScoreLink(BoardDot dot, const DotTracing::Step& step) {
    ++i_correctCount;
    strokeWentWrong = false;
    // Whoever lifts the finger at each dot has time to read that one stroke earns more.
    if (!instruction->Asks("Lumbrel_GoOn") || step.combo_length > 1 || step.endsLine) ShowTask();
    // With 70 points and a relaxation of 0.5 the link earns 70 + 25 = 95. A bonus of 20 makes the
    // score rise by 115, while the dot shows 95.
    UpdateScore(dot, increment + Truncate(EEG_relaxation * EXTRA_INCREMENT), step.comboBonus + step.speedBonus);
    QueueEvent(CORRECTANS);
    const Vec2 place(g_comboText->object->Parent()->FromWorld(playerboard->Disc(dot)->object->WorldPosition()));
    if (step.comboBonus > 0) {
        ++totalCombos;
        const std::string combo = Localized("Game_Combo", std::to_string(step.combo_length));
        StartRoutine(DelayedScore(g_comboText, combo, place + Vec2(0, COMBO_ABOVE), 0.5f));
    }
    if (step.speedBonus > 0) {
        ++totalSpeedBonus;
        StartRoutine(DelayedScore(g_speedText, Localized("Game_SpeedBonus"), place + Vec2(0, SPEED_BELOW), 0.25f));
    }
}

void Game_SpatialConnection_2::ScoreWrongDot(BoardDot dot) {
    ++i_wrongCount;
    GameHeadband::MarkGraph(Localized("WrongDot"), GameHeadband::WRONG_MARK);
    QueueEvent(WRONGANS);
    PlaySound(GameSounds::WRONG);
    UpdateScore(dot, -decrement);
}

void Game_SpatialConnection_2::UpdateScore(BoardDot dot, int points, int bonus) {
    AddPoints(points + bonus);
    g_scoreText->Show(points, playerboard->Disc(dot)->object->WorldPosition());
}

// The text is taken by value because the caller's string is gone when the delay ends.
Routine Game_SpatialConnection_2::DelayedScore(Ref<Label> scoreText, std::string text, Vec2 place, float delay) {
    co_await Seconds(delay);
    const Ref<Object> pill = scoreText->object;
    scoreText->text = text;
    // The text must be set first, as its width sizes the pill. The added height leaves room at the
    // ends.
    pill->size.x = scoreText->PreferredSize().x + pill->size.y;
    // Keeps the right edge inside the parent: with widths of 800 and 200 the centre goes no
    // farther than 300, and 300 + 100 is half the parent.
    const float farthest = (pill->Parent()->size.x - pill->size.x) / 2;
    pill->at = {std::min(place.x, farthest), place.y};
    pill->SetScale(0.8f);
    Tween::Scale(pill, 1, 0.15f, {.ease = Ease::Out});
    pill->Get<OpacityGroup>()->alpha = 1;
    Tween::Fade(pill, 0, 1, {.ease = Ease::In});
}
