#include "data/BinaryJson.h"

#include <gtest/gtest.h>

using namespace std::string_literals;

TEST(BinaryJson, ComesBackAsItWas) {
    const Json document = Json::Object({{"", "empty key"},
                                        {"text", std::string(128, 'x')},
                                        {"list", Json::Array({1.5, true, nullptr, Json::Object(), "Ä"})},
                                        {"none", Json::Array()}});
    const JsonResult read = ReadBinaryJson(WriteBinaryJson(document));
    ASSERT_TRUE(read) << read.error;
    EXPECT_EQ(read.document, document);
}

TEST(BinaryJson, KeepsToTheStoredForm) {
    // An object with one text of 128 bytes, whose length takes two.
    const std::string bytes = "\2\1\0\0\0\1k\3\x80\1"s + std::string(128, 'y');
    EXPECT_EQ(WriteBinaryJson(Json::Object({{"k", std::string(128, 'y')}})), bytes);

    EXPECT_TRUE(ReadBinaryJson("\6\2"s).document.ToBool());                      // any byte but 0 is true
    EXPECT_EQ(ReadBinaryJson("\1\xFF\xFF\xFF\xFF"s).document, Json::Array());    // fewer than none is none
    EXPECT_EQ(ReadBinaryJson("\3\3a\xFFz"s).document.ToText(), "a\uFFFDz");
}

TEST(BinaryJson, RefusesWhatIsDamaged) {
    const std::string whole = WriteBinaryJson(Json::Object({{"a", Json::Array({1, "two", true})}}));
    for (size_t length = 0; length < whole.size(); ++length)
        EXPECT_FALSE(ReadBinaryJson(whole.substr(0, length))) << length << " bytes";
    EXPECT_FALSE(ReadBinaryJson("\7"s));                         // no such kind
    EXPECT_FALSE(ReadBinaryJson("\3\xFF\xFF\xFF\xFF\x7Fx"s));    // a text beyond the end
    EXPECT_FALSE(ReadBinaryJson("\1\xFF\xFF\xFF\x7F\5"s));       // a list beyond the end
    std::string deep;
    for (int i = 0; i < 100'000; ++i) deep += "\1\1\0\0\0"s;
    EXPECT_FALSE(ReadBinaryJson(deep));
}
