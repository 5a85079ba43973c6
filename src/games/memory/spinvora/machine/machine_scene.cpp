#include "games/memory/spinvora/machine/machine_scene.h"

#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "games/memory/spinvora/machine/slot_game.h"
#include "games/memory/spinvora/machine/slot_machine.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 OPTION_SIZE{148, 148};

void AddMarquee(Ref<SlotMachine> machine) {
    auto marquee = machine->marquee =
        AddRow(machine->cabinet, "Marquee", {.at = {0, -10}, .size = {0, 62}, .anchors = Anchors::Top},
               {.spacing = 20, .padding = {.left = 28, .right = 20}});
    auto ground = marquee->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Picture::ROUND;
    auto lamps = AddRow(marquee, "Lamps", {}, {.spacing = 6});
    for (Ref<Picture>& lamp : machine->jackpotLights)
        lamp = AddShape(lamps, "Lamp", Color::Clear, Picture::ROUND, {.size = {26, 26}});
    machine->FlashLamps(false);
}

void AddCabinet(Ref<SlotMachine> machine, Ref<SlotGame> game) {
    auto cabinet = machine->cabinet = machine->object->AddChild("Cabinet", {.at = {0, 116}, .size = {0, 840}});
    auto lever = AddPicture(cabinet, "Lever", "games/memory/spinvora/art/lever.svg",
                            {.at = {-16, -20}, .size = {130, 380}, .anchors = Anchors::Right, .pivot = Vec2(0, 0.08f)});
    machine->lever = lever->object;
    machine->lever->Add<Button>()->clicked += {game, &SlotGame::SpinCommand};
    AddShape(cabinet, "Body", Palette::Sun, 64, Filling());
    AddShape(cabinet, "Window", Palette::SunEdge, 36, Filling({32, 80, 32, 112}));
    AddMarquee(machine);

    auto slots = cabinet->AddChild("Slots", {.at = {0, 16}, .scale = 0.8f});
    for (Ref<SlotReel>& reel : machine->reel) reel = AddSlotReel(slots);
    for (int i = 0; i < std::ssize(machine->frames); ++i) {
        machine->frames[i] = AddSlotFrame(slots, "Frame" + std::to_string(i));
        auto touch = machine->frames[i].object->Add<TouchArea>();
        touch->dropped += {game, &SlotGame::FrameButton, i};
    }
}

void AddMachineDeck(Ref<SlotMachine> machine, Ref<SlotGame> game) {
    auto deck = machine->deck =
        AddShape(machine->object, "Deck", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, -404}, .size = {1400, 224}})
            ->object;
    machine->buttonGroup = deck->AddChild("Buttons", Filling({.left = 48, .right = 48}));
    auto spin = AddButton(machine->buttonGroup, "SpinButton", "", {.size = {340, 136}, .anchors = Anchors::Right},
                          {.sound = ButtonLook::SILENT, .fontSize = 56});
    spin->clicked += {game, &SlotGame::SpinCommand};
    game->spinButton = spin;

    machine->answerGroup = deck->AddChild("Answers", {.at = {0, 4}, .active = false});
    for (const Ref<Object>& group : {machine->buttonGroup, machine->answerGroup}) AddEntrance(group, 0.2f);
    for (int i = 0; i < std::ssize(machine->answers); ++i) {
        machine->answers[i] =
            AddPlayCard(machine->answerGroup, "Option" + std::to_string(i), {.size = OPTION_SIZE}, Palette::TextLight);
        auto touch = machine->answers[i]->object->Add<TouchArea>();
        touch->pressed += {game, &SlotGame::AnswerButton, i};
        touch->clicked += {game, &SlotGame::OnOptionTap};
        touch->dragged += {machine, &SlotMachine::AnswerButtonDrag};
        touch->dragEnded += {game, &SlotGame::AnswerButton, -1};
    }
}

}  // namespace

void AddSlotMachine(const GameScene& kit, Ref<SlotGame> game) {
    AddScenery(kit, "games/memory/spinvora/art/scenery.svg");
    auto machine = game->machine = AddBoard(kit, {1460, 1104})->Add<SlotMachine>();
    AddCabinet(machine, game);
    game->instruction = AddInstruction(machine->object, {.at = {0, -242}});
    AddMachineDeck(machine, game);
    machine->dragImage = AddDragCopy(machine->object, OPTION_SIZE, Palette::TextLight);
    game->mScoreText = AddFloatingPoints(kit.playArea);
    for (Ref<SoundSource>* source : {&game->AudioSpin, &game->AudioStop, &game->AudioDing})
        *source = kit.game->Add<SoundSource>();
}
