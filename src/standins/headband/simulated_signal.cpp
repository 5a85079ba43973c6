#include "standins/headband/simulated_signal.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "engine/platform/plugin_bridge.h"

namespace {

constexpr const char* RECEIVER = "MainGame";
constexpr int CHANNELS = 4;
constexpr int SAMPLE_RATE = 250;
/// Of each channel, half a hertz apart.
constexpr int SPECTRUM_LINES = 100;
/// One frequency stands for each band.
constexpr std::array<float, 5> BAND_HERTZ{2, 6, 10, 20, 38};
/// A sensor in the air picks up the mains.
constexpr float MAINS_HERTZ = 50;
constexpr float MAINS_AMPLITUDE = 600;
/// By the number of sensors in contact: red, purple, and green from two on.
constexpr std::array<int, CHANNELS + 1> COLOR_CODES{2, 4, 3, 3, 1};

std::string Message(const std::vector<float>& values) { return fmt::format("<{:.2f}>", fmt::join(values, ">")); }

/// The first channel carries the value, the others a little less.
std::vector<float> ByChannel(float value) { return {value, value * 0.96f, value * 0.91f, value * 0.94f}; }

}  // namespace

SimulatedSignal::SimulatedSignal(SimulatedWearer& wearer)
    : state(wearer.NextSecond()),
      worn(wearer.worn),
      contacts(wearer.worn ? wearer.contacts : 0),
      amplitudes{22, 8 + 12 * state.workload, 6 + 24 * state.relaxation, 4 + state.attention / 8,
                 2 + 4 * state.stress} {
    Sample(wearer);
}

void SimulatedSignal::Sample(SimulatedWearer& wearer) {
    for (int channel = 0; channel < CHANNELS; ++channel) {
        for (int i = 0; i < SAMPLE_RATE; ++i) {
            auto wave = [&](float hertz) {
                return std::sin(hertz * (2 * PI * static_cast<float>(i) / SAMPLE_RATE + static_cast<float>(channel)));
            };
            float sample = 5 * wearer.Noise() + (channel < contacts ? 0 : MAINS_AMPLITUDE * wave(MAINS_HERTZ));
            for (size_t band = 0; band < amplitudes.size(); ++band) sample += amplitudes[band] * wave(BAND_HERTZ[band]);
            samples.push_back(sample);
        }
    }
}

std::vector<float> SimulatedSignal::Spectrum() const {
    std::vector<float> lines;
    for (int i = 0; i < CHANNELS * SPECTRUM_LINES; ++i) {
        const float hertz = static_cast<float>(i % SPECTRUM_LINES) / 2;
        float height = 0;
        for (size_t band = 0; band < amplitudes.size(); ++band)
            height += amplitudes[band] / (1 + (hertz - BAND_HERTZ[band]) * (hertz - BAND_HERTZ[band]));
        lines.push_back(height);
    }
    return lines;
}

std::string SimulatedSignal::SampleText() const {
    std::string text = "<";
    for (float sample : samples) text += fmt::format("{:03X}>", Truncate(sample) & 0xFFF);
    return text;
}

std::string SimulatedSignal::BandPowerText() const {
    std::vector<float> powers;
    for (float amplitude : amplitudes) powers.push_back(amplitude * amplitude / 2);
    return Message(powers);
}

void SimulatedSignal::Send() const {
    auto send = [](const char* method, std::string text) { PluginBridge::Send(RECEIVER, method, std::move(text)); };
    send("EEG_GetAccXYZ", worn ? Message({0.05f, 0.98f, 0.17f}) : Message({0.02f, -0.04f, 1}));
    send("EEG_ChangeColorCode", std::to_string(COLOR_CODES[std::clamp(contacts, 0, CHANNELS)]));
    send("EEG_GetData", SampleText());
    send("EEG_GetFreqData", Message(Spectrum()));
    send("EEG_GetWaveData", Message(samples));
    send("EEG_GetFreqTypePower", BandPowerText());
    send("EEG_GetMentalStateData", Message({state.relaxation, state.stress, state.attention, state.workload}));
    send("EEG_GetAttention", Message(ByChannel(state.attention)));
    // A classifier says yes with a value below 0.
    send("EEG_GetSVM_Attention", Message(ByChannel(-state.attention / 100)));
    send("EEG_GetSVM_MWorkload", Message({state.workload, state.stress, 0.5f - state.workload}));
}
