#pragma once

#include <memory>
#include <string>

#include "engine/core/component.h"
#include "engine/core/worker.h"
#include "gameframework/events/track_event.h"

class EventFile;

/// The event recorder: writes the events of each timed play into a file on a thread of its own, and has the finished
/// file uploaded. It lives through scene changes. The thread is handed copies only, with the hand-over as its last job.
class TrackingDataClass : public Component {
public:
    static inline Ref<TrackingDataClass> instance;
    /// The base name of the latest event file. It stays after the upload.
    static inline std::string savedFileGameName;

    /// The folder of the event files, with a final slash.
    static std::string PATH();
    /// "01-005-03" for level 3 of game 5.
    static std::string GetGameInfo(int gameID, int level);
    /// The base name of a play that starts now: "20260314-093000-01-005-03".
    static std::string GetFileName(int gameID, int level);

    /// Begins a play's file.
    static void CreateHeader(int gameID, int level);
    /// Between `CreateHeader` and `SaveFile` these record the event and give it back; else they give an empty one.
    static TrackEvent AddEvent(uint32_t time, Event_Game game, TrackEventType type, uint32_t value);
    static TrackEvent AddEvent(uint32_t time, Event_Game game, TrackEventType type, std::vector<int16_t> values);
    /// Records whole lists at once, merged by time; of equal times the one listed later comes first. It writes short
    /// records, which a reader cannot tell from those of `AddEvent`: a play uses one or the other.
    static void SortTimeline(const std::vector<std::vector<TrackEvent>>& timelines);
    /// Hands the play over: its file gets a header with this count and is then uploaded.
    static void SaveFile(int numOfEvent);
    /// Ends a play that was not handed over. Its file stays as it is, without a header.
    static void ClearBuffer();

    void WhenCreated() override;
    void WhenQuit() override;

private:
    static TrackEvent Record(TrackEvent event);
    Routine UploadWhenWritten(std::string gameName);

    Worker thread{"event recorder"};
    /// Set during a play. Only the thread calls it.
    std::shared_ptr<EventFile> file;
};
