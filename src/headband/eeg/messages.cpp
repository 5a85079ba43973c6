/*
 * Maps the plug-in's message names to handlers and stores what the messages carry in the handler's
 * buffers. Raw data, spectrum, waves, acceleration and mental state are read strictly, so one
 * unreadable value ends the reading; attention and band powers are read leniently, value by value.
 * Raw data also drives the judgement of contact, which in turn moves the attention gate. Once
 * stored, values are passed on to the recording and the time line through writeRecordGraph and
 * writeGraph.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "headband/eeg/eeg_message.h"
#include "headband/eeg_handler.h"

namespace {

constexpr int SAMPLES_PER_CHANNEL = EEGHandler::HW_BUFFER_SIZE / EEGHandler::NUM_CHANNELS;
/// Attention and band powers lie above 0 and below this.
constexpr float VALUE_LIMIT = 100000;
constexpr size_t LONGEST_MCU_ID = 64;

// Without `keep` the message is still checked to its end, but zeros are stored. So true means that
// it was readable, not that its values counted.
bool StoreDecimals(const EEGMessage& message, std::span<float> buffer, bool keep) {
    return message.ReadStrictly(buffer.size(), EEGMessage::Decimal,
                                [&](size_t i, float value) { buffer[i] = keep ? value : 0; });
}

/// It becomes part of a line in the file of known headbands.
bool IsMcuId(const std::string& text) {
    return !text.empty() && text.size() <= LONGEST_MCU_ID && text.find_first_of(",\n") == std::string::npos;
}

}  // namespace

EEGHandler::Handlers EEGHandler::PluginHandlers() {
    // The operations hold a plain pointer to this handler, which must outlive them.
    auto to = [this](auto operation) { return std::bind_front(operation, this); };
    return {{"EEG_GetData", to(&EEGHandler::EEG_GetData)},
            {"EEG_GetFreqData", to(&EEGHandler::EEG_GetFreqData)},
            {"EEG_GetWaveData", to(&EEGHandler::EEG_GetWaveData)},
            {"EEG_GetAccXYZ", to(&EEGHandler::EEG_GetAccXYZ)},
            {"EEG_GetFreqTypePower", to(&EEGHandler::EEG_GetFreqTypePower)},
            {"EEG_GetMentalStateData", to(&EEGHandler::EEG_GetMentalStateData)},
            {"EEG_GetAttention", to(&EEGHandler::EEG_GetAttention)},
            {"EEG_GetSVM_Attention", to(&EEGHandler::EEG_GetSVM_Attention)},
            {"EEG_GetSVM_MWorkload", to(&EEGHandler::EEG_GetSVM_MWorkload)},
            {"EEG_grabPulvexBandMCUID", to(&EEGHandler::EEG_grabPulvexBandMCUID)},
            {"EEG_ChangeColorCode", to(&EEGHandler::EEG_ChangeColorCode)}};
}

void EEGHandler::EEG_GetData(const std::string& text) {
    const EEGMessage message("EEG_GetData", text);
    // A message that is too short resets the buffer, but leaves bufferReady, the means and the
    // contact history as they were.
    if (message.IsTooShortFor(EEGbuffer, HW_SIGNAL_MEAN)) return;
    mean.fill(0);
    // With no channel marked good beforehand, a message that fails halfway, or one that comes
    // while IsUpright() is false, leaves none marked.
    chok.fill(false);
    bufferReady = message.ReadStrictly(EEGbuffer.size(), EEGMessage::Sample, [&](size_t i, float sample) {
        EEGbuffer[i] = IsUpright() ? sample : 0;
        // The channels lie one after another in the buffer: with 250 samples each, index 600
        // belongs to channel 2. Here it is only a sum, which JudgeContact divides.
        mean[i / SAMPLES_PER_CHANNEL] += std::abs(sample);
    });
    if (!bufferReady) return;
    // The history must take in this message before UpdateGate reads it. A message that could not
    // be read does not get here and adds nothing to the history.
    JudgeContact();
    UpdateGate();
    writeRecordGraph(graphTypes::EXEEG);
}

void EEGHandler::JudgeContact() {
    // Otherwise chok stays false as EEG_GetData has set it, and a count of 0 enters the history.
    // Three such messages in a row close the gate.
    if (IsUpright()) {
        for (int channel = 0; channel < NUM_CHANNELS; ++channel) {
            mean[channel] /= SAMPLES_PER_CHANNEL;
            // The lower threshold itself still counts as good contact, the upper one no longer.
            chok[channel] = mean[channel] >= LOW_MEAN_THRESHOLD && mean[channel] < HIGH_MEAN_THRESHOLD;
        }
    }
    // The oldest count drops out and the newest goes last: 2, 2, 3, 1 followed by 4 becomes 2, 3,
    // 1, 4.
    std::shift_left(chokPastStatus.begin(), chokPastStatus.end(), 1);
    chokPastStatus.back() = GoodChannels();
}

void EEGHandler::EEG_GetFreqData(const std::string& text) {
    const EEGMessage message("EEG_GetFreqData", text);
    if (message.IsTooShortFor(freqbuffer, 0)) return;
    freqBufferReady = StoreDecimals(message, freqbuffer, ValuesCount());
    if (freqBufferReady) writeRecordGraph(graphTypes::EXFREQ);
}

void EEGHandler::EEG_GetWaveData(const std::string& text) {
    const EEGMessage message("EEG_GetWaveData", text);
    if (!message.IsTooShortFor(wavebuffer, HW_SIGNAL_MEAN))
        waveReady = StoreDecimals(message, wavebuffer, ValuesCount());
}

void EEGHandler::EEG_GetAccXYZ(const std::string& text) {
    const EEGMessage message("EEG_GetAccXYZ", text);
    // Acceleration is kept whether or not the other values count at the moment.
    if (!message.IsTooShortFor(accbuffer, 0)) StoreDecimals(message, accbuffer, true);
}

void EEGHandler::EEG_GetMentalStateData(const std::string& text) {
    const EEGMessage message("EEG_GetMentalStateData", text);
    if (message.IsTooShortFor(EEG_MentalStateBuffer, 0)) return;
    mentalStateReady = StoreDecimals(message, EEG_MentalStateBuffer, ValuesCount());
    if (!mentalStateReady) return;
    // Comes after the buffer is filled, since the time line's workload point is read from it.
    writeGraph(false);
    writeRecordGraph(graphTypes::MENTALWORKLOAD);
    getEEGGraph(MENTAL_STATE_GRAPH, EEG_MentalStateBuffer[0]);
}

void EEGHandler::EEG_GetFreqTypePower(const std::string& text) {
    if (!b_startReceiving) return;
    StorePlausible(EEGMessage("EEG_GetFreqTypePower", text), EEG_FreqTypePower, IsUpright());
    writeRecordGraph(graphTypes::ABDT);
    freqTypePowerReady = true;
}

void EEGHandler::StorePlausible(const EEGMessage& message, std::span<float> buffer, bool keep) {
    const auto values = message.ReadLeniently(buffer.size(), buffer.size());
    for (size_t i = 0; i < std::min(values.size(), buffer.size()); ++i) {
        // An unreadable value leaves its place as it was, while one outside the limits sets it to
        // 0. A buffer of 10, 20, 30 turns into 5, 20, 0 with "5>x>-2>". Places beyond a short
        // message keep their values, and surplus values are ignored.
        if (values[i]) buffer[i] = keep && *values[i] > 0 && *values[i] < VALUE_LIMIT ? *values[i] : 0;
    }
}

void EEGHandler::EEG_ChangeColorCode(const std::string& text) {
    std::optional<int> code = Numbers::ParseInt(text);
    if (!code) return Log::Warning("The headband's colour code is no whole number");
    EEG_colorCode = *code;
    if (EEG_colorCode == 0) EEGbuffer.fill(HW_SIGNAL_MEAN);
}

void EEGHandler::EEG_grabPulvexBandMCUID(const std::string& text) {
    if (!IsMcuId(text)) return Log::Warning("The headband's MCU id is malformed");
    // Stored before the two callbacks, so that what they call already finds the new id here.
    PulvexBandMCUID = text;
    mcuIDDonePassIn(text);
    mcuIDDoneCallBack();
}
