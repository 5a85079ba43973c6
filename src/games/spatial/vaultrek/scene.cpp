/*
 * Builds the objects of the Vaultrek scene and wires them to one `Game_Vaultrek` component. The
 * game is made first, since the helpers store references in it and bind its methods to touches and
 * clicks. They then add the view, the map and the controls under the play area. Much of this
 * starts out of sight: the map and the teleport sheet at alpha 0, the arrows, the map button and
 * the key inactive.
 */
#include "games/spatial/vaultrek/scene.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/gradient.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/spatial/vaultrek/game_vaultrek.h"
#include "games/spatial/vaultrek/vaultrek_row.h"
#include "games/spatial/vaultrek/view/maze_map.h"
#include "games/spatial/vaultrek/view/maze_view.h"
#include "games/spatial/vaultrek/view/perspective_painter.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float CONTROL_SIZE = 144;

void AddView(Ref<Object> playArea, Ref<Game_Vaultrek> game) {
    // Anchored from half the height to the top, so it covers the upper half. Its lower colour is
    // the painter's own, and a change there carries over.
    auto sky = playArea->AddChild("Sky", {.anchors = {{0, 0.5f}, {1, 1}}})->Add<Gradient>();
    sky->top = Color::Hex(0x9CD5F5);
    sky->bottom = PerspectivePainter::HAZE;

    auto window = playArea->AddChild("Window", Filling());
    window->Add<Clip>();
    game->view = window->AddChild("View", Filling())->Add<MazeView>();
    auto touch = game->view->object->Add<TouchArea>();
    touch->pressed += {game, &Game_Vaultrek::PointerDown};
    touch->dragged += {game, &Game_Vaultrek::Drag};
    touch->dragEnded += {game, &Game_Vaultrek::EndDrag};

    // The two pictures are children of this white sheet, so the one opacity group on it governs
    // all three.
    auto fade = AddShape(window, "Teleport", Palette::White, 0, Filling())->object;
    const auto addPicture = [&](const char* name, const char* image, Vec2 size) {
        auto picture = AddShape(fade, name, Color::White, 0, {.size = size});
        picture->image = image;
        return picture->object;
    };
    game->sparkles = addPicture("Sparkles", "./art/sparkles.svg", {1280, 800});
    game->roaringMonster = addPicture("RoaringMonster", "./art/monster.svg", {640, 640});
    game->TeleportPS = fade->Add<OpacityGroup>();
    game->TeleportPS->alpha = 0;
}

void AddMap(Ref<Object> playArea, Ref<Game_Vaultrek> game) {
    auto panel = AddShape(playArea, "Map", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, -48}, .size = {960, 816}});
    game->Map = panel->object->Add<OpacityGroup>();
    // The panel stays active and is merely transparent, unlike the buttons below, which start
    // inactive.
    game->Map->alpha = 0;
    // The insets leave 880 by 680 for the cells. The 104 at the bottom make room for the text,
    // whose upper edge is 92 above the panel's, and for the time bar under it.
    game->map =
        panel->object->AddChild("Cells", Filling({.left = 40, .top = 32, .right = 40, .bottom = 104}))->Add<MazeMap>();
    AddText(panel->object, "TapToWalk", "Vaultrek_TapToWalk", TypeStyle::Strong.In(Palette::White).OneLine(),
            {.at = {0, -344}, .size = {880, 56}});
    game->mapTimeBar =
        AddShape(panel->object, "TimeBar", Palette::TextLight, Picture::ROUND, {.at = {0, -384}, .size = {640, 12}})
            ->object;
    // A child of the map, since `MazeMap` places it by offsets from its own middle. It gets its
    // size in `MazeMap::Show`, which therefore needs `walker` to be set.
    auto walker = AddShape(game->map->object, "Walker", Color::White, 0, {});
    walker->image = "./art/walker.svg";
    game->map->walker = walker->object;
}

Ref<Button> AddControl(Ref<Object> parent, std::string name, const std::string& image, Placement placement) {
    // Overrides a size given by the caller, so a placement needs only its position and anchors.
    placement.size = Vec2(CONTROL_SIZE);
    auto button = AddBead(parent, std::move(name), "up", placement, ButtonColors::Deck, ButtonLook::SILENT);
    // Replaces the "up" given above, so that an art file serves as well as an `IconImage`.
    button->Get<ButtonLook>()->icon->image = image;
    return button;
}

void AddControls(Ref<Object> playArea, Ref<Game_Vaultrek> game) {
    // Along the edge, where they hide nothing but floor.
    auto row = playArea->AddChild("Arrows", {.at = {-372, 128}, .anchors = Anchors::BottomRight, .active = false});
    AddEntrance(row, 0.2f);
    game->arrows = row;
    // Buttons of 144 stand 168 apart, which leaves gaps of 24. The outermost ends at 252 + 72 =
    // 324 from the row's middle, and so 48 from the right edge.
    AddControl(row, "ForwardButton", IconImage("up"), {.at = {-84, 0}})->clicked += {game, &Game_Vaultrek::MoveForward};
    AddControl(row, "BackwardButton", IconImage("down"), {.at = {84, 0}})->clicked +=
        {game, &Game_Vaultrek::MoveBackward};
    AddControl(row, "LeftButton", "./art/turn_left.svg", {.at = {-252, 0}})->clicked +=
        {game, &Game_Vaultrek::TurnLeft};
    AddControl(row, "RightButton", "./art/turn_right.svg", {.at = {252, 0}})->clicked +=
        {game, &Game_Vaultrek::TurnRight};

    game->MapButton = AddControl(playArea, "MapButton", "./art/map.svg",
                                 {.at = {48, 56}, .anchors = Anchors::BottomLeft, .active = false});
    game->MapButton->clicked += {game, &Game_Vaultrek::ShowMap};
    // Hangs on the button and starts 296 - 208 = 88 from its middle, 16 clear of its edge at 72.
    auto cost = AddShape(game->MapButton->object, "Cost", Palette::Deeper, Measure::INNER_RADIUS,
                         {.at = {296, 0}, .size = {416, 104}});
    game->mapCost =
        AddValue(cost->object, "Text", "", TypeStyle::Caption.In(Palette::White), Filling({.left = 16, .right = 16}));

    auto key = AddShape(playArea, "KeyIndicator", Color::White, 0,
                        {.at = {40, 224}, .size = {160, 160}, .anchors = Anchors::BottomLeft, .active = false});
    key->image = "./art/key_held.svg";
    AddEntrance(key->object, 0.4f)->fromScale = 2.5f;
    game->KeyIndicator = key->object;
}

}  // namespace

void BuildVaultrekScene(Ref<Object> scene) {
    // `VaultrekRow::Check` clamps a row's rooms to between 3 and 15, which keeps them above the
    // two that `Maze::Generate` needs.
    GameScene kit = AddGameScene(scene, {.gameID = 7,
                                         .folder = "games/spatial/vaultrek",
                                         .ground = Color::Hex(0x93BF45),
                                         .checkLevelRow = VaultrekRow::Check});
    auto game = kit.AddGame<Game_Vaultrek>();
    AddView(kit.playArea, game);
    AddMap(kit.playArea, game);
    AddControls(kit.playArea, game);
    game->instruction = AddInstruction(kit.playArea);
    game->scoreAni = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_map.svg", "Vaultrek_HelpMap"},
                      {"./art/help_walk.svg", "Vaultrek_HelpWalk"},
                      {"./art/help_things.svg", "Vaultrek_HelpThings"}});
}
