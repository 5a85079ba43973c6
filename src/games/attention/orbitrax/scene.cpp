/*
 * Builds the object tree of the flight and hands its parts to Game_Orbitrax and
 * Game_Orbitrax_Player. The common game frame comes first, then the sky, a zoomed view whose world
 * becomes the game's Container, and inside it the map and the ship. Controls, instruction and help
 * pages follow on top. What is added later lies over what came before, so the order of the calls
 * is also the order of the layers. Many map pieces are templates, which the game copies while it
 * runs.
 */
#include "games/attention/orbitrax/scene.h"

#include <fmt/core.h>

#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/tutorial/help_page.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_progressive_object.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_turret.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/orbitrax_row.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"
#include "shell/kit/kit.h"

namespace {

/// Neighbouring pieces of rock overlap by this much, so that no seam shows.
constexpr float ROCK_OVERLAP = 4;

Ref<OverlapShape> AddRoundShape(Ref<Object> object) {
    auto shape = object->Add<OverlapShape>();
    shape->form = OverlapShape::Form::Circle;
    return shape;
}

// The name serves as the picture's file name too: "turret" shows "./art/turret.svg". The piece is
// square.
Ref<Object> AddMapTemplate(Ref<Object> parent, const std::string& art, float side) {
    auto thing = parent->AddTemplate(art, {.size = Vec2(side)});
    thing->Add<Picture>()->image = "./art/" + art + ".svg";
    return thing;
}

/// The cells of rock are white here, and get the colour of the place.
void AddCells(Ref<Game_Orbitrax> game, Ref<Object> tiles) {
    // Each cell sticks out by 2 units on every side, which makes the overlap of 4 between two
    // neighbours.
    constexpr float CELL = CanyonLayout::SUBTILE_SIZE + ROCK_OVERLAP;
    constexpr int STONY = 5;
    constexpr int CRACKED = 6;
    constexpr int LONE_BOULDER = 15;
    // Look 0 gets no template, and BuildTopTile leaves such cells open.
    for (int look = 1; look < CanyonLayout::LOOKS; ++look) {
        if (look < CanyonLayout::FIRST_ROCK || look > CRACKED) {
            // The look is written as one hexadecimal digit, so 10 loads "cell_A" and 15 "cell_F".
            game->Subtiles[look] = AddMapTemplate(tiles, fmt::format("cell_{:X}", look), CELL);
            continue;
        }
        // Most cells are bare rock. As plain boxes they are drawn many at a time, and without blending.
        game->Subtiles[look] = AddShape(tiles, "Rock", Palette::White, 0, {.size = Vec2(CELL)})->object;
        // AddShape makes an ordinary object, which has to be set aside by hand to serve as a
        // template.
        game->Subtiles[look]->SetAside();
    }
    // The marks hang on the templates made above, so this has to follow the loop; the copies bring
    // them along.
    for (auto [look, mark] : {std::pair(STONY, "stone"), {CRACKED, "crack"}, {LONE_BOULDER, "stone"}})
        AddPicture(game->Subtiles[look], "Mark", fmt::format("./art/{}.svg", mark), Filling());
}

// Needs game->Container to be set. The finish line, the station and the marker exist once and
// begin inactive.
void AddMap(Ref<Game_Orbitrax> game) {
    // The finish line lies under the rock, which cuts it off at the canyon's walls. The cliffs lie over the tiles,
    // whose outermost ledges they hide.
    constexpr float LINE_LENGTH = 2080;
    // The line is one cell high, so that it fills the row in whose middle MoveFinish places it.
    game->finishLine = AddPicture(game->Container, "FinishLine", "./art/finish_line.svg",
                                  {.size = {LINE_LENGTH, CanyonLayout::SUBTILE_SIZE}, .active = false})
                           ->object;
    auto tiles = game->Container->AddChild("Tiles");
    game->cliffs = game->Container->AddChild("Cliffs");
    // The pivot lies on the edge that faces the canyon. That edge starts 4 units inside the tiles,
    // and the box reaches outwards from there by a whole SIDE.
    for (float side : {-1.0f, 1.0f}) {
        AddShape(game->cliffs, "Cliff", Palette::White, 0,
                 {.at = {side * (CanyonLayout::SIDE / 2 - ROCK_OVERLAP), 0},
                  .size = Vec2(CanyonLayout::SIDE),
                  .pivot = Vec2(side < 0 ? 1 : 0, 0)});
    }
    // The landmarks have a parent of their own, as ScrollCliffs moves them while the plain boxes
    // stay.
    game->cliffLandmarks = game->cliffs->AddChild("Landmarks");

    // BuildTopTile and NextTile run their routines on this component, so each copied tile needs
    // it.
    game->Tile = tiles->AddTemplate("Tile");
    game->Tile->Add<Game_Orbitrax_ProgressiveObject>();
    AddCells(game, tiles);
    // The place brings other pictures for these two.
    game->landmark = AddMapTemplate(tiles, "crater", 2 * CanyonLayout::SUBTILE_SIZE);
    // Larger than a cell: AddLedges treats half of the excess as the part that juts out on each
    // side.
    game->Ledge = AddMapTemplate(tiles, "ledge_moon", 172);
    game->pathMark =
        AddShape(tiles, "PathMark", Palette::White.WithAlpha(0.5f), Picture::ROUND, {.size = {14, 84}})->object;
    // It stands upright, so AddPathMarks turns it by the way's angle less 90 degrees.
    game->pathMark->SetAside();
    game->Turret = AddMapTemplate(tiles, "turret", 200);
    // PlaceTurrets doesn't set the game on its copies, which must get it from here.
    game->Turret->Add<Game_Orbitrax_Turret>()->Game = game;
    game->ShieldPickup = AddMapTemplate(tiles, "pickup", 120);
    AddRoundShape(game->ShieldPickup);

    game->station =
        AddPicture(game->Container, "Station", "./art/station.svg", {.size = {860, 460}, .active = false})->object;
    // The trail is added before the ship, so the stars stay behind the rocket.
    game->star = AddMapTemplate(game->Container->AddChild("Trail"), "star", 76);
    game->Target =
        AddPicture(game->Container, "Marker", "./art/marker.svg", {.at = {0, 800}, .size = Vec2(132), .active = false})
            ->object;

    // With one parent for the shots, NextTile can shift them all and FlyIntoStation can hide them
    // in one call.
    game->Projectiles = game->Container->AddChild("Projectiles");
    game->Projectile = game->Projectiles->AddTemplate("Shot", {.size = Vec2(44)});
    auto shot = game->Projectile->Add<Game_Orbitrax_Projectile>();
    shot->Game = game;
    // The picture runs from -78 to 26 along x, so its front end lies over the shot and its tail
    // reaches out behind.
    shot->fireball = AddPicture(game->Projectile, "Fireball", "./art/shot.svg", {.at = {-26, 0}, .size = {104, 52}});
    AddRoundShape(game->Projectile);
}

// The ship's root carries the circle, the bubble and the explosion, and its child "Rocket" the
// hull and flame. So the rocket can lean or vanish without taking the bubble or the explosion with
// it.
void AddCanyonRocket(Ref<Game_Orbitrax> game) {
    // The side of 80 units is the circle's diameter; the hull and the bubble are drawn larger.
    auto ship = game->Container->AddChild("Ship", {.at = {0, 380}, .size = Vec2(2 * Game_Orbitrax_Player::RADIUS)});
    AddRoundShape(ship)->entered += {game, &Game_Orbitrax::OnPlayerCollision};
    game->Player = ship->Add<Game_Orbitrax_Player>();
    game->Player->shield = AddPicture(ship, "Bubble", "./art/bubble.svg", {.size = Vec2(270)});
    // Behind the rocket, which has to be steered out of the fire.
    game->Player->spark = AddPicture(ship, "Spark", "gameframework/feedback/art/burst.svg", {.size = Vec2(320)});
    // The spark stays active but unseen until ShowHit sets its alpha to 1.
    game->Player->spark->color.a = 0;
    game->Player->player = ship->AddChild("Rocket");
    // The pivot at the upper edge keeps the flame at the hull while Pose scales it, so it grows
    // downwards.
    game->Player->flame = AddPicture(game->Player->player, "Flame", "./art/flame.svg",
                                     {.at = {0, -62}, .size = {60, 64}, .pivot = Vec2(0.5f, 1)})
                              ->object;
    AddPicture(game->Player->player, "Hull", "./art/rocket.svg", {.size = Game_Orbitrax_Player::SIZE * 1.45f});
    // Explosion shows it and lets it grow from 0.4 to its full size.
    game->Player->explosion = AddPicture(ship, "Explosion", "gameframework/feedback/art/burst.svg",
                                         {.size = Vec2(380), .scale = 0.4f, .active = false})
                                  ->object;
}

void AddShieldCount(Ref<Object> parent, Ref<Game_Orbitrax> game) {
    auto row = AddRow(parent, "ShieldCount", {.at = {24, -24}, .size = {0, 96}, .anchors = Anchors::TopLeft},
                      {.spacing = 12, .padding = {.left = 36, .right = 28}});
    // The ground fills the whole row, so it must not take a place beside the text and the points.
    LeaveOut(AddShape(row, "Ground", Palette::White, Picture::ROUND, Filling())->object);
    AddText(row, "Text", "ORB_Shield", TypeStyle::Strong.Sized(40));
    game->ShieldIndicator = AddRow(row, "ShieldPoints", {.size = {0, 64}}, {.spacing = 0});
    auto point = AddPicture(game->ShieldIndicator, "Point", "./art/point.svg", {.size = Vec2(64)});
    point->takesTouches = false;
    game->shieldPoint = point->object;
    // This point is a pattern for copies and doesn't count as one itself.
    game->shieldPoint->SetAside();
}

void AddFlightThread(Ref<Object> parent, Ref<Game_Orbitrax> game) {
    auto thread = AddShape(parent, "FlightThread", Palette::White, Picture::ROUND,
                           {.at = {-64, -40}, .size = {10, 660}, .anchors = Anchors::Right})
                      ->object;
    AddPicture(thread, "Finish", "./art/finish.svg",
               {.at = {0, 32}, .size = Vec2(80), .anchors = Anchors::Top, .pivot = Vec2(0.5f)});
    // ShowProgress moves the bead by its anchors: halfway through the distance it sits at 0.5, or
    // 330 of the thread's 660 units.
    auto bead = AddShape(thread, "Bead", Palette::Base, Picture::ROUND,
                         {.size = Vec2(72), .anchors = Anchors::Bottom, .pivot = Vec2(0.5f)})
                    ->object;
    AddShape(bead, "Rim", Palette::White, Picture::ROUND, Filling())->stroke = Measure::THREAD;
    AddPicture(bead, "Icon", "./art/rocket.svg", {.size = {40, 55}});
    game->progressBead = bead;
}

}  // namespace

