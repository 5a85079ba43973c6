/*
 * Handles text at two levels. Splitting, joining, trimming and searching work on the bytes as they
 * are, while whatever depends on characters goes through CodePoints and comes back through
 * FromCodePoints. Both of these put U+FFFD in place of what is no valid code point, so case
 * mappings, slices and UTF-16 conversions give well-formed text whatever comes in.
 */
#include "engine/text/strings.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <glib.h>

#include <algorithm>

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;
constexpr char32_t BYTE_ORDER_MARK = 0xFEFF;
constexpr char32_t HIGH_SURROGATES = 0xD800;
constexpr char32_t LOW_SURROGATES = 0xDC00;
constexpr char32_t SURROGATE_COUNT = 0x400;
constexpr char32_t FIRST_PAIRED = 0x10000;

bool IsAmong(char32_t surrogates, char32_t unit) { return unit >= surrogates && unit < surrogates + SURROGATE_COUNT; }

// Character by character, since GLib's functions on whole texts follow the locale (the Turkish i).
std::string MapCodePoints(std::string_view text, gunichar (*map)(gunichar)) {
    std::u32string codePoints = Strings::CodePoints(text);
    std::ranges::transform(codePoints, codePoints.begin(), map);
    return Strings::FromCodePoints(codePoints);
}

// Apostrophes and combining marks stay inside a word, so "don't" becomes "Don't" and not "Don'T".
bool ContinuesWord(char32_t c) { return g_unichar_isalnum(c) || g_unichar_ismark(c) || c == U'\'' || c == U'’'; }

}  // namespace

std::vector<std::string> Strings::Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    // An empty separator would be found at 0 without end, so it is ruled out and the text stays
    // one piece.
    for (size_t at = 0; !separator.empty() && (at = text.find(separator)) != text.npos;) {
        pieces.emplace_back(text.substr(0, at));
        text.remove_prefix(at + separator.size());
    }
    pieces.emplace_back(text);
    return pieces;
}

std::vector<std::string> Strings::Split(std::string_view text, char separator) {
    return Split(text, std::string_view(&separator, 1));
}

std::vector<std::string> Strings::Lines(std::string_view text) {
    std::vector<std::string> lines = Split(text, '\n');
    // Split returns at least one piece, so back() exists even for an empty text, which ends up
    // with no lines.
    if (lines.back().empty()) lines.pop_back();
    for (std::string& line : lines) {
        if (line.ends_with('\r')) line.pop_back();
    }
    return lines;
}

std::string Strings::Join(const std::vector<std::string>& pieces, std::string_view separator) {
    return fmt::to_string(fmt::join(pieces, separator));
}

std::string Strings::Trim(std::string_view text, std::string_view characters) {
    size_t first = text.find_first_not_of(characters);
    if (first == text.npos) return "";
    return std::string(text.substr(first, text.find_last_not_of(characters) + 1 - first));
}

std::string Strings::ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
    // The inserted text is not searched again, so `to` may contain `from`; an empty `from` changes
    // nothing.
    return Join(Split(text, from), to);
}

bool Strings::Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

// Capitals bring lower-case variants together: σ and ς both become Σ, while Lower would keep them
// apart.
bool Strings::EqualIgnoringCase(std::string_view a, std::string_view b) { return Upper(a) == Upper(b); }

std::string Strings::Upper(std::string_view text) { return MapCodePoints(text, g_unichar_toupper); }

std::string Strings::Lower(std::string_view text) { return MapCodePoints(text, g_unichar_tolower); }

std::string Strings::TitleCase(std::string_view text) {
    std::u32string all = CodePoints(text);
    for (auto word = all.begin(); (word = std::find_if(word, all.end(), g_unichar_isalpha)) != all.end();) {
        auto end = std::find_if_not(word, all.end(), ContinuesWord);
        // One lower-case letter is enough to recast the whole word: "hELLO" becomes "Hello", while
        // "NASA" is left alone.
        if (std::any_of(word, end, g_unichar_islower)) {
            *word = g_unichar_totitle(*word);
            std::transform(word + 1, end, word + 1, g_unichar_tolower);
        }
        word = end;
    }
    return FromCodePoints(all);
}

