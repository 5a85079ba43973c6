#pragma once

#include <cstdint>
#include <string>

#include "engine/storage/files.h"
#include "engine/text/numbers.h"

/// The ids under which recordings have still to be sent, each known by the path of its recordings without an extension.
/// A file beside them holds it, so that it outlasts the app.
class KeptResultIds {
public:
    /// 0 when none is kept.
    static int64_t Of(const std::string& basePath) {
        return Numbers::ParseInt64(Files::Read(FileOf(basePath)).value_or("")).value_or(0);
    }
    static void Keep(const std::string& basePath, int64_t id) { Files::Write(FileOf(basePath), std::to_string(id)); }
    static void Forget(const std::string& basePath) { Files::Delete(FileOf(basePath)); }

private:
    static std::string FileOf(const std::string& basePath) { return basePath + ".result"; }
};
