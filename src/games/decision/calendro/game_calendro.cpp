/*
 * Runs the rounds of a level: the player studies a list of appointments, then drags their chips
 * onto the calendar from memory. DropOn judges a drop and stores the chip in dropped, for which
 * PlayRound waits; it then plays the scene, scores the answer and clears dropped for the next one.
 * The chips refer to taskList by index, so that list must not be dealt anew during a round.
 * JudgeRound closes the round and decides whether gameRound, which selects the row of the level
 * table, moves on.
 */
#include "games/decision/calendro/game_calendro.h"

#include <algorithm>
#include <utility>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "games/decision/calendro/board/appointment_scene.h"
#include "games/decision/calendro/board/game_calendro_task_button.h"
#include "games/decision/calendro/board/horizontal_scroll_snap.h"
#include "games/decision/calendro/board/wall_calendar.h"
#include "games/decision/calendro/calendro_row.h"
#include "games/decision/calendro/room/study.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// Above the finger, so that the day stays in sight.
constexpr Vec2 DRAG_OFFSET{0, 96};
constexpr Vec3 BELOW_THE_MARK{0, -64, 0};
constexpr float CALENDAR_FADE_SECONDS = 0.3f;
constexpr float GOOD_ROUND = 0.75f;
constexpr float VERDICT_SECONDS = 3;
constexpr float BELOW_THE_REVIEW = -395;
constexpr float NUDGE = -24;
constexpr Vec2 AMONG_THE_DAYS{0, -80};

// With eight appointments, 8 right are excellent, 6 or 7 a good job, 4 or 5 not quite, and fewer
// mean another try.
const char* VerdictKey(float rightShare) {
    if (rightShare >= 1) return "Calendro_Excellent";
    if (rightShare >= GOOD_ROUND) return "Calendro_GoodJob";
    return rightShare >= 0.5f ? "Calendro_NotQuite" : "Calendro_TryAgain";
}

}  // namespace

void Game_Calendro::PrepareLevel() {
    Input::SetMultiTouch(false);
    // Comes before QueueRoundStart, which reports the size of the list that is dealt here.
    LevelUpdate();
    study->ShowLevel(level);
    // Before the event file is opened, so play begins with them again.
    QueueRoundStart(1);
    listInstruction->Ask("Calendro_Learn");
    placingInstruction->Ask("Calendro_Place");
}

Routine Game_Calendro::PlayLevel() {
    for (int displayRound = 1; displayRound <= MAX_ROUND(); ++displayRound) {
        // PrepareLevel has already dealt the first round. displayRound counts the rounds played,
        // while gameRound may stay behind it after a weak round.
        if (displayRound > 1) LevelUpdate();
        study->HideSeason();
        QueueRoundStart(displayRound);
        topUI->UpdateRound(displayRound, MAX_ROUND());
        if (displayRound > 1) {
            banner->countdownText->text = Localized("Game_RoundNumber", std::to_string(displayRound));
            banner->StartCountdown(true);
            for (const auto& shown : {daysGoneBy, study->catsEyes}) shown->Show();
            co_await Until([&] { return banner->done; });
            for (const auto& shown : {daysGoneBy, study->catsEyes}) shown->Hide();
        }
        Run round = StartRoutine(PlayRound());
        co_await round;
        Run verdict = StartRoutine(JudgeRound());
        co_await verdict;
    }
}

void Game_Calendro::LevelUpdate() {
    using enum CalendroRow::Column;
    const TableRow row = RoundRow(gameRound);
    // Later rows do not decide the points. After a weak first round gameRound is still 1, and the
    // same values are simply read again.
    if (gameRound == 1) {
        increment = row.Whole(POINTS);
        decrement = row.Whole(PENALTY);
        lvlUpScore = row.Whole(PASS_POINTS);
    }
    const int year = DateTime::Now().Year();
    taskList = TaskData::Deal(row.Whole(APPOINTMENTS), year, row[PRIORITIES] >= 1, row[UNSORT]);
    // The same year as for the deal, so that the dates fall on the weekdays the calendar shows.
    // This also wipes the previous round's marks.
    calendar->GenerateMonths(year);
    topUI->UpdateLevel(level, gameRound);
}

void Game_Calendro::QueueRoundStart(int displayRound) {
    QueueEvent(ROUNDNUM, displayRound);
    QueueEvent(ROUNDSTART);
    QueueEvent(NUMOFAPPOINTMENT, static_cast<int>(taskList.size()));
}

