#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

/// How far each play that the signed-in user has sent since the app started has come, by its completion time.
/// Uploads overlap, so whatever acts on a play asks here and not the fields of `Profile` that tell of the latest one.
class PlayUploads {
public:
    // The outcomes of a result's upload.
    static constexpr int OPEN = -1;
    static constexpr int FAILED = 0;
    static constexpr int ACCEPTED = 1;
    /// A result that has no reply after so long has failed.
    static constexpr float PATIENCE_SECONDS = 5;

    struct Play {
        int outcome = OPEN;
        /// The server has answered whatever was sent of it last; see `WasAnswered`.
        bool answered = true;
        /// What the recordings are sent under; 0 while none is known.
        int64_t resultId = 0;
        /// 0 while the mental-state session waits in its file.
        std::optional<int64_t> sessionId;
        /// Of the recordings of a level that has just been played, until they have been sent.
        std::string baseName;
    };

    /// A local variable of each routine that sends something of a play. It goes however the routine ends.
    struct UnderWay {
        UnderWay() { ++underWay; }
        UnderWay(const UnderWay&) = delete;
        ~UnderWay() { --underWay; }
    };

    /// Makes the entry if there is none. Ask again after a wait.
    static Play& Of(const std::string& completedTime) { return plays[completedTime]; }
    static bool IsAccepted(const std::string& completedTime) { return Of(completedTime).outcome == ACCEPTED; }
    /// The completion time of the play whose recordings have that base name.
    static std::optional<std::string> Owning(const std::string& baseName) {
        for (const auto& [completedTime, play] : plays) {
            if (play.baseName == baseName) return completedTime;
        }
        return std::nullopt;
    }
    static bool IsAnyUnderWay() { return underWay > 0; }
    /// What is on its way to the server arrives all the same.
    static void Forget() { plays.clear(); }

private:
    static inline std::map<std::string, Play> plays;
    static inline int underWay = 0;
};
