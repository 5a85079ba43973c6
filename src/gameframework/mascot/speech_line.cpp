#include "gameframework/mascot/speech_line.h"

#include "engine/text/strings.h"

namespace {

/// Of the letters that are still to be typed.
constexpr const char* QUIET = "<color=#44647A>";

/// A Thai vowel or tone sign, which is drawn as one with the letter before it.
bool IsSign(char32_t letter) {
    return letter == 0x0E31 || (letter >= 0x0E33 && letter <= 0x0E3A) || (letter >= 0x0E47 && letter <= 0x0E4E);
}

int StyleOf(char32_t mark) { return mark == U'1' || mark == U'2' ? static_cast<int>(mark - U'0') : 0; }

}  // namespace

SpeechLine::SpeechLine(std::string_view source, const Emphases& looks) : emphasizeFormat(looks) {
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

// Letters of one style share their tags: a tag between a Thai letter and its vowel sign would tear the two apart.
std::string SpeechLine::First(int count) const {
    while (count < Length() && IsSign(letters[count])) ++count;
    std::string markup;
    for (int start = 0, end = 0; start < Length(); start = end) {
        const bool isTyped = start < count;
        while (end < (isTyped ? count : Length()) && styles[end] == styles[start]) ++end;
        const std::string run = Strings::FromCodePoints(letters.substr(start, end - start));
        const bool isPlain = styles[start] == PLAIN;
        if (isTyped) {
            markup += isPlain ? run : emphasizeFormat.opening[styles[start]] + run + emphasizeFormat.closing;
        } else {
            markup += isPlain ? QUIET + run + "</color>" : std::string("<b>") + QUIET + run + "</color></b>";
        }
    }
    return markup;
}
