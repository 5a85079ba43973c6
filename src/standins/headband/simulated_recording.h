#pragma once

#include <string>

class SimulatedSignal;

/// The simulated headband's two recording files in the data folder, with a line for each second: the raw samples in
/// ".kvt" and the band powers in ".abdt".
class SimulatedRecording {
public:
    bool paused = false;

    void SetLabel(const std::string& text) { label = text; }
    /// The files are named after this frame's local time and the label, just as a play's event file is. Without a label
    /// nobody could find them, to send or to delete them, and nothing is recorded.
    void Start();
    void Stop() { basePath.clear(); }
    void Add(const SimulatedSignal& signal) const;

private:
    std::string label;
    /// Empty unless it records.
    std::string basePath;
};
