#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "games/decision/calendro/rules/task_data.h"

class AnswerMark;
class Label;
class Picture;

/// A note that tells of one appointment.
class Game_Calendro_TaskView : public Component {
public:
    Ref<Picture> colorCodeImage;
    Ref<Label> dateText;
    Ref<Label> appointmentText;
    Ref<Picture> priorityImage;
    /// Only an answered one has it.
    Ref<AnswerMark> mark;

    void Show(const TaskData& task);
};

/// The notes of a round's appointments, on pages.
class AppointmentList : public Component {
public:
    static constexpr int PAGE = 8;

    std::array<Ref<Game_Calendro_TaskView>, PAGE> notes;
    Ref<Object> prevButton;
    Ref<Object> nxtButton;

    void Open(std::vector<TaskData> listed);
    void Turn(int pages);

private:
    /// Marks the shown ones one after another, if they have been answered.
    Routine Judge();

    std::vector<TaskData> tasks;
    int c_page = 0;
};

/// Hidden at first.
Ref<AppointmentList> AddAppointmentList(Ref<Object> board);
