/*
 * Turns exam lists into JSON text and back, and works out a component's score from them.
 */
#include "records/rows/assessment_record.h"

#include <algorithm>
#include <cmath>

#include "engine/storage/json.h"

std::string AssessmentRecord::GetComponentJson(const Exams& component) { return Json(component).ToText(); }

AssessmentRecord::Exams AssessmentRecord::GetComponentFromJson(const std::string& jsonString) {
    // Text that does not parse gives an empty list.
    const Json list = Json::Parse(jsonString).value_or(Json());
    Exams component;
    for (const Json& numbers : list.Items()) {
        auto& exam = component.emplace_back();
        for (const Json& number : numbers.Items()) exam.push_back(number.AsFloat());
    }
    return component;
}

int AssessmentRecord::CalculateComponent(const Exams& component) {
    float sum = 0;
    for (const auto& exam : component) {
        // An exam of [5, 10, 50] adds 25. A sum of 40.2 gives 41, and one above 100 gives 100.
        if (exam.size() >= 3 && exam[1] != 0) sum += exam[0] / exam[1] * exam[2];
    }
    // The numbers may come from the server. What is no number fails every comparison.
    return sum > 0 ? static_cast<int>(std::ceil(std::min(sum, 100.0f))) : 0;
}