Routine Game_Calendro::PlayRound() {
    list->Open(taskList);
    // Clicked ends the wait by hiding the list.
    co_await Until([&] { return !list->object->IsActive(); });

    DealChips();
    placing->Show();
    study->ShowMonth(1);
    // Wrong answers count as well, so each appointment is played exactly once.
    for (size_t answered = 0; answered < taskList.size(); ++answered) {
        co_await Until([&] { return static_cast<bool>(dropped); });
        Run scene = StartRoutine(SetUpAnimationScene(dropped));
        co_await scene;
        // Cleared only after the scene is over. Until then DropOn turns further cards away.
        dropped = {};
    }
}

void Game_Calendro::DealChips() {
    dealtChips = std::min(static_cast<int>(taskList.size()), AppointmentList::PAGE);
    // Up to four chips form one row, more form two. Five chips give (5 + 1) / 2 = 3 columns at
    // scale 1; three chips give one row at scale 4/3, and a single one stops at 1.5.
    const int rows = dealtChips > AppointmentList::PAGE / 2 ? 2 : 1;
    const int columns = (dealtChips + rows - 1) / rows;
    const float scale = rows > 1 ? 1 : std::min(4.0f / columns, 1.5f);
    for (int i = 0; i < std::ssize(chips); ++i) {
        chips[i]->object->SetActive(i < dealtChips);
        if (i >= dealtChips) continue;
        chips[i]->object->SetScale(scale);
        // Fills column by column, in half pitches from the middle. Of five chips, number 4 is in
        // column 2 of the upper row: (4 - 3 + 1, 1) = (2, 1), which is 348 to the right and 52 up.
        chips[i]->object->at =
            scale * Game_Calendro_TaskButton::PITCH / 2.0f * Vec2(i / rows * 2 - columns + 1, rows - 1 - i % rows * 2);
        chips[i]->FadeIn(taskList[i], i, 0);
    }
}

void Game_Calendro::Clicked() { list->object->Hide(); }

void Game_Calendro::PageTurned() {
    PlaySound("./sounds/page.wav");
    study->ShowMonth(calendar->sliderMonth->scaleFunc.c_Index + 1);
}

void Game_Calendro::NudgeChips() {
    PlaySound("./sounds/lift.wav");
    for (const auto& chip : chips) {
        if (!chip->IsOpen()) continue;
        // Pushed down at once and then eased back to its place, so repeated nudges do not add up.
        chip->card->body->at.y = NUDGE;
        Tween::Move(chip->card->body, {}, 0.4f);
    }
    placingInstruction->Nudge();
}

Routine Game_Calendro::ShowHowToDrag(Ref<Game_Calendro_TaskButton> chip) {
    NudgeChips();
    dragExample->Show(taskList[chip->task].Image());
    // Taken from world coordinates, as the chip and the example need not share a parent.
    dragExample->object->SetWorldPosition(chip->object->WorldPosition());
    dragExample->object->Show();
    Tween drag = Tween::Move(dragExample->object, AMONG_THE_DAYS, 1.5f);
    co_await drag;
    dragExample->object->Hide();
}

void Game_Calendro::Lift(Ref<Game_Calendro_TaskButton> chip) {
    // The player has understood, so a demonstration that is still under way disappears.
    dragExample->object->Hide();
    PlaySound("./sounds/lift.wav");
    chip->card->SetSelected(true);
}

void Game_Calendro::BeginDrag(Ref<Game_Calendro_TaskButton> chip) {
    QueueEvent(CLICKDOWN_1, 2);
    dragObj->Show(taskList[chip->task].Image());
    dragObj->object->Show();
}

void Game_Calendro::OnDrag(const Pointer& pointer) {
    dragObj->object->at = pointer.PositionIn(dragObj->object->Parent()) + DRAG_OFFSET;
    calendar->Hover(pointer.over);
}

void Game_Calendro::EndDrag() {
    dragObj->object->Hide();
    calendar->Hover({});
}

