/*
 * Plays the rounds of a game in which a night sky is memorised and then recalled: first the stars,
 * then the planets, then the number of shooting stars. LevelUpdate adds a round to the list, and
 * the other steps work on its last entry. The routines are kept in step by phase: Memorise and the
 * questions set it and wait until it changes, and DoneButton ends the memorising that way. While a
 * headband is connected, attention also affects how long the planets stay.
 */
#include "games/spatial/nocturo/game_nocturo.h"

#include <fmt/core.h>

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/tables/level_system.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/game_nocturo_star.h"
#include "games/spatial/nocturo/sky/lanterns.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float FADE_TIME = 0.5f;
constexpr float DUST_ALPHA = 0.5f;

/// By the row, so as not to give away whether any shooting star will come.
bool MayShoot(const TableRow& row) { return row[NightSky::SHOOTING_STARS] >= 1; }

}  // namespace

Routine Game_Nocturo::PlayLevel() {
    using Self = Game_Nocturo;
    // The order in which the questions are asked. Planets and shooting stars return at once if the
    // round has none.
    static constexpr std::array QUESTIONS = {&Self::RecallStars, &Self::RecallPlanets, &Self::RecallShootingStars};
    for (int gameRound = 1; gameRound <= MAX_ROUND(); ++gameRound) {
        QueueEvent(ROUNDNUM, gameRound + 1);
        QueueEvent(ROUNDSTART);
        startRoundTime = Clock::Now();
        // The task is chosen from the table row, because the sky of this round is only dealt in
        // LevelUpdate.
        ShowTask(RoundRow(gameRound));
        Run announcement = StartRoutine(AnnounceRound(gameRound));
        co_await announcement;

        // LevelUpdate is evaluated before Memorise begins, so the last entry of rounds is already
        // the new one.
        Run memorising = StartRoutine(Memorise(LevelUpdate(gameRound)));
        co_await memorising;
        for (auto question : QUESTIONS) {
            Run answers = StartRoutine((this->*question)());
            co_await answers;
        }

        CountRound();
        c_correctRound += !rounds.back().b_wrongRound;
        // This must follow CountRound, which clears the text. It speaks only if the row allowed
        // for shooting stars and none were dealt.
        if (MayShoot(RoundRow(gameRound)) && !rounds.back().HasShootingStars()) guessText->Ask("Nocturo_NoneCame");
        // RecallStars has faded the background stars to 0, and here they return to half strength.
        Tween::Fade(field->BGStars, DUST_ALPHA, 1);
        if (rounds.back().IsPerfect()) {
            village.at(gameRound - 1)->Show();
            field->lanterns->Rise();
        }
        Run verdict = StartRoutine(AnnounceRoundEnd(rounds.back().IsPerfect()));
        co_await verdict;
        guessText->Clear();
    }
}

