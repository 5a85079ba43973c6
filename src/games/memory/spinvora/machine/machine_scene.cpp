/*
 * Builds the picture of the machine and connects its touches to the game. `AddSlotMachine` first
 * creates the `SlotMachine` on the board; the helpers then hang their parts on it and store them
 * in its fields, through which the game reaches them later. The order counts: the lever, lamps,
 * reels and frames are children of the cabinet, so that has to exist before them. Touches go to
 * the handlers of `SlotGame`, but the movement of a dragged option goes straight to `SlotMachine`,
 * and a tap on a balloon to that balloon.
 */
#include "games/memory/spinvora/machine/machine_scene.h"

#include <array>
#include <cmath>

#include "engine/animation/animator.h"
#include "engine/canvas/clip.h"
#include "engine/controls/touch_area.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/spinvora/machine/reel_balloon.h"
#include "games/memory/spinvora/machine/slot_game.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 OPTION_SIZE{148, 148};

/// Large pictures are slow to draw, so there is none where even the narrowest cabinet would cover it.
void AddFairground(Ref<Object> area) {
    // The two pictures below end at −760 + 440 = −320 and at 320. The strip reaches from −330 to
    // 330, so it overlaps each by 10 and leaves no gap.
    AddShape(area, "Sand", Color::Hex(0xF1E8D2), 0, {.at = {0, -400}, .size = {660, 160}});
    for (const auto& [image, x] : {std::pair("fair_left.svg", -760.0f), std::pair("fair_right.svg", 760.0f)}) {
        AddPicture(area, "Fair", std::string("games/memory/spinvora/art/") + image, {.at = {x, 0}, .size = {880, 960}})
            ->takesTouches = false;
    }
}

/// It turns by itself, and its gondolas stay upright.
Ref<Animator> AddFerrisWheel(Ref<Object> area) {
    constexpr int GONDOLAS = 8;
    constexpr float REACH = 200;
    constexpr std::array COLORS = {Color::Hex(0xF3B9CE), Color::Hex(0xF8E0A2), Color::Hex(0xA5DDD6),
                                   Color::Hex(0xC6BDEF)};
    auto wheel =
        AddPicture(area, "Wheel", "games/memory/spinvora/art/wheel.svg", {.at = {-750, 30}, .size = {424, 424}});
    wheel->takesTouches = false;
    for (int i = 0; i < GONDOLAS; ++i) {
        // The half step puts the first gondola at 22.5° and the others 45° apart, so none hangs
        // exactly at the top, the bottom or a side.
        const float angle = 2 * PI * (static_cast<float>(i) + 0.5f) / GONDOLAS;
        auto gondola = AddPicture(
            wheel->object, "Gondola", "games/memory/spinvora/art/gondola.svg",
            {.at = REACH * Vec2(std::cos(angle), std::sin(angle)), .size = {64, 72}, .pivot = Vec2(0.5f, 0.9f)});
        // Four colours for eight gondolas: those opposite each other, such as 1 and 5, share one.
        gondola->color = COLORS[i % COLORS.size()];
        gondola->takesTouches = false;
    }
    auto turning = wheel->object->Add<Animator>();
    // The children turn against the wheel by the same angle: at a quarter of the way it stands at
    // −90° and they at +90°, which adds up to upright. This applies to every child of the wheel,
    // so anything else hung on it would be turned back too.
    turning->AddState("Turn", {.length = 60, .loop = true, .pose = [](Ref<Object> self, float progress) {
                                   self->rotation = -360 * progress;
                                   for (const Ref<Object>& gondola : self->Children())
                                       gondola->rotation = 360 * progress;
                               }});
    return turning;
}

