/*
 * Builds the objects of the game's scene and wires them to Game_Tallivo and PairTable.
 * BuildTallivoScene creates the game first, then lets the helpers add scenery, cat, cards and
 * controls, and stores the references that the play works with. Cards are made once and reused by
 * every round, which shows as many as it needs. The animation states "Hop", "Link" and "Jump" are
 * defined here but played by name from the table and the game, so a new name has to be changed in
 * both places.
 */
#include "games/memory/tallivo/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/bead_burst.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/tallivo/board/game_tallivo_button.h"
#include "games/memory/tallivo/board/pair_table.h"
#include "games/memory/tallivo/game_tallivo.h"
#include "games/memory/tallivo/tallivo_row.h"
#include "games/memory/tallivo/tutorial/game_tallivo_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

using Row = Game_Tallivo::Row;

// The width is 0 until PairTable's MakeRoom sets it from the number of cards. The opacity group
// lets the row fade as a whole.
Ref<Object> AddFittedRow(Ref<Object> room, std::string name, float height, float largestScale) {
    auto row = room->AddChild(std::move(name), {.size = {0, height}});
    row->Add<FitToParent>()->largestScale = largestScale;
    row->Add<OpacityGroup>();
    return row;
}

// Row and index are bound into the callbacks, so the game learns which card was touched without
// searching for it. Moving and ending a drag concern only the copy that PairTable shows, and go
// straight there; game->table must therefore be set before the first call.
Ref<Game_Tallivo_Button> AddTouchedCard(Ref<Object> parent, const std::string& name, float y, Ref<Game_Tallivo> game,
                                        Row row, int index) {
    auto card = AddTallivoCard(parent, name + std::to_string(index), {0, y});
    card->object->Add<OpacityGroup>();
    auto touch = card->object->Add<TouchArea>();
    touch->clicked += {game, &Game_Tallivo::OnClick, row, index};
    touch->dragBegan += {game, &Game_Tallivo::OnDragBegin, row, index};
    touch->dragged += {game->table, &PairTable::OnOptionDrag};
    touch->dragEnded += {game->table, &PairTable::OnOptionDragEnd};
    touch->dropped += {game, &Game_Tallivo::OnDrop, row, index};
    return card;
}

// Lies below the pair's picture at about two thirds of the size, with its cross built in. It stays
// hidden until ShowCorrections gives it the wrong item.
Ref<Game_Tallivo_Button> AddMistakeCard(Ref<Object> pair) {
    auto card = AddTallivoCard(pair, "Mistake", {0, -420}, 0.66f);
    AddSign(card->object, "Cross", Sign::Wrong, {.at = {76, 96}, .size = {96, 96}});
    AddEntrance(card->object, 0.2f);
    card->object->Hide();
    return card;
}

/// The dots swell from the number down to its picture, which nods.
Animator::State LinkOf(int pair) {
    Animator::State link{.next = "Rest"};
    for (int dot = 0; dot < 3; ++dot) {
        // The dots start at 0, 0.15 and 0.3 seconds and take 0.4 each, so the last is back to its
        // size at 0.7.
        const float start = 0.15f * static_cast<float>(dot);
        link.tracks.push_back(
            Track::Scale({{start, 1}, {start + 0.15f, 1.9f}, {start + 0.4f, 1}}).On("Dot" + std::to_string(dot)));
    }
    // The nod begins as the first dot is done and ends at 1.1 seconds, within the 1.4 that
    // GoThroughPairs allows a pair. The path must match the name that AddTouchedCard puts
    // together, such as "Image3" for index 3.
    link.tracks.push_back(Track::Rotation({{0.4f, 0}, {0.6f, -8}, {0.85f, 8}, {1.1f, 0}})
                              .On("Image" + std::to_string(pair) + "/Body/Picture"));
    return link;
}

/// Dealt from the left.
Ref<Object> AddPair(Ref<Object> row, int index) {
    auto pair = row->AddChild("Pair", {.active = false});
    // The first pair comes without delay, the tenth after 0.72 seconds.
    AddEntrance(pair, 0.2f, -60)->delay = 0.08f * static_cast<float>(index);
    auto animator = pair->Add<Animator>();
    animator->AddState("Rest");
    // Up at 0.1 seconds and down at 0.2, so the hop takes just the HOP_SECONDS that ShowVerdict
    // keeps free for the last pair.
    constexpr float TOP = PairTable::HOP_SECONDS / 2;
    animator->AddState("Hop",
                       {.next = "Rest", .tracks = {Track::Offset({{0, {0, 0}}, {TOP, {0, 28}}, {2 * TOP, {0, 0}}})}});
    AddPairThread(pair, {0, -6});
    animator->AddState("Link", LinkOf(index));
    return pair;
}

