/*
 * Gathers the server's options from the app's settings and data folder. The password cost isn't a
 * setting and keeps its default, Strong.
 */
#include "standins/server/server_options.h"

#include "engine/storage/files.h"
#include "engine/storage/settings.h"

ServerOptions ServerOptions::FromSettings() {
    return {.folder = Files::InDataFolder("server"),
            .apiKey = Settings::Get("api_key"),
            .guestSuffix = Settings::Get("guest_email_suffix"),
            .port = Settings::GetInt("local_server_port"),
            .forgivesRepeats = Settings::GetBool("local_server_forgives_repeats")};
}
