#include "records/set_aside.h"

#include "engine/core/log.h"
#include "engine/storage/files.h"

bool SetAside(const std::string& path, std::string_view fault) {
    auto nameWith = [&](int number) { return fmt::format("{}.damaged{}", path, number); };
    int number = 1;
    while (Files::Exists(nameWith(number))) ++number;
    Log::Error("{} can't be used ({}); it is kept as {}", path, fault, Files::NameOf(nameWith(number)));
    return Files::Move(path, nameWith(number));
}
