#pragma once

#include <string>
#include <string_view>

/// Logs what is wrong with a file and gives it a name of its own, "<path>.damaged1" and on, so that nothing overwrites
/// it. False if it is still in its place.
bool SetAside(const std::string& path, std::string_view fault);

/// Whether `SetAside` has given the file its name.
bool IsSetAside(const std::string& path);
