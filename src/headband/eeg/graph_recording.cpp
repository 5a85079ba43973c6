/*
 * Keeps numbers in a text file, one a line. Writing runs from initFile to closeFile, and reading
 * from assignLogPath until a value cannot be read.
 */
#include "headband/eeg/graph_recording.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "headband/eeg/eeg_message.h"

void GraphRecording::initFile(const std::string& path, const std::string& name) {
    logPath = Files::Join(path, name);
    // A stream would make one that others can read, and keep the rights of an older one.
    Files::Delete(logPath);
    Files::Append(logPath, "");
    // Opening the file that now exists keeps the rights it was created with.
    sw = std::ofstream(logPath);
}

void GraphRecording::closeFile() {
    // Asked before close(), which itself sets the fail state on a stream that was never opened.
    const bool wasBegun = sw.is_open() || sw.fail();
    sw.close();
    if (wasBegun && sw.fail()) Log::Warning("The value file {} could not be written", Files::NameOf(logPath));
    // Otherwise that fail state would look like a begun file at the next call.
    sw.clear();
}

void GraphRecording::assignLogPath(const std::string& path, const std::string& name) {
    // Values still in the writer's buffer must reach the file before it is read.
    closeFile();
    logPath = Files::Join(path, name);
    sr = std::ifstream(logPath);
    if (!sr.is_open()) Log::Warning("The value file {} is missing", name);
}

bool GraphRecording::readPersistentFile(std::span<float> values) {
    if (!sr.is_open()) return false;
    std::string line;
    for (size_t i = 0; i < values.size(); ++i) {
        // A last line without its line break is not trusted: "12" may be the beginning of "12.5".
        const bool isWholeLine = std::getline(sr, line).good();
        if (const auto value = EEGMessage::Decimal(line); value && isWholeLine) {
            values[i] = *value;
            continue;
        }
        // An end right before a block's first value is the normal end of the file and is not
        // logged.
        if (isWholeLine || i > 0 || !line.empty())
            Log::Warning("The value file {} is {}", Files::NameOf(logPath), isWholeLine ? "damaged" : "cut off");
        closePersistentFile();
        return false;
    }
    return true;
}