void AddPairTable(Ref<Object> area, Ref<Game_Tallivo> game) {
    // Set before any card is made, because AddTouchedCard binds its drag callbacks to game->table.
    auto table = game->table = area->AddChild("Table", Filling())->Add<PairTable>();
    table->pairRow =
        AddFittedRow(table->object->AddChild("PairRoom", Filling({40, 120, 40, 276})), "Pairs", 548, 1.05f);
    auto trayRoom =
        table->object->AddChild("TrayRoom", {.at = {0, 20}, .size = {-80, 216}, .anchors = Anchors::BottomEdge});
    table->optionRow = AddFittedRow(trayRoom, "Options", 296, 0.74f);
    table->optionRow->Hide();
    // Fills the row, so it grows with the width that MakeRoom gives it for the options.
    AddShape(table->optionRow, "Tray", Palette::Deep, 56, Filling());
    // Ten of each are enough, as a board has no more digits and Deal stops at ten options.
    // PairTable finds a pair as the parent of its number card, so that card has to stay a direct
    // child of the pair.
    for (int i = 0; i < PairBoard::DIGITS; ++i) {
        auto pair = AddPair(table->pairRow, i);
        table->NumberButtons[i] = AddTouchedCard(pair, "Number", 152, game, Row::Numbers, i);
        table->ImageButtons[i] = AddTouchedCard(pair, "Image", -152, game, Row::Images, i);
        table->ticks[i] = AddAnswerMark(pair, {.at = {0, -6}, .size = {84, 84}});
        table->mistakes[i] = AddMistakeCard(pair);
        table->optionButtons[i] = AddTouchedCard(table->optionRow, "Option", 6, game, Row::Options, i);
    }
    // A child of the table and not of a fitted row, so it can follow the pointer across both rows.
    // BeginDrag gives it the scale of the tray.
    table->dragImage = MakeTallivoCard(AddDragCopy(table->object, Game_Tallivo_Button::SIZE, Palette::SunEdge));
}

/// Two garlands, whose flags sway as in a light wind.
void AddBunting(Ref<Object> scenery) {
    // Five flags on either side, mirrored in x. Each garland sags from 438 at its ends to 406 in
    // the middle.
    constexpr Vec2 FLAGS[] = {{-1128, 438}, {-1014, 414}, {-900, 406}, {-786, 414}, {-672, 438},
                              {672, 438},   {786, 414},   {900, 406},  {1014, 414}, {1128, 438}};
    for (int i = 0; i < std::ssize(FLAGS); ++i) {
        auto flag =
            AddPicture(scenery, "Flag", "./art/flag.svg", {.at = FLAGS[i], .size = {72, 80}, .pivot = Vec2(0.5f, 1)});
        flag->color = Color::Hex(i % 2 ? 0xFAD777 : 0xFFF6DC);
        auto animator = flag->object->Add<Animator>();
        // The last key repeats the first, so the loop closes without a jerk. The flag turns about
        // its pivot at the top edge, where it hangs.
        animator->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -12}, {1.6f, 12}, {3.2f, -12}})}});
        // Each flag gets 0.13 more than the one before, which keeps them from swaying in step.
        animator->Play("Sway", 0.13f * static_cast<float>(i));
    }
}

/// Shelves, a plant and pencils beside the cards.
Ref<Object> AddCorners(Ref<Object> scenery) {
    auto corners = scenery->AddChild("Corners", Filling());
    for (const auto& [image, x] :
         {std::pair("./art/corner_left.svg", -800.0f), std::pair("./art/corner_right.svg", 810.0f)})
        AddPicture(corners, "Corner", image, {.at = {x, -15}, .size = {280, 430}});
    return corners;
}

/// Rises from the cat with a wobble.
void AddHeart(Ref<Object> cat, Animator::State& joy, int index) {
    const std::string name = "Heart" + std::to_string(index);
    // Hearts 0, 1 and 2 begin at x -60, 0 and 60 and drift to -90, 0 and 90 as they rise. The last
    // one starts at 0.5 seconds and has faded at 1.8, long after the cat has landed at 0.7.
    const float side = static_cast<float>(index - 1);
    const float start = 0.25f * static_cast<float>(index);
    // Starts out transparent, and its alpha track ends at 0 again, so no heart shows between
    // jumps.
    AddPicture(cat, name, "./art/heart.svg", {.at = {60 * side, 190}, .size = {60, 56}})->color.a = 0;
    joy.tracks.push_back(Track::Alpha({{start, 0}, {start + 0.1f, 1}, {start + 0.9f, 1}, {start + 1.3f, 0}}).On(name));
    joy.tracks.push_back(Track::Offset({{start, {0, 0}}, {start + 1.3f, {30 * side, 190}}}).On(name));
}

