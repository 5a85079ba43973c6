/*
 * Records incoming values in files and plays them back. While recording, writeToGraphs is
 * subscribed to writeRecordGraph, which the message handlers call after filling a buffer; it
 * writes the buffer that fits the type. Playback opens the same files for reading, and the load
 * methods move through them into separate Record buffers, so live values are not overwritten. Both
 * directions share the GraphRecording objects that Recorded() holds.
 */
#include "engine/storage/files.h"
#include "engine/text/numbers.h"
#include "headband/eeg/graph_recording.h"
#include "headband/eeg_handler.h"

/// The eleven files, by the index of what they hold.
struct EEGHandler::ValueFiles {
    // The position decides: file i gets EEG_MentalStateBuffer[i]. Reordering the names would make
    // existing recordings play back as other values.
    static constexpr std::array mentalGraphNames{"Graph_Attention", "Graph_Stress", "Graph_Relaxation",
                                                 "Graph_MentalWorkload"};
    static constexpr std::array ABDTGraphNames{"Graph_Delta", "Graph_Theta", "Graph_Alpha", "Graph_Beta",
                                               "Graph_Gamma"};
    static constexpr std::array EXGraphNames{"Graph_EEGBuffer", "Graph_FreqBuffer"};
    static constexpr int RAW = 0;
    static constexpr int SPECTRUM = 1;

    // The sizes come from the name lists. The writing loops run to NUM_MENTALSTATES and
    // NUM_FREQTYPES, which must not exceed them.
    std::array<GraphRecording, mentalGraphNames.size()> recordMentalGraph;
    std::array<GraphRecording, ABDTGraphNames.size()> recordABDTGraph;
    std::array<GraphRecording, EXGraphNames.size()> recordEXGraph;

    /// Calls `use(file, name)`.
    void ForEach(auto use) {
        for (size_t i = 0; i < recordMentalGraph.size(); ++i) use(recordMentalGraph[i], mentalGraphNames[i]);
        for (size_t i = 0; i < recordABDTGraph.size(); ++i) use(recordABDTGraph[i], ABDTGraphNames[i]);
        for (size_t i = 0; i < recordEXGraph.size(); ++i) use(recordEXGraph[i], EXGraphNames[i]);
    }
};

EEGHandler::ValueFiles& EEGHandler::Recorded() {
    // Made at first use. The shared pointer takes its deleter from here, so code elsewhere needs
    // no more than the declaration of ValueFiles.
    if (!valueFiles) valueFiles = std::make_shared<ValueFiles>();
    return *valueFiles;
}

void EEGHandler::initRecording() {
    Recorded().ForEach([](GraphRecording& file, const char* name) { file.initFile(Files::DataFolder(), name); });
    // Subscribed only after the files are open, so that the first values have somewhere to go.
    writeRecordGraph += {this, &EEGHandler::writeToGraphs};
}

void EEGHandler::stopRecording() {
    // Unsubscribed first, so that no value is written to a closed file.
    writeRecordGraph -= {this, &EEGHandler::writeToGraphs};
    Recorded().ForEach([](GraphRecording& file, const char*) { file.closeFile(); });
}

bool EEGHandler::IsRecording() const { return writeRecordGraph.Count() > 0; }

void EEGHandler::writeToGraphs(graphTypes type) {
    if (type == graphTypes::MENTALWORKLOAD) return writeToMentalGraph();
    if (type == graphTypes::ABDT) return writeToABDTGraph();
    // What remains is the raw signal or the spectrum.
    writeToEXGraph(type == graphTypes::EXEEG);
}

void EEGHandler::writeToMentalGraph() {
    for (int i = 0; i < NUM_MENTALSTATES; ++i)
        Recorded().recordMentalGraph[i].writeToFile(Numbers::ToText(EEG_MentalStateBuffer[i]));
}

void EEGHandler::writeToABDTGraph() {
    for (int i = 0; i < NUM_FREQTYPES; ++i)
        Recorded().recordABDTGraph[i].writeToFile(Numbers::ToText(EEG_FreqTypePower[i]));
}

void EEGHandler::writeToEXGraph(bool isEEGBuffer) {
    GraphRecording& file = Recorded().recordEXGraph[isEEGBuffer ? ValueFiles::RAW : ValueFiles::SPECTRUM];
    // A message adds the whole buffer, a value a line, with nothing between blocks. Playback stays
    // in step only if its Record buffer is just as long.
    for (float value : isEEGBuffer ? std::span<float>(EEGbuffer) : std::span<float>(freqbuffer))
        file.writeToFile(Numbers::ToText(value));
}

void EEGHandler::playBack() {
    // Load clears stillReading at the end of a file; without setting it again a second playback
    // would give nothing.
    playRecording = rawReader.stillReading = spectrumReader.stillReading = true;
    Recorded().ForEach([](GraphRecording& file, const char* name) { file.assignLogPath(Files::DataFolder(), name); });
}

void EEGHandler::stopPlayBack() {
    // The pause ends as well, or the next playback would begin paused.
    playRecording = isPlaybackPaused = false;
    Recorded().ForEach([](GraphRecording& file, const char*) { file.closePersistentFile(); });
}

void EEGHandler::ForgetRecording() {
    // The recorded time is reset even when there is no handler.
    if (instance) {
        instance->stopRecording();
        instance->stopPlayBack();
    }
    totalTimeRecorded = 0;
}

bool EEGHandler::BlockReader::Load(GraphRecording& file, std::span<float> block) {
    // One block serves NUM_CHANNELS calls: with four channels, calls 0, 4 and 8 read from the file
    // and those between find the block already loaded. A failed read is not counted, and later
    // calls return false until playBack.
    if (stillReading && calls % NUM_CHANNELS == 0) stillReading = file.readPersistentFile(block);
    if (stillReading) ++calls;
    return stillReading;
}

bool EEGHandler::loadEXEEGGraphValues() {
    return rawReader.Load(Recorded().recordEXGraph[ValueFiles::RAW], EEGbufferRecord);
}

bool EEGHandler::loadEXFreqGraphValues() {
    return spectrumReader.Load(Recorded().recordEXGraph[ValueFiles::SPECTRUM], freqbufferRecord);
}

bool EEGHandler::loadABDTGraphValues(int type) {
    // Takes one value a call, so each type moves through its own file. A type out of range makes
    // at() throw.
    return Recorded().recordABDTGraph.at(type).readPersistentFile(EEG_FreqTypePowerRecord.at(type));
}

bool EEGHandler::loadMentalGraphValues(int type) {
    return Recorded().recordMentalGraph.at(type).readPersistentFile(EEG_MentalStateBufferRecord.at(type));
}
