#pragma once

#include "games/traffic/twinvo/rules/ordering.h"
#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

class Picture;
class TaskKey;

/// The base of the tasks in which all keys are tapped in rising or falling order.
class Game_Twinvo_Sort : public Game_Twinvo_Task {
public:
    /// In the order of `deal.shown`.
    std::vector<Ref<TaskKey>> keys;
    Ordering deal;
    /// So many have been tapped.
    int Progress = 0;

    void Furnish() override;
    void OnButtonClick(int index);

protected:
    using Game_Twinvo_Task::Game_Twinvo_Task;

    int Count() const { return static_cast<int>(deal.shown.size()); }
    /// Lays a deal out. The prompt's key is "Sort_Ascend" or "Sort_Descend" with `promptEnding`.
    void LayOut(Ordering dealt, const std::string& promptEnding);

private:
    virtual void ShowItem(Ref<TaskKey> key, int value) = 0;

    Ref<Picture> stairs;
};

/// Capital letters, by the alphabet.
class Game_Twinvo_LetterSort : public Game_Twinvo_Sort {
public:
    Game_Twinvo_LetterSort() : Game_Twinvo_Sort(&TaskLoad::task_lettersort) {}
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;
    void ShowItem(Ref<TaskKey> key, int value) override;
};

/// Digits, by their value.
class Game_Twinvo_NumberSort : public Game_Twinvo_Sort {
public:
    Game_Twinvo_NumberSort() : Game_Twinvo_Sort(&TaskLoad::task_numbersort) {}
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;
    void ShowItem(Ref<TaskKey> key, int value) override;
};

/// Polygons, by their corners.
class Game_Twinvo_ShapeSort : public Game_Twinvo_Sort {
public:
    Game_Twinvo_ShapeSort() : Game_Twinvo_Sort(&TaskLoad::task_shapesort) {}
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;
    void ShowItem(Ref<TaskKey> key, int value) override;
};
