/*
 * Plays the tutorial as a script of awaited lines, walks and fades, on a small night of its own
 * that is built once with the stage. Four lessons run in turn: the sky is shown, its stars are
 * tapped by the mascot, and the player answers two questions. A tap on a tile reaches `Clicks`,
 * which stores it in `tapped`; `TakeAnswer` waits for that and leaves its verdict in `wasRight`,
 * which the lessons read afterwards. Each lesson relies on what the one before left visible, and
 * `ReInit` restores the beginning.
 */
#include "games/spatial/nocturo/tutorial/game_nocturo_tutorial.h"

#include <cmath>

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/sounds/game_sounds.h"
#include "gameframework/tutorial/blinking_ring.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/game_nocturo_star.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "shell/kit/kit.h"

namespace {

// Also turns places within the night into places for the mascot, which walks outside it.
constexpr Vec2 NIGHT_PLACE{-200, 0};
// In the night's own coordinates. The night reaches 340 to each side and half the picture 150
// more, so a start at 500 lies out of sight.
constexpr std::array<NightSky::ShootingStar, 3> FLIGHTS = {{
    {.start = {-500, 200}, .end = {500, -200}},
    {.start = {500, 270}, .end = {-500, 30}},
    {.start = {-500, -30}, .end = {420, 330}},
}};
// Units per second. The first flight is about 1077 long and takes some 1.2 seconds.
constexpr float SHOOTING_SPEED = 900;
/// The shooting star passes three times.
constexpr int RIGHT_COUNT_TILE = 2;
// Counts from 0. It chooses both the planet in the sky and the tile that counts as right, so the
// two cannot drift apart.
constexpr int RIGHT_PLANET = 4;

}  // namespace

// Undoes what a run may have left behind at whatever point it stopped: props on show, the group of
// stars faded out, single stars hidden.
void Game_Nocturo_Tutorial::ReInit() {
    ResetMascot();
    for (const auto& prop : {sceneObj->object, planet->object, shootingStar, Words->object, Planets->object})
        prop->Hide();
    stars->alpha = 1;
    for (const auto& star : Stars) star->Show();
}

Routine Game_Nocturo_Tutorial::Tutorial() {
    co_await PauseFor(2);
    co_await Enter(3);
    co_await Welcome(3);
    co_await Say("Tutorial_TrainAttentionAndMemory", 5);
    co_await Say("Nocturo_HowTo", 4);
    // The order matters: the stars that `TapTheStars` brings back are cleared away by
    // `AskForTheCount`, to make room for the tiles.
    Run lesson = StartInTurn(ShowTheSky(), TapTheStars(), AskForTheCount(), AskForThePlanet());
    co_await lesson;
    UseMainBubble();
    co_await FadeOut(sceneObj);
    co_await ReturnToPost(2);
    co_await Say("Nocturo_Prepared", 3);
    Say("Nocturo_GoodLuck", 0);
    ChangeExitText(true);
}

Routine Game_Nocturo_Tutorial::ShowTheSky() {
    UseSubBubble();
    StepAside(POST, 0);
    co_await FadeIn(sceneObj);
    MascotLookOppositeDir();
    co_await Say("Nocturo_Memorise", 3);
    co_await Say("Nocturo_Answer", 3);
    // Not awaited, so that both stars are ringed at once while the next line is spoken.
    for (size_t i = 0; i < Stars.size(); ++i) rings[i]->Around(Stars[i], 5);
    co_await Say("Nocturo_First", 5);
    co_await Say("Nocturo_Second", 3);
    // The flight runs beside the script. The pause after it is longer than the flight, so the next
    // line comes when the star is gone.
    StartRoutine(MoveShootingStars(0));
    co_await PauseFor(3);
    co_await Say("Nocturo_DidYouSee", 2);
    StartRoutine(MoveShootingStars(1));
    co_await PauseFor(3);

    Say("Nocturo_Lastly", 0);
    co_await FadeIn(planet, 4);
    co_await rings[0]->Around(planet->object, 5);
    co_await Say("Nocturo_CanYou", 4);
    co_await Say("Nocturo_Again", 3);
    StartRoutine(MoveShootingStars(2));
    co_await PauseFor(2);
    co_await Say("Nocturo_BeforeFade", 3);
    co_await FadeOut(planet, 3);
    co_await FadeOut(stars, 3);
}

Routine Game_Nocturo_Tutorial::TapTheStars() {
    // Each star is hidden before the group returns to full opacity. The night thus stays empty,
    // and the stars can come back one by one.
    for (const auto& star : Stars) star->Hide();
    stars->alpha = 1;
    co_await Say("Nocturo_Faded", 4);
    co_await Say("Nocturo_Recall", 4);
    co_await Say("Nocturo_Here", 3);
    Hush();
    MascotLookOppositeDir();
    for (int i = 0; i < std::ssize(Stars); ++i) {
        // A spot to the left of the star and a little above it. For the first star, at (-120, 170)
        // in the night, that is (-430, 200) on the stage.
        const Vec2 beside = NIGHT_PLACE + Stars[i]->at + Vec2(-110, 30);
        // The first walk comes all the way from the post and gets twice the time of the one
        // between the stars.
        co_await (i == 0 ? Walk(beside, 1, 1) : Walk(beside, 0.5f, 0));
        co_await MimeTap(0.5f);
        Stars[i]->Show();
        PlaySound(GameSounds::RIGHT);
        co_await PauseFor(1);
    }
    co_await Walk(POST, 1, 1);
    MascotLookOppositeDir();
    co_await Say("Nocturo_ThereWeGo", 1.5f);
    co_await Say("Nocturo_Next", 3);
}

