/*
 * Builds JSON replies for results and refusals.
 */
#include "standins/server/server_reply.h"

#include "engine/storage/json.h"

ServerReply ServerReply::Ok(const Json& json) { return {.body = json.ToText()}; }

ServerReply ServerReply::Data(const Json& value) { return Ok(Json::Object({{"data", value}})); }

ServerReply ServerReply::Refused(const ServerRefusal& refusal) {
    Json json = Json::Object();
    // Without a code the key is left out, so its presence alone tells such refusals apart.
    if (!refusal.code.empty()) json.Set("code", refusal.code);
    json.Set("message", refusal.message);
    return {.status = refusal.status, .body = json.ToText()};
}
