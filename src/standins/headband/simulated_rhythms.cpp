/*
 * Builds each second of four-channel signal by adding five sine waves whose heights follow the
 * wearer's state. NextSecond sets new amplitudes, moves clock and phases on with Advance once per
 * sample, and ends with Spectrum, which reads those same amplitudes. Clock, phases, amplitudes and
 * swells stay in the object between calls, so the seconds must be made in order and join without a
 * jump.
 */
#include "standins/headband/simulated_rhythms.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"

namespace {

constexpr int SAMPLE_RATE = 250;
constexpr int SPECTRUM_LINES = 100;
/// One frequency stands for each band, and wanders around it.
constexpr SimulatedRhythms::Bands BAND_HERTZ{2, 6, 10, 20, 38};
constexpr size_t ALPHA_BAND = 2;
/// Each sensor sees the same rhythms, a little weaker and later than the first.
constexpr std::array CHANNEL_GAINS{1.0f, 0.9f, 0.8f, 0.86f};
constexpr float CHANNEL_LAG = 0.22f;
constexpr float LARGEST_SAMPLE = 95;
constexpr float WAVE_SCALE = 1.0f / 12;
/// Blinks reach the sensors on the forehead.
constexpr int FRONT_CHANNELS = 2;
constexpr float BLINK_HEIGHT = 120;
/// A sensor in the air picks up the mains.
constexpr int MAINS_HERTZ = 50;
constexpr float MAINS_AMPLITUDE = 600;
/// No line is higher, but for the alpha peak of a wearer who is at least this relaxed.
constexpr float TOP_OF_OTHER_LINES = 0.75f;
constexpr float RELAXED = 0.7f;

// Counts from the start of the second, not from the clock. 50 whole cycles fit into 250 samples,
// five samples each, so the hum still joins at the seams.
float Hum(int sample) { return MAINS_AMPLITUDE * std::cos(2 * PI * MAINS_HERTZ * Ratio(sample, SAMPLE_RATE)); }

float Drift(double time, int channel) { return 6 * static_cast<float>(std::sin(1.3 * time + channel)); }

float Peak(float height, float distance) { return height / (1 + distance * distance); }

}  // namespace

// The squared sine starts and ends flat, and clamping gives 0 outside the swell. The subtraction
// is done in double, as a float clock would grow coarse in a long run.
float SimulatedRhythms::Swell::HeightAt(double time) const {
    return std::pow(std::sin(PI * Clamp01(Ratio(static_cast<float>(time - start), length))), 2.0f);
}

float SimulatedRhythms::Between(float low, float high) {
    return Lerp(low, high, static_cast<float>(generator() % 1001) / 1000);
}

void SimulatedRhythms::Advance() {
    now += 1.0 / SAMPLE_RATE;
    for (size_t band = 0; band < phases.size(); ++band) {
        const float wander = band == ALPHA_BAND ? 0.3f : 1;
        const float hertz = BAND_HERTZ[band] * Between(1 - wander, 1 + wander);
        // A new frequency changes only the step and never the phase itself, so the wave has no
        // jumps. Wrapping at a full turn keeps the float precise.
        phases[band] = std::fmod(phases[band] + 2 * PI * hertz / SAMPLE_RATE, 2 * PI);
    }
    // The default swell has length 0 and is over at once, so it is replaced here before NextSecond
    // divides by its length.
    if (alpha.IsOver(now)) alpha = {now, Between(1, 3)};
    // Counted from the last start: the blink at 5 s is over at 5.3 s, and the next starts between
    // 9 and 13 s.
    if (blink.IsOver(now)) blink.start += static_cast<double>(Between(4, 8));
}

SimulatedRhythms::Second SimulatedRhythms::NextSecond(SimulatedWearer& wearer, const SimulatedWearer::State& state,
                                                      int contacts) {
    const Bands before = amplitudes;
    amplitudes = {17, 8 + 12 * state.workload, 6 + 23 * state.relaxation, 4 + state.attention / 8,
                  2 + 4 * state.stress};
    // Members are initialized in order, so the wave copies finished zeros. Channels without
    // contact keep them.
    Second second{.samples = std::vector<float>(CHANNELS * SAMPLE_RATE), .wave = second.samples};
    for (size_t band = 0; band < amplitudes.size(); ++band) {
        amplitudes[band] *= Between(0.9f, 1.1f);
        // The mean power of a sine: an amplitude of 20 gives 200.
        second.powers[band] = amplitudes[band] * amplitudes[band] / 2;
    }

    for (int i = 0; i < SAMPLE_RATE; ++i) {
        Advance();
        Bands heights;
        // Glides from the last second's amplitudes to the new ones; the very first second fades in
        // from zero.
        for (size_t band = 0; band < heights.size(); ++band)
            heights[band] = Lerp(before[band], amplitudes[band], Ratio(i, SAMPLE_RATE));
        heights[ALPHA_BAND] *= Lerp(0.3f, 1.0f, alpha.HeightAt(now));
        const float eyelids = BLINK_HEIGHT * blink.HeightAt(now);

        for (int channel = 0; channel < CHANNELS; ++channel) {
            const auto rhythm = [&](size_t band) {
                const float lag = CHANNEL_LAG * static_cast<float>(channel * (band + 1));
                return CHANNEL_GAINS[channel] * heights[band] * std::sin(phases[band] - lag);
            };
            const int at = channel * SAMPLE_RATE + i;
            float sample = 4 * wearer.Noise() + Drift(now, channel);
            if (channel >= contacts) {
                second.samples[at] = sample + Hum(i);
                continue;
            }
            for (size_t band = 0; band < heights.size(); ++band) sample += rhythm(band);
            // The eyelids are added after clamping, so a blink can reach 95 + 120 = 215.
            second.samples[at] =
                std::clamp(sample, -LARGEST_SAMPLE, LARGEST_SAMPLE) + (channel < FRONT_CHANNELS ? eyelids : 0);
            second.wave[at] = WAVE_SCALE * rhythm(ALPHA_BAND);
        }
    }
    second.spectrum = Spectrum(state.relaxation, contacts);
    return second;
}

std::vector<float> SimulatedRhythms::Spectrum(float relaxation, int contacts) {
    // A relaxation of 0.35 gives 0.475. From 0.7 on the peak is at least 0.84, which stays above
    // the other lines' 0.75 even after losing 0.03 to chance.
    const float alphaPeak = relaxation < RELAXED ? Lerp(0.2f, TOP_OF_OTHER_LINES, relaxation / RELAXED)
                                                 : Lerp(0.84f, 1.16f, InverseLerp(RELAXED, 1, relaxation));
    std::vector<float> lines;
    for (int channel = 0; channel < CHANNELS; ++channel) {
        for (float hertz = 1; hertz <= SPECTRUM_LINES; ++hertz) {
            float height = 0.4f / (1 + hertz / 8);
            for (size_t band = 0; band < amplitudes.size(); ++band) {
                if (band != ALPHA_BAND) height += Peak(amplitudes[band] / 80, (hertz - BAND_HERTZ[band]) / 1.5f);
            }
            height = std::min(height * Between(0.7f, 1.3f), TOP_OF_OTHER_LINES);
            const float peak = channel < contacts
                                   ? Peak(alphaPeak + Between(-0.03f, 0.03f), hertz - BAND_HERTZ[ALPHA_BAND])
                                   : Peak(TOP_OF_OTHER_LINES, hertz - MAINS_HERTZ);
            // The taller one counts, not the sum, so the background can't raise the alpha peak.
            lines.push_back(std::max(height, peak));
        }
    }
    return lines;
}
