#pragma once

#include <string>

#include "engine/storage/settings.h"
#include "engine/text/strings.h"

/// Whether an address is that of a device's guest, who has not signed up.
inline bool IsGuestAddress(const std::string& email) {
    // In the domain only: a registered user's address may well hold the marker before its "@".
    return Strings::Contains(Strings::Split(email, '@').back(), Settings::Get("guest_marker"));
}
