#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// One of the mascot's lines, ready to be typed. In its source "{" and a digit begin an emphasis (0 pink, 1 blue,
/// 2 grey, all bold) and "}" ends it: "Press {1here} now". The character after either mark is always text.
class SpeechLine {
public:
    /// The colours of the three emphases.
    using Emphases = std::array<const char*, 3>;
    static constexpr Emphases USUAL{"#ff5588", "#5588ff", "#888888"};

    explicit SpeechLine(std::string_view source, const Emphases& colors = USUAL);

    /// The number of characters that are seen.
    int Length() const { return static_cast<int>(letters.size()); }
    /// The whole line as a label's mark-up: so many characters are seen, and the rest only takes its room.
    std::string First(int count) const;
    std::string Whole() const { return First(Length()); }

private:
    static constexpr int PLAIN = -1;

    Emphases emphasisColors;
    std::u32string letters;
    /// One for each letter.
    std::vector<int> styles;
};
