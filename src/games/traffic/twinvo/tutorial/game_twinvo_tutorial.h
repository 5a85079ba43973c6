#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class AnswerMark;
class TaskKey;

/// The mascot shows the two panels and how points are lost, and then mimes each kind of task that is asked for.
class Game_Twinvo_Tutorial : public Game_Template_Tutorial {
public:
    enum Kind { BALL, BUBBLE, CALCULATE, COLOR, PATH, SHAPE, SORTING, KINDS };

    static constexpr Vec2 LEFT_POST{-420, -240}, RIGHT_POST{420, -240};

    /// A card that shows one kind of task.
    struct Demonstration {
        Ref<OpacityGroup> panel;
        /// What the mascot taps, in that order; of a path, its segments.
        std::vector<Ref<Object>> targets;
    };

    /// One of the first screen's two tasks.
    struct SampleTask {
        Ref<Object> bar;
        Ref<TaskKey> answer;
        Ref<OpacityGroup> highlight;
        /// The points that it earns, and those that it costs.
        Ref<OpacityGroup> gain, loss;
        Ref<AnswerMark> cross;
    };

    // Set in the scene. `sceneObj` has the two tasks, and `sceneObj3` a button for each kind.
    Ref<OpacityGroup> sceneObj3, greyArea, backObj;
    SampleTask leftTask, rightTask;
    Ref<AnswerMark> pathCorrectAns;
    std::array<Demonstration, KINDS> miniGames;
    Ref<Object> shells, bubbleObj;

    void StartMiniGame(int kind);
    void StopMiniGame();

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowBothTasks();
    Routine ShowLosses();
    Routine LosePoints(SampleTask task);
    Routine ShowAnswering();

    void ResetProps(int kind);
    Routine Demonstrate(int kind);
    Routine Explain(int kind);
    Routine Solve(int kind);
    Routine TapOn(Ref<Object> target);
    Routine DragPath();
    Routine ConfirmAnswer();
    Routine BackToSelection();
    /// Puts the mascot's hand on the middle of something.
    RealSeconds Reach(Ref<Object> target, float seconds, float wait);
    void Glide(Ref<Object> prop, Vec2 target, float seconds);

    /// The selection takes taps.
    bool b_back = false;
    /// The demonstration on show, if there is one.
    Ref<OpacityGroup> c_miniGame;
};
