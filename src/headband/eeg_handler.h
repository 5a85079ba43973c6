#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/math/color.h"
#include "engine/platform/plugin_bridge.h"
#include "engine/text/date_time.h"
#include "headband/eeg/graph_rounds.h"

class EEGMessage;
class GraphRecording;

/// Turns the headband's messages into numbers: contact, attention, mental states, the brain score and a play's time
/// line. It stands on the object "MainGame", to which the plug-in writes. Its topics lie in `headband/eeg/`.
class EEGHandler : public Component, public PluginReceiver {
public:
    /// A point of the time line.
    struct valueTime {
        float value = 0;
        /// Seconds since the play began, pauses left out.
        double time = 0;
    };
    /// A game's marker on the time line.
    struct interesting {
        std::string eventName;
        double time = 0;
        Color eventColor;
        int eventType = 0;
    };
    /// The kinds of values that can be recorded: mental states, band powers, raw samples and the spectrum.
    enum class graphTypes { MENTALWORKLOAD, ABDT, EXEEG, EXFREQ };
    using StringRVoid = Event<std::string>;
    using VrV = Event<>;
    using GetEEGGraph = Event<int, float>;
    using graphReader = Event<bool>;
    using graphRecorder = Event<graphTypes>;

    static constexpr int NUM_CHANNELS = 4;
    static constexpr int NUM_FREQTYPES = 5;
    static constexpr int NUM_FREQBUFFER_SIZE = 400;
    static constexpr int NUM_MENTALSTATES = 4;
    static constexpr int HW_BUFFER_SIZE = 1000;
    static constexpr float HW_SIGNAL_MEAN = 0;
    /// A channel has contact while its mean absolute sample is at least the low one and below the high one.
    static constexpr float LOW_MEAN_THRESHOLD = 2.5f;
    static constexpr float HIGH_MEAN_THRESHOLD = 150;
    static constexpr int NUM_SAMPLES_TO_TRACK = 4;
    /// Above it, a value of the attention classifier is a hit.
    static constexpr float EEG_MIN_ATTENTION_THRESHOLD = 63;
    /// The longest free recording, in seconds.
    static constexpr float totalRecordingTime = 100;

    /// Places in `EEG_MentalStateBuffer`.
    static constexpr int RELAXATION = 0;
    static constexpr int STRESS = 1;
    static constexpr int ATTENTION = 2;
    static constexpr int WORKLOAD = 3;
    /// The types that `getEEGGraph` is called with.
    static constexpr int ATTENTION_GRAPH = 0;
    static constexpr int MENTAL_STATE_GRAPH = 1;
    /// What becomes of the markers that a game gives as pure green and as pure red.
    static constexpr Color SUCCESS_MARKER{0.705f, 0.364f, 0.854f};
    static constexpr Color ERROR_MARKER{1, 0.62f, 0};

    static inline Ref<EEGHandler> instance;
    /// The length of the last free recording, in whole seconds.
    static inline float totalTimeRecorded = 0;
    /// Is told each fresh value. A subscriber takes the place of the one before.
    static inline GetEEGGraph getEEGGraph;

    /// The raw samples, channel after channel.
    std::array<float, HW_BUFFER_SIZE> EEGbuffer{};
    std::array<float, NUM_FREQBUFFER_SIZE> freqbuffer{};
    std::array<float, HW_BUFFER_SIZE> wavebuffer{};
    /// The accelerometer's x, y and z.
    std::array<float, 3> accbuffer{};
    /// Delta, theta, alpha, beta and gamma.
    std::array<float, NUM_FREQTYPES> EEG_FreqTypePower{};
    std::array<float, NUM_MENTALSTATES> EEG_MentalStateBuffer{};
    /// By channel; from the third message on, the smoothed value in all four.
    std::array<float, NUM_CHANNELS> EEG_Attention{};
    std::array<float, NUM_CHANNELS> mean{};
    /// Which channels had contact in the last raw message.
    std::array<bool, NUM_CHANNELS> chok{};
    /// How many had in each of the last ones, oldest first.
    std::array<int, NUM_SAMPLES_TO_TRACK> chokPastStatus{};

    // Each is set when a message of its kind has been stored whole.
    bool bufferReady = false;
    bool freqBufferReady = false;
    bool waveReady = false;
    bool freqTypePowerReady = false;
    bool mentalStateReady = false;
    /// The first reader takes it, with `EEG_ClearAttentionBuffer`. What comes in a pause is for no reader.
    bool attentionReady = false;

    /// The stream is wanted.
    bool b_startReceiving = false;
    /// The attention gate: the contact has been good enough for values to count.
    bool b_AttentionActivated = false;
    int EEG_colorCode = 0;
    /// Since then the headband has been connected, streaming and upright without any contact.
    float noSignalStartTime = 0;
    std::string PulvexBandMCUID;
    /// Both are told when that id arrives.
    StringRVoid mcuIDDonePassIn;
    VrV mcuIDDoneCallBack;
    /// Is told whenever a message has been stored whole in the buffer of that kind.
    graphRecorder writeRecordGraph;

    // The stream: stream.cpp

    void WhenCreated() override;
    void EveryFrame() override;
    void EEG_Start();
    void EEG_Stop();
    /// The plug-in begins a recording file.
    void EEG_StartSave();
    void EEG_StopRecording();
    void EEG_ResumeRecording();
    /// Forgets that the stream is on, without telling the plug-in.
    void ResetEEG();

    /// The headband lies the way it does on a head.
    bool IsUpright() const { return accbuffer[1] > 0; }
    /// At least one channel has contact.
    bool signalOK() const { return GoodChannels() > 0; }
    int GoodChannels() const;

