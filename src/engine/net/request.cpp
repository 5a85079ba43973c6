/*
 * Gives callers their view of an exchange. The static methods pass on to `Requests::Start`, and
 * the getters read an outcome that all copies of a request share. `Requests` fills it in one go,
 * when it reports the end or aborts, so every copy turns done together.
 */
#include "engine/net/request.h"

#include "engine/net/http_transfer.h"
#include "engine/net/requests.h"
#include "engine/text/strings.h"

// Has an outcome of its own for the getters to read. Its status stays 0, so it counts as failed
// and without a reply.
Request::Request() : outcome(std::make_shared<Outcome>(Outcome{.done = true, .error = "Nothing was requested"})) {}

Request Request::Get(const std::string& url, const Fields& headers) {
    return Requests::Start("GET", url, std::nullopt, headers);
}

Request Request::Post(const std::string& url, std::string_view body, const Fields& headers) {
    return Requests::Start("POST", url, body, headers);
}

Request Request::PostForm(const std::string& url, const Fields& form, const Fields& headers) {
    std::vector<std::string> pairs;
    // Encoded one by one before they are joined, so that "&" or "=" inside a value is not taken
    // for a separator.
    for (const auto& [name, value] : form) pairs.push_back(Strings::UrlEncode(name) + "=" + Strings::UrlEncode(value));
    Fields all = headers;
    // The body is a form whatever the caller's headers say, so their type gives way and only one
    // is sent.
    std::erase_if(all, [](const auto& header) { return Strings::EqualIgnoringCase(header.first, "Content-Type"); });
    all.emplace_back("Content-Type", "application/x-www-form-urlencoded");
    return Post(url, Strings::Join(pairs, "&"), all);
}

Request Request::Delete(const std::string& url, const Fields& headers) {
    return Requests::Start("DELETE", url, std::nullopt, headers);
}

bool Request::IsDone() const { return outcome->done; }
void Request::Abort() { Requests::Abort(*this); }

// Whole division keeps the first digit: 204 gives 2, while 304 and the 0 of a missing reply fail.
// It is false while the request is under way.
bool Request::Failed() const { return IsDone() && Status() / 100 != 2; }
const std::string& Request::Error() const { return outcome->error; }
bool Request::HasReply() const { return Status() != 0; }
int Request::Status() const { return outcome->status; }
const std::string& Request::StatusLine() const { return outcome->statusLine; }
const Request::Fields& Request::Headers() const { return outcome->headers; }
const std::string& Request::Text() const { return outcome->body; }

std::optional<std::string> Request::Header(std::string_view name) const {
    for (const auto& [key, value] : Headers()) {
        // The first match wins where a header is repeated. An empty value is still returned,
        // unlike a header that is absent.
        if (Strings::EqualIgnoringCase(key, name)) return value;
    }
    return std::nullopt;
}
