/*
 * Measures one simulated second and writes it as text messages. The constructor moves the wearer
 * and then the rhythms on by a second and keeps the results; the other methods only format them,
 * so recording and sending show the same second.
 */
#include "standins/headband/simulated_signal.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "engine/math/maths.h"
#include "engine/platform/plugin_bridge.h"

namespace {

constexpr const char* RECEIVER = "MainGame";
constexpr int CHANNELS = SimulatedRhythms::CHANNELS;
/// By the number of sensors in contact: red, purple, and green from two on.
constexpr std::array<int, CHANNELS + 1> COLOR_CODES{2, 4, 3, 3, 1};

// Each value ends with ">": 1 and 2.5 become "<1.00>2.50>".
std::string Message(const std::vector<float>& values) { return fmt::format("<{:.2f}>", fmt::join(values, ">")); }

/// The first channel carries the value, the others a little less.
std::vector<float> ByChannel(float value) { return {value, value * 0.96f, value * 0.91f, value * 0.94f}; }

}  // namespace

// Members are initialized in the order of their declaration, and the rhythms need the state and
// contacts, so `second` must stay declared last. A headband that isn't worn has no contacts,
// whatever the wearer says.
SimulatedSignal::SimulatedSignal(SimulatedWearer& wearer, SimulatedRhythms& rhythms)
    : state(wearer.NextSecond()),
      worn(wearer.worn),
      contacts(wearer.worn ? wearer.contacts : 0),
      second(rhythms.NextSecond(wearer, state, contacts)) {}

std::string SimulatedSignal::SampleText() const {
    std::string text = "<";
    // Three hex digits hold the low 12 bits in two's complement: 95 becomes 05F and -5 becomes
    // FFB.
    for (float sample : second.samples) text += fmt::format("{:03X}>", Truncate(sample) & 0xFFF);
    return text;
}

std::string SimulatedSignal::BandPowerText() const { return Message({second.powers.begin(), second.powers.end()}); }

void SimulatedSignal::Send() const {
    auto send = [](const char* method, std::string text) { PluginBridge::Send(RECEIVER, method, std::move(text)); };
    send("EEG_GetAccXYZ", worn ? Message({0.05f, 0.98f, 0.17f}) : Message({0.02f, -0.04f, 1}));
    send("EEG_ChangeColorCode", std::to_string(COLOR_CODES[std::clamp(contacts, 0, CHANNELS)]));
    send("EEG_GetData", SampleText());
    send("EEG_GetFreqData", Message(second.spectrum));
    send("EEG_GetWaveData", Message(second.wave));
    send("EEG_GetFreqTypePower", BandPowerText());
    send("EEG_GetMentalStateData", Message({state.relaxation, state.stress, state.attention, state.workload}));
    send("EEG_GetAttention", Message(ByChannel(state.attention)));
    // A classifier says yes with a value below 0.
    send("EEG_GetSVM_Attention", Message(ByChannel(-state.attention / 100)));
    // The last value drops below 0 once the workload passes 0.5: 0.7 gives -0.2.
    send("EEG_GetSVM_MWorkload", Message({state.workload, state.stress, 0.5f - state.workload}));
}
