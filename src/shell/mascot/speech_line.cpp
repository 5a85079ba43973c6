#include "shell/mascot/speech_line.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/text/strings.h"

namespace {

/// Of the letters that are still to be typed, which keep their room.
constexpr const char* UNSEEN = "#00000000";

/// A Thai vowel or tone sign, which is drawn as one with the letter before it.
bool IsSign(char32_t letter) {
    return letter == 0x0E31 || (letter >= 0x0E33 && letter <= 0x0E3A) || (letter >= 0x0E47 && letter <= 0x0E4E);
}

std::string Colored(const char* color, const std::u32string& letters) {
    return letters.empty() ? "" : fmt::format("<color={}>{}</color>", color, Strings::FromCodePoints(letters));
}

int StyleOf(char32_t mark) { return mark == U'1' || mark == U'2' ? static_cast<int>(mark - U'0') : 0; }

}  // namespace

SpeechLine::SpeechLine(std::string_view source, const Emphases& colors) : emphasisColors(colors) {
    const std::u32string text = Strings::CodePoints(source);
    int style = PLAIN;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == U'{' && i + 1 == text.size()) {
            style = 0;
        } else if (text[i] == U'{') {
            style = StyleOf(text[i + 1]);
            i += 2;
        } else if (text[i] == U'}') {
            style = PLAIN;
            ++i;
        }
        if (i >= text.size()) break;
        letters += text[i];
        styles.push_back(style);
    }
}

// Letters of one style share their tags: a tag between a Thai letter and its vowel sign would tear the two apart, and
// one that sets letters bold anew would move those behind it.
std::string SpeechLine::First(int count) const {
    while (count < Length() && IsSign(letters[count])) ++count;
    std::string markup;
    for (int start = 0, end = 0; start < Length(); start = end) {
        while (end < Length() && styles[end] == styles[start]) ++end;
        const int split = std::clamp(count, start, end);
        const std::u32string typed = letters.substr(start, split - start);
        const std::string rest = Colored(UNSEEN, letters.substr(split, end - split));
        if (styles[start] == PLAIN) {
            markup += Strings::FromCodePoints(typed) + rest;
        } else {
            markup += "<b>" + Colored(emphasisColors[styles[start]], typed) + rest + "</b>";
        }
    }
    return markup;
}
