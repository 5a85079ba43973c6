/*
 * Sends requests over the network to the scripted server of the test and hands them back once they
 * are over. The senders put address and headers together and pass the started request through
 * `Finished`; the log-in helpers are built on these senders.
 */
#include "tests/support/server_test_base.h"

#include "engine/net/requests.h"
#include "engine/storage/settings.h"

namespace {

Request::Fields Headers(const std::string& token) {
    Request::Fields headers = {{"content-type", "application/json"}};
    if (token.empty()) return headers;
    headers.emplace_back("Authorization", "Bearer " + token);
    headers.emplace_back("TARVEL-API-KEY", Settings::Get("api_key"));
    return headers;
}

}  // namespace

Request ServerTestBase::Get(const std::string& target, const std::string& token) {
    return Finished(Request::Get(server.Url() + target, Headers(token)));
}

Request ServerTestBase::Post(const std::string& target, const std::string& body, const std::string& token) {
    return Finished(Request::Post(server.Url() + target, body, Headers(token)));
}

// Takes no token and sends none of `Headers`: neither the JSON content type nor a key goes with a
// form.
Request ServerTestBase::PostForm(const std::string& target, const Request::Fields& form) {
    return Finished(Request::PostForm(server.Url() + target, form));
}

Request ServerTestBase::Finished(Request request) {
    Requests::WaitForAll(30);
    Requests::Poll();
    return request;
}

std::string ServerTestBase::LogIn(const std::string& address, const std::string& password) {
    return JsonOf(PostForm("/api/login", {{"emailAddress", address}, {"password", password}}))["access_token"]
        .AsString();
}

std::string ServerTestBase::NewUser(const std::string& address) {
    // The reply is not looked at, so a refused sign-up shows only in the log-in below. That one
    // relies on its default password being the `PASSWORD` registered here.
    Post("/registration", Json::Object({{"emailAddress", address}, {"name", "Ann"}, {"password", PASSWORD}}).ToText());
    return LogIn(address);
}
