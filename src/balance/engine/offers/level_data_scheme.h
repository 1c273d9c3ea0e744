#pragma once

#include "kit/base/result.h"

namespace Ombrel::Engine {

enum class AvailabilityTypes { ExactLevel, LevelsRange, FromLevel };

/// The player levels for which an offer is meant.
struct LevelDataScheme {
    struct LevelRange {
        int Min = 0;
        int Max = 0;
    };

    /// Three slots: "5-0-0" is level 5 alone, "3-10-0" levels 3 to 10, "0-0-7" level 7 and above, "0-0-0" every level.
    /// A slot that is no number is logged and counts as 0. The offer's id is for the messages.
    static Result<LevelDataScheme> Parse(std::string_view text, std::string_view offerId);

    bool Includes(int playerLevel) const;
    std::string ToText() const;

    AvailabilityTypes Type = AvailabilityTypes::ExactLevel;
    int Level = 0;
    LevelRange Range = {};
};

}  // namespace Ombrel::Engine
