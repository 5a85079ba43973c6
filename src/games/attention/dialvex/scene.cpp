/*
 * Builds the safe game's scene and hands the game component the objects that it works with. The
 * shut safe stands in the room from the start, while the lock view and the combination card begin
 * hidden and wait for the game to fade them in. Touches on the dial go to `Lock`, which turns it
 * and judges the entry, and then tells the game through its events. The game comes first, because
 * the helpers fill its fields and bind its methods to the lock and the buttons.
 */
#include "games/attention/dialvex/scene.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/aspect_script.h"
#include "gameframework/hud/timer.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/attention/dialvex/coin.h"
#include "games/attention/dialvex/dialvex_row.h"
#include "games/attention/dialvex/game_dialvex.h"
#include "games/attention/dialvex/lock/entry_list.h"
#include "games/attention/dialvex/lock/lock.h"
#include "shell/kit/kit.h"

namespace {

constexpr float DIAL_SIDE = 720;
// Shared by the shut door and the lock, which sit in layers of the same make, so that the lock
// fades in exactly over the door at any scale.
constexpr Placement DIAL_PLACE{.at = {0, -50}, .size = {DIAL_SIDE, DIAL_SIDE}};
/// Of what stands to the left and the right of the safe.
constexpr float SIDE_X = 590;
constexpr float SIDE_WIDTH = 232;

// The group starts both transparent and hidden, so it is seen only once its object is shown and
// its alpha raised.
Ref<OpacityGroup> AddFadingGroup(Ref<Object> parent, std::string name) {
    auto group = parent->AddChild(std::move(name), Filling())->Add<OpacityGroup>();
    group->alpha = 0;
    group->object->Hide();
    return group;
}

/// The finer faces have a number only at every tenth.
void AddDialFace(Ref<Object> dial, int index) {
    // The faces must be the dial's children in the order of `Lock::STEPS`, as
    // `Lock::SetCombination` picks the one to show by that index.
    auto face = AddPicture(dial, "Face", fmt::format("./art/dial_{}.svg", index), {.size = Vec2(DIAL_SIDE)})->object;
    const int labelStep = Lock::STEPS[index] == 5 ? 5 : 10;
    for (int number = 0; number < LockNumber::FULL_TURN; number += labelStep) {
        const float angle = 360.0f * static_cast<float>(number) / LockNumber::FULL_TURN;
        // Sine gives x and cosine y, so 0 stands at the top and the numbers rise clockwise: 25 is
        // at 90 degrees, on the right. `Lock::ReadMark` counts on this order.
        AddValue(face, "Number", std::to_string(number), TypeStyle::Heading.Sized(labelStep == 5 ? 46 : 64).OneLine(),
                 {.at = Vec2(std::sin(Radians(angle)), std::cos(Radians(angle))) * (labelStep == 5 ? 262.0f : 244.0f),
                  .size = {110, 104}});
    }
}

/// It shrinks towards a point near its feet, so that it stays on the rug.
Ref<Object> AddSafeLayer(Ref<Object> parent, std::string name) {
    auto layer = parent->AddChild(std::move(name), {.at = {0, -290}});
    auto aspect = layer->Add<AspectScript>();
    aspect->b_ShrinkUponExpand = true;
    aspect->largestScale = 1;
    // The layer scales about its own origin at -290. Unscaled, this point lies 6 above the
    // parent's middle; at a scale of 0.8 it comes down to about -53, while the feet stay put.
    return layer->AddChild("Middle", {.at = {0, 296}});
}

void AddSwayingLamp(Ref<Object> room) {
    // The pivot at the top makes the lamp swing from where it hangs. The last key repeats the
    // first, so the loop closes without a jump.
    AddPicture(room, "Lamp", "./art/lamp.svg",
               {.at = {130, 110}, .size = {160, 250}, .anchors = Anchors::TopLeft, .pivot = Vec2(0.5f, 1)})
        ->object->Add<Animator>()
        ->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -3}, {2.2f, 3}, {4.4f, -3}})}});
}

/// It stands in the room throughout, with a shut door over which the round's lock fades in. Gives the door's wheel.
Ref<Object> AddSafe(Ref<Object> parent) {
    auto safe = AddSafeLayer(parent, "Safe");
    AddPicture(safe, "Body", "./art/safe.svg", {.at = {0, -36}, .size = {900, 890}});
    auto door = AddPicture(safe, "ShutDoor", "./art/door.svg", DIAL_PLACE)->object;
    return AddPicture(door, "Wheel", "./art/wheel.svg", {.size = {480, 480}})->object;
}

