/*
 * Times JSON parsing in two ways. One reads 56 000 records through the key tables declared by
 * `RECORD_KEYS`, against a hand-written simdjson loop over the same bytes. The other parses an
 * object whose 20 000 names crowd into few hash slots, against one with names taken as they come.
 * The documents are built once and kept in static variables, so the timed loops only parse.
 */
#include <simdjson.h>

#include "kit/base/random.h"
#include "kit/base/records/json.h"
#include "measure.h"

namespace Ombrel::Kit {
namespace {

struct Ingredient {
    std::string Item;
    int Count = 0;
};
RECORD_KEYS(Ingredient, (Item, "item"), (Count, "count"))

struct Good {
    std::string Id;
    std::string Description;
    int Level = 0;
    int Seconds = 0;
    float Weight = 0;
    bool IsSold = false;
    std::vector<Ingredient> Recipe;
};
// `ReadByHand` spells the same keys out as literals, so a key renamed here must be renamed there.
RECORD_KEYS(Good, (Id, "id"), (Description, "description"), (Level, "level"), (Seconds, "seconds"), (Weight, "weight"),
            (IsSold, "sold"), (Recipe, "recipe"))

/// 12 MB in the shape of a balance table.
const std::string& Document() {
    static const std::string document = [] {
        std::vector<Good> goods;
        for (int index = 0; index < 56'000; ++index) {
            const std::string id = Format("good_{0}", index);
            // For index 10: level 10, 70 seconds, a weight of 1.25, sold, and one sugar_cane in
            // the recipe.
            goods.push_back({id,
                             Format("items:{0}:description", id),
                             index % 99,
                             index * 7,
                             static_cast<float>(index % 40) / 8,
                             index % 2 == 0,
                             {{"wheat", 2}, {"sugar_cane", index % 9}, {"egg", 1}}});
        }
        std::string json = ToJson(goods);
        // simdjson may read past the end of the text and refuses a buffer without enough room
        // behind it. `ReadByHand` passes this capacity on; a copy of the string could lose it.
        json.reserve(json.size() + JsonText::SpareCapacity);
        return json;
    }();
    return document;
}

void ReadByTable(benchmark::State& state) {
    const std::string& json = Document();
    for (auto _ : state) benchmark::DoNotOptimize(ParseJson<std::vector<Good>>(json).value());
}

void ReadByHand(benchmark::State& state) {
    const std::string& json = Document();
    // Kept over all iterations, so that its buffers are allocated once.
    simdjson::ondemand::parser parser;
    for (auto _ : state) {
        simdjson::ondemand::document document = parser.iterate(json.data(), json.size(), json.capacity());
        std::vector<Good> goods;
        for (simdjson::ondemand::object entry : document) {
            Good& good = goods.emplace_back();
            // The view points into memory that the parser reuses, so the text is copied into the
            // record. These conversions throw when a key is missing or has another type.
            good.Id = std::string_view(entry["id"]);
            good.Description = std::string_view(entry["description"]);
            good.Level = static_cast<int>(std::int64_t(entry["level"]));
            good.Seconds = static_cast<int>(std::int64_t(entry["seconds"]));
            good.Weight = static_cast<float>(double(entry["weight"]));
            good.IsSold = entry["sold"];
            for (simdjson::ondemand::object part : entry["recipe"])
                good.Recipe.push_back(
                    {std::string(std::string_view(part["item"])), static_cast<int>(std::int64_t(part["count"]))});
        }
        benchmark::DoNotOptimize(goods);
    }
}

/// An object of so many names. `Chosen` ones collide in a table that goes by the library's hash.
template <bool Chosen>
std::string ManyNames() {
    // Only 64 of 65 536 slots are accepted, one name in 1024 on average. So some 20 million names
    // are tried for the 20 000 kept, and about 312 share each slot.
    constexpr std::size_t Names = 20'000, Slots = 65'536, SlotsInUse = 64;
    Random random(1);
    std::unordered_set<std::string> names;
    while (names.size() < Names) {
        std::string name(8, 'a');
        for (char& letter : name) letter = static_cast<char>('a' + random.Range(0, 26));
        // Multiplies first, wrapping at 64 bits, then shifts, then masks: the slot is bits 32 to
        // 47 of the product, from 0 to 65 535.
        const std::uint64_t slot = std::hash<std::string>()(name) * 0x9E3779B97F4A7C15u >> 32 & (Slots - 1);
        // The set drops repeated names, so the loop runs until there are enough different ones.
        if (!Chosen || slot < SlotsInUse) names.insert(std::move(name));
    }
    Value::Map map;
    for (const std::string& name : names) map.Set(name, 0);
    return ToJson(map);
}

template <bool Chosen>
void ReadNames(benchmark::State& state) {
    static const std::string json = ManyNames<Chosen>();
    for (auto _ : state) benchmark::DoNotOptimize(ParseJson(json).value());
}

const Measure names("json/names-chosen-to-collide", ReadNames<true>, ReadNames<false>, Times{2});

const Measure records("json/12-MB-into-records", ReadByTable, ReadByHand, Times{2});

}  // namespace
}  // namespace Ombrel::Kit