// Needs `machine->cabinet`. The lamps are made without colour and get their first one from
// `FlashLamps`, which paints all of them and therefore has to come after the loop.
void AddLamps(Ref<SlotMachine> machine) {
    auto marquee = AddRow(machine->cabinet, "Marquee", {.at = {0, -4}, .size = {0, 64}, .anchors = Anchors::Top},
                          {.spacing = 20, .padding = {.left = 24, .right = 24}});
    auto ground = marquee->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Picture::ROUND;
    for (Ref<Picture>& lamp : machine->jackpotLights)
        lamp = AddShape(marquee, "Lamp", Color::Clear, Picture::ROUND, {.size = {40, 40}});
    machine->FlashLamps(false);
}

// Makes the pattern that `SlotMachine::ShowBalloons` spawns its balloons from, so it is set aside
// and never flies itself. The child must keep the name "Symbol", by which that method finds it to
// set the picture.
Ref<Object> AddBalloon(Ref<Object> parent) {
    auto body = AddPicture(parent, "ReelBalloon", "games/memory/spinvora/art/balloon.svg", {.size = {160, 260}});
    auto balloon = body->object->Add<ReelBalloon>();
    balloon->body = body;
    balloon->object->Add<TouchArea>()->pressed += {balloon, &ReelBalloon::Burst};
    AddPicture(balloon->object, "Symbol", "", {.at = {0, 40}, .size = {92, 92}})->takesTouches = false;
    balloon->object->SetAside();
    return balloon->object;
}

void AddCabinet(Ref<SlotMachine> machine, Ref<SlotGame> game) {
    // The width stays 0 until `SlotMachine::ShowReels` sets it; three reels give 216 × 3 + 136 =
    // 784. What is anchored to an edge moves with it.
    auto cabinet = machine->cabinet = machine->object->AddChild("Cabinet", {.at = {0, 116}, .size = {0, 840}});
    // The pivot lies near the foot, so that `PullLever` swings the upper end.
    auto lever = AddPicture(cabinet, "Lever", "games/memory/spinvora/art/lever.svg",
                            {.at = {-12, -20}, .size = {130, 380}, .anchors = Anchors::Right, .pivot = Vec2(0, 0.08f)});
    machine->lever = lever->object;
    machine->lever->Add<Button>()->clicked += {game, &SlotGame::SpinCommand};
    machine->livery = AddCabinetBody(cabinet);
    AddLamps(machine);

    // `REEL_WIDTH` in slot_machine.cpp is a reel's width after this scaling, so the two have to
    // change together.
    auto slots = cabinet->AddChild("Slots", {.at = {0, 16}, .scale = 0.8f});
    for (Ref<SlotReel>& reel : machine->reel) reel = AddSlotReel(slots);
    for (int i = 0; i < std::ssize(machine->frames); ++i) {
        machine->frames[i] = AddSlotFrame(slots, "Frame" + std::to_string(i));
        auto touch = machine->frames[i].object->Add<TouchArea>();
        // An option can be dragged here, or picked with a tap and then placed with another. Should
        // both events arrive, the second does nothing, as `FrameButton` skips an answered frame.
        touch->dropped += {game, &SlotGame::FrameButton, i};
        touch->clicked += {game, &SlotGame::FrameButton, i};
    }
}

