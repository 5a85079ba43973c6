/*
 * Runs one frame as a fixed sequence: clock, input, messages from outside, notices and steps,
 * physics, layout, drawing, and last the deletions and the scene change. What a step dooms is
 * deleted only after the drawing, so the work in between can still follow references to it. The
 * pause flag is the one state kept here, and it stops `Run` before the clock advances.
 */
#include "engine/core/frame.h"

#include "engine/canvas/canvas.h"
#include "engine/controls/input_field.h"
#include "engine/core/component.h"
#include "engine/core/lifecycle.h"
#include "engine/core/scenes.h"
#include "engine/core/scheduler.h"
#include "engine/input/input.h"
#include "engine/input/touch_router.h"
#include "engine/layout/layout.h"
#include "engine/net/requests.h"
#include "engine/physics/physics.h"
#include "engine/platform/plugin_bridge.h"
#include "engine/world/overlaps.h"

namespace {

bool isPaused = false;

void TakeInput() {
    Input::BeginFrame();
    Faults::Guard(typeid(InputField), InputField::TakeInput);
    TouchRouter::Route();
}

}  // namespace

void Frame::Run(float realSeconds, const std::function<void()>& draw) {
    if (isPaused) return;
    Clock::Advance(realSeconds);
    TakeInput();
    Requests::Poll();
    PluginBridge::Deliver();

    Lifecycle::StartNewlyShown();
    Lifecycle::Step(&Component::EveryFrame);
    Scheduler::ResumeDue();
    // What the steps and routines have shown is started before it is drawn.
    Lifecycle::StartNewlyShown();
    Lifecycle::Step(&Component::AfterFrame);
    Physics::Step();
    Overlaps::Step();

    Canvas::FitAll();
    Layout::Settle(Scenes::World());
    if (draw) draw();
    Scheduler::ResumeAtEndOfFrame();
    Lifecycle::DestroyDoomed();
    ChangeScene();
}

void Frame::ChangeScene() {
    if (!Scenes::BuildNext()) return;
    Canvas::FitAll();
    TouchRouter::Cancel();
    Input::SetMultiTouch(true);
    // Settled before `ShowCurrent`, so that notices given there can already measure their objects.
    Layout::Settle(Scenes::Current());
    Scenes::ShowCurrent();
}

void Frame::SetPaused(bool paused) {
    if (isPaused == paused) return;
    // Raised before the flag changes, so a listener that asks `IsPaused` still gets false.
    if (paused) leaving();
    isPaused = paused;
    TouchRouter::Cancel();
    Input::CancelAll();
    Lifecycle::TellPaused(paused);
}

bool Frame::IsPaused() { return isPaused; }

void Frame::Quit() {
    Lifecycle::TellQuit();
    Scenes::DestroyAll();
    isPaused = false;
}
