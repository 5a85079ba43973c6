#pragma once

#include <string>

#include "engine/text/date_time.h"
#include "records/rows/gamescore.h"
#include "tests/support/scripted_server.h"

/// A play that took two minutes, as a device stores it.
Gamescore PlayEndingAt(DateTime completed, int gameId = 1, int level = 1);

/// Gives the server that play, as another device of the token's user would.
void PostPlay(ScriptedServer& server, const std::string& token, const Gamescore& play);
