#pragma once

#include <fstream>
#include <span>
#include <string>

/// One of the files of a free recording: a value a line, written while recording and read while playing back. What is
/// missing, cut off or damaged is logged and ends the reading.
class GraphRecording {
public:
    /// Creates the file, or empties it.
    void initFile(const std::string& path, const std::string& name);
    void writeToFile(const std::string& text) { sw << text << '\n'; }
    void closeFile();

    /// Opens the file for reading.
    void assignLogPath(const std::string& path, const std::string& name);
    /// Whether all of them could be read.
    bool readPersistentFile(std::span<float> values);
    bool readPersistentFile(float& value) { return readPersistentFile({&value, 1}); }
    void closePersistentFile() { sr.close(); }

private:
    std::string logPath;
    std::ofstream sw;
    std::ifstream sr;
};
