#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/component.h"

/// Knows where recordings lie, keeps the index of those that have been sent, and tidies up after a log-in. The first
/// one lives through all scenes. Its routines are started on `Profile`, so that a log-out ends them.
class FileHandler : public Component {
public:
    static inline Ref<FileHandler> instance;
    /// The server had the file that `Profile::Download` asked for last.
    static inline bool b_downloaded = false;

    /// The folder of the plays' recordings, with a final slash.
    static std::string FILEPATH();
    /// The signed-in user's folder, with a final slash.
    static std::string PATH();
    /// The paths of the event files in `FILEPATH`, without their extension.
    static std::vector<std::string> ListRecordedPlays();

    /// What the index knows a file by: "|" and its name.
    static std::string KeyOf(const std::string& path);
    /// Notes in the index that the file of that key has been sent.
    static void AddFileInformation(const std::string& filename, int64_t gameResultId);
    static std::string GetUTCTimeString();

    /// Starts `ClearFiles` once a day, if the last ping reached the server.
    void CheckFiles();
    /// Recordings that the index calls sent but that are still here are deleted if the server has them, else sent.
    Routine ClearFiles();
    /// Sends the self-assessment recordings of the user's folder.
    Routine checkCGX();

    void WhenCreated() override;

private:
    Routine SettleLeftover(std::string basePath);

    /// Keys and result ids in the order of the index, as of the last check.
    std::vector<std::pair<std::string, int64_t>> fileInformation;
};