// Closes what LevelUpdate and the questions have opened, and sends the time since the round's
// start, which includes the announcement and all answers.
void Game_Nocturo::CountRound() {
    roundIsOn = false;
    phase = Phase::None;
    doneButton->Hide();
    guessText->Clear();
    Tween::Fade(guessPanel, 0, 0.3f);
    StoreRoundBehaviourScore();
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

TableRow Game_Nocturo::LevelUpdate(int gameRound) {
    using enum NightSky::Column;
    const TableRow row = RoundRow(gameRound);
    // Points and pass mark are read in the first round only and then hold for the whole level.
    if (gameRound == 1) {
        increment = row.Whole(POINTS);
        lvlUpScore = row.Whole(PASS_PERCENT);
    }
    TotalNumStars = row.Whole(ALL_STARS);
    // The tolerance comes from the last row of the level table, whatever level is played: 10
    // levels of 3 sublevels would make it row 29, counted from 0.
    rounds.push_back(
        {.sky = NightSky::Deal(row), .BufferTolerance = levelSys->GetLevelData(MAX_LEVEL * MAXSUBLVL - 1)[TOLERANCE]});
    roundIsOn = true;
    QueueEvent(NUMOFPLANET, NightSky::NUM_PLANETS);
    QueueEvent(NUMOFSHOOTSTAR, static_cast<int>(rounds.back().sky.shootingStars.size()));
    QueueEvent(NUMOFSTAR, rounds.back().sky.NumStars);
    return row;
}

void Game_Nocturo::ShowTask(const TableRow& row) {
    using enum NightSky::Column;
    const bool onlyStars = !MayShoot(row) && row[PLANETS] < 1;
    // Shooting stars outrank planets: a row with both gets the text for counting too, and one with
    // planets alone gets the text for planets.
    guessText->Ask(onlyStars ? "RememberQuestion" : MayShoot(row) ? "Nocturo_CountToo" : "Nocturo_PlanetsFirst");
}

// The row is taken by value, so the routine has its own copy however long it is suspended.
Routine Game_Nocturo::Memorise(TableRow row) {
    const NightSky sky = rounds.back().sky;
    field->Show(sky);
    // The stars to remember come first in StarMap, so entry 0 gives the shape and colour for the
    // icon.
    GuessIcon->image = Game_Nocturo_Star::ImageOf(sky.StarMap[0].shape);
    GuessIcon->color = Game_Nocturo_Star::ColorOf(sky.StarMap[0].color);
    guessNum->text = fmt::format("x {}", sky.NumStars);
    Tween::Fade(guessPanel, 1, 0.3f);
    guessCaption->text = sky.planets.empty() ? Localized("GameStat_Stars") : "";
    alsoPlanets->SetActive(!sky.planets.empty());
    alsoShootingStars->SetActive(MayShoot(row));

    enableEEG = GameHeadband::IsConnected();
    showAlpha = 1;
    // The phase has to be set before the waits below, which end as soon as it is anything but
    // Showing, and DoneButton ignores presses in other phases.
    phase = Phase::Showing;
    // Both routines run side by side, and whichever finishes first brings up the done button.
    StartRoutine(FadeOut(row[NightSky::DISPLAY_SECONDS]));
    StartRoutine(MoveShootingStars(row[NightSky::SHOOTING_INTERVAL]));
    co_await Until([&] {
        // MoveShootingStars may show the button while planets are still visible, so the button
        // alone does not mean that it is time for the hint.
        const bool planetsAreSeen = !sky.planets.empty() && field->PlanetsContainer->alpha > 0;
        return (doneButton->IsActive() && !planetsAreSeen) || phase != Phase::Showing;
    });
    // If the player has already pressed the button, the phase has changed and the hint is left
    // out.
    if (phase == Phase::Showing) {
        guessText->Ask("Nocturo_ThenDone");
        field->PointOut(sky.NumStars);
    }
    co_await Until([&] { return phase != Phase::Showing; });
}

Routine Game_Nocturo::FadeOut(float displaySec) {
    co_await Seconds(displaySec);
    const Ref<OpacityGroup> planets = field->PlanetsContainer;
    // The start of the fade lies half a second ahead, so the planets first stay at full strength:
    // after 0.5 s alpha is still 1, after 0.75 s it is 1 - 0.25 / 0.5 = 0.5, and after 1 s it is
    // 0. Attention keeps pushing the start ahead and lets alpha rise instead.
    for (float fadeStart = Clock::Now() + FADE_TIME; planets->alpha > 0;) {
        if (IsAttentive()) fadeStart = Clock::Now() + FADE_TIME;
        planets->alpha =
            Clamp01(IsAttentive() ? planets->alpha + Clock::FrameTime() : 1 - (Clock::Now() - fadeStart) / FADE_TIME);
        co_await NextFrame();
    }
    doneButton->Show();
}

// Waits between half an interval and a whole one before the flights, and two seconds after them.
// It is started in rounds without shooting stars as well, so the button can also come from here
// then.
Routine Game_Nocturo::MoveShootingStars(float interval) {
    co_await Seconds(Chance::Between(interval / 2, interval));
    Run flights = field->StartRoutine(field->MoveShootingStars(rounds.back().sky.shootingStars, interval));
    co_await flights;
    co_await Seconds(2);
    doneButton->Show();
}

void Game_Nocturo::DoneButton() {
    if (phase != Phase::Showing) return;
    phase = Phase::None;
    // If these kept running, they would bring the done button back in the middle of the questions.
    StopRoutines<&Game_Nocturo::FadeOut>();
    StopRoutines<&Game_Nocturo::MoveShootingStars>();
    field->HideSky();
    doneButton->Hide();
    QueueEvent(TIMETAKENSTARS, MillisecondsSince(startRoundTime));
    GameHeadband::MarkGraph(Localized("EndOfMemorization"), GameHeadband::STEP_MARK);
}

// Without a connected headband this is false, even with the space key held, and the planets simply
// fade.
bool Game_Nocturo::IsAttentive() const { return enableEEG && (EEG_attention > EEG_mean || Input::KeyHeld(Key::Space)); }

void Game_Nocturo::EveryFrame() {
    if (phase != Phase::Showing || !enableEEG) return Game::EveryFrame();
    EEG_attention = GameHeadband::TakeAttentionAfter(EEG_attention);
    // The step is the frame's time in seconds, so going all the way between 0 and 1 takes one
    // second.
    showAlpha = MoveTowards(showAlpha, IsAttentive() ? 0 : 1, Clock::FrameTime());
    field->SetStarsAlpha(showAlpha, rounds.back().sky.NumStars);
}

// Opens a question. The phase is set here, so the wait for None that follows each call cannot end
// at once, and the counters are reset before the progress is shown.
void Game_Nocturo::Ask(Phase which, const char* key, int answers) {
    phase = which;
    answersAsked = answers;
    answersGiven = 0;
    guessText->Ask(key);
    guessCaption->text = Localized("Nocturo_Tries");
    for (const auto& also : {alsoPlanets, alsoShootingStars}) also->Hide();
    ShowProgress();
}

Routine Game_Nocturo::RecallStars() {
    Ask(Phase::GuessingStars, "RecallStarQuestion", rounds.back().sky.NumStars);
    co_await Until([&] { return phase == Phase::None; });

    // The copy must be taken after the wait, since the answers are entered into the round while
    // the question is open.
    const SkyRecall round = rounds.back();
    const int missed = round.sky.NumStars - round.c_correctStars;
    GameHeadband::MarkGraph(Localized("EndOfStars", std::to_string(round.c_correctStars), std::to_string(missed)),
                            GameHeadband::AnswerColor(missed == 0));
    // The stars asked for have the indices from 0 up to NumStars - 1. With five of them and 0, 2
    // and 4 found, stars 1 and 3 are revealed.
    for (int star = 0; star < round.sky.NumStars; ++star) {
        if (std::ranges::count(round.foundStars, star) == 0) field->Reveal(star, true);
    }
    if (std::ssize(round.foundStars) < round.sky.NumStars) {
        guessText->Ask("Nocturo_Missed");
    } else {
        guessText->Clear();
        field->StartRoutine(field->JoinStars(round.sky.NumStars));
    }
    Tween::Fade(field->BGStars, 0, 1);
    co_await Seconds(ANSWER_SHOW_TIME);
    // The stars stay up for the whole answer time and are cleared before the next question opens.
    field->ClearStars();
}

Routine Game_Nocturo::RecallPlanets() {
    if (rounds.back().Planets() == 0) co_return;
    GuessIcon->image = "./art/any_planet.svg";
    GuessIcon->color = Color::White;
    GuessPlanet->Open();
    Ask(Phase::GuessingPlanet, "PlanetQuestion", rounds.back().Planets());
    co_await Until([&] { return phase == Phase::None; });

    const SkyRecall round = rounds.back();
    // Planets are matched by kind, and each kind not among the correct answers is revealed.
    for (const NightSky::Planet& planet : round.sky.planets) {
        if (std::ranges::count(round.correctAnswers, planet.kind) == 0) GuessPlanet->Reveal(planet.kind);
    }
    GameHeadband::MarkGraph(Localized("EndOfPlanet", fmt::format("{} / {}", round.CorrectPlanets(), round.Planets())),
                            GameHeadband::AnswerColor(round.CorrectPlanets() == round.Planets()));
    co_await Seconds(ANSWER_SHOW_TIME);
    GuessPlanet->object->Hide();
}

Routine Game_Nocturo::RecallShootingStars() {
    if (!rounds.back().HasShootingStars()) co_return;
    Tween::Fade(guessPanel, 0, 0.3f);
    GuessShootingStars->Open();
    // A single answer is asked for, the number of shooting stars.
    Ask(Phase::GuessingShooting, "ShootingStarQuestion", 1);
    co_await Until([&] { return phase == Phase::None; });

    const bool right = rounds.back().countedRightly;
    // The tiles count from 0 and the shooting stars from 1, so three stars are revealed on tile 2.
    if (!right) GuessShootingStars->Reveal(static_cast<int>(rounds.back().sky.shootingStars.size()) - 1);
    GameHeadband::MarkGraph(Localized(right ? "ShootingStarsRight" : "ShootingStarsWrong"),
                            GameHeadband::AnswerColor(right));
    co_await Seconds(ANSWER_SHOW_TIME);
    GuessShootingStars->object->Hide();
}

// Leaves a second and a half before the verdict and ends only when the verdict has.
Routine Game_Nocturo::GameOverBanner() {
    co_await Seconds(1.5f);
    Run verdict = StartRoutine(AnnounceVerdict());
    co_await verdict;
}
