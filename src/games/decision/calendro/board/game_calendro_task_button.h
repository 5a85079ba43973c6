#pragma once

#include <string>

#include "engine/core/component.h"
#include "games/decision/calendro/rules/task_data.h"

class PlayCard;

/// The chip of an appointment, which is dragged onto its day.
class Game_Calendro_TaskButton : public Component {
public:
    static constexpr Vec2 PITCH{348, 104};

    Ref<PlayCard> card;
    /// Its appointment's place in the round's list.
    int task = 0;

    void FadeIn(const TaskData& appointment, int index, float seconds);
    void FadeOut();
    bool IsOpen() const;
};

/// Its object has a `TouchArea`.
Ref<Game_Calendro_TaskButton> AddTaskButton(Ref<Object> parent, std::string name);
