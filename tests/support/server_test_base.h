#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/net/request.h"
#include "engine/storage/json.h"
#include "tests/support/scripted_server.h"
#include "tests/support/temporary_data_folder.h"

/// For tests of the local server by itself: an empty one, and requests to it over the network.
class ServerTestBase : public testing::Test {
protected:
    ServerTestBase() : ServerTestBase(ScriptedServer::QuickOptions) {}
    /// They name the test's data folder, and so are asked for once it is there.
    explicit ServerTestBase(ServerOptions (*options)()) : server(options()) {}

    static constexpr const char* PASSWORD = "correct horse";

    /// Each waits for the reply. A token brings the API key with it.
    Request Get(const std::string& target, const std::string& token = "");
    Request Post(const std::string& target, const std::string& body, const std::string& token = "");
    Request PostForm(const std::string& target, const Request::Fields& form);
    static Request Finished(Request request);
    static Json JsonOf(const Request& reply) { return Json::Parse(reply.Text()).value_or(Json()); }

    /// The token, or "" when the log-in is refused.
    std::string LogIn(const std::string& address, const std::string& password = PASSWORD);
    /// Signs a new user up and gives their token.
    std::string NewUser(const std::string& address);

    TemporaryDataFolder folder;
    ScriptedServer server;
};
