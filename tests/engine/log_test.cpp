/*
 * Checks that a logged text stays one line: control characters and line breaks become spaces, and
 * a byte that is not UTF-8 becomes U+FFFD.
 */
#include "engine/core/log.h"

#include <gtest/gtest.h>

TEST(LogTest, WhatAServerSendsCanNeitherSteerTheTerminalNorAddALine) {
    testing::internal::CaptureStderr();
    Log::Warning("Answer: {}", "\x1B[2J\u009B1mกำลัง\tfür 👩‍🚀\r\nerror: \x9B");
    const std::string line = "Answer:  [2J 1mกำลัง für 👩‍🚀  error: \uFFFD";
    EXPECT_TRUE(testing::internal::GetCapturedStderr().ends_with(line + "\n"));
    EXPECT_EQ(Log::Recent().back().text, line);
}
