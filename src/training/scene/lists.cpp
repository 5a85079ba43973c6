/*
 * Builds the hub's two scrolling lists, of all programmes and of those running, from one kind of
 * carousel and one kind of capsule. A carousel is a clipped window whose scroll view reports
 * movement and drags to the list logic on its content. Each capsule belongs to one carousel and
 * gets the method its tap calls. AddProgrammeLists joins them and keeps them in the manager, which
 * fills in the programmes' texts and progress.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_button.h"

namespace {

constexpr Vec2 CAPSULE_SIZE{1040, 200};
// Capsules are 200 high, so this leaves 10 between them. Change both together.
constexpr float CAPSULE_SPACING = 210;

// The ring is hidden until a run has progress to show. Its parts are children of the track, so
// switching the track on or off covers them all.
void AddRunRing(Ref<TrainingButton> capsule, Ref<Object> parent, Vec2 at) {
    auto track =
        AddShape(parent, "Progress", Palette::Line, Picture::ROUND, {.at = at, .size = {176, 176}, .active = false});
    capsule->progress = track->object;
    capsule->progressRing = AddShape(track->object, "Ring", Palette::Base, Picture::ROUND, Filling());
    // One width for both, so that the coloured ring covers the track exactly as it fills.
    capsule->progressRing->stroke = track->stroke = 12;
    capsule->progressRing->fill = Picture::Fill::Clockwise;
    // The ring's radius is 88, so a pill 70 below its middle lies across the lowest part of the
    // ring.
    auto pill =
        AddRow(track->object, "Pill", {.at = {0, -70}, .size = {0, 52}}, {.padding = {.left = 20, .right = 20}});
    auto ground = pill->Add<Picture>();
    ground->color = Palette::BaseDark;
    ground->radius = Picture::ROUND;
    capsule->progressInfo = AddValue(pill, "Text", "", TypeStyle::Strong.Sized(32).In(Palette::White));
}

Ref<TrainingButton> AddCapsule(const TrainingHub& hub, Ref<InfiniteScrollTraining> list, std::string name,
                               Routine (TrainingButton::*tap)()) {
    auto object = list->object->AddChild(std::move(name), {.size = CAPSULE_SIZE});
    auto capsule = object->Add<TrainingButton>();
    capsule->trainingManager = hub.manager;
    capsule->infiniteScroll = list;
    object->Add<Button>()->clicked += {capsule, tap};
    // The same round shape as the ground but set lower, and added before it, so that a rim shows
    // beneath the white.
    AddShape(object, "Edge", Palette::Line, Picture::ROUND, {.at = {0, -Measure::EDGE}, .anchors = Anchors::Fill});
    capsule->capsuleBG = AddBox(object, "CapsuleBG", Palette::White, Picture::ROUND, Filling());

    auto outline = object->AddChild("Outline", Filling());
    // Picture, ring and texts share this group and can fade together while the white ground stays
    // as it is.
    capsule->outline = outline->Add<OpacityGroup>();
    // Used for both picture and ring to keep them concentric: the ring is 176 wide and the picture
    // 144, which leaves 16 on each side for a stroke of 12.
    const Vec2 bead{-404, 0};
    capsule->Icon = AddPicture(outline, "Icon", "", {.at = bead, .size = {144, 144}});
    capsule->Icon->radius = Picture::ROUND;
    AddRunRing(capsule, outline, bead);
    // Two places for the title: raised by 46 it leaves room for the description, and at 0 it is
    // level with the picture.
    capsule->titlePosOn = {50, 46};
    capsule->titlePosOff = {50, 0};
    capsule->nameText =
        AddText(outline, "ProgrammeTitle", "", TypeStyle::Heading.Left().OneLine(), {.size = {660, 84}});
    capsule->description = outline->AddChild("Description", Filling());
    capsule->descText = AddText(capsule->description, "Text", "", TypeStyle::Caption.Left().Spaced(1.25f),
                                {.at = {25, -40}, .size = {610, 100}});
    // Belongs to the description and so appears and disappears with it.
    auto arrow =
        AddShape(capsule->description, "Arrow", Palette::Sun, Picture::ROUND, {.at = {428, 0}, .size = {104, 104}});
    AddIcon(arrow->object, "Icon", "next", Palette::Ink);
    return capsule;
}

/// Only some of the capsules are in sight at a time: a line above the first and beads at the side tell of the rest.
void AddListGuides(const TrainingHub& hub, Ref<InfiniteScrollTraining> list, Ref<Object> panel) {
    // Hangs from the list and scrolls along with it. Its lower edge is at 136, which is 36 above a
    // capsule at the list's origin.
    hub.manager->listLeadText = AddValue(list->object, "Lead", "", TypeStyle::Body.Sized(40).In(Palette::Soft),
                                         {.at = {0, 200}, .size = {CAPSULE_SIZE.x, 128}});
    // Hangs from the panel instead, so the beads stay in place while the list moves. They are
    // centred 88 to the right of the capsules' edge.
    auto places = AddColumn(panel, "Places", {.at = {CAPSULE_SIZE.x / 2 + 88, 0}}, {.spacing = 16});
    list->placeMark = AddShape(places, "Place", Palette::Base, Picture::ROUND, {.size = {28, 28}})->object;
    list->placeMark->SetAside();
}

}  // namespace

Ref<InfiniteScrollTraining> AddTrainingCarousel(Ref<Object> parent, const Placement& placement, float spacing) {
    auto window = AddBox(parent, "Carousel", Color::Clear, 0, placement)->object;
    window->Add<Clip>();
    window->Add<OpacityGroup>();
    auto view = window->Add<ScrollView>();
    view->content = window->AddChild("Content");
    // The view sets no limit of its own, which leaves it to the carousel to keep the list in
    // range.
    view->movement = ScrollView::Movement::Unbounded;
    // One step of the wheel moves the list by one item.
    view->wheelStep = spacing;

    auto carousel = view->content->Add<InfiniteScrollTraining>();
    carousel->scrollRect = view;
    carousel->spacing = spacing;
    // It has no height yet, and its pivot is at the top, so it grows downwards when it is given
    // one.
    carousel->thread =
        AddShape(view->content, "Thread", Palette::Base, 0, {.size = {Measure::THREAD, 0}, .pivot = Vec2(0.5f, 1)})
            ->object;
    // The view sits on the window and the carousel on its content, and these three events are what
    // joins them. Without them the list would scroll, but the carousel wouldn't learn of it.
    view->moved += {carousel, &InfiniteScrollTraining::OnUpdate};
    view->dragBegan += {carousel, &InfiniteScrollTraining::StartDrag};
    view->dragEnded += {carousel, &InfiniteScrollTraining::EndDrag};
    return carousel;
}

void AddProgrammeLists(const TrainingHub& hub) {
    const auto manager = hub.manager;
    const auto listPanel = manager->TrainingPanels[TrainingAssessmentManager::PROGRAMME_LIST];
    const auto runningPanel = manager->TrainingPanels[TrainingAssessmentManager::RUNNING_LIST];
    AddEntrance(listPanel, 0.3f);
    AddEntrance(runningPanel, 0.3f);
    auto all = manager->trainingListInfiniteScroll = AddTrainingCarousel(listPanel, Filling(), CAPSULE_SPACING);
    auto running = manager->activeTrainingInfiniteScroll =
        AddTrainingCarousel(runningPanel, Filling(), CAPSULE_SPACING);
    AddListGuides(hub, all, listPanel);
    // Most of the list lies below the selected capsule.
    all->object->Place({.anchors = Anchors::At(0.5f, 0.6f)});
    running->object->Place({.anchors = Anchors::At(0.5f, 0.67f)});

    manager->assessmentCapsule = AddCapsule(hub, all, "AssessmentCapsule", &TrainingButton::EnterAssessment);
    manager->baseTrainingButton = AddCapsule(hub, all, "Programme", &TrainingButton::ChooseTraining)->object;
    // Set aside so that this capsule isn't listed as a programme itself.
    manager->baseTrainingButton->SetAside();
    manager->viewAllCapsule =
        AddCapsule(hub, running, "ViewAllTrainingProgrammes", &TrainingButton::ViewAllTrainingButton);
    // Sets this capsule apart from the runs, as it leads to the other list.
    manager->viewAllCapsule->extraGap = 100;
    // Its texts are the same for each user state and are set once here, while FillCapsule writes
    // those of the programmes.
    Localize(manager->viewAllCapsule->nameText, "ViewAll_Title");
    Localize(manager->viewAllCapsule->descText, "ViewAll_Description");
    manager->viewAllCapsule->Icon->image = "training/art/all.svg";

    // A clear area that takes taps. It is moved up from the panel's top by its own height, so it
    // lies over the title line and covers no capsule.
    auto bypass =
        AddBox(listPanel, "BypassArea", Color::Clear, 0,
               {.at = {0, TrainingHub::TITLE_LINE}, .size = {400, TrainingHub::TITLE_LINE}, .anchors = Anchors::Top});
    bypass->object->Add<Button>()->clicked += {manager, &TrainingAssessmentManager::BypassAssessmentRestrctionOnce};
}