int Strings::Length(std::string_view text) { return static_cast<int>(CodePoints(text).size()); }

int Strings::Utf16Length(std::string_view text) { return static_cast<int>(ToUtf16LE(text).size() / 2); }

std::string Strings::Slice(std::string_view text, int first, int count) {
    std::u32string all = CodePoints(text);
    // substr throws on a start past the end, hence the clamp; a count that runs past the end is
    // cut by substr itself.
    return FromCodePoints(all.substr(std::clamp(first, 0, static_cast<int>(all.size())), std::max(count, 0)));
}

std::u32string Strings::CodePoints(std::string_view text) {
    std::u32string codePoints;
    while (!text.empty()) {
        // GLib's reader does not accept a zero byte as a character, so that is handled apart and
        // kept as U+0000. For malformed or cut-off bytes it returns values above the Unicode
        // range, which the validation refuses.
        gunichar c = text[0] == '\0' ? 0 : g_utf8_get_char_validated(text.data(), std::ssize(text));
        bool valid = g_unichar_validate(c);
        codePoints += valid ? c : REPLACEMENT;
        // After a refusal only one byte is skipped, so that reading resumes at the very next one:
        // a lone E2 82 gives two U+FFFD.
        text.remove_prefix(valid ? g_unichar_to_utf8(c, nullptr) : 1);
    }
    return codePoints;
}

std::string Strings::FromCodePoints(std::u32string_view codePoints) {
    std::string text;
    for (char32_t c : codePoints) {
        char bytes[6];
        text.append(bytes, g_unichar_to_utf8(g_unichar_validate(c) ? c : REPLACEMENT, bytes));
    }
    return text;
}

std::string Strings::ValidUtf8(std::string_view text) { return FromCodePoints(CodePoints(text)); }

std::string Strings::ToUtf16LE(std::string_view text) {
    std::string bytes;
    auto add = [&](char32_t unit) { bytes += {static_cast<char>(unit & 0xFF), static_cast<char>(unit >> 8)}; };
    for (char32_t c : CodePoints(text)) {
        if (c < FIRST_PAIRED) {
            add(c);
        } else {
            // U+1F600 less 0x10000 is 0xF600: the quotient 0x3D gives D83D and the remainder 0x200
            // gives DE00.
            add(HIGH_SURROGATES + (c - FIRST_PAIRED) / SURROGATE_COUNT);
            add(LOW_SURROGATES + (c - FIRST_PAIRED) % SURROGATE_COUNT);
        }
    }
    return bytes;
}

std::string Strings::FromUtf16LE(std::string_view bytes) {
    std::u32string all;
    for (size_t i = 0; i + 1 < bytes.size(); i += 2) {
        char32_t unit = static_cast<uint8_t>(bytes[i]) | static_cast<uint8_t>(bytes[i + 1]) << 8;
        // Once joined, the last entry lies above the surrogates, so a second low half cannot join
        // it. A half left alone is stored as it is and becomes U+FFFD in FromCodePoints.
        if (IsAmong(LOW_SURROGATES, unit) && !all.empty() && IsAmong(HIGH_SURROGATES, all.back())) {
            all.back() = FIRST_PAIRED + (all.back() - HIGH_SURROGATES) * SURROGATE_COUNT + (unit - LOW_SURROGATES);
        } else if (i > 0 || unit != BYTE_ORDER_MARK) {
            all += unit;
        }
    }
    return FromCodePoints(all);
}

std::string Strings::UrlEncode(std::string_view text) {
    std::string encoded;
    for (char c : text) {
        // This goes byte by byte, so é becomes %C3%A9; the cast keeps bytes above 7F from being
        // formatted as negative numbers.
        bool plain = g_ascii_isalnum(c) || Contains("-._~", {&c, 1});
        encoded += plain ? std::string(1, c) : fmt::format("%{:02X}", static_cast<uint8_t>(c));
    }
    return encoded;
}
