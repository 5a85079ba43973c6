/*
 * Flashes a few pictures and asks how many were of one kind. The example uses fixed pictures,
 * after the first three kinds have been introduced by name. A scored question draws its target,
 * the number of times it appears and the other pictures at random, and takes only the points and
 * the answer time from the table.
 */
#include "assessment/children/exams/visual_counting.h"

#include "assessment/children/widgets/exam_stage.h"
#include "engine/core/chance.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

namespace ChildrenAssessment {

namespace {

constexpr int KINDS_INTRODUCED = 3;
constexpr size_t SEQUENCE_LENGTH = 3;

std::string PluralInCapitals(const VisualCounting::Visual& visual) {
    return TextHandler::instance->GetLocalizedText("Visual_Counting_" + visual.plural, MessageText::All, true);
}

}  // namespace

Routine VisualCounting::Tutorial() {
    for (int kind = 0; kind < KINDS_INTRODUCED; ++kind) {
        const Visual& visual = visuals.at(kind);
        const std::string sentence =
            Localized("Visual_Counting_Ins_1", Localized("Visual_Counting_" + visual.singular));
        co_await Tell(sentence, 3, visual.image);
    }
    co_await Tell(Localized("Visual_Counting_OneByOne"), 3);
    co_await AnnounceExample();

    SetExampleTitle();
    co_await Tell(Localized("Visual_Counting_Ins_2", PluralInCapitals(visuals[1])), 4, visuals[1].image);
    Present(stage->object);
    // One of these two pictures is of the kind asked for, which is why the answer below is fixed
    // at "1". Changing the pictures means changing that answer too.
    Run step = StartRoutine(stage->Flash({visuals[1].image, visuals[2].image}));
    co_await step;
    step = StartRoutine(
        AskForDigits(Localized("Visual_Counting_Ins_3", PluralInCapitals(visuals[1])), "1", {.answerTime = 10}));
    co_await step;
    co_await Seconds(0.2f);
    step = StartRoutine(DemonstrateAnswer(4));
    co_await step;
}

Routine VisualCounting::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    // A copy is shuffled, as the tutorial relies on the places in the original list. The target is
    // then taken out, so that it cannot be drawn again as a filler and make the true count higher
    // than the expected answer.
    std::vector<Visual> others = visuals;
    Chance::Shuffle(others);
    const Visual target = others.back();
    others.pop_back();

    const int times = Chance::Between(1, 3);
    // Starts with the target alone and is then filled up to three: a count of 1 leaves two
    // fillers, which may be the same picture, since each is drawn from the whole remaining list.
    std::vector<std::string> sequence(times, target.image);
    while (sequence.size() < SEQUENCE_LENGTH) sequence.push_back(Chance::OneOf(others).image);
    // Without this the target's pictures would come first in each sequence.
    Chance::Shuffle(sequence);

    const std::string name = PluralInCapitals(target);
    Run step = StartRoutine(ShowItems(Localized("Visual_Counting_Ins_2", name), sequence, target.image));
    co_await step;
    step = StartRoutine(AskForDigits(Localized("Visual_Counting_Ins_3", name), std::to_string(times),
                                     {row.Whole(POINTS), row[ANSWER_TIME]}));
    co_await step;
}

}  // namespace ChildrenAssessment
