/*
 * Assembles the ride's object tree and wires it to the game: touches, visibility and contacts
 * become calls on the game or the bicycle. The landscape comes first, since the finish, the dog
 * and the bicycle hang on its track and the flyers on its world. The controls follow the bicycle,
 * because the pedal's handlers are bound to it. The templates made here are only patterns, and the
 * game's fields receive the parts it has to reach during play.
 */
#include "games/attention/wheelix/scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/input/quick_taps.h"
#include "engine/sound/sound_source.h"
#include "engine/world/visibility.h"
#include "engine/world/world_view.h"
#include "gameframework/attention/attention_meter.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/bicycle/trailing_dog.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/ride_buttons.h"
#include "games/attention/wheelix/track/game_wheelix_object.h"
#include "games/attention/wheelix/track/ride_finish.h"
#include "games/attention/wheelix/track/ride_landscape.h"
#include "games/attention/wheelix/tutorial/game_wheelix_tutorial.h"
#include "games/attention/wheelix/wheelix_row.h"
#include "shell/kit/kit.h"

namespace {

/// In the world's units.
constexpr float FLYER_SIDE = 4.8f;

// Makes the pattern for one kind of flyer. Its place is left open, as Reset draws one ahead of the
// view.
Ref<Object> AddFlyerTemplate(Ref<WorldView> view, Ref<Game_Wheelix> game, bool isButterfly) {
    using enum TrackEventType;
    auto figure = AddFlyerFigure(view->world, isButterfly ? "D_Butterfly" : "D_Bee", isButterfly, FLYER_SIDE);
    auto flyer = figure->Add<Game_Wheelix_Object>();
    flyer->mainScript = game;
    flyer->view = view;
    flyer->wings = figure->Find("Wings");
    flyer->isButterfly = isButterfly;
    // A touch takes two steps: the TouchArea calls Catch, which raises this event with the flyer's
    // own object, so the game learns which one was caught.
    flyer->caught += {game, &Game_Wheelix::CatchFlyer};
    figure->Add<TouchArea>()->pressed += {flyer, &Game_Wheelix_Object::Catch};

    auto inView = figure->Add<Visibility>();
    // The event type is bound here, once for each kind, so that one handler serves butterflies and
    // bees, coming and going.
    inView->becameVisible += {game, &Game_Wheelix::AddFlyerEvent, isButterfly ? BUTTERFLYAPPEAR : BEEAPPEAR};
    inView->becameInvisible += {game, &Game_Wheelix::AddFlyerEvent, isButterfly ? BUTTERFLYDISAPPEAR : BEEDISAPPEAR};
    figure->SetAside();
    return figure;
}

/// A bead with a bicycle moves along a thread to a flag.
void AddProgressThread(Ref<Object> parent, Ref<Game_Wheelix> game) {
    auto pill = AddShape(parent, "ProgressPill", Palette::White.WithAlpha(0.85f), Picture::ROUND,
                         {.at = {0, -20}, .size = {1120, 80}, .anchors = Anchors::Top})
                    ->object;
    game->progressText = AddValue(pill, "ProgressText", "", TypeStyle::Strong.OneLine(),
                                  {.at = {-24, 0}, .size = {390, 56}, .anchors = Anchors::Right});
    auto thread = AddShape(pill, "Thread", Palette::Line, Picture::ROUND,
                           {.at = {42, 0}, .size = {610, 12}, .anchors = Anchors::Left})
                      ->object;
    AddShape(thread, "Finish", Color::White, 0,
             {.at = {0, 2}, .size = {80, 60}, .anchors = Anchors::Right, .pivot = Vec2(0.3f, 0.5f)})
        ->image = "./art/flag.svg";
    game->progress = AddShape(thread, "Ridden", Palette::Base, Picture::ROUND, Filling())->object;
    // A child of the thread, as the ridden part is, so both are placed in the thread's 610 units
    // and not in the pill's 1120.
    game->cycleIcon = AddShape(thread, "Bead", Palette::BaseDark, Picture::ROUND, {.size = {68, 68}})->object;
    AddShape(game->cycleIcon, "Icon", Color::White, 0, {.size = {52, 52}})->image = "./art/bicycle_icon.svg";
}

void AddRideControls(Ref<Object> parent, Ref<Game_Wheelix> game) {
    // Below the thread, since the arrows pass at the bottom.
    auto meter = AddAttentionMeter(parent, {.at = {24, -116}, .anchors = Anchors::TopLeft});
    game->meter = meter->object;
    game->EEG_attentionList = meter->graph;

    // Starts inactive and stays out of the ride until the game activates it through this field.
    game->pedalButton = AddRideButton(parent, "PedalButton", "bicycle_icon", "WX_Ride", ButtonColors::White,
                                      {.at = {40, 28}, .anchors = Anchors::BottomLeft, .active = false})
                            ->object;
    // Pressing and releasing are both needed, as pedalling is a state that is held and not a
    // single tap. The target is game->bicycle as it stands now, so the bicycle has to exist before
    // this call.
    auto pedal = game->pedalButton->Add<TouchArea>();
    pedal->pressed += {game->bicycle, &Game_Wheelix_Bicycle::EEGButtonDown};
    pedal->released += {game->bicycle, &Game_Wheelix_Bicycle::EEGButtonUp};
    game->pedalButton->Add<QuickTaps>();

    auto jump = AddJumpButton(parent, "JumpButton", {.at = {-40, 28}, .anchors = Anchors::BottomRight});
    jump->object->Add<TouchArea>()->pressed += {game, &Game_Wheelix::JumpButton};
    // This field keeps the opacity group, whereas pedalButton keeps the object itself.
    game->jumpButton = jump->object->Add<OpacityGroup>();

    game->instruction = AddInstruction(parent, {.at = {0, 24}, .anchors = Anchors::Bottom});
    game->instruction->widest = 940;
}

}  // namespace

