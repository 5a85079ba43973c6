#include "games/traffic/twinvo/rules/odd_one_out.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "games/traffic/twinvo/rules/inks.h"

namespace {

/// Puts a colour third that nobody takes for one of the first two. They are numbered as the inks after black.
void SetThirdApart(std::vector<int>& colors) {
    const auto isLike = [&](int one, int other) { return Inks::LookAlike(one + Inks::WHITE, other + Inks::WHITE); };
    const auto standsOut = [&](int color) { return !isLike(color, colors[0]) && !isLike(color, colors[1]); };
    std::iter_swap(colors.begin() + 2, std::find_if(colors.begin() + 2, colors.end(), standsOut));
}

/// For each category, words of others that also go with it, be it in one language alone: a mouse stands on a desk,
/// "Alma" is an apple or a girl, and the same word is an eye or snow.
const std::vector<std::vector<std::string>> GO_WITH = {
    {"APPLE", "BANANA", "CHERRY", "GRAPE", "LEMON", "PEACH"},  // colours
    {},                                                        // shapes
    {},                                                        // animals
    {},                                                        // parts of the body
    {"APPLE", "GREEN", "PURPLE"},                              // first names
    {},                                                        // countries
    {"EYE"},                                                   // seasons
    {"CHINA", "MOUSE"},                                        // furniture
    {"MONKEY"},                                                // fruits
};

/// In any order, without those that also go with the other category.
std::vector<std::string> WordsOf(int category, int other) {
    std::vector<std::string> words = OddWords::Words[category];
    std::erase_if(words, [&](const std::string& word) { return std::ranges::count(GO_WITH[other], word) > 0; });
    Chance::Shuffle(words);
    return words;
}

}  // namespace

OddShapes OddShapes::Deal(int difficulty) {
    const int count = Chance::Between(MIN_SHAPES, std::min(difficulty / 2 + MIN_SHAPES, MAX_SHAPES + 1));
    OddShapes deal{.looks = std::vector<Look>(count),
                   .Answer = Chance::Below(count),
                   .CommonTraits = std::max(TRAITS - difficulty / TRAIT_STEP, 0)};

    // The common traits come first, so the last one varies if any does.
    const std::vector<int> traits = Chance::Order(TRAITS);
    for (int rank = 0; rank < TRAITS; ++rank) {
        const int trait = traits[rank];
        std::vector<int> variants = Chance::Order(VARIANTS[trait]);
        if (trait == COLOR) SetThirdApart(variants);
        const int splitOff = rank >= deal.CommonTraits && count > 5 ? count / 2 : 0;
        for (int dealt = 0; int shape : Chance::Order(count))
            deal.looks[shape][trait] = variants[dealt++ < splitOff ? 0 : 1];
        if (rank == TRAITS - 1) deal.looks[deal.Answer][trait] = variants[2];
    }
    return deal;
}

const std::vector<std::vector<std::string>> OddWords::Words = {
    {"BLACK", "WHITE", "RED", "YELLOW", "GREEN", "BLUE", "PURPLE"},
    {"CIRCLE", "TRIANGLE", "RECTANGLE", "SQUARE", "PENTAGON", "HEXAGON", "OCTAGON"},
    {"CAT", "COW", "DOG", "DUCK", "HORSE", "MONKEY", "MOUSE", "PIG", "RABBIT"},
    {"ANKLE", "EAR", "ELBOW", "EYE", "FINGER", "FOOT", "HAND", "KNEE", "MOUTH", "NOSE", "TOE"},
    {"BILLY", "HARRY", "JACK", "JAMES", "JANE", "JILL", "JOHN", "MARY", "MOLLY", "SALLY", "THOMAS"},
    {"AUSTRALIA", "CHINA", "FRANCE", "GERMANY", "ITALY", "JAPAN", "KOREA", "RUSSIA", "SPAIN", "THAILAND", "UK", "USA"},
    {"SPRING", "SUMMER", "AUTUMN", "WINTER"},
    {"BED", "CHAIR", "CUPBOARD", "DESK", "DRESSER", "TABLE"},
    {"APPLE", "BANANA", "CHERRY", "COCONUT", "DURIAN", "GRAPE", "LEMON", "MANGO", "MELON", "PAPAYA", "PEACH", "PEAR"},
};

OddWords OddWords::Deal(int difficulty) {
    const int count = Chance::Between(MIN_WORDS, std::min(difficulty / 3 + MIN_WORDS, MAX_WORDS + 1));
    const std::vector<int> categories = Chance::Order(static_cast<int>(Words.size()));
    OddWords deal{.keys = WordsOf(categories[0], categories[1]), .Answer = Chance::Below(count)};
    deal.keys.resize(count - 1);
    deal.keys.insert(deal.keys.begin() + deal.Answer, WordsOf(categories[1], categories[0]).front());
    return deal;
}
