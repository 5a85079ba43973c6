/*
 * Switches the children of a figure on and off by a pattern, and makes and combines such patterns.
 * Digit i belongs to child i, so ToBin's highest bit drives the first child. The functions on
 * patterns are static and need no figure. The tables are built at the first call and returned by
 * constant reference, so a caller that shuffles one works on a copy.
 */
#include "assessment/adult/patterns/template_diagram.h"

#include "engine/core/chance.h"

void template_diagram::SetPattern(const std::string& pattern) {
    // `at` throws for a pattern with fewer digits than there are children; digits beyond them are
    // ignored.
    for (int part = 0; part < object->ChildCount(); ++part) object->Child(part)->SetActive(pattern.at(part) == '1');
}

void template_diagram::SetSubPattern(std::span<const int> pattern) {
    // Runs over the pattern, so further children stay as they are. A number that no variant has
    // hides all variants of that part.
    for (int part = 0; part < std::ssize(pattern); ++part) {
        for (const auto& variant : object->Child(part)->Children())
            variant->SetActive(variant->SiblingIndex() == pattern[part]);
    }
}

std::string template_diagram::ToBin(int value, int len) {
    std::string bits;
    // Higher bits are dropped: ToBin(5, 4) is 0101, and so is ToBin(21, 4).
    for (int bit = len - 1; bit >= 0; --bit) bits += value >> bit & 1 ? '1' : '0';
    return bits;
}

std::optional<std::string> template_diagram::patternOprand(const std::string& p1, const std::string& p2,
                                                           Operation orXor) {
    if (p1.size() != p2.size()) return std::nullopt;
    std::string bits;
    // Digits that differ give 1 either way; two ones give 1 only for OR. 0110 and 0011 make 0101
    // by XOR and 0111 by OR.
    for (size_t i = 0; i < p1.size(); ++i) bits += p1[i] != p2[i] || (orXor == OR && p1[i] == '1') ? '1' : '0';
    return bits;
}

template_diagram::Patterns template_diagram::getRandComponent(int nn, int len) {
    const std::vector<int> order = Chance::Order(len);
    Patterns pairs;
    for (int i = 0; i < len; ++i) {
        // With `k` above `i` no pair comes twice. For 8 pairs of 6 parts, order[0] takes five and
        // order[1] three. A `nn` above len * (len - 1) / 2 gets just that many.
        for (int k = i + 1; k < len && std::ssize(pairs) < nn; ++k)
            pairs.push_back(ToBin(1 << order[i] | 1 << order[k], len));
    }
    return pairs;
}

const template_diagram::Patterns& template_diagram::getPattern_stickTemplate() {
    static const Patterns STICKS = {"00000000000011001010", "00000001001000000101", "00000011000000010100",
                                    "00001001000001001000", "00010000010100100100", "00010010010000100100",
                                    "00101000000101000000", "01000010001000010011", "10100010010110010000",
                                    "11000001001000001001", "11001011000000000000", "11001001000000000000",
                                    "11001000001000000000", "11001001000000101000", "11011001010000000000",
                                    "11101000000100100000", "11100000000110000010", "11100000001110000011"};
    return STICKS;
}

const template_diagram::Patterns& template_diagram::getGoodPatterns(int ppp) {
    static const Patterns OF_SIXTEEN = {"0100000000000010", "0000100000010000", "1000000000000001", "0000010000100000",
                                        "0100100000010010", "0100000000010000", "0000100000000010", "0100100000000000",
                                        "0000000000010010", "1000010000100001", "1000010000000000", "0000000000100001",
                                        "1000000000100000", "0000010000000001", "0110000000000110", "0000100110010000",
                                        "0110100100000000", "0000000010010110", "0010000000000010", "0000100010000000",
                                        "0000010001000000", "0001000000000001"};
    static const Patterns OF_EIGHT = {"01001000", "00100100", "00100001", "00010010", "00000101", "00001010",
                                      "10100000", "10000100", "10000001", "01010000", "01010100"};
    static const Patterns OF_SEVEN = {"0110000", "0100010", "0010001", "0001000", "0001100", "0000100",
                                      "0000011", "1001000", "1000100", "1000000", "0101010"};
    return ppp == 0 ? OF_SIXTEEN : ppp == 1 ? OF_EIGHT : OF_SEVEN;
}