// Call it once for a scene. The order of the steps below follows what each one needs from those
// before.
void BuildWheelixScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 20,
                                         .folder = "games/attention/wheelix",
                                         .ownName = "Wheelix",
                                         .ground = Palette::Sun,
                                         .checkLevelRow = WheelixRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Wheelix>();
    // A pedal that is held through the countdown drives from the start.
    kit.banner->blockRaycast = false;
    game->audioSource_cycling = kit.game->Add<SoundSource>();

    // Everything that belongs to the ride hangs below this object, so hiding or showing it
    // switches the track and the controls together.
    auto ride = game->ride = kit.playArea->AddChild("Ride", Filling());
    ride->Hide();
    auto landscape = game->landscape = AddRideLandscape(ride, game);
    // The parent of the ground's pieces carries the shift by TRACK_ORIGIN. What is added to it
    // shares the coordinates of the track's data without being one of the pieces.
    const Ref<Object> track = landscape->ground->Parent();
    game->finish = AddRideFinish(track);
    AddTrailingDog(track, game);
    game->bicycle = AddBicycle(track, game);
    // Has to follow AddBicycle: the front post and its half of the ribbon must cover the rider,
    // who passes behind them.
    game->finish->front->BringToFront();
    // The butterfly is at index 0 and the bee at index 1. Both live in the view's world and not on
    // the track, so their heights lack the track's shift and DrawPlaceAt adds it for the ground.
    game->objectList = {AddFlyerTemplate(landscape->view, game, true), AddFlyerTemplate(landscape->view, game, false)};
    AddProgressThread(ride, game);
    AddRideControls(ride, game);
    // The progress pill ends 20 + 80 = 100 below the top, so the points begin 8 units under it.
    game->scoreTxt = AddFloatingPoints(ride->AddChild("BelowProgress", Filling({.top = 108})));

    AddWheelixTutorial(AddTutorialStage(kit));
}
