/*
 * Assembles the game's object tree: two cards side by side, one template for each kind of task,
 * and the tutorial. The templates are built inside the left card, set aside and listed in the
 * game's `Tasks`. Each template gets the same shared parts, such as pictures for its view, a
 * prompt and floating points, around whatever its own Furnish adds. The panels must exist before
 * the templates, which hang from the first of them.
 */
#include "games/traffic/twinvo/scene.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/traffic/twinvo/flower_box.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/game_twinvo_bubble.h"
#include "games/traffic/twinvo/tasks/game_twinvo_maths.h"
#include "games/traffic/twinvo/tasks/game_twinvo_maze.h"
#include "games/traffic/twinvo/tasks/game_twinvo_semantic.h"
#include "games/traffic/twinvo/tasks/game_twinvo_shell.h"
#include "games/traffic/twinvo/tasks/game_twinvo_sort.h"
#include "games/traffic/twinvo/tasks/game_twinvo_stroop.h"
#include "games/traffic/twinvo/tasks/game_twinvo_visual.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "games/traffic/twinvo/tutorial/tutorial_scene.h"
#include "games/traffic/twinvo/twinvo_row.h"
#include "shell/kit/kit.h"

namespace {

constexpr Color PINK = Color::Hex(0xF67FA3);

/// One half of the container.
Game_Twinvo::TaskPanel AddTaskPanel(Ref<Object> container, std::string name, float left) {
    // `left` is 0 or 0.5, so each card spans half the container's width. The negative width takes
    // a gap off it, which keeps the two cards apart.
    auto card =
        container->AddChild(std::move(name), {.size = {-Measure::GAP, 0}, .anchors = {{left, 0}, {left + 0.5f, 1}}});
    // Shifted down by 12, the edge shows as a rim below the face that is added over it.
    AddShape(card, "Edge", TaskColors::CardEdge, Measure::PANEL_RADIUS, Filling({.top = 12, .bottom = -12}));
    auto face = AddShape(card, "Face", Palette::White, Measure::PANEL_RADIUS, Filling())->object;
    // Cuts what lies on the face to the card's rounded corners.
    face->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    auto cardBack = AddBox(face, "CardBack", Palette::White, 0, Filling())->object;
    AddPicture(cardBack, "Signs", "./art/card_back.svg", {.size = {1400, 900}});

    auto timer = AddTimeBar(card);
    timer->Hide();
    // Tasks go into the face and are clipped by it. The timer, the flowers and the answer mark
    // hang on the card itself, so they may reach beyond the face.
    return {.container = face,
            .cardBack = cardBack,
            .timer = timer,
            .flowers = AddFlowerBox(card),
            .indicator = AddAnswerMark(card, {.at = {0, -104}, .size = {180, 180}, .anchors = Anchors::Top})};
}

/// Its two sides keep to the card's corners, where they stay in sight beside the keys.
std::array<Ref<Picture>, 3> AddView(Ref<Object> task) {
    constexpr Vec2 SIDE_SIZE{300, 600};
    // The pictures start without an image; only their sizes and anchors are settled here.
    return {AddPicture(task, "View", "", {.size = {1400, 900}}),
            AddPicture(task, "LeftView", "", {.size = SIDE_SIZE, .anchors = Anchors::BottomLeft}),
            AddPicture(task, "RightView", "", {.size = SIDE_SIZE, .anchors = Anchors::BottomRight})};
}

// Builds the template for one kind of task. `Kind` must offer the members set below and a Furnish
// method.
template <class Kind>
void AddTaskTemplate(Ref<Game_Twinvo> game, std::string name) {
    auto object = game->panels[0].container->AddChild(std::move(name), Filling());
    object->Add<OpacityGroup>();
    // Nothing of it hangs over the next task while it slides off that.
    object->Add<Clip>();
    object->Add<SoundSource>();

    // The order counts: `view` and `gameScript` are set before Furnish runs, while `Prompt` and
    // `points` are still empty during it. As later children lie over earlier ones, the view ends
    // up behind the task's own things and the prompt in front of them.
    auto task = object->Add<Kind>();
    task->view = AddView(object);
    task->gameScript = game;
    task->Furnish();
    // The prompt's room is 48 narrower on either side, which keeps long instructions off the
    // card's edges.
    task->Prompt = AddInstruction(object->AddChild("PromptRoom", Filling({.left = -48, .right = -48})),
                                  {.at = {0, -52}, .anchors = Anchors::Top});
    task->Prompt->label->SetStyle(TypeStyle::Body.In(Palette::White).Spaced(1.2f));
    task->points = AddFloatingPoints(object);
    // The template itself is not meant to be played, so it is put away once it is complete.
    object->SetAside();
    game->Tasks.push_back(object);
}

}  // namespace

void BuildTwinvoScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 14,
                                         .folder = "games/traffic/twinvo",
                                         .ownName = "Twinvo",
                                         .ground = PINK,
                                         .checkLevelRow = TwinvoRow::Check,
                                         .showsTimer = true,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Twinvo>();
    game->beepSource = kit.game->Add<SoundSource>();

    game->Container = kit.playArea->AddChild("Container", Filling({20, 20, 20, 44}));
    // Has to come before the templates, as AddTaskTemplate puts them into `panels[0]`.
    game->panels = {AddTaskPanel(game->Container, "LeftPanel", 0), AddTaskPanel(game->Container, "RightPanel", 0.5f)};

    // The place in `Tasks` follows the order of these calls: the maze is at 0, the bubbles are at
    // 9.
    AddTaskTemplate<Game_Twinvo_Maze>(game, "Maze");
    AddTaskTemplate<Game_Twinvo_Visual>(game, "Visual");
    AddTaskTemplate<Game_Twinvo_Semantic>(game, "Semantic");
    AddTaskTemplate<Game_Twinvo_Stroop>(game, "Stroop");
    AddTaskTemplate<Game_Twinvo_Maths>(game, "Maths");
    AddTaskTemplate<Game_Twinvo_LetterSort>(game, "LetterSort");
    AddTaskTemplate<Game_Twinvo_NumberSort>(game, "NumberSort");
    AddTaskTemplate<Game_Twinvo_ShapeSort>(game, "ShapeSort");
    AddTaskTemplate<Game_Twinvo_Shell>(game, "ShellGame");
    AddTaskTemplate<Game_Twinvo_Bubble>(game, "Bubbles");

    AddTwinvoTutorial(AddTutorialStage(kit));
}
