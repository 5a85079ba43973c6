#pragma once

#include <string>
#include <string_view>
#include <vector>

/// One of the mascot's lines, ready to be typed. In its source "{" and a digit begin an emphasis (0 pink, 1 blue,
/// 2 grey, all bold) and "}" ends it: "Press {1here} now". The character after either mark is always text.
class SpeechLine {
public:
    explicit SpeechLine(std::string_view source);

    /// The number of characters that are seen.
    int Length() const { return static_cast<int>(letters.size()); }
    /// So many of them as a label's mark-up, with no tag left open.
    std::string First(int count) const;
    std::string Whole() const { return First(Length()); }

private:
    static constexpr int PLAIN = -1;

    std::u32string letters;
    /// One for each letter.
    std::vector<int> styles;
};
