#pragma once

#include <array>
#include <vector>

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/decision/calendro/board/appointment_list.h"
#include "games/decision/calendro/rules/task_data.h"

class AppointmentScene;
class FloatingPoints;
class Game_Calendro_DateButton;
class Game_Calendro_TaskButton;
class Instruction;
class PlayCard;
class Study;
class WallCalendar;

/// Busy Calendar. The player learns a list of appointments, and then drags each onto its day of the year's calendar.
class Game_Calendro : public Game {
public:
    // Set in the scene
    Ref<Study> study;
    Ref<AppointmentList> list;
    /// Tells how each appointment went, while the round's verdict stands below it.
    Ref<AppointmentList> review;
    /// Holds the chips and the calendar, which take the list's place.
    Ref<Object> placing;
    std::array<Ref<Game_Calendro_TaskButton>, AppointmentList::PAGE> chips;
    Ref<WallCalendar> calendar;
    Ref<Instruction> listInstruction;
    Ref<Instruction> placingInstruction;
    Ref<PlayCard> dragObj;
    /// A hand drags it, to show how.
    Ref<PlayCard> dragExample;
    Ref<AppointmentScene> appointmentResource;
    Ref<FloatingPoints> scoreText;
    /// Leaves of the calendar that blow away between two rounds.
    Ref<Object> daysGoneBy;
    /// While it is on, the days that have an appointment darken as quickly as the attention says.
    bool EEG_active = false;
    float EEG_attention = 0;

    std::vector<TaskData> taskList;

    Event_Game gameType() const override { return Event_Game::CLDR; }

    /// The ready button.
    void Clicked();
    void PageTurned();
    /// A tap where a drag is needed: the chips dip towards the calendar, and the instruction swells.
    void NudgeChips();
    /// A chip is tapped: a hand drags a copy of it to the calendar once.
    Routine ShowHowToDrag(Ref<Game_Calendro_TaskButton> chip);
    /// A chip answers the finger at once, whether or not a drag follows.
    void Lift(Ref<Game_Calendro_TaskButton> chip);
    void BeginDrag(Ref<Game_Calendro_TaskButton> chip);
    void OnDrag(const Pointer& pointer);
    void EndDrag();
    void DropOn(Ref<Game_Calendro_DateButton> day, const Pointer& pointer);

    void EveryFrame() override;

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void EventEnd() override;
    bool KeepsBehaviourRecord() const override { return false; }

    void LevelUpdate();
    void QueueRoundStart(int displayRound);
    Routine PlayRound();
    void DealChips();
    Routine SetUpAnimationScene(Ref<Game_Calendro_TaskButton> chip);
    Routine JudgeRound();
    void EEGHighlight();

    int increment = 70;
    int decrement = 50;
    /// The step within the level, which rises after a good round.
    int gameRound = 1;
    /// How many of the round's appointments have had their chip.
    int dealtChips = 0;
    /// The chip whose answer is to be played out, and where it was dropped.
    Ref<Game_Calendro_TaskButton> dropped;
    std::string chosenDate;
    int c_correct = 0;
    int c_wrong = 0;
    float highlight = 0;
};
