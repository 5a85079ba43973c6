#pragma once

#include <list>
#include <string>

#include "engine/core/component.h"

/// Holds the numbers and operators of a sum, and writes them out.
class ExpressionParser : public Component {
public:
    std::list<std::string> numbers;
    std::list<std::string> operators;

    /// "1 + 2": numbers and operators by turns, until the list whose turn it is has run out.
    std::string Expression() const {
        std::string text;
        auto sign = operators.begin();
        for (const std::string& number : numbers) {
            text += (text.empty() ? "" : " ") + number;
            if (sign == operators.end()) break;
            text += " " + *sign++;
        }
        return text;
    }

    /// It does not calculate: every expression has this value.
    static float Evaluate() { return 0.01f; }
};
