#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/component.h"

/// A figure whose parts, its object's children, are switched by a pattern: a text with a "1" or a "0" for each. Also
/// the algebra of such patterns, and the tables of those that look good.
class template_diagram : public Component {
public:
    using Patterns = std::vector<std::string>;
    /// How two patterns are combined.
    enum Operation { XOR, OR };

    void SetPattern(const std::string& pattern);
    /// Shows one child of each part.
    void SetSubPattern(std::span<const int> pattern);

    /// The lowest `len` bits, the most significant first.
    static std::string ToBin(int value, int len);
    /// None for patterns of different lengths.
    static std::optional<std::string> patternOprand(const std::string& p1, const std::string& p2, Operation orXor);
    static bool isZeroPattern(const std::string& p0) { return p0.find('1') == std::string::npos; }
    /// `nn` different patterns that show two of `len` parts.
    static Patterns getRandComponent(int nn, int len);

    static const Patterns& getPattern_stickTemplate();
    /// Of 16 parts for 0, of 8 for 1, and else of 7.
    static const Patterns& getGoodPatterns(int ppp);
};
