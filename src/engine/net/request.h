#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// One HTTP exchange, under way from the moment it is made. Copies stand for the same exchange, and it runs to its
/// end even when all of them are gone. Only http and https are spoken, certificates are checked and redirects are
/// not followed. Main thread only.
///
///     Request request = Request::Get(url, {{"Authorization", token}});
///     co_await request;
///     if (!request.Failed()) Show(request.Text());
class Request {
public:
    /// Names and values in their order: headers, or the fields of a form.
    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// No exchange: done, and failed without a reply.
    Request();

    static Request Get(const std::string& url, const Fields& headers = {});
    static Request Post(const std::string& url, std::string_view body, const Fields& headers = {});
    /// Sends the fields as "application/x-www-form-urlencoded".
    static Request PostForm(const std::string& url, const Fields& form, const Fields& headers = {});
    static Request Delete(const std::string& url, const Fields& headers = {});

    /// Turns true at the start of a frame, never inside the call that made the request.
    bool IsDone() const;
    /// Ends it at once, as failed without a reply. Does nothing when it is done.
    void Abort();

    /// Done with no reply or with a status outside 2xx.
    bool Failed() const;
    /// Why it failed ("404 Not Found", "Couldn't connect to server"); empty otherwise.
    const std::string& Error() const;
    /// Whether a whole reply came. Without one there is no status, no header and no text.
    bool HasReply() const;
    /// 200, 404 and so on; 0 without a reply.
    int Status() const;
    /// "HTTP/1.1 404 Not Found".
    const std::string& StatusLine() const;
    const Fields& Headers() const;
    /// The reply's header of that name, in any case.
    std::optional<std::string> Header(std::string_view name) const;
    /// The reply's body, byte for byte, also of a reply with an error status.
    const std::string& Text() const;

private:
    friend class Requests;
    friend class HttpTransfer;
    struct Outcome;

    std::shared_ptr<Outcome> outcome;
};