Ref<Lock> AddLock(Ref<Object> parent) {
    auto safe = AddSafeLayer(parent, "LockLayer");
    auto lock = safe->AddChild("Lock", DIAL_PLACE)->Add<Lock>();
    // Added before the door, so that the door covers it.
    lock->treasure = AddPicture(lock->object, "Treasure", "./art/treasure.svg", Filling())->object;
    // The door's origin is its left edge, and the dial is moved back by the same 360. Narrowing
    // the door's `scale.x` therefore folds it towards the hinge: at 0.1 the dial's middle is 36
    // from the left edge instead of 360.
    lock->door = lock->object->AddChild("Door", {.at = {-DIAL_SIDE / 2, 0}});
    lock->dial = lock->door->AddChild("Dial", {.at = {DIAL_SIDE / 2, 0}});
    for (int i = 0; i < std::ssize(Lock::STEPS); ++i) AddDialFace(lock->dial, i);
    // The touch area is on the lock, not on the dial, because `Lock` measures the finger's angle
    // in its own object's space. In the dial's space that angle would shift with each turn.
    auto touch = lock->object->Add<TouchArea>();
    touch->pressed += {lock, &Lock::Seize};
    touch->dragged += {lock, &Lock::Turn};
    touch->released += {lock, &Lock::LetGo};

    // The mark reaches 11 below the dial's upper edge, so it lets touches through to the lock
    // there.
    AddPicture(safe, "Mark", "./art/mark.svg", {.at = {0, 326}, .size = {72, 54}})->takesTouches = false;
    // Hidden until `Lock::Seize` shows it. Its lower edge, at 356, just clears the mark, which
    // ends at 353.
    lock->MagnifyBubble =
        AddShape(safe, "Bubble", Palette::White, Picture::ROUND, {.at = {0, 414}, .size = {288, 116}, .active = false})
            ->object;
    lock->wayArrow = AddTurnArrow(lock->MagnifyBubble, {.at = {-76, 2}, .size = {95, 76}});
    AddValue(lock->MagnifyBubble, "Number", "", TypeStyle::Heading.Sized(88).OneLine().Spaced(1.2f),
             Filling({.left = 104}));
    return lock;
}

/// It stands above its side's button.
Ref<Object> AddSideCard(Ref<Object> parent, std::string name, float x) {
    // The pivot at the bottom lets the card grow upwards, away from the button 24 below it. Three
    // rows are the caption and the fewest entries that `Lock` makes room for; with six entries the
    // card is 588 high and ends at 358.
    const Placement place{.at = {x, -230}, .size = {SIDE_WIDTH, 3 * EntryList::ROW_PITCH}, .pivot = Vec2(0.5f, 0)};
    return AddShape(parent, std::move(name), Palette::White, 40, place)->object;
}

Ref<Button> AddSideButton(Ref<Object> parent, std::string name, std::string key, float x) {
    return AddButton(parent, std::move(name), std::move(key), {.at = {x, -306}, .size = {SIDE_WIDTH, 104}},
                     {.colors = ButtonColors::Deck, .sound = ButtonLook::SILENT});
}

