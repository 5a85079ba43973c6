/*
 * Pins down how the text helpers treat empty pieces, letters beyond ASCII, UTF-16 and malformed
 * bytes.
 */
#include "engine/text/strings.h"

#include <gmock/gmock.h>

using namespace std::string_literals;
using testing::ElementsAre;

TEST(Strings, SplittingKeepsEmptyPieces) {
    EXPECT_THAT(Strings::Split(",a,,b,", ','), ElementsAre("", "a", "", "b", ""));
    // A final line break ends the last line and does not open an empty one.
    EXPECT_THAT(Strings::Lines("a\r\n\nb\n"), ElementsAre("a", "", "b"));
    EXPECT_THAT(Strings::Lines(""), ElementsAre());
    EXPECT_EQ(Strings::ReplaceAll("aXa", "a", "aa"), "aaXaa");
    EXPECT_EQ(Strings::ReplaceAll("abc", "", "x"), "abc");
}

TEST(Strings, CasesHoldBeyondAscii) {
    EXPECT_EQ(Strings::Upper("őszi çay 你好"), "ŐSZI ÇAY 你好");
    EXPECT_EQ(Strings::Lower("ÄRGER"), "ärger");
    EXPECT_EQ(Strings::TitleCase("éva o'neil-mcKAY, USA"), "Éva O'neil-Mckay, USA");
}

TEST(Strings, CountsCharactersAndNotBytes) {
    EXPECT_EQ(Strings::Length("aก😀"), 3);
    // The emoji lies beyond U+FFFF and takes a surrogate pair: 1 + 1 + 2 = 4 units.
    EXPECT_EQ(Strings::Utf16Length("aก😀"), 4);
    EXPECT_EQ(Strings::Slice("aก😀b", 1, 2), "ก😀");
    EXPECT_EQ(Strings::Slice("ab", 5, 1), "");
}

TEST(Strings, Utf16IsLittleEndianWithoutAMark) {
    // The emoji is D83D DE00, low byte first. The s suffix keeps the zero bytes in the string.
    const std::string bytes = "A\0\x60\x4F\x3D\xD8\x00\xDE\0\0"s;
    EXPECT_EQ(Strings::ToUtf16LE("A你😀\0"s), bytes);
    EXPECT_EQ(Strings::FromUtf16LE(bytes), "A你😀\0"s);
    EXPECT_EQ(Strings::FromUtf16LE("\xFF\xFE" + bytes), "A你😀\0"s);
}

TEST(Strings, BrokenCharactersAreReplaced) {
    EXPECT_EQ(Strings::ValidUtf8("a\xFFz\xE4\xBD"), "a\uFFFDz\uFFFD\uFFFD");
    // Half a surrogate pair becomes U+FFFD, and the odd last byte is dropped.
    EXPECT_EQ(Strings::FromUtf16LE("\x3D\xD8z\0!"s), "\uFFFDz");
}
