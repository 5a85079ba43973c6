/*
 * Turns the words of the command line into an `AppOptions` by means of one table, `OPTIONS`, which
 * serves both the parser and the help. `TakeFrom` looks up each argument by name and calls the
 * function in its row, which stores the value or throws a `UsageError`. Arguments that match no
 * row go back to the caller in their old order, and the caller decides what to make of them.
 */
#include "app/app_options.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>

namespace {

constexpr int LARGEST_SIDE = 8192;

/// 0 for what is no usable number of pixels.
int ReadSide(std::string_view text) {
    // Has to begin at 0, since `from_chars` leaves it alone for an empty text and for a number
    // that overflows, and in both cases the end can still match.
    int side = 0;
    const char* end = text.data() + text.size();
    // The number must fill the whole text: "720" gives 720, while "720p", "-5" and "8193" give 0.
    return std::from_chars(text.data(), end, side).ptr == end && side > 0 && side <= LARGEST_SIDE ? side : 0;
}

void ReadSize(AppOptions& options, const std::string& size) {
    size_t cross = size.find('x');
    options.width = ReadSide(size.substr(0, cross));
    // Without a cross the line above has read the whole text as the width. Here `cross + 1` would
    // wrap round to 0 and read it again, so that "1280" would pass as a square.
    options.height = cross == size.npos ? 0 : ReadSide(size.substr(cross + 1));
    if (options.width == 0 || options.height == 0) {
        throw UsageError(fmt::format("--size needs pixels up to {} as in 1280x720, not \"{}\"", LARGEST_SIDE, size));
    }
}

void ReadServer(AppOptions& options, const std::string& url) {
    if (!url.starts_with("http://") && !url.starts_with("https://")) {
        throw UsageError("--server needs an address that begins with http:// or https://");
    }
    options.serverUrl = url;
}

struct Option {
    std::string_view name;
    /// What the help calls its value; empty if it takes none.
    std::string_view value;
    std::string_view meaning;
    void (*read)(AppOptions&, const std::string&);
};

constexpr Option OPTIONS[] = {
    {"--data", "DIR", "keep all data in this folder",
     [](AppOptions& options, const std::string& folder) { options.dataFolder = folder; }},
    {"--server", "URL", "talk to this server (default: the one inside the app)", ReadServer},
    {"--size", "WxH", "the size of the screen in pixels, as in 1280x720", ReadSize},
    {"--help", "", "show this help", [](AppOptions& options, const std::string&) { options.help = true; }},
};

}  // namespace

AppOptions AppOptions::TakeFrom(std::vector<std::string>& arguments) {
    AppOptions options;
    std::vector<std::string> others;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const Option* option = std::ranges::find(OPTIONS, arguments[i], &Option::name);
        if (option == std::end(OPTIONS)) {
            others.push_back(arguments[i]);
        } else if (option->value.empty()) {
            option->read(options, "");
        } else if (++i < arguments.size() && !arguments[i].empty() && !arguments[i].starts_with("--")) {
            // `i` has already moved on to the value, so the loop doesn't look that up as an
            // option. A next word that begins with "--" counts as a missing value.
            option->read(options, arguments[i]);
        } else {
            throw UsageError(fmt::format("{} needs a value: {} {}", option->name, option->name, option->value));
        }
    }
    // Written only at the end, so the caller's list is unchanged if an option throws.
    arguments = others;
    return options;
}

std::string AppOptions::Help() {
    std::string help;
    for (const Option& option : OPTIONS) {
        help += fmt::format("  {:<14}{}\n", fmt::format("{} {}", option.name, option.value), option.meaning);
    }
    return help;
}
