#pragma once

#include "assessment/children/exams/recall_exam.h"
#include "gameframework/tables/level_system_string.h"

namespace ChildrenAssessment {

/// Words appear one after another, and have to be found again among others.
class FreeRecall : public RecallExam {
public:
    struct Question {
        /// Keys of texts.
        std::vector<std::string> wordList;
        /// Indexes into the list, in the order in which they are shown.
        std::vector<int> correctWords;
        Terms terms;
    };

    /// A row holds the words, then how many are shown, the points and the answer time.
    Ref<LevelSystem_String> wordTable;

    /// Shows no more words than the row has, and offers no more than there are tiles.
    static Question GenerateRandomQuestion(GameTable::TextRow row);

    void SetQuestionData(const std::string& resource) override;
    int GetQuestionCount() const override { return wordTable->i_level; }

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    std::string Description() const override;
    Routine Pose(Question question);
};

}  // namespace ChildrenAssessment
