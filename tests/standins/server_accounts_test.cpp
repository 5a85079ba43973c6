/*
 * Takes accounts through sign-up, login, update, logout and password change by sending requests to
 * a local server and reading its replies. A login yields a token, which later requests present to
 * reach the account. Refusals show up as an HTTP status, as a code in the JSON reply or, from
 * LogIn, as an empty token.
 */
#include <gmock/gmock.h>

#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "tests/support/server_test_base.h"

namespace {

using testing::HasSubstr;

constexpr const char* USER_INFO = "/api/common/getCurrentUserInfo";
constexpr const char* UPDATE = "/api/common/updateUserInfo";

using ServerAccounts = ServerTestBase;

// The body is not strict JSON: it has True and False with capitals, and isMale as a quoted word.
// The profile must come back normalised, with the address in lower case and isMale as a real
// false.
TEST_F(ServerAccounts, ASignUpInTheAppsSpellingComesBackAsTheProfile) {
    Post("/registration", R"({ "emailAddress": "Ann@Example.org", "name": "T \"True\" \\ 😀", "emailMe": False, )"
                          R"("password": "correct horse", "acceptedEULA": True, "dob": "061998", "isMale": "False"})");
    const std::string token = LogIn("ann@example.org");
    Json info = JsonOf(Get(USER_INFO, token));
    EXPECT_EQ(info["emailAddress"].AsString(), "ann@example.org");
    EXPECT_EQ(info["name"].AsString(), "T \"True\" \\ 😀");
    EXPECT_EQ(info["isMale"].ToText(), "false");
    // Age grows with the calendar, so only a lower bound can hold in later years.
    EXPECT_GE(info["age"].AsInt(), 26);

    // The id and address sent along must be ignored: the expected profile is the earlier one with
    // just name and isMale replaced. Both are compared as text, so the order of the fields counts
    // too.
    Post(UPDATE, R"({ "name": "Bo", "isMale":True, "id": 99, "emailAddress": "other@example.org"})", token);
    Json updated = JsonOf(Get(USER_INFO, token));
    EXPECT_EQ(updated.ToText(), info.Set("name", "Bo").Set("isMale", true).ToText());
}

TEST_F(ServerAccounts, RefusalsCarryTheCodeThatTheAppReads) {
    NewUser("ann@example.org");
    // Address and password are taken as Json rather than as strings, so that a value of the wrong
    // type, such as the number 7, can be sent as well.
    auto signUp = [&](const Json& address, const Json& password = PASSWORD) {
        Json body = Json::Object({{"emailAddress", address}, {"name", "X"}, {"password", password}});
        return JsonOf(Post("/registration", body.ToText()))["code"].AsString();
    };
    EXPECT_EQ(signUp("ANN@example.org"), "REG002");
    // Among these are a path, a backslash, a line break, an address of 5002 characters and one
    // that ends like a guest's.
    for (const Json& address : {Json(""), Json("@"), Json("../a@b"), Json("a\\b@c"), Json("a\n@b"), Json(7),
                                Json(std::string(5000, 'a') + "@b"), Json("x" + Settings::Get("guest_email_suffix"))}) {
        EXPECT_EQ(signUp(address), "REG003") << address.ToText();
    }
    EXPECT_EQ(signUp("bo@example.org", "short"), "REG003");
    EXPECT_EQ(Post("/registration", "{\"emailAddress\": ").Status(), 400);

    EXPECT_EQ(JsonOf(PostForm("/api/login", {{"emailAddress", "' OR 1=1 --"}}))["code"].AsString(), "REG004");
    EXPECT_EQ(LogIn("ann@example.org", "wrong horse"), "");
    EXPECT_FALSE(PostForm("/registration/resetPassword", {{"emailAddress", "ann@example.org"}}).Failed());
    EXPECT_THAT(PostForm("/registration/resetPassword", {{"emailAddress", "bo@example.org"}}).Text(),
                HasSubstr("does not"));
}

TEST_F(ServerAccounts, ATokenOpensItsOwnAccountOnlyAndOnlyWithTheKey) {
    const std::string ann = NewUser("ann@example.org");
    const std::string bo = NewUser("bo@example.org");
    EXPECT_EQ(JsonOf(Get(USER_INFO, ann))["emailAddress"].AsString(), "ann@example.org");
    EXPECT_EQ(JsonOf(Get(USER_INFO, bo))["emailAddress"].AsString(), "bo@example.org");
    EXPECT_EQ(Get(USER_INFO, "guessed").Status(), 401);
    // Ann's token was accepted above, but this request is built without the fixture's Get and
    // carries no header except Authorization, so it is refused.
    EXPECT_EQ(Finished(Request::Get(server.Url() + USER_INFO, {{"Authorization", "Bearer " + ann}})).Status(), 401);

    Post("/api/logout", " ", ann);
    EXPECT_EQ(Get(USER_INFO, ann).Status(), 401);
    EXPECT_EQ(Get(USER_INFO, bo).Status(), 200);
}

TEST_F(ServerAccounts, ANewPasswordEndsTheOtherSessions) {
    const std::string here = NewUser("ann@example.org");
    const std::string elsewhere = LogIn("ann@example.org");
    // The change is sent with the token `here`, and that session alone survives it.
    Post(UPDATE, R"({"name": "Ann", "password": "battery staple"})", here);
    EXPECT_EQ(Get(USER_INFO, here).Status(), 200);
    EXPECT_EQ(Get(USER_INFO, elsewhere).Status(), 401);
    EXPECT_EQ(LogIn("ann@example.org"), "");
    EXPECT_NE(LogIn("ann@example.org", "battery staple"), "");
}

TEST_F(ServerAccounts, AGuestWhoRegistersKeepsTheAccountAndFreesTheDevice) {
    const std::string request = R"({ "udi": "abc", "password": "correct horse"})";
    const Json guest = JsonOf(Post("/registration/guest", request));
    EXPECT_TRUE(Post("/registration/guest", request).Failed());
    // The token is taken while the account is still a guest's, and must go on working after the
    // registration below.
    const std::string token = LogIn(guest["emailAddress"].AsString());

    Post("/registration", R"({"emailAddress": "a@b.org", "name": "A", "password": "battery staple", "udi": "abc"})");
    const Json info = JsonOf(Get(USER_INFO, token));
    // With -1 as the fallback, a guest reply without an id does not pass for a match.
    EXPECT_EQ(info["id"].AsInt(), guest["id"].AsInt(-1));
    EXPECT_EQ(info["emailAddress"].AsString(), "a@b.org");
    EXPECT_GT(JsonOf(Post("/registration/guest", request))["id"].AsInt(), guest["id"].AsInt());
}

TEST_F(ServerAccounts, AccountsOutlastTheServerAndNoSecretIsStored) {
    const std::string token = NewUser("ann@example.org");
    std::string stored;
    for (const std::string& file : Files::List(folder.Path("server"))) stored += Files::Read(file).value();
    // Finding the address proves that the search sees what was stored; without it the two checks
    // below would also pass on an empty folder.
    EXPECT_TRUE(stored.find("ann@example.org") != std::string::npos);
    EXPECT_TRUE(stored.find(PASSWORD) == std::string::npos);
    EXPECT_TRUE(stored.find(token) == std::string::npos);

    // A second server with the same settings has to know an account that it did not create itself.
    LocalServer tomorrow(ServerOptions::FromSettings());
    Request::Fields form = {{"emailAddress", "ann@example.org"}, {"password", PASSWORD}};
    EXPECT_EQ(Finished(Request::PostForm(tomorrow.Url() + "/api/login", form)).Status(), 200);
}

}  // namespace
