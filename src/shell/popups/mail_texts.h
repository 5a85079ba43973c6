#pragma once

#include <string>

#include "engine/storage/settings.h"

/// The key of a text or, where the server sends no mail, of the one that says what this means for an account.
inline std::string MailText(const std::string& key) {
    return Settings::GetBool("server_sends_mail") ? key : key + "_NoMail";
}
