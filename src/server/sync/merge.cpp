// Giving each side the plays that it lacks. The work is spread over frames, since a year's plays may come at once.

#include <algorithm>
#include <map>
#include <span>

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
constexpr size_t STORED_PER_FRAME = 250;

using GameAndLevel = std::pair<int, int>;
/// The completion times of the plays of each game and level, the earliest first.
using Histories = std::map<GameAndLevel, std::vector<std::string_view>>;

Histories HistoriesOf(const std::vector<Gamescore>& stored, const std::vector<Gamescore>& arriving) {
    Histories histories;
    for (const auto* plays : {&stored, &arriving}) {
        for (const Gamescore& play : *plays) histories[{play.gameId, play.level}].push_back(play.completionDate);
    }
    for (auto& [level, history] : histories) std::ranges::sort(history);
    return histories;
}

/// Fills in what the server does not keep.
void Complete(Gamescore& play, const Histories& histories) {
    const auto& history = histories.at({play.gameId, play.level});
    play.index =
        static_cast<int>(std::ranges::lower_bound(history, std::string_view(play.completionDate)) - history.begin());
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
    Run storing = StartRoutine(StoreServerPlays(std::move(arriving), onDevice));
    co_await storing;
}

// Each row is stored with its final index and count, so that the app may end between any two frames.
Routine DatabaseHandler::StoreServerPlays(std::vector<Gamescore> plays, std::shared_ptr<const PlayList> onDevice) {
    co_await NextFrame();
    const Histories histories = HistoriesOf(onDevice->All(), plays);
    std::set<GameAndLevel> counted;
    for (size_t done = 0; done < plays.size(); done += STORED_PER_FRAME) {
        TellProgress(done, plays.size());
        co_await NextFrame();
        const auto share = std::span(plays).subspan(done, std::min(STORED_PER_FRAME, plays.size() - done));
        std::vector<Gamescore> rows(share.begin(), share.end());
        Db().Transaction([&] {
            for (Gamescore& row : rows) {
                Complete(row, histories);
                const GameAndLevel level{row.gameId, row.level};
                if (!counted.insert(level).second) continue;
                AddGameDataInstantly(static_cast<int>(histories.at(level).size()), row.gameId, row.level);
            }
            Db().InsertAll(rows);
        });
    }
}
