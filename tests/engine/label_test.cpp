/*
 * Checks how a Label breaks, measures, shrinks and indexes its text. Tests change the text, the
 * box or the Typography language and read the outcome straight from the label, without running a
 * frame. The language is shared by the whole program, so the fixture puts it back to English
 * afterwards.
 */
#include "engine/canvas/label.h"

#include <gmock/gmock.h>

#include "engine/canvas/typography.h"
#include "engine/text/strings.h"
#include "tests/support/engine_fixture.h"

namespace {

using testing::ElementsAre;

class LabelTest : public EngineFixture {
protected:
    ~LabelTest() override { Typography::SetLanguage("en"); }

    /// Checks that at any width the text is broken only where a "|" stands.
    void ExpectBreaksOnlyAtBars(const std::string& language, const std::string& marked) {
        Typography::SetLanguage(language);
        label->text = Strings::ReplaceAll(marked, "|", "");
        // Collects each beginning of the text that ends at a bar: "ab|c" gives "", "ab" and "abc".
        std::vector<std::string> allowed{""};
        for (const std::string& piece : Strings::Split(marked, '|')) allowed.push_back(allowed.back() + piece);

        // Twenty widths shift the line ends, so that different breaks get chosen.
        for (float width = 220; width < 480; width += 13) {
            label->object->size.x = width;
            // Without a second line there would be no break to check and the test would pass for
            // nothing.
            EXPECT_GT(label->ShownLines().size(), 1u);
            std::string before;
            // The lines are joined one by one, so after each line `before` is the text up to that
            // break. This works only because shown lines keep their trailing spaces, which stand
            // before the bars.
            for (const std::string& line : label->ShownLines()) EXPECT_THAT(allowed, testing::Contains(before += line));
        }
    }

