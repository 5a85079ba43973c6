/*
 * Runs rounds in which a clock has to be set to the right time, and grades them. PrepareLevel
 * deals the first question and PlayLevel the later ones; each round animates the map, opens the
 * panel with ShowClock, waits for the submit button to go inactive and ends with ShowGrade.
 * FollowClock and GuideHand keep sky and instruction in step with the clock. A right answer can
 * raise the level within the game, and the next question is dealt at the new one.
 */
#include "games/spatial/zonivar/game_zonivar.h"

#include <cstdlib>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/storage/resources.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/spatial/zonivar/clock/banner_plane.h"
#include "games/spatial/zonivar/clock/draw_background.h"
#include "games/spatial/zonivar/clock/setting_clock.h"
#include "games/spatial/zonivar/map/city_card.h"
#include "games/spatial/zonivar/map/travel_stamps.h"
#include "games/spatial/zonivar/map/world_map.h"
#include "shell/localization/localized.h"

namespace {

constexpr float GRADE_SECONDS = 2;
constexpr float CHANGE_SECONDS = 0.4f;
constexpr float TICK_INTERVAL = 0.09f;
constexpr Vec3 ABOVE_THE_PANEL{0, 338, 0};
constexpr float BELOW_THE_STAMPS = -300;

/// How the first city and the question stand in the panel.
struct PanelLayout {
    float cityHeight;
    float cityScale;
    float questionHeight;
};

constexpr PanelLayout ONE_CITY{144, 1.25f, -84};
constexpr PanelLayout TWO_CITIES{212, 1, -158};

}  // namespace

void Game_Zonivar::PrepareLevel() {
    Input::SetMultiTouch(false);
    cities = City::LoadCitiesData(Resources::ReadText(citiesData).value_or(""));
    topUI->UpdateLevel(level, 1);
    InitGame(1);
}

Routine Game_Zonivar::PlayLevel() {
    for (int displayRound = 1; displayRound <= MAX_ROUND(); ++displayRound) {
        if (displayRound > 1) {
            InitGame(displayRound);
            Tween fade = Tween::Fade(clockObj->object, 0, CHANGE_SECONDS);
            co_await fade;
            clockObj->object->Hide();
            // ShowGrade added this stamp while the panel was up; it is pressed once the panel has
            // gone.
            map->stamps->PressNewest();
        }
        instruction->Ask(question.b_travelCountry ? "Zonivar_LookTrip" : "Zonivar_Look");
        Run trip = StartRoutine(map->AnimateCountryAtoB(question));
        co_await trip;

        ShowClock();
        // ShowClock has just shown the button again, or from the second round on this would end at
        // once.
        co_await Until([&] { return !submitButton->IsActive(); });
        Run grade = StartRoutine(ShowGrade());
        co_await grade;
    }
}

void Game_Zonivar::AskAhead() {
    const std::string departure = Localized(question.from.name) + " (" + question.from.ZoneText() + ")";
    instruction->Say(Localized("Zonivar_Landed", departure, question.TextOf(question.departure)));
}

Game::Outcome Game_Zonivar::Judge() const {
    // One right round is enough to pass. This is kept apart from the level, since at MAX_LEVEL a
    // right answer no longer raises it.
    if (!hasScored) return {.level = level, .line = Localized("Zonivar_NoneRight")};
    const bool hasClimbed = level > startlevel;
    return {.passed = true,
            .level = level,
            .line = hasClimbed ? Localized("Zonivar_Climbed", std::to_string(startlevel)) : ""};
}

// Not a coroutine itself: its steps run as soon as it is called, the fade goes on unawaited, and
// the caller gets the routine of Game.
Routine Game_Zonivar::GameOverBanner() {
    instruction->Clear();
    Tween::Fade(clockObj->object, 0, CHANGE_SECONDS);
    map->ShowJourney();
    banner->band->at.y = BELOW_THE_STAMPS;
    return Game::GameOverBanner();
}

void Game_Zonivar::InitGame(int displayRound) {
    topUI->UpdateRound(displayRound, 0);
    question = TimeQuestion::Deal(cities, level);
    map->SetUp(question);
}

void Game_Zonivar::ShowClock() {
    const bool trip = question.b_travelCountry;
    const PanelLayout layout = trip ? TWO_CITIES : ONE_CITY;
    dis_cityA->Show(question.from, trip);
    dis_cityA->ShowTime(question, question.departure);
    dis_cityA->object->at.y = layout.cityHeight;
    dis_cityA->object->SetScale(layout.cityScale);
    dis_cityB->Show(question.to, true);
    dis_cityB->object->SetActive(trip);
    differenceText->text = Localized("Zonivar_Difference", std::to_string(std::abs(question.Difference())));
    questionTxt->text = Localized(trip ? "Zonivar_QuestionThere" : "Zonivar_Question");
    questionTxt->object->at.y = layout.questionHeight;
    resultText->text = "";
    mark->object->Hide();
    plane->object->Hide();
    submitButton->Show();

    // This does not raise turned, so the sky is set by hand below. ShowTask and ShowSky both read
    // the clock and have to come after it.
    clock->Reset();
    ShowTask();
    c_background->ShowSkyline(question.Place());
    ShowSky();
    clockObj->interactable = true;
    clockObj->object->Show();
    Tween::Fade(clockObj->object, 1, CHANGE_SECONDS);
}

