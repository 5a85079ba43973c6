#pragma once

#include <string>

#include "engine/text/date_time.h"

struct TrackEvent;

/// The event file of one play, as the recorder's thread writes it. All numbers are big-endian.
///
///     header, 32 bytes    "KVTX01", start time as the number MMddyyyyHHmmss (8), 32 16 16 32, count (2), 12 spaces
///     record, 34 bytes    milliseconds (4), game code (4), event type (2), one value (4) or 24 values (1 each)
///
/// The header is all zeros until the play is finished.
class EventFile {
public:
    EventFile(std::string filePath, DateTime localStart);

    /// Every second record takes both to the disk. After a failure they are only kept for `Finish`.
    void Add(const TrackEvent& event);
    /// The same with a short record: the first 14 bytes of one with a single value, and "00".
    void AddShort(TrackEvent event);
    /// Writes the whole file with its header. Where that fails no file is left, so that none goes out without one.
    void Finish(int numOfEvent);

private:
    void Append(const std::string& record);
    std::string Header(int numOfEvent) const;

    std::string path;
    DateTime start;
    std::string records;
    size_t bytesWritten = 0;
    bool writeFailed = false;
};
