/*
 * Strips each line of control characters, prints it to stderr if its level is high enough, and
 * keeps it in a queue of bounded length. `Write` does all this; the other functions set what it
 * prints or read and clear the queue. The mutex guards only the queue, as the terminal sink has
 * its own lock and `off` is atomic.
 */
#include "engine/core/log.h"

#include <glib.h>
#include <spdlog/logger.h>
#include <spdlog/sinks/stdout_color_sinks.h>

#include <algorithm>
#include <atomic>
#include <deque>
#include <mutex>

#include "engine/text/strings.h"

namespace {

constexpr size_t RECENT_LINES = 2000;

struct Book {
    Book() {
        terminal.set_pattern("%T %^%l%$: %v");
        terminal.set_level(spdlog::level::warn);
    }

    spdlog::logger terminal{"app", std::make_shared<spdlog::sinks::stderr_color_sink_mt>()};
    std::atomic<bool> off = false;
    std::mutex mutex;
    std::deque<Log::Line> recent;
};

// Never destroyed: the destructors of other statics may still write.
Book& TheBook() {
    static auto* book = new Book;
    return *book;
}

spdlog::level::level_enum ToTerminalLevel(Log::Level level) {
    constexpr spdlog::level::level_enum LEVELS[] = {spdlog::level::info, spdlog::level::warn, spdlog::level::err};
    // Indexed by the value of `Log::Level`, so both must keep the same order: `Warning` is 1 and
    // gives `warn`.
    return LEVELS[static_cast<int>(level)];
}

/// What a server sends can then neither steer the terminal nor pass for a further line.
std::string WithoutControlCharacters(std::string_view text) {
    std::u32string characters = Strings::CodePoints(text);
    std::ranges::replace_if(characters, g_unichar_iscntrl, U' ');
    return Strings::FromCodePoints(characters);
}

}  // namespace

void Log::Write(Level level, std::string text) {
    Book& book = TheBook();
    if (book.off) return;
    text = WithoutControlCharacters(text);
    // Passed as a finished message, not as a format, so braces in it are printed as they stand.
    book.terminal.log(ToTerminalLevel(level), text);
    std::scoped_lock lock(book.mutex);
    // Lines that weren't printed count too. The 2001st pushes out the first.
    if (book.recent.size() == RECENT_LINES) book.recent.pop_front();
    book.recent.push_back({level, std::move(text)});
}

void Log::PrintFrom(Level level) { TheBook().terminal.set_level(ToTerminalLevel(level)); }

void Log::SwitchOff() { TheBook().off = true; }

std::vector<Log::Line> Log::Recent() {
    Book& book = TheBook();
    std::scoped_lock lock(book.mutex);
    return {book.recent.begin(), book.recent.end()};
}

void Log::ForgetRecent() {
    Book& book = TheBook();
    std::scoped_lock lock(book.mutex);
    book.recent.clear();
}
