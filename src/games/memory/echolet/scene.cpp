/*
 * Builds the Echolet scene: scenery with drifting notes and birds, the four bars with mallet and
 * beads, a band of two players and the help page. BuildEcholetScene creates the game first,
 * because the bars bind their presses to its OnClick, and then stores the audience and the
 * xylophone in it. The Add functions fill the arrays and lists that Xylophone and Audience work
 * with, in an order that serves as index: bar number, bead number, order of arrival. Xylophone and
 * Audience play the animator states by the names given here, so the two have to agree.
 */
#include "games/memory/echolet/scene.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/input/quick_taps.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/tutorial/help_page.h"
#include "games/memory/echolet/audience.h"
#include "games/memory/echolet/echolet_row.h"
#include "games/memory/echolet/game_echolet.h"
#include "games/memory/echolet/xylophone.h"
#include "shell/kit/kit.h"

namespace {

struct BarLook {
    uint32_t face;
    uint32_t edge;
    const char* shape;
};

/// From the lowest tone up.
constexpr BarLook BAR_LOOKS[] = {{0x56B0E6, 0x0083C8, "circle"},
                                 {0x62D9C7, 0x169483, "triangle"},
                                 {0xFFC83D, 0xD9930F, "square"},
                                 {0xA98FF3, 0x7F62DB, "star"}};
constexpr float MIDDLE_Y = 80;
constexpr float COUNTER_Y = -304;

// Makes a clear box that stays put, with the visible parts inside it. LightButton moves only the
// face, while the touch area and the places for mallet, note and mark go by the box.
void AddXylophoneBar(Ref<Xylophone> xylophone, Ref<Game_Echolet> game, int index) {
    const BarLook& look = BAR_LOOKS[index];
    // From bar 0 to bar 3 the lengths are 720, 630, 540 and 450, and the centres lie at -420,
    // -140, 140 and 420, which leaves gaps of 40 between bars 240 wide.
    const Vec2 size(240, 720 - 90 * index);
    auto bar = AddBox(xylophone->object, "Bar" + std::to_string(index), Color::Clear, 0,
                      {.at = {280 * index - 420, MIDDLE_Y}, .size = size})
                   ->object;
    // Shows 14 units below the face; a struck bar sinks by 8, so 6 of the edge remain visible.
    AddShape(bar, "Edge", Color::Hex(look.edge), 72, {.at = {0, -14}, .size = size});
    auto face = AddShape(bar, "Face", Color::Hex(look.face), 72, {.size = size});
    AddPicture(face->object, "Shape", fmt::format("./art/{}.svg", look.shape), {.size = {128, 128}})->color =
        Palette::Deep;
    for (float side : {-1.0f, 1.0f})
        AddShape(face->object, "Pin", Color::Hex(look.edge), Picture::ROUND,
                 {.at = {0, side * (size.y / 2 - 88)}, .size = {32, 32}});

    xylophone->buttonImage[index] = face;
    // Kept because LightButton turns the face white and needs the colour to go back to.
    xylophone->defaultColor[index] = face->color;
    bar->Add<TouchArea>()->pressed += {game, &Game_Echolet::OnClick, index};
    bar->Add<QuickTaps>();
}

// Needs the bar to exist already, since it takes the place from the face's parent: for bar 0 the
// note starts at 80 + 360 - 110 = 330.
Ref<Animator> AddNote(Ref<Xylophone> xylophone, int bar) {
    const Ref<Object> below = xylophone->buttonImage[bar]->object->Parent();
    auto note = AddPicture(xylophone->object, "Note", "./art/note.svg",
                           {.at = below->at + Vec2(0, below->size.y / 2 - 110), .size = {96, 112}});
    note->takesTouches = false;
    note->color = Color::Hex(BAR_LOOKS[bar].edge);
    // Invisible until "Rise" is played, which starts at full opacity and fades out over its one
    // second.
    note->object->Add<OpacityGroup>()->alpha = 0;
    auto animator = note->object->Add<Animator>();
    animator->AddState("Rest");
    animator->AddState(
        "Rise",
        {.next = "Rest", .tracks = {Track::Offset({{0, {0, 0}}, {1, {0, 90}}}), Track::Alpha({{0, 1}, {1, 0}})}});
    return animator;
}

/// They drift up and down on the staves, slowly enough not to distract from the bars.
void AddDriftingNotes(Ref<Object> scenery) {
    struct Note {
        const char* image;
        Vec2 at, size;
        float rotation;
    };
    constexpr Vec2 ONE{110, 143}, TWO{146, 150};
    constexpr Note NOTES[] = {{"quavers", {-1040, 200}, TWO, 0}, {"quaver", {-832, 234}, ONE, 8},
                              {"quavers", {-660, 258}, TWO, -6}, {"quaver", {654, 274}, ONE, -10},
                              {"quavers", {832, 308}, TWO, 8},   {"quaver", {1080, 236}, ONE, 0}};
    for (int i = 0; i < std::ssize(NOTES); ++i) {
        auto note = AddPicture(scenery, "Note", fmt::format("./art/{}.svg", NOTES[i].image),
                               {.at = NOTES[i].at, .size = NOTES[i].size, .rotation = NOTES[i].rotation});
        note->color = Color::Hex(i % 2 ? 0xF59AB7 : 0xC5B2EE);
        auto animator = note->object->Add<Animator>();
        // The last key equals the first, so the loop closes without a jump.
        animator->AddState("Drift",
                           {.loop = true, .tracks = {Track::Offset({{0, {0, -14}}, {2, {0, 14}}, {4, {0, -14}}})}});
        animator->Play("Drift", 0.3f * static_cast<float>(i));
    }
}

// A "Jump" takes 0.3 seconds and is over before the next tone at the default interval of 0.5; both
// moves lead back to "Rest".
Ref<Animator> AddPlayer(Ref<Object> scenery, const std::string& instrument, const Placement& placement) {
    auto animator =
        AddPicture(scenery, "Instrument", "./art/" + instrument + ".svg", placement)->object->Add<Animator>();
    animator->AddState("Rest");
    animator->AddState("Jump",
                       {.next = "Rest", .tracks = {Track::Offset({{0, {0, 0}}, {0.12f, {0, 24}}, {0.3f, {0, 0}}})}});
    const Track hops = Track::Offset(
        {{0, {0, 0}}, {0.2f, {0, 60}}, {0.4f, {0, 0}}, {0.6f, {0, 60}}, {0.8f, {0, 0}}, {1, {0, 60}}, {1.2f, {0, 0}}});
    animator->AddState("Cheer", {.next = "Rest", .tracks = {hops}});
    return animator;
}

Ref<Animator> AddBird(Ref<Object> audience, float x, Color color) {
    // Inactive is what WelcomeNext takes for not yet arrived, so each bird has to start that way.
    auto bird = audience->AddChild("Bird", {.at = {x, COUNTER_Y}, .active = false});
    const Placement place{.at = {0, 50}, .size = {112, 104}};
    AddPicture(bird, "Body", "./art/bird_body.svg", place)->color = color;
    AddPicture(bird, "Face", "./art/bird_face.svg", place);
    AddPicture(bird, "Wing", "./art/bird_wing.svg", {.at = {14, 52}, .size = {52, 44}, .pivot = Vec2(0.1f, 0.8f)})
        ->color = color;
    for (const Ref<Picture>& part : bird->All<Picture>()) part->takesTouches = false;

    auto animator = bird->Add<Animator>();
    animator->AddState("Rest");
    Track::Keys<float> flaps;
    // Eleven keys from 0 to 1 second, with 0 at even beats and 70 at odd ones; beat 10 is even, so
    // the wing ends where it began.
    for (int beat = 0; beat <= 10; ++beat) flaps.push_back({0.1f * static_cast<float>(beat), beat % 2 ? 70.0f : 0.0f});
    animator->AddState("Arrive", {.next = "Rest",
                                  .tracks = {Track::Offset({{0, {500, 700}}, {1, {0, 0}, Ease::Out}}),
                                             Track::Rotation(flaps).On("Wing")}});
    animator->AddState("Hop",
                       {.next = "Rest", .tracks = {Track::Offset({{0, {0, 0}}, {0.1f, {0, 20}}, {0.25f, {0, 0}}})}});
    animator->AddState(
        "Cheer",
        {.next = "Rest",
         .tracks = {Track::Offset({{0, {0, 0}}, {0.2f, {0, 50}}, {0.4f, {0, 0}}, {0.6f, {0, 50}}, {0.8f, {0, 0}}}),
                    Track::Rotation(flaps).On("Wing")}});
    return animator;
}

/// They stand where even the narrowest screen has room.
Ref<Audience> AddAudience(Ref<Object> scenery) {
    // Birds arrive in this order, from 420 leftwards to 60 and then at the two outer places; after
    // the sixth, WelcomeNext makes them all cheer instead.
    constexpr std::pair<float, uint32_t> BIRDS[] = {{420, 0xFFD98A}, {300, 0xA5DDD6},  {180, 0xF59AB7},
                                                    {60, 0xC5B2EE},  {-650, 0xF7C07C}, {520, 0x9CCBEA}};
    auto audience = scenery->AddChild("Audience")->Add<Audience>();
    for (const auto& [x, color] : BIRDS) audience->birds.push_back(AddBird(audience->object, x, Color::Hex(color)));
    return audience;
}

void AddTuneLine(Ref<Xylophone> xylophone, Ref<Game_Echolet> game) {
    auto line = AddRow(xylophone->object, "Line", {.at = {0, 22}, .size = {0, 100}, .anchors = Anchors::Bottom},
                       {.spacing = 64});
    game->instruction = AddInstruction(line, {});
    game->instruction->widest = 1200;
    game->instruction->label->SetStyle(TypeStyle::Strong.Sized(52).In(Palette::White).Spaced(1.3f));
    xylophone->thread =
        AddShape(line, "Thread", Palette::Deep, 0, {.size = {1, Measure::THREAD}, .active = false})->object;
    // As many beads as the longest tune that EcholetRow::Check lets through, so ShowBeads has one
    // for every note.
    for (int i = 0; i < EcholetRow::LONGEST_TUNE; ++i) {
        auto bead = AddShape(xylophone->thread, "Bead", Palette::White, Picture::ROUND,
                             {.size = {48, 48}, .anchors = Anchors::Left, .pivot = Vec2(0.5f)});
        AddShape(bead->object, "Rim", Palette::Deep, Picture::ROUND, Filling())->stroke = 3;
        xylophone->beads.push_back(bead);
    }
}

Ref<Xylophone> AddXylophone(Ref<Object> board, Ref<Game_Echolet> game) {
    auto xylophone = board->Add<Xylophone>();
    // The rails follow the pins: each bar is 45 shorter at either end than the one 280 to its
    // left, a slope of about 9.1 degrees, and the pins of the four bars lie 204.5 from the middle
    // on average.
    for (float side : {-1.0f, 1.0f}) {
        AddShape(board, "Rail", Palette::BaseDark, Picture::ROUND,
                 {.at = {0, MIDDLE_Y + side * 204}, .size = {1170, 44}, .rotation = side * -9.1f});
    }
    for (int bar = 0; bar < Xylophone::BARS; ++bar) AddXylophoneBar(xylophone, game, bar);
    auto mallet =
        AddPicture(board, "Mallet", "./art/mallet.svg",
                   {.at = Xylophone::MALLET_REST, .size = {300, 300}, .pivot = Vec2(1 / 6.0f), .rotation = 30});
    mallet->takesTouches = false;
    xylophone->mallet = mallet->object;
    for (int bar = 0; bar < Xylophone::BARS; ++bar) xylophone->notes[bar] = AddNote(xylophone, bar);
    xylophone->mark = AddAnswerMark(board);
    AddTuneLine(xylophone, game);
    return xylophone;
}

}  // namespace

