/*
 * Gives the fixed facts of an exam from a table.
 */
#include "assessment/children/exam_type.h"

namespace ChildrenAssessment {

const ExamTraits& TraitsOf(ExamType exam) {
    // The enumerator's value is the index, so the rows have to keep the order of `ExamType`:
    // `Counting` is 4 and finds the fifth row. The table is built on the first call and lives on,
    // so the returned references stay valid.
    static const ExamTraits TRAITS[] = {
        {"Visual_Memory", "visual_memory", TarvelComponent::Memory},
        {"Free_Recall", "free_recall", TarvelComponent::Memory},
        {"Exhaustive_Serial_Processing", "serial_processing", TarvelComponent::Memory},
        {"Visual_Search", "visual_search", TarvelComponent::Attention},
        {"Counting", "counting", TarvelComponent::Attention},
        {"Shape_Recognition", "shape_recognition", TarvelComponent::SpatialSkills},
        {"Figure_Replication", "figure_replication", TarvelComponent::SpatialSkills},
        {"Pattern_Recognition", "pattern_recognition", TarvelComponent::DecisionMaking},
        {"Visual_Counting", "visual_counting", TarvelComponent::Attention},
    };
    return TRAITS[static_cast<int>(exam)];
}

}  // namespace ChildrenAssessment