void Game_Zonivar::ShowTask() {
    // After a flight, the half of the day would tell half of the answer.
    if (question.b_travelCountry) return instruction->Ask("Zonivar_TurnTrip");
    if (question.LongHandMustGoForward(clock->Time())) return instruction->Ask("Zonivar_MinutesForward");
    const int answer = question.Answer();
    // Reset leaves the clock at 6:00, so an answer of 15:00 lies past noon and one of 9:00 does
    // not. GuideHand comes here with the clock elsewhere, so its time is read anew.
    const bool mustPassNoon = TimeQuestion::IsMorning(clock->Time()) && !TimeQuestion::IsMorning(answer);
    instruction->Say(
        Localized(mustPassNoon ? "Zonivar_TurnPastNoon" : "Zonivar_Turn", TimeQuestion::DayPartOf(answer)));
}

void Game_Zonivar::FollowClock() {
    ShowSky();
    // Past the answer, forward would be wrong.
    if (instruction->Asks("Zonivar_MinutesForward") && question.ShorterWayIsRight(clock->Time()))
        instruction->Ask("Zonivar_Minutes");
    // Only a finger makes it tick.
    if (!submitButton->IsActive() || Clock::Now() < lastTick + TICK_INTERVAL) return;
    // However fast a hand goes, this allows about eleven ticks a second.
    lastTick = Clock::Now();
    PlaySound("./sounds/tick.wav");
}

// A wrong way round comes first, and ShowTask then picks the instruction again. Otherwise letting
// go of the hour hand leads on to the minutes, while letting go of the long hand leaves the
// instruction as it is.
void Game_Zonivar::GuideHand(Ref<Object> released) {
    if (question.b_travelCountry || !submitButton->IsActive()) return;
    if (!question.ShorterWayIsRight(clock->Time())) {
        ShowTask();
    } else if (released == clock->r_hour) {
        instruction->Ask("Zonivar_Minutes");
    }
}

void Game_Zonivar::ShowSky() { c_background->UpdateBackgroundToTime(clock->Time() / 60, clock->Time() % 60); }

Routine Game_Zonivar::ShowGrade() {
    // Must come first: with the hands out of reach, ExplainGrade reads the same time that is
    // graded here.
    clockObj->interactable = false;
    const TimeQuestion::Grade grade = question.GradeOf(clock->Time());
    const bool scores = grade.points > 0;
    hasScored |= scores;
    AddPoints(grade.points);
    map->stamps->Add(question.Place(), grade.points);
    if (scores && level < MAX_LEVEL) {
        topUI->UpdateLevel(++level, 1);
        plane->Fly(level);
    }

    if (question.b_travelCountry) {
        dis_cityB->ShowTime(question, question.Answer());
    } else if (scores) {
        questionTxt->text =
            Localized("Zonivar_Meanwhile", Localized(question.to.name), question.TextOf(question.TimeThere()));
    }
    ExplainGrade();
    resultText->text = Localized(grade.key);
    mark->Show(scores);
    addscoreText->Show(grade.points, submitButton->Parent()->ToWorld(ABOVE_THE_PANEL));
    PlaySound(GameSounds::Answer(scores));
    // RunTo takes 1.2 of these seconds, which leaves the right time in view for the other 0.8.
    co_await Seconds(GRADE_SECONDS);
}

void Game_Zonivar::ExplainGrade() {
    const int time = clock->Time();
    const int off = question.MinutesOff(time);
    // A single minute off needs no explanation, and the hands stay where they are.
    if (off < 2) return instruction->Clear();
    const int difference = question.Difference();
    // Whoever turns the long hand back past 12 loses an hour. Between neighbouring zones it is rather the difference.
    const bool anHourOff = std::abs(off - 60) < 15 && std::abs(difference) != 1;
    if (anHourOff || question.GradeOf(time).points > 0) {
        instruction->Say(Localized("Zonivar_MinutesOff", std::to_string(off)));
    } else if (question.OnlyHalfIsWrong(time)) {
        instruction->Say(Localized("Zonivar_WrongHalf", TimeQuestion::DayPartOf(question.Answer())));
    } else if (question.b_travelCountry) {
        instruction->Say(Localized(difference > 0 ? "Zonivar_LaterThere" : "Zonivar_EarlierThere",
                                   Localized(question.to.name), std::to_string(std::abs(difference))));
    } else {
        instruction->Ask("Zonivar_RightHands");
    }
    // Runs on the clock and is not awaited, so ShowGrade goes on to the result while the hands
    // move.
    clock->StartRoutine(clock->RunTo(question.Answer()));
}
