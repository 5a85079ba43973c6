// Giving each side the plays that it lacks. The work is spread over frames, since a year's plays may come at once.

#include <algorithm>

#include "engine/core/log.h"
#include "engine/database/database.h"
#include "engine/math/maths.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "server/sync/play_list.h"
#include "server/uploads/play_uploads.h"

namespace {

constexpr size_t COMPARED_PER_FRAME = 2000;
constexpr ptrdiff_t STORED_PER_FRAME = 250;

/// The server does not keep it.
void AddBehaviourScore(Gamescore& play) {
    play.behaviourScore = MainGame::CalculateBehaviourScore(play.gameId, play.behaviourAttentionScore,
                                                            play.behaviourMemoryScore, play.behaviourDecisionScore,
                                                            play.behaviourSpatialScore, play.behaviourMultiTaskScore);
}

void TellProgress(size_t done, size_t of) {
    DatabaseHandler::synchronising(Ratio(static_cast<float>(done), static_cast<float>(of)));
}

}  // namespace

Routine DatabaseHandler::syncHashTableBinarySearch(std::shared_ptr<const PlayList> onServer,
                                                   std::shared_ptr<const PlayList> onDevice) {
    size_t compared = 0;
    bool isAnswered = true;
    for (Gamescore play : onDevice->All()) {
        if (++compared % COMPARED_PER_FRAME == 0) co_await NextFrame();
        // Without an answer to one, each of the others would keep the user waiting as long.
        if (!isAnswered || !onDevice->IsMissingIn(*onServer, play)) continue;
        // The offline queue may have sent it since the server's list was read.
        if (PlayUploads::IsAccepted(play.completionDate)) continue;
        Log::Warning("WARNING!! LOCAL DATABASE HAS SOMETHING THAT SERVER DOESN'T HAVE{}", play.ToString());
        TellProgress(compared, onDevice->All().size());
        using enum Profile::BehaviourInfo;
        const bool wasSentBefore = std::exchange(play.uploadStatus, 0) == 1;
        Run sending = Profile::instance->ResendPlay(play, wasSentBefore ? LeftOut : Sent);
        co_await sending;
        isAnswered = PlayUploads::Of(play.completionDate).answered;
    }

    std::vector<Gamescore> arriving;
    for (const Gamescore& play : onServer->All()) {
        if (++compared % COMPARED_PER_FRAME == 0) co_await NextFrame();
        if (onServer->IsMissingIn(*onDevice, play)) arriving.push_back(play);
    }
    Run storing = StartRoutine(StoreServerPlays(std::move(arriving)));
    co_await storing;
}

// After each frame the numbers of all plays are right, so that the app may end between any two.
Routine DatabaseHandler::StoreServerPlays(std::vector<Gamescore> plays) {
    std::ranges::stable_sort(plays, {}, &Gamescore::gameId);
    for (auto rest = plays.begin(); rest != plays.end();) {
        TellProgress(rest - plays.begin(), plays.size());
        co_await NextFrame();
        const int gameId = rest->gameId;
        const auto gameEnd = std::ranges::upper_bound(rest, plays.end(), gameId, {}, &Gamescore::gameId);
        const auto shareEnd = rest + std::min(gameEnd - rest, STORED_PER_FRAME);
        std::vector<Gamescore> share(rest, shareEnd);
        std::ranges::for_each(share, AddBehaviourScore);
        Db().Transaction([&] {
            Db().InsertAll(share);
            NumberPlays(gameId);
        });
        rest = shareEnd;
    }
    AwaitAllPlays(false);
}
