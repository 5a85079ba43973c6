#pragma once

#include <vector>

#include "engine/core/object.h"

class Driver;

namespace ChildrenAssessment {

class ChildrenAssessmentManager;
class Exam;

/// Takes the children's assessment by touch.
class ExamPlayer {
public:
    explicit ExamPlayer(Driver& playing) : driver(playing) {}

    Ref<ChildrenAssessmentManager> Manager() const;
    Ref<Exam> CurrentExam() const;

    void AwaitQuestion();
    /// Waits for the next question, and picks or types without pressing Done.
    void Enter(bool right);
    void Answer(bool right);
    /// Answers the examples up to the get-ready page.
    void PlayExamples();
    /// From the get-ready page to the exam's end.
    void PlayQuestions(int rightAnswers);
    /// From the brief or the first example to the result, with so many right answers in each exam.
    void PlayAll(const std::vector<int>& rightAnswers);

private:
    void Reach(Ref<Object> control);

    Driver& driver;
};

}  // namespace ChildrenAssessment
