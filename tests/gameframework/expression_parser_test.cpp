/*
 * Checks how ExpressionParser joins its two lists into text.
 */
#include "gameframework/helpers/expression_parser.h"

#include "tests/support/engine_fixture.h"

using ExpressionParserTest = EngineFixture;

TEST_F(ExpressionParserTest, NumbersAndOperatorsAlternateUntilOneListRunsOutAndTheValueIsFixed) {
    // Joining starts with a number and stops at the first missing piece: 1, -, 2 finds no second
    // operator, so 3 is dropped.
    const std::tuple<std::list<std::string>, std::list<std::string>, std::string> CASES[] = {
        {{"1", "20", "3"}, {"+", "*"}, "1 + 20 * 3"},
        {{"1", "2", "3"}, {"-"}, "1 - 2"},
        {{"1"}, {"+", "-"}, "1 +"},
        {{}, {"+"}, ""},
    };
    const auto parser = scene->Add<ExpressionParser>();
    for (const auto& [numbers, operators, text] : CASES) {
        parser->numbers = numbers;
        parser->operators = operators;
        EXPECT_EQ(parser->Expression(), text);
    }
    // The lists now hold no number, yet Evaluate returns 0.01.
    EXPECT_EQ(parser->Evaluate(), 0.01f);
}
