/*
 * Runs the loop behind the graphs: UpdateWave takes values about once a second, and in each frame
 * redraws the mesh and advances frameCount. It ends when TakeValues gives false, and
 * callUpdateWave starts it again unless it still runs.
 */
#include "headband/displays/graphs/eeg_graph.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/opacity_group.h"
#include "headband/bluetooth_le.h"
#include "headband/displays/graphs/line_mesh.h"
#include "headband/eeg_handler.h"

void EEGGraph::WhenCreated() {
    mesh = Get<FlatMesh>();
    eegHandler = EEGHandler::instance;
}

void EEGGraph::WhenShown() {
    ShowSignalState();
    StartRoutine(UpdateWave());
}

void EEGGraph::EveryFrame() { ShowSignalState(); }

void EEGGraph::ShowSignalState() {
    if (!nosignalObj) return;
    const bool hasOwnValues = simulateSignal || isPushedTo || (eegHandler && eegHandler->playRecording);
    nosignalObj->alpha = hasOwnValues || BluetoothLE::IsConnected() ? 0 : 1;
}

Routine EEGGraph::UpdateWave() {
    doUpdate = true;
    while (eegHandler) {
        if (frameCount == 0 || frameCount >= FRAME_RATE) {
            // At a rate of 60, a count of 61.5 takes one set of values and carries 1.5 over, so
            // that the pace does not drift.
            const float over = std::fmod(frameCount, FRAME_RATE);
            // The trace rests there if no more values come.
            frameCount = std::min<float>(frameCount, FRAME_RATE);
            if (!TakeValues()) break;
            frameCount = over;
        }
        UpdateGraph();
        AfterDrawing();
        frameCount += Clock::RealFrameTime() / Clock::STEP;
        co_await NextFrame();
    }
    doUpdate = false;
}

void EEGGraph::callUpdateWave() {
    if (!doUpdate) StartRoutine(UpdateWave());
}

void EEGGraph::HoldWave() {
    StopRoutines<&EEGGraph::UpdateWave>();
    // A stopped routine does not reach its own reset, and callUpdateWave would take it for
    // running.
    doUpdate = false;
}

void EEGGraph::ShowGraph(bool state) {
    showGraph = state;
    UpdateGraph();
}

void EEGGraph::UpdateGraph() {
    if (!mesh) return;
    // Made even for a hidden graph, since its constructor is what empties the mesh.
    LineMesh line(mesh);
    if (showGraph) Draw(line);
}

void EEGGraph::ClearGraph() {
    ForgetValues();
    UpdateGraph();
}

float EEGGraph::Live(float value) { return BluetoothLE::IsConnected() ? value : 0; }

float EEGGraph::Pushed(float value) {
    isPushedTo = true;
    ShowSignalState();
    return std::isnan(value) ? 0 : value;
}
