/*
 * Builds the scene of the bus stop game and connects its parts to the game object. The street
 * comes first, then the controls, the instruction and the points, because what is added later is
 * drawn in front. Within the street the same rule puts the vehicles behind the hill, on the road
 * or in front of the people. The vehicles and the passenger made here are templates, from which
 * the game spawns the ones that are seen. Texts that change in play start empty.
 */
#include "games/traffic/qrb/scene.h"

#include "engine/animation/animator.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/traffic/small_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/qrb_row.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"
#include "games/traffic/qrb/street/hop.h"
#include "shell/kit/button_look.h"
#include "shell/kit/kit.h"

namespace {

/// Where the vehicles count their places from, in steps so large that the next one waits well behind a standing bus.
constexpr Placement TRAFFIC{.at = {89, -530}, .scale = 1.45f};
// The three poses are the start behind the hill, its top, and the stop. In the play area, TRAFFIC
// turns the stop's height of 300 into -530 + 300 * 1.45 = -95.
constexpr Game_QRB_Bus::Lane STOP_LANE{{{-228, 423}, 0.172f}, {{-208, 531}, 0.332f}, {{-100, 300}, 0.637f}};
// The heights equal those of the other lane, so vehicles in both come down equally fast. This lane
// lies further left and its vehicles end up smaller, as they are farther away.
constexpr Game_QRB_Bus::Lane FAR_LANE{{{-311, 423}, 0.172f}, {{-319, 531}, 0.3f}, {{-290, 300}, 0.556f}};

void AddStopSign(Ref<Object> parent, Ref<Game_QRB> game) {
    auto frame =
        AddShape(parent, "StopSign", Palette::BaseDark, Measure::INNER_RADIUS, {.at = {380, 296}, .size = {540, 132}})
            ->object;
    AddText(frame, "Heading", "Qrb_Sign", TypeStyle::Strong.In(Palette::White).Spaced(1.2f),
            {.size = {500, 56}, .anchors = Anchors::Top});
    // The margin of 56 is the height of the heading, which keeps the board clear of it.
    auto board = AddShape(frame, "Board", Palette::White, 16, Filling({8, 56, 8, 8}))->object;
    game->busStopText = AddValue(board, "Numbers", "", TypeStyle::Strong.Sized(42).OneLine().Spaced(1.2f), Filling());
}

/// What it shows hops at a touch, while it is free to move by itself.
Ref<Animator> AddMovingThing(Ref<Object> parent, std::string name, const std::string& image,
                             const Placement& placement) {
    // Two objects are nested, so that the animation moves the outer one and the hop the inner one,
    // and neither overwrites the other's place.
    auto thing = parent->AddChild(std::move(name), placement);
    AddHop(AddPicture(thing, "Picture", image, Filling())->object, placement.size.y / 2);
    return thing->Add<Animator>();
}

/// Its z is a scale.
void AddCloud(Ref<Object> sky, Vec3 place) {
    // A smaller cloud seems farther off and so drifts less in the same 40 s: at a scale of 0.5 it
    // goes 30 to each side, at 0.9 it goes 54.
    const Vec2 reach(60 * place.z, 0);
    AddMovingThing(sky, "Cloud", "./art/cloud.svg",
                   {.at = Vec2(place), .size = {180, 80}, .anchors = Anchors::Top, .scale = place.z})
        ->AddState("Drift", {.loop = true, .tracks = {Track::Offset({{0, -reach}, {20, reach}, {40, -reach}})}});
}

void AddBalloon(Ref<Object> sky) {
    // The path is a diamond, 24 high and 28 wide, which closes after 32 s. First and last key are
    // equal, so the loop has no jump.
    AddMovingThing(sky, "Balloon", "./art/balloon.svg", {.at = {56, -66}, .size = {72, 104}})
        ->AddState("Fly",
                   {.loop = true,
                    .tracks = {Track::Offset({{0, {}}, {8, {14, 12}}, {16, {0, 24}}, {24, {-14, 12}}, {32, {}}})}});
}

/// A duck swims on the pond, and two pigeons peck at the pavement.
void AddBirds(Ref<Object> street) {
    constexpr Vec2 MIRRORED(-1, 1);
    // The duck swims for 9 s and rests for one at either end. It turns round within that rest,
    // from 9.3 to 9.6 s and again from 19.3 to 19.6 s, so it never swims backwards.
    AddMovingThing(street, "Duck", "./art/duck.svg", {.at = {-820, 44}, .size = {78, 60}})
        ->AddState("Swim", {.loop = true,
                            .tracks = {Track::Offset({{0, {}}, {9, {90, 0}}, {10, {90, 0}}, {19, {}}, {20, {}}}),
                                       Track::Stretch({{0, Vec2(1)},
                                                       {9.3f, Vec2(1)},
                                                       {9.6f, MIRRORED},
                                                       {19.3f, MIRRORED},
                                                       {19.6f, Vec2(1)},
                                                       {20, Vec2(1)}})}});
    // The third number is the pause before pecking. The loops last 3.9 and 5.3 s, so the two birds
    // don't stay in step.
    for (Vec3 placeAndPause : {Vec3(784, -208, 3), Vec3(1060, -232, 4.4f)}) {
        const float peck = placeAndPause.z;
        // The pivot is close to the lower edge, so the bird tips forward over its feet and not
        // about its middle.
        AddMovingThing(street, "Pigeon", "./art/pigeon.svg",
                       {.at = Vec2(placeAndPause), .size = {70, 50}, .pivot = Vec2(0.5f, 0.04f)})
            ->AddState("Peck", {.loop = true,
                                .tracks = {Track::Rotation({{0, 0},
                                                            {peck, 0},
                                                            {peck + 0.2f, -28},
                                                            {peck + 0.4f, -8},
                                                            {peck + 0.6f, -28},
                                                            {peck + 0.9f, 0}})}});
    }
}

void AddStreet(const GameScene& kit, Ref<Game_QRB> game) {
    // Each picture ends where it is covered or empty, since blending two whole screens is slow.
    auto sky = AddPicture(kit.playArea, "Sky", "./art/sky.svg", {.size = {2400, 368}, .anchors = Anchors::Top});
    // The backdrop leaves touches to the things that hop. The same goes for the street picture,
    // which is drawn in front of the clouds.
    sky->takesTouches = false;
    for (Vec3 cloud : {Vec3(-640, -50, 0.9f), Vec3(-20, -108, 0.5f), Vec3(820, -10, 0.7f)})
        AddCloud(sky->object, cloud);
    AddBalloon(sky->object);
    // This layer, the road and the foreground have the same placement. A vehicle changes from one
    // to the next on its way, and its lane's coordinates mean the same place in each.
    auto behindHill = kit.playArea->AddChild("BehindHill", TRAFFIC);
    auto street =
        AddPicture(kit.playArea, "Street", "./art/street.svg", {.size = {2400, 824}, .anchors = Anchors::Bottom});
    street->takesTouches = false;
    AddBirds(street->object);
    auto road = kit.playArea->AddChild("Road", TRAFFIC);
    AddStopSign(kit.playArea, game);
    // The pavement is added between the road and the foreground, so people hide vehicles that are
    // farther away and are hidden by those that have passed them.
    game->passengerPrefab = AddPassenger(kit.playArea->AddChild("Pavement", {.at = {-90, 0}}));
    auto foreground = kit.playArea->AddChild("Foreground", TRAFFIC);

    // Makes the template for one lane. Everything a vehicle needs from outside is set here, since
    // its Reset restores only what changes during a drive.
    const auto addLane = [&](std::string name, const Game_QRB_Bus::Lane& lane) {
        auto vehicle = AddVehicle(behindHill, std::move(name))->Get<Game_QRB_Bus>();
        vehicle->myscript = game;
        vehicle->lane = lane;
        vehicle->road = road;
        vehicle->foreground = foreground;
        // Each lane has one sound source, which sits on the game's object and not on the vehicle,
        // as vehicles come and go with the pool.
        vehicle->engine = kit.game->Add<SoundSource>();
        return vehicle->object;
    };
    game->carPrefab = addLane("BusStopVehicle", STOP_LANE);
    game->randomCarPrefab = addLane("BusStopFarCar", FAR_LANE);
}

void AddGoal(Ref<Object> parent, Ref<Game_QRB> game) {
    // The plate hangs from the top left corner, 12 from the side, and the places of its two texts
    // are relative to it.
    auto plate = AddShape(parent, "Goal", Palette::White, Measure::PANEL_RADIUS,
                          {.at = {12, -112}, .size = {280, 112}, .anchors = Anchors::TopLeft})
                     ->object;
    AddText(plate, "Caption", "Qrb_Goal", TypeStyle::Caption.Sized(30), {.at = {0, 24}, .size = {240, 44}});
    game->goalText =
        AddValue(plate, "Points", "", TypeStyle::Strong.Sized(42).OneLine(), {.at = {0, -20}, .size = {216, 56}});
}

void AddBellPush(Ref<Object> parent, Ref<Game_QRB> game) {
    auto plate = AddShape(parent, "Controls", Palette::White, Measure::PANEL_RADIUS,
                          {.at = {12, 12}, .size = {232, 348}, .anchors = Anchors::BottomLeft})
                     ->object;
    AddText(plate, "Caption", "Qrb_Boarded", TypeStyle::Caption.Sized(30), {.at = {0, 138}, .size = {216, 52}});
    game->passengerText = AddValue(plate, "Boarded", "", TypeStyle::Heading, {.at = {0, 86}});
    // The lamp is added before the push and so lies behind it. Being 212 wide against 164, it
    // shows as a ring, 24 wide at the sides.
    game->stopButton = AddPicture(plate, "Lamp", "./art/lamp_ring.svg", {.at = {0, -58}, .size = {212, 212}});
    auto push = AddBead(plate, "StopButton", "bell", {.at = {0, -54}, .size = {164, 164}}, ButtonColors::Sun,
                        ButtonLook::SILENT);
    push->clicked += {game, &Game_QRB::StopButtonClick};
    game->bell = push->Get<ButtonLook>();
    // The lamp starts dark, in keeping with a game in which no stop has been asked for yet.
    game->stopButton->color = Game_QRB::LAMP_OFF;
}

}  // namespace

