/*
 * Pins down how a loosely typed value answers and converts, and which JSON text is read, refused
 * and written. Reading a value as something it is not gives a fallback, while writing through it
 * changes what it is. The JSON cases go through parse and then write, so a fault in either shows
 * up as different text.
 */
#include "platform/Value.h"

#include <gtest/gtest.h>

TEST(Value, AnswersEmptyForWhatItIsNot) {
    const Value text = "cog", nothing;
    EXPECT_EQ(text.number(5), 5);
    // Each lookup in a const value that has no such entry gives another empty value, so a chain
    // like this needs no checks.
    EXPECT_EQ(text["size"]["width"][3].number(), 0);
    EXPECT_EQ(text.size(), 0u);
    EXPECT_EQ(nothing.text(), "");
    EXPECT_EQ(nothing.text("none"), "none");
    EXPECT_TRUE(nothing.flag(true));
}

TEST(Value, BecomesWhatIsWrittenToIt) {
    Value value = 3;
    value["slots"].asList() = {1, "two", 3.5};
    // The list is converted in place: "two" is no number and becomes 0, and the next line finds
    // that 0 in the list as well.
    EXPECT_EQ(value["slots"].asNumbers(), (Value::Numbers{1, 0, 3.5}));
    EXPECT_EQ(value["slots"].asList(), (Value::List{1., 0., 3.5}));
    EXPECT_EQ(value.size(), 1u);
}

TEST(Json, ReadsAndWritesWhatItReads) {
    const struct {
        const char* json;
        const char* written;  // none: the same text again
    } cases[] = {
        {"null", {}},
        {"[true,false,null]", {}},
        {"{\"a\":{\"b\":[]},\"c\":{}}", {}},
        {" { \"b\" : 1 , \"a\" : [ 2 , 3 ] } \r\n", "{\"a\":[2,3],\"b\":1}"},
        {"{\"a\":{\"x\":1},\"a\":{\"y\":2}}", "{\"a\":{\"y\":2}}"},
        {"[0,-0.5,12345.678,0.1,1e-07,5e-324]", {}},
        {"[1E2,1.50,-0,1.7976931348623157e+308]", "[100,1.5,-0,1.7976931348623157e+308]"},
        {R"("a\"\\\/\b\f\n\r\t\u0041")", R"("a\"\\/\u0008\u000c\u000a\u000d\u0009A")"},
        {R"("\u00e9\u20AC\ud83d\uDE00")", "\"é€😀\""},
        {R"("\ud83d\ud83d\ude00 \ude00 \ud83dx")", "\"\uFFFD😀 \uFFFD \uFFFDx\""},
        {"\xEF\xBB\xBF\"from Notepad\"", "\"from Notepad\""},
    };
    for (const auto& [json, written] : cases) {
        const std::optional<Value> value = Json::parse(json);
        ASSERT_TRUE(value) << json;
        EXPECT_EQ(Json::write(*value), written ? written : json);
    }
}

TEST(Json, RefusesWhatIsNoJson) {
    for (const char* text : {"",       " ",       "nul",       "True",        "01",          ".5",
                             "5.",     "1e",      "+1",        "0x10",        "NaN",         "1e999",
                             "1 2",    "[1,]",    "[,1]",      "[1 2]",       "[",           "]",
                             "{1:2}",  "{\"a\"}", "{\"a\":}",  "{\"a\":1,}",  "{a:1}",       "\"",
                             "\"\\\"", "\"\\x\"", "\"\\u12\"", "\"\\u12G4\"", "\"\\u-123\"", "\"line\nbreak\"",
                             "'a'",    "/**/1"})
        EXPECT_FALSE(Json::parse(text)) << text;
    EXPECT_TRUE(Json::parse(std::string(100, '[') + std::string(100, ']')));
    // This must be refused by returning: a parser that went one call deeper for each bracket could
    // run out of stack before it missed the closing ones.
    EXPECT_FALSE(Json::parse(std::string(1'000'000, '[')));
}

TEST(Json, WritesNumbersThatAreNotFiniteAsNull) {
    EXPECT_EQ(Json::write(Value::Numbers{1, NAN, INFINITY}), "[1,null,null]");
}
