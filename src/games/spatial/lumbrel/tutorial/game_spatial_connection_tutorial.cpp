/*
 * Runs the Lumbrel lesson as a script: the mascot explains both boards, redraws a line itself and
 * then lets the player redraw another. Mascot and player go through the same DotTracing and the
 * same Answer, so both get the same sounds and drawing. Deal sets up a line and has to run before
 * either of them draws. The playerstate links touches to the script: touch handlers change it, and
 * PlayersTurn waits for the change and replies.
 */
#include "games/spatial/lumbrel/tutorial/game_spatial_connection_tutorial.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "shell/kit/kit.h"

namespace {

// Where the mascot stands, to the right of the boards: the upper post is beside the top board and
// the lower one beside the bottom board.
constexpr Vec2 UPPER_POST{300, 20};
constexpr Vec2 LOWER_POST{300, -220};
/// From a dot to the mascot that points at it.
constexpr Vec2 BESIDE_DOT{104, -24};
constexpr float LINK_SECONDS = 0.5f;

}  // namespace

void Game_SpatialConnection_Tutorial::ReInit() {
    ResetMascot();
    playerstate = State::Watching;
    sceneObj->object->Hide();
    // Opacities are set back to full, as an earlier run may have left them faded; the hidden
    // parent keeps the boards out of sight until ExplainBoards.
    for (const Ref<OpacityGroup>& group : sceneObj->object->All<OpacityGroup>()) group->alpha = 1;
    // Demonstrate later reads its dots from this deal. The kind of turn must be the one that
    // ExplainBoards turns the bottom board to.
    Deal({{{0, 2}, {1, 2}, {2, 2}}, Color::Hex(0xF26C82)}, BoardTransformation::CLOCKWISE);
    // It is seen to turn later.
    bottomboard->turned->rotation = bottomboard->sign->object->rotation = 0;
}

Routine Game_SpatialConnection_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(2);
    co_await Welcome(4);
    co_await Say("Lumbrel_Train", 6);
    co_await Say("Tutorial_Teach", 6);
    Run lesson = StartInTurn(ExplainBoards(), Demonstrate(), PlayersTurn());
    co_await lesson;

    // The fade is not awaited, so the boards vanish while the mascot is already on its way back.
    FadeOut(sceneObj);
    UseMainBubble();
    ScaleMascot(Vec3(1), 1);
    co_await Walk(Vec2(MASCOT_POST), 1, 2);
    co_await Say("Tutorial_GoodAndReady", 6);
    ChangeExitText(true);
    co_await Say("Tutorial_TapDone", 3);
}

Routine Game_SpatialConnection_Tutorial::ExplainBoards() {
    // The first sub bubble goes with the lower post and the second with the upper one. Switch the
    // bubble along with each walk, or the words appear at the post the mascot has left.
    UseSubBubble();
    StepAside(LOWER_POST, 0, MIRRORED);
    co_await FadeIn(sceneObj, 2);
    rings[0]->Around(topboard->object, 3);
    co_await Say("Lumbrel_Memorise", 3);

    UseSubBubble2();
    co_await Walk(UPPER_POST, 0.5f, 2);
    for (int look = 0; look < 4; ++look) {
        MascotLookOppositeDir();
        co_await PauseFor(1);
    }
    co_await PauseFor(0.5f);
    Express(MascotAction::R_UP, 0);
    PointOutSign(0, 4);
    co_await Say("Lumbrel_Original", 4);

    UseSubBubble();
    Express(MascotAction::R_DOWN, 0);
    co_await Walk(LOWER_POST, 0.5f, 1);
    Express(MascotAction::R_UP, 0);
    bottomboard->TurnTo(BoardTransformation::Of(BoardTransformation::CLOCKWISE).rotation, 2);
    PointOutSign(1, 4);
    co_await Say("Lumbrel_Final", 4);
    // Neither call is awaited, so both signs are ringed at the same time while the mascot compares
    // them.
    PointOutSign(0, 6);
    PointOutSign(1, 6);
    co_await Say("Lumbrel_Flags", 6);
}

// The state is Watching throughout, so the player's touches cannot disturb the mascot's stroke,
// and finishing the line does not count as the player's success.
Routine Game_SpatialConnection_Tutorial::Demonstrate() {
    const DotChain dots = tracing.pattern.lines[0].dots;
    const auto beside = [&](BoardDot dot) { return PlaceOnStage(bottomboard->Disc(dot)->object) + BESIDE_DOT; };
    co_await Say("Lumbrel_Drag", 6);
    Hush();
    co_await Walk(beside(dots[0]), 0.5f, 2);
    Answer(dots[0], tracing.Press(dots[0], 0));
    for (size_t i = 1; i < dots.size(); ++i) {
        // The walk is not awaited and takes as long as the loop below, so the mascot and the end
        // of the band arrive together. Only then is the dot reported to the tracing.
        Walk(beside(dots[i]), LINK_SECONDS, 0);
        for (float time = 0; time < LINK_SECONDS; time += Clock::RealFrameTime()) {
            bottomboard->StretchBand(Lerp(bottomboard->PlaceOf(dots[i - 1]), bottomboard->PlaceOf(dots[i]),
                                          SmoothStep(time / LINK_SECONDS)));
            co_await NextFrame();
        }
        Answer(dots[i], tracing.Reach(dots[i], 0));
    }
    co_await Express(MascotAction::R_DOWN, 1);
    co_await Walk(LOWER_POST, 0.5f, 1);
    co_await Say("Tutorial_NowYou", 3);
}

