#include "engine/core/frame.h"

#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/core/component.h"
#include "engine/core/lifecycle.h"
#include "engine/core/scenes.h"
#include "engine/core/scheduler.h"
#include "engine/net/requests.h"
#include "engine/platform/plugin_bridge.h"

namespace {

bool isPaused = false;

}  // namespace

void Frame::Run(float realSeconds, const std::function<void()>& draw) {
    if (isPaused) return;
    Clock::Advance(realSeconds);
    Requests::Poll();
    PluginBridge::Deliver();

    Lifecycle::StartNewlyShown();
    Lifecycle::Step(&Component::EveryFrame);
    Scheduler::ResumeDue();
    // What the steps and routines have shown is started before it is drawn.
    Lifecycle::StartNewlyShown();
    Lifecycle::Step(&Component::AfterFrame);

    Canvas::FitAll();
    if (draw) draw();
    Scheduler::ResumeAtEndOfFrame();
    Lifecycle::DestroyDoomed();
    ChangeScene();
}

void Frame::ChangeScene() {
    if (!Scenes::BuildNext()) return;
    Canvas::FitAll();
    Scenes::ShowCurrent();
}

void Frame::SetPaused(bool paused) {
    if (std::exchange(isPaused, paused) != paused) Lifecycle::TellPaused(paused);
}

bool Frame::IsPaused() { return isPaused; }

void Frame::Quit() {
    Lifecycle::TellQuit();
    Scenes::DestroyAll();
    isPaused = false;
}
