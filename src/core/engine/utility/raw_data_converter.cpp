/*
 * Parses the compact texts of the balance data into pairs, maps, lists and ranges, and scales
 * numbers to shares of their sum. The list readers cut the text into entries and hand each to a
 * parser that returns nothing on failure, so one bad entry is left out without spoiling the rest.
 * Pairs and map entries that fail are logged, while bad entries of plain number lists are skipped
 * silently.
 */
#include "core/engine/utility/raw_data_converter.h"

#include "kit/base/log.h"
#include "kit/base/numbers.h"

namespace Ombrel::Engine::RawDataConverter {
namespace {

std::vector<std::string> Entries(std::string_view rawData, char delimiter = ',') {
    return rawData.empty() ? std::vector<std::string>() : Split(rawData, delimiter);
}

/// The balance data may also write the sign after the number.
std::optional<float> ReadFloat(std::string_view text) {
    text = Trim(text);
    if (!text.ends_with('-') && !text.ends_with('+')) return ParseFloat(text);
    // The sign moves to the front and the space before it goes: "5 -" is parsed as "-5".
    return ParseFloat(text.back() + std::string(Trim(text.substr(0, text.size() - 1))));
}

// Accepts any text as it is, so that an id can stand where `ReadPair` expects a parser.
std::optional<std::string> ReadId(std::string_view text) { return std::string(text); }

template <class T>
using Parser = std::optional<T> (*)(std::string_view);

/// What follows the second piece is passed over.
template <class A, class B>
std::optional<std::pair<A, B>> ReadPair(std::string_view entry, Parser<A> readFirst, Parser<B> readSecond) {
    const std::vector<std::string> pieces = Split(entry, ':');
    if (pieces.size() < 2) return std::nullopt;
    const std::optional<A> first = readFirst(pieces[0]);
    const std::optional<B> second = readSecond(pieces[1]);
    // One unreadable half rejects the whole entry, so no pair is ever half filled.
    if (!first || !second) return std::nullopt;
    return std::pair(*first, *second);
}

template <class A, class B>
std::vector<std::pair<A, B>> ReadPairs(std::string_view rawData, char delimiter, Parser<A> readFirst,
                                       Parser<B> readSecond) {
    std::vector<std::pair<A, B>> pairs;
    for (const std::string& entry : Entries(rawData, delimiter)) {
        if (auto pair = ReadPair(entry, readFirst, readSecond))
            pairs.push_back(std::move(*pair));
        else
            Log::Error("Can't parse item {0}", entry);
    }
    return pairs;
}

// The text puts the number first and the result puts the id first: "5:gold" becomes ("gold", 5).
// Repeated ids stay separate pairs.
template <class Number>
std::vector<std::pair<std::string, Number>> ReadAmounts(std::string_view rawData, char delimiter,
                                                        Parser<Number> readNumber) {
    std::vector<std::pair<std::string, Number>> amounts;
    for (auto& [number, id] : ReadPairs(rawData, delimiter, readNumber, ReadId))
        amounts.emplace_back(std::move(id), number);
    return amounts;
}

// A skipped entry leaves no gap, so the numbers after it move up and an index in the result may
// differ from the position in the text.
template <class Number>
std::vector<Number> ReadNumbers(std::string_view rawData, Parser<Number> readNumber) {
    std::vector<Number> numbers;
    for (const std::string& entry : Entries(rawData))
        if (const std::optional<Number> number = readNumber(entry)) numbers.push_back(*number);
    return numbers;
}

// A sum of 0 gives shares of 0 instead of a division by zero, also when the numbers cancel out, as
// 2 and -2 do. Otherwise 1 and 3 give 0.25 and 0.75.
template <class Number>
std::vector<float> SharesOf(const std::vector<Number>& numbers, float sum) {
    std::vector<float> shares;
    for (const Number number : numbers) shares.push_back(sum == 0 ? 0 : static_cast<float>(number) / sum);
    return shares;
}

}  // namespace

ItemPairs ToStringIntPairs(std::string_view rawData, char delimiter) {
    return ReadAmounts(rawData, delimiter, ParseInt);
}

std::vector<std::pair<std::string, float>> ToStringFloatPairs(std::string_view rawData) {
    return ReadAmounts(rawData, ',', ReadFloat);
}

std::vector<std::pair<int, int>> ToIntIntPairs(std::string_view rawData) {
    return ReadPairs(rawData, ',', ParseInt, ParseInt);
}

OrderedMap<int, float> ToIntFloatDictionary(std::string_view rawData) {
    OrderedMap<int, float> map;
    for (const std::string& entry : Entries(rawData)) {
        const auto pair = ReadPair(entry, ParseInt, ReadFloat);
        // Stricter than `ReadPair` alone, which would take "1:2:3" as 1 and 2; here a second colon
        // makes the entry an error.
        if (!pair || std::ranges::count(entry, ':') != 1)
            Log::Error("Can't parse item {0} in {1}", entry, rawData);
        else if (!map.TryAdd(pair->first, pair->second))
            Log::Error("Duplicate key of item {0} in {1}", entry, rawData);
    }
    return map;
}

std::vector<int> ToIntList(std::string_view rawData) { return ReadNumbers(rawData, ParseInt); }

std::vector<float> ToFloatList(std::string_view rawData) { return ReadNumbers(rawData, ReadFloat); }

std::optional<Vec2Int> ToIntIntVector(std::string_view rawData) {
    if (rawData.empty()) return std::nullopt;
    const std::vector<std::string> pieces = Split(rawData, '-');
    const std::optional<int> least = ParseInt(pieces[0]);
    if (!least) {
        Log::Error("Can't parse item row {0}", rawData);
        return std::nullopt;
    }
    // A single number is a range of one value, and an unreadable second piece falls back to the
    // first: "3-7" gives 3 and 7, "5" gives 5 and 5.
    return Vec2Int{*least, pieces.size() > 1 ? ParseInt(pieces[1]).value_or(*least) : *least};
}

// Unlike the number lists this does not go through `Entries`, so `Split` alone decides what an
// empty text gives.
std::vector<std::string> ToORListString(std::string_view rawData) { return Split(rawData, '/'); }

std::vector<std::string> ToANDListString(std::string_view rawData) { return Split(rawData, ','); }

std::vector<float> Normalize(const std::vector<int>& numbers) {
    // The 64-bit start value makes the whole sum run in 64 bits, so large counts do not overflow
    // `int` before the conversion.
    return SharesOf(numbers, static_cast<float>(std::accumulate(numbers.begin(), numbers.end(), std::int64_t{0})));
}

std::vector<float> Normalize(const std::vector<float>& numbers) {
    // The start value has to be a float: with a plain 0 the running sum would be an `int` and lose
    // its fraction at each step.
    return SharesOf(numbers, std::accumulate(numbers.begin(), numbers.end(), 0.f));
}

}  // namespace Ombrel::Engine::RawDataConverter
