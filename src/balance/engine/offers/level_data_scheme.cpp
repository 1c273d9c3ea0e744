/*
 * Turns an offer's level text into one of three kinds of condition and tests a player's level
 * against it. Only the field of the chosen kind is filled: `Level` for an exact or lowest level,
 * `Range` for a span.
 */
#include "balance/engine/offers/level_data_scheme.h"

#include "kit/base/log.h"
#include "kit/base/numbers.h"
#include "kit/base/text.h"

namespace Ombrel::Engine {

namespace {

int ReadSlot(std::string_view slot, std::string_view ordinal, std::string_view offerId) {
    const std::optional<int> number = ParseInt(slot);
    if (!number && !slot.empty()) Log::Error("{0} level' slot value is invalid, {1}", ordinal, offerId);
    return number.value_or(0);
}

}  // namespace

Result<LevelDataScheme> LevelDataScheme::Parse(std::string_view text, std::string_view offerId) {
    using enum AvailabilityTypes;

    if (const std::vector<std::string> slots = Split(text, '-'); slots.size() >= 3) {
        const int first = ReadSlot(slots[0], "first", offerId);
        const int second = ReadSlot(slots[1], "second", offerId);
        const int third = ReadSlot(slots[2], "third", offerId);

        // This has to come before the range test, which "5-0-0" would also pass, giving a range
        // from 5 to 0 that includes nobody.
        if (first > 0 && second == 0 && third == 0) return LevelDataScheme{.Type = ExactLevel, .Level = first};
        if (first > 0 && third == 0) return LevelDataScheme{.Type = LevelsRange, .Range = {first, second}};
        // "0-0-0" becomes level 1 and above. Mixed texts such as "3-10-7" or "0-4-0" match no case
        // and fail.
        if (first == 0 && second == 0) return LevelDataScheme{.Type = FromLevel, .Level = std::max(third, 1)};
    }
    return Failure(Format("level string has incorrect format, {0}", offerId));
}

bool LevelDataScheme::Includes(int playerLevel) const {
    if (Type == AvailabilityTypes::ExactLevel) return playerLevel == Level;
    if (Type == AvailabilityTypes::LevelsRange) return Range.Min <= playerLevel && playerLevel <= Range.Max;
    return playerLevel >= Level;
}

std::string LevelDataScheme::ToText() const {
    return Format("[Level: {0}, Range: ({1}, {2})]", Level, Range.Min, Range.Max);
}

}  // namespace Ombrel::Engine
