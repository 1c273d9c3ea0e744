#pragma once

#include <string>
#include <variant>

#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The keys of a game event's parameters. The balance data names them, in any case: see `ParseEnum`.
enum class EventParams {
    none,
    ID,
    Amount,
    State,
    Stage,
    Type,
    Language,
    Time,
    Level,
    UserID,
    PlayerName,
    Token,
    Receipt,
    Price,
    CurrencyISO,
    TutorialStep,
    Mechanick,
    CraftPower,
    ItemsSpent,
    ItemsGet,
    AchievementAmount,
    Position,
    Instance,
    IconKey,
    MovesCount,
};
ENUM_NAMES(EventParams, none, ID, Amount, State, Stage, Type, Language, Time, Level, UserID, PlayerName, Token, Receipt,
           Price, CurrencyISO, TutorialStep, Mechanick, CraftPower, ItemsSpent, ItemsGet, AchievementAmount, Position,
           Instance, IconKey, MovesCount)

/// What a parameter of an event can hold.
using EventValue = std::variant<int, float, bool, std::string, ItemPairs, Vec2, Vec2Int>;

}  // namespace Ombrel::Engine
