/*
 * Deals the random content of the questions and holds the rules for judging it, with no tie to the
 * views. Each Deal returns a complete round by value, and the panels keep it to judge the answer
 * later. Words come from the localized texts, everything else from Chance.
 */
#include "assessment/adult/questions/rounds.h"

#include <algorithm>
#include <numeric>

#include "engine/core/chance.h"
#include "shell/localization/text_handler.h"

namespace {

// Stands in the order of Category, whose number is the index. The names are parts of text keys,
// not captions.
constexpr std::array<const char*, WordList::CATEGORIES> CATEGORY_NAMES = {
    "Animals", "Furniture", "Color", "Sports", "BodyPart", "Names", "Country", "Nature", "Flower", "Transport"};

constexpr int TRIES_PER_MIRRORED_TILE = 10;
constexpr int MOST_MIRROR_BOARDS = 20;
constexpr int FIRST_ROW_LENGTH = 4;

/// The digits on the board name the places of the mirrored tiles; a draw that finds no new place takes place 0.
MirrorRound DrawMirrorBoard() {
    MirrorRound round;
    for (MirrorRound::Tile& tile : round.tiles) tile = {Chance::Between(1, 8), Chance::Below(360), false};
    std::array<int, MirrorRound::MIRRORED> places{};
    for (int& place : places) {
        for (int attempt = 0; attempt < TRIES_PER_MIRRORED_TILE; ++attempt) {
            // A digit can serve as a place because 1 to 8 lie within the ten tiles. The loop runs
            // through all its tries, so the last new digit it meets is the one that stays.
            const int candidate = Chance::OneOf(round.tiles).digit;
            if (std::ranges::count(places, candidate) == 0) place = candidate;
        }
        round.tiles[place].mirrored = true;
    }
    return round;
}

}  // namespace

std::vector<std::string> WordList::Of(Category category, int count) {
    const std::string prefix = std::string("T_Q1_") + CATEGORY_NAMES.at(static_cast<int>(category)) + "_";
    std::vector<std::string> words;
    for (int n = 1; n <= count; ++n)
        words.push_back(TextHandler::instance->GetLocalizedText(prefix + std::to_string(n), MessageText::Assessment));
    return words;
}

RotationRound RotationRound::Deal() {
    RotationRound round{.LeftIsCorrect = Chance::Hits(0.5f), .angle = Chance::OneOf(std::array{-90, 90, 180})};
    std::iota(round.model.begin(), round.model.end(), 0);
    Chance::Shuffle(round.model);
    round.altered = round.model;
    // The levels are all different, so just the tiles with 0 and 15 trade places and the other 14
    // stay as they are.
    const auto [darkest, lightest] = std::ranges::minmax_element(round.altered);
    std::iter_swap(darkest, lightest);
    return round;
}

MirrorRound MirrorRound::Deal() {
    MirrorRound round;
    for (int board = 0; board < MOST_MIRROR_BOARDS; ++board) {
        round = DrawMirrorBoard();
        // If two places fell back to 0, only four tiles are mirrored, and the board is drawn
        // again.
        if (std::ranges::count(round.tiles, true, &Tile::mirrored) == MIRRORED) return round;
    }
    // After 20 such boards the first five tiles are mirrored instead, so the count of five holds
    // in any case.
    for (int place = 0; place < TILES; ++place) round.tiles[place].mirrored = place < MIRRORED;
    return round;
}

DigitRound DigitRound::Deal(bool isFirst, int length, bool reversed) {
    DigitRound round{.reversed = reversed};
    // The cap matches the number of digits that Q5_DigitSpan lets the user type.
    round.digits.resize(isFirst ? FIRST_ROW_LENGTH : std::min(length, LONGEST));
    for (char& digit : round.digits) digit = static_cast<char>('0' + Chance::Below(isFirst ? 10 : 9));
    return round;
}

int DigitRound::DigitsInPlace(const std::string& typed) const {
    // The row 4071 asked backwards gives 1704. Typing 174 then scores 2, since leaving out the 0
    // shifts the 4 out of its place.
    const std::string target = reversed ? std::string(digits.rbegin(), digits.rend()) : digits;
    int inPlace = 0;
    for (size_t i = 0; i < std::min(typed.size(), target.size()); ++i) inPlace += typed[i] == target[i];
    return inPlace;
}

CodingRound CodingRound::Deal(int symbolCount) {
    CodingRound round{.key = Chance::Order(symbolCount),
                      .palette = Chance::Order(symbolCount),
                      .operands = {Chance::Below(DIGITS), Chance::Below(DIGITS)}};
    // Needs at least ten symbols, or the entries added here would all be symbol 0.
    round.key.resize(DIGITS);
    return round;
}

std::vector<int> CodingRound::Solution() const {
    const int sum = operands[0] + operands[1];
    // 4 + 5 gives key[9] alone, while 7 + 5 gives key[1] and key[2]. The largest sum is 18, so two
    // symbols are always enough.
    if (sum < DIGITS) return {key[sum]};
    return {key[sum / DIGITS], key[sum % DIGITS]};
}
