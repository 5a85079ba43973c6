#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/platform/plugin_bridge.h"
#include "standins/headband/simulated_recording.h"
#include "standins/headband/simulated_rhythms.h"
#include "standins/headband/simulated_wearer.h"

/// Stands in for the headband's plug-in, with a headband within reach. It connects only when it is asked to, and then
/// streams one message of each kind a second. It runs on the app's unscaled time.
class SimulatedHeadband : public Plugin {
public:
    SimulatedWearer wearer;
    /// Percent. It falls by one for every ten minutes of streaming.
    int battery = 85;

    /// Makes one known to the plug-in bridge, as "SimulatedHeadband".
    static void Install();
    static std::shared_ptr<SimulatedHeadband> Installed();

    /// The entry of the user's own headband.
    const std::string& OwnEntry() const { return devices.front().entry; }
    /// How many seconds of signal it has sent in all.
    int SecondsStreamed() const { return secondsStreamed; }

    // What can happen to it in the world

    /// Asks the app to connect the user's own headband, as one does that comes back within reach.
    void OfferToConnect();
    /// Switched off, it drops the link and is not found.
    void SetPower(bool on);
    void DropLink();
    void SetBluetooth(bool on);
    /// Somebody else's headband comes within reach, with that strength in dBm.
    void AddNeighbour(int strength);

    void Call(const std::string& name, const std::string& argument) override;
    void Poll() override;

private:
    struct Device {
        std::string entry;
        std::string mcuId;
        int strength = 0;
        bool on = true;
    };

    /// Tells when a span of time has passed once more.
    struct Pace {
        float period;
        float elapsed = 0;

        bool IsDue();
    };

    const Device* Reachable(const std::string& entry) const;
    void Send(const std::string& method, const std::string& text = "") const;
    void FinishConnecting();
    void Disconnect();
    void Forget(const std::string& entry);
    void ReportState();
    void ReportScan() const;
    void StreamSecond();

    std::vector<Device> devices{{"Tarvel Demo Band C4:7A:1E:30:5B:01", "0039002B3037510D7C41A9E2", -45}};
    std::string bridgeObject;
    bool bluetoothOn = true;
    bool scanning = false;
    bool streaming = false;
    /// The state is reported at the next poll, when all commands of the frame have had their effect.
    bool reportDue = false;
    /// Entries; empty for none.
    std::string connecting;
    std::string connected;
    int secondsStreamed = 0;

    Pace connectPace{1};
    Pace scanPace{0.5f};
    Pace streamPace{1};
    SimulatedRhythms rhythms;
    SimulatedRecording recording;
};