Routine Game_SpatialConnection_Tutorial::PlayersTurn() {
    UseSubBubble2();
    Walk(UPPER_POST, 0.5f, 0);
    // This fade is awaited so that the boards change to the new line while they cannot be seen.
    co_await FadeOut(sceneObj, 1.1f);
    Deal({{{1, 2}, {2, 2}, {2, 1}}, Color::Hex(0x448CCB)}, BoardTransformation::HALF_TURN);
    co_await FadeIn(sceneObj);
    co_await Say("Lumbrel_MemoriseOriginal", 3);
    UseSubBubble();
    co_await Walk(LOWER_POST, 0.5f, 1);
    co_await Say("Lumbrel_Match", 3);
    co_await Say("Lumbrel_GoodLuck", 3);

    // Each pass opens the board to the player, waits until a handler moves the state away from
    // Answering, and replies. During the two seconds of the reply new dots are ignored. Links
    // already drawn are kept, so after a mistake the player goes on from there.
    while (!tracing.IsComplete()) {
        Say("Lumbrel_Drag", 0);
        playerstate = State::Answering;
        co_await Until([&] { return playerstate != State::Answering; });
        if (playerstate == State::Wrong) Say("Lumbrel_UseColour", 0);
        if (playerstate == State::WrongBoard) Say("Lumbrel_BottomBoard", 0);
        if (playerstate == State::Correct) Say("Tutorial_GoodJob", 0);
        co_await PauseFor(2);
    }
}

void Game_SpatialConnection_Tutorial::Dot_Select(BoardDot dot) {
    // A press is refused while a stroke is running, so a second finger cannot replace it.
    if (playerstate == State::Answering && !tracing.StrokeDot()) Answer(dot, tracing.Press(dot, 0));
}

void Game_SpatialConnection_Tutorial::Dot_OnDrag(BoardDot dot) {
    if (playerstate == State::Answering) Answer(dot, tracing.Reach(dot, 0));
}

void Game_SpatialConnection_Tutorial::Dot_endDrag() {
    // Without this, a finger lifted during the demonstration would release the mascot's stroke.
    if (playerstate == State::Watching) return;
    // The stroke must be looked at before Release drops it. If there still is one, the line is
    // unfinished, and with at least one link drawn the player is told to go on.
    if (playerstate == State::Answering && tracing.StrokeDot() && tracing.correctDots > 0) Say("Lumbrel_GoOn", 0);
    tracing.Release(0);
    bottomboard->ShowTracing(tracing);
}

void Game_SpatialConnection_Tutorial::WrongBoard() {
    if (playerstate == State::Answering) playerstate = State::WrongBoard;
}

void Game_SpatialConnection_Tutorial::Deal(const DotPattern::Line& line, int transformationKind) {
    const BoardTransformation transformation = BoardTransformation::Of(transformationKind);
    // With 0 seconds per link and 0 passed as each time, the speed test compares 0 < 0 and fails,
    // so the lesson gives no speed bonus.
    tracing.Begin({3, {line}}, 0);
    topboard->ShowPattern(tracing.pattern, transformation);
    bottomboard->ShowBlank(tracing.pattern, transformation, 1);
}

void Game_SpatialConnection_Tutorial::Answer(BoardDot dot, const DotTracing::Step& step) {
    if (step.kind == DotTracing::Step::Kind::Nothing) return;
    if (step.kind == DotTracing::Step::Kind::Wrong) {
        // Otherwise a second touch of the same wrong dot would come back as Nothing and get no
        // reply.
        tracing.ForgetWrongDot();
        PlaySound(GameSounds::WRONG);
        // This happens on pressing a dot that is already drawn but is no end of the gap. After one
        // of two links the gap is {1, 2}, so pressing dot 0 lands here; the player is told to go
        // on and the state stays Answering.
        if (tracing.HasLink(dot)) {
            Say("Lumbrel_GoOn", 0);
            return;
        }
        bottomboard->Cross(dot);
        playerstate = State::Wrong;
        return;
    }
    PlaySound(step.endsLine ? "./sounds/line.wav" : GameSounds::TICK);
    bottomboard->ShowTracing(tracing);
    bottomboard->Pulse(dot);
    // The check for Answering keeps the mascot's own finished line from counting as the player's.
    if (step.endsLine && playerstate == State::Answering) playerstate = State::Correct;
}

void Game_SpatialConnection_Tutorial::PointOutSign(int board, int times) {
    rings[board]->Around((board == 0 ? topboard : bottomboard)->sign->object->Parent(), times);
}

// Builds both boards and wires them to the script. The bottom board reports whole strokes, while
// the top one reports only presses, each of which is a mistake.
void AddLumbrelTutorial(const TutorialStage& stage) {
    using Script = Game_SpatialConnection_Tutorial;
    auto script = stage.AddTutorial<Script>(LOWER_POST, 470);
    script->SetSubBubble2(stage.AddBubble("UpperBubble", UPPER_POST + Vec2(0, 88), 470));

    script->sceneObj = stage.AddProps("Boards");
    script->topboard = AddDotBoard(script->sceneObj->object, false, {.at = {-220, 172}, .scale = 0.48f}, {-520, 0});
    script->bottomboard = AddDotBoard(script->sceneObj->object, true, {.at = {-220, -168}, .scale = 0.48f}, {-520, 0});
    for (const Ref<DotBoard>& board : {script->topboard, script->bottomboard}) {
        // The boards are shown at 0.48, so doubling brings the signs to 0.96, close to full size.
        board->sign->object->Parent()->SetScale(2);
        board->mark->unscaled = true;
    }
    for (auto& ring : script->rings) ring = AddBlinkingRing(stage.object);
    script->topboard->pressed += {script, &Script::WrongBoard};
    script->bottomboard->pressed += {script, &Script::Dot_Select};
    script->bottomboard->reached += {script, &Script::Dot_OnDrag};
    script->bottomboard->released += {script, &Script::Dot_endDrag};
}