/// It swishes its tail and blinks.
Ref<Animator> AddCat(Ref<Object> scenery) {
    // The place is an object of its own so that MakeWay can move it, while "Jump" shifts only the
    // cat inside it.
    auto cat = scenery->AddChild("CatPlace", {.at = Game_Tallivo::CAT_PLACE})->AddChild("Cat");
    // Tail and eyes have their own animators, so their loops do not depend on which state the
    // cat's animator is in.
    AddPicture(cat, "Tail", "./art/cat_tail.svg", {.at = {44, 4}, .size = {100, 130}, .pivot = Vec2(0.12f, 0.1f)})
        ->object->Add<Animator>()
        ->AddState("Swish", {.loop = true, .tracks = {Track::Rotation({{0, -14}, {1.2f, 16}, {2.4f, -14}})}});
    AddPicture(cat, "Body", "./art/cat.svg", {.size = {170, 210}, .pivot = Vec2(0.5f, 0)});
    // The eyes stay open for 3 seconds, are squeezed to a tenth of their height at 3.1 and are
    // open again at 3.2.
    AddPicture(cat, "Eyes", "./art/cat_eyes.svg", {.at = {0, 138}, .size = {72, 20}})
        ->object->Add<Animator>()
        ->AddState(
            "Blink",
            {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {3, {1, 1}}, {3.1f, {1, 0.1f}}, {3.2f, {1, 1}}})}});
    auto animator = cat->Add<Animator>();
    animator->AddState("Rest");
    Animator::State joy{
        .next = "Rest",
        .tracks = {Track::Offset({{0, {0, 0}}, {0.2f, {0, 90}}, {0.4f, {0, 0}}, {0.55f, {0, 50}}, {0.7f, {0, 0}}})}};
    // AddHeart also appends its tracks to the state, so the hearts come before the state is added.
    for (int heart = 0; heart < 3; ++heart) AddHeart(cat, joy, heart);
    animator->AddState("Jump", joy);
    return animator;
}

}  // namespace

void BuildTallivoScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 19,
                                         .folder = "games/memory/tallivo",
                                         .ownName = "Tallivo",
                                         .ground = Palette::Sun,
                                         .checkLevelRow = TallivoRow::Check});
    auto game = kit.AddGame<Game_Tallivo>();
    const Ref<Object> scenery = AddScenery(kit)->object;
    AddBunting(scenery);
    game->corners = AddCorners(scenery);
    game->cat = AddCat(scenery);
    // Added ahead of the table, whose cards it lies behind. JudgeRound shows it when the mark is
    // crossed.
    game->cheer = AddBeadBurst(kit.playArea);
    game->instructions = AddInstruction(kit.playArea);
    game->instructions->fadeSeconds = 0.5f;
    AddPairTable(kit.playArea, game);
    // Inactive until PlayRound shows it for memorising. The goal's bar and text are made its
    // children below, so they come and go with it.
    auto done = AddButton(kit.playArea, "DoneButton", "Common_Done",
                          {.at = {0, 36}, .size = {400, 120}, .anchors = Anchors::Bottom, .active = false},
                          {.icon = "check", .fontSize = 52});
    // The click only sets Done; PlayRound notices it in its wait and goes on to the restoring.
    done->clicked += {game, &Game_Tallivo::OnDoneClick};
    game->DoneButton = done->object;
    AddEntrance(done->object, 0.25f);
    game->goalBar = AddBar(done->object, "GoalBar", {.at = {0, 84}, .size = {560, 0}});
    game->goalBar->fill->Parent()->Get<Picture>()->color = Palette::White;
    game->goalText =
        AddValue(done->object, "Goal", "", TypeStyle::Body.In(Palette::BaseDark), {.at = {0, 122}, .size = {900, 52}});
    game->mark = AddAnswerMark(kit.playArea, {.at = {0, 128}, .size = {200, 200}, .anchors = Anchors::Bottom});
    game->points = AddFloatingPoints(kit.playArea);
    game->pointsPlace = kit.playArea->AddChild("PointsPlace", {.at = {450, 84}, .anchors = Anchors::Bottom});
    AddTallivoTutorial(AddTutorialStage(kit));
}
