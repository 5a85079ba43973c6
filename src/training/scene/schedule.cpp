/*
 * Builds the schedule panel: a card with the picture, the day bar and the count of games, a link
 * for cancelling the training, and a carousel of games. It creates the widgets and wires their
 * parts into the fields of the manager, the progress bar and the game button, but puts no schedule
 * data into them. AddSchedulePanel looks its panel up in `TrainingPanels`, and two pop-ups are
 * made on the way, so both the panels and the manager's `popUpParent` must exist first.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "gameframework/helpers/constants.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_game_button.h"
#include "training/widgets/training_progress_bar.h"

namespace {

/// A bubble on the card's lower edge.
Ref<OpacityGroup> AddScoreHint(Ref<Object> page) {
    auto bubble = AddRow(page, "Dialogue", {.at = {0, -68}, .size = {0, 56}, .anchors = Anchors::Bottom},
                         {.padding = {.left = 24, .right = 24}});
    auto ground = bubble->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Picture::ROUND;
    AddText(bubble, "Text", "Training_ScheduleHint", TypeStyle::Body.Sized(30).In(Palette::White));
    // The group is returned instead of the object, so that whoever holds it can change the opacity
    // of ground and text together.
    return bubble->Add<OpacityGroup>();
}

void AddDayBar(const TrainingHub& hub, Ref<Object> page) {
    constexpr Vec2 BAR_SIZE{392, 27};
    // The clear box is larger than the bar, 440 by 104 against 392 by 27, and carries the button.
    // A tap close to the bar therefore opens the progress pop-up as well.
    auto area = AddBox(page, "DayBar", Color::Clear, 0, {.at = {0, -84}, .size = {440, 104}})->object;
    auto bar = area->AddChild("Bar", {.size = BAR_SIZE})->Add<TrainingProgressBar>();
    bar->rangeColors = {Palette::TextLight, Palette::BaseLight, Palette::Base, Palette::BaseDark};
    auto track = AddShape(bar->object, "Track", Palette::Mist, Picture::ROUND, Filling())->object;
    // Half the bar's height, 13.5, gives the clip the same round ends as the track. Without it,
    // the square corners of a slice would stick out there.
    track->Add<Clip>()->radius = BAR_SIZE.y / 2;
    bar->Slices = AddShape(track, "Slice", Palette::Base, 0, {.anchors = Anchors::BottomLeft})->object;
    bar->Slices->SetAside();
    // A child of the bar and not of the track, since the clip would cut it: it is 40 high and the
    // track 27. With its pivot in the middle, its position from the left edge is that of its
    // centre.
    bar->indicator = AddShape(bar->object, "Indicator", Palette::BaseDark, Picture::ROUND,
                              {.size = {40, 40}, .anchors = Anchors::Left, .pivot = Vec2(0.5f)})
                         ->object;
    AddText(bar->indicator, "Today", "Training_Today", TypeStyle::Strong.Sized(30).In(Palette::BaseDark),
            {.at = {0, -46}});
    bar->dialogue = AddScoreHint(page);
    hub.manager->progressBar = bar;

    PopUp progress = AddHubPopUp(hub, "PopUp_TrainingProgress",
                                 {.heading = "PopUp_TrainingProgress_Title", .text = "PopUp_TrainingProgress"});
    hub.manager->avgBrainScoreText =
        AddValue(progress.body, "AvgBrainScore", "", TypeStyle::Number.In(Palette::BaseDark).Spaced(1.1f),
                 {.anchors = Anchors::Across});
    // The score is added after the pop-up's own text, and this moves it ahead of that among the
    // children.
    hub.manager->avgBrainScoreText->object->SendToBack();
    progress.AddOk();
    area->Add<Button>()->clicked += {progress.object, &Object::Show};
}

// Builds the sign at the right of a game: a pale track, a ring that fills over it, three signs in
// the middle and a text below.
void AddStatusRing(Ref<TrainingGameButton> game) {
    auto track = AddShape(game->object, "Status", Palette::Line, Picture::ROUND,
                          {.at = {-56, -14}, .size = {92, 92}, .anchors = Anchors::TopRight});
    game->progressRing = AddShape(track->object, "Ring", Palette::Sun, Picture::ROUND, Filling());
    // The ring fills the track's area and has the same stroke, so it covers the track exactly as
    // it goes round.
    game->progressRing->stroke = track->stroke = 8;
    game->progressRing->fill = Picture::Fill::Clockwise;
    auto play = AddShape(track->object, "Play", Palette::Sun, Picture::ROUND, {.size = {68, 68}})->object;
    AddIcon(play, "Icon", "play", Palette::Ink, {.size = {44, 44}});
    // TrainingGameButton gets the signs by position alone: tick, play, lock. The order here has to
    // stay the one that it counts on.
    game->statusSigns = {AddIcon(track->object, "Tick", "check", Palette::Right)->object, play,
                         AddIcon(track->object, "Lock", "lock", Palette::Soft, {.size = {48, 48}})->object};
    game->statusText = AddValue(game->object, "StatusText", "", TypeStyle::Strong.Sized(38).OneLine(),
                                {.at = {-20, -102}, .size = {164, 52}, .anchors = Anchors::TopRight});
}

/// The level, and a badge for each skill that the game trains.
void AddGameFacts(Ref<TrainingGameButton> game, Ref<Object> lines) {
    auto facts = AddRow(lines, "Facts", {.anchors = Anchors::Across}, {.spacing = 12, .alignment = Anchors::Left});
    game->gameLevel = AddValue(facts, "Level", "", TypeStyle::Body.Sized(38).OneLine());
    // Goes through the components in the order of their numbers, so that `skillBadges[i]` belongs
    // to component i. This needs them to be numbered from 0 without gaps.
    for (int component = 0; component < Constants::BEHAVIOUR_SCORE_COUNT; ++component) {
        const auto skill = static_cast<TarvelComponent>(component);
        game->skillBadges.push_back(AddBadge(facts, NameOf(skill), skill, {.size = {60, 60}})->object);
    }
}

// Makes the pattern for the games' buttons under the carousel. Later children lie over earlier
// ones, so the order of the calls is also the order of drawing.
Ref<Object> AddGameTemplate(const TrainingHub& hub, Ref<InfiniteScrollTraining> carousel) {
    constexpr float RADIUS = 40;
    auto object = carousel->object->AddTemplate("TrainingGame", {.size = {740, 212}});
    auto game = object->Add<TrainingGameButton>();
    game->trainingManager = hub.manager;
    game->infiniteScroll = carousel;
    object->Add<Button>()->clicked += {game, &TrainingGameButton::GoToGame};
    // The same shape as the capsule, moved down by the edge's height and added before it, so that
    // just a strip along the lower side shows.
    AddShape(object, "Edge", Palette::Line, RADIUS, {.at = {0, -Measure::EDGE}, .anchors = Anchors::Fill});
    game->capsuleBG = AddBox(object, "CapsuleBG", Palette::White, RADIUS, Filling());
    game->gameIcon = AddPicture(object, "Icon", "", {.at = {24, -22}, .size = {128, 128}, .anchors = Anchors::TopLeft});
    game->gameIcon->radius = Measure::INNER_RADIUS;
    // Its stroke makes it an outline, so it can lie over the capsule and the icon without hiding
    // them.
    auto box = AddShape(object, "BoxBG", Palette::Base, RADIUS, Filling());
    box->stroke = Measure::THREAD;
    game->boxBG = box->object;

    // The icon ends at 24 + 128 = 152, and another 24 gives the left side at 176. The column then
    // ends at 176 + 384 = 560, short of the status ring, which begins at 740 − 56 − 92 = 592.
    auto lines = AddColumn(object, "Lines", {.at = {176, -22}, .size = {384, 0}, .anchors = Anchors::TopLeft},
                           {.spacing = 8, .stretch = true});
    game->gameName = AddValue(lines, "Name", "", TypeStyle::Strong.Sized(42).Left().OneLine().Spaced(1.3f),
                              {.anchors = Anchors::Across});
    AddGameFacts(game, lines);
    // Lies below the ring and may thus run on to 176 + 540 = 716, which leaves 24 on the right, as
    // on the left of the icon.
    game->gameDesc = AddValue(object, "Skills", "", TypeStyle::Body.Sized(38).Left().OneLine(),
                              {.at = {176, 14}, .size = {540, 52}, .anchors = Anchors::BottomLeft});
    AddStatusRing(game);
    return object;
}

}  // namespace

void AddSchedulePanel(const TrainingHub& hub) {
    const auto manager = hub.manager;
    const auto panel = manager->TrainingPanels[TrainingAssessmentManager::SCHEDULE];
    // The whole panel has the entrance, which is why the card below is told not to enter on its
    // own.
    AddEntrance(panel, 0.3f);

    Panel card =
        AddPanel(panel, "ScheduleInfo", {.at = {-396, 105}, .size = {520, 560}}, {.padding = 40, .enters = false});
    manager->scheduleIcon =
        AddPicture(card.page, "Picture", "", {.at = {0, -8}, .size = {208, 208}, .anchors = Anchors::Top});
    manager->scheduleIcon->radius = Picture::ROUND;
    manager->trainingScheduleText =
        AddValue(card.page, "TrainingScheduleText", "", TypeStyle::Strong.Sized(40).OneLine(),
                 {.at = {0, -16}, .size = {440, 72}});
    AddDayBar(hub, card.page);
    manager->gamesDoneText = AddValue(card.page, "GamesDone", "", TypeStyle::Body.OneLine(),
                                      {.size = {440, 56}, .anchors = Anchors::Bottom});
    // The link opens a question, and the training is cancelled only from its Yes button.
    auto cancel = AddLink(panel, "CancelTrainingButton", "Training_Cancel", {.at = {-396, -248}}, Palette::Soft);
    AddHubQuestion(hub, "PopUp_CancelTraining", cancel)->clicked +=
        {manager, &TrainingAssessmentManager::CancelTraining};

    // Measured from the panel's middle, the card reaches from −656 to −136 and the carousel from
    // −104 to 676, so 32 units lie between them. A change to either width or position has to keep
    // them apart.
    manager->gameInfiniteScroll =
        AddTrainingCarousel(panel, {.at = {286, 0}, .size = {780, 0}, .anchors = Anchors::Upright}, 186);
    manager->gameInfiniteScroll->selectedRoom = 21;
    manager->gameInfiniteScroll->lockToCurrentButton = true;
    // Comes after the carousel, since the template is made below it and its button keeps a
    // reference to it.
    manager->baseGameButton = AddGameTemplate(hub, manager->gameInfiniteScroll);
}