void BuildQrbScene(Ref<Object> scene) {
    // The check clamps the level table's values, for example to at least 2 s between vehicles,
    // which the spacing on the road depends on.
    GameScene kit = AddGameScene(scene, {.gameID = 15,
                                         .folder = "games/traffic/qrb",
                                         .ground = Color::Hex(0xFFB36B),
                                         .checkLevelRow = QrbRow::Check,
                                         .showsTimer = true});
    auto game = kit.AddGame<Game_QRB>();

    // The street comes before the controls, so that no vehicle is drawn over them.
    AddStreet(kit, game);
    auto controls = AddControls(kit.playArea, game);
    AddGoal(controls, game);
    AddBellPush(controls, game);
    game->instruction = AddInstruction(kit.playArea, {.at = {0, -16}, .anchors = Anchors::Top});
    // An empty object that serves as a mark: points for boarding and for a needless stop appear at
    // its place.
    game->pointsPlace = kit.playArea->AddChild("PointsPlace", {.at = {60, -380}});
    game->scoreTxt = AddSmallPoints(kit.playArea, 0.9f);

    AddHelpPage(kit, {{"./art/help_wait.svg", "Qrb_HelpWait"},
                      {"./art/help_ring.svg", "Qrb_HelpRing"},
                      {"./art/help_miss.svg", "Qrb_HelpMiss"}});
}
