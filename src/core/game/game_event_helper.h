// The four kinds of timed event, which the event calendar knows by the names of their collections.
#pragma once

#include <string>
#include <string_view>

namespace Ombrel::Tuppet {

struct GameEventHelper {
    enum class EventType { None, Bigbuildingevents, Questevents, Challengeevents, Ratingevents };

    static constexpr auto Bigbuildingevents = "bigbuildingevents";
    static constexpr auto Questevents = "questevents";
    static constexpr auto Challengeevents = "challengeevents";
    static constexpr auto Ratingevents = "ratingevents";

    /// The HUD sorts its event icons by this, lowest first. Other names come last.
    static int GetPriority(std::string_view collection);
    static EventType GetTypeByName(std::string_view collection);
    /// Empty for what is none of the four.
    static std::string GetNameByType(EventType type);
};

}  // namespace Ombrel::Tuppet
