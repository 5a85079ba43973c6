/*
 * Builds the screens of the tutorial and hands their parts to the script, which plays them. One
 * furnisher per kind fills a sample card and returns the objects that solve it, in tapping order.
 * AddSample picks the furnisher through a table, and the same cards serve three uses: the two
 * tasks of the first screen, the small buttons of the selection and the large demonstrations.
 * AddTwinvoTutorial runs it all and must create the script first, because the other steps store
 * their objects in its fields.
 */
#include "games/traffic/twinvo/tutorial/tutorial_scene.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "games/traffic/twinvo/tutorial/game_twinvo_tutorial.h"
#include "shell/kit/kit.h"
#include "shell/mascot/speech_bubble.h"

namespace {

using Script = Game_Twinvo_Tutorial;
/// What solves a sample, in order.
using Targets = std::vector<Ref<Object>>;

constexpr Vec2 SAMPLE_SIZE{480, 420};
constexpr Vec2 SAMPLE_PLACE{0, 116};

// Makes a key that looks like one of the game's but does not react, as its own button is switched
// off. Samples also lie inside the selection's buttons, which have a click handler of their own.
Ref<TaskKey> AddSampleKey(Ref<Object> card, Vec2 at, const std::string& text, float fontSize = 64) {
    auto key = AddTaskKey(card, fontSize, {.at = at, .size = {140, 128}});
    key->Get<Button>()->SetEnabled(false);
    key->word->text = text;
    return key;
}

// Returns the middle shell, which stands at x = 0 like the pearl.
Targets FurnishShells(Ref<Object> card) {
    AddPicture(card, "Beach", "./art/beach.svg", {.size = {700, 450}});
    AddPicture(card, "Pearl", "./art/pearl.svg", {.at = {0, -76}, .size = {52, 52}});
    // The shells get a parent of their own, so that Child(1) counts shells and not the beach or
    // the pearl. AddTwinvoTutorial later reaches this parent through the returned shell.
    auto shells = card->AddChild("Shells");
    for (float x : {-150.0f, 0.0f, 150.0f})
        AddPicture(shells, "Shell", "./art/shell.svg", {.at = {x, -60}, .size = {140, 134}});
    return {shells->Child(1)};
}

// All three bubbles are targets. They are returned in the order of the list, from the highest y
// (110) to the lowest (-70), so a change of the list changes the order of the taps.
Targets FurnishBubbles(Ref<Object> card) {
    AddPicture(card, "Reef", "./art/reef.svg", {.size = {700, 450}});
    auto bubbles = card->AddChild("Bubbles");
    // The first two numbers are the place and the third is both width and height.
    for (Vec3 bubble : {Vec3(10, 110, 130), Vec3(-130, 0, 100), Vec3(130, -70, 116)})
        AddPicture(bubbles, "Bubble", "./art/bubble.svg", {.at = Vec2(bubble), .size = Vec2(bubble.z)});
    return bubbles->Children();
}

Targets FurnishSum(Ref<Object> card) {
    AddValue(card, "Sum", "2 + 3 = ?", TypeStyle::Heading.Sized(80), {.at = {0, 70}});
    AddSampleKey(card, {0, -90}, "4");
    AddSampleKey(card, {152, -90}, "7");
    // The right key, since 2 + 3 = 5. AddSampleTask reads its TaskKey from this object, so the
    // result must stay a key.
    return {AddSampleKey(card, {-152, -90}, "5")->object};
}

// The word says RED but is painted green. The paint decides, so the GREEN key is the target.
Targets FurnishColorWord(Ref<Object> card) {
    AddText(card, "Question", "Stroop_Color", TypeStyle::Caption.In(Palette::Ink).Spaced(1.2f),
            {.at = {0, 160}, .size = {456, 88}});
    auto sheet = AddShape(card, "Sheet", TaskColors::Paper, Measure::INNER_RADIUS, {.at = {0, 44}, .size = {444, 132}});
    auto word = AddWord(sheet->object, 88, Filling());
    word->color = TaskColors::Green;
    Localize(word, "RED");

    Ref<TaskKey> key;
    // GREEN must stay last in this list, because after the loop `key` still holds the last key
    // made, and that one is returned.
    for (auto [x, name] : {std::pair(-152, "RED"), {152, "BLUE"}, {0, "GREEN"}}) {
        key = AddSampleKey(card, {x, -112}, "", 32);
        key->word->object->size.x = 0;
        Localize(key->word, name);
    }
    return {key->object};
}

// Draws the solved path as one line for each pair of neighbouring corners: four corners give three
// segments, in the order in which the path is drawn.
Targets FurnishMaze(Ref<Object> card) {
    AddPicture(card, "Maze", "./art/sample_maze.svg", {.size = {400, 400}});
    const Vec2 corners[] = {{-120, 0}, {0, 0}, {0, 120}, {120, 120}};
    Targets segments;
    for (int i = 1; i < std::ssize(corners); ++i) {
        // A segment's object stands at the corner where the segment ends, and its line runs back
        // to the corner before. The first one stands at (0, 0) and starts at (-120, 0) from there,
        // so the places of the targets are the successive ends of the path.
        auto line = segments.emplace_back(card->AddChild("Segment", {.at = corners[i]}))->Add<LineStrip>();
        line->points = {corners[i - 1] - corners[i], {0, 0}};
        line->color = TaskColors::Trail;
        line->width = 52;
    }
    AddPicture(card, "Arrow", "./art/arrow.svg", {.at = corners[0], .size = {84, 84}});
    AddPicture(card, "Flag", "./art/flag.svg", {.at = corners[3], .size = {88, 88}});
    return segments;
}

// Three keys show shape 0 and the fourth shows shape 2. The odd one has to be made last, as `key`
// is returned after the loop.
Targets FurnishOddShape(Ref<Object> card) {
    Ref<TaskKey> key;
    for (int i = 0; i < 4; ++i) {
        key = AddSampleKey(card, 152.0f * PlaceInRows(i, 4, 2), "");
        key->ShowShape(i < 3 ? 0 : 2, 0, TaskColors::Yellow);
    }
    return {key->object};
}

// The keys are listed by rising digit, 1, 4, 6, 9, which is the order of the taps, while their
// places 3, 1, 2, 0 mix them on the card.
Targets FurnishSorting(Ref<Object> card) {
    AddPicture(card, "Stairs", "./art/stairs_up.svg", {.at = {0, 152}, .size = {112, 84}});
    Targets keys;
    for (auto [place, digit] : {std::pair(3, "1"), {1, "4"}, {2, "6"}, {0, "9"}})
        keys.push_back(AddSampleKey(card, Vec2(0, -44) + Vec2(156, 148) * PlaceInRows(place, 4, 2), digit)->object);
    return keys;
}

/// By kind.
constexpr Targets (*FURNISH[Script::KINDS])(Ref<Object> card) = {
    FurnishShells, FurnishBubbles, FurnishSum, FurnishColorWord, FurnishMaze, FurnishOddShape, FurnishSorting};

// The table is indexed by kind, so its entries must keep the order of the enum Kind. The furnisher
// works on the face, not on the outer card, and its targets are passed on unchanged.
Targets AddSample(Ref<Object> parent, int kind, Vec2 at, float scale = 1) {
    auto card = parent->AddChild("Sample", {.at = at, .size = SAMPLE_SIZE, .scale = scale});
    AddShape(card, "Edge", TaskColors::CardEdge, Measure::PANEL_RADIUS, Filling({.top = 12, .bottom = -12}));
    auto face = AddShape(card, "Face", Palette::Sky, Measure::PANEL_RADIUS, Filling())->object;
    // Beach and reef are 700 by 450, larger than the card's 480 by 420, so they are cut off at its
    // rounded border.
    face->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    return FURNISH[kind](face);
}

// The pill's middle lies on the card's lower edge, so half of it hangs out. It is returned as an
// opacity group, as which the script keeps it.
Ref<OpacityGroup> AddPointsPill(Ref<Object> card, const std::string& text, Color color) {
    auto pill = AddShape(card, "PointsPill", color, Picture::ROUND, {.at = {0, -SAMPLE_SIZE.y / 2}, .size = {144, 64}});
    AddValue(pill->object, "Text", text, TypeStyle::Strong.In(Palette::White), Filling());
    return pill->object->Add<OpacityGroup>();
}

// Fits kinds whose first target is a key, such as CALCULATE and SHAPE. A shell, a bubble or a path
// segment has no TaskKey to offer as the answer.
Script::SampleTask AddSampleTask(Ref<Object> screen, int kind, float x) {
    auto card = screen->AddChild("Task", {.at = SAMPLE_PLACE + Vec2(x, 0), .size = SAMPLE_SIZE});
    // The negative margins make the ring larger than the card, so that it frames it.
    auto ring = AddShape(card, "Highlight", Palette::Sun, Measure::PANEL_RADIUS + 12, Filling({-12, -12, -12, -24}));
    const Ref<Object> answer = AddSample(card, kind, {}).front();
    // Braces are evaluated from left to right, so the bar, the pills and the cross are added to
    // the card in this order, after the sample.
    Script::SampleTask task{.bar = AddTimeBar(card)->Child(0),
                            .answer = answer->Get<TaskKey>(),
                            .highlight = ring->object->Add<OpacityGroup>(),
                            .gain = AddPointsPill(card, "+70", Palette::Right),
                            .loss = AddPointsPill(card, "-50", Palette::Wrong),
                            .cross = AddAnswerMark(card, {.size = {200, 200}})};
    task.cross->unscaled = true;
    return task;
}

void AddFirstScreen(const TutorialStage& stage, Ref<Script> script) {
    script->sceneObj = stage.AddProps("TwoTasks");
    auto screen = script->sceneObj->object;
    script->leftTask = AddSampleTask(screen, Script::CALCULATE, -256);
    script->rightTask = AddSampleTask(screen, Script::SHAPE, 256);
    // Covers both tasks with their pills: the cards reach 256 + 240 = 496 to either side and the
    // area 516. It is added after them.
    script->greyArea = AddShape(screen, "GreyArea", Palette::White.WithAlpha(0.5f), Measure::PANEL_RADIUS + 16,
                                {.at = SAMPLE_PLACE - Vec2(0, 16), .size = {1032, 488}})
                           ->object->Add<OpacityGroup>();
}

// The button has the scaled size, 230.4 by 201.6, and the sample inside is scaled by the same
// factor, so the area for taps matches the picture.
void AddSelection(const TutorialStage& stage, Ref<Script> script) {
    constexpr float SCALE = 0.48f;
    script->sceneObj3 = stage.AddProps("Selection");
    for (int kind = 0; kind < Script::KINDS; ++kind) {
        const Vec2 at = SAMPLE_PLACE + Vec2(256, 228) * PlaceInRows(kind, Script::KINDS, 2);
        auto button =
            script->sceneObj3->object->AddChild("Kind" + std::to_string(kind), {.at = at, .size = SAMPLE_SIZE * SCALE});
        // The kind is bound to the handler, so StartMiniGame learns which button was tapped.
        button->Add<Button>()->clicked += {script, &Script::StartMiniGame, kind};
        AddSample(button, kind, {}, SCALE);
    }
}

// Sets the bubble inwards from the post: x = -420 becomes about -277.
Ref<SpeechBubble> AddBubbleBeside(const TutorialStage& stage, Vec2 post, SpeechBubbleOptions::Tail tail) {
    return AddSpeechBubble(stage.object, "SideBubble", {.at = {post.x * 0.66f, post.y}, .size = {800, 0}},
                           {.tail = tail, .color = Palette::White, .fontSize = 36});
}

}  // namespace

