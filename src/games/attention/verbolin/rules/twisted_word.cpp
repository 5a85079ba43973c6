/*
 * Deals a word's twists: it collects the letters that can be altered, shuffles them and hands them
 * out until the wishes are met or the letters run out.
 */
#include "games/attention/verbolin/rules/twisted_word.h"

#include "engine/core/chance.h"

namespace {

// Kept out of the pool, so these are never broken either.
constexpr std::u32string_view NEVER_ALTERED = U"HIOXÍÓ";
constexpr std::u32string_view VERTICAL_ONLY = U"AJMNPTUVWYÑ";
constexpr std::u32string_view HORIZONTAL_ONLY = U"BDEKÁÉ";

bool IsAmong(char32_t character, std::u32string_view letters) { return letters.find(character) != letters.npos; }

// B is mirrored and A turned upside down; a letter in neither list, such as G, gets either by even
// chance.
Vec2 FlipOf(char32_t character) {
    const bool mirrored =
        IsAmong(character, HORIZONTAL_ONLY) || (!IsAmong(character, VERTICAL_ONLY) && Chance::Hits(0.5f));
    return mirrored ? Vec2(-1, 1) : Vec2(1, -1);
}

}  // namespace

TwistedWord TwistedWord::Deal(const std::u32string& word, Counts wanted) {
    TwistedWord deal;
    std::vector<size_t> pool;
    for (char32_t character : word) {
        if (!IsAmong(character, NEVER_ALTERED)) pool.push_back(deal.letters.size());
        deal.letters.push_back({character});
    }
    Chance::Shuffle(pool);

    for (Twist twist : {BROKEN, FLIPPED, BOTH}) {
        // For BOX with one of each twist wanted, only B is in the pool: it is broken, and counts
        // ends as 1, 0, 0.
        for (int& count = deal.counts[twist]; count < wanted[twist] && !pool.empty(); ++count, pool.pop_back()) {
            Letter& letter = deal.letters[pool.back()];
            letter.twist = twist;
            if (twist != FLIPPED) letter.form = Chance::Between(1, BROKEN_FORMS + 1);
            if (twist != BROKEN) letter.scale = FlipOf(letter.character);
        }
    }
    return deal;
}