void Game_Calendro::DropOn(Ref<Game_Calendro_DateButton> day, const Pointer& pointer) {
    const auto chip = pointer.dragged->Get<Game_Calendro_TaskButton>();
    // Something other than a chip, a drop while the last answer is still played, or one outside of
    // play leaves everything as it was, and the chip stays open.
    if (!chip || dropped || !gameOngoing) return;
    TaskData& task = taskList[chip->task];
    task.b_answered = true;
    task.b_correct = task.i_monthNum == day->i_monthNum && task.i_dateNum == day->i_dateNum;
    ++(task.b_correct ? c_correct : c_wrong);
    QueueEvent(CLICKUP_1, task.b_correct ? 1 : 0);
    PlaySound("./sounds/pat.wav");
    // Marks the day that was chosen, even if it is the wrong one.
    calendar->Mark(day, task.Image());
    chip->FadeOut();
    // Lets PlayRound go on. The chip still carries its index, from which the scene finds the
    // appointment.
    dropped = chip;
    chosenDate = TaskData::DateText(day->i_monthNum, day->i_dateNum);
}

Routine Game_Calendro::SetUpAnimationScene(Ref<Game_Calendro_TaskButton> chip) {
    const TaskData task = taskList[chip->task];
    // The cards that are left stay in sight, so that their dates can be gone over.
    Tween::Fade(calendar->object, 0, CALENDAR_FADE_SECONDS);
    Run arrival = StartRoutine(appointmentResource->Arrive(task));
    co_await arrival;
    appointmentResource->i_answer->Flash(task.b_correct, 2);
    if (task.b_correct) {
        appointmentResource->Meet();
    } else {
        appointmentResource->WaitInVain();
        appointmentResource->caption->Say(Localized("Calendro_RightDate", task.DateText(), chosenDate));
    }
    co_await Seconds(1);
    PlaySound(task.b_correct ? "./sounds/met.wav" : "./sounds/missed.wav");
    co_await Seconds(1);

    // With 10 points, a penalty of 5 and a bonus of 4, a right answer brings 14 and a wrong one
    // costs 5 + 2 = 7.
    const int points = task.b_correct ? increment + task.Bonus() : -decrement - task.Bonus() / 2;
    AddPoints(points);
    levelScore = static_cast<float>(sessionScore);
    scoreText->Show(points, appointmentResource->i_answer->object->ToWorld(BELOW_THE_MARK));
    Run leaving = StartRoutine(appointmentResource->Leave());
    co_await leaving;

    Tween::Fade(calendar->object, 1, CALENDAR_FADE_SECONDS);
    // The freed chip takes the next appointment that had no room. Of ten, eight are dealt at
    // first; the first two answers bring in the others, and after that the chips stay away.
    if (dealtChips < std::ssize(taskList)) {
        chip->FadeIn(taskList[dealtChips], dealtChips, 1);
        ++dealtChips;
    }
}

Routine Game_Calendro::JudgeRound() {
    QueueEvent(ROUNDEND);
    const float rightShare = Ratio(std::ranges::count(taskList, true, &TaskData::b_correct), taskList.size());
    // The only step up in difficulty: 6 of 8 right are 0.75 and suffice, 5 are not enough.
    // Otherwise the next round is dealt from the same row.
    if (rightShare >= GOOD_ROUND) ++gameRound;
    placing->Hide();
    review->Open(taskList);
    // Moved below the review for the verdict. The old height is kept and put back afterwards,
    // since the same banner counts down to the next round.
    const float middle = std::exchange(banner->band->at.y, BELOW_THE_REVIEW);
    StartRoutine(banner->CustomBanner(Localized(VerdictKey(rightShare)), VERDICT_SECONDS, 64));
    co_await Seconds(VERDICT_SECONDS);
    banner->band->at.y = middle;
    review->object->Hide();
}

void Game_Calendro::EventEnd() { QueueGameOver(c_correct, c_wrong); }

void Game_Calendro::EveryFrame() {
    Game::EveryFrame();
    if (EEG_active) EEGHighlight();
}

void Game_Calendro::EEGHighlight() {
    const bool rises = EEG_attention > 0 && !std::ranges::all_of(taskList, &TaskData::b_answered);
    // Climbs by the attention value per second and falls by 1 per second: at 0.5 it is full after
    // two seconds. An attention of zero, or a finished round, lets it fade.
    highlight = Clamp01(highlight + Clock::FrameTime() * (rises ? EEG_attention : -1));
    // Cleared first each frame, because a cell may have changed its date or its appointment may
    // have been answered.
    for (const auto& day : calendar->days) day->shade->color = Color::Clear;
    for (const TaskData& task : taskList) {
        const auto day = calendar->Day(task.i_monthNum, task.i_dateNum);
        // Days of other months yield none and are skipped. Half the highlight keeps the darkest
        // shade at an alpha of 0.5.
        if (day && !task.b_answered) day->shade->color = Color::Black.WithAlpha(highlight / 2);
    }
}
