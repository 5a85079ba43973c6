/*
 * Shows a list of appointments as pages of paper notes, and marks the answered ones right or
 * wrong. `Open` takes the tasks and starts at the first page; `Turn` lays out a page on a fixed
 * set of notes, which are reused, and starts `Judge` to put the marks on one after another. The
 * arrow buttons call `Turn` with -1 or 1.
 */
#include "games/decision/calendro/board/appointment_list.h"

#include <algorithm>

#include "gameframework/feedback/answer_mark.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 NOTE_PITCH{692, 172};
constexpr int NOTES_IN_A_COLUMN = 4;
constexpr float JUDGE_SECONDS = 0.2f;
/// By priority.
constexpr const char* STARS[] = {"", "./art/stars_1.svg", "./art/stars_3.svg", "./art/stars_2.svg"};

Ref<Game_Calendro_TaskView> AddNote(Ref<Object> list) {
    // Smaller than the pitch by the gap, which keeps neighbouring notes apart.
    auto paper = list->AddChild("Note", {.size = NOTE_PITCH - Measure::GAP});
    AddShape(paper, "Edge", Palette::Shadow, Measure::INNER_RADIUS, Filling({.top = 8, .bottom = -8}));
    AddShape(paper, "Paper", Palette::White, Measure::INNER_RADIUS, Filling());
    auto note = paper->Add<Game_Calendro_TaskView>();
    note->colorCodeImage =
        AddShape(paper, "Picture", Color::White, 0, {.at = {18, 0}, .size = {116, 116}, .anchors = Anchors::Left});
    note->dateText = AddValue(paper, "Date", "", TypeStyle::Heading.Sized(52).Left().In(Palette::BaseDark),
                              {.at = {152, 30}, .size = {350, 80}, .anchors = Anchors::Left});
    note->appointmentText = AddValue(paper, "Text", "", TypeStyle::Body.Sized(34).Left(),
                                     {.at = {152, -34}, .size = {504, 56}, .anchors = Anchors::Left});
    note->priorityImage =
        AddShape(paper, "Stars", Color::White, 0, {.at = {-18, 32}, .size = {144, 48}, .anchors = Anchors::Right});
    note->mark = AddAnswerMark(paper, {.at = {84, -34}, .size = {64, 64}, .anchors = Anchors::Left});
    return note;
}

}  // namespace

void Game_Calendro_TaskView::Show(const TaskData& task) {
    colorCodeImage->image = task.Image();
    dateText->text = task.DateText();
    appointmentText->text = task.Text();
    // The priority is used as an index, so it has to be from 0 to 3.
    priorityImage->image = STARS[task.i_priority];
    priorityImage->object->SetActive(task.i_priority != TaskData::NONE);
    // The note may still carry the mark of a task from another page.
    mark->object->Hide();
}

void AppointmentList::Open(std::vector<TaskData> listed) {
    tasks = std::move(listed);
    c_page = 0;
    object->Show();
    // Moves by no pages and so just draws the first.
    Turn(0);
}

void AppointmentList::Turn(int pages) {
    // There is no range check here. The arrows keep the page valid, as they are hidden at either
    // end.
    c_page += pages;
    const int left = static_cast<int>(tasks.size()) - c_page * PAGE;
    const int shown = std::min(left, PAGE);
    const int columns = shown > NOTES_IN_A_COLUMN ? 2 : 1;
    const int rows = (shown + columns - 1) / columns;
    // Few notes are shown larger: one or two at 1.6, three at 3.6 / 3 = 1.2, four at 1. Two
    // columns leave no room for that.
    const float scale = columns > 1 ? 1 : std::clamp(3.6f / rows, 1.0f, 1.6f);
    for (int i = 0; i < PAGE; ++i) {
        notes[i]->object->SetActive(i < shown);
        // Also keeps an empty list from reaching the division by `rows`, which is 0 then.
        if (i >= shown) continue;
        notes[i]->Show(tasks[c_page * PAGE + i]);
        notes[i]->object->SetScale(scale);
        // Fills column by column, centred on the list. Five notes make 3 rows, so note 3 opens the
        // second column at (1, 2) half pitches, which is (346, 172).
        notes[i]->object->at = scale * NOTE_PITCH / 2.0f * Vec2(i / rows * 2 - columns + 1, rows - 1 - i % rows * 2);
    }
    prevButton->SetActive(c_page > 0);
    nxtButton->SetActive(left > PAGE);
    // A `Judge` still running for the previous page would put its marks on notes that now show
    // other tasks.
    StopAllRoutines();
    StartRoutine(Judge());
}

Routine AppointmentList::Judge() {
    const int end = std::min((c_page + 1) * PAGE, static_cast<int>(tasks.size()));
    // Stops at the first task without an answer, so it relies on the answered ones standing at the
    // front.
    for (int i = c_page * PAGE; i < end && tasks[i].b_answered; ++i) {
        co_await Seconds(JUDGE_SECONDS);
        notes[i % PAGE]->mark->Show(tasks[i].b_correct);
    }
}

Ref<AppointmentList> AddAppointmentList(Ref<Object> board) {
    auto list = board->AddChild("List", {.at = {0, 16}, .active = false})->Add<AppointmentList>();
    AddEntrance(list->object, 0.3f);
    for (auto& note : list->notes) note = AddNote(list->object);
    const auto addArrow = [&](const char* name, const char* icon, int pages) {
        // The sign of `pages` also picks the side: -300 for back, 300 for forward.
        auto arrow = AddBead(list->object, name, icon, {.at = {pages * 300, -412}});
        arrow->clicked += {list, &AppointmentList::Turn, pages};
        return arrow->object;
    };
    list->prevButton = addArrow("PreviousPageButton", "chevron_left", -1);
    list->nxtButton = addArrow("NextPageButton", "chevron_right", 1);
    return list;
}