void BuildEcholetScene(Ref<Object> scene) {
    // The game relies on the ranges that Check enforces: POINTS of at least 1 for the division in
    // TunesFor, and tunes of 1 to 16 notes.
    GameScene kit = AddGameScene(scene, {.gameID = 22,
                                         .folder = "games/memory/echolet",
                                         .ground = Color::Hex(0xF67FA3),
                                         .checkLevelRow = EcholetRow::Check});
    auto game = kit.AddGame<Game_Echolet>();
    auto scenery = AddScenery(kit)->object;
    AddDriftingNotes(scenery);
    game->audience = AddAudience(scenery);
    game->xylophone = AddXylophone(AddBoard(kit, {1580, 960}), game);
    // The order matters: Strike picks a player by bar / 2, so the drum goes with bars 0 and 1 and
    // the guitar with 2 and 3.
    game->xylophone->band = {
        AddPlayer(scenery, "drum", {.at = {-834, -220}, .size = {240, 280}}),
        AddPlayer(scenery, "guitar",
                  {.at = {830, -350}, .size = {176, 460}, .pivot = Vec2(0.5f, 0.04f), .rotation = -12}),
    };
    AddHelpPage(kit,
                {{"./art/help_listen.svg", "Echolet_HelpListen"}, {"./art/help_repeat.svg", "Echolet_HelpRepeat"}});
}
