// The game catalogue in every language, and the training programmes.

#include <map>

#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "server/catalogue_files.h"
#include "standins/server/server_content.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

/// Of a line such as: Tile Pairs,"Clear the board, pair by pair.",0,0,0,1,0
Json CatalogueEntry(size_t id, const std::string& line) {
    // Splitting the example at its quotes gives "Tile Pairs,", the description and ",0,0,0,1,0".
    // Commas inside the description do no harm, since only the third part is split at commas. A
    // line without quotes makes at() throw.
    const std::vector<std::string> parts = Strings::Split(line, '"');
    Json game =
        Json::Object({{"id", id}, {"titleLabel", Strings::Trim(parts.at(0), ",")}, {"descriptionLabel", parts.at(1)}});
    const std::vector<std::string> values = Strings::Split(Strings::Trim(parts.at(2), ","), ',');
    for (size_t i = 0; i < std::size(CATALOGUE_COMPONENTS); ++i) {
        game.Set(CATALOGUE_COMPONENTS[i], Numbers::ParseInt(values.at(i)));
    }
    return game;
}

ServerReply GameList(const CatalogueFile& file) {
    Json games = Json::Array();
    // The id is the line's place counted from 1, so the files of all languages must list the games
    // in one order.
    for (const std::string& line : Strings::Lines(file.PackagedCopy()))
        games.Add(CatalogueEntry(games.Size() + 1, line));
    return ServerReply::Ok(games);
}

/// For each day its pairs of game and level offset. The family's games take turns.
Json Schedule(const Json& games, const Json& intensity) {
    Json days = Json::Array();
    // Runs on from day to day. With three games and two a day, the first day gets games 0 and 1,
    // the second 2 and 0. The list must not be empty, or the remainder would divide by zero.
    size_t turn = 0;
    for (int day = 0; day < intensity["days"].AsInt(); ++day) {
        Json sessions = Json::Array();
        for (int i = 0; i < intensity["gamesPerDay"].AsInt(); ++i) {
            sessions.Add(Json::Array({games[turn++ % games.Size()], intensity["levelsBelowOwn"]}));
        }
        days.Add(std::move(sessions));
    }
    return days;
}

/// Every family in every intensity.
ServerReply Programmes(const Json& plan) {
    Json programmes = Json::Array();
    for (const Json& family : plan["families"].Items()) {
        // Starts again for each family, while the id runs through. Two families in three
        // intensities get ids 1 to 6 and difficulties 1, 2, 3, 1, 2, 3.
        int difficulty = 0;
        for (const Json& intensity : plan["intensities"].Items()) {
            programmes.Add(Json::Object({{"id", programmes.Size() + 1},
                                         {"name", family["name"].AsString() + "-" + intensity["name"].AsString()},
                                         {"description", family["description"]},
                                         {"difficulty", ++difficulty},
                                         {"duration", intensity["days"]},
                                         {"sessions", Schedule(family["games"], intensity)}}));
        }
    }
    return ServerReply::Data(programmes);
}

}  // namespace

void AddCatalogueRoutes(ServerRouter& router) {
    std::map<std::string, ServerReply> gameLists;
    // Built once, when the routes are added, so a malformed line shows at the start and not at a
    // request.
    for (const CatalogueFile& file : CATALOGUE_FILES) gameLists[file.language] = GameList(file);

    using enum ServerRouter::Access;
    router.Add("GET", "/api/common/queryGameList", SignedIn, [gameLists](const Call& call) {
        const std::string language = call.request.Field("lang");
        // An unknown language gets the English list, so CATALOGUE_FILES must have an "en".
        return gameLists.at(gameLists.contains(language) ? language : "en");
    });
    router.Add("GET", "/api/trainingProgrammes", SignedIn,
               [plan = ServerContent("programmes.json")](const Call&) { return Programmes(plan); });
}