void BuildOrbitraxScene(Ref<Object> scene) {
    // Check clamps the table's rows, so that 20 turrets in a row become 16.
    GameScene kit = AddGameScene(scene, {.gameID = 18,
                                         .folder = "games/attention/orbitrax",
                                         .ground = Color::Hex(0xA98FF3),
                                         .checkLevelRow = OrbitraxRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Orbitrax>();
    game->turretSound = kit.game->Add<SoundSource>();
    // A finger that comes down during the countdown steers from the first moment.
    kit.banner->blockRaycast = false;

    // They reach up behind the HUD, which the pages before and after a flight don't have.
    const Placement all = Filling({.top = -HudParts::HEIGHT});
    // White until ShowPlace gives it the colour of the place.
    game->sky = AddShape(kit.playArea, "Sky", Palette::White, 0, all);
    // The height below the HUD shows exactly ContainerSize map units.
    constexpr float ZOOM = (Canvas::HEIGHT - HudParts::HEIGHT) / Game_Orbitrax::ContainerSize;
    auto view = AddWorldView(kit.playArea, "View", ZOOM, all);
    // Looking at half the view's height in map units puts height 0 at the lower edge, from which
    // the game measures.
    view->LookAt({0, Canvas::HEIGHT / ZOOM / 2});
    // AddMap and AddCanyonRocket hang their objects on the Container, so it has to be set before
    // them.
    game->Container = view->world;
    AddMap(game);
    AddCanyonRocket(game);

    // The whole view steers, with the controls added later lying above it.
    auto steering = view->object->Add<TouchArea>();
    steering->pressed += {game, &Game_Orbitrax::PointerDown};
    steering->dragged += {game, &Game_Orbitrax::Drag};
    steering->released += {game, &Game_Orbitrax::PointerUp};

    auto controls = AddControls(kit.playArea, game);
    AddShieldCount(controls, game);
    AddFlightThread(controls, game);
    game->instruction = AddInstruction(kit.playArea, {.at = {0, 24}, .anchors = Anchors::Bottom});

    AddHelpPage(kit, {{"./art/help_steer.svg", "ORB_HelpSteer"},
                      {"./art/help_dodge.svg", "ORB_HelpDodge"},
                      {"./art/help_shield.svg", "ORB_HelpShield"}});
}
