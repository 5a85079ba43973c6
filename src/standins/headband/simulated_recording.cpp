#include "standins/headband/simulated_recording.h"

#include "engine/storage/files.h"
#include "engine/text/date_time.h"
#include "standins/headband/simulated_signal.h"

void SimulatedRecording::Start() {
    if (label.empty()) return Stop();
    // A label may hold an e-mail address, which must not lead out of the folder.
    basePath = Files::InDataFolder(DateTime::Now().Format("yyyyMMdd-HHmmss-") + Files::NameOf(label));
    paused = false;
    for (const char* extension : {".kvt", ".abdt"}) Files::Write(basePath + extension, "simulated " + label + "\n");
    label.clear();
}

void SimulatedRecording::Add(const SimulatedSignal& signal) const {
    if (basePath.empty() || paused) return;
    Files::Append(basePath + ".kvt", signal.SampleText() + "\n");
    Files::Append(basePath + ".abdt", signal.BandPowerText() + "\n");
}
