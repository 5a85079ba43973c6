/*
 * Maps an e-mail address to the folder and database path of its user, and folder names back to
 * addresses. `Of` refuses addresses that `Allows` rejects, and the other path is built on it.
 */
#include "records/user_folder.h"

#include <algorithm>
#include <stdexcept>

#include "engine/storage/files.h"

namespace {

constexpr std::string_view PREFIX = "User_Data_";

}  // namespace

bool UserFolder::Allows(std::string_view email) {
    // The bytes are taken as unsigned, as otherwise those of non-ASCII letters could be negative
    // and count as control characters.
    return std::ranges::none_of(email, [](unsigned char c) { return c == '/' || c == '\\' || c < 0x20 || c == 0x7F; });
}

std::string UserFolder::Of(std::string_view email) {
    if (!Allows(email)) throw std::invalid_argument("An e-mail address can't hold slashes or control characters");
    return Files::InDataFolder(std::string(PREFIX).append(email));
}

std::string UserFolder::DatabaseOf(std::string_view email) {
    return Files::Join(Of(email), std::string(email).append(DATABASE));
}

std::vector<std::string> UserFolder::All() {
    std::vector<std::string> folders = Files::ListFolders(Files::DataFolder());
    std::erase_if(folders, [](const std::string& folder) {
        // Leaves out folders whose owner `Of` would refuse with an exception.
        return !Files::NameOf(folder).starts_with(PREFIX) || !Allows(OwnerOf(folder));
    });
    return folders;
}

std::string UserFolder::OwnerOf(std::string_view folder) {
    const std::string name = Files::NameOf(folder);
    return name.starts_with(PREFIX) ? name.substr(PREFIX.size()) : "";
}
