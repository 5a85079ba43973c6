/*
 * Turns taps on the field and on the answer tiles into counted answers, points and events. Each
 * tap handler acts only in its own phase and on the last of the rounds, so that round must be in
 * the list before its phase opens. CountAnswer closes the phase with the last answer asked for,
 * and from then on the handlers ignore further taps.
 */
#include <fmt/core.h>

#include <algorithm>

#include "engine/canvas/label.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/spatial/nocturo/game_nocturo.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/star_field.h"

using enum TrackEventType;

void Game_Nocturo::OnClick(const Pointer& pointer) {
    if (phase != Phase::GuessingStars) return;
    const Vec2 place = pointer.PositionIn(field->object);
    SkyRecall& round = rounds.back();
    const SkyRecall::Guess guess = round.TapAt(place);

    if (guess.IsRight()) CountAnswer(true);
    // The distance comes in hundreds of units, so the tolerance is scaled to match. A tap near a
    // star that was found before has a distance too, though it is not right.
    if (guess.distance) {
        const float tolerance = round.Tolerance() * SkyRecall::DISTANCE_SCALE;
        QueueEvent(SUBCALCULATE_P1, *guess.distance - round.BufferTolerance);
        QueueEvent(SUBCALCULATE_P2, tolerance - round.BufferTolerance);
        QueueEvent(CLICKTOLERANCE, tolerance);
        QueueEvent(DISTCLICKFROMSTAR, *guess.distance);
    }
    // A star found only by its cell counts as a wrong answer and gets a cross, yet it is revealed
    // and earns half: 35 where the increment is 70.
    if (!guess.IsRight()) {
        CountAnswer(false);
        field->AddCross(place);
    }
    if (guess.star) {
        field->Reveal(*guess.star, false);
        Earn(guess.byCell ? increment / 2 : increment, pointer.WorldPosition());
    }
}

void Game_Nocturo::OnPlanetClick(int kind) {
    if (phase != Phase::GuessingPlanet) return;
    SkyRecall& round = rounds.back();
    // A planet that was already named returns before the count, so tapping it again uses up no
    // answer.
    if (std::ranges::count(round.correctAnswers, kind) > 0) return;
    const bool right = round.sky.HasPlanet(kind);
    GuessPlanet->marks[kind]->Show(right);
    CountAnswer(right);
    round.b_wrongRound |= !right;
    if (!right) return;
    round.correctAnswers.push_back(kind);
    Earn(increment, GuessPlanet->marks[kind]->object->Parent()->WorldPosition());
}

void Game_Nocturo::OnShootingStarsClick(int index) {
    if (phase != Phase::GuessingShooting) return;
    SkyRecall& round = rounds.back();
    // Indices start at 0 and the numbers on the tiles at 1: index 2 is right for three shooting
    // stars.
    round.countedRightly = index + 1 == std::ssize(round.sky.shootingStars);
    GuessShootingStars->marks[index]->Show(round.countedRightly);
    CountAnswer(round.countedRightly);
    round.b_wrongRound |= !round.countedRightly;
    if (round.countedRightly) Earn(increment, GuessShootingStars->marks[index]->object->Parent()->WorldPosition());
}

void Game_Nocturo::CountAnswer(bool right) {
    ++(right ? c_correct : c_wrong);
    QueueEvent(CLICKDOWN_1, right ? 1 : 0);
    PlaySound(GameSounds::Answer(right));
    if (++answersGiven == answersAsked) phase = Phase::None;
    ShowProgress();
}

void Game_Nocturo::Earn(int points, Vec3 place) {
    AddPoints(points);
    // Also kept by round, because StoreRoundBehaviourScore sets these points against what the
    // round could have earned.
    rounds.back().points += points;
    mScoreText->Show(points, place + Vec3(0, 1, 0));
}

void Game_Nocturo::ShowProgress() { guessNum->text = fmt::format("({}/{})", answersGiven, answersAsked); }