    void EEG_ClearBuffer();
    void EEG_ClearAttentionBuffer();
    void EEG_ClearMentalStateBuffer();
    void EEG_ClearFreqTypePowerBuffer();
    void EEG_ClearWaveBuffer();
    void EEG_ClearFreqBuffer();
    void resetPulvexBandMCUID() { PulvexBandMCUID.clear(); }

    // The plug-in's messages: messages.cpp

    Handlers PluginHandlers() override;
    void EEG_GetData(const std::string& text);
    void EEG_GetFreqData(const std::string& text);
    void EEG_GetWaveData(const std::string& text);
    void EEG_GetAccXYZ(const std::string& text);
    void EEG_GetFreqTypePower(const std::string& text);
    void EEG_GetMentalStateData(const std::string& text);
    void EEG_ChangeColorCode(const std::string& text);
    void EEG_grabPulvexBandMCUID(const std::string& text);

    // Attention and the brain score: attention.cpp

    /// The highest channel of each of the last three messages, oldest first.
    std::vector<float> eegAttentionBackLog;
    /// Messages of the attention classifier, pauses left out, those of them that came through the gate, and the hits
    /// among these.
    int SVM_AttentionFrameCounter = 0;
    int SVM_Attention_counter = 0;
    int SVM_Attention_total = 0;
    /// Messages of the workload classifier, and those of them that found a load.
    int SVM_MWorkload_counter = 0;
    int SVM_MWorkload_total = 0;

    void EEG_GetAttention(const std::string& text);
    void EEG_GetSVM_Attention(const std::string& text);
    void EEG_GetSVM_MWorkload(const std::string& text);
    float HighestAttention() const;
    void ResetBrainScore();
    /// The gate was open for more than 30 % of the time since the reset.
    bool HasBrainScore() const;
    /// The whole percentage of hits since the reset, or 0 if there is none.
    float GetBrainScore() const;

    // The time line of a play: time_line.cpp

    /// It pauses and goes on with the app.
    void WhenPaused(bool paused) override;
    void initGraphTracking();
    void pauseGraphTracking();
    void resumeGraphTracking();
    void stopGraphTracking();
    /// Opens the next round.
    void increaseLevel();
    void writeToGraph(bool isAttention);
    /// The closing point.
    void writeToGraphAfter(bool isAttention);
    void writeInterestingToGraph(const std::string& eventName, int eventType, Color eventColor,
                                 bool collectForSessionEvents);

    // Rounds count from 1. What is written afterwards goes to the round that was read.
    auto grabAttentionGraphRound(uint32_t round) { return attentionGraphValues.Grab(round); }
    auto grabMentalWLGraphRound(uint32_t round) { return mentalWLGraphValues.Grab(round); }
    auto grabInterestingGraphRound(uint32_t round) { return interestingGraphValues.Grab(round); }
    const auto& grabFullAttentionGraph() const { return attentionGraphValues.All(); }
    const auto& grabFullMentalWLGraph() const { return mentalWLGraphValues.All(); }

    // The free recording and its playback: recording.cpp

    /// While it is set, the graphs show the buffers below in place of the live ones.
    bool playRecording = false;
    bool isPlaybackPaused = false;
    std::array<float, NUM_MENTALSTATES> EEG_MentalStateBufferRecord{};
    std::array<float, NUM_FREQTYPES> EEG_FreqTypePowerRecord{};
    std::array<float, HW_BUFFER_SIZE> EEGbufferRecord{};
    std::array<float, NUM_FREQBUFFER_SIZE> freqbufferRecord{};

    /// From now on each message's values go to the "Graph_" files in the data folder, in place of the last recording.
    void initRecording();
    void stopRecording();
    bool IsRecording() const;
    void playBack();
    void stopPlayBack();
    void pausePlayback() { isPlaybackPaused = true; }
    void resumePlayback() { isPlaybackPaused = false; }
    bool playingBack() const { return playRecording; }
    bool getPlaybackPause() const { return isPlaybackPaused; }
    /// Ends a recording or a playback, and leaves nothing that can be played. The files stay.
    static void ForgetRecording();

    // Each puts the next recorded values into their buffer, and gives false once there are none.
    bool loadEXEEGGraphValues();
    bool loadEXFreqGraphValues();
    bool loadABDTGraphValues(int type);
    bool loadMentalGraphValues(int type);

private:
    struct ValueFiles;

    /// The graphs of the four channels each ask for a block that holds all four, so every fourth call reads one.
    struct BlockReader {
        bool stillReading = true;
        int calls = 0;

        bool Load(GraphRecording& file, std::span<float> block);
    };

    ValueFiles& Recorded();
    void writeToGraphs(graphTypes type);
    void writeToMentalGraph();
    void writeToABDTGraph();
    void writeToEXGraph(bool isEEGBuffer);

    bool ValuesCount() const { return b_AttentionActivated && IsUpright(); }
    static void StorePlausible(const EEGMessage& message, std::span<float> buffer, bool keep);
    void JudgeContact();
    void UpdateGate();
    std::optional<float> SmoothedAttention() const;
    void WritePoint(bool isAttention, float attention);
    double SecondsTracked() const;

    GraphRounds<valueTime> attentionGraphValues;
    GraphRounds<valueTime> mentalWLGraphValues;
    GraphRounds<interesting> interestingGraphValues;
    /// Each pause moves it later.
    DateTime startingTime;
    std::optional<DateTime> pauseTime;
    bool pausedWithApp = false;
    /// While it is bound, attention and mental-state messages add points.
    graphReader writeGraph;

    std::shared_ptr<ValueFiles> valueFiles;
    BlockReader rawReader;
    BlockReader spectrumReader;
};
