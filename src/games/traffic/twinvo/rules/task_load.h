#pragma once

/// How hard a level's tasks were. Each adds to it when it begins; one that is unfinished at the end leaves its kind's
/// count, but not the sums.
struct TaskLoad {
    static constexpr int MAX_ROTATIONS = 6, MAX_BUBBLES = 8;

    int task_maze = 0, task_visual = 0, task_semantic = 0, task_stroop = 0, task_math = 0;
    int task_lettersort = 0, task_numbersort = 0, task_shapesort = 0, task_shell = 0, task_bubble = 0;

    // Alike in all tasks of a level
    int maze_size = 0, commonTrait = 0, shell_numRotation = 0, bubble_amt = 0;
    // Summed over the tasks
    int shapeOdd_amt = 0, word_amt = 0, mathQtn = 0, letter_amt = 0, letter_decrease = 0, num_amt = 0, shape_amt = 0;

    /// The mean of the kinds' difficulties, each weighted by its count.
    float Difficulty(int level) const;
};
