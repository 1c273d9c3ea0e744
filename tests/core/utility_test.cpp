/*
 * Checks the small helpers for balance texts, names, queries, dice, lists, loosely typed values
 * and tables. The tests are independent and share no fixture; most hold input and expected result
 * side by side. Where a helper skips bad input instead of throwing, a LogCapture shows whether it
 * logged the skipped part or passed over it in silence, and that difference is part of what is
 * checked.
 */
#include "core/engine/utility/animation_curve.h"
#include "core/engine/utility/dictionary_to_list.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/number_helpers.h"
#include "core/engine/utility/query_string.h"
#include "core/engine/utility/raw_data_converter.h"
#include "core/engine/utility/serialized_dictionary.h"
#include "core/engine/utility/string_validator.h"
#include "core/engine/utility/undeterminated_dice.h"
#include "core/engine/utility/value_reading.h"
#include "support/log_capture.h"

namespace Ombrel::Engine {
namespace {

using namespace RawDataConverter;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

TEST(BalanceText, GivesTheGoodPairsAndLogsTheRest) {
    // Fields after the second are ignored and the space in front of a name is kept. An empty text
    // is no error but an empty item after a comma is, as is a number too large for int.
    const std::tuple<std::string, ItemPairs, std::string> cases[] = {
        {"", {}, ""},
        {"5:wood, -10: coins", {{"wood", 5}, {" coins", -10}}, ""},
        {"x:wood,3,1:egg:more", {{"egg", 1}}, "Can't parse item x:wood\nCan't parse item 3\n"},
        {"5:wood,", {{"wood", 5}}, "Can't parse item \n"},
        {"9999999999:wood", {}, "Can't parse item 9999999999:wood\n"},
    };
    for (const auto& [text, pairs, errors] : cases) {
        // A new capture for each case keeps one case's errors out of the next.
        const LogCapture log;
        EXPECT_EQ(ToStringIntPairs(text), pairs) << text;
        EXPECT_EQ(log.Errors(), errors);
    }
    // With another separator a comma is an ordinary part of the name.
    EXPECT_THAT(ToStringIntPairs("2:coins,1:bucks;3:xp", ';'), ElementsAre(Pair("coins,1", 2), Pair("xp", 3)));
    // A minus sign behind the number counts too: "0.5-" is read as -0.5.
    EXPECT_THAT(ToStringFloatPairs("1e1:a,0.5-:b"), ElementsAre(Pair("a", 10), Pair("b", -0.5f)));
    EXPECT_THAT(ToIntIntPairs("1:2,3:x"), ElementsAre(Pair(1, 2)));
}

TEST(BalanceText, ReadsListsMapsAndRanges) {
    const LogCapture log;
    EXPECT_THAT(ToIntList("10,x,20"), ElementsAre(10, 20));
    EXPECT_THAT(ToFloatList("0.5,,-"), ElementsAre(0.5f));
    EXPECT_THAT(ToORListString("a//b"), ElementsAre("a", "", "b"));
    EXPECT_THAT(Normalize(std::vector{1, 1, 2}), ElementsAre(0.25f, 0.25f, 0.5f));
    // A total of zero gives zeros instead of dividing by it.
    EXPECT_THAT(Normalize(std::vector{0.f}), ElementsAre(0));
    EXPECT_EQ(ToIntIntVector("4-9-12"), (Vec2Int{4, 9}));
    // An unreadable second number is replaced by the first, giving a range of one value; a third
    // number is ignored.
    EXPECT_EQ(ToIntIntVector("4-x"), (Vec2Int{4, 4}));
    EXPECT_EQ(ToIntIntVector(""), std::nullopt);
    // Unlike the pairs, the lists and ranges so far drop what they cannot read without logging it.
    EXPECT_EQ(log.Errors(), "");

    // The minus sign is the separator here, so a leading one leaves the first number empty.
    EXPECT_EQ(ToIntIntVector("-4"), std::nullopt);
    // The first value of a repeated key stays, and an item with three fields is refused, whereas
    // the pair lists accept one.
    EXPECT_EQ(ToIntFloatDictionary("1:0.5,1:2,3:4:5"), (OrderedMap<int, float>{{1, 0.5f}}));
    EXPECT_EQ(log.Errors(),
              "Can't parse item row -4\n"
              "Duplicate key of item 1:2 in 1:0.5,1:2,3:4:5\n"
              "Can't parse item 3:4:5 in 1:0.5,1:2,3:4:5\n");
}

TEST(TypedName, KeepsLettersOfAnyScriptAndNoMarkUp) {
    // Runs of spaces shrink to one and the ends are trimmed, but a tab is removed without leaving
    // a space. Emoji, brackets and a byte that is not valid UTF-8 disappear.
    const std::pair<std::string, std::string> cases[] = {{"   ", ""},
                                                         {"A\tB", "AB"},
                                                         {"  Tom   &  Jerry ", "Tom Jerry "},
                                                         {"Ёлки-7_東京.", "Ёлки-7_東京."},
                                                         {"<b>{0}</b>\U0001F600\xFF", "b0b"}};
    for (const auto& [typed, name] : cases) EXPECT_EQ(StringValidator::FormatName(typed), name);
}

TEST(QueryString, CollectsDecodedValuesByName) {
    const OrderedMap<std::string, std::vector<std::string>> expected{
        {"a", {"1", "x y+=%4"}}, {"b", {""}}, {"c", {"%zz"}}};
    // Leading question marks are skipped, only the first equals sign separates, and a plus is not
    // turned into a space. Names are decoded as well, so %63 is c, while incomplete or wrong
    // escapes stay as typed.
    EXPECT_EQ(ParseQueryString("??a=1&b&a=x%20y+=%4&%63=%zz"), expected);
    EXPECT_TRUE(ParseQueryString("").empty());
}

TEST(Dice, ChooseInProportionToTheWeights) {
    Random random(7);
    std::array<int, 4> counts{};
    for (int turn = 0; turn < 2000; ++turn) {
        // A negative weight counts as zero, so both throws in this loop give index 1 a chance of 1
        // in 4. Over 4000 throws that is about 1000.
        ++counts[UnevenDice::Throw(random, std::vector{0, 1, -2, 3})];
        ++counts[UnevenDice::Throw(random, std::vector{0.f, 0.1f, 0.f, 0.3f})];
    }
    EXPECT_EQ(counts[0] + counts[2], 0);
    EXPECT_NEAR(counts[1], 1000, 100);

    const OrderedMap<std::string, int> table{{"never", 0}, {"always", 2}};
    EXPECT_THAT(UnevenDice::Throw(random, table), Pair("always", 2));
    EXPECT_THAT(UndeterminatedDice::Throw(table), Pair("always", 2));
}

TEST(Dice, GiveTheTotalToTheLastThatCanWinAndFailWhenNoneCan) {
    const std::vector weights{1.f, 1.f, 0.f};
    EXPECT_EQ(UnevenDice::IndexAt(weights, 0.99f), 0);
    // A position on a boundary belongs to the next item: the first covers 0 up to but not
    // including 1.
    EXPECT_EQ(UnevenDice::IndexAt(weights, 1), 1);
    // The position equals the total, which rounding can produce. It goes to the last item with a
    // weight, not to the weightless one behind it.
    EXPECT_EQ(UnevenDice::IndexAt(weights, 2), 1);

    Random random(1);
    EXPECT_THROW(UnevenDice::Throw(random, std::vector<int>()), std::out_of_range);
    EXPECT_THROW(UnevenDice::Throw(random, std::vector{0.f, 0.f}), std::out_of_range);
}

TEST(Lists, ShuffleAlikeForTheSameSeed) {
    const std::vector items{1, 2, 3, 4, 5, 6, 7, 8};
    EXPECT_EQ(ShuffleList(items, 5), ShuffleList(items, 5));
    EXPECT_NE(ShuffleList(items, 5), ShuffleList(items, 6));

    Random random(1);
    // Asking for more than there is gives each item once, in some order.
    EXPECT_THAT(SelectRandom(random, items, 10), testing::UnorderedElementsAreArray(items));
    EXPECT_EQ(SelectRandom(random, items, 3).size(), 3);
    EXPECT_THROW(GetRandomElement(random, std::vector<int>()), std::out_of_range);
}

TEST(Lists, MindTheirEnds) {
    std::vector items{1, 2, 3};
    EXPECT_EQ(TryGet(items, -1), nullptr);
    EXPECT_EQ(TryGet(items, 3), nullptr);
    EXPECT_EQ(GetCorrectItemFromIndex(items, 7), 3);
    EXPECT_EQ(GetCorrectItemFromIndex(items, -2), 1);
    EXPECT_THROW(GetCorrectItemFromIndex(std::vector<int>(), 0), std::out_of_range);
    EXPECT_THAT(SplitIntoChunks(items, 2), ElementsAre(ElementsAre(1, 2), ElementsAre(3)));
    // Takes the element out of the list, so the checks below work on {2, 3}.
    EXPECT_EQ(Dequeue(items), 1);
    EXPECT_TRUE(IsReshuffle(items, {3, 2}));
    EXPECT_FALSE(IsReshuffle(items, {3, 1}));
    // Amounts of a repeated name are added up at its first place: 2 + 4 = 6.
    EXPECT_THAT(ToDictionary({{"wood", 2}, {"coins", 5}, {"wood", 4}}).Values(), ElementsAre(6, 5));
}

TEST(ValueReading, ConvertsWhatItCanAndLogsTheRest) {
    const LogCapture log;
    const Value::Map values =
        ParseJson(R"({"half": 2.5, "text": "12", "flag": "TRUE", "none": null, "three": [1, 2, 3], "json": "[4, 5]"})")
            ->AsMap();
    // The fraction is cut off, not rounded.
    EXPECT_EQ(TryGetValue<int>(values, "half"), 2);
    EXPECT_EQ(TryGetValue<int>(values, "text"), 12);
    EXPECT_EQ(TryGetValue<bool>(values, "flag"), true);
    // A null that is present reads as 0, while an absent key gives no value. For a Vec2, null
    // gives no value either.
    EXPECT_EQ(TryGetValue<int>(values, "none"), 0);
    EXPECT_EQ(TryGetValue<int>(values, "absent"), std::nullopt);
    // The smart reading also parses a string that holds JSON.
    EXPECT_EQ(SmartTryGetValue<std::vector<int>>(values, "json"), (std::vector{4, 5}));
    EXPECT_EQ(SmartTryGetValue<std::vector<int>>(values, "three"), (std::vector{1, 2, 3}));
    EXPECT_EQ(TryGetValue<Vec2>(values, "three"), std::nullopt);
    EXPECT_EQ(TryGetValue<Vec2>(values, "none"), std::nullopt);
    EXPECT_EQ(TryGetValue<Vec2>({{"two", Value::List{1, 2.5}}}, "two"), Vec2(1, 2.5f));
    EXPECT_EQ(log.Errors(), "");

    // A list where a number is wanted is logged, unlike the misses above.
    EXPECT_EQ(TryGetValue<int>(values, "three"), std::nullopt);
    EXPECT_EQ(SmartTryGetValue<std::vector<int>>(values, "half"), std::nullopt);
    EXPECT_THAT(log.Errors(), HasSubstr("Type mismatch! Key: three"));
    EXPECT_THAT(log.Errors(), HasSubstr("Cant read data. type: "));
}

TEST(NumberHelpers, WriteCodesAndAmounts) {
    // 1156 is 34 squared and so "100". The letters leave a gap: with none skipped, 24 would be O.
    const std::pair<int, std::string> codes[] = {{-1, ""}, {0, "0"}, {24, "P"}, {33, "Y"}, {1156, "100"}};
    for (const auto& [value, code] : codes) EXPECT_EQ(DecimalTo34Base(value), code);
    EXPECT_EQ(ConvertToCashForm(-1234567), "-1 234 567");
    // The bit number wraps at 32, so 33 means bit 1.
    EXPECT_EQ(SetBitTo1(0, 33), 2);
    EXPECT_EQ(SetBitTo0(-1, 31), std::numeric_limits<int>::max());
}

TEST(ViewTable, AnswersWithTheFirstOfARepeatedKey) {
    auto table = *ParseJson<SerializedDictionary<Vec2Int, std::string>>(
        R"([{"Key": [0, 1], "Value": "a"}, {"Key": [0, 1], "Value": "b"}])");
    const Vec2Int key{0, 1};
    // Changes the first entry with this key; the second stays in the table untouched.
    table[key] += "!";
    EXPECT_THAT(table.Values(), ElementsAre("a!", "b"));
    EXPECT_TRUE(table.Contains({key, "b"}));
    // Looking up a missing key throws instead of adding it. Turning the table into a dictionary
    // throws as well, because of the repeated key.
    EXPECT_THROW(table[Vec2Int()], std::out_of_range);
    EXPECT_THROW(table.GetDictionary(), std::logic_error);
}

TEST(ListWrittenAsObject, IsReadByTheKindOfItsValue) {
    // Starting from {9}, an object appends its values, a filled array replaces the list, an empty
    // array leaves it alone and an empty string clears it. A number changes nothing and is
    // reported as a problem.
    const std::tuple<std::string, std::vector<int>, bool> cases[] = {{R"({"a": 1, "b": 2})", {9, 1, 2}, true},
                                                                     {"[]", {9}, true},
                                                                     {"[1]", {1}, true},
                                                                     {R"("")", {}, true},
                                                                     {"5", {9}, false}};
    for (const auto& [json, expected, isGood] : cases) {
        std::vector list{9};
        Reading reading;
        Walk(*ParseJson(json), reading, [&](Reader& from) { ReadDictionaryAsList(from, list); });
        EXPECT_EQ(list, expected) << json;
        EXPECT_EQ(reading.Problems.empty(), isGood) << json;
    }
}

TEST(CurveOfTable, EasesBetweenItsPointsAndHoldsItsEnds) {
    const Curve curve = GetAnimationCurve(OrderedMap<int, int>{{10, 100}, {0, 0}});
    // The points are given out of order and still joined by key. A quarter of the way, the smooth
    // step is 3 * 0.25² - 2 * 0.25³ = 0.15625, times 100.
    EXPECT_FLOAT_EQ(curve.Evaluate(2.5f), 15.625f);
    EXPECT_EQ(curve.Evaluate(11), 100);
}

}  // namespace
}  // namespace Ombrel::Engine
