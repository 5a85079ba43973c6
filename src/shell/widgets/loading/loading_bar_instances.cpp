#include "shell/widgets/loading/loading_bar_instances.h"

#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"
#include "shell/widgets/loading/analytics_loading_bar.h"
#include "shell/widgets/loading/synchroize_animation.h"

namespace {

constexpr Placement CARD{.at = {184, -44}, .size = {408, 112}, .anchors = Anchors::TopLeft};
constexpr float TEXT_INDENT = 108;

Ref<AnalyticsLoadingBar> AddSyncBar(Ref<Object> parent) {
    auto object = parent->AddChild("SyncBar", CARD);
    object->Hide();
    auto bar = object->Add<AnalyticsLoadingBar>();
    bar->showText = AddShape(object, "Card", Palette::White, Picture::ROUND, Filling())->object;
    AddText(bar->showText, "Text", "Loading_Synchronising", TypeStyle::Caption.Sized(32).Left().OneLine(),
            Filling({TEXT_INDENT, 12, 24, 44}));
    const Placement track = Filling({TEXT_INDENT, 74, 48, 26});
    bar->loadingBarEmpty = AddShape(object, "Track", Palette::Line, Picture::ROUND, track);
    bar->loadingBar = AddShape(object, "Fill", Palette::Base, Picture::ROUND, track);
    return bar;
}

void AddSpinner(Ref<Object> parent) {
    auto spinner = parent->AddChild("Spinner", CARD)->Add<SynchroizeAnimation>();
    spinner->c_grp = spinner->object->Add<OpacityGroup>();
    spinner->c_grp->alpha = 0;
    const Placement ring{.at = {28, 0}, .size = {56, 56}, .anchors = Anchors::Left};
    auto track = AddShape(spinner->object, "Track", Palette::Line, Picture::ROUND, ring);
    spinner->loadingSprite = AddShape(spinner->object, "Turn", Palette::Base, Picture::ROUND, ring);
    spinner->loadingSprite->fill = Picture::Fill::Clockwise;
    spinner->loadingSprite->stroke = track->stroke = 8;
}

}  // namespace

bool loadingBarInstances::StopsInput() const { return stopInput->IsEnabled() && stopInput->object->IsShown(); }

void loadingBarInstances::ShowProgress(float share) {
    if (!StopsInput()) Begin();
    checkSyncLoadingBar->setLoadingAmount(share, 1, false);
}

void loadingBarInstances::Begin() {
    SynchroizeAnimation::b_stop = false;
    if (const auto spinner = SynchroizeAnimation::instance) {
        spinner->StartRoutine(spinner->LoadingAnimation());
    } else {
        SynchroizeAnimation::b_start = true;
    }
    checkSyncLoadingBar->object->Show();
    checkSyncLoadingBar->enable();
    stopInput->object->Show();
    stopInput->SetEnabled(true);
}

void loadingBarInstances::End() {
    SynchroizeAnimation::b_stop = true;
    checkSyncLoadingBar->setLoadingAmount(0, 0, true);
    checkSyncLoadingBar->disable();
    checkSyncLoadingBar->setActiveMisc(false, 0);
    stopInput->object->Hide();
}

Ref<loadingBarInstances> AddLoadingBars(Ref<Object> parent) {
    auto object = parent->AddChild("LoadingBars", Filling());
    object->tag = "LoadingBar";
    auto bars = object->Add<loadingBarInstances>();
    bars->stopInput = AddWash(object, "StopInput", Color::Clear);
    bars->stopInput->SetEnabled(false);
    bars->checkSyncLoadingBar = AddSyncBar(object);
    AddSpinner(object);
    return bars;
}
