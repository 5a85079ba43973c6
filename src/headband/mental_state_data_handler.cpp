/*
 * Gathers samples in three parallel lists and markers in one string, and posts both as a session.
 * Each upload first writes its two texts to a file named after the completion time, and deletes
 * that file once the server has accepted them. Loading such a file fills two strings and a flag
 * that the next save uses up, so a load belongs directly before its save. Uploads can overlap, and
 * a counter they share keeps the public flag set until the last has ended.
 */
#include "headband/mental_state_data_handler.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/text/date_time.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "headband/eeg_handler.h"
#include "records/util.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"

namespace {

// The placeholders stand without quotes because ToText writes each text as a JSON value, and the
// doubled braces print as single ones.
std::string SessionBody(const std::string& samples, const std::string& events) {
    return fmt::format(R"({{ "mentalState": {}, "sessionEvents": {} }})", Json(samples).ToText(),
                       Json(events).ToText());
}

}  // namespace

void MentalStateDataHandler::WhenCreated() {
    // A later copy removes its whole object and leaves the first one in place.
    if (instance) return object->Destroy();
    instance = this;
    object->KeepAcrossScenes();
}

void MentalStateDataHandler::InitializeMentalStateList() {
    // A file that has been loaded but not yet saved is left alone; only the present play is
    // forgotten.
    eegAttentionList.clear();
    eegRelaxationList.clear();
    eegMentalWorkloadList.clear();
    sessionEvents.clear();
}

void MentalStateDataHandler::CollectMentalStateData() {
    // Without a handler none of the lists grows, which keeps them equally long.
    if (!EEGHandler::instance) return;
    const auto& states = EEGHandler::instance->EEG_MentalStateBuffer;
    eegAttentionList.push_back(states[EEGHandler::ATTENTION]);
    eegRelaxationList.push_back(states[EEGHandler::RELAXATION]);
    eegMentalWorkloadList.push_back(states[EEGHandler::WORKLOAD]);
}

void MentalStateDataHandler::CollectSessionEvents(const std::string& text) {
    // The fallback file holds all markers on its second line, so a line break inside one would cut
    // off the rest on loading.
    sessionEvents += Strings::ReplaceAll(text, "\n", " - ");
}

std::string MentalStateDataHandler::SampleText() const {
    std::vector<std::string> samples;
    // Values of 0.5, 0.25 and 0.75 give "0.50,0.25,0.75": attention, relaxation, workload.
    // SampleText walks all lists by the length of the first.
    for (size_t i = 0; i < eegAttentionList.size(); ++i) {
        samples.push_back(fmt::format("{},{},{}", Numbers::Format(eegAttentionList[i], "N2"),
                                      Numbers::Format(eegRelaxationList[i], "N2"),
                                      Numbers::Format(eegMentalWorkloadList[i], "N2")));
    }
    return Strings::Join(samples, "|");
}

std::string MentalStateDataHandler::FallBackPath(const std::string& datetimeCompleted) {
    // The time may have come from the server, and must not lead out of the folder.
    return Files::InDataFolder(Files::NameOf(Strings::ReplaceAll(datetimeCompleted, ":", "-") + ".ms"));
}

std::vector<std::string> MentalStateDataHandler::ListKeptSessions() {
    std::vector<std::string> times;
    for (const std::string& path : Files::List(Files::DataFolder())) {
        if (!path.ends_with(".ms")) continue;
        const std::string name = Files::NameOf(path);
        // Undoes FallBackPath: the name up to its first dot is read with hyphens in the time, as
        // in 10-20-30 for 10:20:30. A name that does not fit is passed over.
        const auto completed = DateTime::ParseExact(name.substr(0, name.find('.')), "yyyy-MM-ddTHH-mm-ssZ");
        if (completed) times.push_back(completed->Format(UTC_TIME_FORMAT));
    }
    return times;
}

bool MentalStateDataHandler::LoadFallBackFile(const std::string& datetimeCompleted) {
    std::optional<std::string> text = Files::Read(FallBackPath(datetimeCompleted));
    if (!text) return false;
    std::vector<std::string> lines = Strings::Lines(*text);
    // Pads a short file with empty lines and drops surplus ones, so both indexes below exist.
    lines.resize(2);
    mentalstateString = lines[0];
    sessioneventsString = lines[1];
    loadedFromFile = true;
    return true;
}

Run MentalStateDataHandler::SaveMentalStateData(const std::string& datetimeCompleted) {
    // Taking the texts out empties the members, so the next save does not send them again.
    std::string samples = std::exchange(mentalstateString, "");
    std::string events = std::exchange(sessioneventsString, "");
    // The exchange stands first so that the flag is cleared on every save. A loaded file with two
    // empty lines thus still counts as loaded, and the present play is not sent in its name.
    if (!std::exchange(loadedFromFile, false) && samples.empty() && events.empty()) {
        samples = SampleText();
        // "3.5,Crash|7.0,Jump|" loses its last bar. If there are only bars or nothing, the search
        // gives npos, which plus one is 0, and the result is empty.
        events = sessionEvents.substr(0, sessionEvents.find_last_not_of('|') + 1);
    }
    return StartRoutine(UploadMentalStateData(Strings::Trim(samples), Strings::Trim(events), datetimeCompleted));
}

// The texts are taken by value because the routine goes on after its caller's strings are gone.
Routine MentalStateDataHandler::UploadMentalStateData(std::string dataList, std::string events,
                                                      std::string datetimeCompleted) {
    const std::string file = FallBackPath(datetimeCompleted);
    // With nothing to send, a file left under this time is removed too, and no session id is
    // reported.
    if (dataList.empty() && events.empty()) {
        Files::Delete(file);
        co_return;
    }
    // Beforehand, since the app may end while it waits.
    Files::Write(file, dataList + "\n" + events + "\n");
    Ref<HTTP> http = object->Add<HTTP>();
    Request reply = http->POST(Profile::instance->url, Profile::API_UPLOADMENTALSTATESESSION,
                               SessionBody(dataList, events), Profile::instance->GetAPIHeader(), true);
    UploadingMentalStateData = ++uploads > 0;
    // Counts real frame time, and gives up after 15 seconds even if the request is still open.
    for (float waited = 0; !reply.IsDone() && waited < WAIT_TIMEOUT; waited += Clock::RealFrameTime())
        co_await NextFrame();

    if (!reply.IsDone() || !WasAccepted(reply)) {
        Log::Warning("The mental-state session of {} is kept for later: {}", datetimeCompleted,
                     reply.IsDone() ? reply.Error() : "no reply");
        Profile::instance->TakeSessionId(datetimeCompleted, KEPT_IN_FILE);
    } else {
        // Acceptance alone decides about the file; an answer without a numeric id still deletes
        // it.
        Files::Delete(file);
        const Json answer = ReplyJson(reply);
        if (answer["id"].IsNumber()) Profile::instance->TakeSessionId(datetimeCompleted, answer["id"].AsInt64());
    }
    // Its watcher is stopped first, so that giving up does not count as a lost connection.
    http->StopAllRoutines();
    http->DestroyComponent();
    reply.Abort();
    UploadingMentalStateData = --uploads > 0;
}
