/*
 * Plays Calendro by dragging task chips onto a calendar. The drag is a function of its own, open
 * to other callers, and the player adds the choice of chip and day. Each move places at most one
 * chip, so the state of the game is read afresh before the next.
 */
#include "tests/players/calendro_player.h"

#include <algorithm>

#include "engine/core/scenes.h"
#include "games/decision/calendro/board/appointment_scene.h"
#include "games/decision/calendro/board/game_calendro_task_button.h"
#include "games/decision/calendro/board/horizontal_scroll_snap.h"
#include "games/decision/calendro/board/wall_calendar.h"
#include "games/decision/calendro/game_calendro.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

void PlaceAppointment(Driver& driver, int chip, int month, int date) {
    Ref<Game_Calendro> game = Scenes::Find<Game_Calendro>();
    // The index counts from 0 and months from 1. The month is tapped only if another one is open.
    if (game->calendar->sliderMonth->scaleFunc.c_Index + 1 != month) {
        driver.Wait(Player::person.reachSeconds);
        driver.Tap("Month" + std::to_string(month));
    }
    driver.Wait(Player::person.reachSeconds);
    driver.Drag(game->chips[chip]->object, game->calendar->Day(month, date)->object);
}

namespace {

/// Reads the list for a moment, and places one chip after another. A mistake is a day beside the right one.
class CalendroPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Calendro> game = Scenes::Find<Game_Calendro>();
        if (game->list->object->IsShown()) {
            driver.Wait(1);
            return Tap(driver, driver.Shown("ReadyButton"));
        }
        const auto chip = std::ranges::find_if(game->chips, [](auto each) { return each->IsOpen(); });
        if (chip == game->chips.end() || game->appointmentResource->object->IsShown()) return;
        // The chip's own task number finds its task, while its place among the chips is what the
        // drag needs.
        const TaskData task = game->taskList[(*chip)->task];
        // Each has a day and a month.
        const bool errs = Errs({.told = 2 * std::ssize(game->taskList)});
        // The wrong day is always another one and lies between 1 and 28, so each month has it: 14
        // becomes 15, 28 becomes 1 and 30 becomes 3.
        const int date = errs ? task.i_dateNum % 28 + 1 : task.i_dateNum;
        PlaceAppointment(driver, static_cast<int>(chip - game->chips.begin()), task.i_monthNum, date);
        driver.Wait(person.reachSeconds);
    }
};

const Player::Entry<CalendroPlayer> CALENDRO("calendro");

}  // namespace
