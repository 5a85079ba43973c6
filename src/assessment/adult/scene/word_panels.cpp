/*
 * Builds the two word memory panels. The first has a view that shows words on a card and a view to
 * choose them from; the delayed one has the choices alone and a reference to the first panel.
 * AddWordChoices serves both through WordRecall, which receives the captions, the multiple choice
 * and the click on its submit button.
 */
#include "assessment/adult/questions/multiple_choice.h"
#include "assessment/adult/questions/q7_delay_memory.h"
#include "assessment/adult/questions/rounds.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"

namespace {

// The view is returned for a caller that has to switch between views; the delayed panel has no
// other view and ignores it.
Ref<Object> AddWordChoices(Ref<WordRecall> panel, std::string instructionKey) {
    const SheetView view = AddSheetView(panel->object, "Choices", std::move(instructionKey));
    std::vector<Ref<Button>> pills;
    // The grid has 4 * 5 = 20 places, so a longer list would run out below it. Across, 3 * 313 +
    // 293 = 1232 uses the full width of the task.
    for (int i = 0; i < WordList::LENGTH; ++i) {
        pills.push_back(AddButton(view.task, "Word" + std::to_string(i), "",
                                  {.at = GridPlace(i, 4, 5, {313, 114}), .size = {293, 92}},
                                  {.colors = ButtonColors::Light, .fontSize = 34}));
        // The buttons are made without text, and their captions are stored in the same order as
        // the pills, so a word's index is also its button's index.
        panel->Answertxt.push_back(pills.back()->Get<ButtonLook>()->caption);
    }
    panel->answers = view.AddMultipleChoice(pills);
    panel->answers->submitButton->clicked += {panel, &WordRecall::Done};
    return view.object;
}

}  // namespace

Ref<Q1_ImmediateMemory> AddWordsPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "Words")->Add<Q1_ImmediateMemory>();
    // Ten words are to be memorized, while the choice offers the full list, so the remaining
    // buttons hold words to be left alone.
    panel->wordToMemorizeCount = 10;
    panel->wordToChooseFromCount = WordList::LENGTH;

    const SheetView view = AddSheetView(panel->object, "Memorize", "Ins_Immediate_Memory");
    auto card =
        AddShape(view.task, "Card", GroundOf(TarvelComponent::Memory).face, Measure::INNER_RADIUS, {.size = {912, 456}})
            ->object;
    // This view and the one with the choices are both kept by the panel, so that it can show one
    // in place of the other.
    panel->memorize = view.object;
    panel->word = AddValue(card, "ShownWord", "", TypeStyle::Title.Bold().OneLine(), Filling());
    panel->wordCounter = AddValue(card, "Counter", "", TypeStyle::Caption, {.at = {0, 32}, .anchors = Anchors::Bottom});
    view.AddNextButton("NextWordButton", "Common_Next")->clicked += {panel, &Q1_ImmediateMemory::Click};

    panel->answerParent = AddWordChoices(panel, "Ins_Immediate_Recall");
    return panel;
}

// The words panel must be built first, because the delayed one keeps a reference to it in
// q1manager.
Ref<Q7_DelayMemory> AddDelayedWordsPanel(Ref<Object> parent, Ref<Q1_ImmediateMemory> words) {
    auto panel = AddQuestionSheet(parent, "DelayedWords")->Add<Q7_DelayMemory>();
    panel->q1manager = words;
    AddWordChoices(panel, "Ins_Delayed_Recall");
    return panel;
}