    Ref<Label> label = AddLabel(scene, "Label", "", {.fontSize = 40}, {.size = {1000, 1000}});
};

TEST_F(LabelTest, ThaiIsBrokenBetweenWords) {
    ExpectBreaksOnlyAtBars("th", "ฝึก|สมอง|ของ|คุณ|ทุก|วัน|ด้วย|เกม|ที่|สนุก|และ|ง่าย");
}

TEST_F(LabelTest, JapaneseKeepsKatakanaWordsWholeAndPunctuationAndSmallKanaWithTheirNeighbours) {
    ExpectBreaksOnlyAtBars("ja", "毎|日、|「ゲーム」|で|ちょっ|と|脳|を|鍛|え|ま|しょ|う。|さ|あ、|始|め|よ|う！");
}

TEST_F(LabelTest, KoreanIsBrokenBetweenWords) {
    ExpectBreaksOnlyAtBars("ko", "매일 |짧은 |게임으로 |두뇌를 |훈련하세요.");
}

TEST_F(LabelTest, HyphensKeepASingleLetterOnTheirLine) {
    // The hyphen after the lone "E" allows no break but the one after "Mail" does. A digit is no
    // letter, so "2-" may end a line.
    ExpectBreaksOnlyAtBars("de", "Deine |E-Mail-|Adresse |oder |T-Shirt-|Größe |2-|mal");
    ExpectBreaksOnlyAtBars("hu", "Fontos, |hogy |megvan-e |az |újra-|újra");
}

TEST_F(LabelTest, ChineseAndJapaneseEndInNoShortLineThatAWiderOneCouldHold) {
    const std::pair<const char*, const char*> cases[] = {
        {"zh-CN", "每天玩几个小游戏，锻炼你的记忆力和注意力。"},
        {"ja", "毎日のゲームで記憶力と注意力をきたえましょう。"},
    };
    for (const auto& [language, text] : cases) {
        Typography::SetLanguage(language);
        label->text = text;
        for (float width = 300; width < 900; width += 17) {
            label->object->size.x = width;
            // What people type is left as it is.
            label->richText = false;
            // The plain breaking gives the smallest number of lines. Rich text may move the breaks
            // to lengthen the last line, but must not add a line.
            const size_t needed = label->ShownLines().size();
            label->richText = true;
            EXPECT_EQ(label->ShownLines().size(), needed);
            EXPECT_GE(Strings::Length(label->ShownLines().back()), 4) << text << " at " << width;
        }
    }
}

TEST_F(LabelTest, WhatIsNoMarkupIsShownAsItStands) {
    // Valid tags vanish even when they overlap or stay open. Unknown tags, tags with bad values
    // and closing tags without an opening one stay as text. A byte that is not UTF-8 becomes
    // U+FFFD.
    const std::pair<std::string, std::string> cases[] = {
        {"<b>a<i>b</b>c</i><size=50>d</size><color=#12345678>e</color>", "abcde"},
        {"<b>left open", "left open"},
        {"1 < 2 & 3 > 2 &amp; <", "1 < 2 & 3 > 2 &amp; <"},
        {"<<b>a</b></b>", "<a</b>"},
        {"<color=#12>a<size=-1>b<size=nan><u>", "<color=#12>a<size=-1>b<size=nan><u>"},
        {"a\xFF<b>b", "a\uFFFDb"},
        {"", ""},
    };
    for (const auto& [written, shown] : cases) {
        label->text = written;
        EXPECT_THAT(label->ShownLines(), ElementsAre(shown));
    }
    label->text = "<b>Ann";
    label->richText = false;
    EXPECT_THAT(label->ShownLines(), ElementsAre("<b>Ann"));
}

TEST_F(LabelTest, MeasuresFollowTheTextItsMarkupAndTheLanguage) {
    label->text = "Memory game";
    Vec2 plain = label->PreferredSize();
    EXPECT_FLOAT_EQ(plain.y, 56);
    EXPECT_FLOAT_EQ(label->PreferredHeight(plain.x), 56);
    // Two units too few push "game" onto a second line: 2 * 56 = 112.
    EXPECT_FLOAT_EQ(label->PreferredHeight(plain.x - 2), 112);

    label->text = "<b>Memory game</b>";
    EXPECT_GT(label->PreferredSize().x, plain.x + 5);
    label->text = "<size=80>Memory game</size>";
    EXPECT_NEAR(label->PreferredSize().x, 2 * plain.x, 0.5f);
    EXPECT_FLOAT_EQ(label->PreferredSize().y, 112);
    // The text still has size 80. Its line height was 1.4 * 80 = 112 and becomes 1.5 * 80 = 120 in
    // Thai.
    Typography::SetLanguage("th");
    EXPECT_FLOAT_EQ(label->PreferredSize().y, 120);
}

TEST_F(LabelTest, ItShrinksBeforeItCutsAWordAndNoFurtherThanItMay) {
    label->text = "Gedächtnistraining";
    // The word needs its full width at size 40, so 0.81 of that suits size 32.4 and the largest
    // whole size is 32. A minimum of 36 stops the shrinking too early, and the word overflows.
    label->object->size.x = label->PreferredSize().x * 0.81f;
    EXPECT_TRUE(label->Overflows());

    label->minSize = 20;
    EXPECT_EQ(label->ShownFontSize(), 32);
    EXPECT_FALSE(label->Overflows());
    label->minSize = 36;
    EXPECT_EQ(label->ShownFontSize(), 36);
    EXPECT_TRUE(label->Overflows());

    label->text = "One\nTwo";
    EXPECT_EQ(label->ShownFontSize(), 40);
    // Even at the minimum of 36, two lines need about 2 * 50.4 = 100.8, more than 60.
    label->object->size.y = 60;
    EXPECT_TRUE(label->Overflows());
}

TEST_F(LabelTest, CaretsAndIndicesCountCharactersAndAgree) {
    // Six characters, the line break included, give caret places 0 to 6. Counting bytes would give
    // 11 instead.
    label->text = "Aé記\n憶z";
    label->align = TextAlign::Left;
    for (int index = 0; index <= 6; ++index) EXPECT_EQ(label->IndexAt(label->CaretAt(index).Centre()), index);
    // Index 4 follows the line break, so its caret stands at the left edge of the 1000 wide box,
    // whose origin is its centre. One 40 wide character further on is -460.
    EXPECT_FLOAT_EQ(label->CaretAt(4).min.x, -500);
    EXPECT_NEAR(label->CaretAt(5).min.x, -460, 0.1f);
    // An index past the end is held to the last place, and points far outside go to the first or
    // last one. The y axis points up, so (-9000, 9000) is the top left.
    EXPECT_EQ(label->CaretAt(99), label->CaretAt(6));
    EXPECT_EQ(label->IndexAt({-9000, 9000}), 0);
    EXPECT_EQ(label->IndexAt({9000, -9000}), 6);
}

}  // namespace
