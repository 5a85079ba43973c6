#pragma once

#include <array>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/math/color.h"

class EEGHandler;
class FlatMesh;
class LineMesh;
class OpacityGroup;

/// What the live graphs share: a mesh of thick lines that is built anew in every frame, from values that are taken
/// once a second. The object needs a `FlatMesh`.
class EEGGraph : public Component {
public:
    /// Frames of the usual length from one taking of values to the next.
    static constexpr int FRAME_RATE = Clock::FRAMES_PER_SECOND;

    // Set in the scene
    /// It makes up its values.
    bool simulateSignal = false;
    std::array<Color, 2> baseColors;
    /// Half the line's thickness.
    float lineWidth = 5;
    /// From point to point.
    float interval = 10;
    /// The height of full scale.
    float amplitude = 10;
    /// Optional: opaque while there is nothing to show.
    Ref<OpacityGroup> nosignalObj;

    /// Otherwise the mesh stays empty, while values are still taken.
    bool showGraph = true;

    /// Lets a graph go on that has stopped at a pause or at the end of a playback.
    void callUpdateWave();
    /// It stands still and takes no values until the next `callUpdateWave`.
    void HoldWave();
    void ShowGraph(bool state);
    void UpdateGraph();
    void UpdateDisplay() { UpdateGraph(); }
    void ClearGraph();

    void WhenCreated() override;
    void WhenShown() override;
    void EveryFrame() override;

protected:
    /// Gives false to stop the graph.
    virtual bool TakeValues() = 0;
    virtual void ForgetValues() = 0;
    virtual void Draw(LineMesh& line) const = 0;
    virtual void AfterDrawing() {}

    /// A value of the live stream, or 0 while the link is down: the handler keeps the last that came.
    static float Live(float value);
    /// Takes note of a value that came from its owner and not from the headband, and gives it as it is drawn.
    float Pushed(float value);

    Ref<EEGHandler> eegHandler;
    /// The time since values were last taken, in frames of the usual length.
    float frameCount = 0;

private:
    Routine UpdateWave();
    void ShowSignalState();

    Ref<FlatMesh> mesh;
    bool doUpdate = false;
    bool isPushedTo = false;
};
