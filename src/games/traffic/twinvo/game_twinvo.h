#pragma once

#include <array>

#include "gameframework/game/game.h"
#include "games/traffic/twinvo/rules/task_load.h"
#include "games/traffic/twinvo/rules/task_tally.h"

class AnswerMark;
class FlowerBox;
class Game_Twinvo_Task;

/// Two at Once. Two panels each run a small timed task, and get a new one at random whenever theirs has ended, until
/// the level's time is up.
class Game_Twinvo : public Game {
public:
    static constexpr int SESSION_TIME = 180;
    /// What a time-out costs at every level.
    static constexpr int SCORE_DECREMENT = 50;
    static constexpr float INDICATOR_DURATION = 0.5f;

    /// One of the two cards.
    struct TaskPanel {
        Ref<Object> container;
        /// What it shows before play.
        Ref<Object> cardBack;
        /// The time bar's track, whose child is the bar.
        Ref<Object> timer;
        Ref<FlowerBox> flowers;
        Ref<AnswerMark> indicator;
        Ref<Game_Twinvo_Task> task;
        /// What lies behind its tasks at this level.
        std::string view;
    };

    // Set in the scene
    /// Holds both panels.
    Ref<Object> Container;
    std::array<TaskPanel, 2> panels;
    /// The templates. The events name a kind by its place here.
    std::vector<Ref<Object>> Tasks;
    Ref<SoundSource> beepSource;

    TaskLoad load;

    Event_Game gameType() const override { return Event_Game::GTWV; }

    // For the tasks. A task's first outcome alone counts.
    void OnTaskSuccess(Ref<Game_Twinvo_Task> task) { EndTask(task, TaskResult::COMPLETED); }
    void OnTaskFail(Ref<Game_Twinvo_Task> task) { EndTask(task, TaskResult::FAILED); }
    void OnTaskTimeout(Ref<Game_Twinvo_Task> task) { EndTask(task, TaskResult::TIMEOUT); }
    void AddEvent(TrackEventType type, int value) { QueueEvent(type, value); }

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;

    Routine RunSessionTimer();
    void SpawnTask(TaskPanel& panel);
    void EndTask(Ref<Game_Twinvo_Task> task, TaskResult result);
    int PointsFor(TaskResult result) const;
    void ShowOutcome(const TaskPanel& panel, TaskResult result);
    Routine Refill(int side);
    /// Uncovers the next task, which can't be tapped where it is still hidden.
    Routine SlideAway(Ref<Object> cover);
    void StoreRoundBehaviourScore();

    int difficulty = 1;
    /// The seconds for each task, and for the level.
    float startTaskTimer = 60;
    float gameTimeLimit = SESSION_TIME;
    int increment = 70;
    int decrement = 50;
    /// The game clock when the level was prepared.
    float startTime = 0;
    bool GameOver = false;

    TaskTally tally;
    // In whole percent.
    int scoreGame = 0;
    int scoreDifficulty = 0;
    int scoreMultitask = 0;
};