/// The dial, with the entries over their Clear button at its left, and the padlock over the Hint button at its right.
void AddLockView(Ref<Object> parent, Ref<Game_Dialvex> game) {
    game->ToggleParent = AddFadingGroup(parent, "LockView");
    auto view = game->ToggleParent->object;
    auto lock = game->SafeLock = AddLock(view);
    lock->clicked += {game, &Game_Dialvex::PlayDialClick};
    // `Lock::Enter` raises this after it has compared the entries, so `JudgeEntry` already finds
    // the lock open if they were right.
    lock->entered += {game, &Game_Dialvex::JudgeEntry};

    auto input = lock->inputCard = AddSideCard(view, "Input", -SIDE_X);
    AddText(input, "Caption", "QDVX_Entered", TypeStyle::Caption.Sized(32).OneLine(),
            {.at = {0, -14}, .size = {216, 52}, .anchors = Anchors::Top});
    // These margins take 92 of the card's height, which leaves just the rows: for two, 252 − 92 =
    // 160, or 2 × 76 and a gap of 8. Change them together with `ROW_PITCH` and the entry size.
    const Placement entries = Filling({.top = 72, .bottom = 20});
    // The frames come first and share the entries' placement, so that each entry lies on top of
    // its frame.
    lock->slots = AddSlotColumn(input, entries);
    lock->inputList = AddInputColumn(input, entries);
    AddSideButton(view, "ClearButton", "QDVX_Clear", -SIDE_X)->clicked += {game, &Game_Dialvex::Clear};

    auto state = AddSideCard(view, "State", SIDE_X);
    lock->padlock = AddPicture(state, "Padlock", "./art/locked.svg", {.at = {0, 32}, .size = {155, 135}});
    lock->stateText =
        AddValue(state, "Word", "", TypeStyle::Strong.Sized(32).OneLine(), {.at = {0, -74}, .size = {216, 56}});
    AddSideButton(view, "HintButton", "QDVX_Hint", SIDE_X)->clicked += {game, &Game_Dialvex::Hint};
    // The price is taken from the constant, a whole division: 500 / 3 shows as 166.
    AddValue(view, "HintPrice", fmt::format("−{}", Game_Dialvex::HINT_COST), TypeStyle::Strong, {.at = {SIDE_X, -396}});
    game->pointsPlace = view->AddChild("PointsPlace", {.at = {SIDE_X, 232}});
    game->mark = AddAnswerMark(lock->object, {.size = Vec2(176)});
}

void AddCombinationCard(Ref<Object> parent, Ref<Game_Dialvex> game) {
    game->ComboDisplay = AddFadingGroup(parent, "ComboDisplay");
    auto display = game->ComboDisplay->object;
    AddWash(display, "Wash");
    game->codeList = AddCombinationRow(display, {.at = {0, 40}});
    auto done = AddButton(display, "DoneButton", "Common_Done", {.at = {0, -290}, .size = {400, 120}},
                          {.icon = "check", .sound = ButtonLook::SILENT, .fontSize = 48});
    done->clicked += {game, &Game_Dialvex::Done};
    game->doneButton = done->object;
    // As a child of the button, the bar goes wherever the button goes and is hidden along with it.
    // It runs 33 above the button's upper edge.
    auto track = AddShape(done->object, "TimeLeft", Palette::White.WithAlpha(0.3f), Picture::ROUND,
                          {.at = {0, 100}, .size = {400, 14}});
    game->codeTimer = track->object->Add<Timer>();
    // With its pivot at the left, the bar keeps its left end in place when it is scaled down.
    game->codeTimer->timeBar = AddShape(track->object, "Bar", Palette::White, Picture::ROUND,
                                        {.anchors = Anchors::Fill, .pivot = Vec2(0, 0.5f)})
                                   ->object;
}

void AddCoinShower(Ref<Object> parent, Ref<Game_Dialvex> game) {
    // A strip as wide as the play area, from 60 to 960 above its top edge. A coin is 96 high, so
    // one centred even on the strip's lower edge starts wholly above the play area.
    game->SpawnArea = parent->AddChild(
        "SpawnArea", {.at = {0, 60}, .size = {0, 900}, .anchors = Anchors::TopEdge, .pivot = Vec2(0.5f, 0)});
    game->GameArea = parent->AddChild("Coins");
    auto coin = game->GameArea->AddTemplate("Coin", {.size = Vec2(96)});
    coin->Add<Picture>()->image = "./art/coin.svg";
    game->CoinPrefab = coin->Add<Coin>();
}

}  // namespace

void BuildDialvexScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 23,
                                         .folder = "games/attention/dialvex",
                                         .ground = Color::Hex(0xFFB36B),
                                         .checkLevelRow = DialvexRow::Check});
    auto game = kit.AddGame<Game_Dialvex>();

    // The order sets the layers: the lock view lies over the shut safe, the combination card over
    // both, and the coins, the instruction and the points over these.
    AddScenery(kit);
    AddSwayingLamp(kit.playArea);
    game->wheel = AddSafe(kit.playArea);
    AddLockView(kit.playArea, game);
    AddCombinationCard(kit.playArea, game);
    AddCoinShower(kit.playArea, game);
    game->instruction = AddInstruction(kit.playArea, {.at = {0, -16}, .anchors = Anchors::Top});
    game->points = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_learn.svg", "QDVX_HelpLearn"},
                      {"./art/help_turn.svg", "QDVX_HelpTurn"},
                      {"./art/help_open.svg", "QDVX_HelpOpen"}});
}
