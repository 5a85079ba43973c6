/*
 * Builds a working tasks page by hand: a list of training sets with filter toggles above it, and a
 * detail panel with five task rows that starts inactive. AddTasksPage creates the Training store
 * and the TrainingHandler first, then hands them the panels, toggles, list and template that the
 * helpers build. Both sample sets point to the same detail panel, so its content does not depend
 * on which set is opened.
 */
#include "engine/controls/scroll_view.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"
#include "training/spare/tasks/training_set_handler.h"
#include "training/tasks/training_element.h"
#include "training/tasks/training_element_button.h"
#include "training/tasks/training_handler.h"
#include "training/training.h"

namespace {

// Builds one toggle for each of the first five TarvelComponent values, so those values must run
// from 0 to 4 without a gap.
void AddFilterToggles(Ref<TrainingHandler> handler) {
    auto row = AddRow(handler->object, "Filters", {.size = {0, 120}, .anchors = Anchors::Top}, {.spacing = 16});
    for (int i = 0; i < 5; ++i) {
        const auto component = static_cast<TarvelComponent>(i);
        auto ground = AddBox(row, std::string("Filter") + NameOf(component), Palette::White, Measure::INNER_RADIUS,
                             {.size = {256, 120}});
        // The bound argument i equals the toggle's position in handler->toggles, because one
        // toggle is pushed per pass. Skipping or reordering a component here would break that
        // match.
        ground->object->Add<Button>()->clicked += {handler, &TrainingHandler::FilterTask, i};
        handler->toggles.push_back(
            {ground, AddIcon(ground->object, "Icon", LookOf(component).icon, Palette::White, {.at = {0, 22}}),
             AddText(ground->object, "Name", LookOf(component).key, TypeStyle::Caption.Sized(30), {.at = {0, -32}})});
    }
    handler->color = {Palette::BaseDark, Palette::Mist};
}

// Builds the row that the handler receives as trainingBtnTemplate. Its texts and picture are left
// blank, and it is set aside once its children are complete, so it serves as a pattern and not as
// an entry of the list.
Ref<Object> AddSetTemplate(Ref<Object> list) {
    auto set = AddBox(list, "TrainingSet", Palette::Mist, Measure::PANEL_RADIUS, {.size = {0, 208}})->object;
    set->Add<Button>();
    set->Add<TrainingElement>();
    AddPicture(set, "TrainingIcon", "", {.at = {24, 0}, .size = {160, 160}, .anchors = Anchors::Left})->radius =
        Measure::INNER_RADIUS;
    AddValue(set, "Title", "", TypeStyle::Heading, {.at = {216, 32}, .anchors = Anchors::Left});
    AddValue(set, "Text", "", TypeStyle::Caption, {.at = {216, -40}, .anchors = Anchors::Left});
    auto lock = AddRow(set, "TrainingLock", {.at = {-40, 0}, .anchors = Anchors::Right});
    AddValue(lock, "lockTxt", "", TypeStyle::Caption);
    AddIcon(lock, "Icon", "lock", Palette::Soft);
    set->SetAside();
    return set;
}

/// Gives its list of tasks.
Ref<Object> FillSetDetail(Ref<Object> detail) {
    // The handler is added before the parts it refers to, and its fields are filled in as each
    // part is built.
    auto completion = detail->Add<TrainingSetHandler>();
    completion->completeText = AddValue(detail, "Completion", "", TypeStyle::Heading, {.anchors = Anchors::Top});
    completion->progressImage =
        AddShape(detail, "Ring", Palette::Base, Picture::ROUND, {.size = {96, 96}, .anchors = Anchors::TopLeft});
    completion->progressImage->fill = Picture::Fill::Clockwise;

    // The list starts 128 below the top, which leaves 32 under the ring of height 96.
    const ScrollList list = AddScrollList(detail, "Tasks", Filling({.top = 128}), Measure::GAP);
    // One confirmation pop-up serves all five rows; each button gets a reference to the same
    // object.
    PopUp again = AddPopUp(detail, "ConfirmationPopup", {.heading = "PopUp_GameComplete_Title"});
    again.AddOk();
    for (int task = 0; task < 5; ++task) {
        const std::string name = "Task" + std::to_string(task);
        auto row = AddBox(list.content, name, Palette::Mist, Measure::PANEL_RADIUS, {.size = {0, 200}})->object;
        AddValue(row, "Name", name, TypeStyle::Heading, {.at = {48, 0}, .anchors = Anchors::Left});
        auto button = row->Add<TrainingElementButton>();
        // The ID is the row's index, 0 to 4, and matches the number in the row's name.
        button->trainingTrackingID = task;
        button->ConfirmationPopup = again.object;
        // The tick starts inactive, so a row first appears as not completed.
        button->completedObj =
            AddIcon(row, "Tick", "check", Palette::Right, {.at = {-48, 0}, .anchors = Anchors::Right, .active = false})
                ->object;
        row->Add<Button>()->clicked += {button, &TrainingElementButton::OnClick};
    }
    // Returns the list's content and not the detail panel, because the caller stores the two in
    // separate fields.
    return list.content;
}

}  // namespace

void AddTasksPage(Ref<Object> page) {
    using enum TarvelComponent;
    auto store = page->AddChild("Training")->Add<Training>();
    auto handler = page->AddChild("Sets", Filling())->Add<TrainingHandler>();
    auto detail = page->AddChild("SetDetail", {.anchors = Anchors::Fill, .active = false});
    // The store and the handler share one main panel, the handler's own object.
    store->trainingMain = handler->mainTrainingPanel = handler->object;
    // The panel and its scroll content go into two parallel lists, so entry 0 of one belongs to
    // entry 0 of the other.
    store->trainingPanelObj = {detail};
    store->trainingScrollObj = {FillSetDetail(detail)};

    AddFilterToggles(handler);
    // The filter row is 120 high, so a top margin of 152 leaves a gap of 32 above the sets.
    const ScrollList list = AddScrollList(handler->object, "SetList", Filling({.top = 152}), Measure::GAP);
    handler->scrollView = list.view->object;
    handler->trainingBtnTemplate = AddSetTemplate(list.content);
    // The two entries differ in their flag, lock text and number of components: the first covers
    // two filters, the second one.
    handler->trainingset = {
        {"training/art/memory.svg", "First steps", "Five short games", "", false, detail, {Attention, Memory}},
        {"training/art/spatial.svg",
         "Finding the way",
         "Turn and place",
         "From level 5",
         true,
         detail,
         {SpatialSkills}}};
}