void AddMachineDeck(Ref<SlotMachine> machine, Ref<SlotGame> game) {
    auto deck = machine->deck =
        AddShape(machine->object, "Deck", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, -404}, .size = {1400, 224}})
            ->object;
    AddShape(deck, "Trim", Palette::SunEdge, Measure::PANEL_RADIUS + 8, Filling(Margins::All(-8)))->stroke = 10;
    machine->buttonGroup = deck->AddChild("Buttons", Filling({.left = 48, .right = 48}));
    // The caption is empty because `SlotGame::AfterFrame` writes it in each frame, to start or to
    // stop.
    auto spin = AddButton(machine->buttonGroup, "SpinButton", "", {.size = {340, 136}, .anchors = Anchors::Right},
                          {.sound = ButtonLook::SILENT, .fontSize = 56});
    spin->clicked += {game, &SlotGame::SpinCommand};
    game->spinButton = spin;

    // Options and buttons share the deck. `SlotMachine::Ask` and `ShowButtons` swap them, and the
    // buttons come first.
    machine->answerGroup = deck->AddChild("Answers", {.at = {0, 4}, .active = false});
    for (const Ref<Object>& group : {machine->buttonGroup, machine->answerGroup}) AddEntrance(group, 0.2f);
    for (int i = 0; i < std::ssize(machine->answers); ++i) {
        machine->answers[i] =
            AddPlayCard(machine->answerGroup, "Option" + std::to_string(i), {.size = OPTION_SIZE}, Palette::TextLight);
        auto touch = machine->answers[i]->object->Add<TouchArea>();
        // The option is picked as soon as it is pressed, so the drag copy has its picture before
        // the first movement.
        touch->pressed += {game, &SlotGame::AnswerButton, i};
        // What can be clicked is not dragged by a finger that trembles.
        touch->clicked += {game, &SlotGame::AnswerButton, i};
        touch->dragged += {machine, &SlotMachine::AnswerButtonDrag};
        // Wherever a drag ends, the option is put down. `FrameButton` needs it still picked, so a
        // drop has to arrive before this.
        touch->dragEnded += {game, &SlotGame::AnswerButton, -1};
    }
}

}  // namespace

// Only the pillars and the stripes are returned, so the bulbs and the cloth keep their own colours
// when `SlotMachine::ShowReels` paints the livery for a level.
std::vector<Ref<Picture>> AddCabinetBody(Ref<Object> cabinet) {
    std::vector<Ref<Picture>> livery;
    AddShape(cabinet, "Body", Palette::Sun, 40, Filling({.top = 8}));
    AddShape(cabinet, "Window", Palette::SunEdge, 36, Filling({60, 80, 60, 112}));
    for (const auto& [anchors, x] : {std::pair(Anchors::Left, 9.0f), std::pair(Anchors::Right, -9.0f)}) {
        livery.push_back(AddShape(cabinet, "Pillar", SlotMachine::LIVERIES[0], Picture::ROUND,
                                  {.at = {x, 8}, .size = {44, 600}, .anchors = anchors}));
        AddPicture(livery.back()->object, "Bulbs", "games/memory/spinvora/art/pillar.svg", Filling());
    }
    // The cloth is as long as the widest cabinet needs, and cut to this one.
    auto awning = cabinet->AddChild("Awning", Filling({.left = -4, .top = -8, .right = -4}));
    awning->Add<Clip>()->radius = 40;
    // Five reels make the cabinet 216 × 5 + 136 = 1216 wide and the awning 8 wider, which 1368
    // covers. The stripes use the same placement, so they lie exactly on the cloth.
    const Placement cloth{.size = {1368, 96}, .anchors = Anchors::Top};
    AddPicture(awning, "Cloth", "games/memory/spinvora/art/awning.svg", cloth);
    livery.push_back(AddPicture(awning, "Stripes", "games/memory/spinvora/art/awning_stripes.svg", cloth));
    livery.back()->color = SlotMachine::LIVERIES[0];
    return livery;
}

void AddSlotMachine(const GameScene& kit, Ref<SlotGame> game) {
    AddFairground(kit.playArea);
    auto wheel = AddFerrisWheel(kit.playArea);
    auto machine = game->machine = AddBoard(kit, {1460, 1104})->Add<SlotMachine>();
    machine->wheel = wheel;
    AddCabinet(machine, game);
    machine->balloon = AddBalloon(machine->object);
    game->instruction = AddInstruction(machine->object, {.at = {0, -242}});
    AddMachineDeck(machine, game);
    machine->dragImage = AddDragCopy(machine->object, OPTION_SIZE, Palette::TextLight);
    game->mScoreText = AddFloatingPoints(kit.playArea);
    // Each sound has its own source, so that stopping the loop of the turning reels does not cut
    // off the others.
    for (Ref<SoundSource>* source : {&game->AudioSpin, &game->AudioStop, &game->AudioDing})
        *source = kit.game->Add<SoundSource>();
}
