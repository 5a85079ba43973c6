/*
 * Makes number-ordering questions out of table rows and puts each in two steps: the numbers are
 * flashed on the stage, then the answer is typed. The expected string is worked out from the same
 * Question that is shown, for the example as well as for the scored questions, so the two cannot
 * drift apart.
 */
#include "assessment/children/exams/exhaustive_serial_processing.h"

#include <algorithm>

#include "assessment/children/children_assessment_manager.h"
#include "engine/core/chance.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

namespace {

/// By mode.
constexpr const char* SERIAL_PROMPTS[] = {"ESP_Ins_1", "ESP_Ins_2", "ESP_Ins_3", "ESP_Ins_4"};

}  // namespace

std::string ExhaustiveSerialProcessing::Question::Answer() const {
    // A copy is sorted, because the question's own order is the one in which the numbers are
    // shown.
    std::vector<int> numbers = digitsToArrange;
    std::ranges::sort(numbers);
    // After this the wanted number stands in front in both single-number modes. {1, 6, 2} gives
    // "126" ascending, "621" descending, "6" for the biggest and "1" for the smallest. The list
    // must not be empty, as the resize would then put in a zero.
    if (mode == Descending || mode == Find_Biggest) std::ranges::reverse(numbers);
    if (mode == Find_Biggest || mode == Find_Smallest) numbers.resize(1);
    std::string digits;
    for (int number : numbers) digits += std::to_string(number);
    return digits;
}

void ExhaustiveSerialProcessing::Check(TableRow& row) {
    row.Clamp(MODE, Ascending, Find_Smallest);
    row.Clamp(NUMBER_FROM, 0, 99);
    // The order of the clamps matters, since each limit rests on cells already corrected. From 95
    // and below 98 leave three different numbers, so the count is cut to 3.
    row.Clamp(NUMBER_BELOW, row[NUMBER_FROM] + 1, 100);
    // Eight numbers of two digits still fit the answer line.
    row.Clamp(COUNT, 1, static_cast<float>(std::min(row.Whole(NUMBER_BELOW) - row.Whole(NUMBER_FROM), 8)));
    row.Clamp(ANSWER_TIME, 1, 600);
}

ExhaustiveSerialProcessing::Question ExhaustiveSerialProcessing::GenerateRandomQuestion(const TableRow& row) {
    // Shuffled offsets keep the numbers different: from 10 and below 14, the offsets 2 and 0
    // become 12 and 10. A count above the range would be filled up with zeros and so repeat the
    // lowest number, which Check prevents.
    std::vector<int> numbers = Chance::Order(row.Whole(NUMBER_BELOW) - row.Whole(NUMBER_FROM));
    numbers.resize(row.Whole(COUNT));
    for (int& number : numbers) number += row.Whole(NUMBER_FROM);
    return {numbers, static_cast<Mode>(row.Whole(MODE))};
}

std::string ExhaustiveSerialProcessing::WholeTask() const {
    return Localized(manager->IsK12() ? "ESP_Task_K12" : "ESP_Task_N2");
}

Routine ExhaustiveSerialProcessing::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    // The answer is "126" for K12 and "6" otherwise. The empty terms passed below mean no points
    // and the default 15 seconds.
    const Question example{{1, 6, 2}, manager->IsK12() ? Ascending : Find_Biggest};
    Run step = StartRoutine(Pose(example, {}));
    co_await step;
    co_await Seconds(0.2f);
    step = StartRoutine(DemonstrateAnswer(1));
    co_await step;
    co_await Seconds(3.5f);
}

Routine ExhaustiveSerialProcessing::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    return Pose(GenerateRandomQuestion(row), {row.Whole(POINTS), row[ANSWER_TIME]});
}

// Takes the question by value, because ShowQuestion passes a temporary and has returned before
// this coroutine is finished.
Routine ExhaustiveSerialProcessing::Pose(Question question, Terms newTerms) {
    std::vector<std::string> shown;
    for (int number : question.digitsToArrange) shown.push_back(std::to_string(number));
    Run step = StartRoutine(ShowItems(Localized("ESP_Question_1"), shown));
    co_await step;
    // The mode's value picks the prompt, so the prompts have to stand in the order of the enum.
    step = StartRoutine(AskForDigits(Localized(SERIAL_PROMPTS[question.mode]), question.Answer(), newTerms));
    co_await step;
}

}  // namespace ChildrenAssessment
