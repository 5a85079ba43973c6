/*
 * Separates mark-up from text: Parse walks through the cleaned input, lets OpenTags consume each
 * valid tag, and appends the rest to the plain text along with a span for the styles then open.
 * For "x<b>y</b>" the plain text is "xy" with one bold span from byte 1 to 2. Offsets count bytes
 * of the plain text, not of the input.
 */
#include "engine/canvas/marked_text.h"

#include <algorithm>
#include <charconv>

#include "engine/canvas/typography.h"
#include "engine/text/strings.h"

namespace {

// Limits the search for a closing bracket to 17 bytes, so a text full of opening brackets is not
// scanned to its end for each.
constexpr size_t LONGEST_TAG = std::string_view("<color=#rrggbbaa>").size();
constexpr float LARGEST_SIZE = 1000;

template <class Number, class... Base>
std::optional<Number> ReadWhole(std::string_view text, Base... base) {
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, base...);
    // Digits followed by anything else are refused, so "12px" is no number.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

std::optional<Color> ReadColor(std::string_view digits) {
    auto value = ReadWhole<uint32_t>(digits, 16);
    if (value && digits.size() == 6) return Typography::MarkupColor(*value);
    // The shift drops the alpha byte. Hex finds blue in the lowest byte, which here is alpha:
    // ff000080 gives the colour ff0000 and an alpha of 128/255.
    if (value && digits.size() == 8) return Typography::MarkupColor(*value >> 8).WithAlpha(Color::Hex(*value).b);
    return {};
}

std::optional<float> ReadSize(std::string_view digits) {
    auto size = ReadWhole<float>(digits);
    // The comparisons also turn away a NaN, which from_chars can read.
    return size && *size >= 1 && *size <= LARGEST_SIZE ? size : std::nullopt;
}

/// The tags that have begun and not ended.
class OpenTags {
public:
    /// Takes what stands between the angle brackets, and gives whether it was mark-up.
    bool Read(std::string_view tag) {
        if (tag == "b") return Begin(bold, {true});
        if (tag == "i") return Begin(italic, {true});
        if (tag.starts_with("color=#")) return Begin(colors, ReadColor(tag.substr(tag.find('#') + 1)));
        if (tag.starts_with("size=")) return Begin(sizes, ReadSize(tag.substr(tag.find('=') + 1)));
        // Each kind has its own stack, so tags may overlap without being nested. An end tag with
        // nothing to close gives false and stays in the text.
        return (tag == "/b" && End(bold)) || (tag == "/i" && End(italic)) || (tag == "/color" && End(colors)) ||
               (tag == "/size" && End(sizes));
    }

    void Append(std::string_view piece, MarkedText& marked) const {
        size_t begin = marked.plain.size();
        marked.plain += piece;
        if (piece.empty() || (bold.empty() && italic.empty() && colors.empty() && sizes.empty())) return;
        marked.spans.push_back({begin, marked.plain.size(), !bold.empty(), !italic.empty(), Last(colors), Last(sizes)});
    }

private:
    template <class T>
    static bool Begin(std::vector<T>& open, std::optional<T> value) {
        // An unreadable value opens nothing, and the false result leaves the tag visible as text.
        if (value) open.push_back(*value);
        return value.has_value();
    }
    template <class T>
    static bool End(std::vector<T>& open) {
        if (open.empty()) return false;
        open.pop_back();
        return true;
    }
    template <class T>
    static std::optional<T> Last(const std::vector<T>& open) {
        return open.empty() ? std::nullopt : std::optional(open.back());
    }

    std::vector<bool> bold;
    std::vector<bool> italic;
    std::vector<Color> colors;
    std::vector<float> sizes;
};

}  // namespace

MarkedText MarkedText::Literal(std::string_view text) {
    std::string valid = Strings::ValidUtf8(text);
    // A zero byte would end the text early wherever it is read as a C string.
    std::ranges::replace(valid, '\0', ' ');
    return {valid};
}

MarkedText MarkedText::Parse(std::string_view text) {
    std::string valid = Literal(text).plain;
    MarkedText marked;
    OpenTags open;
    for (std::string_view rest = valid; !rest.empty();) {
        size_t close = rest.starts_with('<') ? rest.substr(0, LONGEST_TAG).find('>') : rest.npos;
        bool isTag = close != rest.npos && open.Read(rest.substr(1, close - 1));
        // Searching from the second byte steps over a bracket that begins no tag, so each round
        // consumes at least one byte and the loop ends.
        size_t length = isTag ? close + 1 : std::min(rest.find('<', 1), rest.size());
        if (!isTag) open.Append(rest.substr(0, length), marked);
        rest.remove_prefix(length);
    }
    return marked;
}
