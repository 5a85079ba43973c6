/*
 * Carries one exchange through a libcurl easy handle. The constructor sets every option, and while
 * the handle is driven, libcurl calls `OnHeader` and `OnBody`, which fill `gathered`. `Finish` or
 * `Fail` then marks that as done. The caller's `Request` sees none of it until `Report` moves it
 * into the shared outcome, which must be the last step.
 */
#include "engine/net/http_transfer.h"

#include <curl/curl.h>
#include <glib.h>

#include "engine/text/strings.h"

namespace {

constexpr long CONNECT_SECONDS = 5;
// A server that is slower than this for so long is given up. It may need a while to take an upload in.
constexpr long SLOWEST_BYTES_A_SECOND = 100;
constexpr long SILENCE_SECONDS = 10;
constexpr long UPLOAD_SILENCE_SECONDS = 60;

// A body that is empty or only spaces gets the shorter silence limit.
bool IsUpload(std::optional<std::string_view> body) { return body && body->find_first_not_of(' ') != body->npos; }

bool IsOnThisMachine(const std::string& url) {
    // A URL that cannot be parsed gives null and counts as another machine. GLib returns an IPv6
    // host without its brackets.
    g_autoptr(GUri) uri = g_uri_parse(url.c_str(), G_URI_FLAGS_PARSE_RELAXED, nullptr);
    std::string_view host = uri && g_uri_get_host(uri) ? g_uri_get_host(uri) : "";
    return host == "localhost" || host == "127.0.0.1" || host == "::1";
}

}  // namespace

// Clears the outcome first, since a default `Request` starts out as done and failed. The caller
// must still ask `HasEnded` afterwards, as a bad header ends the transfer here.
HttpTransfer::HttpTransfer(const char* method, const std::string& url, std::optional<std::string_view> body,
                           const Request::Fields& headers)
    : handle(curl_easy_init()) {
    *request.outcome = {};
    curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
    // Replaces only the word in the request line. Whether a body is sent depends on the post
    // fields below.
    curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, method);
    // `Traffic::Drive` finds its way back from the handle through this pointer, and the callbacks
    // get the same one, so the object must stay at its address.
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, CONNECT_SECONDS);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, SLOWEST_BYTES_A_SECOND);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, IsUpload(body) ? UPLOAD_SILENCE_SECONDS : SILENCE_SECONDS);
    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, OnHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, OnBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    if (IsOnThisMachine(url)) {
        curl_easy_setopt(handle, CURLOPT_PROXY, "");
        // An idle connection would keep a server inside this process from stopping.
        curl_easy_setopt(handle, CURLOPT_FORBID_REUSE, 1L);
    }
    if (body) {
        // The size must come before the copy: libcurl then takes exactly so many bytes, zero bytes
        // included, and the caller's view may end after this.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body->size()));
        curl_easy_setopt(handle, CURLOPT_COPYPOSTFIELDS, body->empty() ? "" : body->data());
    }
    SetHeaders(headers, body.has_value());
}

HttpTransfer::~HttpTransfer() {
    // libcurl does not copy the header list, so the handle that uses it goes first.
    curl_easy_cleanup(handle);
    curl_slist_free_all(headerLines);
}

void HttpTransfer::SetHeaders(const Request::Fields& headers, bool hasBody) {
    auto add = [&](const std::string& line) { headerLines = curl_slist_append(headerLines, line.c_str()); };
    bool typed = false;
    for (const auto& [name, value] : headers) {
        // A line break would end this header and start another. The transfer fails before it is
        // launched.
        if ((name + value).find_first_of("\r\n") != std::string::npos) return Fail("A header has a line break in it");
        typed = typed || Strings::EqualIgnoringCase(name, "Content-Type");
        // libcurl leaves out a header with nothing after the colon; a semicolon makes it send the
        // name with an empty value.
        add(value.empty() ? name + ";" : name + ": " + value);
    }
    // Without this, libcurl would label the body as a web form.
    if (hasBody && !typed) add("Content-Type: application/octet-stream");
    // Large bodies go at once, without asking first.
    add("Expect:");
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headerLines);
}

void HttpTransfer::Finish(int code) {
    // Comes before the code, because libcurl reports a transfer that `CountIn` stopped as a mere
    // write error.
    if (received > LARGEST_REPLY) return Fail("The reply is too large");
    if (code != CURLE_OK) return Fail(curl_easy_strerror(static_cast<CURLcode>(code)));
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    gathered.done = true;
    gathered.status = static_cast<int>(status);
    // Cuts off the protocol: "HTTP/1.1 404 Not Found" leaves "404 Not Found". Without a space,
    // `npos` + 1 wraps to 0 and the whole line stays.
    if (status / 100 != 2) gathered.error = gathered.statusLine.substr(gathered.statusLine.find(' ') + 1);
}

int HttpTransfer::LocalPort() const {
    long port = 0;
    curl_easy_getinfo(handle, CURLINFO_LOCAL_PORT, &port);
    return static_cast<int>(port);
}

// Replaces everything gathered, so a partial reply leaves no status, header or text behind.
void HttpTransfer::Fail(std::string error) { gathered = {.done = true, .error = std::move(error)}; }

void HttpTransfer::Report() { *request.outcome = std::move(gathered); }

void HttpTransfer::TakeHeaderLine(std::string_view line) {
    if (line.starts_with("HTTP/")) {
        // What came before belonged to an interim reply or to a proxy.
        gathered.headers.clear();
        gathered.statusLine = Strings::Trim(line);
    } else if (size_t colon = line.find(':'); colon != line.npos) {
        // Only the first colon divides, so a value may contain more. The blank line after the
        // headers has none and is passed over.
        gathered.headers.emplace_back(line.substr(0, colon), Strings::Trim(line.substr(colon + 1)));
    }
}

// Taking fewer bytes than were offered makes libcurl end the transfer.
size_t HttpTransfer::CountIn(size_t bytes) {
    // Headers and body count together. A total of exactly `LARGEST_REPLY` still passes.
    received += bytes;
    return received > LARGEST_REPLY ? 0 : bytes;
}

// libcurl's unit size is always 1, so `count` is the number of bytes. They do not end in a zero.
size_t HttpTransfer::OnHeader(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    self.TakeHeaderLine({bytes, count});
    return self.CountIn(count);
}

size_t HttpTransfer::OnBody(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    // Counted before it is stored, so the block that goes over the limit adds nothing to the body.
    size_t taken = self.CountIn(count);
    self.gathered.body.append(bytes, taken);
    return taken;
}