Routine Game_Nocturo_Tutorial::AskForTheCount() {
    stars->alpha = 0;
    co_await Say("Nocturo_HowMany", 5);
    Words->Open();
    Say("Nocturo_TapAnswer", 0);
    Run answer = StartRoutine(TakeAnswer(Words, RIGHT_COUNT_TILE));
    // `wasRight` holds the verdict on this question from here on; before, it is still that of an
    // earlier one.
    co_await answer;
    if (!wasRight) Words->Reveal(RIGHT_COUNT_TILE);
    co_await Say(wasRight ? "Nocturo_StrongAttention" : "Nocturo_WrongCount", 3);
    if (!wasRight) co_await Say("Nocturo_NextTime", 4);
    Words->object->Hide();
    co_await PauseFor(1);
}

Routine Game_Nocturo_Tutorial::AskForThePlanet() {
    co_await Say("Nocturo_Last", 2);
    Hush();
    co_await PauseFor(2);
    co_await Say("Nocturo_WhichPlanet", 3);
    Planets->Open();
    Say("Nocturo_TapPlanet", 0);
    Run answer = StartRoutine(TakeAnswer(Planets, RIGHT_PLANET));
    co_await answer;
    if (wasRight) {
        co_await Say("Nocturo_TooGood", 3);
        // The rest is for a wrong answer: it rings the right tile and consoles.
        co_return;
    }
    co_await Say("Nocturo_OhNo", 4);
    co_await Say("Nocturo_RightAnswer", 2);
    co_await rings[0]->Around(Planets->tiles[RIGHT_PLANET]->object, 6);
    co_await Say("Nocturo_AnotherShot", 4);
}

Routine Game_Nocturo_Tutorial::MoveShootingStars(int flight) {
    Hush();
    PlaySound("./sounds/shooting_star.wav");
    // `at` throws for a flight outside the table.
    const auto& [start, end] = FLIGHTS.at(flight);
    shootingStar->at = start;
    shootingStar->rotation = Degrees(std::atan2(end.y - start.y, end.x - start.x));
    shootingStar->Show();
    // Ends since `MoveTowards` stops exactly on the end and does not pass it. A movement that
    // could overshoot would keep this loop running.
    while (shootingStar->at != end) {
        shootingStar->at = MoveTowards(shootingStar->at, end, SHOOTING_SPEED * Clock::RealFrameTime());
        co_await NextFrame();
    }
    shootingStar->Hide();
}

// Serves both questions. The caller has to await it before reading `wasRight`.
Routine Game_Nocturo_Tutorial::TakeAnswer(Ref<AnswerTiles> answers, int rightTile) {
    // Forgets earlier taps, which would otherwise answer at once. Tile 0 is a valid answer, so -1
    // stands for none.
    tapped = -1;
    co_await Until([&] { return tapped >= 0; });
    wasRight = tapped == rightTile;
    answers->marks[tapped]->Show(wasRight);
    PlaySound(GameSounds::Answer(wasRight));
}

void AddNocturoTutorial(const TutorialStage& stage) {
    using Script = Game_Nocturo_Tutorial;
    auto script = stage.AddTutorial<Script>(Script::POST, 390);
    script->sceneObj = stage.AddProps("Sample");
    auto night = AddShape(script->sceneObj->object, "Night", Palette::Deeper, Measure::PANEL_RADIUS,
                          {.at = NIGHT_PLACE, .size = {680, 600}})
                     ->object;
    night->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    const auto addPicture = [](Ref<Object> parent, std::string image, Color color, const Placement& placement) {
        auto picture = AddShape(parent, "Picture", color, 0, placement);
        picture->image = std::move(image);
        return picture->object;
    };
    addPicture(night, "./art/dust.svg", Color::White.WithAlpha(0.5f), {.size = {900, 600}});

    script->stars = night->AddChild("Stars")->Add<OpacityGroup>();
    // `Stars` has room for two, so the list of places must not grow without it.
    for (int i = 0; Vec2 place : {Vec2(-120, 170), Vec2(190, -150)}) {
        script->Stars[i++] = addPicture(script->stars->object, Game_Nocturo_Star::ImageOf(1), Palette::Sun,
                                        {.at = place, .size = Vec2(NightSky::STAR_SIZE)});
    }
    script->planet =
        addPicture(night, StarField::PlanetImage(RIGHT_PLANET), Color::White, {.at = {-170, -140}, .size = {150, 150}})
            ->Add<OpacityGroup>();
    script->shootingStar = addPicture(night, "./art/shooting_star.svg", Color::White, {.size = {300, 60}});

    // `RIGHT_COUNT_TILE` is an index into these four.
    script->Words = AddCountTiles(night, 4, {.scale = 0.72f});
    script->Planets = AddPlanetTiles(night, {.scale = 0.6f});
    for (const auto& answers : {script->Words, script->Planets}) {
        // Both sets of tiles report to the same `Clicks`. That works because the questions come
        // one after the other, and `TakeAnswer` knows whose marks to show.
        answers->chosen += {script, &Script::Clicks};
        for (const auto& mark : answers->marks) mark->unscaled = true;
    }
    for (auto& ring : script->rings) ring = AddBlinkingRing(night);
}
