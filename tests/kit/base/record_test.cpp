/*
 * Checks how records go to JSON and back, and what readers are told about bad input. Macros list
 * the fields of each record; ParseJson and ReadJson fill them from text, ToJson writes them, and
 * Value is the untyped form in between. A Reading gathers the faults with their places, so one bad
 * field does not stop the rest. The tests at the end deal with the JSON text itself: line numbers,
 * paths and values that JSON cannot express.
 */
#include "kit/base/color.h"
#include "kit/base/date_time.h"
#include "kit/base/geometry.h"
#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

enum class Season { Spring, Autumn = 5 };
ENUM_NAMES(Season, Spring, Autumn)

struct Crop {
    std::string Id;
    int Seconds = 60;
    std::string RawPrice;
    int Price = 0;

    // Runs once the fields are read and turns the text of the price into the number. std::stoi
    // throws on a text such as "x", which is then reported for the whole record.
    void AfterReading() {
        if (!RawPrice.empty()) Price = std::stoi(RawPrice);
    }
};
// Two fields share the key "price": reading fills the text, so both 12 and "12" are accepted, and
// writing takes the number.
RECORD_KEYS(Crop, Id, (Seconds, "seconds"), (RawPrice, "price", ReadOnly), (Price, "price", WriteOnly))

struct Farm {
    std::vector<Crop> Crops;
    OrderedMap<int, std::optional<float>> Yields;
    OrderedMap<Season, Season> Next;
    std::vector<std::pair<std::string, int>> Goods;
    std::shared_ptr<const Farm> Neighbour;
    DateTime Sown;
    Vec2Int Gate;
    Value Extra;
};
RECORD(Farm, Crops, Yields, Next, Goods, Neighbour, Sown, Gate, Extra)

class Tree : public std::enable_shared_from_this<Tree>, public Crop {
public:
    virtual ~Tree() = default;

private:
    // Lets the record macro below reach the private field.
    RECORD_FRIEND(Tree);
    Color _leaves;
};
RECORD_DERIVED(Tree, Crop, _leaves)

TEST(Record, KeepsEveryKindOfFieldAndTheOrderOfMapsThroughJson) {
    // The key 9 stands before 2 to show that maps keep their order. Enum keys are written as names
    // but enum values as numbers, so "Autumn":0 leads from Autumn to Spring.
    const std::string json =
        R"({"Crops":[],"Yields":{"9":0.1,"2":null},"Next":{"Autumn":0},"Goods":[{"Key":"egg","Value":2}],)"
        R"("Neighbour":null,"Sown":"2025-01-31T12:00:00.25Z","Gate":[3,-4],"Extra":{"z":[1,2.5,"é\n\"\u0001"],"a":true}})";
    const Result<Farm> farm = ParseJson<Farm>(json);
    ASSERT_TRUE(farm) << farm.error();
    EXPECT_EQ(ToJson(*farm), json);
    // The same again by way of the untyped Value, which must lose nothing either.
    EXPECT_EQ(ToJson(FromValue<Farm>(ToValue(*farm))), json);
}

TEST(Record, ForgivesCaseUnknownKeysAndLooseForms) {
    const Result<Farm> farm = ParseJson<Farm>(
        R"({"crops":[{"ID":7,"price":"12","colour":1},{"seconds":" 90"}],"Yields":[],"next":{"spring":"AUTUMN"},"gate":{"x":1,"y":2}})");
    ASSERT_TRUE(farm) << farm.error();
    // The number 7 becomes the text "7", " 90" becomes 90, the unknown colour is dropped, and
    // absent fields keep their defaults.
    EXPECT_EQ(ToJson(farm->Crops), R"([{"Id":"7","seconds":60,"price":12},{"Id":"","seconds":90,"price":0}])");
    EXPECT_EQ(farm->Next.At(Season::Spring), Season::Autumn);
    EXPECT_EQ(farm->Gate, (Vec2Int{1, 2}));
}

TEST(Record, BadDataNamesItsPlaceAndTheRestStillLoads) {
    Farm farm;
    Reading reading{"balance.json"};
    // Reading succeeds in spite of five faults. 3000000000 is a number, but beyond the 2147483647
    // that an int can hold.
    ASSERT_TRUE(ReadJson(
        R"({"crops":[{"seconds":"2h","id":"oats"},{"seconds":3000000000},{"price":"x"}],"Yields":{"a":1},"Next":{"Spring":"Autum"},"Gate":[1,1]})",
        farm, reading));
    EXPECT_THAT(Split(reading.Report(), '\n'),
                ElementsAre("balance.json: crops[0].seconds: expected a number, found \"2h\"",
                            HasSubstr("crops[1].seconds: expected a number from"), HasSubstr("crops[2]: "),
                            HasSubstr("Yields.a: "), HasSubstr("such as \"Autumn\"")));
    EXPECT_EQ(farm.Crops.at(0).Id, "oats");
    EXPECT_EQ(farm.Gate, (Vec2Int{1, 1}));
}

TEST(Record, StrictReadingSuggestsTheNearestKey) {
    Crop crop;
    Reading reading{.RefusesUnknownKeys = true};
    ReadValue(Value::Map{{"secnds", 1}}, crop, reading);
    EXPECT_THAT(reading.Report(), HasSubstr("did you mean \"seconds\""));
}

TEST(Record, DerivedClassHasTheFieldsOfItsBaseAndItsPrivateOnes) {
    const Result<Tree> tree = ParseJson<Tree>(R"({"Id":"oak","price":"3","_leaves":"#0f0"})");
    ASSERT_TRUE(tree) << tree.error();
    // The fields of the base come first, and its AfterReading has run too, as the price 3 shows.
    // The short colour is written out in its four parts.
    EXPECT_EQ(ToJson(*tree), R"({"Id":"oak","seconds":60,"price":3,"_leaves":{"r":0,"g":1,"b":0,"a":1}})");
}

TEST(Json, BrokenTextNamesItsLine) {
    const std::pair<std::string, int> cases[] = {{"", 1},
                                                 {"{\n\"a\": 1,\n}", 3},
                                                 {"[1,\n tru,\n2]", 2},
                                                 {"[\"a\\\"\",\n\"b\n\"]", 2},
                                                 {"{}\n\nx", 3},
                                                 {"\n" + std::string(5000, '[') + "\n", 2}};
    for (const auto& [json, line] : cases) {
        const Result<Value> parsed = ParseJson(json, "a.json");
        ASSERT_FALSE(parsed) << json;
        EXPECT_THAT(parsed.error(), HasSubstr(Format("a.json: line {0}:", line))) << json;
    }
}

TEST(Json, FindsTheLineOfAPath) {
    const std::string json = "{\"ab\": 1,\n\"a\": [\n{},\n{\"b\":\n2}],\n\"c\": 3}";
    // The value 2 stands one line below its key, and the value's line counts. For a key that is
    // absent, the answer is the line of the object that should hold it.
    EXPECT_EQ(JsonLineOf(json, "a[1].b"), 5);
    EXPECT_EQ(JsonLineOf(json, "a[0].absent"), 3);
    EXPECT_EQ(JsonLineOf(json, "c"), 6);
}

TEST(Json, WritesOnlyWhatItCanReadBack) {
    // A broken byte becomes the replacement letter, and NaN, which JSON does not have, becomes
    // null.
    EXPECT_EQ(ToJson(Value::List{"a\xFFz", std::nan(""), 1e300}), "[\"a\uFFFDz\",null,1e+300]");
}

}  // namespace
}  // namespace Ombrel::Kit
