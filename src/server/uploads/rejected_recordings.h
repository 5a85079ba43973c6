#pragma once

#include <string>

#include "engine/storage/files.h"

/// The plays whose recordings the server has rejected, each known by the path of its recordings without an extension.
/// Such a play's result is looked for once more, in case its id was at fault. If the recordings are rejected again, or
/// no id is to be had, the play is finished, and they stay on the device. A file beside them marks them, so that this
/// outlasts the app.
class RejectedRecordings {
public:
    static bool Has(const std::string& basePath) { return Files::Exists(MarkOf(basePath)); }
    static void Add(const std::string& basePath) { Files::Write(MarkOf(basePath), ""); }
    static void Remove(const std::string& basePath) { Files::Delete(MarkOf(basePath)); }

private:
    static std::string MarkOf(const std::string& basePath) { return basePath + ".rejected"; }
};
