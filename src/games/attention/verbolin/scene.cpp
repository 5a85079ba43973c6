/*
 * Puts the classroom together and hands its parts to the game component, which works them during
 * play. The game is added before the lesson and the options, since their builders store labels,
 * tiles and the timer in it. The options start hidden, and the help pages go into the separate
 * tutorial area.
 */
#include "games/attention/verbolin/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "games/attention/verbolin/classroom/chalk_word.h"
#include "games/attention/verbolin/classroom/game_wrbx_student_controller.h"
#include "games/attention/verbolin/classroom/game_wrbx_timer.h"
#include "games/attention/verbolin/classroom/pupils.h"
#include "games/attention/verbolin/classroom/star_row.h"
#include "games/attention/verbolin/game_wrbx.h"
#include "games/attention/verbolin/help/help_pages.h"
#include "games/attention/verbolin/verbolin_row.h"
#include "shell/kit/kit.h"

namespace {

// The timer is as wide as the board, and the chalk word's width is derived from it too.
constexpr float BLACKBOARD_WIDTH = 1120;

// Ends at the angle where it began, so the loop has no jump: with 12 degrees and 2 s it goes from
// -12 to 12 in the first second and back in the next. The picture turns about its pivot, which the
// caller has to set.
void Swing(Ref<Picture> picture, float degrees, float seconds) {
    const Track swing = Track::Rotation({{0, -degrees}, {seconds / 2, degrees}, {seconds, -degrees}});
    picture->object->Add<Animator>()->AddState("Swing", {.loop = true, .tracks = {swing}});
}

/// What moves while one reads: a clock with its pendulum, and a plant.
void AddClockAndPlant(Ref<Object> scenery) {
    // The pendulum hangs by its top from the clock's middle. The clock is added after it, so as to
    // cover the upper end.
    constexpr Vec2 CLOCK{876, 332};
    Swing(
        AddPicture(scenery, "Pendulum", "./art/pendulum.svg", {.at = CLOCK, .size = {48, 140}, .pivot = Vec2(0.5f, 1)}),
        12, 2);
    AddPicture(scenery, "Clock", "./art/clock.svg", {.at = CLOCK, .size = {144, 144}});
    // The leaves sway about their foot at this point. The pot's middle is 41 lower and its half
    // height 53, so it reaches 12 above the point and hides the foot.
    constexpr Vec2 POT_RIM{-870, -280};
    Swing(
        AddPicture(scenery, "Leaves", "./art/leaves.svg", {.at = POT_RIM, .size = {240, 200}, .pivot = Vec2(0.5f, 0)}),
        3, 5);
    AddPicture(scenery, "Pot", "./art/pot.svg", {.at = POT_RIM + Vec2(0, -41), .size = {100, 106}});
}

/// Pieces of chalk, on the lower edge of the frame.
void AddChalks(Ref<Object> slate) {
    // Each piece is 60 long and the step is 76, so they lie at 320, 396 and 472 with gaps of 16.
    for (float x = 320; Color color : {Palette::White, Color::Hex(0xFFE39A), Color::Hex(0xFFC2D4)})
        AddShape(slate, "Chalk", color, Picture::ROUND,
                 {.at = {std::exchange(x, x + 76), -14}, .size = {60, 14}, .anchors = Anchors::Bottom});
}

void AddLesson(Ref<Object> column, Ref<Game_WRBX> game) {
    constexpr float PLATE_HEIGHT = 64;
    auto slate = AddBlackboard(column, {.at = {0, 232}, .size = {BLACKBOARD_WIDTH, 448}}, PLATE_HEIGHT);
    AddPicture(slate, "Dust", "./art/dust.svg", Filling());
    AddChalks(slate);
    // On the frame, since what stands on the slate is there to be read.
    auto plate =
        slate->AddChild("Plate", {.size = {-40, PLATE_HEIGHT}, .anchors = Anchors::TopEdge, .pivot = Vec2(0.5f, 0)});
    const TypeStyle small = TypeStyle::Caption.In(Palette::Ink);
    // This and the two labels after it start empty and are left for the game to fill.
    game->lessonText = AddValue(plate, "LessonName", "", small, {.anchors = Anchors::Left});
    auto corner = AddRow(plate, "Corner", {.anchors = Anchors::Right}, {.spacing = 16});
    game->dayText = AddValue(corner, "Day", "", small);
    game->dateText = AddValue(corner, "Date", "", small);
    // Leaves 68 free on either side of the slate, 984 for the word.
    game->chalkWord = AddChalkWord(slate, {.at = {0, 24}, .size = {BLACKBOARD_WIDTH - 136, 0}});
    // One star for each round, so the number of rounds has to be known by now.
    game->stars = AddStarRow(slate, game->MAX_ROUND());
    game->instruction = AddInstruction(slate, {.at = {0, 4}, .anchors = Anchors::Bottom});
}

void AddOptions(Ref<Object> column, Ref<Game_WRBX> game) {
    game->answerCanvasGroup = column->AddChild("Options");
    // Fades the tiles and the timer as one. At first they are invisible and let touches through.
    auto group = game->answerCanvasGroup->Add<OpacityGroup>();
    group->alpha = 0;
    group->blocksInput = false;
    game->circleTimer = AddAnswerTimer(game->answerCanvasGroup, {0, -36}, BLACKBOARD_WIDTH);
    // Makes as many tiles as a round can ever need, since VerbolinRow::Check limits the choices to
    // this number. They all start on one spot and have to be laid out for each round. The index
    // bound to the click is the one that ClickAnswer receives.
    for (int i = 0; i < VerbolinRow::MOST_CHOICES; ++i) {
        game->options.push_back(AddOptionTile(game->answerCanvasGroup, "Option" + std::to_string(i), {}, 536));
        game->options[i].button->clicked += {game, &Game_WRBX::ClickAnswer, i};
    }
}

}  // namespace

void BuildVerbolinScene(Ref<Object> scene) {
    // The check clamps the values of a level's rows, which keeps the choices within the tiles made
    // here.
    GameScene kit = AddGameScene(scene, {.gameID = 4,
                                         .folder = "games/attention/verbolin",
                                         .ground = Color::Hex(0xFFB36B),
                                         .checkLevelRow = VerbolinRow::Check});
    auto game = kit.AddGame<Game_WRBX>();

    AddClockAndPlant(AddScenery(kit)->object);
    auto board = AddBoard(kit, {1500, 960});
    // Moved right to make room for the teacher: the blackboard's left edge comes to 140 - 560 =
    // -420, and the teacher stands at -550.
    auto column = board->AddChild("Lesson", {.at = {140, 0}});
    AddLesson(column, game);
    AddOptions(column, game);
    game->teacherController = AddTeacher(board, {-550, -120});
    game->pupils = AddPupils(board);
    game->incrementTextPos = board->AddChild("PointsPlace", {.at = {-760, 340}});
    game->mScoreText = AddFloatingPoints(kit.playArea);

    // Where the options lie during a round, but never so far right that a long text leaves a narrow screen.
    kit.banner->band->at = {96, -260};

    AddVerbolinHelp(kit.tutorialArea);
}
