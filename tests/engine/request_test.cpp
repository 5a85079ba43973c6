/*
 * Runs real requests against a small HTTP server on a thread of its own and checks what is sent,
 * what counts as a failure and when a result becomes visible. A transfer proceeds in the
 * background, but its request is done only once a frame has taken the result over. Finished
 * therefore waits for the transfers first, then runs a single frame. Copies of a Request share one
 * state, so a test may pass them by value and still ask the one it kept.
 */
#include "engine/net/request.h"

#include <fmt/format.h>
#include <httplib.h>

#include <future>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/net/http_transfer.h"
#include "engine/net/requests.h"
#include "tests/support/engine_fixture.h"

using namespace std::chrono_literals;
using namespace std::string_literals;

namespace {

using Asked = const httplib::Request&;
using Reply = httplib::Response&;

void Echo(Asked asked, Reply reply) {
    // Sends back in a header what the server saw, so that a test can check method and headers from
    // the reply alone.
    reply.set_header("X-Seen", fmt::format("{} [{}] [{}]", asked.method, asked.get_header_value("Content-Type"),
                                           asked.get_header_value("Authorization")));
    reply.body = asked.body;
}

class Fetcher : public Component {
public:
    // The address is taken by value because the routine outlives the call that starts it.
    Routine Fetch(std::string url) {
        Request request = Request::Post(url, "hello");
        co_await request;
        text = request.Text();
    }

    std::string text;
};

class Exchange : public EngineFixture {
protected:
    Exchange() {
        server.Get("/echo", Echo).Post("/echo", Echo).Delete("/echo", Echo);
        server.Get("/moved", [](Asked, Reply reply) { reply.set_redirect("/echo"); });
        // The handler blocks until the promise is given up. The future is shared since the handler
        // must be copyable and may serve several requests.
        server.Get("/held", [gate = release.get_future().share()](Asked, Reply) { gate.wait(); });
        server.Get("/endless", [](Asked, Reply reply) {
            reply.set_chunked_content_provider("text/plain", [](size_t sent, httplib::DataSink& sink) {
                const std::string block(1 << 20, 'x');
                // Stops at twice the limit, so the reply ends even if the client were to go on
                // reading.
                return sent < 2 * HttpTransfer::LARGEST_REPLY && sink.write(block.data(), block.size());
            });
        });
        server.Get("/cut", [](Asked, Reply reply) {
            // Announces 100 bytes but delivers 4 and then gives up, which leaves the reply
            // incomplete.
            reply.set_content_provider(100, "text/plain", [](size_t sent, size_t, httplib::DataSink& sink) {
                return sent == 0 && sink.write("half", 4);
            });
        });
        url = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        // Waits until the server is running, so that neither a request nor the stop in the
        // destructor can come before it.
        listener = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }

    ~Exchange() override {
        Requests::AbortAll();
        // Replacing the promise breaks the old one and wakes a handler waiting in /held. This has
        // to precede stop and join, which would otherwise wait for that handler.
        release = {};
        server.stop();
        listener.join();
    }

    static Request Finished(Request request) {
        Requests::WaitForAll(20);
        EXPECT_FALSE(request.IsDone()) << "only a frame may finish it";
        RunFrames();
        EXPECT_TRUE(request.IsDone());
        return request;
    }

    httplib::Server server;
    std::promise<void> release;
    std::thread listener;
    std::string url;
};

}  // namespace

TEST_F(Exchange, SendsEachKindAsGiven) {
    // Nothing answers at this proxy, so the requests succeed only if the variable is ignored.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    Request form = Finished(Request::PostForm(url + "/echo", {{"z", "a&b =é"}, {"a", "+"}}));
    // Fields keep their given order, a space becomes %20 and é its two UTF-8 bytes.
    EXPECT_EQ(form.Text(), "z=a%26b%20%3D%C3%A9&a=%2B");
    EXPECT_EQ(form.Header("x-seen"), "POST [application/x-www-form-urlencoded] []");

    // The s suffix keeps the zero byte and what follows it. A content type that is given replaces
    // the default, whatever its case.
    Request raw = Finished(Request::Post(url + "/echo", "a\0b"s, {{"content-type", "x/y"}, {"Authorization", "t"}}));
    EXPECT_EQ(raw.Text(), "a\0b"s);
    EXPECT_EQ(raw.Header("X-Seen"), "POST [x/y] [t]");
    EXPECT_FALSE(raw.Failed());

    EXPECT_EQ(Finished(Request::Post(url + "/echo", {})).Status(), 200);
    EXPECT_EQ(Finished(Request::Delete(url + "/echo", {{"Authorization", "t"}})).Header("X-Seen"), "DELETE [] [t]");
}

TEST_F(Exchange, ARedirectIsAnErrorAndIsNotFollowed) {
    Request request = Finished(Request::Get(url + "/moved"));
    EXPECT_TRUE(request.Failed());
    EXPECT_EQ(request.StatusLine(), "HTTP/1.1 302 Found");
    EXPECT_EQ(request.Error(), "302 Found");
}

TEST_F(Exchange, WithoutAWholeReplyThereIsNoneAtAll) {
    for (const std::string& address : {url + "/cut", "http://127.0.0.1:1/"s, "file:///etc/passwd"s, ""s}) {
        Request request = Finished(Request::Get(address));
        // The 4 bytes received from /cut must not show up as text. Even an address that cannot be
        // used fails only in a frame, as Finished checks.
        EXPECT_TRUE(request.Failed() && !request.HasReply() && !request.Error().empty()) << address;
        EXPECT_TRUE(request.Headers().empty() && request.Text().empty()) << address;
    }
    EXPECT_EQ(Finished(Request::Get(url + "/endless")).Error(), "The reply is too large");
    // A line break in the value would start a header of its own, so this request gets no reply.
    EXPECT_FALSE(Finished(Request::Get(url + "/echo", {{"Authorization", "t\r\nX-Admin: 1"}})).HasReply());
}

TEST_F(Exchange, AHeldRequestIsWaitedForOnceAndCanBeAborted) {
    Request held = Request::Get(url + "/held");
    // Times out on the held request, which later waits must then leave out: the next one may last
    // 20 seconds but has to end within 10.
    Requests::WaitForAll(0.02f);

    auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(Finished(Request::Get(url + "/echo")).Status(), 200);
    EXPECT_LT(std::chrono::steady_clock::now() - start, 10s);
    EXPECT_FALSE(held.IsDone());

    // Aborting through a copy ends the original too, and without a frame.
    Request(held).Abort();
    EXPECT_TRUE(held.Failed());
    EXPECT_EQ(Requests::Running(), 0);
}

TEST_F(Exchange, ARoutineGoesOnInTheFrameAfterTheReply) {
    auto fetcher = scene->AddChild("Fetcher")->Add<Fetcher>();
    fetcher->StartRoutine(fetcher->Fetch(url + "/echo"));
    Requests::WaitForAll(20);
    RunFrames();
    EXPECT_EQ(fetcher->text, "hello");
}

TEST_F(Exchange, ALatencyHoldsAReplyBackInAppTime) {
    Requests::SetLatency(1);
    Request request = Request::Post(url + "/echo", "hello");
    Requests::WaitForAll(20);
    // The transfer is over by now, yet at 30 frames a second the reply stays back through frame 29
    // and is there after frame 31.
    RunFrames(Clock::FRAMES_PER_SECOND - 1);
    EXPECT_FALSE(request.IsDone());
    RunFrames(2);
    EXPECT_EQ(request.Text(), "hello");
}
