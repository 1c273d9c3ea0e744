/*
 * Derives everything from one table: a name's index is its priority and the index plus 1 is its
 * type, so "questevents" has priority 1 and type 2, and the table and the enum must keep the same
 * order.
 */
#include "core/game/game_event_helper.h"

namespace Ombrel::Tuppet {
namespace {

/// In the order of their priority, which is also that of their types.
constexpr std::array<std::string_view, 4> Collections{GameEventHelper::Bigbuildingevents, GameEventHelper::Questevents,
                                                      GameEventHelper::Challengeevents, GameEventHelper::Ratingevents};

// Sorts behind every index of the table and also marks an unknown name.
constexpr int LastPriority = std::numeric_limits<int>::max();

}  // namespace

int GameEventHelper::GetPriority(std::string_view collection) {
    const auto found = std::ranges::find(Collections, collection);
    return found == Collections.end() ? LastPriority : static_cast<int>(found - Collections.begin());
}

GameEventHelper::EventType GameEventHelper::GetTypeByName(std::string_view collection) {
    const int priority = GetPriority(collection);
    // The test comes first, as adding 1 to the largest int would overflow.
    return priority == LastPriority ? EventType::None : static_cast<EventType>(priority + 1);
}

std::string GameEventHelper::GetNameByType(EventType type) {
    // Keeps `None` from becoming index -1 and larger values from passing the end.
    if (type < EventType::Bigbuildingevents || type > EventType::Ratingevents) return "";
    return std::string(Collections[std::to_underlying(type) - 1]);
}

}  // namespace Ombrel::Tuppet
