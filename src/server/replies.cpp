#include "server/replies.h"

#include "engine/text/strings.h"
#include "server/http.h"

namespace {

constexpr size_t LONGEST_EXCERPT = 500;
constexpr int BAD_REQUEST = 400;
/// The statuses above it come from a gateway or from a server that is out of service.
constexpr int SERVER_ERROR = 500;

}  // namespace

Json ReplyJson(const Request& reply) { return Json::Parse(reply.Text()).value_or(Json()); }

bool WasAccepted(const Request& reply) { return !reply.Failed() && !Strings::Trim(reply.Text()).starts_with('<'); }

bool WasRefused(const Request& reply) {
    return reply.Status() >= BAD_REQUEST && reply.Status() <= SERVER_ERROR && reply.Status() != HTTP::UNAUTHORIZED;
}

std::string Excerpt(const Request& reply) { return Strings::ValidUtf8(reply.Text().substr(0, LONGEST_EXCERPT)); }

std::string TableText(const Json& value) {
    std::string text = value.AsString();
    std::erase_if(text, [](char c) { return c == '"' || c == '\r'; });
    return Strings::ReplaceAll(text, "\n", "\\n");
}
