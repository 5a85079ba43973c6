#pragma once

#include <functional>

#include "app/app_options.h"
#include "tests/driver/driver_fixture.h"
#include "tests/support/scripted_server.h"
#include "tests/support/signed_in.h"

/// A test of the whole app that talks to a scripted server.
class SessionFixture : public DriverFixture {
protected:
    SessionFixture() {
        Options().serverUrl = server.Url();
        isHeld = std::bind_front(&ScriptedServer::Holds, &server);
    }

    ScriptedServer server;
};
