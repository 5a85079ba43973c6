#pragma once

#include "engine/core/object.h"

namespace ChildrenAssessment {

class ChildrenAssessmentManager;
class DigitExam;
class Exam;
class PickExam;
class RecallExam;
class VisualSearch;

// The pages of the exams. They are made for the room below the title line, at least 1440 by 944.

void AddBrief(Ref<Object> room, Ref<ChildrenAssessmentManager> manager);
/// The intro, the notice, the answer page and the get-ready page, for an exam that knows its `examID`.
void AddCommonPages(Ref<Exam> exam);

enum class StageFor { Characters, Words, Pictures };
void AddStage(Ref<Exam> exam, StageFor items);
void AddTriangleBoard(Ref<VisualSearch> exam);

// What an answer is given with

void AddDigitPad(Ref<DigitExam> exam);
void AddChoiceGrid(Ref<RecallExam> exam, Vec2 tileSize);
/// Gives the card above the row, on which the question stands.
Ref<Object> AddChoiceRow(Ref<PickExam> exam, int count, float cardWidth);

}  // namespace ChildrenAssessment
