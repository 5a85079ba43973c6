/*
 * Encodes events as binary records and collects them in memory, while what has gathered is
 * appended to the disk from time to time. `Finish` doesn't build on those pieces: it writes the
 * file anew from memory, with the real header. A failed append therefore loses nothing as long as
 * the play is finished.
 */
#include "gameframework/events/event_file.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "gameframework/events/track_event.h"

namespace {

constexpr size_t HEADER_SIZE = 32;
constexpr size_t RECORD_SIZE = 34;
constexpr size_t SINGLE_VALUE_END = 14;
// One full record of 34 bytes waits, and two make 68 and are written. Of the short ones with 16
// bytes, the fourth sets off the writing.
constexpr size_t MOST_BYTES_WAITING = 50;

// The highest byte comes first, and what doesn't fit is cut off: 258 in two bytes is 1, 2.
std::string BigEndian(uint64_t value, int byteCount) {
    std::string bytes;
    for (int i = byteCount - 1; i >= 0; --i) bytes += static_cast<char>(value >> (8 * i));
    return bytes;
}

std::string Encode(const TrackEvent& event) {
    std::string record = BigEndian(event.c_time, 4);
    record += NameOf(event.gameType);
    record += BigEndian(static_cast<uint16_t>(event.c_event), 2);
    if (event.b_singleInput) {
        record += BigEndian(event.value_1, 4);
    } else {
        for (int16_t value : event.multiValue) record += static_cast<char>(value);
    }
    // Lists take whatever length they have up to here. With 5 values, 19 zeros are added; of 30
    // values, the last 6 are cut off.
    record.resize(RECORD_SIZE, '\0');
    return record;
}

}  // namespace

EventFile::EventFile(std::string filePath, DateTime localStart) : path(std::move(filePath)), start(localStart) {}

void EventFile::Add(const TrackEvent& event) { Append(Encode(event)); }

void EventFile::AddShort(TrackEvent event) {
    event.b_singleInput = true;
    Append(Encode(event).substr(0, SINGLE_VALUE_END) + "00");
}

void EventFile::Append(const std::string& record) {
    records += record;
    if (writeFailed || records.size() - bytesWritten <= MOST_BYTES_WAITING) return;

    // The first write puts 32 zeros in front, which hold the header's place. Later ones append
    // only what is new.
    writeFailed = bytesWritten == 0 ? !Files::Write(path, std::string(HEADER_SIZE, '\0') + records)
                                    : !Files::Append(path, std::string_view(records).substr(bytesWritten));
    bytesWritten = records.size();
}

void EventFile::Finish(int numOfEvent) {
    if (Files::Write(path, Header(numOfEvent) + records)) return;
    Log::Error("The event file {} could not be completed and is given up", Files::NameOf(path));
    Files::Delete(path);
}

std::string EventFile::Header(int numOfEvent) const {
    // Read as a number, the start loses a leading zero of its month. The fields make 20 bytes, and
    // spaces fill up the other 12.
    std::string header = "KVTX01" + BigEndian(std::stoull(start.Format("MMddyyyyHHmmss")), 8) + "\x32\x16\x16\x32" +
                         BigEndian(numOfEvent, 2);
    header.resize(HEADER_SIZE, ' ');
    return header;
}
