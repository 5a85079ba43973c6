/*
 * Boils a level's counts and sums down to one number. Each kind of task gets a factor that grows
 * with its size settings, and the factors are then averaged by how many tasks of each kind there
 * were.
 */
#include "games/traffic/twinvo/rules/task_load.h"

#include "engine/math/maths.h"
#include "games/traffic/twinvo/rules/maze_grid.h"
#include "games/traffic/twinvo/rules/odd_one_out.h"
#include "games/traffic/twinvo/rules/ordering.h"

float TaskLoad::Difficulty(int level) const {
    const auto over = [](int part, int whole) { return Ratio(static_cast<float>(part), static_cast<float>(whole)); };
    // From level 9 this lifts the stroop factor from 0.8 to 1, and the ceiling of the semantic one
    // likewise.
    const float topLevels = level >= 9 ? 0.2f : 0;
    // Summed fields are divided by their kind's count first, those alike in all tasks are not. Two
    // number sorts with 10 items together give 5 per task, and 5 / 6 = 0.83.
    const std::pair<int, float> kinds[] = {
        {task_stroop, 0.8f + topLevels},
        {task_shell, over(shell_numRotation, MAX_ROTATIONS)},
        {task_bubble, over(bubble_amt, MAX_BUBBLES)},
        {task_math, over(mathQtn, task_math) / 3},
        {task_maze, over(maze_size, MazeGrid::MAX_SIZE)},
        {task_lettersort, 0.2f * over(letter_decrease, task_lettersort) +
                              0.8f * over(letter_amt, task_lettersort) / Ordering::MAX_ITEMS},
        {task_numbersort, over(num_amt, task_numbersort) / Ordering::MAX_ITEMS},
        {task_shapesort, over(shape_amt, task_shapesort) / Ordering::MAX_ITEMS},
        {task_semantic, 0.8f * over(word_amt, task_semantic) / OddWords::MAX_WORDS + topLevels},
        {task_visual, 0.4f * over(shapeOdd_amt, task_visual) / OddShapes::MAX_SHAPES + 0.6f * over(3 - commonTrait, 3)},
    };

    // The weights need the total, hence two passes: three tasks of factor 0.5 and one of factor 1
    // give 0.75 * 0.5 + 0.25 * 1 = 0.625.
    int ended = 0;
    for (const auto& [count, factor] : kinds) ended += count;
    float difficulty = 0;
    for (const auto& [count, factor] : kinds) difficulty += over(count, ended) * factor;
    return difficulty;
}
