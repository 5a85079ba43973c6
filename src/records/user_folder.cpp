#include "records/user_folder.h"

#include <algorithm>
#include <stdexcept>

#include "engine/storage/files.h"

bool UserFolder::Allows(std::string_view email) {
    return std::ranges::none_of(email, [](unsigned char c) { return c == '/' || c == '\\' || c < 0x20 || c == 0x7F; });
}

std::string UserFolder::Of(std::string_view email) {
    if (!Allows(email)) throw std::invalid_argument("An e-mail address can't hold slashes or control characters");
    return Files::InDataFolder("User_Data_" + std::string(email));
}
