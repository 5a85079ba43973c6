#pragma once

#include <string>

#include "standins/server/server_secrets.h"

/// What a local server is set up with.
struct ServerOptions {
    /// Where it keeps its database.
    std::string folder;
    /// What the app must send in the header "TARVEL-API-KEY".
    std::string apiKey;
    /// What follows the device's identifier in a guest's address.
    std::string guestSuffix;
    /// On the loopback address; 0 for any that is free.
    int port = 0;
    PasswordCost passwordCost = PasswordCost::Strong;
    /// A repeated result or record is answered with the id of the first, and no level is lowered. Without this every
    /// creation is a new record and every write counts, as an app must expect of any server.
    bool forgivesRepeats = true;

    /// What fits this app's settings, with the folder "server" of its data folder.
    static ServerOptions FromSettings();
};
