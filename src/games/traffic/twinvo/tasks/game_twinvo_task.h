#pragma once

#include <array>

#include "engine/core/component.h"
#include "gameframework/events/track_event_type.h"
#include "games/traffic/twinvo/rules/task_load.h"

class FloatingPoints;
class Game_Twinvo;
class Instruction;
class Picture;

/// The base of the ten kinds of task. Each is a fresh copy of its template, which fills a panel, runs down its time bar
/// and tells the game how it ended.
class Game_Twinvo_Task : public Component {
public:
    // Set in the template
    Ref<Game_Twinvo> gameScript;
    Ref<Instruction> Prompt;
    /// They go with the task, or they would seem to be the next one's.
    Ref<FloatingPoints> points;

    /// What lies behind the task: the ground, and what stands at its left and right.
    std::array<Ref<Picture>, 3> view;

    // Set by the game
    int taskTypeID = 0;
    /// The track of the panel's time bar.
    Ref<Object> Timer;

    /// Cleared by the game when the task or the level ends.
    bool Running = false;
    float StartTime = 0;

    /// Adds the kind's things to its template, whose ground is there already.
    virtual void Furnish() = 0;
    /// Of one of the places in `art/views`.
    void ShowView(const std::string& place);
    /// The task's life.
    Routine RunTask(int Difficulty, float TaskTime);
    /// Records what the task was like, once it has ended.
    virtual void AddEndTaskEvent() = 0;
    void ReduceTaskCount();

protected:
    /// From here on colours distract from the answer.
    static constexpr int COLOR_THRESHOLD = 8;
    /// The middle of the room below the prompt.
    static constexpr Vec2 yOffset{0, -60};

    explicit Game_Twinvo_Task(int TaskLoad::* kindCount) : count(kindCount) {}

    /// Deals the puzzle, shows it and adds to the game's load.
    virtual void InitTask(int Difficulty) = 0;

    /// Ends a task that one tap decides.
    void Judge(bool right);
    void PlaySound(const std::string& clip);

private:
    /// On the time bar.
    void ShowTime(float seconds, float share);

    int TaskLoad::* count;
};