void AddTwinvoTutorial(const TutorialStage& stage) {
    auto script = stage.AddTutorial<Script>();
    stage.BindBubbles(script, AddBubbleBeside(stage, Script::LEFT_POST, SpeechBubbleOptions::Tail::Left));
    script->SetSubBubble2(AddBubbleBeside(stage, Script::RIGHT_POST, SpeechBubbleOptions::Tail::Right));

    AddFirstScreen(stage, script);
    AddSelection(stage, script);
    for (int kind = 0; kind < Script::KINDS; ++kind) {
        auto panel = stage.AddProps("Demonstration");
        script->miniGames[kind] = {panel, AddSample(panel->object, kind, SAMPLE_PLACE)};
    }
    // The targets of these two kinds are direct children of a group, so the first one's parent
    // holds all shells or all bubbles. The furnishers have to keep this nesting.
    script->shells = script->miniGames[Script::BALL].targets[0]->Parent();
    script->bubbleObj = script->miniGames[Script::BUBBLE].targets[0]->Parent();
    script->pathCorrectAns = AddAnswerMark(stage.object, {.at = SAMPLE_PLACE, .size = {200, 200}});
    script->pathCorrectAns->unscaled = true;

    script->backObj = stage.AddProps("Back");
    AddButton(script->backObj->object, "BackButton", "Common_Back", {.at = {-410, 278}},
              {.colors = ButtonColors::White, .icon = "back"})
        ->clicked += {script, &Script::StopMiniGame};
}
