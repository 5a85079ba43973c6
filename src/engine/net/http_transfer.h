#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/net/request.h"

struct curl_slist;

/// What has come of a request so far.
struct Request::Outcome {
    bool done = false;
    int status = 0;
    std::string error;
    std::string statusLine;
    Fields headers;
    std::string body;
};

/// The libcurl side of one request: sends it, gathers the reply and hands that over in one piece.
class HttpTransfer {
public:
    static constexpr size_t LARGEST_REPLY = 64 << 20;

    HttpTransfer(const char* method, const std::string& url, std::optional<std::string_view> body,
                 const Request::Fields& headers);
    ~HttpTransfer();
    HttpTransfer(const HttpTransfer&) = delete;
    HttpTransfer& operator=(const HttpTransfer&) = delete;

    void* Handle() const { return handle; }
    const Request& TheRequest() const { return request; }
    bool Serves(const Request& other) const { return request.outcome == other.outcome; }

    /// Notes that libcurl has ended it with this code.
    void Finish(int code);
    /// Ends it without a reply.
    void Fail(std::string error);
    bool HasEnded() const { return gathered.done; }
    /// From which it is sent; 0 before it is connected.
    int LocalPort() const;
    /// Lets the request see how it ended.
    void Report();

    /// Whether it has outlasted a wait for all requests.
    bool overdue = false;
    /// The unscaled app time before which its end is not reported.
    float due = 0;

private:
    void SetHeaders(const Request::Fields& headers, bool hasBody);
    void TakeHeaderLine(std::string_view line);
    size_t CountIn(size_t bytes);

    static size_t OnHeader(char* bytes, size_t, size_t count, void* transfer);
    static size_t OnBody(char* bytes, size_t, size_t count, void* transfer);

    void* handle;
    curl_slist* headerLines = nullptr;
    Request request;
    Request::Outcome gathered;
    size_t received = 0;
};
