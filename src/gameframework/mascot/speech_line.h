#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// One of the mascot's lines, ready to be typed. In its source "{" and a digit begin an emphasis (0 pink, 1 blue,
/// 2 grey, all bold) and "}" ends it: "Press {1here} now". The character after either mark is always text.
class SpeechLine {
public:
    /// What opens each of the three emphases, and what closes any of them.
    struct Emphases {
        std::array<const char*, 3> opening;
        const char* closing;
    };
    static constexpr Emphases USUAL{{"<b><color=#ff5588>", "<b><color=#5588ff>", "<b><color=#888888>"}, "</color></b>"};

    explicit SpeechLine(std::string_view source, const Emphases& looks = USUAL);

    /// The number of characters that are seen.
    int Length() const { return static_cast<int>(letters.size()); }
    /// The whole line as a label's mark-up: so many characters in their own look, and the rest quiet.
    std::string First(int count) const;
    std::string Whole() const { return First(Length()); }

private:
    static constexpr int PLAIN = -1;

    Emphases emphasizeFormat;
    std::u32string letters;
    /// One for each letter.
    std::vector<int> styles;
};
