#pragma once

#include "engine/core/component.h"

/// Sends the user to where a newer version of the app is to be had.
class DownloadApplication : public Component {
public:
    /// The app itself goes back to the log-in.
    void downloadApp();
};
