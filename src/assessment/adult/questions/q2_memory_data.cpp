/*
 * Leads from the intro through the offer to four calendar leaves, and at the end clears the
 * controller's playing flag. ClickDate opens a leaf, NumberButton fills it, and Judge marks it as
 * soon as the entry is complete, with no submit step. They share openField: FIELD_COUNT there
 * means that no leaf is open, and the pads and the prompt follow it.
 */
#include "assessment/adult/questions/q2_memory_data.h"

#include "assessment/adult/choice_look.h"
#include "assessment/adult/game_controller.h"
#include "engine/canvas/label.h"
#include "engine/text/date_time.h"
#include "gameframework/feedback/answer_mark.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

namespace {

/// How the year, the month and the day are typed.
constexpr std::string_view DATE_PATTERNS[] = {"yyyy", "MM", "dd"};

/// With a dash for each digit that is still to come.
std::string WithDashes(const std::string& typed, int field) {
    // DATE_PATTERNS has no entry for the weekday, so this must return before the lookup below.
    if (field == Q2_MemoryData::WEEKDAY) return "?";
    std::string text = typed;
    // A year typed as far as "20" reads "20 – –", and an empty month "– –".
    for (size_t i = typed.size(); i < DATE_PATTERNS[field].size(); ++i) text += text.empty() ? "–" : " –";
    return text;
}

}  // namespace

void Q2_MemoryData::WhenShown() {
    Correct = answeredFields = 0;
    isOver = false;
    for (int field = 0; field < FIELD_COUNT; ++field) {
        leaves[field].mark->object->Hide();
        ClearEntry(field);
    }
    ClickDate(FIELD_COUNT);
    ShowView(Qn2Field);
}

void Q2_MemoryData::ShowView(Ref<Object> view) {
    for (const auto& one : {Qn2Field, YesNo, Date}) one->SetActive(one == view);
}

void Q2_MemoryData::ClickYesNo(bool wanted) {
    if (isOver) return;
    wanted ? ShowView(Date) : End();
}

void Q2_MemoryData::ClickDate(int field) {
    // A visible mark tells that the field has been judged, so it can't be opened again.
    if (field != FIELD_COUNT && leaves[field].mark->object->IsActive()) return;
    // Switching to another leaf drops a half-typed entry.
    if (openField != FIELD_COUNT) ClearEntry(openField);
    openField = field;
    typed.clear();
    for (int i = 0; i < FIELD_COUNT; ++i) leaves[i].choice->SetSelected(i == field);
    NumPad->SetActive(field < WEEKDAY);
    WeekPad->SetActive(field == WEEKDAY);
    prompt->SetActive(field == FIELD_COUNT && answeredFields < FIELD_COUNT);
}

void Q2_MemoryData::ClearEntry(int field) {
    leaves[field].entry->text = WithDashes("", field);
    leaves[field].entry->color = Palette::Ink;
}

void Q2_MemoryData::NumberButton(int mydate) {
    const Ref<Label> entry = leaves.at(openField).entry;
    if (openField == WEEKDAY) {
        entry->text = Localized("Orientation_ShortWeekday" + std::to_string(mydate));
        // The pad counts from Monday as 0, DayOfWeek from Sunday: a Sunday comes in as 6, and (6 +
        // 1) % 7 gives 0.
        return Judge((mydate + 1) % 7 == DateTime::Now().DayOfWeek());
    }
    typed += std::to_string(mydate);
    entry->text = WithDashes(typed, openField);
    // The comparison is between texts, so March has to be typed as "03".
    if (typed.size() == DATE_PATTERNS[openField].size())
        Judge(typed == DateTime::Now().Format(DATE_PATTERNS[openField]));
}

void Q2_MemoryData::Judge(bool right) {
    const Leaf& leaf = leaves[openField];
    leaf.entry->color = right ? Palette::Right : Palette::Wrong;
    leaf.mark->Show(right);
    Correct += right;
    if (++answeredFields == FIELD_COUNT) End();
    // Closed before ClickDate, which would otherwise clear the entry that was just judged.
    openField = FIELD_COUNT;
    ClickDate(FIELD_COUNT);
}

void Q2_MemoryData::End() {
    isOver = true;
    StartRoutine(EndAfter(0.1f));
}

Routine Q2_MemoryData::EndAfter(float seconds) {
    co_await Seconds(seconds);
    myController->playing = false;
}
