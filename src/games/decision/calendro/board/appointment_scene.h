#pragma once

#include <array>

#include "engine/core/component.h"
#include "games/decision/calendro/rules/task_data.h"

class AnswerMark;
class Game_NMRA_Character;
class Instruction;
class Picture;
class WavingArm;

/// The small stage on which an answer is played out: two people meet at the appointment's place, or one comes in vain.
/// It takes all touches while it is shown.
class AppointmentScene : public Component {
public:
    Ref<Picture> background;
    Ref<Picture> occasion;
    /// Lies over the background once the two have met.
    Ref<Picture> met;
    Ref<Game_NMRA_Character> mSelf;
    Ref<Game_NMRA_Character> mOther;
    std::array<Ref<WavingArm>, 2> arms;
    /// In the player's hand at first.
    Ref<Picture> gift;
    /// What the one who came in vain thinks.
    Ref<Object> waiting;
    Ref<AnswerMark> i_answer;
    /// Names the appointment at first.
    Ref<Instruction> caption;

    /// Fades in, and ends when the player's figure has arrived.
    Routine Arrive(TaskData task);
    /// The two wave and jump for joy, the gift changes hands, and the place answers: candles go out, the film starts.
    void Meet();
    void WaitInVain();
    /// The two leave together, or the one walks back; then it fades out.
    Routine Leave();
};

/// Hidden at first.
Ref<AppointmentScene> AddAppointmentScene(Ref<Object> playArea);
