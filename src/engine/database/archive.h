#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

/// Makes and reads zip archives of one deflated, AES-256 encrypted entry, as standard zip tools know them.
/// It works on bytes, so an error is about the archive and never about the disk.
class Archive {
public:
    struct Error : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    static std::string Pack(const std::string& entry, std::string_view content, const std::string& password);
    /// The content of `entry`. Throws when the archive is damaged, lacks the entry or has another password.
    static std::string Unpack(std::string_view archive, const std::string& entry, const std::string& password);
};
