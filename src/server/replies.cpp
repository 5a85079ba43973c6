/*
 * Sorts a server's reply by its status and body, and turns parts of it into text for the log and
 * the tables. The tests build on one another: acceptance needs a request that didn't fail and a
 * body that is no web page, refusal goes by the status alone, and rejection narrows it.
 */
#include "server/replies.h"

#include "engine/text/strings.h"
#include "server/http.h"

namespace {

constexpr size_t LONGEST_EXCERPT = 500;
constexpr int BAD_REQUEST = 400;
/// The statuses above it come from a gateway or from a server that is out of service.
constexpr int SERVER_ERROR = 500;
constexpr int REQUEST_TIMEOUT = 408;
constexpr int TOO_MANY_REQUESTS = 429;
constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";

bool IsWebPage(const Request& reply) {
    std::string_view text = reply.Text();
    if (text.starts_with(BYTE_ORDER_MARK)) text.remove_prefix(BYTE_ORDER_MARK.size());
    if (Strings::Trim(text).starts_with('<')) return true;
    const std::string type = Strings::Lower(reply.Header("Content-Type").value_or(""));
    // A body that parses as JSON is no web page, even when its header says HTML.
    return type.starts_with("text/html") && !Json::Parse(reply.Text());
}

}  // namespace

Json ReplyJson(const Request& reply) { return Json::Parse(reply.Text()).value_or(Json()); }

bool WasAccepted(const Request& reply) { return !reply.Failed() && !IsWebPage(reply); }

bool WasRefused(const Request& reply) {
    return reply.Status() >= BAD_REQUEST && reply.Status() <= SERVER_ERROR && reply.Status() != HTTP::UNAUTHORIZED;
}

bool WasAnswered(const Request& reply) { return WasAccepted(reply) || WasRefused(reply); }

bool WasRejected(const Request& reply) {
    const int status = reply.Status();
    // These three refusals may pass later: 404 gives true here, 429 false.
    return WasRefused(reply) && status != SERVER_ERROR && status != REQUEST_TIMEOUT && status != TOO_MANY_REQUESTS;
}

bool IsVerdict(const Request& reply) {
    if (reply.Status() == HTTP::UNAUTHORIZED || ReplyJson(reply)["code"].IsString()) return true;
    return WasRejected(reply) && !IsWebPage(reply);
}

// The cut counts bytes and may split a character, so the text is made valid after it.
std::string Excerpt(const Request& reply) { return Strings::ValidUtf8(reply.Text().substr(0, LONGEST_EXCERPT)); }

std::string TableText(const Json& value) {
    std::string text = value.AsString();
    std::erase_if(text, [](char c) { return c == '"' || c == '\r'; });
    return Strings::ReplaceAll(text, "\n", "\\n");
}
