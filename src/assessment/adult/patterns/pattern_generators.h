#pragma once

#include "assessment/adult/patterns/pattern_question.h"
#include "assessment/adult/patterns/template_diagram.h"

/// Makes the questions of the pattern test, each after its own rule.
class PatternGenerators {
public:
    using Operation = template_diagram::Operation;
    enum class MarkPath { InReadingOrder, AroundTheCentre };

    static constexpr int SEQUENCE_LENGTH = 10;
    /// The test's question of that number, from 1.
    static PatternQuestion OfSequence(int qNo);

    /// A row has one shape and three successive numbers of dots, which move on by one place from row to row.
    static PatternQuestion simplePattern();
    /// A row runs through a series, and each step right or down turns the picture further.
    static PatternQuestion rotatePattern(PatternQuestion::Sprite::Set set);
    /// A row has a part of its own, and so have the second and the third column.
    static PatternQuestion compoTemplateQ();
    /// Each row and each column has every outer and every inner shape once.
    static PatternQuestion innerOuterTemplateQ();
    /// Marks move by `step` places from cell to cell.
    static PatternQuestion gridQ2(MarkPath mode, int step);
    /// From cell to cell every symbol becomes the next of three, and moves on by one place.
    static PatternQuestion gridQ();

    // In these the third figure of a row combines the other two.
    static PatternQuestion stickTemplateQ(Operation operation);
    /// `set` is that of `template_diagram::getGoodPatterns`.
    static PatternQuestion curveTemplateQ(Operation operation, int set);
    static PatternQuestion arrowTemplateQ(Operation operation);
    static PatternQuestion cubeTemplateQ();

    /// Along a row all parts turn by so many quarters a step.
    static PatternQuestion rotateTemplateQ(int quarters);
    /// The column places a line. The row either places a second one across it, or tells how many lie side by side.
    static PatternQuestion linePattern(bool crossed, int blockSide);
};
