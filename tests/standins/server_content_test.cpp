/*
 * Checks the lists, training programmes and notices that the server hands out, mostly against each
 * other and against the game's own tables. Each test fetches JSON and walks through it, with size
 * checks ahead of the loops so that an empty reply can't pass unnoticed.
 */
#include <algorithm>
#include <set>

#include "gameframework/catalogue/game_catalogue.h"
#include "records/behaviour/behaviour_tracking_game_class.h"
#include "records/behaviour/generic_behaviour_table.h"
#include "tests/support/server_test_base.h"

namespace {

using ServerContents = ServerTestBase;

TEST_F(ServerContents, FormListsHaveTheSameCodesInBothLanguagesAndEveryCountryHasCities) {
    for (std::string list : {"educations", "occupations", "countries"}) {
        const Json english = JsonOf(PostForm("/registration/" + list, {{"lang", "en"}}));
        const Json chinese = JsonOf(PostForm("/registration/" + list, {{"lang", "zh_CN"}}));
        ASSERT_GT(english.Size(), 5u);
        for (size_t i = 0; i < english.Size(); ++i) {
            // The fallbacks are chosen so that gaps fail: a code missing on both sides compares
            // "none" with another default, and a missing Chinese label falls back to the English
            // one, which must differ.
            EXPECT_EQ(english[i]["code"].AsString("none"), chinese[i]["code"].AsString());
            EXPECT_NE(english[i]["label"].AsString(), chinese[i]["label"].AsString(english[i]["label"].AsString()));
        }
    }
    const Json countries = JsonOf(PostForm("/registration/countries", {}));
    for (const Json& country : countries.Items()) {
        const std::string code = country["code"].AsString();
        // The request is handed straight to the server object, with the country as a form field.
        // An empty list of cities fails as well, since its first entry has no label.
        ServerReply cities = server.Answer({"POST", "/registration/cities", {}, {}, {{"country", code}}});
        EXPECT_TRUE(Json::Parse(cities.body).value()[0]["label"].IsString()) << code;
    }
}

TEST_F(ServerContents, ProgrammesUseOnlyGamesThatReportToATrainingAndNeedNoHeadband) {
    std::set<int> reporting;
    for (const GenericBehaviourTable* table : BehaviourTrackingGameClass::Tables()) reporting.insert(table->GameId());
    for (const GameCatalogue::Game& game : GameCatalogue::Games()) {
        // What remains in the set are games that have a behaviour table and can be played without
        // the headband.
        if (game.needsHeadband) reporting.erase(game.id);
    }
    const Json reply = JsonOf(Get("/api/trainingProgrammes", NewUser("ann@example.org")));
    ASSERT_EQ(reply["data"].Size(), 15u);
    for (const Json& programme : reply["data"].Items()) {
        EXPECT_LE(programme["sessions"].Size(), 56u) << "a training record has room for 56 days";
        for (const Json& day : programme["sessions"].Items()) {
            std::set<int> games;
            for (const Json& session : day.Items()) games.insert(session[0].AsInt());
            // A set drops duplicates: a day with games 3, 5 and 3 gives 2 against 3 sessions.
            // Being sorted, both sets also meet what std::ranges::includes requires.
            EXPECT_EQ(games.size(), day.Size()) << "a game comes twice in a day of " << programme["name"].ToText();
            EXPECT_TRUE(std::ranges::includes(reporting, games));
        }
    }
}

TEST_F(ServerContents, NoticesComeNewestFirstWhenAskedSo) {
    const Json reply = JsonOf(Get("/api/common/activeNotices?sort=startDate&order=desc", NewUser("ann@example.org")));
    ASSERT_GE(reply["data"].Size(), 2u);
    // Dates are compared as text, which follows time only if they are written year first with
    // fixed widths. Two equal dates would fail.
    EXPECT_GT(reply["data"][0]["startDate"].AsString(), reply["data"][1]["startDate"].AsString());
}

}  // namespace
