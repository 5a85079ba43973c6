/*
 * Builds the scene in the order of scenery, dining room, belt, and then the table with its
 * buttons, lines and counters. The parts that the rules must reach are stored in fields of
 * Game_Platora as they are made, so the game object comes first. What waits for its moment starts
 * inactive or with empty text, and the game shows it later. PlatoraRow::Check is handed over here
 * to bound the level's row, on which the fixed number of buttons relies.
 */
#include "games/memory/platora/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/platora/belt/conveyor.h"
#include "games/memory/platora/belt/game_platora_obj.h"
#include "games/memory/platora/dining/dining_room.h"
#include "games/memory/platora/game_platora.h"
#include "games/memory/platora/platora_row.h"
#include "games/memory/platora/tutorial/game_platora_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/regional/edition.h"

namespace {

// Where a plate comes to rest. The belt and the answer mark are both placed by it, so they move
// together.
constexpr Vec2 MAT{-200, 10};
/// The lines and counters stand on the table, beside the buttons.
constexpr float SIDE_X = 495;
// With SIDE_X in the middle, the column reaches from 255 to 735.
constexpr float SIDE_WIDTH = 480;

void AddSteamingPot(Ref<Object> board) {
    auto pot = AddPicture(board, "Pot", "./art/pot.svg", {.at = {-690, -26}, .size = {132, 90}})->object;
    // The steam is unseen at both ends of its 3 s, which hides the leap back to the start.
    AddPicture(pot, "Steam", "./art/steam.svg", {.at = {0, 80}, .size = {80, 73}})
        ->object->Add<Animator>()
        ->AddState("Rise",
                   {.loop = true,
                    .tracks = {Track::Offset({{0, {0, 0}}, {3, {0, 36}}}), Track::Alpha({{0, 0}, {1, 1}, {3, 0}})}});
}

void AddSwayingLamp(Ref<Object> board) {
    // The pivot in the middle of the upper edge lets it swing from where it hangs.
    AddPicture(board, "Lamp", "./art/lamp.svg", {.at = {-690, 490}, .size = {120, 173}, .pivot = Vec2(0.5f, 1)})
        ->object->Add<Animator>()
        ->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -4}, {2, 4}, {4, -4}})}});
}

/// Its eye is the one that marks a dish while it is being hidden.
Ref<Object> AddReminder(Ref<Object> table, std::string name, const std::string& key) {
    // Both reminders take this same place, so one must be hidden when the other is shown.
    const Placement where{.at = {SIDE_X, -150}, .size = {SIDE_WIDTH, 72}, .active = false};
    auto line = AddShape(table, std::move(name), Palette::White, Picture::ROUND, where)->object;
    AddPicture(line, "Eye", "./art/eye.svg", {.at = {4, 0}, .size = {64, 64}, .anchors = Anchors::Left});
    AddText(line, "Text", key, TypeStyle::Strong.Sized(34).OneLine(), Filling({.left = 76, .right = 24}));
    AddEntrance(line, 0.3f);
    return line;
}

/// Two lines, one for each thing to do.
void AddTasks(Ref<Object> table, Ref<Game_Platora> game) {
    game->firstLine = AddReminder(table, "First", "Platora_First");
    game->nextLine = AddReminder(table, "Next", "Platora_Next");
    // Held by its upper edge, so longer text grows downwards and not into the reminder, which ends
    // at -186.
    game->instruction = AddInstruction(table, {.at = {SIDE_X, -200}, .pivot = Vec2(0.5f, 1)});
    game->instruction->label->fontSize = 40;
    game->instruction->widest = SIDE_WIDTH;
}

Ref<ScoreAnimation> AddPopUp(Ref<Object> table, std::string name, const Placement& where) {
    const TypeStyle style = TypeStyle::Heading.Sized(72).In(Palette::Ink).OneLine();
    auto text = AddValue(table, std::move(name), "", style, where)->object;
    text->Add<OpacityGroup>();
    return text->Add<ScoreAnimation>();
}

void AddCounters(Ref<Object> table, Ref<Game_Platora> game) {
    // Bill and combo share the column: 255 to 575 for this one, 583 to 735 for the other.
    auto bill = AddShape(table, "Bill", Palette::White, 20, {.at = {SIDE_X - 80, -412}, .size = {320, 92}})->object;
    game->platoraAmtText =
        AddValue(bill, "PlateCount", "", TypeStyle::Strong.Sized(36).OneLine(), {.at = {0, 10}, .size = {304, 60}});
    // One placement for both, so that the fill lies exactly over its track.
    const Placement bar{.at = {0, -30}, .size = {280, 12}};
    AddShape(bill, "Track", Palette::Line, Picture::ROUND, bar);
    game->progress = AddShape(bill, "Progress", Palette::Right, Picture::ROUND, bar);
    game->comboTxt = AddPopUp(table, "Combo", {.at = {SIDE_X + 164, -420}, .size = {152, 92}});
    // It overlaps the place of the instruction, which PlayLevel() clears before this text comes.
    game->servedTxt = AddPopUp(table, "Served", {.at = {SIDE_X, -230}, .size = {SIDE_WIDTH, 110}});
}

}  // namespace

void BuildPlatoraScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 5,
                                         .folder = "games/memory/platora",
                                         .ownName = "Platora",
                                         .ground = Color::Hex(0xFFB36B),
                                         .checkLevelRow = PlatoraRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Platora>();
    game->audioSourceBG = kit.game->Add<SoundSource>();
    game->audioSourceBG->clip = "./sounds/music.wav";
    game->audioSourceBG->loop = true;

    auto place = AddScenery(kit, "./art/places/bakery.svg");
    auto board = AddBoard(kit, {1520, 960});
    game->room = AddDiningRoom(board, place);
    // One of the two, with equal chances each time the scene is built.
    if (!Edition::IsIndian()) Chance::Hits(0.5f) ? AddSteamingPot(board) : AddSwayingLamp(board);
    game->conveyor = AddConveyor(board, {590, 304}, -440, MAT);
    auto table = AddControls(board, game);
    auto buttons = game->buttonRows = table->AddChild("Buttons", {.at = {-250, -278}, .active = false});
    AddEntrance(buttons, 0.3f);
    // All six are made and hidden. InitGame() places and shows as many as the level has kinds,
    // from the front of the list.
    for (int kind = 0; kind < PlatoraRow::MOST_KINDS; ++kind) {
        auto button = game->platoraButtonList.emplace_back(AddPlateButton(buttons, "Kind" + std::to_string(kind)));
        button->object->Hide();
        // The number bound here is the index that PlatoraClick() compares with the plate's kind,
        // so it must match the button's place in the list.
        button->Get<Button>()->clicked += {game, &Game_Platora::PlatoraClick, kind};
    }
    AddTasks(table, game);
    AddCounters(table, game);
    game->mark = AddAnswerMark(board, {.at = MAT + Vec2(140, 190), .size = {80, 80}});
    game->incrementTxt = AddFloatingPoints(kit.playArea);
    AddPlatoraTutorial(AddTutorialStage(kit));
}
