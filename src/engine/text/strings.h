#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Everyday operations on UTF-8 text. Bytes that are not UTF-8 are read as U+FFFD wherever characters matter.
class Strings {
public:
    /// All pieces, the empty ones too: n separators give n + 1 pieces.
    static std::vector<std::string> Split(std::string_view text, std::string_view separator);
    static std::vector<std::string> Split(std::string_view text, char separator);
    /// The lines without their LF or CR LF. A final line break starts no further line.
    static std::vector<std::string> Lines(std::string_view text);
    static std::string Join(const std::vector<std::string>& pieces, std::string_view separator);
    /// Without the given ASCII characters at both ends.
    static std::string Trim(std::string_view text, std::string_view characters = " \t\r\n\v\f");
    static std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
    static bool Contains(std::string_view text, std::string_view part);
    static bool EqualIgnoringCase(std::string_view a, std::string_view b);

    /// The case mappings hold for every script and do not depend on the locale.
    static std::string Upper(std::string_view text);
    static std::string Lower(std::string_view text);
    /// Each word with a capital and the rest in lower case; a word that is all capitals stays as it is.
    static std::string TitleCase(std::string_view text);

    /// The number of code points.
    static int Length(std::string_view text);
    /// The number of UTF-16 units: a character beyond U+FFFF counts twice.
    static int Utf16Length(std::string_view text);
    /// At most `count` code points from the `first` on.
    static std::string Slice(std::string_view text, int first, int count);
    static std::u32string CodePoints(std::string_view text);
    static std::string FromCodePoints(std::u32string_view codePoints);
    static std::string ValidUtf8(std::string_view text);

    /// The bytes of the text in UTF-16 little-endian, without a byte order mark.
    static std::string ToUtf16LE(std::string_view text);
    /// A leading byte order mark is dropped.
    static std::string FromUtf16LE(std::string_view bytes);

    /// Percent-encodes everything but letters, digits and "-._~", for use inside a web address.
    static std::string UrlEncode(std::string_view text);
};
