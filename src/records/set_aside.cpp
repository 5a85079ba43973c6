/*
 * Moves an unusable file to the first free numbered name beside it, and recognises such names
 * again.
 */
#include "records/set_aside.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"

namespace {

constexpr std::string_view DAMAGED = ".damaged";

}  // namespace

bool IsSetAside(const std::string& path) {
    // Cuts the digits off the end first: "a.damaged12" becomes "a.damaged" and matches. A path of
    // digits alone becomes empty and does not.
    return std::string_view(path).substr(0, path.find_last_not_of("0123456789") + 1).ends_with(DAMAGED);
}

bool SetAside(const std::string& path, std::string_view fault) {
    auto nameWith = [&](int number) { return fmt::format("{}{}{}", path, DAMAGED, number); };
    // With "a.damaged1" taken, the file becomes "a.damaged2".
    int number = 1;
    while (Files::Exists(nameWith(number))) ++number;
    Log::Error("{} can't be used ({}); it is kept as {}", path, fault, Files::NameOf(nameWith(number)));
    return Files::Move(path, nameWith(number));
}
