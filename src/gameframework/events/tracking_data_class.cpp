/*
 * Takes events from the game and passes them as jobs to one worker thread, which alone works on
 * the file. A play runs from `CreateHeader` through `AddEvent` or `SortTimeline` to `SaveFile` or
 * `ClearBuffer`. Whether `file` is set tells if a play is on, and without one the calls that
 * record or save do nothing. The upload is a routine on the main side that waits until the thread
 * has no more work.
 */
#include "gameframework/events/tracking_data_class.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "gameframework/events/event_file.h"
#include "server/profile.h"

std::string TrackingDataClass::PATH() { return Files::DataFolder() + "/"; }

std::string TrackingDataClass::GetGameInfo(int gameID, int level) {
    return fmt::format("01-{:03}-{:02}", gameID, level);
}

std::string TrackingDataClass::GetFileName(int gameID, int level) {
    return DateTime::Now().Format("yyyyMMdd-HHmmss-") + GetGameInfo(gameID, level);
}

void TrackingDataClass::WhenCreated() {
    // A scene may bring a second recorder. The first one stays, with its play and its jobs, and
    // the new one removes itself.
    if (instance) return object->Destroy();
    instance = this;
    object->KeepAcrossScenes();
}

// Without this wait the app could end while records are still on their way to the disk.
void TrackingDataClass::WhenQuit() { thread.Wait(); }

void TrackingDataClass::CreateHeader(int gameID, int level) {
    savedFileGameName = GetFileName(gameID, level);
    if (instance) instance->file = std::make_shared<EventFile>(PATH() + savedFileGameName + ".kvtx", DateTime::Now());
}

TrackEvent TrackingDataClass::AddEvent(uint32_t time, Event_Game game, TrackEventType type, uint32_t value) {
    return Record({.c_time = time, .gameType = game, .c_event = type, .value_1 = value, .b_singleInput = true});
}

TrackEvent TrackingDataClass::AddEvent(uint32_t time, Event_Game game, TrackEventType type,
                                       std::vector<int16_t> values) {
    return Record({.c_time = time, .gameType = game, .c_event = type, .multiValue = std::move(values)});
}

TrackEvent TrackingDataClass::Record(TrackEvent event) {
    if (!instance || !instance->file) return {};
    // The job holds the file itself and not the recorder's pointer. So `ClearBuffer` or the next
    // `CreateHeader` may change that pointer while earlier jobs still write to their own file.
    instance->thread.Post([file = instance->file, event] { file->Add(event); });
    return event;
}

void TrackingDataClass::SortTimeline(const std::vector<std::vector<TrackEvent>>& timelines) {
    if (!instance || !instance->file) return;
    std::vector<TrackEvent> merged;
    for (const std::vector<TrackEvent>& timeline : timelines) {
        // Each event goes in before the first that isn't earlier, so the lists needn't be sorted.
        // Times 10, 20 and then 10, 15 give 10, 10, 15, 20, with the second list's 10 in front.
        for (const TrackEvent& event : timeline)
            merged.insert(std::ranges::lower_bound(merged, event.c_time, {}, &TrackEvent::c_time), event);
    }
    instance->thread.Post([file = instance->file, merged] {
        for (const TrackEvent& event : merged) file->AddShort(event);
    });
}

void TrackingDataClass::ClearBuffer() {
    if (instance) instance->file.reset();
}

void TrackingDataClass::SaveFile(int numOfEvent) {
    if (!instance || !instance->file) return;
    // Taking the file out ends the play at once: later events are refused, and a second call does
    // nothing.
    std::shared_ptr<EventFile> finished = std::move(instance->file);
    // The regional servers take the file as far as it has been written.
    if (!Profile::instance || Profile::instance->b_SaveKVTX)
        instance->thread.Post([finished, numOfEvent] { finished->Finish(numOfEvent); });
    instance->StartRoutine(instance->UploadWhenWritten(savedFileGameName));
}

Routine TrackingDataClass::UploadWhenWritten(std::string gameName) {
    co_await NextFrame();
    // The closing job was posted before this routine began, so an idle thread has also run that
    // one. The name is a copy, because a new play may have replaced the shared one by now.
    co_await Until([&] { return thread.IsIdle(); });
    Log::Info("PATH IS {}", PATH());
    Log::Info("GameNAME IS {}", gameName);
    if (Profile::instance) Profile::instance->UploadFile(PATH() + "/" + gameName);
}
