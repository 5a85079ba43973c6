#pragma once

#include <string>
#include <vector>

/// The options of one round, no two of which read alike.
struct WordQuestion {
    std::vector<std::u32string> options;
    int correctAnswerIndex = 0;
    bool madeUp = false;

    const std::u32string& questionWord() const { return options.at(correctAnswerIndex); }
};

/// Deals the questions of one level.
class WordDealer {
public:
    struct Request {
        int choices = 2;
        int minWordLength = 4;
        int maxWordLength = 4;
        bool isGibberish = false;
    };

    WordDealer() = default;
    WordDealer(std::vector<std::u32string> words, bool inSpanish) : vocabulary(std::move(words)), spanish(inSpanish) {}
    /// With the Spanish list, or with the English one that serves all other languages.
    static WordDealer Packaged(bool spanish);

    /// In Spanish it deals real words only.
    WordQuestion Deal(const Request& request);
    bool IsSpanish() const { return spanish; }

private:
    // Each gives the question first.
    std::vector<std::u32string> PickWords(const Request& request);
    static std::vector<std::u32string> MakeUpWords(const Request& request);

    std::vector<std::u32string> vocabulary;
    bool spanish = false;
    std::vector<std::u32string> usedWord;
};
