#pragma once

#include <string>

#include "engine/storage/settings.h"

/// The key of a text that promises an e-mail or, where the server sends none, of the one that says so.
inline std::string MailText(const std::string& key) {
    return Settings::GetBool("server_sends_mail") ? key : key + "_NoMail";
}
