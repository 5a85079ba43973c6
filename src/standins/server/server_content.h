#pragma once

#include <string>

#include "engine/storage/json.h"

/// One of the JSON files in "standins/server/content". Topics read theirs when they add their routes.
Json ServerContent(const std::string& name);
