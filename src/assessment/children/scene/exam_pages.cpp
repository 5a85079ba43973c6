/*
 * Builds the pages on which the exams are played and stores their parts in the fields of the exam
 * or manager that will drive them. Every exam gets an intro, a notice, an answer page and a
 * get-ready page from AddCommonPages. The digit pad, choice grid and choice row are then put
 * inside the answer page, so they can be added only after it exists. The stage and the triangle
 * board are separate pages for what is seen before answering. Pages and sheets start hidden.
 */
#include "assessment/children/scene/exam_pages.h"

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/exams/pick_exam.h"
#include "assessment/children/exams/recall_exam.h"
#include "assessment/children/exams/visual_search.h"
#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/digit_input_panel.h"
#include "assessment/children/widgets/exam_stage.h"
#include "assessment/children/widgets/get_ready_panel.h"
#include "assessment/children/widgets/image_bar_timer.h"
#include "assessment/children/widgets/intro_panel.h"
#include "assessment/children/widgets/tap_anim_controller.h"
#include "assessment/keypad.h"
#include "engine/controls/slider.h"
#include "engine/layout/grid_layout.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot_figure.h"

namespace ChildrenAssessment {

namespace {

constexpr float PAGE_WIDTH = 1312;
constexpr float PAGE_FADE_SECONDS = 0.3f;
// On the answer page the done button and the example's note both lie on this line, so only one of
// them can be shown at a time.
constexpr float DONE_LINE = -384;
// The dark rim around a choice's ring is grown by 5 on each side but stroked 6 wide. The extra 1
// laps over the ring, so that no seam opens between them.
constexpr float RING_RIM = 5;
constexpr Vec2 LARGE_BUTTON{0, 112};
constexpr TypeStyle SENTENCE = TypeStyle::Body.Sized(48).Spaced(1.3f);
constexpr TypeStyle QUESTION = TypeStyle::Strong.Sized(54).Spaced(1.2f);

Ref<Object> AddExamPage(Ref<Exam> exam, std::string name) {
    auto page = exam->object->AddChild(std::move(name), {.anchors = Anchors::Fill, .active = false});
    AddEntrance(page, PAGE_FADE_SECONDS);
    return page;
}

Panel AddExamSheet(Ref<Object> parent, std::string name) {
    return AddPanel(parent, std::move(name), {.at = {0, 24}, .size = {PAGE_WIDTH, 800}, .active = false},
                    {.deck = 184, .padding = 56});
}

Ref<Object> AddTextColumn(const Panel& sheet, float left) {
    return AddColumn(sheet.page, "Column", Filling({.left = left}), {.spacing = 16, .stretch = true});
}

// Comes back without a handler, which the caller has to connect: the intro starts its exam, the
// get-ready page reports to its panel, and the brief calls the manager.
Ref<Button> AddStartButton(const Panel& sheet, std::string name, Anchors side) {
    return AddButton(sheet.deck, std::move(name), "Exam_Start", {.size = LARGE_BUTTON, .anchors = side},
                     {.arrow = true, .fontSize = 48});
}

// The clock hangs outside the bar on the left, so the width covers the bar alone.
Ref<ImageBarTimer> AddTimeBar(Ref<Object> parent, std::string name, float y, float width) {
    auto bar = AddBar(parent, std::move(name), {.at = {0, y}, .size = {width, 0}});
    AddIcon(bar->object, "Clock", "clock", Palette::BaseDark,
            {.at = {-68, 0}, .size = {52, 52}, .anchors = Anchors::Left});
    auto timer = bar->object->Add<ImageBarTimer>();
    timer->bar = bar;
    return timer;
}

// Shared by the exams' intros and the parental brief. The texts are left for later, and the beads
// are added by AddIntro alone, so the brief's panel has none.
Ref<IntroPanel> FillIntro(const Panel& sheet) {
    auto intro = sheet.object->Add<IntroPanel>();
    intro->picture = AddPicture(sheet.page, "Picture", "", {.size = {384, 384}, .anchors = Anchors::Left});
    intro->picture->radius = Measure::INNER_RADIUS;
    // The picture's 384 and a gap of 56, the same as the sheet's padding.
    auto column = AddTextColumn(sheet, 440);
    auto subtitles =
        AddRow(column, "Subtitles", {.anchors = Anchors::Across}, {.spacing = 20, .alignment = Anchors::Left});
    intro->subTitle1 = AddValue(subtitles, "Place", "", TypeStyle::Body.In(Palette::Soft));
    AddShape(subtitles, "Dot", Palette::Line, Picture::ROUND, {.size = {12, 12}});
    intro->subTitle2 = AddValue(subtitles, "Questions", "", TypeStyle::Body.In(Palette::Soft));
    intro->title = AddParagraph(column, "Title", "", TypeStyle::Heading.Sized(64).Left().Spaced(1.25f));
    intro->description = AddParagraph(column, "Description", "", SENTENCE.Left());
    return intro;
}

void AddIntro(Ref<Exam> exam) {
    const Panel sheet = AddExamSheet(exam->object, "Intro");
    exam->introPanel = FillIntro(sheet);
    exam->introPanel->picture->image = "assessment/children/art/cards/" + TraitsOf(exam->examID).fileStem + ".svg";

    auto beads =
        AddRow(sheet.deck, "Beads", {.at = {8, -4}, .size = {0, 72}, .anchors = Anchors::Left}, {.spacing = 40});
    // The thread spans the whole row, so it is left out of the layout, where it would take a place
    // like a bead. It comes before the beads to lie behind them, and at 36 less than the row it
    // ends 18 inside either end.
    LeaveOut(AddShape(beads, "Thread", Palette::Base, 0, {.size = {-36, Measure::THREAD}, .anchors = Anchors::Across})
                 ->object);
    // The K12 list sets the number of beads. A list for another age group must not be longer, or
    // some exams would have no bead.
    for (size_t i = 0; i < ChildrenAssessmentManager::K12_Exams.size(); ++i) {
        auto bead = AddShape(beads, "Bead", Palette::White, Picture::ROUND, {});
        exam->introPanel->beads.push_back(
            {bead, AddIcon(bead->object, "Tick", "check", Palette::Deep, {.size = {44, 44}})->object});
    }

    AddStartButton(sheet, "ExamStartButton", Anchors::Right)->clicked += {exam, &Exam::StartExam};
}

void AddNotice(Ref<Exam> exam) {
    const Panel sheet =
        AddPanel(exam->object, "Notice", {.at = {0, 48}, .size = {PAGE_WIDTH, 640}, .active = false}, {.padding = 48});
    auto column = AddColumn(sheet.page, "Column", Filling(), {.spacing = 32, .stretch = true});
    exam->noticePanel = sheet.object;
    // VisualSearch paints the sought triangle on this picture while its text is read.
    exam->noticePicture = AddPicture(column, "Picture", "", {.size = {256, 256}});
    exam->noticeText = AddParagraph(column, "Text", "", QUESTION.Sized(56));
}

void AddGetReady(Ref<Exam> exam) {
    const Panel sheet = AddExamSheet(exam->object, "GetReady");
    const auto ready = exam->getReadyPanel = sheet.object->Add<GetReadyPanel>();
    AddMascot(sheet.page, "Mascot", {.at = {-24, 0}, .anchors = Anchors::Left, .scale = 0.8f});
    auto column = AddTextColumn(sheet, 440);
    AddParagraph(column, "Heading", "GetReady_Title", TypeStyle::Heading.Sized(64).Left().Spaced(1.25f));
    exam->wholeTask = AddParagraph(column, "Text", "", SENTENCE.Left());

    auto repeat =
        AddButton(sheet.deck, "RepeatButton", "GetReady_Repeat", {.size = LARGE_BUTTON, .anchors = Anchors::Left},
                  {.colors = ButtonColors::Deck, .icon = "restart"});
    repeat->clicked += {ready, &GetReadyPanel::RepeatTutorial};
    AddStartButton(sheet, "ReadyButton", Anchors::Right)->clicked += {ready, &GetReadyPanel::OnTap};
}

Ref<TapAnimController> AddTappingHand(Ref<Object> page) {
    auto finger = page->AddChild("Finger")->Add<TapAnimController>();
    finger->ring = AddShape(finger->object, "Ring", Palette::SunEdge, Picture::ROUND, {.size = {180, 180}});
    finger->ring->stroke = 10;
    // The pivot is the spot in the drawing that lies on the ring's centre, about 77 across and 151
    // up in a picture of 176. The hand also turns about it, so the tilt of 20 does not move that
    // spot. Another drawing needs another pivot.
    auto hand = AddShape(finger->object, "Hand", Palette::White, 0,
                         {.size = {176, 176}, .pivot = Vec2(0.44f, 0.86f), .rotation = 20});
    hand->image = "shell/art/pointing_hand.svg";
    finger->hand = hand->object;
    return finger;
}

void AddAnswerPage(Ref<Exam> exam) {
    const auto page = exam->answerPanel = AddExamPage(exam, "Answer");
    exam->prompt = AddValue(page, "Prompt", "", QUESTION, {.at = {0, 412}, .size = {PAGE_WIDTH, 144}});
    // Left empty for the digit pad or the choices, which find it by this name through TaskOf. It
    // is made before the hand and the cover, so that whatever is put into it later still lies
    // beneath them.
    page->AddChild("Task", {.at = {0, 24}});
    exam->answerTimer = AddTimeBar(page, "AnswerTimer", -296, 880);
    exam->doneBtn = AddButton(page, "DoneButton", "Common_Done", {.at = {0, DONE_LINE}, .size = LARGE_BUTTON},
                              {.colors = ButtonColors::SunOnPage, .icon = "check", .fontSize = 48});
    exam->doneBtn->clicked += {exam, &Exam::Done};
    exam->exampleSubText = AddText(page, "ExampleNote", "Example_Answer", QUESTION.In(Palette::BaseDark),
                                   {.at = {0, DONE_LINE}, .size = {PAGE_WIDTH, 96}})
                               ->object;
    exam->fingerTapAnimator = AddTappingHand(page);
    // Must remain the last child, since it has to lie over everything else on the page. Being
    // clear, it hides nothing.
    exam->instructionCover = AddWash(page, "Cover", Color::Clear)->object;
}

Ref<Object> TaskOf(Ref<Exam> exam) { return exam->answerPanel->Find("Task"); }

// The index bound to a button is also the choice's position in exam->choices. That holds only if
// the list is empty at the start, so this may run once for each exam.
void AddChoices(Ref<ChoiceExam> exam, Ref<Object> parent, int count, Vec2 size) {
    for (int index = 0; index < count; ++index) {
        auto card = AddPlayCard(parent, "Choice" + std::to_string(index), {.size = size}, Palette::Line);
        // Sun alone is lost on the pale grounds.
        AddShape(card->ring->object, "Rim", Palette::Deep, card->ring->radius + RING_RIM,
                 Filling(Margins::All(-RING_RIM)))
            ->stroke = RING_RIM + 1;
        auto choice = card->object->Add<ChoiceButton>();
        choice->card = card;
        choice->mark = AddAnswerMark(card->body, {.at = {-16, -16}, .size = {80, 80}, .anchors = Anchors::TopRight});
        auto button = card->object->Add<Button>();
        button->pressChanged += {choice, &ChoiceButton::ShowPressed};
        button->clicked += {choice, &ChoiceButton::PlaySound};
        button->clicked += {exam, &ChoiceExam::ClickAnswer, index};
        exam->choices.push_back(choice);
    }
}

Ref<Object> AddCellGrid(Ref<Object> parent, const Placement& placement, int columns, Vec2 cellSize, Vec2 spacing) {
    auto grid = parent->AddChild("Grid", placement)->Add<GridLayout>();
    grid->columnCount = columns;
    grid->cellSize = cellSize;
    grid->spacing = spacing;
    return grid->object;
}

}  // namespace

void AddBrief(Ref<Object> room, Ref<ChildrenAssessmentManager> manager) {
    const Panel sheet = AddExamSheet(room, "Brief");
    manager->parentalBriefPanel = FillIntro(sheet);
    // The description's parent is the column made in FillIntro, so the note lands below the
    // description and moves with the text above it.
    manager->parentalNote = AddParagraph(manager->parentalBriefPanel->description->object->Parent(), "Note",
                                         "ParentalBrief_Note", TypeStyle::Body.In(Palette::BaseDark).Left())
                                ->object;
    // Away from the first exam's button, which an impatient finger would hit.
    AddStartButton(sheet, "BriefStartButton", Anchors::Centre)->clicked +=
        {manager, &ChildrenAssessmentManager::StartExam};
}

void AddCommonPages(Ref<Exam> exam) {
    AddIntro(exam);
    AddNotice(exam);
    AddAnswerPage(exam);
    AddGetReady(exam);
}

void AddStage(Ref<Exam> exam, StageFor items) {
    const Vec2 size{items == StageFor::Words ? 880 : 560, 560};
    auto stage = exam->stage = AddExamPage(exam, "Stage")->Add<ExamStage>();
    auto card =
        AddShape(stage->object, "Card", Palette::Deep, Measure::PANEL_RADIUS, {.at = {0, 68}, .size = size})->object;
    // Only one of rememberImage and rememberText is set, depending on the kind of item, and code
    // that uses the stage has to go by the same distinction. A picture gets 560 less 80 on each
    // side, which is 400 square.
    if (items == StageFor::Pictures) {
        stage->rememberImage = AddPicture(card, "Item", "", Filling(Margins::All(80)));
    } else {
        stage->rememberText =
            AddValue(card, "Item", "", TypeStyle::Number.Bold().OneLine(), Filling(Margins::All(Measure::GAP)));
    }
    stage->rememberTimer = AddTimeBar(stage->object, "RememberTimer", -264, size.x);
    stage->reminder =
        AddValue(stage->object, "Reminder", "", QUESTION, {.at = {0, DONE_LINE}, .size = {PAGE_WIDTH, 144}});
}

void AddTriangleBoard(Ref<VisualSearch> exam) {
    const auto board = exam->board = AddExamPage(exam, "Triangles")->Add<TriangleBoard>();
    // The sheet has no entrance of its own because the page around it already fades in. Inside the
    // padding 1248 by 680 remain, enough for seven cells of 172 across and four of 164 down. A
    // larger board would need smaller cells.
    const Panel sheet =
        AddPanel(board->object, "Sheet", {.at = {0, 72}, .size = {PAGE_WIDTH, 744}}, {.padding = 32, .enters = false});
    auto grid = AddCellGrid(sheet.page, Filling(), TriangleBoard::COLUMNS, {172, 164}, {});
    for (int i = 0; i < TriangleBoard::CELLS; ++i) {
        auto cell = grid->AddChild("Cell");
        auto ring = AddShape(cell, "Ring", Palette::Sun, Measure::INNER_RADIUS, {.size = {160, 156}});
        ring->stroke = 10;
        board->cells.push_back({cell, AddPicture(cell, "Triangle", "", {.size = {116, 116}}), ring->object});
    }
    board->barTimer = AddTimeBar(board->object, "LookTimer", -364, 880);
    exam->exampleAnswerText = AddValue(board->object, "ExampleAnswer", "", QUESTION.In(Palette::BaseDark),
                                       {.at = {0, DONE_LINE}, .size = {PAGE_WIDTH, 96}});
}

void AddDigitPad(Ref<DigitExam> exam) {
    const auto pad = exam->digitInputPanel = TaskOf(exam)->Add<DigitInputPanel>();
    // The line reaches from -464 to 296 and the delete key from 328 to 464. Together they are as
    // wide as the keypad, whose five keys of 160 with gaps of 32 take 928, and the space between
    // them is also 32.
    auto line = AddShape(pad->object, "AnswerLine", Palette::Deep, Measure::INNER_RADIUS,
                         {.at = {-84, 224}, .size = {760, 136}})
                    ->object;
    pad->digitText = AddValue(line, "Digits", "", TypeStyle::Strong.Sized(76).In(Palette::White).OneLine(), Filling());
    pad->placeholder =
        AddValue(line, "Placeholder", "?", TypeStyle::Strong.Sized(76).In(Palette::TextLight), Filling())->object;
    pad->mark = AddAnswerMark(line, {.at = {-72, 0}, .anchors = Anchors::Right});
    const ButtonColors colors{Palette::White, Palette::Line, Palette::Ink};
    pad->digitBtns =
        AddKeypad(pad->object, "Keys", {.at = {0, -56}}, {.columns = 5, .keySide = 160, .gap = 32, .colors = colors})
            .keys;
    // The place in the list is passed on as the digit, so the keypad has to deliver its keys in
    // order from 0.
    for (int digit = 0; digit < std::ssize(pad->digitBtns); ++digit)
        pad->digitBtns[digit]->clicked += {pad, &DigitInputPanel::DigitBtn, digit};
    AddBead(pad->object, "KeyDelete", "delete", {.at = {396, 224}, .size = Vec2(136)}, colors)->clicked +=
        {pad, &DigitInputPanel::DeleteDigit};
}

void AddChoiceGrid(Ref<RecallExam> exam, Vec2 tileSize) {
    auto grid =
        AddCellGrid(TaskOf(exam), {.at = {0, 24}, .size = {PAGE_WIDTH, 540}}, RecallExam::COLUMNS, tileSize, {32, 52});
    AddChoices(exam, grid, RecallExam::MOST_CHOICES, tileSize);
    // Takes up a cell of the grid without showing a card. It is not in exam->choices, so it has no
    // index and cannot be picked.
    exam->blankChoice = grid->AddChild("Blank");
}

// Returns the card above the row for the caller to fill; its height is fixed at 296, which limits
// the samples. Five tiles of 220 with gaps of 40 take 1260 of the page's 1312, so a sixth would
// not fit.
Ref<Object> AddChoiceRow(Ref<PickExam> exam, int count, float cardWidth) {
    AddChoices(exam, AddRow(TaskOf(exam), "Choices", {.at = {0, -152}, .size = {PAGE_WIDTH, 220}}, {.spacing = 40}),
               count, {220, 220});
    return AddShape(TaskOf(exam), "Card", Palette::White, Measure::PANEL_RADIUS,
                    {.at = {0, 176}, .size = {cardWidth, 296}})
        ->object;
}

}  // namespace ChildrenAssessment
