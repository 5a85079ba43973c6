#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/component.h"

/// Collects a play's mental-state samples and markers, and sends them as the session that its result refers to. A
/// session that does not reach the server waits in a file. The first one lives through all scenes.
///
///     recorder->LoadFallBackFile(completed);  // only for an earlier play; without a file there is nothing to send
///     Run saving = recorder->SaveMentalStateData(completed);
///     co_await saving;
class MentalStateDataHandler : public Component {
public:
    static constexpr float WAIT_TIMEOUT = 15;
    /// In the place of the id of a session that waits in its file.
    static constexpr int64_t KEPT_IN_FILE = 0;

    static inline Ref<MentalStateDataHandler> instance;

    /// Equally long; the samples at one index were taken together.
    std::vector<float> eegAttentionList;
    std::vector<float> eegRelaxationList;
    std::vector<float> eegMentalWorkloadList;
    /// "3.5,Crash|7.0,Jump|".
    std::string sessionEvents;
    /// The two lines of the file loaded last, until they are saved.
    std::string mentalstateString;
    std::string sessioneventsString;
    /// At least one upload is under way.
    bool UploadingMentalStateData = false;

    void InitializeMentalStateList();
    /// Takes one sample of the EEG handler's values.
    void CollectMentalStateData();
    void CollectSessionEvents(const std::string& text);

    /// Where the session of the play completed at that time waits.
    static std::string FallBackPath(const std::string& datetimeCompleted);
    /// The completion times of all plays, whoever's they are, that have such a file.
    static std::vector<std::string> ListKeptSessions();
    /// Has the next save send that play's file, and nothing of the present play. False if there is none. The file stays
    /// until the server has the session.
    bool LoadFallBackFile(const std::string& datetimeCompleted);
    /// Starts the upload of the loaded file, or else of the present play.
    Run SaveMentalStateData(const std::string& datetimeCompleted);
    /// Tells `Profile::TakeSessionId` the outcome, unless there was nothing to send or the server named no id.
    Routine UploadMentalStateData(std::string dataList, std::string events, std::string datetimeCompleted);

    void WhenCreated() override;

private:
    std::string SampleText() const;

    bool loadedFromFile = false;
    int uploads = 0;
};
