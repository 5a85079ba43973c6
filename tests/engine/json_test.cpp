/*
 * Checks Json in both directions: values built in code and written as text, and text parsed and
 * read back. Parse gives no value for bad text, whereas reading from a parsed value falls back
 * when a member is missing, of the wrong kind or out of range.
 */
#include "engine/storage/json.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <cmath>

TEST(Json, WritesCompactlyInTheOrderGiven) {
    // 9007199254740993 is 2^53 + 1, which a double cannot hold, so it survives only if integers
    // are kept as integers.
    Json body =
        Json::Object({{"z", 9007199254740993LL}, {"share", 33.33f}, {"whole", 5.0f}, {"name", "สมชาย \"A\"\n"}});
    body.Set("list", Json::Array({Json::Array({1}), true, nullptr, NAN})).Set("ids", std::vector{1, 2});
    // Setting an existing key replaces the value in its old place, so "whole" stays third. An
    // empty optional becomes null, as NAN does, since JSON has no such number.
    body.Set("whole", std::optional<int>());
    EXPECT_EQ(body.ToText(), R"({"z":9007199254740993,"share":33.33,"whole":null,"name":"สมชาย \"A\"\n",)"
                             R"("list":[[1],true,null,null],"ids":[1,2]})");
    EXPECT_EQ(Json::Parse(body.ToText()).value().ToText(), body.ToText());
}

TEST(Json, TextThatIsNotUtf8StillGivesJson) { EXPECT_EQ(Json("a\xFF").ToText(), "\"a\uFFFD\""); }

TEST(Json, WhatIsMissingOrOfTheWrongKindReadsAsTheFallback) {
    Json reply = Json::Parse(R"({"id": "12", "level": 3.9, "big": 1e300, "wide": 4294967296, "ok": "True",
                                 "none": null, "games": [{"name": "\u4f60"}]})")
                     .value();
    EXPECT_EQ(reply["id"].AsInt(), 12);
    EXPECT_EQ(reply["level"].AsInt(), 3);
    EXPECT_EQ(reply["level"].AsString(), "3.9");
    EXPECT_TRUE(reply["ok"].AsBool());
    EXPECT_EQ(reply["games"][0]["name"].AsString(), "你");
    EXPECT_EQ(reply["big"].AsInt64(-1), -1);
    EXPECT_EQ(reply["big"].AsFloat(-1), -1);
    // 4294967296 is 2^32. Cut to 32 bits it would read as 0, so the range check has to come before
    // the narrowing.
    EXPECT_EQ(reply["wide"].AsInt(-1), -1);
    EXPECT_EQ(reply["games"][7]["name"]["x"].AsString("?"), "?");
    EXPECT_TRUE(reply["id"].Items().empty());
    EXPECT_TRUE(reply.Has("none"));

    // The new value is part of the tree it replaces, so it must outlive the old contents during
    // the assignment.
    reply = reply["games"];
    EXPECT_EQ(reply.ToText(), R"([{"name":"你"}])");
}

TEST(Json, BadTextsGiveNoValue) {
    for (auto bad : {"", "False", "{\"a\":1", "[1] x", "<html>", "1e999", "\"\xFF\""}) {
        EXPECT_FALSE(Json::Parse(bad)) << bad;
    }
    // Nesting this deep could exhaust the stack of a recursive parser, so it must be refused. The
    // next text holds its brackets inside a string, after an escaped quote.
    EXPECT_FALSE(Json::Parse(std::string(500'000, '[') + std::string(500'000, ']')));
    EXPECT_TRUE(Json::Parse("\"\\\"" + std::string(500, '[') + "\"")) << "brackets in a text are no nesting";
}

TEST(Json, AnObjectOfMoreThanTenThousandMembersGivesNoValueButManyLargeOnesDo) {
    // For two members this gives {"0":[0,"1,2:3"],"1":[0,"1,2:3"]}. The commas and colons inside
    // the values must not count as members.
    const auto objectOf = [](int members) {
        std::string text;
        for (int i = 0; i < members; ++i) text += fmt::format(R"({}"{}":[0,"1,2:3"])", i == 0 ? '{' : ',', i);
        return text + '}';
    };
    const std::string large = objectOf(10'000);
    // The limit holds for one object: two of 10,000 pass side by side, while one of 10,001 fails
    // even inside an array.
    const Json both = Json::Parse("[" + large + "," + large + "]").value();
    EXPECT_EQ(both[1].ToText(), large);
    EXPECT_FALSE(Json::Parse("[" + objectOf(10'001) + "]"));
}

TEST(Json, OfMembersWithTheSameKeyTheLastCounts) {
    // The last value takes the place of the first, so "a" still precedes "b". The inner "a"
    // belongs to another object and is no duplicate.
    EXPECT_EQ(Json::Parse(R"({"a":[1],"b":2,"a":{"a":3}})").value().ToText(), R"({"a":{"a":3},"b":2})");
}
