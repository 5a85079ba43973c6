/*
 * Chooses a question and its look-alikes, either from a word list or made up letter by letter.
 * Both ways put the asked word first; Deal then shuffles and looks it up again. A dealer remembers
 * the words it asked, so that unused ones go first.
 */
#include "games/attention/verbolin/rules/word_dealer.h"

#include <algorithm>
#include <set>

#include "engine/core/chance.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"

namespace {

/// From this length on, look-alikes may be one letter shorter or any longer, but for Spanish ones.
constexpr int LONG_WORD = 11;
/// How often all made-up options share a middle letter.
constexpr float SHARED_LETTER_CHANCE = 0.25f;

// How many letters a word is too short or too long: with 4 to 5 allowed, 3 and 6 both give 1.
int LettersOutside(const std::u32string& word, int shortest, int longest) {
    const int length = static_cast<int>(word.size());
    return std::abs(length - std::clamp(length, shortest, longest));
}

char32_t CapitalFrom(char first) { return static_cast<char32_t>(Chance::Between(first, 'Z' + 1)); }

}  // namespace

WordDealer WordDealer::Packaged(bool spanish) {
    const std::string list =
        spanish ? "games/attention/verbolin/words/es.txt" : "games/attention/verbolin/words/en.txt";
    // The set drops words listed twice, which could otherwise appear as two equal options. A list
    // that can't be read leaves the vocabulary empty, and Deal then makes words up.
    std::set<std::u32string> words;
    for (const std::string& line : Strings::Lines(Resources::ReadText(list).value_or("")))
        words.insert(Strings::CodePoints(Strings::Trim(line)));
    words.erase(U"");
    return {{words.begin(), words.end()}, spanish};
}

WordQuestion WordDealer::Deal(const Request& request) {
    const bool madeUp = (request.isGibberish && !spanish) || std::ssize(vocabulary) < request.choices;
    WordQuestion question{.options = madeUp ? MakeUpWords(request) : PickWords(request), .madeUp = madeUp};
    // A copy, because the shuffle moves the words. Finding it again by value relies on the options
    // being different.
    const std::u32string asked = question.options.front();
    Chance::Shuffle(question.options);
    question.correctAnswerIndex =
        static_cast<int>(std::ranges::find(question.options, asked) - question.options.begin());
    return question;
}

// Of the shuffled words the best come first, so that where none fits, the nearest stands in.
std::vector<std::u32string> WordDealer::PickWords(const Request& request) {
    Chance::Shuffle(vocabulary);
    // Use counts before length: an unused word of the wrong length beats a fitting one that was
    // asked already.
    const std::u32string asked = std::ranges::min(vocabulary, {}, [&](const std::u32string& word) {
        return std::pair(std::ranges::count(usedWord, word),
                         LettersOutside(word, request.minWordLength, request.maxWordLength));
    });
    usedWord.push_back(asked);

    const int length = static_cast<int>(asked.size());
    const bool lenient = !spanish && length >= LONG_WORD;
    // The asked word leads, then the nearest length, then the same first letter: for BEAR, BELL
    // comes before CARD, and CARD before BREAD. Equals keep their shuffled order. No word may be
    // empty, as its first letter is read.
    std::ranges::stable_sort(vocabulary, {}, [&](const std::u32string& word) {
        const int misfit = lenient ? LettersOutside(word, length - 1, 99) : LettersOutside(word, length, length);
        return std::tuple(word != asked, misfit, word[0] != asked[0]);
    });
    // Deal has made sure that there are at least so many words.
    return {vocabulary.begin(), vocabulary.begin() + request.choices};
}

std::vector<std::u32string> WordDealer::MakeUpWords(const Request& request) {
    const int length = Chance::Between(request.minWordLength, request.maxWordLength + 1);
    std::vector<std::u32string> words(request.choices);
    for (int place = 0; place < length; ++place) {
        // First and last letters are the same in all options, so the differences lie inside the
        // word.
        const bool atAnEnd = place == 0 || place == length - 1;
        const bool shared = atAnEnd || Chance::Hits(SHARED_LETTER_CHANCE);
        const char32_t common = CapitalFrom(atAnEnd ? 'A' : 'L');
        for (std::u32string& word : words) word += shared ? common : CapitalFrom('L');
    }

    // If chance made two words equal, every second letter is replaced by a different one from L to
    // Z. That needs words of two letters or more and serves up to 15 options.
    if (std::set(words.begin(), words.end()).size() < words.size()) {
        const std::vector<int> different = Chance::Order('Z' - 'L' + 1);
        for (size_t i = 0; i < words.size(); ++i) words[i][1] = static_cast<char32_t>('L' + different[i]);
    }
    return words;
}
