#pragma once

#include "engine/core/component.h"
#include "games/decision/calendro/rules/task_data.h"

class AnswerMark;
class Game_NMRA_Character;
class Instruction;
class Picture;

/// The small stage on which an answer is played out: two people meet at the appointment's place, or one comes in vain.
/// It takes all touches while it is shown.
class AppointmentScene : public Component {
public:
    Ref<Picture> background;
    Ref<Game_NMRA_Character> mSelf;
    Ref<Game_NMRA_Character> mOther;
    Ref<AnswerMark> i_answer;
    /// Names the appointment at first.
    Ref<Instruction> caption;

    /// Fades in, and ends when the player's figure has arrived.
    Routine Arrive(TaskData task);
    /// The two leave together, or the one walks back; then it fades out.
    Routine Leave();
};

/// Hidden at first.
Ref<AppointmentScene> AddAppointmentScene(Ref<Object> playArea);
