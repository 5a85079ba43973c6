/*
 * Reads a JSON resource by name; text that doesn't parse is logged and gives a default Json.
 */
#include "standins/server/server_content.h"

#include "engine/core/log.h"
#include "engine/storage/resources.h"

Json ServerContent(const std::string& name) {
    auto json = Json::Parse(Resources::ReadText("standins/server/content/" + name).value_or(""));
    if (!json) Log::Error("The local server cannot read its {}", name);
    return json.value_or(Json());
}
