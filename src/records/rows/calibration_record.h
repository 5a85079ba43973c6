#pragma once

#include "engine/database/table.h"

/// One calibration of the headband's mental-state reading.
struct CalibrationRecord {
    /// The server's id, once there is one.
    std::optional<int> CalibrationId;
    std::string DateTimeCreated;
    int UserID = 0;
    std::string MentalState;
    std::string CalibrationScene;
    float RemappedMax = 0;
    float RemappedMin = 0;
    float RemappedThreshold = 0;
    std::string RemappingData;
    std::optional<int> MentalStateSessionId;
    int UploadStatus = 0;
    /// The name of the mental-state session's file.
    std::string MSSFile;

    TABLE_ROW(CalibrationRecord, CalibrationId, DateTimeCreated, UserID, MentalState, CalibrationScene, RemappedMax,
              RemappedMin, RemappedThreshold, RemappingData, MentalStateSessionId, UploadStatus, MSSFile)
};
