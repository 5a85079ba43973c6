#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The folder that holds everything of one user. Every path with an e-mail address in it starts here.
class UserFolder {
public:
    /// What follows the address in the name of the user's database.
    static constexpr std::string_view DATABASE = "_highscore.qxd";

    /// Whether the address can be part of a file name: no slash, backslash or control character.
    /// The empty address is allowed; its folder is that of the signed-out state.
    static bool Allows(std::string_view email);
    /// The full path, without a final slash. Throws `std::invalid_argument` for an address that is not allowed.
    static std::string Of(std::string_view email);
    /// The full path of the user's database while it is open. The same holds.
    static std::string DatabaseOf(std::string_view email);
    /// The full paths of all that there are.
    static std::vector<std::string> All();
    /// The address whose folder has that path.
    static std::string OwnerOf(std::string_view folder);
};
